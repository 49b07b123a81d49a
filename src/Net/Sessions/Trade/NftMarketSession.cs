/*
 * Loads the coin market's listings and buys one of them at a time. Refresh asks for the first
 * page, and OnPage asks for the next after each full page, so the list grows without further
 * calls. Buy sends a listing's id with its price and begins a wait that OnResult or the timeout
 * ends, leaving the outcome in LastResult. The list and the purchase have separate waits, but
 * Refresh refuses while a purchase is open.
 */
namespace VQ.Net;

/// <summary>The coin market: its listings, loaded page by page, and one purchase at a time.</summary>
public sealed class NftMarketSession(GameClient game) : GameSession(game)
{
    public const int ListSyn = 240, ListAck = 241, BuySyn = 242, BuyAck = 243;
    public const int NoResult = -1, Ok = 0, Closed = 1, Own = 2, VqShort = 3, BagFull = 4, Declined = 5, Busy = 6, NoAnswer = 7;
    /// <summary>
    /// 25 pages of 8 make at most 200 listings.
    /// </summary>
    public const int GoodsSize = 285, PageSize = 8, MaxPages = 25;

    /// <summary>
    /// A page with 3 listings must be 111 + 3 * 285 = 966 bytes long.
    /// </summary>
    private const int EmptyPageLength = 111, ResultLength = 406;

    private readonly List<MarketListing> rows = [];
    private readonly PendingRequest<MSGBASE> list = new(game.PendingRequests, "the coin market's list");
    private readonly PendingRequest<MarketListing> purchase = new(game.PendingRequests, "a purchase at the coin market");
    private int pages;

    public IReadOnlyList<MarketListing> Listings => rows;
    public bool Loading => list.Waiting;
    public MarketListing? Buying => purchase.Request;
    /// <summary>A page of the list has not come, so it may lack listings.</summary>
    public bool Incomplete { get; private set; }
    public int LastResult { get; private set; } = NoResult;
    public MarketListing? LastBought { get; private set; }
    public int Version { get; private set; }

    public bool Refresh()
    {
        // The old rows are cleared only once the request is out, so a failed call leaves the list
        // as it was.
        if (Buying != null || !Send(ListSyn, 0, 0)) return false;
        rows.Clear();
        pages = 0;
        Version++;
        return true;
    }

    public bool Buy(MarketListing? listing)
    {
        // The pattern refuses null as well as the hero's own listing.
        if (listing is not { Mine: false } || Buying != null || !Send(BuySyn, listing.Id, listing.Price)) return false;
        purchase.Begin(listing, PendingRequests.AnswerMs, _ => ShowResult(NoAnswer, null));
        // Wipes the outcome of the previous purchase while this one is open.
        ShowResult(NoResult, null);
        return true;
    }

    public void GiveUp()
    {
        // LastResult changes only if there was a purchase to abandon.
        if (purchase.Abandon() != null) LastResult = NoAnswer;
        list.Complete();
        Version++;
    }

    public void ClearResult()
    {
        if (LastResult != NoResult) ShowResult(NoResult, null);
    }

    public void Reset()
    {
        rows.Clear();
        pages = 0;
        list.Cancel();
        Incomplete = false;
        purchase.Cancel();
        ShowResult(NoResult, null);
    }

    public bool Receive(Packet p)
    {
        if (p.Category != MP.ITEMEXT || !InWorld || p.Protocol is not (ListAck or BuyAck)) return false;
        if (p.Protocol == ListAck) OnPage(p);
        else if (p.Length == ResultLength) OnResult(p.Read(new MarketPurchase()));
        // True means that the packet belonged to this session, even if its length was wrong and it
        // was dropped.
        return true;
    }

    protected internal override void EnterWorld(SEND_HERO_TOTALINFO hero) => Reset();

    private void OnPage(Packet p)
    {
        int count = p.AfterObject().U16();
        // The length must fit the count exactly. This is checked before the page is read, so a
        // wrong count never reaches the rows.
        if (count > PageSize || p.Length != EmptyPageLength + count * GoodsSize) return;
        var page = p.Read(new MarketPage()).Listings;
        foreach (var listing in page)
        {
            KeepRecords(listing);
            // Skips a listing already in the list, so pages that overlap don't show it twice.
            if (!listing.Item.IsEmpty && !rows.Exists(row => row.Id == listing.Id)) rows.TryAddBounded(listing);
        }
        // Must come before the Send below, which begins the same wait again for the next page.
        list.Complete();
        Incomplete = false;
        // A full page suggests that more follow, so the last id is sent as the place to go on
        // from. A page with fewer than 8 ends the loading, as does the 25th full one.
        if (count == PageSize && ++pages < MaxPages) Send(ListSyn, page[^1].Id, 0);
        Version++;
    }

    private void OnResult(MarketPurchase m)
    {
        var awaited = Buying?.Id == m.ListingId;
        // An answer for a purchase no longer awaited counts only if it is Ok, and then only if
        // CompleteMatching still finds that listing. A late refusal is dropped.
        if (!awaited && m.Result != Ok || purchase.CompleteMatching(listing => listing.Id == m.ListingId) == null) return;
        // Closed removes the row as well, so a listing that has ended can't be chosen again.
        if (m.Result is Ok or Closed) rows.RemoveAll(row => row.Id == m.ListingId);
        if (m.Result == Ok)
        {
            KeepRecords(m.Bought);
            // The server's balance replaces the old one; no price is subtracted here.
            Game.World!.GoldMoney = m.Balance;
            Game.Items.ApplyInventoryTransfer(m.Bought.Item, m.Bought.Item.Position, deposit: false);
        }
        // Results 0 to 6 are shown as they are. From 7 on they become Declined, because 7 is
        // NoAnswer, which the session sets itself.
        ShowResult(m.Result < NoAnswer ? (int)m.Result : Declined, m.Result == Ok ? m.Bought : null);
    }

    private void ShowResult(int result, MarketListing? bought)
    {
        LastResult = result;
        LastBought = bought;
        Version++;
    }

    private void KeepRecords(MarketListing listing)
    {
        var records = Game.Items.Records;
        records.Add(listing.Option);
        records.Add(listing.Rare);
        records.Add(listing.Stones);
    }

    private bool Send(int protocol, uint listing, uint price)
    {
        var request = new MSG_DWORD2 { dwObjectID = HeroId, dwData1 = listing, dwData2 = price };
        if (!InWorld || !Game.Send(MP.ITEMEXT, protocol, request)) return false;
        // Buy begins its own wait, so only list requests go on from here.
        if (protocol != ListSyn) return true;
        Incomplete = false;
        list.Begin(request, PendingRequests.AnswerMs, _ =>
        {
            Incomplete = true;
            Version++;
        });
        return true;
    }
}
