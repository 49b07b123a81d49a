/*
 * Checks how boxes get their place from parents, anchors, scale and canvas. The tests build small
 * trees on a page, change one node and at once read Size or ScreenRect, without running a frame.
 * Boxes are given from the parent's upper left corner downwards, while screen rectangles count
 * from the bottom, so expected values subtract from the screen's height of 720.
 */
using System.Numerics;

namespace VQ.Engine.Tests;

public sealed class RectNodeTests : SceneTest
{
    private sealed class Watcher : Component
    {
        public int Resizes;

        protected override void OnResized() => Resizes++;
    }

    [Fact]
    public void A_box_hangs_from_its_parents_upper_left_corner()
    {
        var page = Page();
        var window = Box(page, "window", 100, 50, 400, 300);
        var button = Box(window, "button", 10, 20, 100, 30);
        Assert.Equal(new Rect(110, 720 - 50 - 20 - 30, 100, 30), button.ScreenRect);
        window.Scale = new Vector3(0.5f);
        // The window shrinks towards its own upper left corner, which stays at 100 and 50. The
        // button's offset of 10 and 20 becomes 5 and 10, and its size is halved too.
        Assert.Equal(new Rect(105, 720 - 50 - 10 - 15, 50, 15), button.ScreenRect);
        Assert.True(button.ContainsScreen(new Vector2(106, 650)));
    }

    [Fact]
    public void Stretched_children_follow_at_once_and_hear_of_it_once()
    {
        var page = Page();
        var window = Box(page, "window", 0, 0, 400, 300);
        window.Active = false;
        var fill = new RectNode("fill", window);
        var watcher = fill.Add<Watcher>();
        fill.Set(Vector2.Zero, Vector2.One, new Vector2(0.5f), Vector2.Zero, Vector2.Zero);
        fill.SetOffsets(new Vector2(2, 0), new Vector2(-2, 0));
        Assert.Equal(new Vector2(396, 300), fill.Size);
        // Setting up the anchors and offsets may have told the watcher already; only the change
        // below is to count.
        watcher.Resizes = 0;
        window.SizeDelta = new Vector2(500, 300);
        Assert.Equal(new Vector2(496, 300), fill.Size);
        Assert.Equal(1, watcher.Resizes);
    }

    [Fact]
    public void A_box_can_change_its_window_and_stay_where_it_is_seen()
    {
        var page = Page();
        var button = Box(Box(page, "a", 100, 50, 400, 300), "button", 10, 20, 100, 30);
        var place = button.ScreenRect;
        var other = Box(page, "b", 600, 350, 200, 100);
        other.Scale = new Vector3(0.5f);
        button.SetParent(other, keepWorld: true);
        // The new parent has half the scale, so the button needs twice its own to look the same.
        Assert.Equal(place, button.ScreenRect);
        button.WorldPosition += new Vector3(3, 0, 0);
        Assert.Equal(place with { X = place.X + 3 }, button.ScreenRect);
    }

    /// <summary>
    /// With match 1 the height decides: 1080 / 720 is 1.5, and 2400 / 1.5 gives 1600 units across.
    /// With match 0 the width decides: 1080 / 720 is 1.5 again, and 1920 / 1.5 gives 1280 units in
    /// height.
    /// </summary>
    [Theory]
    [InlineData(2400, 1080, 1280, 720, 1, 1600, 720, 1.5)]
    [InlineData(2560, 1440, 853.3333f, 480, 1, 853.3333f, 480, 3)]
    [InlineData(1080, 1920, 720, 1280, 0, 720, 1280, 1.5)]
    public void A_canvas_spans_the_screen_in_its_own_units(int w, int h, float refW, float refH, float match,
        float unitsW, float unitsH, float factor)
    {
        (Screen.Width, Screen.Height) = (w, h);
        var page = Page();
        page.Get<Canvas>()!.ScaleTo(new Vector2(refW, refH), match);
        Assert.Equal(unitsW, page.Width, 0.01f);
        Assert.Equal(unitsH, page.Height, 0.01f);
        Assert.Equal(factor, page.Get<Canvas>()!.Factor, 0.001f);
        Assert.Equal(new Vector2(w, h), page.ScreenRect.Size);
    }
}
