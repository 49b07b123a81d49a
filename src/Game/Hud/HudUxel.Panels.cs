/*
 * Builds the target frame, the revive panel and the channel chooser, and fills or switches them.
 * MakeTarget and MakeRevive create their parts once and return them as tuples for the fields;
 * SetTarget and SetRevive then only change what is there. The channel chooser is instead made anew
 * for each call in the dialog layer, and its buttons go through Answer, so it closes before the
 * choice is reported.
 */
using VQ.Net;

namespace VQ.Game.Hud;

// The two panels that come and go: whom the player has selected, and what remains to a dead hero.
public sealed partial class HudUxel
{
    /// <summary>
    /// Shared by MakeTarget and SetTarget, so that a change of height keeps the width.
    /// </summary>
    private const float TargetWidth = 360;

    private readonly RectNode target, revive, choices;
    private readonly LocalizedLabel targetName, reviveWait;
    private readonly Ui.Bar targetLife;

    public void SetTarget(TargetInfo? info)
    {
        target.Active = info != null;
        // The old name and life stay in the hidden panel; the next target overwrites them.
        if (info == null) return;
        // A level of 0 or less is left out: level 12 gives "Lv 12  Name", level 0 just the name.
        targetName.Text = info.Level > 0 ? $"Lv {info.Level}  {info.Name}" : info.Name;
        // Attack wins over talk for a target that allows both.
        targetName.Color = info.CanAttack ? Ui.Bad : info.CanTalk ? Ui.Good : Ui.TextMain;
        targetLife.Rt.Active = info.ShowLife;
        // The name ends at 38 and the bar covers 42 to 62, so 48 is enough without the bar.
        target.SizeDelta = new Vector2(TargetWidth, info.ShowLife ? 76 : 48);
        Fill(targetLife, info.Life, info.MaxLife);
    }

    public void SetRevive(int state)
    {
        // 0 hides the panel, 1 shows the waiting text, 2 the buttons. Any other value would show
        // the title alone.
        revive.Active = state != 0;
        (reviveWait.Node.Active, choices.Active) = (state == 1, state == 2);
    }

    /// <summary>Lets the player choose a channel of the map that he travels to.</summary>
    public void PortalChannels(MSG_CHANNEL_INFO info, string mapName, int current, Action<int> select, Action? cancel)
    {
        CloseDialog();
        dialog = Ui.Stretch(Ui.Node(root.Rt, "dialog"));
        // Rounds up to two channels a row: 5 channels need 3 rows, which makes the panel 132 + 168
        // = 300 high.
        var (panel, rows) = (Ui.Window(dialog, "channels").Rt, (info.Count + 1) / 2);
        Ui.Place(panel, new Vector2(0.5f), new Vector2(0.5f), Vector2.Zero, new Vector2(640, 132 + rows * 56));
        Ui.Box(Ui.Label(panel, mapName, 24, Ui.Gold, TextAlign.MiddleCenter).Rt, 20, 12, 600, 36);
        for (var i = 0; i < info.Count; i++)
        {
            // The copy matters: a for loop's variable is shared by its lambdas, so with i each
            // button would select info.Count.
            var (channel, text) = (i, string.Format(Txt.ChannelRow, i + 1, info.PlayerNum[i]));
            // Channel 3, counted from 0, lands in column 1 of row 1, at x = 325 and y = 116.
            Ui.Box(Ui.ClassicButton(panel, text, () => Answer(() => select(channel)), 20, jade: i == current).Rt, 20 + i % 2 * 305, 60 + i / 2 * 56, 295, 48);
        }
        Ui.Box(Ui.SecondaryButton(panel, Txt.Cancel, () => Answer(cancel), 20).Rt, 220, 64 + rows * 56, 200, 48);
    }

    private static (RectNode Panel, LocalizedLabel Name, Ui.Bar Life) MakeTarget(Node hud)
    {
        var panel = Ui.Window(hud, "target").Rt;
        Ui.Place(panel, new Vector2(0.5f, 1), new Vector2(0.5f, 1), new Vector2(0, -Edge), new Vector2(TargetWidth, 76));
        var name = Ui.Label(panel, "", 20, Ui.TextMain, TextAlign.MiddleCenter);
        LocalizedLabel.Preserve(name);
        Ui.Box(name.Rt, 16, 8, 328, 30);
        return (panel, name, Bar(panel, Ui.HpColor, 42, 320));
    }

    private (RectNode Panel, LocalizedLabel Wait, RectNode Choices) MakeRevive(Node hud)
    {
        var panel = Ui.Window(hud, "revive").Rt;
        Ui.Place(panel, new Vector2(0.5f, 0.19f), new Vector2(0.5f), Vector2.Zero, new Vector2(460, 142)); // one still sees the hero lie there
        Ui.Box(Ui.Label(panel, Txt.ReviveTitle, 24, Ui.Gold, TextAlign.MiddleCenter).Rt, 20, 14, 420, 36);
        var wait = Ui.Label(panel, Txt.ReviveWait, 20, Ui.TextDim, TextAlign.MiddleCenter);
        Ui.Box(wait.Rt, 20, 64, 420, 54);
        // One parent for both buttons lets SetRevive swap them as a whole with the waiting text,
        // which takes the same place.
        var both = Ui.Stretch(Ui.Node(panel, "choices"));
        // The events are read at the press, not now, so they may be set after building; without
        // them the press does nothing.
        Ui.Box(Ui.SecondaryButton(both, Txt.ReviveHere, () => events?.OnRevive(0), 20).Rt, 20, 64, 205, 54);
        Ui.Box(Ui.SecondaryButton(both, Txt.ReviveSaved, () => events?.OnRevive(1), 20).Rt, 235, 64, 205, 54);
        return (panel, wait, both);
    }
}
