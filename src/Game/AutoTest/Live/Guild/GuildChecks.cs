/*
 * Opens the guild's main window by its toggle and branches on whether the hero has a guild. A
 * member sees the member list, then FunctionPage turns to the functions and back and closes the
 * window by a second toggle. A hero without a guild should get only message 35, after which the
 * empty layouts are brought up by hooks. TestCloseAll ends both branches.
 */
using System.Collections;
using VQ.Game.Legacy;
using VQ.Net;

namespace VQ.Game.AutoTests;

/// <summary>The guild's main window, reached as its key reaches it.</summary>
internal sealed class GuildChecks : LiveChecks
{
    private const int NoGuild = 35; // message number

    private static readonly string[] functions =
        ["GD_BANMEMBER", "GD_GIVEMEMBERNICK", "GD_GIVEMEMBERRANK", "GD_INVITEMEMBER", "GD_SECEDE", "GD_NOTICE", "GD_PLUSTIME", "GD_MUNHA"];

    private static GuildSession Guild => Game.Guild;

    public IEnumerator GuildLiveSteps()
    {
        Step("guild: main bar icon / G -> Guild.bin (or msg 35 without a guild)");
        Log($"guild hero munpa={Guild.HeroGuild} rank={Guild.HeroRank} name={Guild.Name}");
        var inGuild = Guild.HeroGuild != 0;
        // Asked only of a guild member: without a guild the count would stay at 0 and the wait
        // would run to its limit.
        if (inGuild) yield return Wait(() => Guild.MemberCount > 0, 12, "MP_GUILD_INFO (member list)");
        yield return Show(LegacyGuild.ToggleMain, inGuild ? "guild_info" : "guild_none", WindowState, pause: 1.2f);
        // Depends on the window being really open, not on membership, since the page's last toggle
        // would otherwise open it.
        if (LegacyGuild.MainOpen) yield return FunctionPage();
        if (!inGuild)
        {
            yield return Show(LegacyGuild.TestOpenMain, "guild_layout_empty");
            yield return Show(() => LegacyGuild.TestFuncMode(true), "guild_layout_functions", pause: 0.6f);
        }
        LegacyGuild.TestCloseAll();
    }

    /// <summary>
    /// Handed over as a method, so it is read once the window has had its pause. The chat35 part
    /// tells a refusal for want of a guild apart from a window that merely failed to open.
    /// </summary>
    private static string WindowState() =>
        $"guild window open={LegacyGuild.MainOpen} members={Guild.MemberCount} rows={LegacyGuild.MemberRows} level={Guild.Level}"
        + $" master={Guild.MasterName} location={Guild.Location} chat35={Said(NoGuild)}";

    private IEnumerator FunctionPage()
    {
        Step("guild: function page (GD_GUILFUNCPUSHUPBTN)");
        yield return ClickOrOpen("GD_GUILFUNCPUSHUPBTN", () => LegacyGuild.TestFuncMode(true));
        yield return Pause(0.8f);
        SurveyGuildButtons(functions);
        yield return Shot("guild_functions");
        // Returns to the member page, so the window is closed from the page on which it opened.
        yield return ClickOrOpen("GD_MEMBERINFOPUSHUPBTN", () => LegacyGuild.TestFuncMode(false));
        yield return Pause(0.5f);

        Step("guild: G again closes it");
        LegacyGuild.ToggleMain();
        yield return Pause(0.5f);
        Log($"guild window open after second toggle={LegacyGuild.MainOpen}");
    }
}
