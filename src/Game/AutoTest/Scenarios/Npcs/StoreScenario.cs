/*
 * Takes the warehouse through deposits, withdrawals, money, buying a page and refusals, with the
 * mock server answering. The steps share one account and build on each other: cells emptied early,
 * the purse and the number of pages are all expected later. Moves go through the bag's handlers
 * and are awaited with ItemOp, while refusals are read from counters and the notice. The bag's
 * cells and the warehouse's are numbered in one row, with the warehouse from 90 on and 30 cells to
 * a page. Finally the state is compared with the mock and, after a new login, with itself.
 */
using System.Collections;
using VQ.Game.Systems;

namespace VQ.Game.AutoTests;

/// <summary>Items and money go into the warehouse and out of it, a page is bought, and all of it is there after a new login.</summary>
[Plays("store", Limit = 300)]
internal sealed class StoreScenario : PeopleScenario
{
    private const int Potion = 8000, OtherPotion = 8007, Material = 50049, Necklace = 55910;
    private const int TooPoorMessage = 50, PageBoughtMessage = 152;

    private static Warehouse Store => Sys.Store;

    /// <summary>
    /// The number of pages owned, which the server can change in play; it is not the page on show,
    /// which Store.Page counts from 0.
    /// </summary>
    private static int Pages => Game.World!.WarehousePages;

    protected override IEnumerator Play()
    {
        yield return EnterForNpc();
        Metric("pages_at_game_in", Pages);
        Check(Pages == 2 && NpcDb.WarehousePagePrice(3) == 500_000 && NpcDb.WarehouseMaxMoney(2) == 100_000_000,
            "pages / price table are not what this scenario expects");
        yield return Open();
        yield return Deposit();
        yield return WithdrawAndTurnPages();
        yield return MoveMoney();
        yield return BuyPage();
        yield return OwnNoPage();
        yield return MoveFromAfar();
        yield return CompareAndClose();
        yield return CompareAfterLogin();
        yield return LeaveToSelect();
        yield return Logout();
    }

    private IEnumerator Open()
    {
        Step("talk to the keeper, open the warehouse: the item list is asked for once");
        yield return TalkToKeeper();
        yield return Shot("talk", after: 0.4f);
        ClickLink(NpcLinkType.Open, 0);
        yield return Wait(() => Store.IsOpen && Npc.WarehouseLoaded, 8, "MP_ITEM_PYOGUK_ITEM_INFO_ACK and the warehouse window");
        // Besides the windows this checks that the list was asked for once; a second request would
        // mean that opening the warehouse loads it twice.
        Check(!Talk.TalkOpen && ItemUi is { InventoryOpen: true, SideOpen: true } && Sync.InDeal && Npc.WarehouseRequests == 1,
            "warehouse open: talk window gone, inventory open, Deal kept, one list request");
        yield return Shot("open", after: 0.6f);
    }

    private IEnumerator Deposit()
    {
        Step("deposit: the action of a bag item, a drag onto a cell, a stack onto its stack, a swap");
        Check(Bag.ItemAction(0) == Txt.StoreDeposit, "a bag item has no deposit action while the warehouse is open");
        Bag.OnItemActivate(0);
        // With no target given, the item goes to the first free cell of the open page, here 90.
        yield return ItemOp(() => Holds(90, Potion) && Items.At(0) == null, "8000 x 5 in the first cell (90)");
        Move(6, 95);
        yield return ItemOp(() => Holds(95, Necklace), "the necklace in cell 95");
        Bag.OnItemActivate(1);
        // The 3 potions from cell 1 join the 5 in cell 90. A result of 8 in one cell tells a merge
        // from a move to the next free cell.
        yield return ItemOp(() => Items.At(1) == null && Pieces(90) == 8,
            "the second potion stack merged onto the one in the warehouse (MP_ITEM_COMBINE_SYN)");
        Move(2, 90);
        // The other potion can't merge with the stack in 90, so the two change places and all 8
        // potions land in bag cell 2.
        yield return ItemOp(() => Holds(90, OtherPotion) && Items.At(2) is { InfoIdx: Potion } && Pieces(2) == 8,
            "a bag item dropped on a taken cell: the two swap");

        ItemUi.Selected = 95;
        Check(ItemUi.TooltipShown && Bag.ItemAction(95) == Txt.StoreWithdraw && !Bag.ItemCanDiscard(95),
            "a warehouse item must offer withdraw and no discard");
        yield return Shot("items", after: 0.4f);
        ItemUi.Selected = -1;
    }

