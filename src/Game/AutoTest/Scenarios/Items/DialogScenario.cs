using System.Collections;
using VQ.Game.Windows;
using VQ.Net;

namespace VQ.Game.AutoTests;

/// <summary>A scenario that works the item dialogs with pointer and keys, as a player does.</summary>
internal abstract class DialogScenario : PeopleScenario
{
    private const int MallPageCells = 40;

    protected static ITEMBASE Own(int index) => Items.At(PosOf(index))!;

    protected static IEnumerator WaitForNotice(int message) => Wait(() => Notice == ItemDb.Msg(message), 3, $"message {message}");

    /// <summary>Turns to an item's page of the bag, and double-clicks it.</summary>
    protected IEnumerator Activate(int index)
    {
        var pos = PosOf(index);
        if (!ItemUi.InventoryOpen) ItemUi.ToggleInventory();
        ItemUi.MallBag = ItemTable.Of(pos) == ItemTable.ShopInven;
        if (!ItemUi.MallBag) ItemUi.Tab = pos / ItemUiUxel.CellsPerTab;
        else Check(pos < ItemTable.ShopInvenStart + MallPageCells, $"item {index} lies on the second page of the mall bag");
        yield return Click($"cell {pos}", times: 2);
    }
}
