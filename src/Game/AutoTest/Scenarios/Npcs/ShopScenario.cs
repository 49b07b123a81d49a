/*
 * Drives the client through a shopping trip to a potion dealer, a weapon dealer and the item mall,
 * with the mock server answering. Play runs the steps as one chain: the exact money, stacks and
 * purchase counts a step expects are what the steps before it left behind, so a changed amount or
 * a moved step breaks later checks. A step acts through the bag, the number box and the question,
 * waits for the server's answer, then checks purse, cells and message. Local refusals show in
 * request counters that stay put. The result is compared with the mock and again after a new
 * login.
 */
using System.Collections;
using VQ.Game.Systems;
using VQ.Net;

namespace VQ.Game.AutoTests;

/// <summary>Buying and selling at two dealers and in the mall, with every refusal; afterwards client and server agree.</summary>
[Plays("shop", Limit = 300)]
internal sealed class ShopScenario : PeopleScenario
{
    private const int Potion = 8000, DearPotion = 8008, Sword = 11010, DearSword = 11020, Material = 50049, MallStone = 55633;
    /// <summary>
    /// Cells of the starter state, not item numbers. Cell 81 lies beyond the bag cells that
    /// FreeCell searches and holds a worn item, which is why dropping it on the shop has to be
    /// refused.
    /// </summary>
    private const int MaterialAt = 3, HeadbandAt = 5, WeaponAt = 81;
    private const int NoMoneyMessage = 117, BoughtMessage = 216, SoldMessage = 218, NoRoomMessage = 354, SafeLockedMessage = 2599, SellLabel = 2656;

    /// <summary>
    /// Set in DragGoodIntoBag and read again in RunOutOfMoney, so those two steps must keep their
    /// order.
    /// </summary>
    private int dearPotionsAt;

    private static NpcShop Shop => Sys.Shop;

    /// <summary>
    /// Counts confirmed purchases, not pieces: 7 potions add one, and so does an order of which the
    /// server delivers just a part. A refused order leaves it alone, so the expected values run 1,
    /// 2, 3 and then 4 for the sword.
    /// </summary>
    private static int Buys => Shop.Buying.Bought;

    /// <summary>
    /// Gives -1 when the bag is full, which BuySword waits for. It is worked out anew at each read,
    /// so a step that needs the cell after a purchase has to keep the value from before it.
    /// </summary>
    private static int FreeCell => Items.FirstFree(0, 80);

    /// <summary>
    /// True when the question is already up with no number box before it, as expected for a single
    /// item that has no amount to choose.
    /// </summary>
    private static bool AsksAtOnce => Sys.Question.ConfirmOpen && !ItemUi.CountOpen;

    protected override IEnumerator Play()
    {
        yield return EnterForNpc();
        // The later sums start from these two numbers, so a different starter state is reported
        // here instead of as a wrong price further on.
        Check(Money == 77777 && Pieces(0) == 5, "the starter state of the mock is not what this scenario expects");
        yield return OpenPotionShop();
        yield return BuyPotions();
        yield return DragGoodIntoBag();
        yield return RunOutOfMoney();
        yield return SellFromStack();
        yield return DropOnShop();
        yield return OpenWeaponShop();
        yield return BuySword();
        yield return UseSelection();
        yield return CompareWithServer();
        yield return BuyInMall();
        yield return CompareAfterLogin();
        yield return LeaveToSelect();
        yield return Logout();
    }

    private IEnumerator OpenPotionShop()
    {
        Step("walk to the potion dealer, talk, open the shop from its menu");
        yield return TalkTo(NpcPotions, 30, "the potion dealer");
        // A negative index means that the menu has no such entry; it is checked before the index
        // is used to read the text and follow the link.
        var trade = LinkOf(NpcLinkType.Open, 0);
        Check(trade >= 0, "the dealer's menu has no trade entry");
        Metric("trade_entry_text", Talk.TalkLinkText(trade));
        yield return Shot("talk", after: 0.4f);
        Talk.OnNpcLink(trade);
        yield return Wait(() => Shop.IsOpen, 6, "MP_ITEM_DEALER_ACK and the shop window");
        Check(!Talk.TalkOpen && ItemUi is { InventoryOpen: true, SideOpen: true } && Sync.InDeal,
            "shop open: the talk window must be gone, the inventory open, the Deal state kept");
        Metric("shop_goods", Shop.Goods.Count);
        yield return Shot("open", after: 0.6f);

        Step("tooltip of a good: the item's tooltip + its price");
        var cell = Shop.ShopCellOf(Potion);
        Check(cell >= 0 && Shop.ShopCellOf(DearPotion) >= 0, "dealer 74 does not offer the potions 8000 / 8008");
        // Selecting a cell brings up its tooltip, and -1 puts it away again so that it doesn't
        // stay over the following steps.
        ItemUi.Selected = cell;
        Metric("price_line", PriceLine(cell));
        Check(ItemUi.TooltipShown && Bag.ItemAction(cell) == Txt.ShopBuy && PriceLine(cell).Contains("25", StringComparison.Ordinal),
            "the shop tooltip lacks the price or the buy button");
        yield return Shot("tooltip", after: 0.4f);
        ItemUi.Selected = -1;
    }

