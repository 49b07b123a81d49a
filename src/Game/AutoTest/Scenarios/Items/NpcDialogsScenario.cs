/*
 * Holds deals with several people in turn and checks that each dialog does its business and lets
 * go of the deal. Storage, Code, UniqueMix and PayBail each talk to someone, follow a link into
 * the dialog and finish with Free, so that the next talk starts without an open deal. PayGold uses
 * the fame window instead and builds on the bad fame that PayBail leaves. Play ends by comparing
 * the server's own view of deal and money with the local one.
 */
using System.Collections;
using VQ.Game.Legacy;
using VQ.Net;

namespace VQ.Game.AutoTests;

/// <summary>The dialogs that people open: mall storage, gift code, unique mix and bail. Each holds the deal, and ends it.</summary>
[Plays("npcdialogs")]
internal sealed class NpcDialogsScenario : DialogScenario
{
    /// <summary>
    /// MallStorage, Mix and Bail are the data of an Open link and choose which dialog it opens;
    /// NpcBailiff is a person to talk to.
    /// </summary>
    private const int NpcBailiff = 77, MallStorage = 3, Mix = 1, Bail = 1;
    private const int Present = 55303, Box = 53125, OldSword = 35500, Ore = 50070, Essence = 50402;
    private const int MaterialsMissing = 205;
    private const float MixSeconds = 5;

    /// <summary>
    /// Read anew from the hero on each use, so a wait sees changes as they arrive. The hero must be
    /// in the world.
    /// </summary>
    private static uint BadFame => Game.World!.Hero!.ChrTotalInfo.BadFame;

    protected override IEnumerator Play()
    {
        yield return EnterForNpc();
        yield return Storage();
        yield return Code();
        yield return UniqueMix();
        yield return PayBail();
        yield return PayGold();
        yield return NpcSnapshot();
        Check(!NpcSnap.InDeal && NpcSnap.Money == $"{Money}", $"the server holds a deal, or {NpcSnap.Money} money instead of {Money}");
    }

    /// <summary>
    /// Looks at the local flag only. Whether the server has let go as well is checked once, at the
    /// end of Play.
    /// </summary>
    private static IEnumerator Free() => Wait(() => !Sync.InDeal, 2, "the end of the deal");

    private IEnumerator Storage()
    {
        Step("take a present from the mall storage and put it back; standing there doesn't end the deal");
        // The present has to be there before the storage opens, because its news is expected
        // together with the window.
        Mock($"present {Present}");
        yield return TalkToKeeper();
        ClickLink(NpcLinkType.Open, MallStorage);
        yield return Wait(() => LegacyItem2.ShopOpen && ItemUi.ConfirmOpen, 5, "the storage and the news of a present");
        yield return Shot("present", after: 0.2f);
        yield return Answer(Txt.Ok);
        yield return Wait(() => LegacyNote.MainOpen, 5, "the list of presents");
        yield return Shot("presents", after: 0.2f);
        yield return Click("Note/CMI_CLOSEBTN");
        Check(!LegacyNote.MainOpen, "the list of presents lies behind the bag");
        yield return Shot("storage", after: 0.2f);
        yield return Click($"ItemShop/icon {Present}");
        // The present must land in the mall's own part of the bag, which is told from the ordinary
        // cells by the table its position belongs to.
        yield return ItemOp(() => ItemTable.Of(Own(Present).Position) == ItemTable.ShopInven, "the present in the mall bag");
        // While the storage is open, activating the present puts it back instead of using it.
        yield return Activate(Present);
        yield return ItemOp(() => LegacyItem2.ShopItems == 1, "the present back in the storage");
        // Stands idle for 13 seconds, so that a deal that ends by itself under an open storage
        // would be noticed.
        yield return Pause(13);
        Check(Sync.InDeal && LegacyItem2.ShopOpen, "the deal has ended under the open storage");
        yield return Click("ItemShop/CMI_CLOSEBTN");
        yield return Free();
        ItemUi.CloseWindows();
    }

