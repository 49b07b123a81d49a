using VQ.Net;

namespace VQ.Game.Systems;

/// <summary>Which items may be put into a trade.</summary>
public sealed class OfferRules(GameSystems hub) : ItemServicePart(hub)
{
    private const int OnQuickBarMsg = 317, MallBoundMsg = 1223, PetSummonedMsg = 1247, PetUnfriendlyMsg = 1275, TitanRegisteredMsg = 1583,
        UniqueMsg = 1626, LockedMsg = 2124, BoundMsg = 2126;

    /// <summary>Whether a unique item may change hands.</summary>
    public static bool UniqueExchangeFlag(int itemIdx)
    {
        const int mayBeTraded = 3; // column
        foreach (var row in Db.Rows("UniqueItemOptionList"))
            if (row.Int(0) == itemIdx) return row.Int(mayBeTraded) != 0;
        return true;
    }

    /// <summary>Whether the item may be put into a trade. If not, tells the player why.</summary>
    public bool ExchangeCanAdd(ITEMBASE? item)
    {
        if (item == null || ItemDb.Get(item.InfoIdx) is not { } info) return false;
        var refusal = Refusal(item, info);
        if (refusal != 0) Notice(ItemDb.Msg(refusal, NameOf(item.InfoIdx)));
        return refusal == 0 && info.Kind != ItemKind.ChangeLock;
    }

    private int Refusal(ITEMBASE item, ItemInfo info)
    {
        if (item.ItemStatic is ITEMBASE.StaticBound or ITEMBASE.StaticWhole) return BoundMsg;
        if (item.IsLocked) return LockedMsg;
        if (ItemRules.MallBound(info, item.IsSealed)) return MallBoundMsg;
        if (info.Kind is ItemKind.ShopPet or ItemKind.QuestPet)
        {
            if (Game.Pets.Owned.GetValueOrDefault(item.Id)?.PetFriendly < ItemDb.PetRule("#DEFAULT_FRIENDSHIP"))
                return PetUnfriendlyMsg;
            if (Game.Pets.IsSummoned(item.Id)) return PetSummonedMsg;
        }
        if (OnQuickBar(item, info.Kind)) return OnQuickBarMsg;
        if (Bag.Guards.TitanPaperRegistered(item)) return TitanRegisteredMsg;
        return info.Kind == ItemKind.Unique && !UniqueExchangeFlag(item.InfoIdx) ? UniqueMsg : 0;
    }

    // The bar uses up every stack of these kinds, not only the one that it shows.
    private bool OnQuickBar(ITEMBASE item, int kind) => kind switch
    {
        ItemKind.ShopCharm or ItemKind.ShopHerb or ItemKind.ShopIncantation or ItemKind.ShopSundries or ItemKind.ShopFlgName
            or ItemKind.YoungYak => Items.All.Any(other =>
                other.InfoIdx == item.InfoIdx && other.QuickPosition != 0 && !ItemTable.IsStored(other.Position)),
        ItemKind.ChangeLock => false,
        _ => item.QuickPosition != 0,
    };
}
