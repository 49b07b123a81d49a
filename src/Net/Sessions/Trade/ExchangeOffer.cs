namespace VQ.Net;

/// <summary>What one side has put on the table.</summary>
internal sealed class ExchangeOffer
{
    private readonly List<ITEMBASE> items = [];

    public IReadOnlyList<ITEMBASE> Items => items;
    public uint Money { get; set; }
    public bool Locked { get; set; }

    public bool IsEmpty => items.Count == 0 && Money == 0;

    /// <returns>False when its slot is not the next one.</returns>
    public bool Add(LinkItem link)
    {
        if (link.Slot > ExchangeSession.Slots || link.Slot != items.Count + 1) return false;
        items.Add(link.Item);
        return true;
    }

    /// <param name="slot">Counted from 1.</param>
    public void Remove(int slot)
    {
        if (slot > 0 && slot <= items.Count) items.RemoveAt(slot - 1);
    }

    public bool Has(uint db)
    {
        foreach (var item in items)
            if (item.dwDBIdx == db) return true;
        return false;
    }

    public void Clear()
    {
        items.Clear();
        Money = 0;
        Locked = false;
    }
}
