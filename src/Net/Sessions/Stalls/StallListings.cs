/*
 * Keeps what the open stall sells and what it wants, in two different shapes. Items on sale form a
 * dense list in which Slot equals the index; wanted items sit in a fixed array where null is a
 * free cell. StallSession changes both as packets arrive. Linked is counted apart from them:
 * adding a listing doesn't raise it, but removing one lowers it.
 */
namespace VQ.Net;

/// <summary>The listings of the open stall.</summary>
internal sealed class StallListings
{
    private readonly List<StallListing> sell = [];
    private readonly StallListing?[] buy = new StallListing?[StallSession.BuyCells];

    public IReadOnlyList<StallListing> Sell => sell;
    public IReadOnlyList<StallListing?> Buy => buy;

    /// <summary>How many the hero has registered, those that wait for their answer included.</summary>
    public int Linked { get; private set; }

    public void Link() => Linked++;

    /// <summary>
    /// Stops at 0, because removals seen by a guest come here too, and Load and Add count nothing.
    /// </summary>
    public void Unlink() => Linked = Math.Max(0, Linked - 1);

    public StallListing? ByDb(uint db)
    {
        foreach (var listing in sell)
            if (listing.Item.dwDBIdx == db) return listing;
        return null;
    }

    /// <summary>
    /// The slot is tested as a long before it is used as an index; a slot out of range gives null,
    /// just like a free cell.
    /// </summary>
    public StallListing? Wanted(long slot) => slot is >= 0 and < StallSession.BuyCells ? buy[slot] : null;

    public void Clear()
    {
        sell.Clear();
        Array.Clear(buy);
        Linked = 0;
    }

    /// <summary>
    /// Adds to what is there, so old listings must be cleared before. Entries 0 and 2 on sale
    /// become slots 0 and 1, while wanted ones keep 0 and 2.
    /// </summary>
    public void Load(StallContents stall)
    {
        foreach (var (slot, entry) in stall.Entries.Index())
        {
            if (!entry.Present) continue;
            // For a wanted item the entry's flag means hidden; AddWanted itself sets Published.
            if (stall.Kind == StallSession.KindBuy)
                AddWanted(slot, entry.ToItem(), entry.Price, entry.Gold, entry.Volume)?.Hidden = entry.Published;
            else
                Add(entry.ToItem(), entry.Price, entry.Gold, entry.Volume)?.Published = entry.Published;
        }
    }

    /// <returns>Null when the stall is full.</returns>
    public StallListing? Add(ITEMBASE item, uint price, uint gold, uint volume)
    {
        if (sell.Count >= StallSession.SellCells) return null;
        // Count is read before the item is added, so the third listing gets slot 2, its own index.
        sell.Add(new(item) { Slot = (ushort)sell.Count, Price = price, Gold = gold, Volume = Short(volume) });
        return sell[^1];
    }

    /// <returns>Null for a slot that doesn't exist, and for no item.</returns>
    public StallListing? AddWanted(int slot, ITEMBASE item, uint price, uint gold, ushort volume)
    {
        if (slot >= buy.Length || item.wIconIdx == 0) return null;
        // A new record with only these two fields, so the listing doesn't share the caller's item.
        var bare = new ITEMBASE { wIconIdx = item.wIconIdx, ItemParam = item.ItemParam };
        return buy[slot] = new(bare) { Slot = (ushort)slot, Price = price, Gold = gold, Volume = volume, Published = true };
    }

    public StallListing? SetStatus(StallItemStatus status, bool published)
    {
        if (ByDb(status.Item.dwDBIdx) is not { } listing) return null;
        // Clamped before the cast, so that a negative amount becomes 0 instead of a huge price.
        listing.Price = (uint)Math.Clamp(status.Money, 0, uint.MaxValue);
        listing.Gold = (uint)Math.Clamp(status.Gold, 0, uint.MaxValue);
        listing.Published = published;
        return listing;
    }

    public void SetRemaining(uint db, uint remaining)
    {
        if (remaining == 0)
        {
            Remove(db);
        }
        else if (ByDb(db) is { } listing)
        {
            // Durability keeps the full count, Volume at most 65535: of 70000 left, they show
            // 70000 and 65535.
            listing.Item.Durability = remaining;
            listing.Volume = Short(remaining);
        }
    }

    public void Remove(uint db)
    {
        sell.RemoveAll(listing => listing.Item.dwDBIdx == db);
        // Closes the gap: when slot 1 of three goes, the former slot 2 becomes 1. The next Add
        // relies on this.
        foreach (var (slot, listing) in sell.Index()) listing.Slot = (ushort)slot;
        Unlink();
    }

    /// <summary>
    /// Leaves a free cell, since the other wanted items must keep their slots.
    /// </summary>
    public void RemoveWanted(int slot)
    {
        if (slot < buy.Length) buy[slot] = null;
        Unlink();
    }

    public void ShowAllWanted()
    {
        foreach (var listing in buy) listing?.Hidden = false;
    }

    private static ushort Short(uint count) => (ushort)Math.Min(count, ushort.MaxValue);
}