    private IEnumerator WithdrawAndTurnPages()
    {
        Step("withdraw; second page; a page that is not owned; items that may not go in");
        // Read before the withdrawal, because the necklace is expected in this very cell and fills
        // it.
        var free = Items.FirstFree(0, 80);
        Bag.OnItemActivate(95);
        yield return ItemOp(() => Items.At(95) == null && Holds(free, Necklace), "the necklace back in the bag");

        // Pages are counted from 0 in these calls, so 1 opens the second page, whose first cell is
        // 120.
        Bag.OnStorePage(1);
        Check(Store.Page == 1, "page 2 did not open");
        Move(3, 120);
        yield return ItemOp(() => Holds(120, Material), "the material stack on page 2 (cell 120)");
        yield return Shot("page2", after: 0.4f);

        var moves = Store.Moves;
        Bag.OnStorePage(2);
        Check(Store.Page == 1 && Notice == Txt.StorePageLocked, "page 3 opened without being owned");
        Move(81, 121);
        // The item in 81 is worn. It has to be refused without a request, so the counter of moves
        // must stand still; it is taken before both refusals for that reason.
        Check(Store.Moves == moves && Notice == Txt.StoreMoveOnlyBag, "a worn item went straight into the warehouse");
        Bag.OnStorePage(0);
    }

    private IEnumerator MoveMoney()
    {
        Step("money: deposit and withdraw through the number box");
        Bag.OnStoreMoney(deposit: true);
        Check(ItemUi.CountOpen, "no number box for the deposit");
        yield return Shot("money_box", after: 0.3f);
        ItemUi.SubmitAmount(30_000);
        // 77777 - 30000 = 47777 in the purse. Both sums are awaited together, so money that leaves
        // one side without reaching the other fails the step.
        yield return Wait(() => Npc.WarehouseMoney == 30_000 && Money == 47_777, 6, "30 000 deposited");
        Bag.OnStoreMoney(deposit: false);
        ItemUi.SubmitAmount(10_000);
        // 10000 come back: 20000 stay in the warehouse and 57777 are in the purse, too little for
        // the page at 500000 in the next step.
        yield return Wait(() => Npc.WarehouseMoney == 20_000 && Money == 57_777, 6, "10 000 withdrawn");
        yield return Shot("money", after: 0.3f);
    }

    private IEnumerator BuyPage()
    {
        Step("price list; buy page 3: msg 50 without the money, msg 152 with it");
        Bag.OnStoreList(list: true);
        Check(Store.ListMode, "the price list did not open");
        yield return Shot("price_list", after: 0.3f);
        Bag.OnStoreBuyPage();
        Check(Sys.Question.ConfirmOpen, "no question before buying a page");
        yield return Shot("buy_confirm", after: 0.3f);
        Sys.Question.AnswerConfirm(true);
        Metric("page_no_money_text", Notice);
        // Read straight after the yes with no wait in between, so the refusal must come from the
        // client itself.
        Check(Notice == ItemDb.Msg(TooPoorMessage) && Pages == 2, $"buying page 3 with 57 777 won: '{Notice}'");

        // Enough for page 3 at 500000, with 2100000 left over. CompareAfterLogin expects that rest
        // again, so nothing later may touch the purse.
        yield return SetMoney(2_600_000);
        Bag.OnStoreBuyPage();
        Sys.Question.AnswerConfirm(true);
        Bag.OnStoreBuyPage(); // asks about page 3 once more, since the answer hasn't come
        yield return Wait(() => Pages == 3 && Money == 2_100_000, 6, "MP_PYOGUK_BUY_ACK { 3 }");
        Metric("page_bought_text", Notice);
        Check(Notice == ItemDb.Msg(PageBoughtMessage), $"page bought text: '{Notice}'");
        // Answers the question that was put while the first purchase was still under way. Page 3
        // has come by now, so this late yes must not count for the next page.
        Sys.Question.AnswerConfirm(true);
        yield return Pause(0.5f);
        Check(Pages == 3 && Money == 2_100_000, "a yes to page 3 has bought page 4");
        Bag.OnStorePage(2);
        Check(Store is { Page: 2, ListMode: false }, "page 3 does not open after it was bought");
        Move(4, 150);
        yield return ItemOp(() => Items.At(150) != null, "an item on the new page (cell 150)");
        yield return Shot("page3", after: 0.3f);

        Step("what is double-clicked before the answer has come goes as well, and a second double click takes nothing back");
        // The first three filled cells from 8 to 27. They are stored in an array at once, because
        // the moves below change what the cells hold.
        int[] jewels = [.. Enumerable.Range(8, 20).Where(pos => Items.At(pos) != null).Take(3)];
        // Goes through the three cells twice without waiting, so the second round meets items
        // whose move has not been answered yet.
        foreach (var pos in (int[])[.. jewels, .. jewels]) Bag.OnItemActivate(pos);
        yield return ItemOp(() => jewels.All(pos => Items.At(pos) == null), "three things in the warehouse");
        yield return Pause(0.5f);
        // Page 3 covers the cells 150 to 179. One item was moved there before and three follow, so
        // 4 must be there; fewer would mean that a second click fetched one back.
        Check(Items.All.Count(item => item.Position is >= 150 and < 180) == 4, "a thing has come back from the warehouse");
    }

