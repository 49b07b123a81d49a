namespace VQ.Game.Legacy;

// For test runs.
public sealed partial class LegacyTitan
{
    public static bool RecallOpen => I is { recall.Open: true };
    public static bool GaugeOpen => I is { gauge.Open: true };
    public static bool InventoryOpen => I is { inventory.Open: true };
    public static bool RepairOpen => I is { repair.Open: true };
    public static bool RepairMode => I is { repair.RepairMode: true };
    public static bool RegisterOpen => I is { register.Open: true };
    public static bool MixOpen => I is { mix.Open: true };
    public static bool UpgradeOpen => I is { upgrade.Open: true };
    public static bool PartsMakeOpen => I is { parts.Open: true };
    public static bool BreakOpen => I is { breaking.Open: true };
    public static bool DissolutionOpen => I is { dissolution.Open: true };

    public static void TestShowRecall(bool on)
    {
        // Showing may create the kit, but hiding uses I, so that closing doesn't build one just to
        // hide its window.
        if (on) Ready?.recall.Show();
        else I?.recall.Hide();
    }

    /// <summary>
    /// Only sets a flag; the next Tick in the world shows or hides the gauge by it.
    /// </summary>
    public static void TestShowGauge(bool on) => Ready?.testGauge = on;

    public static void TestOpenInventory() => Ready?.inventory.Show();

    public static void TestOpenRepair() => Ready?.repair.Show();

    public static void TestOpenRegister() => OpenRegister();

    public static void TestOpenMix() => Ready?.mix.ShowAtUsualScale();

    public static void TestMixProgress(bool on)
    {
        if (on) Ready?.mix.Start();
        else I?.mix.Progress.Hide();
    }

    public static void TestOpenUpgrade() => Ready?.upgrade.Begin();

    public static void TestOpenPartsMake() => Ready?.parts.Begin();

    public static void TestPartsProgress() => Ready?.parts.Progress.Start(null);

    public static void TestOpenBreak() => Ready?.breaking.Begin();

    public static void TestOpenDissolution() => Ready?.dissolution.Begin();

    public static void TestCloseAll()
    {
        // HideAll alone would not be enough: with the flag still set, the next Tick would show the
        // gauge again.
        I?.testGauge = false;
        I?.HideAll();
    }
}
