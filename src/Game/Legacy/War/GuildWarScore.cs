/*
 * Draws the guild war's score panel and keeps its changing parts up to date. Draw builds the frame
 * and keeps it and the time label in fields; Write then refills the time and the ranking rows
 * through them, so it needs a Draw before it. The hero's kills and deaths are written in Draw, so
 * a change in them shows after a redraw. The owner reports the hero's death through
 * UpdateDeathTime, and Write turns the kept moment into a countdown on the message line.
 */
using VQ.Game.Systems;
using VQ.Net;
using static VQ.UiKit.LegacyKit;

namespace VQ.Game.Legacy;

/// <summary>Beside the minimap: the time left, the hero's kills and deaths, and the three guilds with the most kills.</summary>
internal sealed class GuildWarScore(LegacyKit kit, Func<float?> miniMap, Action close) : WarPanel(kit, Name)
{
    public const string Name = "GuildWarDlg";
    public const float MiniMapWidth = 148;

    private const string Kills = "GU_GUILD_WAR_PLAYER_KILL_STA", Deaths = "GU_GUILD_WAR_PLAYER_DIE_STA", Rank = "GU_GUILD_WAR_GUILD_STA";
    private const int Ranks = 3, QuietSeconds = 20, SecondsDead = 60, LeaderClass = 42;
    private const float BelowShortcuts = 360;

    private readonly RectNode?[] lines = new RectNode?[Ranks];
    private LocalizedLabel? time;
    private RectNode? ranking;
    private string leader = "";
    private double? diedAt;

    protected override int ShownNumber => (int)Clock.Unscaled;

    private static GuildWarSession War => Client.GuildWar;

    /// <summary>
    /// Keeps the first moment of a death while later calls repeat it, and drops it once the hero
    /// lives: dead at 100 and still dead at 105 leaves 100.
    /// </summary>
    public void UpdateDeathTime(bool dead) => diedAt = dead ? diedAt ?? Clock.Unscaled : null;

    public void Forget()
    {
        End();
        leader = "";
    }

    protected override RectNode Draw(LegacyLayout layout)
    {
        // A tall screen's upper edge has no room beside the hero's frame.
        var tall = Kit.Root.Portrait;
        var scale = Math.Min(Kit.Scale(layout), tall ? 1 : LargestScale);
        var right = miniMap() ?? Kit.Root.Width - MiniMapWidth * scale;
        var corner = new Vector2(Math.Max(0, right - layout.Point(0).Width * scale), tall ? BelowShortcuts : 0);
        var win = ranking = Kit.FrameOnRoot(layout, "GUILDWARDLG", close, corner, scale);
        Statics(layout, win, skip: [Kills, "GW_LOSTTIME_STA", Deaths, Rank + 1, Rank + 2, Rank + 3]);
        time = Value(layout, win, "GW_LOSTTIME_STA", "");
        Value(layout, win, Kills, GameText.Format(2620, War.HeroKill));
        Value(layout, win, Deaths, GameText.Format(2621, War.HeroDie));
        return win;
    }

    protected override void Write()
    {
        time?.Text = GameText.Clock((int)(War.SecondsLeft % 3600));
        // With diedAt null the pattern fails and nothing is said. From 20 up to just under 61
        // seconds after the death, the number falls from 40 to 0.
        if (Clock.Unscaled - diedAt is >= QuietSeconds and < SecondsDead + 1 and double dead)
            GameMessages.Line(GameText.Format(2631, SecondsDead - (int)dead));
        for (var i = 0; i < Ranks; i++) Destroy(ref lines[i]);
        foreach (var (i, guild) in War.Guilds.Values.Where(one => one.Kill > 0).OrderByDescending(one => one.Kill).Take(Ranks).Index())
            lines[i] = Line(LegacyLayout.Load(Name)!, i + 1, guild);
    }

    private RectNode? Line(LegacyLayout layout, int place, GuildWarSession.Guild guild)
    {
        var control = layout.Control(Rank + place);
        if (control < 0) return null;
        // The empty starting name differs from a guild's, so the first leader is announced too.
        // Its row keeps the Chosen colour until the next Write, when the names match.
        var overtook = place == 1 && guild.Name != leader;
        if (overtook)
        {
            leader = guild.Name;
            GameMessages.Line(LeaderClass, ItemDb.Msg(2633));
        }
        var line = Ui.Box(Ui.Node(ranking!, $"{Rank}{place} line"), 0, 0, 1, 1);
        var at = layout.Point(control);
        layout.Basic(line, control);
        LegacyLayout.Label(line, GameText.Format(2622, place, guild.Name, guild.Kill), at.X + 3, at.Y + 4, 240, 18,
            overtook ? Chosen : new Color(0, 1, 0));
        return line;
    }
}