    private IEnumerator BuyPotions()
    {
        Step("buy 7 potions: number box (1..100), question, MP_ITEM_BUY_SYN");
        Choose(Potion);
        Check(ItemUi.CountOpen, "no number box for a stackable good");
        yield return Shot("count", after: 0.3f);
        ItemUi.SubmitCount(7);
        Check(Sys.Question.ConfirmOpen, "no question after the amount");
        yield return Shot("confirm", after: 0.3f);
        Answer(true);
        yield return ItemOp(() => Buys == 1, "MP_ITEM_BUY_ACK");
        // 7 potions at 25 cost 175, and 77777 - 175 = 77602. The money has its own wait after the
        // purchase is confirmed, so the check doesn't depend on both arriving together.
        yield return Wait(() => Money == 77602, 3, "the money of the purchase");
        Metric("bought_text", Notice);
        // The pieces must join the 5 in cell 0 and leave the 3 in cell 1 as they were; a look at
        // the total alone would miss a wrong split.
        Check(Pieces(0) == 12 && Pieces(1) == 3, "the 7 potions did not top up the first stack (5 -> 12)");
        Check(Notice == ItemDb.Msg(BoughtMessage, ItemDb.Name(Potion), 7, "175"), $"bought text: '{Notice}'");
    }

    private IEnumerator DragGoodIntoBag()
    {
        Step("drag a good into the bag: 3 x 8008 make a new stack; a refused question sends nothing");
        // Taken before the drag because this cell is its target; once the potions lie there,
        // FreeCell gives another one.
        dearPotionsAt = FreeCell;
        Bag.OnItemMove(Shop.ShopCellOf(DearPotion), dearPotionsAt, split: false);
        ItemUi.SubmitCount(3);
        Answer(true);
        // 3 pieces at 600 cost 1800, and 77602 - 1800 = 75802. The price of 600 also decides the
        // next step.
        yield return ItemOp(() => Buys == 2 && Money == 75802, "the second purchase");
        Check(Items.At(dearPotionsAt)?.InfoIdx == DearPotion && Pieces(dearPotionsAt) == 3, $"3 x 8008 are not in cell {dearPotionsAt}");

        var requests = Shop.Buying.Requests;
        Order(DearPotion, 2, yes: false);
        // Nothing is expected to happen here, so there is no event to wait for; the pause gives a
        // request sent by mistake time to show in the counter.
        yield return Pause(0.3f);
        Check(Shop.Buying.Requests == requests && !Items.Busy, "a purchase went out although the question was answered with no");
        yield return Shot("bought");
    }

    private IEnumerator RunOutOfMoney()
    {
        Step("not enough money: the server sells what the money allows, then refuses (msg 117)");
        // 1000 pays for one piece at 600 and leaves 400, so of the five ordered one arrives and
        // the stack grows from 3 to 4.
        yield return SetMoney(1000);
        Order(DearPotion, 5);
        yield return ItemOp(() => Buys == 3 && Money == 400, "one of five pieces bought with 1000 won");
        Metric("partial_buy_text", Notice);
        Check(Pieces(dearPotionsAt) == 4, "the partial purchase did not add exactly one piece");

        Order(DearPotion, 1);
        // 400 is less than the 600 for a piece, yet the order still goes out and the server
        // refuses it. The client's own check of the purse is tested with the sword in BuySword.
        yield return ItemOp(() => Shop.Buying.LastError == 101, "MP_ITEM_BUY_NACK 101");
        Metric("no_money_text", Notice);
        Check(Notice == ItemDb.Msg(NoMoneyMessage) && Money == 400, $"refusal text for no money: '{Notice}'");
        yield return Shot("no_money", after: 0.3f);
        // A round sum for the sales that follow: their checks expect 500005 and then 500020.
        yield return SetMoney(500000);
    }

