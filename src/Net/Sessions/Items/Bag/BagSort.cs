namespace VQ.Net;

/// <summary>Puts a bag in order: one page by a series of moves, or all of it by the server.</summary>
internal sealed class BagSort(ItemSession items) : ItemFeature(items)
{
    private const int MallPages = 2, MallPageCells = 40;
    private const int TidyLength = 6991, TidyCells = 80;
    private const int Tidied = 2330, TidySound = 58;

    private readonly PendingRequest<MSG_DWORD> tidying = new(items.Client.PendingRequests, "the bag's new order");
    private int sortPage = -1; // the first slot of the page being sorted
    private int sortCount = ItemTable.TabCells;
    private long tidyUntil; // ms; before that the server refuses another tidy

    public int TidyDelaySeconds
    {
        get
        {
            var left = tidyUntil - NetClock.Now();
            return left <= 0 ? 0 : (int)(left / 1000) + 1;
        }
    }

    public void SortBagPage(int page)
    {
        if (page is >= 0 and < ItemTable.Tabs) Start(page * ItemTable.TabCells, ItemTable.TabCells);
    }

    public void SortMallPage(int page)
    {
        if (page is >= 0 and < MallPages) Start(ItemTable.ShopInvenStart + page * MallPageCells, MallPageCells);
    }

    /// <summary>Brings the lowest item number to the first cell that does not hold it yet.</summary>
    public void Continue()
    {
        int start = sortPage, end = start + sortCount;
        if (start < 0) return;
        Stop();
        for (var cell = start; cell < end; cell++)
        {
            var best = cell;
            for (var other = cell + 1; other < end; other++)
                if (Rank(other) < Rank(best)) best = other;
            if (best == cell) continue;
            if (Items.Move(best, cell)) sortPage = start;
            return;
        }
    }

    public void OnMoved(bool asAsked)
    {
        if (asAsked && !Items.Busy) Continue();
        else Stop();
    }

    public void Stop() => sortPage = -1;

    public void ForgetTidy() => tidyUntil = 0;

    /// <summary>Items may lie elsewhere on the server than in this bag.</summary>
    public bool Tidying => tidying.Waiting;

    /// <summary>A craft names its items by their slots.</summary>
    public bool TidySyn()
    {
        var request = new MSG_DWORD { dwData = Magic };
        if (Game.Craft.Busy || !Send(MP.ITEMEXT, P.MP_ITEMEXT_TIDY_SYN, request)) return false;
        tidying.Begin(request, Items.AnswerTimeoutMs, _ => Items.OnUnanswered(ItemOp.None));
        return true;
    }

    public void OnTidyRefused() => tidying.Complete();

    /// <param name="start">First slot of the range that the server has sorted.</param>
    public void OnTidied(Packet p, ByteReader r, int start)
    {
        if (p.Length < TidyLength) return;
        if ((ReadSortedItems(r, start, skip: 0) ?? ReadSortedItems(r, start, skip: sizeof(ushort))) is not { } sorted)
        {
            Game.Connection.Log($"the bag was tidied, but its new order can't be read ({p.Length} bytes): it stays as it was");
            return;
        }
        Slots.Clear(start, start + TidyCells);
        Slots.Store(sorted);
        if (start == ItemTable.InventoryStart)
        {
            tidying.Complete(); // an answer that can't be read doesn't end the wait: where the items lie stays unknown
            if (r.Remaining >= sizeof(ushort)) tidyUntil = NetClock.Now() + r.U16() * 1000L;
        }
        Items.Notices.Say(Tidied);
        Items.Notices.Sound(TidySound);
        Items.Touch();
    }

    /// <summary>
    /// Reads the items. Some servers send two bytes before them, so null is returned when the slots that were read make no sense.
    /// </summary>
    private static ITEMBASE[]? ReadSortedItems(ByteReader r, int start, int skip)
    {
        var first = r.Position;
        r.Position = first + skip;
        var items = Wire.ReadArray(r, TidyCells, ITEM_TOTALINFO.NewItem);
        var places = new HashSet<int>();
        if (items.All(Fits)) return items;
        r.Position = first;
        return null;

        bool Fits(ITEMBASE item) => item.IsEmpty
            ? item.wIconIdx == 0
            : item.Position >= start && item.Position < start + TidyCells && places.Add(item.Position);
    }

    private void Start(int firstCell, int cells)
    {
        if (Items.Busy) return;
        sortPage = firstCell;
        sortCount = cells;
        Continue();
    }

    // Empty cells sort last.
    private int Rank(int pos) => Slots.At(pos)?.wIconIdx ?? int.MaxValue;
}
