/*
 * Tests the trade window with the server's scripted partner. The first trade swaps a sabre and
 * 5000 money for a sword and 30 ores, and on the way checks locks, drags, menus, chat and Escape.
 * The second part exchanges 1000 money for 10 coins, leaves by Escape, and then lets the partner
 * leave while a question is open. Mock orders act for the partner, and waits on the trade session
 * hold back the next click until the server's answer has arrived.
 */
using System.Collections;
using VQ.Game.Hud;
using VQ.Game.Legacy;
using VQ.Game.Systems;
using VQ.Net;

namespace VQ.Game.AutoTests;

/// <summary>Items against money, coins against money, and a trade that is left.</summary>
[Plays("trade")]
internal sealed class TradeScenario : DealScenario
{
    private const string Window = "world systems", Sheet = Window + "/exchange";
    private const int Sword = 11010, Sabre = 15000, SabreAt = 4, Ore = 50070;

    private static ExchangeSession Trade => Game.Trade;

    protected override IEnumerator Play()
    {
        yield return EnterForSystems();
        yield return SwapItems();
        yield return SwapCoins();
        Pass("items, money and coins changed hands");
    }

    private IEnumerator SwapItems()
    {
        Step("invited");
        var (money, ores) = (Money, ItemCount(Ore));
        Mock("tradeinvite");
        yield return Answer(Txt.Yes);
        yield return Wait(() => Find(Sheet) != null, 5, "the sheet");
        Check(Sync.HeroCannotMove, "the hero may walk off during a trade");

        Step("offers");
        // The first item comes before the list of own items is opened, and the second while it is
        // open. The list must survive the second, as a partner's offer may arrive at any moment.
        Mock($"tradeitem {Sword}");
        yield return Pause(1.2f);
        yield return Click(Sheet + "/XCI_ICD_MINE/cell 0");
        Mock($"tradeitem {Ore} 30");
        yield return Wait(() => Trade.Theirs.Count == 2, 5, "the partner's items");
        yield return Shot("trade_pick");
        Check(Find("pick offer") != null, "the partner's offer has closed the list of items");
        yield return Hand.Press(Key.Escape);
        yield return Wait(() => Find("pick offer") == null, 5, "the end of the list");
        // The first Escape belongs to the list alone; both the trade and its window must still be
        // there.
        Check(Trade.State == ExchangeSession.Phase.Trading && Find(Window) != null, "Escape in the list of items has ended the trade");
        yield return Click(Sheet + "/XCI_ICD_MINE/cell 0");
        yield return Click($"pick offer/inventory/content/item {SabreAt}");
        yield return Wait(() => Sys.LinkLocked(Items.At(SabreAt)), 5, "the own item on the table");
        // Puts items on and off the table but ends with only the sabre on it, as the final count
        // of this trade requires.
        yield return TakeBackOne();
        yield return Write(Sheet + "/XCI_EB_MYMONEY", "5000");
        yield return Click(Sheet + "/XCI_BTN_INPUTMONEY");
        yield return Wait(() => Trade.OwnMoney == 5000, 5, "the own money on the table");
        yield return Shot("trade_offers");

        Step("what is locked is what is shown");
        // The 50 is typed but not put on the table. Locking must therefore use the 5000 offered
        // before, and the field must go back to showing it.
        yield return Write(Sheet + "/XCI_EB_MYMONEY", "50");
        yield return Click(Sheet + "/XCI_BTN_LOCK");
        yield return Wait(() => Trade.CanCommit, 5, "both locks");
        yield return Shot("trade_locked", after: 0.2f);
        Check(Scene.All<TextField>().Any(field => field.Node.Parent == Need(Sheet) && field.Text == "5000"),
            "the locked field shows what was typed");

        yield return Click(Sheet + "/XCI_BTN_EXCHANGE");
        yield return Shot("trade_question", after: 0.5f);
        var question = (RectNode)Need(Window + "/question/panel");
        // An overlap counts only when it is more than 1 wide and more than 1 high, so touching
        // edges pass.
        Check(question.ScreenRect.Intersect(((RectNode)Need(Sheet)).ScreenRect) is not { Width: > 1, Height: > 1 },
            "the question covers the offers");
        yield return ClickCaption(Window, "ยืนยัน");
        yield return Wait(() => Find(Window) == null, 5, "the end of the trade");
        // Sword and sabre are compared with fixed counts, so the hero must start without a sword
        // and with a single sabre; money and ores are compared with the balances noted at the
        // start.
        Check((Money, ItemCount(Sword), ItemCount(Sabre), ItemCount(Ore)) == (money - 5000, 1, 0, ores + 30), "the bag after the trade");
    }

