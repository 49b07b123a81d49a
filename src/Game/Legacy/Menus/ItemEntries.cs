/*
 * Yields the context-menu entries for one cell or for the bag's marked cells, each as the caller
 * walks the sequence. Actions on a single item hold the cell's number and not the item, so they
 * act on what lies there when the entry is chosen.
 */
using VQ.Game.Systems;
using VQ.Net;

namespace VQ.Game.Legacy;

/// <summary>Where the item of a context menu lies.</summary>
public enum ItemPlace { Bag, Worn, MallBag }

/// <summary>What one can do with the item in a cell, or with the bag's marked cells.</summary>
internal sealed class ItemEntries(GameSystems hub, int pos)
{
    // Numbered messages
    private const int Use = 2560, Mix = 2561, Link = 2562, Delete = 2564, SelectAll = 2654, DeleteSelected = 632, SellSelected = 2656;

    /// <summary>
    /// Looked up at each use, so a link names the cell's item at the time of the click.
    /// </summary>
    private ITEMBASE? Item => hub.Items?.At(pos);

    public IEnumerable<MenuEntry> Of(ITEMBASE item, ItemPlace place)
    {
        var link = Entry(Link, () => hub.ChatInput.SendItemLink(Item));
        if (place == ItemPlace.Worn)
        {
            yield return link;
            yield break;
        }
        yield return Entry(Use, () => hub.Bag.Queue.Use(pos));
        if (LegacyMixWindow.HasRecipe(item.InfoIdx)) yield return Entry(Mix, OpenForge);
        yield return link;
        yield return MenuEntry.Line;
        yield return Entry(Delete, () => hub.Bag.OnItemDiscard(pos));
        yield return Entry(SelectAll, hub.ItemUi.BagLockAll);
        // Goods in the mall bag end here: only the bag itself has entries for the automatic
        // deletion.
        if (place != ItemPlace.Bag) yield break;

        // The wording is settled when the menu is built, by whether the item is listed, while
        // Toggle serves both wordings.
        var list = hub.Bag.AutoDelete;
        yield return new(list.Has(item.InfoIdx) ? "เอาออกจากรายการลบอัตโนมัติ" : "เพิ่มลงรายการลบอัตโนมัติ", () => list.Toggle(pos));
        yield return new("รายการลบอัตโนมัติ", list.Open);
    }

    public IEnumerable<MenuEntry> OfMarked(bool dealOpen)
    {
        yield return Entry(DeleteSelected, hub.Bag.ClearSelectedItems);
        if (dealOpen) yield return Entry(SellSelected, hub.Bag.SellSelectedItems);
    }

    private static MenuEntry Entry(int message, Action run) => new(ItemDb.Msg(message), run);

    private void OpenForge()
    {
        // The cell is offered as the base only if the forge did open.
        if (LegacyMixWindow.Open(0)) LegacyMixWindow.SelectBagBase(pos);
    }
}
