using VQ.Game.Sync;
using VQ.Net;

namespace VQ.Game.Systems;

/// <summary>Tells a connection's item session what the item table knows.</summary>
public static class ItemLookups
{
    // Values of a mall item's ItemType.
    private const int SingleUse = 10, Timed = 11;

    public static void Install(GameClient game)
    {
        var items = game.Items;
        items.ItemKindOf = id => ItemDb.Get(id)?.Kind ?? 0;
        items.ItemNameOf = ItemDb.Name;
        items.IsStackable = ItemRules.IsStackable;
        items.IsReusableSummonItem = id => ItemDb.Get(id)?.Kind is ItemKind.TitanPaper or ItemKind.QuestPet;
        items.RemoveOnShopExpiry = id => ItemDb.Get(id)?.ItemType == Timed;
        items.IsSingleUseShopItem = id => ItemDb.Get(id)?.ItemType == SingleUse;
        items.IsTitanItem = id => ItemDb.Get(id)?.IsTitanItem == true;
        items.IsShopItem = id => ItemDb.Get(id)?.IsShopItem == true;
        items.RedistributionCredit = RedistributionTicketCredit;
        items.ShopItemOptionChanged = (id, on) => HeroStats.ApplyShopItem(game.World?.Hero?.ShopItemOption, ItemDb.Get(id), on);
    }

    /// <summary>The skill points that an item gives; 0 for most.</summary>
    public static uint RedistributionTicketCredit(int id) =>
        ItemDb.Get(id) is { Kind: ItemKind.ShopIncantation, GenGol: 0, Life: > 0 } ticket ? (uint)ticket.Life : 0;
}