    private IEnumerator SellFromStack()
    {
        Step("sell: pieces of a stack (number box, question), a whole item dropped on the shop, a worn item");
        ItemUi.Selected = MaterialAt;
        Metric("sell_price_line", PriceLine(MaterialAt));
        Check(Bag.ItemAction(MaterialAt) == ItemDb.Msg(SellLabel) && PriceLine(MaterialAt) == GameLanguage.Fill(Txt.ShopSellPrice, "1"),
            "a bag item shows no sell button / sell price while the shop is open");
        yield return Shot("sell_tooltip", after: 0.3f);
        ItemUi.Selected = -1;

        Bag.OnItemActivate(MaterialAt);
        Check(ItemUi.CountOpen, "no number box for selling a stack");
        ItemUi.SubmitCount(5);
        Check(Sys.Question.ConfirmOpen, "no question before the sale");
        yield return Shot("sell_confirm", after: 0.3f);
        Answer(true);
        yield return ItemOp(() => Shop.Selling.Sold == 1, "MP_ITEM_SELL_ACK");
        Metric("sold_text", Notice);
        // The stack of 20 loses 5 pieces at 1 each, so 15 stay and the purse goes from 500000 to
        // 500005.
        Check(Pieces(MaterialAt) == 15 && Money == 500005 && Shop.Selling.LastGain == 5,
            $"after selling 5 of 20: stack {Pieces(MaterialAt)}, money {Money}");
        Check(Notice == ItemDb.Msg(SoldMessage, ItemDb.Name(Material), 5, "5"), $"sold text: '{Notice}'");
    }

    private IEnumerator DropOnShop()
    {
        // Dropping on the shop's special position means a sale. The headband is a single item, so
        // the question comes without a number box; it brings 15, from 500005 to 500020.
        Bag.OnItemMove(HeadbandAt, ShopPos.Drop, split: false);
        Check(AsksAtOnce, "a single item dropped on the shop must ask without a number box");
        Answer(true);
        yield return ItemOp(() => Shop.Selling.Sold == 2 && Items.At(HeadbandAt) == null && Money == 500020,
            "the headband sold for a quarter of its price");
        Metric("sold_equipment_text", Notice);

        var requests = Shop.Selling.Requests;
        Bag.OnItemMove(WeaponAt, ShopPos.Drop, split: false);
        // Checked without a wait: the refusal has to come from the client itself, with its own
        // text, no question and no request.
        Check(Shop.Selling.Requests == requests && !Sys.Question.ConfirmOpen && Notice == Txt.ShopSellWorn,
            "a worn item was not refused locally");
    }

    private IEnumerator OpenWeaponShop()
    {
        Step("close the shop: the Deal state ends; open the weapon dealer");
        var notifies = Npc.StateNotifies;
        Bag.OnShopClose();
        // Exactly one more state message must go out. None would leave the server thinking that
        // the deal goes on, and a second would be a repeat.
        Check(!Shop.IsOpen && !ItemUi.SideOpen && !Sync.InDeal && Npc.StateNotifies == notifies + 1,
            "closing the shop did not end the Deal state");
        yield return Warp(22800, 36650);
        yield return TalkTo(NpcWeapons, 15, "the weapon dealer");
        ClickLink(NpcLinkType.Open, 0);
        // Waits for the dealer's number rather than for an open window, so that the goods read
        // next belong to the weapon dealer.
        yield return Wait(() => Shop.Dealer == NpcWeapons, 6, "the weapon shop");
        Metric("weapon_goods", Shop.Goods.Count);
        yield return Shot("weapons", after: 0.8f);
        ItemUi.Selected = Shop.ShopCellOf(Sword);
        yield return Shot("weapon_tooltip", after: 0.3f);
        ItemUi.Selected = -1;
    }

