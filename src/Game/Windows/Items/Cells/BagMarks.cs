using VQ.Game.Legacy;
using VQ.Game.Systems;
using VQ.Net;

namespace VQ.Game.Windows;

/// <summary>
/// The items in the bag that the player has marked, to sell or discard them together. A mark ends when its item leaves its place.
/// </summary>
internal sealed class BagMarks(ItemUiUxel window)
{
    private readonly SortedDictionary<int, uint> marked = []; // position -> the item's database index
    private int anchor; // of a range: the last plain click

    public IReadOnlyCollection<int> Positions => marked.Keys;

    /// <summary>Marks were made with Ctrl or Shift; marking everything doesn't count.</summary>
    public bool ByHand { get; private set; }

    public bool Has(int pos) => marked.ContainsKey(pos);

    public bool Has(ITEMBASE item) => marked.TryGetValue(item.Position, out var id) && id == item.Id;

    /// <summary>Drops the marks of items that a new model no longer shows in their places.</summary>
    public void RemoveStale()
    {
        var gone = marked.Where(mark => window.Slot(mark.Key)?.Id != mark.Value).Select(mark => mark.Key).ToList();
        foreach (var pos in gone) marked.Remove(pos);
        if (gone.Count > 0 && marked.Count == 0) ByHand = false;
    }

    public void MarkAll()
    {
        Mark(ItemTable.InventoryStart, ItemTable.InventoryEnd - 1);
        window.Cells.ShowMarks();
    }

    public void Clear()
    {
        marked.Clear();
        ByHand = false;
        window.Cells.ShowMarks();
    }

    /// <summary>False when the click is an ordinary one.</summary>
    public bool Click(int pos, bool control, bool shift)
    {
        if (ItemTable.Of(pos) != ItemTable.Inventory || window.Slot(pos) == null) return false;
        if (LegacyStall.StallOpen || LegacyStall.KindSelectOpen)
        {
            if (Has(pos)) GameMessages.Line("cannot move item when locked");
            return Has(pos);
        }
        if (!control && !shift)
        {
            anchor = pos;
            Clear();
            return false;
        }
        if (control && !marked.Remove(pos)) Mark(pos, pos);
        if (!control && pos != anchor) Mark(Math.Min(pos, anchor), Math.Max(pos, anchor));
        ByHand = true;
        window.Cells.ShowMarks();
        return true;
    }

    private void Mark(int first, int last)
    {
        for (var pos = first; pos <= last; pos++)
            if (window.Slot(pos) is { } item) marked[pos] = item.Id;
    }
}
