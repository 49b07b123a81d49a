using VQ.Game.Legacy;
using VQ.Net;

namespace VQ.Game.Systems;

/// <summary>Decides which context menu a right click on a cell opens, if any.</summary>
public sealed class ItemRightClick(GameSystems hub) : ItemServicePart(hub)
{
    /// <returns>False leaves the click to the window, which activates the cell.</returns>
    public bool ItemRightMenu(int pos, Vector2 screen)
    {
        if (Session == null || !LegacyCharMenu.Available) return false;
        if (Ui.BagIsLocked(pos))
        {
            if (!Hub.Shop.IsOpen && (Hub.Store.IsOpen || Bag.Takers.TakesRightClick(pos))) return true;
            return LegacyCharMenu.ShowLockedMenu(pos, Bag.Deal.AtDealer, screen);
        }
        if (Bag.Deal.Action(pos) != null || Bag.Takers.TakesRightClick(pos) || At(pos) is not { } item) return false;
        return PlaceOf(item) is { } place && LegacyCharMenu.ShowItemMenu(pos, place, screen);
    }

    private static ItemPlace? PlaceOf(ITEMBASE item) => ItemTable.Of(item.Position) switch
    {
        _ when ItemTable.IsWear(item.Position) => ItemPlace.Worn,
        ItemTable.Inventory => ItemPlace.Bag,
        ItemTable.ShopInven when !item.IsSealed => ItemPlace.MallBag,
        _ => null,
    };
}
