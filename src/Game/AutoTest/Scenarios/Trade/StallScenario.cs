/*
 * Tests stalls from both sides against the server's scripted player. The hero first keeps a
 * selling and a buying stall, then visits the peer's stalls to buy and to sell, and finally
 * searches a crowd of stalls. Mock orders make the peer act or change a price, while the hero's
 * part goes through clicks, drags and typed numbers. The parts run in a fixed order on one bag,
 * and later ones rely on what earlier ones left: the potions bought in Buy are sold in Sell, for
 * instance.
 */
using System.Collections;
using VQ.Game.Legacy;
using VQ.Game.Systems;
using VQ.Net;

namespace VQ.Game.AutoTests;

/// <summary>Keeping and visiting both kinds of stall, and the search.</summary>
[Plays("stalls", Limit = 300)]
internal sealed class StallScenario : DealScenario
{
    private const string Selling = "STREETSTALL/", Buying = "BUYSTALL/", Wanted = "BUYREGDLG/", Search = "STALLFINDDLG/";
    private const int Potion = 8000, Bristles = 50049, BristlesAt = 3, SabreAt = 4, Sabre = 15000, FinerSabre = 15011;

    private static StallSession Stall => Game.Stall;

    protected override IEnumerator Play()
    {
        yield return EnterForSystems();
        yield return KeepSellStall();
        yield return KeepBuyStall();
        yield return Buy();
        yield return Sell();
        yield return Look();
        Pass("stalls sold, bought and were found");
    }

    /// <summary>
    /// Shared start for both kinds of own stall; the button decides whether it sells or buys. It
    /// returns only when the session says that the stall is the hero's and the bag is open, as the
    /// callers go on to click bag cells.
    /// </summary>
    private IEnumerator OpenStall(string button)
    {
        Sys.Trade.OnStallAbility(TradeServices.StallAbility);
        yield return Shot("stall_kind", after: 0.2f);
        yield return Click("StallOption/" + button);
        yield return Wait(() => LegacyStall.StallOpen && Stall.Mine && ItemUi.InventoryOpen, 5, "the own stall beside the bag");
    }

    private IEnumerator CloseStall(string button)
    {
        yield return Click(button);
        // Both the session and the window are checked, so the next stall can't be opened over the
        // remains of this one.
        yield return Wait(() => Stall.Owner == 0 && !LegacyStall.StallOpen, 5, "the stall to close");
    }

    /// <summary>
    /// The order makes the peer set up a stall, whose title is then clicked in the world. The title
    /// must be standing still first, or the click may land where it no longer is.
    /// </summary>
    private IEnumerator Visit(string order)
    {
        Mock(order);
        var title = $"stall title {Peer}";
        yield return Wait(() => Find(title) != null, 5, "the peer's title");
        yield return AtRest(title);
        yield return Click(title);
        yield return Wait(() => LegacyStall.StallOpen && Stall.Guest, 5, "the visited stall");
    }

    /// <summary>
    /// Waits until a stall's title stops moving on the screen: it moves with the camera while the hero stands up after a stall.
    /// </summary>
    private static IEnumerator AtRest(string path)
    {
        // Each pass compares the title's place with that of the pass before. The first pass
        // compares with the screen's corner, so it normally fails and at least two passes are
        // needed to find a movement below 0.1.
        var last = Vector2.Zero;
        yield return Wait(() =>
        {
            var before = last;
            last = Hand.ScreenOf(Need(path));
            return Vector2.Distance(before, last) < 0.1f;
        }, 5, $"{path} to rest");
    }

