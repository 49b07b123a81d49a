/*
 * Draws a first page of switches and one page each for sound and picture, all from current values
 * rather than from fields. BeginPage makes the panel that the Add methods then fill. Nearly every
 * click ends in Store, which writes and saves the value, applies it and redraws the page; full
 * screen is toggled directly instead. Since a redraw runs the whole page again, each button's
 * closure can rely on the value it was drawn with.
 */
using VQ.Game.Legacy;
using VQ.Game.Systems;
using VQ.World;

namespace VQ.Game.Hud;

/// <summary>The settings and their pages for sound and picture. Every click is stored at once, and the page drawn from the store.</summary>
internal sealed class SettingsDialog(HudUxel hud)
{
    private const string PercentKey = "vq.interface.percent", WhisperKey = "vq.options.whisper";
    private const float Left = 28, RowWidth = 484, RowHeight = 48;

    private static readonly (string Key, string Name)[] switches =
    [
        ("vq.options.balloon", "ข้อความเหนือศีรษะ"),
        (WhisperKey, "ข้อความกระซิบ"),
        ("vq.options.shout", "ช่องตะโกน"),
        ("vq.options.guild", "ช่องกิลด์"),
        ("vq.options.alliance", "ช่องพันธมิตร"),
        ("vq.options.tips", "คำแนะนำเกม"),
    ];

    private static readonly Dial music = new("ดนตรีประกอบ", Volumes.Music, 75, 0, 100, 5, "%", ApplyMusic);
    private static readonly Dial effects = new("เสียงเอฟเฟกต์", Volumes.Effects, 75, 0, 100, 5, "%", Volumes.ButtonSound);
    private static readonly Dial sight = new("ระยะการมองเห็น", "vq.graphics.sight", 100, 25, 100, 5, "%", ApplySight);
    private static readonly Dial frameRate = new("อัตราเฟรม", "vq.graphics.fps", 60, 30, 60, 30, "", GameOptions.ApplyFrameRate);

    /// <summary>
    /// Replaced at each drawing, so BeginPage has to run before anything is added.
    /// </summary>
    private RectNode panel = null!;

    /// <summary>A number that goes up and down in steps.</summary>
    private sealed record Dial(string Name, string Key, int Default, int Min, int Max, int Step, string Unit, Action Apply);

    /// <summary>
    /// True for the first page only, as the sound and picture pages open under DialogKind.Other. On
    /// one of those, Toggle therefore leads to the first page instead of closing the dialog.
    /// </summary>
    public bool IsOpen => hud.Dialogs.Shows(DialogKind.Settings);

    public void Toggle()
    {
        if (IsOpen)
        {
            hud.CloseDialog();
            return;
        }
        hud.CloseMenu();
        Open();
    }

    public void Open() => hud.Dialogs.ShowChoices(DialogKind.Settings, DrawFirstPage);

    public void OpenMedia(bool sound) => hud.Dialogs.ShowChoices(DialogKind.Other, () => DrawMedia(sound));

    private void DrawFirstPage()
    {
        BeginPage("ตั้งค่าเกม", 636);
        for (var i = 0; i < switches.Length; i++)
        {
            var (key, name) = switches[i];
            // The sixth switch starts at 335 and ends at 383, just above the row at 396, so one
            // more switch would need the rows below moved. Only the whisper switch also tells the
            // server.
            AddSwitch(name, key, GameOptions.B(key, true), 60 + 55 * i, key == WhisperKey ? TellServer : null);
        }
        HudKit.Tab(panel, "ปรับแต่ง UI · ย้ายและย่อขยาย", false, 21, Row(396), hud.Dialogs.Answering(UiLayoutEdit.Begin));
        Ui.Box(Ui.LanguagePicker(panel, RowWidth), Left, 453, RowWidth, 44);
        HudKit.Tab(panel, "เสียง", false, 19, new Rect(Left, 512, 236, 44), () => OpenMedia(sound: true));
        HudKit.Tab(panel, "กราฟิก", false, 19, new Rect(276, 512, 236, 44), () => OpenMedia(sound: false));
        HudKit.Tab(panel, "−", false, 24, new Rect(Left, 565, 74, 44), () => ChangeSize(-5));
        var size = $"{GameLanguage.Translate("ขนาด UI")}  {Ui.Root.Percent}%";
        HudKit.Text(panel, size, 21, Ui.TextMain, TextAlign.MiddleCenter, new Rect(110, 565, 320, 44));
        HudKit.Tab(panel, "+", false, 24, new Rect(438, 565, 74, 44), () => ChangeSize(5));
    }

