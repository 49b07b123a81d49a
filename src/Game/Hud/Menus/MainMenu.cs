/*
 * Opens, draws and closes the main menu, whose whole state is the menu node: null means closed.
 * Open builds everything anew, as a grid on the native Windows HUD and as rows elsewhere, and
 * Build calls it again if the menu was open. The entries that lead elsewhere are wrapped by
 * Closing, which closes the menu before it runs their action, while the two switches leave it
 * open. Tick handles Escape and brings the switches in line with the settings they show.
 */
using VQ.Game.Flow;
using Shape = VQ.UiKit.MenuSymbol.Shape;

namespace VQ.Game.Hud;

/// <summary>The main menu: a grid of buttons with icons on the desktop, tabs and rows everywhere else.</summary>
internal sealed class MainMenu(HudUxel hud) : HudPanel(hud)
{
    private const float Width = 490, Height = 498, Margin = 16;
    private const string World = "วอร์เควล", Bot = "บอท", GameSettings = "ตั้งค่าเกม", Pets = "สัตว์เลี้ยง";
    private const string Quit = "ออกจากเกม", Resume = "กลับเข้าเกม";

    /// <summary>
    /// IsMenu rests on this field alone, so Close must clear it as well as destroy the node.
    /// </summary>
    private RectNode? menu;
    private RectNode panel = null!; // of the menu that was drawn last
    /// <summary>
    /// Null while the menu is closed, and when the form drawn has no such switch: the grid has none
    /// for the mobile controls. ShowSwitches skips those.
    /// </summary>
    private MenuSwitch? fpsSwitch, mobileSwitch;

    public override bool IsMenu => menu != null;

    // What the entries lead to, once the menu is closed.
    private Action ToWorld => Closing(() => Hud.OpenSystem(HudUxel.SystemPage.Index));

    private Action ToBot => Closing(Hud.OpenHuntWindow);

    private Action ToSettings => Closing(Hud.OpenSettings);

    private Action ToPets => Closing(() => Hud.OpenSystem(HudUxel.SystemPage.Pets));

    private Action ToSelection => Closing(() => Hud.Events?.OnMenuBackToSelect());

    private Action ToLogout => Closing(() => Hud.Events?.OnMenuLogout());

    public void Toggle()
    {
        if (IsMenu) Close();
        else Open();
    }

    public void Open()
    {
        // Removes a menu that is still open, so that Open can also serve as a redraw and never
        // leaves two behind.
        Close();
        menu = HudKit.Overlay(Layer, "menu", HudOrder.Window);
        HudKit.Dim(menu, "dim", 0.34f, Close);

        var largest = HudLayout.NativeWindowsHud ? 0.7f : 1;
        // Takes the largest scale that leaves the margin on all sides, but no more than the limit
        // above. A root 400 wide allows (400 - 32) / 490, about 0.75, which the 0.7 of the native
        // Windows HUD still undercuts.
        var scale = Math.Min(largest, Math.Min((Root.Width - 2 * Margin) / Width, (Root.Height - 2 * Margin) / Height));
        // Centred in portrait, otherwise 20 from the right edge. The scaled width is used because
        // the panel is shrunk afterwards.
        var left = Root.Portrait ? (Root.Width - Width * scale) / 2 : Root.Width - Width * scale - 20;
        // Has to be set before any entry is added: Closing hands the panel to ClickGuard at the
        // moment it is called, and the ToWorld group calls it at each read.
        panel = Ui.Box(Ui.Node(menu, "panel"), left, (Root.Height - Height * scale) / 2, Width, Height);
        panel.Scale = new Vector3(scale);
        WindowMover.Window(panel, "menu", 62);
        Ui.ArtBox(panel, "frame", "window", 0, 0, Width, Height, hit: true);
        HudKit.Text(panel, Txt.Menu, 34, Ui.TextMain, TextAlign.MiddleLeft, new Rect(24, 8, 125, 58));
        // Without an argument, Closing adds null to Close, which leaves an action that only closes
        // the menu.
        HudKit.Close(panel, new Rect(420, 6, 58, 56), Closing());
        if (HudLayout.NativeWindowsHud) AddGrid();
        else AddRows();
        // A new MenuSwitch is drawn as off, so the real state is shown now and not just at the
        // next Tick.
        ShowSwitches();
    }

    public void Close()
    {
        menu?.Destroy();
        menu = null;
        fpsSwitch = mobileSwitch = null;
    }

