/*
 * Shows the hero's values and small HUD panels in a live client and records them as log lines and
 * pictures. Fix2LiveSteps is the sequence to run, and the two tooltip helpers write their findings
 * to the log between its pictures. The code makes no Check of its own, so a wrong total or an
 * empty tooltip has to be read from the log. The spirit gauge is shared with HudRuleChecks through
 * ChargeSpirit, and both classes set it back to 0 after use.
 */
using System.Collections;
using VQ.Game.Legacy;
using VQ.Game.Sync;
using VQ.Game.Systems;
using VQ.Game.Windows;

namespace VQ.Game.AutoTests;

/// <summary>The hero's values, tooltips, and small panels of the HUD, all on the client's own copy of the state.</summary>
internal sealed class HeroStateChecks : LiveChecks
{
    /// <summary>
    /// LastItem is the inclusive end of the scan in FirstItem, which tries indexes 1 to 64999.
    /// </summary>
    private const int MallItem = 55387, LastItem = 64999;
    private const int UniqueKind = 2100, SetLevel = 31;
    private const int PlusTimeIcon = 140;

    /// <summary>Fills the spirit gauge to some percent, as if the server had said so.</summary>
    public static void ChargeSpirit(uint percent) => Sys.Skills.Spirit.TestMussang(percent, max: 100, ready: percent == 100, ms: 0);

    public IEnumerator Fix2LiveSteps()
    {
        Step("fix2: HeroStats.Calc (full totals) and the character window");
        // Calculated straight from the world and the items, so the logged totals can be compared
        // with what the character window shows in the next picture.
        var stats = HeroStats.Calc(Game.World, Items);
        Log($"stats gen={stats.GenGol} min={stats.MinChub} che={stats.CheRyuk} sim={stats.SimMek} "
            + $"atk={stats.AttackMin}-{stats.AttackMax} def={stats.Defence} crit={stats.Critical} speed={Sync.HeroSpeed()}");
        yield return ShowAndClose(ItemUi.ToggleEquipment, "fix2_character", state: null, pause: 1, after: 0.3f);

        LogItemTooltips();

        Step("fix2: the mussang gauge (charge 80 / 100, then ready) and the button pressed while not in a state to use it");
        yield return Show(() => ChargeSpirit(80), "fix2_mussang_gauge");
        yield return Show(() => ChargeSpirit(100), "fix2_mussang_ready");
        // Empties the gauge again, because a charge of 100 also sets the ready flag and would
        // carry over into later steps.
        ChargeSpirit(0);

        LogStatusTooltips();

        Step("fix2: the chat-name menu (whisper / friend / note / copy), nothing chosen");
        // The menu opens while this line is being built. The parts are evaluated from left to
        // right, so MenuEntries already lists the entries of the new menu.
        Log($"menu={LegacyCharMenu.TestChatMenu("TestName", own: false)} entries={PlayerMenuChecks.MenuEntries}");
        yield return Shot("fix2_chat_menu", after: 0.8f);
        LegacyCharMenu.TestCloseAll();
        yield return Pause(0.3f);

        Step("fix2: the instance dungeon panel (clock + mission) on the client copy");
        var missions = Sys.Dungeons.Missions;
        yield return Show(
            () => missions.TestInsDungeon(seconds: 300, current: 1, progress: 3), "fix2_insdungeon",
            () => $"shown={DungeonMissions.InsDungeonShown} left={missions.InsSecondsLeft()} count={missions.InsCountText()}", pause: 1.2f);

        Step("fix2: the auto-delete list (opened, nothing added)");
        yield return Show(Bag.AutoDelete.Open, "fix2_autodelete_list");
        yield return Show(DropQuestion, "fix2_end", pause: 0.4f);
    }

    private void LogItemTooltips()
    {
        Step("fix2: tooltip families of table items (first set item / unique item / mall item of the tables; lines only)");
        var tables = $"tables set={Db.Get("setitem_opt") != null} unique={Db.Get("UniqueItemOptionList") != null}";
        // One index per tooltip family. The first search leaves out UniqueKind, so it cannot pick
        // the same item as the second.
        int[] found =
        [
            FirstItem(item => item is { IsEquip: true, Kind: not UniqueKind, LimitLevel: >= SetLevel }),
            FirstItem(item => item.Kind == UniqueKind),
            MallItem,
        ];
        // FirstItem gives 0 when nothing fits, so a family that the tables lack is skipped instead
        // of being built as item 0.
        foreach (var index in found.Where(index => index != 0))
            Log($"tooltip {index} lines={ItemTooltip.Build(index, own: null, Items, Bag.Window.Facts).Count} {tables}");
    }

    private void LogStatusTooltips()
    {
        Step("fix2: status icon tooltips (guild plus-time 140, mussang 48, mall item 55387)");
        foreach (var icon in new[] { PlusTimeIcon, SpiritMode.IconMussang })
        {
            var lines = Sys.Skills.BuffTip(icon);
            // An icon without a tip gives an empty list, so the count is tested before the first
            // line is read.
            Log($"icon {icon} tip lines={lines.Count}" + (lines.Count > 0 ? $" first={lines[0].Text}" : ""));
        }
        Log($"item buff tip lines={Sys.Skills.BuffItemTip(MallItem).Count}");
    }

    /// <summary>0 for none.</summary>
    private static int FirstItem(Func<ItemInfo, bool> fits) =>
        Enumerable.Range(1, LastItem).FirstOrDefault(index => ItemDb.Get(index) is { } item && fits(item));
}