    private IEnumerator BuySword()
    {
        Step("an item that does not stack: question at once (msg 167), a new item");
        // Kept from before the purchase, since the sword fills this cell and FreeCell then moves
        // on.
        var free = FreeCell;
        Choose(Sword);
        Check(AsksAtOnce, "a sword must ask at once, without a number box");
        Answer(true);
        // The sword costs 400: 500020 - 400 = 499620. It is the fourth confirmed purchase, as the
        // refused potion order didn't count.
        yield return ItemOp(() => Buys == 4 && Money == 499620, "the sword bought");
        Check(Items.At(free)?.InfoIdx == Sword, $"the sword is not in cell {free}");
        Metric("bought_single_text", Notice);

        Step("refusals: bag full (msg 354), price above the purse (msg 117, nothing sent)");
        Mock("fillbag 0");
        // The order must not go out before the client sees the full bag, or the sword could still
        // find a cell. The purse is still large here, so lack of room is the sole reason to
        // refuse.
        yield return Wait(() => FreeCell == -1, 6, "a full bag");
        Choose(DearSword);
        Answer(true);
        yield return ItemOp(() => Shop.Buying.LastError == 102, "MP_ITEM_BUY_NACK 102");
        Metric("bag_full_text", Notice);
        Check(Notice == ItemDb.Msg(NoRoomMessage), $"refusal text for a full bag: '{Notice}'");
        yield return Shot("bag_full", after: 0.4f);

        yield return SetMoney(100);
        var requests = Shop.Buying.Requests;
        Choose(DearSword);
        // Unlike the potion order with too little money, this one has to stop in the client: no
        // question opens, no request is counted and the message is there at once.
        Check(!Sys.Question.ConfirmOpen && Shop.Buying.Requests == requests && Notice == ItemDb.Msg(NoMoneyMessage),
            "a sword above the purse was not refused locally with msg 117");
    }

    private IEnumerator UseSelection()
    {
        // Four neighbouring cells, filled because BuySword leaves the bag full. The steps below
        // empty and refill them in a fixed order, so they depend on BuySword having run.
        const int Control = 1, Sold = 60, Swapped = 61, Discarded = 62, Elsewhere = 63;
        Step("sell a selected item, which ends the selection; a selected item that moves away is selected no more");
        var bag = ItemUi;
        bag.TestBagClick(Sold, Control);
        Bag.SellSelectedItems();
        yield return ItemOp(() => Items.At(Sold) == null, "the selected item sold");
        Check(bag.BagLocked.Count == 0, "the sold item's cell is still marked");

        bag.TestBagClick(Swapped, Control);
        bag.TestBagClick(Discarded, Control);
        // Cell 60 is free because its item has just been sold. The item selected in 61 moves there
        // and must lose its selection on the way.
        Bag.OnItemMove(Swapped, Sold, split: false);
        yield return ItemOp(() => Items.At(Swapped) == null, "a selected item moved");
        // An item that was not selected now lies in 61. If the selection stuck to the cell instead
        // of the item, this one would be discarded below.
        Bag.OnItemMove(Elsewhere, Swapped, split: false);
        yield return ItemOp(() => Items.At(Elsewhere) == null, "another in its place");

        HeroRecord.SafeStatic = SafeStatus.Locked;
        Bag.ClearSelectedItems();
        Check(!ItemUi.ConfirmOpen && Notice == ItemDb.Msg(SafeLockedMessage), "a locked safe lets the selected items go");
        // The status is static and outlasts this check, so it is put back before the next call;
        // otherwise the discard would be refused again.
        HeroRecord.SafeStatic = SafeStatus.NoSafe;
        Bag.ClearSelectedItems();
        yield return Shot("discard_selected", after: 0.3f);
        yield return Hand.Click(Need($"button {Txt.Yes}"));
        yield return ItemOp(() => Items.At(Discarded) == null, "the selected item discarded");
        yield return Pause(0.3f);
        // Just the item in 62 was still selected. Cells 60 and 61 hold the moved items and must be
        // full after the pause, which leaves time for a wrong discard to arrive.
        Check(Items.At(Sold) != null && Items.At(Swapped) != null, "an item that wasn't selected any more was discarded");
        // CompareAfterLogin expects this very sum. The mall in between takes its price from
        // GoldMoney, so the purse doesn't change there.
        yield return SetMoney(4321);
    }

    private IEnumerator CompareWithServer()
    {
        Step("compare with the mock; closing the inventory closes the shop");
        yield return NpcSnapshot();
        Metric("money_matches_mock", NpcSnap.Money == $"{Money}");
        Metric("items_match_mock", NpcSnap.Items == NpcItems());
        Check(NpcSnap.Money == $"{Money}", $"money: client {Money}, mock {NpcSnap.Money}");
        CheckSame(("client", NpcItems()), ("mock", NpcSnap.Items), "the items differ from the mock's");
        // Closing the inventory must close the shop and end the deal too. The mall step relies on
        // it, as it checks that no deal is on.
        ItemUi.ToggleInventory();
        Check(!Shop.IsOpen && !Sync.InDeal && !ItemUi.SideOpen, "closing the inventory did not close the shop");
    }