    public override void Build()
    {
        // Draws an open menu again, but does not open a closed one.
        if (IsMenu) Open();
    }

    public override void Tick()
    {
        if (WindowMover.TryTakeEscape(menu)) Close();
        ShowSwitches();
    }

    public override void Hide() => Close();

    private void AddGrid()
    {
        // Entry captures and raises this count, so the order of the calls below is the order in
        // the grid.
        var count = 0;
        Entry(World, Shape.Compass, ToWorld);
        Entry(Bot, Shape.Bot, ToBot);
        Entry(GameSettings, Shape.Settings, ToSettings);
        Entry(Pets, Shape.Paw, ToPets);
        var fps = Entry(Txt.MenuFps, Shape.Pulse, ToggleFps);
        Entry(Txt.BackToSelect, Shape.Person, ToSelection);
        Entry(Txt.Logout, Shape.Logout, ToLogout);
        Entry(Quit, Shape.Power, Closing(AskQuit));
        Entry(Resume, Shape.Play, Closing(), jade: true);
        fps.AlignLeft(54, 51);
        fpsSwitch = new MenuSwitch(fps.Rt, new Rect(168, 17, 40, 24));

        Ui.Btn Entry(string caption, Shape shape, Action? click, bool jade = false)
        {
            // Fills two columns row by row: the ninth entry has count 8, so row 4 and column 0, at
            // x 22 and y 82 + 77 * 4 = 390.
            var (row, column) = Math.DivRem(count++, 2);
            var button = HudKit.Tab(panel, caption, jade, 20, new Rect(22 + 228 * column, 82 + 77 * row, 217, 58), click);
            button.AlignLeft(54, 10);
            Ui.Box(HudLayout.Art(button.Rt, $"menu icon {shape}", $"UiSkin/ActionMenu/{shape}").Rt, 8, 11, 36, 36);
            return button;
        }
    }

    private void AddRows()
    {
        HudKit.Tab(panel, World, false, 17, new Rect(278, 19, 95, 35), ToWorld);
        HudKit.Tab(panel, Bot, false, 17, new Rect(169, 19, 95, 35), ToBot);
        fpsSwitch = AddSwitch(Txt.MenuFps, 76, ToggleFps);
        // Left out on a Windows HUD, where mobileSwitch stays null.
        if (!HudLayout.WindowsHud) mobileSwitch = AddSwitch("แสดงปุ่มมือถือ", 141, Hud.ToggleMobile);
        HudKit.Tab(panel, GameSettings, false, 18, new Rect(66, 207, 173, 35), ToSettings);
        HudKit.Tab(panel, Pets, false, 18, new Rect(251, 207, 173, 35), ToPets);
        HudKit.Tab(panel, Txt.BackToSelect, false, 26, new Rect(24, 247, 440, 64), ToSelection).AlignLeft(24, 8);
        HudKit.Tab(panel, Txt.Logout, false, 26, new Rect(24, 315, 440, 64), ToLogout).AlignLeft(24, 8);
        HudKit.Tab(panel, Resume, true, 30, new Rect(44, 391, 404, 73), Closing());
    }

    private MenuSwitch AddSwitch(string caption, float y, Action click)
    {
        var button = HudKit.Tab(panel, caption, false, 25, new Rect(24, y, 440, 61), click);
        button.AlignLeft(24, 105);
        return new MenuSwitch(button.Rt, new Rect(352, 10, 80, 42));
    }

    private void ShowSwitches()
    {
        // Runs at each Tick, but MenuSwitch changes its picture only when the value differs from
        // the one it shows.
        fpsSwitch?.Show(Hud.Fps.Visible);
        mobileSwitch?.Show(Hud.Controls.On);
    }

    // The second click of a double click must reach neither what opens then nor what lay behind the menu.
    private Action Closing(Action? then = null) => ClickGuard.After(panel, Close + then, closes: true);

    /// <summary>
    /// Not wrapped in Closing, so the menu stays open and the next Tick shows the new state on the
    /// switch.
    /// </summary>
    private void ToggleFps() => Hud.Events?.OnToggleFps();

    // The no leads back to the menu, but not when something else has taken the question's place.
    private void AskQuit() => Hud.Dialogs.Confirm(Txt.QuitAsk, Quit, Txt.Cancel,
        static () => GameFlow.I?.StartExit(toTitle: true, quitApplication: true), Open, unanswered: static () => { });
}
