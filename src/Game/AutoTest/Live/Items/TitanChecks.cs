/*
 * Opens the titan windows one group at a time and records each in the log and a screenshot.
 * TitanLiveSteps logs the account's titan state, shows the recall window, then yields Gauge,
 * Repair and Crafts in turn. The windows are static members of LegacyTitan, imported by the static
 * using, so a group has to close its windows before the next one opens its own.
 */
using System.Collections;
using static VQ.Game.Legacy.LegacyTitan;

namespace VQ.Game.AutoTests;

/// <summary>The account's titans, and every titan window with nothing in it.</summary>
internal sealed class TitanChecks : LiveChecks
{
    /// <summary>
    /// The dissolution step at the end of Crafts reports whether these tables are loaded, in this
    /// order.
    /// </summary>
    private static readonly string[] craftTables = ["TitanMixList", "TitanBreakList", "TitanUpgradeInfo", "TitanPartsKind"];

    public IEnumerator TitanLiveSteps()
    {
        Step("titan: state of the account");
        yield return Pause(1);
        var titan = Game.Titan;
        // With no registered titan the log says "none" in place of the index, kind, grade and
        // fuel.
        var registered = titan.Registered is { } own
            ? $"{own.TitanCallItemDBIdx} kind {own.TitanKind} grade {own.TitanGrade} fuel {own.Fuel}"
            : "none";
        Log($"titans={titan.Owned.Count} registered={registered} riding={titan.HeroRiding} damaged={titan.Damaged().Count} "
            + $"stats={titan.CurrentStats != null} titanList={Loaded("TitanList")}");

        Step("titan: Titan_recall.bin (layout, no recall sent)");
        yield return Show(() => TestShowRecall(true), "titan_recall_layout", () => $"recall window open={RecallOpen}");
        TestShowRecall(false);
        yield return Gauge();
        yield return Repair();
        yield return Crafts();
    }

    private static bool Loaded(string table) => Db.Get(table) != null;

    /// <summary>
    /// Not an iterator: the windows close as soon as Close() is called, and the pause it returns is
    /// what the caller waits for. Calling it without yielding the result would still close them,
    /// but skip the wait.
    /// </summary>
    private static IEnumerator Close()
    {
        TestCloseAll();
        return Pause(0.4f);
    }

    private IEnumerator Gauge()
    {
        Step("titan: Titan_guage.bin (layout) -> TITAN_GUAGE_LOOKBTN -> Titan_inventory.bin");
        TestShowGauge(true);
        yield return Pause(0.8f);
        Log($"gauge open={GaugeOpen}");
        // If the gauge has no such button, the inventory is opened directly, so the screenshot
        // alone doesn't show that the button works.
        yield return ClickOrOpen("TITAN_GUAGE_LOOKBTN", TestOpenInventory);
        yield return Look("titan_gauge_inventory", () => $"titan inventory open={InventoryOpen}");
        yield return Close();
    }

    private IEnumerator Repair()
    {
        Step("titan: NPC parts change set: Titan_Repair.bin + Titan_inventory.bin (nothing repaired)");
        // Both windows open with no wait between them, so that they stand side by side in one
        // screenshot.
        TestOpenRepair();
        TestOpenInventory();
        yield return Pause(0.8f);
        // The part button comes before the log line because RepairMode is read after the click.
        yield return ClickIfThere("TITAN_REPAIR_PART", pause: 0.4f);
        Log($"repair open={RepairOpen} repair mode={RepairMode}");
        yield return Shot("titan_repair");
        yield return Close();
    }

    private IEnumerator Crafts()
    {
        Step("titan: Titan_use.bin register window (empty slot, nothing sent)");
        yield return Show(TestOpenRegister, "titan_register", () => $"register open={RegisterOpen}");
        TestCloseAll();

        Step("titan: Titanmix.bin + its progress bar (layout, cancelled before the end)");
        yield return Show(TestOpenMix, "titan_mix", () => $"mix open={MixOpen}");
        // The bar is started over the open mix window and switched off after the screenshot,
        // before it can run to its end.
        yield return Show(() => TestMixProgress(true), "titan_mix_progress", pause: 1.5f);
        TestMixProgress(false);
        yield return Close();

        Step("titan: TitanUpgrade.bin");
        yield return Show(TestOpenUpgrade, "titan_upgrade", () => $"upgrade open={UpgradeOpen}");
        yield return Close();

        Step("titan: 60.bin parts make");
        yield return Show(TestOpenPartsMake, "titan_partsmake", () => $"parts make open={PartsMakeOpen}");
        yield return Close();

        Step("titan: TitanBreak.bin");
        yield return Show(TestOpenBreak, "titan_break", () => $"break open={BreakOpen}");
        yield return Close();

        Step("titan: Titan_Bongin.bin dissolution");
        // The table states follow the order of craftTables: "True/True/False/True" means that
        // TitanUpgradeInfo is not loaded.
        yield return Show(TestOpenDissolution, "titan_dissolution",
            () => $"dissolution open={DissolutionOpen} tables={string.Join('/', craftTables.Select(Loaded))}");
        TestCloseAll();
    }
}