    private IEnumerator Code()
    {
        Step("a gift code");
        var boxes = ItemCount(Box);
        yield return TalkToKeeper();
        ClickLink(NpcLinkType.NpcCode, AnyData);
        yield return Write("CODEDLG", "NANJU");
        yield return Shot("code");
        yield return Click("CD_BTN_OK");
        yield return ItemOp(() => ItemCount(Box) > boxes, "the code's gift");
        // Nothing closes the dialog here: a code that was accepted has to end the deal by itself.
        yield return Free();
    }

    private IEnumerator UniqueMix()
    {
        Step("mix an old sword: refused without materials, cancelled once, then done");
        yield return Obtain(OldSword);
        yield return Warp(22_700, 36_600);
        yield return TalkTo(NpcWeapons, 15, "the smith");
        ClickLink(NpcLinkType.Open, Mix);
        // Lines gives null until the recipes for the sword have arrived, so the sword is put in
        // only after that.
        yield return Wait(() => UniqueRecipes.Lines(OldSword) != null, 5, "the recipes");
        yield return Activate(OldSword);
        yield return Click("UNIQUEITEMMIX_OKBTN");
        yield return WaitForNotice(MaterialsMissing);
        // Only the essence is obtained here; the ore must already be in the bag, and the mix uses
        // up 10 of it.
        yield return Obtain(Essence, 3);
        yield return Shot("mix", after: 0.2f);
        var ore = ItemCount(Ore);
        yield return Click("UNIQUEITEMMIX_OKBTN");
        // Cancels the first run while its bar is moving. Sword and ore must survive this, since
        // the second run needs them.
        yield return Click("UNIQUEITEMMIX_PROGRESSBAR_CANCEL");
        // The clock starts after the cancelled run, so only the second run counts towards the 5
        // seconds.
        var begun = Clock.Real;
        yield return Click("UNIQUEITEMMIX_OKBTN");
        yield return Shot("mixing", after: 2);
        // Besides the used-up items, the dialog must no longer hold on to an item of the bag.
        yield return ItemOp(() => ItemCount(OldSword) == 0 && ItemCount(Ore) == ore - 10 && !LegacyItem2.HoldsBagItem, "the mix");
        Check(Clock.Real - begun >= MixSeconds, "the mix was sent before its time");
        yield return Click("UNIQUEITEMMIX_CANCELBTN");
        yield return Free();
        ItemUi.CloseWindows();
    }

    private IEnumerator PayBail()
    {
        Step("bail: more than the bad fame is refused, two points cost 20,000");
        Mock("badfame 5");
        yield return Warp(16_400, 35_600);
        yield return TalkTo(NpcBailiff, 15, "the bailiff");
        var money = Money;
        ClickLink(NpcLinkType.Open, Bail);
        // 6 is one more than the 5 points of bad fame. The refusal is closed with Ok and the
        // dialog stays open for the next number.
        yield return Write("BAILDLG", "6");
        yield return Click("BAIL_OK");
        yield return Answer(Txt.Ok);
        yield return Write("BAILDLG", "2");
        yield return Click("BAIL_OK");
        yield return Shot("bail", after: 0.2f);
        yield return Answer(Txt.Yes);
        // Two points at 10,000 each: bad fame goes from 5 to 3 and money drops by 20,000.
        yield return Wait(() => BadFame == 3 && Money == money - 20_000, 5, "less bad fame and less money");
        yield return Free();
    }

    /// <summary>
    /// Needs the 3 points that PayBail left. One click on the spin button chooses one point, which
    /// costs 2 gold, so bad fame ends at 2.
    /// </summary>
    private IEnumerator PayGold()
    {
        Step("one more point for gold, and the lucky draw's icon");
        var gold = Game.World!.GoldMoney;
        LegacyNpcSmall.ToggleFame();
        LegacyItem2.TestLucky(on: true, free: true);
        yield return Click("FAME_STATIC_SPINUP");
        yield return Click("FAME_FLASH_OK");
        yield return Wait(() => BadFame == 2 && Game.World.GoldMoney == gold - 2, 5, "less bad fame and less gold");
        yield return Shot("fame", after: 0.2f);
        yield return Click("FAME_FLASH_EXIT");
    }
}
