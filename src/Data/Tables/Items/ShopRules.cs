using VQ.Net;

namespace VQ.Data;

/// <summary>What an NPC's shop charges and pays, with the taxes of the castle and of the fort.</summary>
public static class ShopRules
{
    /// <summary>The most pieces that one purchase offers.</summary>
    public const int MaxBuy = 100;

    /// <summary>The current connection to the game, set by the game flow; without one there are no taxes.</summary>
    public static Func<GameClient?>? Game { get; set; }

    /// <summary>Before taxes. Outside the villages everything costs a fifth more.</summary>
    public static long ListedPrice(ItemInfo i, bool village) => village ? i.BuyPrice : (long)(i.BuyPrice * 1.2);

    public static long BuyPrice(ItemInfo? i, bool village)
    {
        if (i == null) return 0;
        var price = ListedPrice(i, village);
        return Game?.Invoke() is { } game ? game.FortWar.TaxForBuy(game.Siege.TaxForBuy((uint)price)) : price;
    }

    public static long SellPrice(ItemInfo? i, int count)
    {
        if (i == null) return 0;
        var price = NpcSalePrice.Unit(i.Kind, i.SellPrice) * count;
        return Game?.Invoke() is { } game ? game.FortWar.TaxForSell(game.Siege.TaxForSell((uint)price)) : price;
    }
}