    private IEnumerator KeepSellStall()
    {
        Step("own sell stall");
        var (money, held) = (Money, ItemCount(Bristles));
        yield return OpenStall("SO_SELLBTN");
        var (edit, enter) = (Selling + "SSI_TITLEEDIT", Selling + "SSI_ENTER");
        // The title field is emptied, and Backspace is pressed in the empty field, before the
        // title is entered.
        yield return Write(edit, "");
        yield return Hand.Press(Key.Backspace);
        yield return Click(enter);
        // A fixed pause is used because the expected result is that nothing changes, and there is
        // no event to wait for.
        yield return Pause(0.5f);
        Check(Stall.Title != "", "an emptied title was sent");
        yield return Write(edit, "Bristles ");
        yield return Click(Selling + "SSI_BTN_IMAGE");
        yield return Shot("stall_empty");
        yield return Click(Selling + "emoji picker/face 7");
        yield return Click(Selling + "SSI_BTN_IMAGE");
        yield return Click(enter);
        // The typed text and the picked face 7 must come together as "Bristles &07", and the tip
        // above the stall must draw one face.
        yield return Wait(() => Stall.Title == "Bristles &07" && LegacyStall.TestTipFaces == 1, 5, "the title with its emoji");

        // A right click on a bag item must open its menu while the stall is open; Escape then
        // closes it before the items are listed.
        yield return Hand.Click(BagCell(BristlesAt), button: 1);
        yield return Wait(() => LegacyCharMenu.MenuOpen, 5, "the item's menu");
        yield return Hand.Press(Key.Escape);
        // The two items are listed in different ways, the bristles by dragging and the sabre by a
        // double click, so both ways of opening the price question are covered.
        foreach (var (pos, price) in new[] { (BristlesAt, 25), (SabreAt, 900) })
        {
            if (pos == SabreAt) yield return Hand.Click(BagCell(pos), times: 2);
            else yield return Hand.Drag(BagCell(pos), Need("STREETSTALL"));
            yield return Amount(price);
            // The listing is looked up by the item's id, so its place in the stall doesn't matter.
            yield return Wait(() => Stall.SellByDb(Items.At(pos)!.Id)?.Price == price, 5, "the priced listing");
        }
        Mock("stallguest 3");
        // Three bristles at 25 each bring 75 money and leave the bag with three fewer.
        yield return Wait(() => (Money, ItemCount(Bristles)) == (money + 75, held - 3), 5, "the sale of three");
        yield return Hand.Hover(Need(Selling + "cell 0"));
        yield return Shot("stall_own", after: 0.2f);
        // Dropping the second listing near the top edge of the screen withdraws it. The sabre must
        // also lose its lock in the bag, or it would stay unusable.
        yield return Hand.Drag(Hand.ScreenOf(Need(Selling + "cell 1")), new Vector2(Screen.Width / 2f, 20));
        yield return Wait(() => Stall.Sell.Count == 1 && !Sys.LinkLocked(Items.At(SabreAt)), 5, "the withdrawn listing");
        // Asking for the training ground takes the client out of the world at once. The server's
        // refusal must bring it back with the stall still open.
        Game.EnterSuryun(map: 1, enter: true);
        Check(Game.State != GameState.InWorld, "the training ground was not asked for");
        yield return Wait(() => Game.State == GameState.InWorld, 5, "the refusal of the training ground");
        yield return Wait(() => LegacyStall.StallOpen, 2, "the own stall to be seen again");
        yield return CloseStall(Selling + "SSI_CLOSEBTN");
    }

    private IEnumerator KeepBuyStall()
    {
        Step("own buy stall");
        var money = Money;
        yield return OpenStall("SO_BUYBTN");
        yield return Click(Buying + "BS_REGBTN");
        for (var i = 0; i < 4; i++) yield return Click(Wanted + "BRS_ITEMLIST1/BRS_ITEMLIST1_DOWN");
        yield return Click(Wanted + "BRS_ITEMLIST1/row 11");
        yield return Click(Wanted + "BRS_CLASSLIST/row 1");
        // The comma is typed on purpose: the bid must still arrive as 1500.
        yield return Write(Wanted + "BRS_MONEYEDIT", "1,500");
        yield return Click(Wanted + "BRS_REGBTN");
        yield return Wait(() => Stall.Buy[0] is { Item.InfoIdx: FinerSabre, Price: 1500 }, 5, "the wanted sabre");
        yield return Shot("stall_wanting", after: 0.2f);

        // Registering again without a choice shows that the choices came back.
        yield return Click(Buying + "cell 0", times: 2);
        yield return Answer(Txt.Yes);
        yield return Write(Wanted + "BRS_MONEYEDIT", "1200");
        yield return Shot("stall_register");
        yield return Click(Wanted + "BRS_REGBTN");
        yield return Wait(() => Stall.Buy[0] is { Item.InfoIdx: FinerSabre, Price: 1200 }, 5, "the changed bid");
        Mock("stallguest 1");
        // The peer sells at the changed bid of 1200, not the first one of 1500, and the filled
        // entry becomes null in the list.
        yield return Wait(() => Money == money - 1200 && ItemCount(FinerSabre) == 1 && Stall.Buy[0] == null, 5, "the bought sabre");
        yield return CloseStall(Buying + "BS_CLOSEBTN");
    }