    private IEnumerator OwnNoPage()
    {
        Step("an account without a page sees the price list only (test: pages 0)");
        Mock("pages 0");
        yield return Wait(() => Pages == 0, 5, "test: no pages");
        yield return Shot("no_page", after: 0.4f);
        // The three pages have to be given back: the later comparisons expect 3, and the next step
        // uses the warehouse again.
        Mock("pages 3");
        yield return Wait(() => Pages == 3, 5, "test: three pages again");
        Bag.OnStorePage(0);
    }

    private IEnumerator MoveFromAfar()
    {
        Step("away from the keeper the server refuses (code 2): own text");
        yield return Warp(17800, 35400);
        // Taken before the move, so that the wait sees this refusal and not an earlier one.
        var errors = Bag.Results.ItemErrors;
        Move(7, 91);
        yield return ItemOp(() => Bag.Results.ItemErrors == errors + 1,
            "MP_ITEM_ERROR_NACK for a warehouse move 6 600 units from the keeper");
        var code = Bag.Results.LastItemError;
        Metric("far_refusal_code", code);
        Check(code == 2 && Notice == Txt.StoreRefused, $"refusal away from the keeper: code {code}, text '{Notice}'");
        // Back at the keeper, so the rest of the scenario isn't played out of reach.
        yield return WarpToKeeper();
    }

    private IEnumerator CompareAndClose()
    {
        Step("compare with the mock; close");
        // The snapshot has to arrive before its fields are read. They are texts, which is why the
        // client's numbers are turned into text for the comparison.
        yield return NpcSnapshot();
        bool samePurse = NpcSnap.Money == $"{Money}", sameStored = NpcSnap.StoreMoney == $"{Npc.WarehouseMoney}";
        Metric("money_matches_mock", samePurse);
        Metric("warehouse_money_matches_mock", sameStored);
        Metric("items_match_mock", NpcSnap.Items == NpcItems());
        Check(samePurse && sameStored && NpcSnap.Pages == "3",
            $"money / warehouse money / pages differ from the mock: {NpcSnap.Money} {NpcSnap.StoreMoney} {NpcSnap.Pages}");
        CheckSame(("client", NpcItems()), ("mock", NpcSnap.Items), "bag + warehouse differ from the mock's");

        var notifies = Npc.StateNotifies;
        Bag.OnStoreClose();
        Check(!Store.IsOpen && !ItemUi.SideOpen && !Sync.InDeal && Npc.StateNotifies == notifies + 1,
            "closing the warehouse did not end the Deal state");
        Metric("store_moves", Store.Moves);
        Metric("money_requests", Store.MoneyRequests);
        Metric("warehouse_list_requests", Npc.WarehouseRequests);
        Metric("item_messages_guarded", Items.Guarded + Npc.Guarded);
        WorldMetrics();
    }

    private IEnumerator CompareAfterLogin()
    {
        Step("log in again: the warehouse of the account comes back as it was");
        // Both values are kept from before the login, as the new session starts without the
        // warehouse's list.
        var before = NpcItems();
        var stored = Npc.WarehouseMoney;
        yield return LogInAgain();
        Check(!Npc.WarehouseLoaded && Pages == 3, $"a new session: the list must be unknown, pages 3 (got {Pages})");
        yield return Pause(1.5f);
        // The list is loaded when the warehouse opens, so the items can be compared only after
        // this.
        yield return OpenStoreFromKeeper();
        Metric("warehouse_matches_after_relogin", NpcItems() == before);
        CheckSame(("before", before), ("after", NpcItems()), "bag + warehouse after the re-login differ");
        Check(Npc.WarehouseMoney == stored && Money == 2_100_000, $"money after the re-login: purse {Money}, warehouse {Npc.WarehouseMoney}");
        yield return Shot("after_relogin", after: 0.8f);
        Bag.OnStoreClose();
    }

    /// <summary>
    /// Moves the whole stack without a number box. The cells may lie in the bag or in the
    /// warehouse, so one call covers both directions; the caller waits for the result.
    /// </summary>
    private static void Move(int from, int to) => Bag.OnItemMove(from, to, split: false);
}