    private IEnumerator BuyInMall()
    {
        Step("item mall: buy from the second category outside Deal, verify the cash balance");
        Bag.OnOpenMall();
        var cell = Shop.ShopCellOf(MallStone);
        Check(Shop.MallOpen && cell >= 0 && !Sync.InDeal, "mall did not open independently");
        // The stone lies on another tab, so the tab is worked out from its cell and opened before
        // the purchase.
        Bag.OnShopTab(ShopPos.Tab(cell));
        Check(PriceLine(cell) == "ราคา 2 ZI Rada", "wrong mall price");
        var cash = Game.World!.GoldMoney;
        var bought = Buys;
        yield return null;

        var purchase = Find("Items/items/item mall/mall detail/button ซื้อ")?.Get<Button>();
        Check(purchase != null, "missing mall detail purchase button");
        purchase.Click();
        // Read before the amount is sent, because that closes the box. The debit follows from it:
        // 2 pieces at 2 cost 4, and without a number box one piece costs 2.
        var count = ItemUi.CountOpen ? 2 : 1;
        if (ItemUi.CountOpen) ItemUi.SubmitCount(count);
        Check(Sys.Question.ConfirmOpen, "missing mall confirmation");
        Answer(true);
        yield return Wait(() => Buys == bought + 1 && Game.World.GoldMoney == cash - 2 * count, 6, "mall buy ACK and currency debit");
        yield return Shot("mall");

        // Single throws unless exactly one button carries the caption, so a missing or doubled
        // button ends the scenario. From here on the mall is opened anew before each test, as each
        // test closes it.
        Trigger(NodePath.ButtonsSaying(Need("Items/items/hud buttons"), Txt.BtnCharacter + " ").Single());
        Check(!Shop.MallOpen && ItemUi.EquipmentOpen, "the character's page didn't take the mall's place");
        Bag.OnOpenMall();
        yield return Hand.Press(Key.I);
        Check(!Shop.MallOpen && ItemUi.InventoryOpen, "the bag didn't take the mall's place");
        Bag.OnOpenMall();
        Trigger(NodePath.ButtonsSaying(Need("Items/items/hud buttons"), "ไอเทมมอล").Single());
        Check(!Shop.MallOpen && !ItemUi.InventoryOpen, "the dock's button didn't close the mall");
        Metric("buy_requests", Shop.Buying.Requests);
        Metric("sell_requests", Shop.Selling.Requests);
        Metric("buys_confirmed", Buys);
        Metric("sells_confirmed", Shop.Selling.Sold);
        Metric("state_notifies", Npc.StateNotifies);
        Metric("item_messages_guarded", Items.Guarded);
        WorldMetrics();
    }

    private IEnumerator CompareAfterLogin()
    {
        Step("log in again: the game-in burst must equal the local state");
        // Taken before the login, since the new session replaces the local state with what the
        // server sends.
        var before = ItemSnapshot();
        yield return LogInAgain();
        Metric("items_match_after_relogin", ItemSnapshot() == before);
        Metric("money_after_relogin", Money);
        CheckSame(("before", before), ("after", ItemSnapshot()), "the items after the re-login differ");
        Check(Money == 4321, $"money after the re-login: {Money}");
        ItemUi.ToggleInventory();
        yield return Shot("after_relogin", after: 1.5f);
        ItemUi.CloseWindows();
    }

    /// <summary>
    /// The price is expected in the tooltip's last line. An empty tooltip gives an empty text, so a
    /// check on it fails with its own message instead of an exception.
    /// </summary>
    private static string PriceLine(int pos) => Bag.ItemTip(pos) is [.., var last] ? last.Text : "";

    private static void Choose(int good) => Bag.OnItemActivate(Shop.ShopCellOf(good));

    private static void Answer(bool yes) => Sys.Question.AnswerConfirm(yes);

    /// <summary>
    /// Meant for goods that stack: the amount goes straight to the number box, which a single item
    /// doesn't open. Nothing is awaited here, so the caller has to wait for the answer.
    /// </summary>
    private static void Order(int good, int count, bool yes = true)
    {
        Choose(good);
        ItemUi.SubmitCount(count);
        Answer(yes);
    }
}
