namespace VQ.Net;

/// <summary>What an NPC pays.</summary>
public static class NpcSalePrice
{
    /// <summary>For one piece of this item kind, given its listed sell price.</summary>
    public static long Unit(int kind, long listedSellPrice) =>
        kind is 2049 or (>= 2055 and <= 2064) or 2100 ? listedSellPrice / 4 : 1;
}
