/*
 * Lets test runs read the state of the kit's dialogs and drive them directly. Readers of a
 * dialog's state go through I, so they don't create the kit and give false or -1 when it isn't
 * alive. Methods that open a dialog go through Get(), which creates the kit when needed, and those
 * that close one do nothing without a kit.
 */
using VQ.Net;

namespace VQ.Game.Legacy;

// What test runs read, and how they open each dialog without the item or the NPC that it takes.
public sealed partial class LegacyItem2
{
    private const int ChaseItem = 55353, MapMiddle = 25600;

    public static int ShopItems => StorageDialog.Count;

    public static bool ChaseOpen => I is { chase.Open: true };

    public static bool SeeOpen => I is { chased.Open: true };

    public static bool SafeShown => I?.safe.Frame != null;

    public static int SafeModeNow => (int?)I?.safe.Mode ?? -1;

    public static void TestLucker(bool spinPreview)
    {
        if (!LuckerOpen) ToggleLucker();
        if (spinPreview) Get().draw.Preview();
    }

    /// <summary>The icon as content without the right bar has it.</summary>
    public static void TestLuckyLayout()
    {
        TestLucky(on: true, free: true);
        Get().luckyIcon.Set(on: true, freeSpin: true);
        // Set hides the icon where the right bar is available, so it is shown by hand. Later ticks
        // find the same state, and Set returns early.
        Get().luckyIcon.Show();
    }

    public static void TestLucky(bool on, bool free) => Get().luckyIcon.Test = (on, free);

    public static void TestStone(bool xq)
    {
        if (xq) Get().inlay.TestOpen(ItemIds.InlayTool);
        else Get().punch.TestOpen(ItemIds.FirstPunch);
    }

    public static void TestCloseStones()
    {
        I?.punch.Hide();
        I?.inlay.Hide();
    }

    public static void TestShop() => Get().storage.ShowTab(0);

    public static void TestPresentBox() => StorageDialog.TellOfPresent(null);

    public static void TestCloseShop()
    {
        I?.storage.Hide();
        I?.mix.Hide();
    }

    public static void TestUnique(bool progress)
    {
        // With null the bar runs its five seconds and then sends nothing.
        if (OpenUniqueMix() && progress) Get().mix.Progress.Start(null);
    }

    public static void TestChase() => Get().chase.Ask(ChaseItem);

    public static void TestCloseChase() => I?.chase.Hide();

    public static void TestSee(int map) => Get().chased.Show(new ChaseInfo { Name = "test", X = MapMiddle, Z = MapMiddle, Map = map });

    public static void TestSafe(int mode)
    {
        // Keeps the next tick in the world from calling FollowHero, which would replace the mode
        // under test.
        Get().entered = true;
        Get().safe.TestOpen((SafeMode)mode);
    }
}
