using VQ.Game.Legacy;

namespace VQ.Game.Hud;

/// <summary>The HUD's own cells of the dock, and the button for bug reports.</summary>
internal sealed class Shortcuts(HudUxel hud) : HudPanel(hud)
{
    private Label? pkCaption;

    public override void Build()
    {
        AddBugReport(null);
        AddToDock(Dock.Menu, "เมนู", Hud.ToggleMenu);
        AddToDock(Dock.Settings, "ตั้งค่า", OpenSettings);
        pkCaption = null;
        if (!HudLayout.NativeWindowsHud) return;
        pkCaption = AddToDock(Dock.Pk, "PK", null).Text;
        AddToDock(Dock.TopUp, "เติม VQ", LegacyMacroWindows.ChoosePayment);
        AddToDock(Dock.Bot, "บอท", Hud.ToggleHuntWindow);
    }

    public override void Tick() => pkCaption?.Color = Dock.CaptionColor(HudUxel.HeroPkMode);

    private Ui.Btn AddToDock(int cell, string caption, Action? click) =>
        HudLayout.MenuButton(Layer, Root, cell, caption, on: false, click).UsableWith(click);

    private void OpenSettings()
    {
        Hud.CloseMenu();
        if (LegacyOption.Available) LegacyOption.Toggle();
        else Hud.OpenSettings();
    }

    private void AddBugReport(Action? click)
    {
        const string caption = "แจ้งบัค";
        const int textSize = 13;
        var pc = HudLayout.WindowsHud;
        var button = pc ? Ui.BareButton(Layer, caption, Ui.TextMain, textSize, click) : Ui.ClassicButton(Layer, caption, click, textSize);
        HudKit.Hang(button.Rt, HudKit.TopRight, Root.Portrait ? -214 : -327, -165, 62, 60);
        if (pc)
        {
            HudLayout.DesktopArt(button.Rt, "shortcut");
            HudLayout.MatchPc(button.Rt, Root, 995, HudLayout.PortButtonsPcY, 50, 48);
        }
        Ui.Stretch(button.Text!.Rt, 1, 34, 1, 1);
        FitText.On(button.Text, textSize, 9);
        HudKit.Text(button.Rt, "!", 27, Ui.Gold, TextAlign.MiddleCenter, new Rect(12, 0, 38, 36));
        WindowMover.Control(button.UsableWith(click).Rt, "bug shortcut");
    }
}
