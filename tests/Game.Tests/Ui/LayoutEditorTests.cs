/*
 * Works the editor of the HUD's layout with mouse, touch and keys. The constructor puts up a HUD
 * with two elements that can be moved, Open starts the editor over them, and the tests read the
 * outcome from Editor.Selected and from each element's WindowMover. The live editor and
 * HudLayout.ForceTouch are static, so Dispose resets both before the base class cleans up.
 */
namespace VQ.Game.Tests;

public sealed class LayoutEditorTests : UiTest
{
    private readonly Ui.Root hud;
    private readonly WindowMover hero;
    private readonly WindowMover icons;

    public LayoutEditorTests()
    {
        hud = Ui.CreateRoot("HUD", 5);
        hero = Element("hero", 100, 100, 280, 84);
        icons = Element("status icons", 300, 120, 10, 10);      // within the hero's box
    }

    private static UiLayoutEdit Editor => UiLayoutEdit.Live!;

    private static Node Boxes => Editor.Node.Find("elements")!;

    public override void Dispose()
    {
        UiLayoutEdit.End();
        HudLayout.ForceTouch = false;
        base.Dispose();
    }

    private WindowMover Element(string id, float x, float y, float w, float h)
    {
        var element = Ui.Img(hud.Go, id, Color.White, raycast: true).Rt;
        Ui.Box(element, x, y, w, h);
        return WindowMover.Control(element, id);
    }

    private void Open()
    {
        // One frame goes by before the editor begins and one after, so that its boxes are laid out
        // before a click aims at them.
        Frames();
        UiLayoutEdit.Begin();
        Frames();
    }

    [Fact]
    public void The_mouse_selects_moves_and_scales_what_lies_under_it_and_nothing_beneath_hears_it()
    {
        var clicks = 0;
        hero.Panel.Add<Button>().Clicked += () => clicks++;
        Open();
        Click(Boxes.Find("status icons")!);
        Assert.Equal(icons, Editor.Selected);
        // An element of 10 by 10 gets a box of 26 by 26, so that it can still be hit. That box
        // must also win over the hero's, which surrounds it.
        Assert.Equal(new Vector2(26), ((RectNode)Boxes.Find("status icons")!).Size);

        Input.FeedMouse(new Vector2(150, 600));
        Input.FeedButton(0, true);
        Frames();
        // The drag goes 20 to the left and 100 down. Both screen and anchored heights grow
        // upwards, so (100, -100) becomes (80, -200). The press has also moved the selection to
        // the hero, and the hero's own button hears nothing.
        Input.FeedMouse(new Vector2(130, 500));
        Frames();
        Release();
        Assert.Equal((hero, 0), (Editor.Selected, clicks));
        Assert.Equal(new Vector2(80, -200), hero.Panel.Anchored);

        // The wheel and the two clicks are one step of 5 percent each: 1.05, 1.10, 1.15.
        Input.FeedWheel(1);
        Frames();
        Click(Named(Editor.Node, "button +"));
        Click(Named(Editor.Node, "button +"));
        Assert.Equal(1.15f, hero.Scale);
        Assert.Equal("115%", Named(Editor.Node, "element tools").Find("text")!.Get<Label>()!.Text);
        // Restoring an element undoes its move as well as its scale.
        Click(Named(Editor.Node, "button คืนค่า"));
        Assert.Equal((1, new Vector2(100, -100)), (hero.Scale, hero.Panel.Anchored));

        // No element lies here, so the press clears the selection and the scale handle goes with
        // it.
        Input.FeedMouse(new Vector2(900, 60));
        Input.FeedButton(0, true);
        Frames();
        Release();
        Assert.Null(Editor.Selected);
        Assert.False(Named(Editor.Node, "scale handle").Active);
        Click(Named(Editor.Node, "button เสร็จแล้ว"));
        Assert.Null(UiLayoutEdit.Live);
        Assert.False(WindowMover.EditingHud);
    }