    private IEnumerator Buy()
    {
        Step("buying");
        var (money, potions) = (Money, ItemCount(Potion));
        yield return Visit("entryshop");
        yield return Click(Selling + "cell 0", times: 2);
        // Asking for a full stack is more than the stall offers, so the player must be told the
        // number that is there instead of being asked to confirm.
        yield return Amount(ItemTable.MaxStack);
        Check(Notice == GameLanguage.Fill(Txt.StallHasOnly, ItemRules.Pieces(Stall.Sell[0].Item)),
            "the player isn't told how many there are");
        yield return Click(Selling + "cell 0", times: 2);
        yield return Amount(3);
        yield return Shot("stall_buying");
        // The price changes while the confirming question is open. A yes then refers to the old
        // price, so money must stay the same and a notice must say why.
        Mock("stallprice 500");
        yield return Wait(() => Stall.Sell[0].Price == 500, 5, "the new price");
        yield return Answer(Txt.Yes);
        yield return Pause(0.5f);
        Check(Money == money && Notice == Txt.StallPriceChanged, "yes to the old price must buy nothing");

        yield return Click(Selling + "SSI_BUYBTN");
        yield return Amount(3);
        yield return Answer(Txt.Yes);
        // The second purchase is made at the new price: 3 * 500 = 1500.
        yield return Wait(() => (Money, ItemCount(Potion)) == (money - 1500, potions + 3), 5, "three potions");
        Mock("stallclose");
        yield return Wait(() => !LegacyStall.StallOpen && Find($"stall title {Peer}") == null, 5, "the end of the visit");
        Check(Notice == Txt.StallClosedByOwner, "the visitor isn't told why it ended");
    }

    private IEnumerator Sell()
    {
        Step("selling");
        var money = Money;
        yield return Visit("entryshop 2");
        // In the first round the bid changes to 5 after the question appeared, so the yes sells
        // nothing. In the second round the bid is 5 from the start, and two potions bring 10.
        foreach (var repriced in new[] { true, false })
        {
            yield return Click(Buying + "cell 0", times: 2);
            yield return Amount(2);
            if (repriced) Mock("stallprice 5");
            yield return Wait(() => Stall.Buy[0]!.Price == 5, 5, "the new bid");
            yield return Answer(Txt.Yes);
            yield return MockSnapshot(); // the server has handled the answer before it sends the snapshot
            Check(Money == (repriced ? money : money + 10), "only the bid that was asked about may be taken");
        }
        yield return Shot("stall_selling");
        // Selling can also start in the bag. One more potion at 5 makes 15 in total, counted from
        // the balance at the start of the method.
        var potions = Items.All.First(item => item.InfoIdx == Potion);
        yield return Hand.Click(BagCell(potions.Position), times: 2);
        yield return Amount(1);
        yield return Answer(Txt.Yes);
        yield return Wait(() => Money == money + 15, 5, "the sale of what was clicked in the bag");
        // The stall doesn't want bristles, so the double click must give the refusal and not the
        // item's ordinary use.
        yield return Hand.Click(BagCell(BristlesAt), times: 2);
        Check(Notice == "แผงนี้ไม่รับซื้อไอเทมนี้", "a double click beside the stall used what it doesn't want");
        yield return SellPlainest();
        yield return CloseStall(Buying + "BS_CLOSEBTN");
    }

    private IEnumerator SellPlainest()
    {
        Step("of two sabres the plain one goes, and the question names it");
        yield return Obtain(Sabre);
        // The sabre in the known cell is made the fine one by setting its values on the client's
        // item. The one just obtained stays plain and is the one that must be sold.
        var fine = Items.At(SabreAt)!;
        (fine.ItemQuality, fine.Grade30, fine.StoneIdx) = (4, 9, 1);
        var money = Money;
        yield return Click(Buying + "cell 1", times: 2);
        yield return Shot("stall_plainest", after: 0.5f);
        yield return Answer(Txt.Yes);
        // The money must grow by 90 and one sabre must remain; the check after it makes sure that
        // the one left is the fine one.
        yield return Wait(() => Money == money + 90 && ItemCount(Sabre) == 1, 5, "the sale of a sabre");
        Check(Items.At(SabreAt) == fine, "the finer sabre is gone");
    }

    private IEnumerator Look()
    {
        Step("search");
        Mock("stalls 31");
        yield return Wait(() => Stall.Nearby.Count == 32, 10, "the market");
        yield return Shot("stall_market", after: 2);
        Sys.Trade.OnStallAbility(TradeServices.StallSearchAbility);
        yield return Click(Search + "SFR_TYPECOMBO");
        yield return Shot("stall_combo");
        yield return Click(Search + "combo option 3");
        yield return Click(Search + "SFR_ITEMLIST/row 0");
        yield return Click(Search + "SFR_SEARCHBTN");
        yield return Click(Search + "SFR_RESULTLIST/row 0", times: 2);
        yield return Wait(() => Find("STALLVIEWDLG") != null, 5, "the stall that was found");
        // Opening the first result must show a stall whose first price equals the lowest price
        // among all the results found.
        Check(Stall.Viewed[0].Price == Stall.Found.Min(row => row.Price), "the cheapest stall is not the first");
        yield return Shot("stall_search");
        yield return Click(Search + "SFR_RESULTPAGEBTNDOWN");
        // Row 0 present and row 1 absent together mean that the page shown has exactly one result.
        Check(Find(Search + "SFR_RESULTLIST/row 0") != null && Find(Search + "SFR_RESULTLIST/row 1") == null, "the sixth page has one row");
    }
}