    private void DrawMedia(bool sound)
    {
        // Open is passed as the way back, so the close button and Escape return to the first page.
        BeginPage(sound ? "เสียง" : "กราฟิก", sound ? 252 : 422, Open);
        if (sound)
        {
            AddVolume(music, 72);
            AddVolume(effects, 150);
            return;
        }
        AddDial(sight, 72);
        AddDial(frameRate, 150);
        AddSwitch("ซ่อนผู้เล่นอื่น (เหลือแต่ชื่อ)", GameOptions.HidePlayersKey, GameOptions.HidePlayers, 228);
        AddSwitch("โหมดประหยัด (เครื่องช้า / มือถือ)", GameOptions.EconomyKey, GameOptions.Economy, 286, GameOptions.ApplyEconomy);
        // The state comes from the HUD, not from the settings. The joined delegates run in order:
        // first the toggle, then the redraw that shows the new state.
        AddSwitch("เต็มจอ", HudUxel.FullscreenActive(), 344, (Action)HudUxel.ToggleFullscreen + hud.Dialogs.Redraw);
    }

    private void BeginPage(string title, float height, Action? back = null) =>
        panel = hud.Dialogs.OptionsPanel(title, height, preserveTitle: false, MenuSymbol.Shape.Settings, back: back);

    /// <summary>
    /// Stores the opposite of the state that was drawn, as 1 for on and 0 for off.
    /// </summary>
    private void AddSwitch(string name, string key, bool on, float y, Action? apply = null) =>
        AddSwitch(name, on, y, () => Store(key, on ? 0 : 1, apply));

    private void AddSwitch(string name, bool on, float y, Action click) =>
        HudKit.Tab(panel, $"{GameLanguage.Translate(name)}     {Txt.OnOrOff(on)}", on, 21, Row(y), click);

    private void AddVolume(Dial dial, float y)
    {
        AddDial(dial, y);
        var on = Volumes.Audible(dial.Key);
        // On and off has a key of its own, so muting leaves the volume's number untouched and it
        // is there again afterwards.
        HudKit.Tab(panel, on ? "เปิดเสียง" : "ปิดเสียง", on, 16, new Rect(209, y, 90, RowHeight),
            () => Store(dial.Key + ".on", on ? 0 : 1, dial.Apply));
    }

    private void AddDial(Dial dial, float y)
    {
        var value = Settings.Int(dial.Key, dial.Default);
        HudKit.Text(panel, dial.Name, 20, Ui.TextMain, TextAlign.MiddleLeft, new Rect(Left, y, 175, RowHeight));
        HudKit.Tab(panel, "−", false, 23, new Rect(313, y, 52, RowHeight), () => Turn(-dial.Step));
        HudKit.Text(panel, value + dial.Unit, 20, Ui.Gold, TextAlign.MiddleCenter, new Rect(366, y, 90, RowHeight));
        HudKit.Tab(panel, "+", false, 23, new Rect(457, y, 52, RowHeight), () => Turn(dial.Step));

        // Steps from the number on display and stops at the limits. The frame rate, from 30 to 60
        // in steps of 30, thus has just two values: + at 60 stays at 60.
        void Turn(int by) => Store(dial.Key, Math.Clamp(value + by, dial.Min, dial.Max), dial.Apply);
    }

    /// <summary>
    /// Starts from the size in use, not from a stored number.
    /// </summary>
    private void ChangeSize(int by) => Store(PercentKey, Math.Clamp(Ui.Root.Percent + by, Ui.Root.MinPercent, Ui.Root.MaxPercent), null);

    /// <summary>
    /// The order matters: whatever apply and MergeStoredOptions read from the settings must already
    /// be the new value, and the redraw comes last so that the page shows the outcome.
    /// </summary>
    private void Store(string key, int value, Action? apply)
    {
        Settings.Set(key, value);
        Settings.Save();
        apply?.Invoke();
        LegacyOption.MergeStoredOptions();
        hud.Dialogs.Redraw();
    }

    private static Rect Row(float y) => new(Left, y, RowWidth, RowHeight);

    private static void TellServer() => GameOptions.Send(GameSystems.I?.Game, GameOptions.Load());

    /// <summary>
    /// Without a world scene or a map there is nothing to apply the volume to, and the stored value
    /// is all that changes. The same goes for the sight below, which also needs the camera.
    /// </summary>
    private static void ApplyMusic() => WorldScene.I?.Map?.Node.Get<MapMusic>()?.ApplyVolume();

    private static void ApplySight()
    {
        if (WorldScene.I is { Map: { } map, Cam: { } view }) map.ApplyEnvironment(view.Cam);
    }
}
