/*
 * Logs the guild's union and field wars and pictures the windows that belong to them. Both
 * coroutines begin alike: the state is logged, FunctionPage opens the guild window on its function
 * page, and Relations goes on from there to the list of allies and enemies and closes both
 * windows. The remaining windows are opened directly as layouts, without their buttons. Each group
 * is closed before the next, because windows left open would show in later pictures and upset the
 * toggles.
 */
using System.Collections;
using VQ.Game.Legacy;
using VQ.Net;

namespace VQ.Game.AutoTests;

/// <summary>The guild's union and its field wars, as the server has told them at the entry. Nothing is sent.</summary>
internal sealed class GuildBondChecks : LiveChecks
{
    private static GuildSession Guild => Game.Guild;

    public IEnumerator UnionLiveSteps()
    {
        Step("union: state of the account (MP_GUILD_UNION_INFO arrives at login when the guild is in a union)");
        // The union's data comes by itself at login, so the steps give it a moment and do not wait
        // on a condition: a guild without a union would never meet one.
        yield return Pause(1.5f);
        var union = Game.Union;
        Log($"union idx={union.UnionIdx} name={union.UnionName} hero union={HeroRecord.dwGuildUnionIdx}/{HeroRecord.sGuildUnionName}"
            + $" guilds={string.Join(',', union.OtherGuildNames())} master={union.IsHeroUnionMaster} guild={Guild.HeroGuild}");

        Step("union: guild window function page (GD_INVITEUNION / GD_SECEDEUNION / GD_REMOVEUNION enabled by rank)");
        yield return FunctionPage("union_guild_functions", "GD_INVITEUNION", "GD_SECEDEUNION", "GD_REMOVEUNION");

        Step("union: GD_RELATIONBTN -> GuildWarInfo.bin (read only)");
        // Relies on the function page opened by the step before, where the button is looked for.
        yield return Relations("union_relation", () => $"relation open={LegacyGuildWar.RelationOpen}");

        Step("union: GFWarInfo.bin union mode (GD_REMOVEUNION, nothing removed)");
        // Opens the list from which a union guild would be removed. Mode and rows are logged to
        // tell this use of the window from the suggest and surrender uses in the field war steps.
        yield return Show(LegacyGuildWar.ShowGuildUnion, "union_remove_list",
            () => $"info open={LegacyGuildWar.InfoOpen} mode={LegacyGuildWar.Mode} rows={LegacyGuildWar.InfoRows}");
        LegacyGuildWar.TestCloseAll();

        Step("union: GuildUnionCreate.bin (layout, nothing sent)");
        yield return Show(LegacyGuildUnion.TestOpenCreate, "union_create_layout");
        LegacyGuildUnion.TestCloseAll();

        Step("union: AllyNote.bin (layout, nothing sent)");
        yield return Show(LegacyGuildUnion.TestOpenNote, "union_note_layout");
        LegacyGuildUnion.TestCloseAll();

        Step("union: GuildMark.bin union mode (layout, nothing sent)");
        yield return Show(LegacyGuild.OpenUnionMark, "union_mark_layout");
        // The mark window was opened through LegacyGuild, so it is closed there and not through
        // LegacyGuildUnion like the two before it.
        LegacyGuild.TestCloseAll();
        yield return Pause(0.5f);
    }

    public IEnumerator FieldWarLiveSteps()
    {
        Step("fieldwar: state of the account (MP_GUILD_FIELDWAR_PROC / RECORD arrive at login)");
        yield return Pause(1.5f);
        var war = Game.FieldWar;
        // Each enemy is written as name(money), so two of them read like [A(100),B(0)]; an empty
        // list gives [].
        Log($"fieldwar enemies={war.Enemies.Count} [{string.Join(',', war.Enemies.Select(enemy => $"{enemy.Name}({enemy.Money})"))}]"
            + $" record={war.Record} guild={Guild.HeroGuild} level={Guild.Level} members={Guild.MemberCount}");

        Step("fieldwar: guild window function page (GD_DECLARE / GD_SUGGEST / GD_SURRENDER)");
        yield return FunctionPage("fieldwar_guild_functions", "GD_DECLARE", "GD_SUGGEST", "GD_SURRENDER");

        Step("fieldwar: GD_RELATIONBTN -> GuildWarInfo.bin with the enemy list and the record");
        yield return Relations("fieldwar_relation");

        Step("fieldwar: GFWarDeclare.bin unchecked (lock) / checked (layouts, nothing sent)");
        yield return Show(() => LegacyGuildFieldWar.TestOpenDeclare(false), "fieldwar_declare_layout");
        // The declare window is not closed between the two forms; the single TestCloseAll below
        // serves both.
        yield return Show(() => LegacyGuildFieldWar.TestOpenDeclare(true), "fieldwar_declare_money_layout", pause: 0.6f);
        LegacyGuildFieldWar.TestCloseAll();

        Step("fieldwar: GFWarResult.bin ShowDeclare (layout, nothing sent)");
        yield return Show(LegacyGuildFieldWar.TestOpenResult, "fieldwar_result_layout");
        LegacyGuildFieldWar.TestCloseAll();

        Step("fieldwar: GFWarInfo.bin suggest / surrender modes (layouts, nothing sent)");
        yield return Show(LegacyGuildWar.ShowSuggest, "fieldwar_suggest_layout",
            () => $"info mode={LegacyGuildWar.Mode} rows={LegacyGuildWar.InfoRows}");
        // Follows the suggest mode without a close in between, so the picture also shows whether
        // the change of mode is complete.
        yield return Show(LegacyGuildWar.ShowSurrend, "fieldwar_surrender_layout", pause: 0.6f);
        LegacyGuildWar.TestCloseAll();
        yield return Pause(0.5f);
    }

    /// <summary>
    /// Opens the guild window, turns it to the function page, logs the named buttons and takes the
    /// picture. The guild window is left open for Relations, which closes it.
    /// </summary>
    private IEnumerator FunctionPage(string shot, params string[] buttons)
    {
        // With a guild the window opens the way its key opens it. Without one that way leads only
        // to a message, so the hook is used to have a page to picture. The toggle expects the
        // window to be closed beforehand.
        if (Guild.HeroGuild != 0) LegacyGuild.ToggleMain();
        else LegacyGuild.TestOpenMain();
        yield return Pause(0.8f);
        // The page is switched only after the window has had 0.8 s to open, and the buttons are
        // surveyed after another 0.6 s.
        LegacyGuild.TestFuncMode(true);
        yield return Pause(0.6f);
        SurveyGuildButtons(buttons);
        yield return Shot(shot);
    }

    /// <summary>From the function page to the allies and enemies. Both windows are closed afterwards.</summary>
    private IEnumerator Relations(string shot, Func<string>? state = null)
    {
        // Both the button's name and a direct opener are handed over, so the step does not hang on
        // the button alone.
        yield return ClickOrOpen("GD_RELATIONBTN", LegacyGuildWar.OpenRelation);
        yield return Look(shot, state);
        LegacyGuildWar.TestCloseAll();
        // Closing the guild window too matters for the next FunctionPage, whose toggle would
        // otherwise close it instead of opening it.
        LegacyGuild.TestCloseAll();
    }
}