    /// <summary>
    /// Checks that a double click on the first of two offered items removes that item alone. When
    /// it goes, the other becomes the first, and the second click must not take it back as well.
    /// </summary>
    private IEnumerator TakeBackOne()
    {
        const int MostTries = 10;
        Step("a double click takes back one of two items");
        var first = Items.At(SabreAt)!;
        var second = ExchangePage.Offerable(Game).First();
        var cell = Sheet + "/XCI_ICD_MINE/cell 0";
        // The largest value makes the loop run at least once. Afterwards it holds the measured gap
        // between the two clicks, and the loop ends when that gap was short enough.
        var between = double.MaxValue;
        // While the computer is very busy, the second click may come too late for a double click: then it is tried again.
        for (var tries = 0; between >= UiEvents.DoubleClickSeconds; tries++)
        {
            // Stands at the top so that ten tries are allowed and the scenario fails before an
            // eleventh.
            Check(tries < MostTries, "the clicks came too slowly for a double click");
            // Each try starts again from both items on the table, because slow clicks may have
            // taken back both.
            yield return OfferOnly(first, second);
            yield return Wait(() => Hand.Reaches(Need(cell)), 5, "the first item to take clicks");
            yield return Hand.Hover(Need(cell));
            // Negative infinity makes the gap before the first click infinite, so only the second
            // click gives a usable figure.
            var released = double.NegativeInfinity;
            foreach (var _ in Enumerable.Range(0, 2))
            {
                // The button is fed by hand, with a frame after each change, so that the gap can
                // be measured from release to the next press.
                Input.FeedButton(0, true);
                yield return null;
                between = Clock.Unscaled - released;
                Input.FeedButton(0, false);
                yield return null;
                released = Clock.Unscaled;
                yield return Pause(0.15f); // the server has answered by then
            }
            yield return Pause(0.5f);
        }
        Check(Trade.Own.Select(item => item.Id).SequenceEqual([second.Id]), $"{Trade.Own.Count} items are left on the table");

        Step("an item is dragged from the bag onto the table");
        yield return OfferOnly();
        ItemUi.ToggleInventory();
        yield return Pause(0.3f);
        yield return Hand.Drag(BagCell(SabreAt), Need(Sheet));
        yield return Wait(() => Sys.LinkLocked(first), 5, "the first item again");
        yield return Shot("trade_dragged");

        Step("an item's menu opens during a trade, too");
        yield return Hand.Click(BagCell(second.Position), button: 1);
        // The right button must open the menu and leave the table as it was, with just the dragged
        // sabre on it.
        Check(LegacyCharMenu.MenuOpen && Trade.Own.Count == 1, "the right button has offered the item");
        yield return Hand.Press(Key.Escape);
        ItemUi.ToggleInventory();

        Step("the partners can chat");
        yield return Hand.Press(Key.Return);
        Check(Sys.ChatUi.Typing, "Enter has not opened the chat");
        yield return Hand.Press(Key.Escape);
        // Escape closes the chat line first; the sheet must stay, or chatting would cost the
        // player the trade.
        Check(!Sys.ChatUi.InputOpen && Find(Sheet) != null, "Escape must close the chat, and not the trade");
    }

    /// <summary>
    /// Makes the table hold exactly the given items in the given order; with none given it only
    /// clears it. Each change waits for the new count and for the offer to be editable before the
    /// next one is sent.
    /// </summary>
    private IEnumerator OfferOnly(params ITEMBASE[] items)
    {
        while (Trade.Own.Count > 0)
        {
            var before = Trade.Own.Count;
            // Index 0 is taken each time because the remaining items move up; the loop ends at
            // zero, and does nothing for an empty table.
            Trade.Remove(0);
            yield return Wait(() => Trade.Own.Count < before && Trade.Editable, 5, "an item back in the bag");
        }
        // The index equals the number of items already placed, since the table is empty at this
        // point. For the second item the index is 1, so the wait ends at a count of 2.
        foreach (var (before, item) in items.Index())
        {
            Bag.OnItemActivate(item.Position);
            yield return Wait(() => Trade.Own.Count > before && Trade.Editable, 5, "an item on the table");
        }
    }

    private IEnumerator SwapCoins()
    {
        Step("coins");
        var (money, coins) = (Money, Coins);
        yield return AskForCoins();
        yield return ClickCaption(Window, "ยืนยัน");
        yield return Wait(() => Trade.CoinStatus == ExchangeSession.CoinFilled, 5, "the coin exchange");
        // The partner gives 10 coins for 1000 money, and both balances must show it while the
        // trade is still open.
        Check((Money, Coins) == (money - 1000, coins + 10), "the purse after the coin exchange");
        yield return Shot("trade_coins", after: 0.2f);

        yield return Hand.Press(Key.Escape);
        yield return Wait(() => Find(Window) == null && !Sys.Trade.Busy, 5, "leaving by Escape");

        Step("the partner leaves while the player is asked something");
        yield return AskForCoins();
        yield return Wait(() => Sys.OwnQuestion, 5, "the question");
        // The question is left unanswered when the partner cancels. It must go together with the
        // window, and OwnQuestion must be reset, or the keys would still go to it.
        Mock("tradecancel");
        yield return Wait(() => Find(Window) == null, 5, "the end of the trade");
        Check(!Sys.OwnQuestion, "a question that has gone still takes the keys");
    }

    /// <summary>
    /// Selects the partner, starts a trade with the ability and asks to change 1000 money into
    /// coins. It stops with the question open, so each caller decides whether to confirm it or
    /// leave it.
    /// </summary>
    private IEnumerator AskForCoins()
    {
        Sync.SelectById(Peer);
        Sys.Skills.Abilities.Use(TradeServices.ExchangeAbility);
        yield return Write(Sheet + "/XCI_EB_MYMONEY", "1000");
        yield return Click(Sheet + "/Won to VQ");
    }
}
