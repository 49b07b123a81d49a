/*
 * Shows the tournament's score panel and, until the battle starts, a countdown in the middle of
 * the screen. WarPanel calls Draw for the whole panel and Write whenever ShownNumber changes, so
 * only the clock and the countdown are renewed in place; names and member counts wait for a
 * redraw. Begin takes the minimap's place and End gives it back.
 */
using VQ.Game.Systems;
using VQ.Net;
using static VQ.UiKit.LegacyKit;

namespace VQ.Game.Legacy;

/// <summary>In the minimap's place: how many stand on each side, and the time. Before the battle, a big countdown as well.</summary>
internal sealed class TourScore(LegacyKit kit) : WarPanel(kit, "EventMapCount")
{
    private const int AskLeave = 969;
    private const float ScreenWidth = 1024, ScreenHeight = 768, DigitWidth = 32;

    private readonly MiniMapHider miniMap = new();
    private LocalizedLabel? time;
    private RectNode? countdown;

    /// <summary>
    /// Seconds of the fight are 0 or more and those of the countdown below 0, so the start always
    /// counts as a change: 5 seconds left give -6, and 0 left give -1.
    /// </summary>
    protected override int ShownNumber => Tour.Started ? (int)(Tour.FightTime / 1000) : -1 - (int)(Tour.EntranceTime / 1000);

    private static GuildTournamentSession Tour => Client.GTour;

    public override void Begin()
    {
        base.Begin();
        miniMap.Take();
    }

    /// <summary>
    /// Also called at a logout, whether or not the panel was ever begun.
    /// </summary>
    public override void End()
    {
        base.End();
        miniMap.Release();
    }

    /// <summary>
    /// The countdown hangs on the kit's root and not in this window, so it has to be destroyed
    /// separately.
    /// </summary>
    protected override void OnHidden() => Destroy(ref countdown);

    protected override RectNode Draw(LegacyLayout layout)
    {
        var win = AtRightEdge(layout, layout.Point(0).Width);
        Statics(layout, win, skip: ["GDT_GTIME", "GDT_GUILDNAME1", "GDT_GUILDNAME2", "GDT_GUILDMEMBER1", "GDT_GUILDMEMBER2"]);
        // Left empty, since WarPanel calls Write right after Draw.
        time = Value(layout, win, "GDT_GTIME", "");
        for (var side = 0; side < Tour.Score.Length; side++)
        {
            ProperName(layout, win, $"GDT_GUILDNAME{side + 1}", Tour.ScoreNames[side]);
            Number(layout, win, Tour.Score[side], layout.Point(layout.Control($"GDT_GUILDMEMBER{side + 1}")).Min, 0, highest: 99, scale: 1);
        }
        if (Tour.OutButton) Btn(layout, win, "GDT_OUTBTN", () => GameMessages.Ask(ItemDb.Msg(AskLeave), Tour.ObserverExit));
        return win;
    }

    protected override void Write()
    {
        time?.Text = GameText.Clock((int)(Tour.FightTime / 1000));
        // Built anew for each second. Destroying it before the check also removes the last one
        // when the battle starts.
        Destroy(ref countdown);
        if (Tour.Started) return;
        var scale = Kit.Scale(ScreenWidth, ScreenHeight);
        countdown = Ui.Box(Ui.Node(Kit.Root.Rt, "GT entrance count"),
            (Kit.Root.Width - ScreenWidth * scale) / 2, (Kit.Root.Height - ScreenHeight * scale) / 2, ScreenWidth, ScreenHeight);
        countdown.Scale = new Vector3(scale);
        Number(LegacyLayout.Load(Document)!, countdown, Tour.EntranceTime / 1000, new(592, 80), gap: 32, highest: 999, scale: 2);
    }

    /// <param name="end">The upper right corner of the last digit.</param>
    private static void Number(LegacyLayout layout, Node parent, uint value, Vector2 end, float gap, uint highest, float scale)
    {
        // Digits are placed from the right, last one first. With end 592, scale 2 and gap 32, the
        // number 125 puts 5 at 528, 2 at 432 and 1 at 336. A value above the highest is drawn as
        // 0.
        var x = end.X - DigitWidth * scale;
        foreach (var digit in $"{(value > highest ? 0 : value)}".Reverse())
        {
            layout.Picture(parent, BattleOverlay.DigitImage(digit - '0'), x, end.Y, "digit", sx: scale, sy: scale);
            x -= DigitWidth * scale + gap;
        }
    }
}
