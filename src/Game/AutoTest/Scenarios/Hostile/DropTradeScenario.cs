/*
 * Supplies the trade, stall, forge and market cases that DropWindowScenario plays in turn, each
 * opened, cut off, resumed and opened again. The openers drive the real controls by their node
 * paths, while Mock orders stand in for the other player. The setup orders run once before the
 * first case, and all cases then share one hero and one bag, so a case has to leave its item
 * unlocked and its stall closed for the next.
 */
using System.Collections;
using VQ.Game.Hud;
using VQ.Game.Legacy;
using VQ.Game.Systems;

namespace VQ.Game.AutoTests;

/// <summary>The link drops in trades, at stalls and at the forge, each with an item of the bag held.</summary>
[Plays("droptrade", Limit = 400)]
internal sealed class DropTradeScenario : DropWindowScenario
{
    private const uint Peer = 30_002, Price = 900;
    private const int SabreAt = 4, SmallPotion = 8000, MediumPotion = 8001, RawJade = 50402;

    protected override string[] SetupOrders => ["level 40", $"setability {CraftPage.Mix} 1", $"loot {RawJade} 50"];

    protected override WindowCase[] Cases =>
    [
        new("an invitation to trade", () => Opening(() => Mock("tradeinvite"), () => Sys.Incoming.Open)),
        new("a trade with an item on the table", Offer, () => Hand.ClickObject(Need("exchange/XCI_BTN_LOCK")), () => Game.Trade.OwnLock),
        new("the choice of a stall", ChooseStall, () => Hand.ClickObject(Need("StallOption/SO_SELLBTN")), () => Game.Stall.Mine,
            LegacyStall.TestCloseStall),
        new("an own stall with a listing", List, Close: LegacyStall.TestCloseStall),
        new("somebody's stall", Visit, Close: () => Mock("stallclose")),
        new("the forge, with a mix", Forge, () => Hand.ClickObject(Need("ITMD_MIXOKBTN")), () => ItemCount(MediumPotion) > 0,
            LegacyMixWindow.Close),
        new("the crafts' page", () => Opening(() => Hud.OpenSystem(HudUxel.SystemPage.Craft), () => Hud.MenuOpen)),
        new("the coin market", () => Opening(Hud.OpenNftMarket, () => Hud.NftMarketOpen)),
    ];

    /// <summary>
    /// Leaves the bag's item locked by the trade when the line drops. ProveFree later demands that
    /// no item is still locked.
    /// </summary>
    private IEnumerator Offer()
    {
        Mock("tradeinvite");
        yield return Answer(Txt.Yes);
        yield return Click("exchange/XCI_ICD_MINE/cell 0");
        yield return Click($"pick offer/inventory/content/item {SabreAt}");
        yield return Until(() => Sys.LinkLocked(Items.At(SabreAt)), "the item on the table");
    }

    private static IEnumerator ChooseStall() =>
        Opening(() => Sys.Trade.OnStallAbility(TradeServices.StallAbility), () => Find("StallOption/SO_SELLBTN") != null);

    /// <summary>
    /// Runs in this order because each step needs the last: the stall must stand before the item
    /// can be dragged onto it, and the drop is what brings up the question for the price.
    /// </summary>
    private IEnumerator List()
    {
        yield return ChooseStall();
        yield return Click("StallOption/SO_SELLBTN");
        yield return Until(() => Game.Stall.Mine && Find("STREETSTALL") != null, "the own stall");
        yield return Hand.Drag(BagCell(SabreAt), Need("STREETSTALL"));
        yield return Until(() => ItemUi.CountOpen, "the question for the price");
        // The pattern holds only for exactly one listing at 900, so a listing left over from the
        // first opening would make the second one time out.
        yield return Opening(() => SubmitAmount(Price), () => Game.Stall.Sell is [{ Price: Price }]);
    }

    private IEnumerator Visit()
    {
        Mock("entryshop");
        yield return Click($"stall title {Peer}");
        yield return Until(() => LegacyStall.StallOpen && Game.Stall.Guest, "the visited stall");
    }

    private static IEnumerator Forge()
    {
        // A result can be picked only once the list has some, hence the wait before
        // TestPickResult.
        yield return Opening(() => Bag.OnItemMix(PosOf(SmallPotion)), () => LegacyMixWindow.TestResults > 0);
        LegacyMixWindow.TestPickResult(0);
        // A missing node or button gives null, which fails the pattern, so the wait simply goes on
        // until the button exists and can be pressed.
        yield return Until(() => Find("ITMD_MIXOKBTN")?.Get<Button>() is { Interactable: true }, "the recipe");
    }
}