    /// <summary>
    /// A scale between two steps goes to the next one in that direction: 1.02 becomes 1.05 or 1. At
    /// 2 a step up changes nothing.
    /// </summary>
    [Theory]
    [InlineData(1, 1, 1.05f)]
    [InlineData(1, -1, 0.95f)]
    [InlineData(1.02f, 1, 1.05f)]
    [InlineData(1.02f, -1, 1)]
    [InlineData(2, 1, 2)]
    public void Steps_go_from_one_multiple_of_five_percent_to_the_next(float from, int direction, float to)
    {
        Open();
        Editor.Select(hero);
        hero.SetScale(from);
        Editor.Step(direction);
        Assert.Equal(to, hero.Scale);
    }

    [Fact]
    public void Two_fingers_scale_the_selected_element_and_end_its_move()
    {
        HudLayout.ForceTouch = true;
        Open();
        Input.FeedTouch(1, TouchPhase.Began, new Vector2(150, 600));
        Frames();
        Input.FeedTouch(1, TouchPhase.Moved, new Vector2(200, 600));
        Frames();
        // The fingers are at 200 and 300 when the second one lands, and at 200 and 350 after its
        // move. The distance grows from 100 to 150, which gives a scale of 1.5.
        Input.FeedTouch(2, TouchPhase.Began, new Vector2(300, 600));
        Frames();
        Input.FeedTouch(2, TouchPhase.Moved, new Vector2(350, 600));
        Frames();
        Assert.Equal(1.5f, hero.Scale);
        var centre = hero.ScreenRect.Center;
        Input.FeedTouch(2, TouchPhase.Ended, new Vector2(350, 600));
        Frames();
        // The finger that stays must not take up the move again, or the hero would jump once the
        // pinch is over.
        Input.FeedTouch(1, TouchPhase.Moved, new Vector2(400, 300));
        Frames();
        Assert.Equal(centre, hero.ScreenRect.Center);
    }

    [Fact]
    public void Resetting_everything_asks_first()
    {
        hero.SetScale(0.8f);
        Open();
        Editor.AskResetAll();
        // Asking twice must not stack a second question: after one click on cancel no "confirm" is
        // left.
        Editor.AskResetAll();
        var question = Named(Editor.Node, "confirm");
        Frames();
        Click(Named(question, "button ยกเลิก"));
        Assert.Equal((0.8f, false), (hero.Scale, Has(Editor.Node, "confirm")));
        Editor.AskResetAll();
        Frames();
        Click(Named(Named(Editor.Node, "confirm"), "button คืนค่า"));
        Assert.Equal((1, false), (hero.Scale, Has(Editor.Node, "confirm")));
    }

    [Fact]
    public void Escape_closes_no_window_beneath_the_editor()
    {
        var closed = 0;
        var bag = Ui.Box(Ui.Img(hud.Go, "bag", Color.White, raycast: true).Rt, 500, 100, 200, 200);
        WindowMover.Window(bag, "bag", 20);
        // Stands in for a window that closes on Escape: it asks in each frame whether the key is
        // the bag's to take. The editor keeps the key from it, and after End one tap counts once.
        hud.Rt.Add<UiTicker>().Tick = () => closed += WindowMover.TryTakeEscape(bag) ? 1 : 0;
        Open();
        Tap(Key.Escape);
        Assert.Equal(0, closed);
        UiLayoutEdit.End();
        Tap(Key.Escape);
        Assert.Equal(1, closed);
    }

    /// <summary>
    /// Shortcut ids count from 0 and their names from 1, while combat ids keep their number. A
    /// system page loses its own name, a vendor is called by what follows the prefix, and an
    /// unknown id comes back as it is.
    /// </summary>
    [Theory]
    [InlineData("minimap", "แผนที่ย่อ")]
    [InlineData("menu shortcut 0", "ปุ่มเมนู 1")]
    [InlineData("combat 3", "ปุ่มสกิล 3")]
    [InlineData("system Craft", "หน้าระบบ")]
    [InlineData("vendor ร้านค้า", "ร้านค้า")]
    [InlineData("gm tool", "gm tool")]
    public void Elements_have_names_that_players_know(string id, string name) => Assert.Equal(name, UiLayoutNames.Of(id));
}
