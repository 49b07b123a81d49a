/*
 * Checks where HUD elements stand and how the touch controls steer the game. Each test sets the
 * screen size or the settings it needs, builds the HUD through the helpers of HudTest, and then
 * reads rectangles or feeds the pointer. What the buttons trigger is collected in Raised, in the
 * order in which it happens.
 */
namespace VQ.Game.Tests;

public sealed class HudControlTests : HudTest
{
    /// <summary>
    /// Distances to the chosen edge or middle grow by 1.5. So 339 from the left becomes 508.5,
    /// while 340 lies 300 left of the middle at 640 and lands at 640 - 450 = 190. From the right,
    /// 395 becomes 592.5, which leaves 687.5.
    /// </summary>
    [Theory]
    [InlineData(339, 301, 508.5f, 451.5f)]      // tied to the left and upper edges
    [InlineData(340, 323, 190, 151)]            // to the middle and the lower edge
    [InlineData(885, 0, 687.5f, 0)]             // to the right edge
    public void An_element_keeps_to_its_nearest_edge_when_it_is_zoomed(float x, float y, float left, float top)
    {
        Resize(1280, 667);
        var root = Ui.CreateRoot("test", 0);
        var element = Ui.Node(root.Rt, "element");

        HudLayout.MatchPc(element, root, x, y, 40, 20, fixedZoom: 1.5f);

        var place = element.ScreenRect;
        // Screen rectangles count upwards from the lower edge, so the top is turned round before
        // comparing.
        Assert.True(Vector4.Distance(new(left, top, 60, 30), new(place.X, 667 - place.Top, place.Width, place.Height)) < 0.1f, $"{place}");
    }

    [Theory]
    [InlineData(1280, 720, false, 100)]
    [InlineData(1280, 800, false, 150)]
    [InlineData(720, 1280, false, 100)]
    [InlineData(1560, 720, true, 100)]
    [InlineData(720, 1280, true, 100)]
    public void No_two_elements_overlap(int width, int height, bool touch, int percent)
    {
        Settings.Set("vq.interface.percent", percent);
        Settings.Set("vq.mobile", 1);
        Resize(width, height);
        Show(touch);
        Hud.SetFps(true, "fps 60");
        Hud.SetTarget(new TargetInfo { Name = "Rival", IsPlayer = true, ShowLife = true });
        Frames();

        var elements = WindowMover.All.Where(mover => !mover.Hidden).ToArray();
        // The ordinal comparison takes each pair once and no element with itself. Overlaps of up
        // to one pixel are let through as rounding.
        var overlaps =
            from a in elements
            from b in elements
            where string.CompareOrdinal(a.Id, b.Id) < 0 && a.ScreenRect.Intersect(b.ScreenRect) is { Width: > 1, Height: > 1 }
            select $"{a.Id} and {b.Id}";
        // Guards against a HUD that passes because it shows next to nothing.
        Assert.True(elements.Length >= 7);
        Assert.Empty(overlaps);
    }

    [Fact]
    public void The_stick_steers_and_stops_the_hero_when_it_goes_away_under_the_finger()
    {
        Settings.Set("vq.mobile", 1);
        Show(touch: true);
        var direction = Vector2.Zero;
        Hud.SetMobileHandlers(way => direction = way);
        var stick = At("mobile/controls/joy base");

        Press(stick);
        // The finger goes 300 pixels up, yet the direction must come out with length one.
        Input.FeedMouse(stick.ScreenRect.Center + new Vector2(0, 300));
        Frames();
        Assert.True(Vector2.Distance(Vector2.UnitY, direction) < 0.01f);
        // The new size rebuilds the HUD while the finger is still down. No release will reach the
        // old stick, so the rebuild itself must report zero, or the hero would run on.
        Resize(1400, 720);
        Assert.Equal(Vector2.Zero, direction);
    }

    [Fact]
    public void The_large_button_follows_the_target_and_goes_with_the_touch_controls()
    {
        Settings.Set("vq.mobile", 1);
        Show(touch: true);
        Click(At("action"));
        Hud.SetTarget(new TargetInfo { Name = "Smith", CanTalk = true });
        Assert.False(Hud.MobileCombatVisible);
        Click(At("action"));
        Click(At("mobile/toggle touch controls"));

        Assert.Equal(["attack", "talk"], Raised);
        Assert.False(Sees("action") || Sees("mobile/controls"));
        Assert.Equal(["เปิดจอย"], Texts("mobile/toggle touch controls"));
        // The default of 1 would come back if the toggle had stored nothing, so 0 proves that it
        // did.
        Assert.Equal(0, Settings.Int("vq.mobile", 1));
    }
}
