/*
 * Builds a fixed HUD in one pass under a single root: hero status, map name, menu, banner, system
 * lines, frame rate, target and revive panels. The constructor makes the pieces, then sets them to
 * no target and no revive, and hides the whole. ShowConfirm puts its box over them in a dialog
 * layer; its buttons end in Answer and the menu's in Leave, which both clear the screen before
 * they act.
 */
namespace VQ.Game.Hud;

public sealed partial class HudUxel
{
    private const int Order = 5;
    private const float Edge = 16;

    private readonly Ui.Root root = Ui.CreateRoot("HUD", Order);
    private readonly HudOverhead overhead;
    private readonly LocalizedLabel hero, map, banner, system, fps;
    private readonly Ui.Bar life, mana, exp;
    private readonly RectNode menu;
    /// <summary>
    /// Null while no dialog is open. It holds one node, so an opener must close the earlier dialog
    /// first or lose its only reference to it.
    /// </summary>
    private RectNode? dialog;

    public HudUxel()
    {
        root.Go.Add<UiTicker>().Tick = () => root.Refresh();
        // Made before the panels, so that names and rising texts lie beneath them.
        overhead = Ui.Stretch(Ui.Node(root.Rt, "overhead")).Add<HudOverhead>();
        // Needed before the first label is placed, since HudOverhead divides screen positions by
        // this root's canvas factor.
        overhead.Root = root;

        var status = Corner(Ui.Window(root.Rt, "status").Rt, 0, 1, 300, 136);
        hero = Ui.Label(status, "", 22, Ui.Gold);
        LocalizedLabel.Preserve(hero);
        Ui.Box(hero.Rt, 20, 12, 260, 32);
        life = Bar(status, Ui.HpColor, 50);
        mana = Bar(status, Ui.MpColor, 76);
        exp = Bar(status, Ui.ExpColor, 102);

        map = Ui.Outline(Ui.Label(root.Rt, "", 24, Ui.TextMain, TextAlign.MiddleRight), 1.5f);
        // The menu button covers 16 to 90 units from the right edge; the extra 90 starts the map's
        // name at 106, clear of it.
        Corner(map.Rt, 1, 1, 400, 48, x: 90);
        Corner(Ui.SecondaryButton(root.Rt, "เมนู", ToggleMenu, 20).Rt, 1, 1, 74, 48);
        // The button above ends 16 + 48 = 64 units below the top; the menu starts at 16 + 60 = 76.
        menu = Corner(Ui.Window(root.Rt, "menu").Rt, 1, 1, 300, 156, y: 60);
        Ui.Box(Ui.SecondaryButton(menu, Txt.BackToSelect, () => Leave(e => e.OnMenuBackToSelect())).Rt, 20, 20, 260, 54);
        Ui.Box(Ui.SecondaryButton(menu, Txt.Logout, () => Leave(e => e.OnMenuLogout())).Rt, 20, 82, 260, 54);

        banner = Ui.Outline(Ui.Label(root.Rt, "", 30, Ui.Gold, TextAlign.MiddleCenter), 2);
        Ui.Place(banner.Rt, new Vector2(0.5f, 0.78f), new Vector2(0.5f), Vector2.Zero, new Vector2(700, 60));
        system = Ui.Outline(Ui.Label(root.Rt, "", 20, Ui.TextMain, TextAlign.LowerLeft, wrap: true), 1);
        Corner(system.Rt, 0, 0, 640, 160);
        fps = Ui.Outline(Ui.Label(root.Rt, "", 14, Ui.TextDim, TextAlign.LowerRight), 1);
        Corner(fps.Rt, 1, 0, 700, 24);
        (target, targetName, targetLife) = MakeTarget(root.Rt);
        (revive, reviveWait, choices) = MakeRevive(root.Rt);
        // Only possible once the tuples above have filled the panel fields.
        SetTarget(null);
        SetRevive(0);
        Show(false);
    }

    public void ShowConfirm(string text, string yes, string no, Action? onYes, Action? onNo)
    {
        CloseDialog();
        dialog = Ui.Stretch(Ui.Node(root.Rt, "dialog"));
        Ui.MessageBox(dialog, root.Width, text, yes, no, () => Answer(onYes), () => Answer(onNo), 580, 0.45f);
    }

    public void CloseDialog()
    {
        dialog?.Destroy();
        dialog = null;
    }

    /// <summary>
    /// Closes before it calls, because the action may open a dialog of its own, which a later close
    /// would destroy. A null action only closes.
    /// </summary>
    private void Answer(Action? then)
    {
        CloseDialog();
        then?.Invoke();
    }

    private void Leave(Action<IHudEvents> how)
    {
        menu.Active = false;
        if (events != null) how(events);
    }

    /// <summary>Places a piece in the screen's corner of that side: 0 is left or below, 1 right or above.</summary>
    private static RectNode Corner(RectNode piece, int right, int top, float w, float h, float x = 0, float y = 0)
    {
        // One corner serves as anchor and pivot, so offsets must point inward: right = 1 with x =
        // 90 gives -106, right = 0 with x = 0 gives 16.
        var side = new Vector2(right, top);
        return Ui.Place(piece, side, side, new Vector2(right == 1 ? -Edge - x : Edge + x, top == 1 ? -Edge - y : Edge + y), new Vector2(w, h));
    }

    /// <summary>
    /// The default width leaves 20 units on both sides of the 300 wide status panel; a panel of
    /// another width must pass its own.
    /// </summary>
    private static Ui.Bar Bar(RectNode panel, Color color, float y, float width = 260)
    {
        var bar = Ui.MakeBar(panel, color, 15);
        Ui.Box(bar.Rt, 20, y, width, 20);
        return bar;
    }
}
