/*
 * Keeps the state of the warehouse window and turns the player's clicks into requests to the NPC
 * session. Open shows the window at once when the contents are loaded or the hero owns no page.
 * Otherwise RequestContents sets Waiting, and the session's answer ends the wait through OnReady
 * or OnNoAnswer, which Bind must have subscribed before. Item moves go to WarehouseMoves, which
 * reads the open state, page and page count back through the hub.
 */
using VQ.Net;
using static VQ.UiKit.GameText;

namespace VQ.Game.Systems;

/// <summary>The hero's warehouse beside the bag: a page of its items, or the list of pages that one can buy.</summary>
public sealed class Warehouse(GameSystems hub)
{
    private const int RemoteKeeper = 79; // whom a scroll asks, from anywhere
    private const string WithdrawalRefused = "[โกดังฝากของ] เบิกเงินไม่ได้ในขณะนี้";

    // Numbered messages
    private const int TooPoorForPage = 50, NoMoney = 117, NoMore = 130, PageBought = 152, AskPage = 196;
    private const int DepositTitle = 230, WithdrawTitle = 231, AllPagesBought = 308;

    private readonly WarehouseMoves moves = new(hub);
    /// <summary>
    /// Kept after Open, because later clicks on a page may call RequestContents again, which picks
    /// the keeper by it and skips the village check.
    /// </summary>
    private bool remote;

    public bool IsOpen { get; private set; }

    public bool ListMode { get; private set; }

    /// <summary>It opens when its contents have come.</summary>
    public bool Waiting { get; private set; }

    public int Page { get; private set; }

    /// <summary>How many the hero owns.</summary>
    public int Pages => Math.Max(0, hub.Game?.World?.WarehousePages ?? 0);

    public int Moves => moves.Sent;

    /// <summary>
    /// Counts attempts, even those for which the session returns false.
    /// </summary>
    public int MoneyRequests { get; private set; }

    private NpcSession Npc => hub.Game!.Npc;

    /// <param name="remote">Whether a scroll has opened it, which works anywhere, and not a warehouse keeper.</param>
    public void Open(bool remote)
    {
        this.remote = remote;
        if (Npc.WarehouseLoaded || Pages == 0) ShowStore(list: Pages == 0);
        else if (RequestContents()) hub.Talk.Close();
    }

    /// <summary>
    /// Starts at page 0 each time, so a click on another page that first had to fetch the contents
    /// ends on the first page.
    /// </summary>
    public void ShowStore(bool list)
    {
        IsOpen = true;
        ListMode = list;
        Waiting = false;
        Page = 0;
        hub.Shop.Forget();
        hub.Talk.Close();
        hub.Deals.ShowSideWindow();
    }

    public void Move(int from, int to) => moves.Move(from, to);

    public void Activate(int pos) => moves.Activate(pos);

    /// <summary>
    /// Pages count from 0 here: with 2 owned, 0 and 1 can be opened and 2 is refused as locked.
    /// </summary>
    public void OnStorePage(int page)
    {
        if (!IsOpen) return;
        if (page >= Pages) Say(Txt.StorePageLocked);
        else if (!Npc.WarehouseLoaded) RequestContents();
        else
        {
            Page = page;
            OnStoreList(list: false);
        }
    }

    public void OnStoreList(bool list)
    {
        // The list can be shown without an owned page or loaded contents; the item view needs
        // both.
        if (!IsOpen || !list && Pages == 0) return;
        if (!list && !Npc.WarehouseLoaded)
        {
            RequestContents();
            return;
        }
        ListMode = list;
        hub.Deals.TurnPage();
    }

    /// <param name="deposit">True to deposit money, false to withdraw it.</param>
    public void OnStoreMoney(bool deposit)
    {
        if (!IsOpen || hub.Blocked()) return;
        long most = deposit ? hub.Game!.World!.Money : Npc.WarehouseMoney;
        if (Pages == 0) Say(Txt.StoreNoPage);
        else if (most == 0) Say(deposit ? Msg(NoMoney, Txt.ShopNoMoney) : Msg(NoMore, Txt.StoreDepositFull));
        else if (deposit) hub.ItemUi.AskAmount(Label(DepositTitle, Txt.StoreDepositTitle), most, 1, n => MoveMoney(Npc.Deposit, n), null);
        else hub.ItemUi.AskAmount(Label(WithdrawTitle, Txt.StoreWithdrawTitle), most, 1, n => MoveMoney(Npc.Withdraw, n), null);
    }

    public void OnStoreBuyPage()
    {
        if (!IsOpen || hub.Blocked()) return;
        if (Pages >= NpcSession.WarehouseTabs)
        {
            Say(Msg(AllPagesBought, Txt.StoreAllPages));
            return;
        }
        // The request names neither, and an earlier purchase may still be on its way.
        var (page, price) = NextPage();
        // The offer compares page and price again when the player says yes. With 2 pages owned it
        // stands for page 3; if an earlier purchase arrives meanwhile, NextPage gives 4, the terms
        // differ and nothing is sent.
        var offer = Offer.Of(NextPage, _ => Npc.BuyWarehousePage());
        hub.Question.Ask(Fmt(AskPage, Txt.StoreBuyAsk, page, Num(price)), () =>
        {
            if (hub.Game?.World?.Money < price) OnBuyRefused();
            else offer.Accept();
        });
    }

    public void OnStoreClose()
    {
        if (IsOpen || Waiting) hub.Deals.End();
    }

    internal void Bind(NpcSession npc)
    {
        npc.WarehouseReady += OnReady;
        npc.WarehouseNoAnswer += OnNoAnswer;
        npc.WarehouseMoneyChanged += (_, _) => hub.InvalidateItems();
        npc.DepositRefused += () => Say(Msg(NoMore, Txt.StoreDepositFull));
        npc.WithdrawalRefused += () => Say(WithdrawalRefused);
        npc.WarehouseBought += OnBought;
        npc.WarehouseBuyRefused += OnBuyRefused;
    }

    internal void Forget() => IsOpen = ListMode = Waiting = remote = false;

    private (int Page, long Price) NextPage() => (Pages + 1, NpcDb.WarehousePagePrice(Pages + 1));

    /// <returns>Whether they are on their way.</returns>
    private bool RequestContents()
    {
        if (!remote && hub.Game!.World is not { IsVillage: true })
        {
            hub.Talk.Refuse(Txt.StoreNotVillage);
            return false;
        }
        if ((remote ? RemoteKeeper : hub.Talk.Target?.Unique) is not { } keeper) return false;
        // A request that is already pending counts too, so opening again waits for that same
        // answer.
        if (Npc.RequestWarehouse(keeper) || Npc.WarehousePending) Waiting = true;
        return Waiting;
    }

    private void MoveMoney(Func<uint, bool> request, long amount)
    {
        // The amount is entered in a prompt, and the window may have closed before this runs.
        if (!IsOpen || amount <= 0) return;
        MoneyRequests++;
        request((uint)amount);
    }

    private void OnReady()
    {
        // Contents that come after Forget has cleared Waiting don't bring the window back.
        if (Waiting) ShowStore(list: false);
    }

    private void OnNoAnswer()
    {
        if (!Waiting) return;
        hub.Talk.Notice(Txt.StoreNoAnswer);
        hub.Deals.End();
    }

    private void OnBought(int pages)
    {
        Say(Msg(PageBought, Txt.StoreBought));
        // An open window turns to the list of pages; a closed one keeps the mode off.
        ListMode = IsOpen;
    }

    private void OnBuyRefused() => Say(Msg(TooPoorForPage, Txt.StoreNoMoney));

    private void Say(string text) => hub.SystemLine(text);
}
