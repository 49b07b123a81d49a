using VQ.Game.Capture;
using VQ.Game.Legacy;

namespace VQ.Game.Hud;

/// <summary>The HUD's own cells of the dock, and the button for bug reports.</summary>
internal sealed class Shortcuts(HudUxel hud) : HudPanel(hud)
{
    private Label? pkCaption;

    /// <summary>A small button beside the minimap, with its caption below and room for a picture above.</summary>
    /// <param name="id">Its name in the layout editor.</param>
    /// <param name="touchAt">Position on a touch screen, from the upper right corner.</param>
    public static RectNode Plate(HudUxel hud, string caption, string id, Vector2 touchAt, float pcX, Action click, int row = 0)
    {
        const int textSize = 13;
        var pc = HudLayout.WindowsHud;
        var button = pc
            ? Ui.BareButton(hud.Layer, caption, Ui.TextMain, textSize, click)
            : Ui.ClassicButton(hud.Layer, caption, click, textSize);
        HudKit.Hang(button.Rt, HudKit.TopRight, touchAt.X, touchAt.Y, 62, 60);
        if (pc)
        {
            HudLayout.DesktopArt(button.Rt, "shortcut");
            HudLayout.MatchPc(button.Rt, hud.Root, pcX, HudLayout.PortButtonsPcY + 51 * row, 50, 48);
        }
        Ui.Stretch(button.Text!.Rt, 4, 34, 4, 1);
        FitText.On(button.Text, textSize, 9);
        WindowMover.Control(button.Rt, id);
        return button.Rt;
    }

    /// <summary>Places a picture on a <see cref="Plate"/>, above the caption.</summary>
    public static void HangPicture(HudUxel hud, RawImage picture)
    {
        HudKit.Hang(picture.Rt, HudKit.TopCentre, 0, -2, 30, 30);
        if (HudLayout.WindowsHud) HudLayout.KeepCircular(picture.Rt, hud.Root);
    }

    public override void Build()
    {
        AddBugReport();
        AddToDock(Dock.Menu, Txt.Menu, Hud.ToggleMenu);
        AddToDock(Dock.Settings, "ตั้งค่า", OpenSettings);
        pkCaption = null;
        if (!HudLayout.NativeWindowsHud) return;
        pkCaption = AddToDock(Dock.Pk, "PK", LegacyPk.Toggle).Text;
        AddToDock(Dock.TopUp, "เติม VQ", LegacyMacroWindows.ChoosePayment);
        AddToDock(Dock.Bot, "บอท", Hud.ToggleHuntWindow);
    }

    public override void Tick() => pkCaption?.Color = Dock.CaptionColor(HudUxel.HeroPkMode);

    public override void Hide() => Root.Rt.Find(BugReportForm.NodeName)?.Destroy();

    private Ui.Btn AddToDock(int cell, string caption, Action? click) =>
        HudLayout.MenuButton(Layer, Root, cell, caption, on: false, click).UsableWith(click);

    private void OpenSettings()
    {
        Hud.CloseMenu();
        if (LegacyOption.Available) LegacyOption.Toggle();
        else Hud.OpenSettings();
    }

    private void AddBugReport()
    {
        var button = Plate(Hud, "แจ้งบัค", "bug shortcut", new(Root.Portrait ? -214 : -327, -165), pcX: 995,
            () => BugReportForm.Open(Root.Rt));
        var mark = Ui.Label(button, "!", 27, Ui.Gold, TextAlign.MiddleCenter);
        HudKit.Hang(mark.Rt, HudKit.TopCentre, 0, 0, 38, 36);
    }
}
