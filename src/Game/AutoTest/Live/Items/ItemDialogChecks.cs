/*
 * Opens item dialogs through their test hooks, so that their layout can be seen without owning the
 * items. ItemLiveSteps covers the divide, seal and lock windows, and Item2LiveSteps the lucky
 * draw, stone, storage, mix, chase and safe dialogs. Both begin by logging the account's state,
 * which explains differences between pictures of different accounts. The dialogs are closed
 * between steps so that one does not cover the next, and there is no Check, so the outcome is in
 * the log and pictures.
 */
using System.Collections;
using VQ.Game.Legacy;
using VQ.Net;
using static VQ.Game.Legacy.LegacyItem2;

namespace VQ.Game.AutoTests;

/// <summary>The dialogs that items open, without the items. Nothing is sent.</summary>
internal sealed class ItemDialogChecks : LiveChecks
{
    /// <summary>
    /// The modes run from 0 to 3 and give the pictures item2_safe_mode0 to item2_safe_mode3.
    /// </summary>
    private const int SafeModes = 4;

    /// <summary>
    /// Counted anew on each read. It needs a loaded world.
    /// </summary>
    private static int InBag => Game.World!.InventoryItems().Count;

    public IEnumerator ItemLiveSteps()
    {
        Step("item: state of the account");
        yield return Pause(1);
        Log($"bag={InBag} safe={Items.SafeStatic} luckerFree={Items.LuckerFreeSpin} gameCheck={Items.GameCheckList?.Length ?? 0}");

        Step("item: DivideBox.bin (layout, nothing sent)");
        yield return Show(LegacyItem.TestOpenDivide, "item_divide_layout", () => $"divide open={LegacyItem.DivideOpen}");
        LegacyItem.TestCloseAll();

        Step("item: ItemLock.bin seal window (layout, nothing sent)");
        yield return Show(LegacyItem.TestOpenSeal, "item_seal_layout", () => $"seal open={LegacyItem.SealOpen}");
        LegacyItem.TestCloseAll();

        Step("item: ItemLockEx.bin / ItemUnLockEx.bin (layout, nothing sent)");
        yield return Show(() => LegacyItem.TestOpenLock(unlock: false), "item_lock_layout");
        LegacyItem.TestCloseAll();
        yield return Show(() => LegacyItem.TestOpenLock(unlock: true), "item_unlock_layout");
        // Closed after each variant, since the lock and unlock layouts are opened by the same
        // hook.
        LegacyItem.TestCloseAll();
        yield return Pause(0.5f);
    }

    public IEnumerator Item2LiveSteps()
    {
        Step("item2: state of the account");
        yield return Pause(3);
        Log($"item2 safe={HeroRecord.SafeStatic} safeMode={SafeModeNow} safeShown={SafeShown} "
            + $"luckyDraw={Game.LiveMisc.LuckyDraw} luckyIcon={LuckyIconShown} luckerFree={Items.LuckerFreeSpin} bag={InBag} "
            + $"tidyWait={Items.TidyDelaySeconds}");
        yield return Shot("item2_safe_gamein");
        yield return LuckyDraw();
        Step("item2: the bag's tidy button state (not pressed)");
        Log($"item2 tidyWait={Items.TidyDelaySeconds} heldByWindow={HoldsBagItem}");
        yield return Stones();
        yield return StorageAndMix();

        Step("item2: chase.bin / seechase.bin (test hook, this map's picture)");
        yield return Show(TestChase, "item2_chase", () => $"item2 chase open={ChaseOpen}", pause: 1);
        // Closed before the second chase dialog opens, so each picture shows one of them.
        TestCloseChase();
        yield return Show(() => TestSee(Hero.MapNum), "item2_seechase", () => $"item2 see open={SeeOpen}", pause: 1);

        Step("item2: SafeInfoDlg.bin modes (test hook, nothing sent)");
        foreach (var mode in Enumerable.Range(0, SafeModes)) yield return Show(() => TestSafe(mode), $"item2_safe_mode{mode}");
        Log("item2 done");
    }

    /// <summary>
    /// True for an item that lies in the bag, does not stack, and has a kind strictly between Equip
    /// and Earring; both ends are excluded. An item missing from the tables has a null kind, which
    /// fails the pattern and gives false.
    /// </summary>
    private static bool IsGearInBag(ITEMBASE item) =>
        ItemTable.Of(item.Position) == ItemTable.Inventory && !ItemRules.IsStackable(item.InfoIdx)
        && ItemDb.Get(item.InfoIdx)?.Kind is > ItemKind.Equip and < ItemKind.Earring;

    private IEnumerator LuckyDraw()
    {
        // Read once before the hook is used, so the step's title and the choice below agree.
        var running = Game.LiveMisc.LuckyDraw;
        Step($"item2: LuckyDrawIcon.bin {(running ? "(the server's)" : "(test hook)")}");
        // The hook puts up the icon when the server has no draw running; otherwise the server's
        // own icon is pictured.
        if (!running) TestLucky(on: true, free: false);
        yield return Look("item2_lucky_icon", () => $"item2 luckyIcon={LuckyIconShown}", pause: 1);

        Step("item2: LuckerDlg.bin opened like the L key (nothing sent)");
        yield return Show(ToggleLucker, "item2_lucker", () => $"item2 lucker open={LuckerOpen}", pause: 2);
        yield return Show(() => TestLucker(spinPreview: true), "item2_lucker_locks", pause: 1);
        // A toggle that closes the window opened above, so the two calls belong together.
        ToggleLucker();
        TestLucky(on: false, free: false);
    }

    private IEnumerator Stones()
    {
        Step("item2: ItemStoneDk.bin / ItemStoneXq.bin (test stone, a bag equipment put in locally)");
        // The position of the first fitting item and not its item number. With none in the bag it
        // is -1, and the stone windows are then shown empty.
        var gear = Items.All.FirstOrDefault(IsGearInBag)?.Position ?? -1;
        yield return Stone(xq: false, "item2_stone_dk", () => $"item2 dk open={DkOpen} equip={gear}");
        yield return Stone(xq: true, "item2_stone_xq", () => $"item2 xq open={XqOpen}");

        // One run for both windows, which differ in the xq flag, the picture's name and the logged
        // state.
        IEnumerator Stone(bool xq, string shot, Func<string> state)
        {
            TestStone(xq);
            yield return Pause(0.8f);
            // Done after the pause, so that the stone window is open to receive the item.
            if (gear >= 0) TakeFromBag(gear);
            yield return Look(shot, state);
            TestCloseStones();
        }
    }

    private IEnumerator StorageAndMix()
    {
        Step("item2: ItemShop.bin storage layout + box 733 (nothing asked)");
        yield return Show(TestShop, "item2_shop", () => $"item2 shop open={ShopOpen} storageItems={ShopItems}", pause: 1);
        yield return Show(TestPresentBox, "item2_shop_present");
        // Removes the question before the shop behind it is closed.
        DropQuestion();
        TestCloseShop();

        Step("item2: UniqueItemMixDlg.bin + its progress bar (nothing sent)");
        yield return Show(() => TestUnique(progress: false), "item2_unique", () => $"item2 unique open={UniqueOpen}", pause: 1);
        yield return Show(() => TestUnique(progress: true), "item2_unique_progress", pause: 1.5f);
        // Lets the progress bar run on for another 4.5 seconds after its picture before the window
        // is closed.
        yield return Pause(4.5f);
        TestCloseShop();
    }
}
