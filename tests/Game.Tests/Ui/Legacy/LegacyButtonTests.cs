/*
 * Checks how buttons, pictures and texts of a legacy dialog look and react once built from a
 * document's properties. Make writes a one-button document, loads it and builds the button on the
 * shared page, and its clicks add to one counter. The tests then move or press the pointer and
 * compare the part of the atlas shown, the colours and the counter.
 */
namespace VQ.Game.Tests;

public sealed class LegacyButtonTests : UiTest
{
    /// <summary>
    /// Properties are written as "KEY value"; the three squares differ, so the image's Uv tells
    /// which state is shown.
    /// </summary>
    private static readonly string basic = "BASICIMAGE " + TestDialog.Square(0);
    private static readonly string over = "OVERIMAGE " + TestDialog.Square(1);
    private static readonly string press = "PRESSIMAGE " + TestDialog.Square(2);
    private readonly RectNode page;
    private int clicks;

    public LegacyButtonTests() => page = Page();

    /// <summary>
    /// Every button gets the same ID and place, 80 x 20 at (100, 100), so a test with two of them
    /// has to move one. Texts 1 and 2 are there for BTNTEXT and TOOLTIPMSG to name.
    /// </summary>
    private LegacyButton Make(params string[] properties)
    {
        var dialog = new TestDialog().Text(1, "ตกลง").Text(2, "ปิดหน้าต่าง");
        var node = dialog.Add("BTN", 0, ["ID OK", "POINT 100 100 80 20", .. properties]);
        return dialog.Load().Button(page, node, () => clicks++)!;
    }

    [Fact]
    public void A_button_shows_how_the_pointer_meets_it()
    {
        var button = Make(basic, over, press, "BTNTEXT 1");
        Assert.Equal((TestDialog.Uv(0), Color.Bytes(225, 225, 225)), (button.Image.Uv, button.Label!.Color));
        // Mouse button 1 only hovers: the picture is the one for "over", and its release adds no
        // click, as the count of 1 after the next press and release shows.
        Press(button.Node, button: 1);
        Assert.Equal((TestDialog.Uv(1), Color.Bytes(255, 235, 4)), (button.Image.Uv, button.Label.Color));
        Release(1);
        Press(button.Node);
        Assert.Equal(TestDialog.Uv(2), button.Image.Uv);
        Release();
        Assert.Equal(1, clicks);

        // A disabled button falls back to its resting picture, darkened, although the pointer is
        // still on it. Pushed shows the pressed picture even then.
        button.Interactable = false;
        Click(button.Node);
        Assert.Equal((1, TestDialog.Uv(0)), (clicks, button.Image.Uv));
        Assert.Equal((new Color(0.55f, 0.55f, 0.55f), new Color(0.6f, 0.6f, 0.6f)), (button.Image.Color, button.Label.Color));
        button.Pushed = true;
        Assert.Equal(TestDialog.Uv(2), button.Image.Uv);
    }

    [Fact]
    public void A_button_without_a_picture_at_rest_is_unseen_but_can_be_pressed()
    {
        var button = Make(over, press);
        // Hovering doesn't reveal it, although it has a picture for that; only the pressed one is
        // shown, and release hides it again.
        Point(button.Node);
        Assert.Equal(0, button.Image.Color.A);
        Press(button.Node);
        Assert.Equal((1, TestDialog.Uv(2)), (button.Image.Color.A, button.Image.Uv));
        Release();
        Assert.Equal((0, 1), (button.Image.Color.A, clicks));
    }

    [Fact]
    public void One_tooltip_follows_the_pointer_from_button_to_button()
    {
        var left = Make(basic, "TOOLTIPMSG 2");
        var right = Make(basic, "TOOLTIPMSG 1");
        Ui.Box(right.Rt, 1200, 100, 80, 20);
        Point(left.Node);
        var tip = Named(page, "legacy tooltip");
        // The tip starts 2 units right of the button: 100 + 80 + 2. Y counts downwards as
        // negative.
        Assert.Equal(new Vector2(182, -100), tip.Anchored);
        Point(right.Node);
        Assert.False(tip.Alive);
        Assert.True(Named(page, "legacy tooltip").ScreenRect.Right <= 1200);    // at the screen's edge it changes sides
        right.Node.Destroy();
        Frames();
        Assert.False(Has(page, "legacy tooltip"));
    }

    [Fact]
    public void Pictures_follow_their_scale_and_parked_controls_are_left_out()
    {
        var dialog = new TestDialog("CAPTIONRECT 0 0 1 1").Text(167, "ชื่อ");
        // A single SCALE number stretches only the width, 16 * 2 by 16; a second one is for the
        // height. The 9 x 9 of POINT has no say in a picture's size.
        var wide = dialog.Add("STATIC", 0, basic, "POINT 1 2 9 9", "SCALE 2");
        var large = dialog.Add("STATIC", 0, basic, "POINT 1 2 9 9", "SCALE 2 3");
        // A control at x = 3000 counts as parked, and each builder answers null for it.
        var parked = dialog.Add("STATIC", 0, basic, "POINT 3000 2 9 9", "TEXT 167");
        var title = dialog.Add("STATIC", 0, "POINT 8 2 100 18", "TEXT 167", "FGCOLOR 255 0 300");
        var layout = dialog.Load();
        Assert.Equal(new Vector2(32, 16), layout.Basic(page, wide)!.Rt.Size);
        Assert.Equal(new Vector2(32, 48), layout.Basic(page, large)!.Rt.Size);
        Assert.Null(layout.Basic(page, parked));
        Assert.Null(layout.StaticText(page, parked));
        Assert.Null(layout.Button(page, parked, null));

        var label = layout.StaticText(page, title)!;
        // Colour parts keep their low eight bits instead of being capped: 300 becomes 44.
        Assert.Equal(Color.Bytes(255, 0, 300 & 255), label.Color);
        Assert.True(Has(label.Node, "heading symbol"));
    }
}
