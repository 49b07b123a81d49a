using System.Collections;
using VQ.Game.Legacy;
using VQ.Game.Systems;
using VQ.Net;

namespace VQ.Game.AutoTests;

/// <summary>The jackpot, the travelling merchant, the report check, a game master's notice and the play-time event.</summary>
[Plays("liveevents", Limit = 300)]
internal sealed class LiveEventsScenario : PeopleScenario
{
    private const int Merchant = BobusangSession.NpcUniqueIdx, Ticket = BobusangSession.TicketItem, Gift = 8001;

    protected override IEnumerator Play()
    {
        yield return EnterForNpc();
        yield return WinTheJackpot();
        yield return BuyFromTheMerchant();
        yield return AnswerAReport();
        yield return WatchEvents();
    }

    private IEnumerator WinTheJackpot()
    {
        Step("the jackpot's total is shown, and a prize is told and paid");
        yield return Wait(() => LegacyJackpot.StripShown && LegacyJackpot.Drawn == 100_000, 5, "the total");
        var before = Money;
        Mock("jackpot 1");
        yield return Wait(() => LegacyJackpot.Drawn == 90_000 && Money == before + 10_000, 5, "the second prize");
        Check(Sys.Lines.ChatLog.Any(line => line.Class == ChatClass.Jackpot && line.Text.Contains(CharName)), "the prize was not told");
        Check(Sync.NumEffectsMissing == 0, "the winner's effect is missing");
    }

    private IEnumerator BuyFromTheMerchant()
    {
        Step("the merchant turns away a hero without a ticket");
        Mock("merchant 200");
        yield return Wait(() => Sync.NpcByUnique(Merchant) != null, 5, "the merchant");
        yield return TalkTo(Merchant, 20, "the merchant");
        ClickLink(NpcLinkType.Open, AnyData);
        Check(!Talk.TalkOpen && !Sync.InDeal && Talk.LastNpcNotice == TravellingMerchant.NoTicket, "the merchant has not refused");

        Step("a purchase takes one ticket and lowers the stock");
        Mock($"loot {Ticket} 2");
        yield return Wait(() => ItemCount(Ticket) == 2, 5, "the tickets");
        yield return TalkTo(Merchant, 20, "the merchant");
        ClickLink(NpcLinkType.Open, AnyData);
        yield return Wait(() => Sys.Shop.AtMerchant, 5, "the merchant's goods");
        var good = Sys.Shop.Goods.First(good => good.Count == 2);
        foreach (var left in (int[])[1, 0])
        {
            Sys.Shop.Buy(Sys.Shop.ShopCellOf(good.ItemIdx));
            Sys.Question.AnswerConfirm(true);
            yield return ItemOp(() => ItemCount(Ticket) == left && Sys.Shop.Goods[good.Pos].Count == left, "the ticket and the good to go");
        }
        yield return Shot("merchant", after: 0.4f);

        Step("the shop closes when the merchant leaves");
        Mock("merchant 0");
        yield return Wait(() => !Sys.Shop.IsOpen && !Sync.InDeal && Sync.NpcByUnique(Merchant) == null, 5, "the merchant to leave");
        if (ItemUi.InventoryOpen) ItemUi.ToggleInventory();
    }

    private IEnumerator AnswerAReport()
    {
        Step("reported: a wrong answer gives another try, the right one closes the window");
        Mock("reported");
        yield return Wait(() => Find("AutoAnswerDlg/captcha") != null, 5, "the question");
        yield return PressColors(1, 1, 1, 1);
        yield return Wait(() => Notice == ItemDb.Msg(1713, 2), 5, "the refusal");
        yield return PressColors(4, 3);
        yield return Shot("question", after: 0.2f);
        yield return PressColors(2, 1);
        yield return Wait(() => !LegacyLiveMisc.AnswerOpen && Notice == ItemDb.Msg(1715), 5, "the right answer");
    }

    private IEnumerator WatchEvents()
    {
        Step("a notice stands until it is withdrawn; the play time runs out and gives its gift");
        var gifts = ItemCount(Gift);
        Mock("eventnotice Festival Double experience until midnight.");
        Mock("playtime 4");
        yield return Wait(() => LegacyLiveMisc.NotifyOpen && LegacyMisc4.EventOpen, 5, "the two windows");
        yield return Shot("events", after: 0.9f);
        Mock("eventover");
        yield return Wait(() => !LegacyLiveMisc.NotifyOpen && !LegacyMisc4.EventOpen && ItemCount(Gift) == gifts + 5, 10, "their end");
    }

    private IEnumerator PressColors(params int[] buttons)
    {
        foreach (var button in buttons) yield return Hand.Click(Need($"AutoAnswerDlg/ASD_BTN_COLOR{button}"));
    }
}
