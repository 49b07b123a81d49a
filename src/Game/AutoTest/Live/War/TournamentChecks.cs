/*
 * Asks the server for the tournament's registration count, the bracket and the battles to watch,
 * photographs a window for each, and shows the cancel and score windows as layouts. A request goes
 * out through Tour, then AwaitWindow gets the open test, Pending, a function for the log line, a
 * local way to open the window and the picture's name. TestCloseAll ends each section that opens a
 * window, so the next picture starts from a clear screen.
 */
using System.Collections;
using VQ.Game.Legacy;
using VQ.Net;

namespace VQ.Game.AutoTests;

/// <summary>The guild tournament's lists from the server, and its other windows. Nothing is registered.</summary>
internal sealed class TournamentChecks : LiveChecks
{
    /// <summary>
    /// Page numbers for TestOpenStanding: 0 is photographed as the semifinal, 1 as group A.
    /// </summary>
    private const int FinalsPage = 0, GroupAPage = 1;

    private static GuildTournamentSession Tour => Game.GTour;

    public IEnumerator GTourLiveSteps()
    {
        Step("gtour: state of the account");
        yield return Pause(1);
        Log($"gtour flag={Tour.Flag} guild={Game.Guild.HeroGuild} rank={Game.Guild.HeroRank} battleKind={Game.Dungeon.BattleKind}");

        Step("gtour: MP_GTOURNAMENT_REGISTCOUNT (read only: the count of registered guilds; nothing is registered)");
        Tour.AskRegistCount();
        // The log line and the local opening are functions, so RegistCount is read when they are
        // called and not when the wait begins.
        yield return AwaitWindow(() => LegacyGuildTour.RegistOpen, Pending,
            () => $"regist open={LegacyGuildTour.RegistOpen} count={Tour.RegistCount} pending={Tour.Pending}",
            () => LegacyGuildTour.TestOpenRegist(Tour.RegistCount), "gtour_regist");
        ItemUi.CloseDialogs();
        LegacyGuildTour.TestCloseAll();

        Step("gtour: GDTCANCEL.bin (layout, nothing sent)");
        yield return Show(LegacyGuildTour.OpenCancel, "gtour_cancel_layout");
        LegacyGuildTour.TestCloseAll();

        Step("gtour: MP_GTOURNAMENT_STANDINGINFO_SYN (read only: the bracket)");
        Tour.AskStanding();
        yield return AwaitWindow(() => LegacyGuildTour.StandingOpen, Pending, Standings,
            () => LegacyGuildTour.TestOpenStanding(FinalsPage), "gtour_standing_semifinal");
        // The bracket has to be open still, as the button for group A belongs to it. That is why
        // TestCloseAll waits until both pages are photographed.
        yield return ClickOrOpen("GDT_AGROUP_PUSHUPBTN", () => LegacyGuildTour.TestOpenStanding(GroupAPage));
        yield return Shot("gtour_standing_groupA", after: 0.6f);
        LegacyGuildTour.TestCloseAll();

        Step("gtour: MP_GTOURNAMENT_BATTLEINFO_SYN (read only: the battles to watch)");
        Tour.AskBattles();
        yield return AwaitWindow(() => LegacyGuildTour.BattleListOpen, Pending, Battles, LegacyGuildTour.TestOpenBattles, "gtour_battles");
        LegacyGuildTour.TestCloseAll();

        Step("gtour: EventMapCount.bin (layout as an observer before the fight, nothing sent)");
        yield return Show(() => LegacyGuildTour.TestOpenScore(observer: true), "gtour_score_layout", pause: 1.2f);
        LegacyGuildTour.TestCloseAll();
        yield return MinimapBack();
    }

    private static bool Pending() => Tour.Pending;

    /// <summary>
    /// An entry with GuildIdx 0 is an empty place and isn't counted: 16 entries of which 5 have a
    /// guild are logged as guilds=5.
    /// </summary>
    private static string Standings() =>
        $"standing open={LegacyGuildTour.StandingOpen} guilds={Tour.Standings.Count(standing => standing.GuildIdx != 0)}"
        + $" cur={Tour.CurTournament} pending={Tour.Pending}";

    private static string Battles() =>
        $"battle list open={LegacyGuildTour.BattleListOpen} battles={Tour.Battles.Count} playoff={Tour.PlayOff} pending={Tour.Pending}";
}
