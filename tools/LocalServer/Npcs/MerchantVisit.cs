namespace VQ.LocalServer;

/// <summary>One stay of the travelling merchant on a channel.</summary>
/// <param name="Spot">Index of one of four positions around the map's start.</param>
/// <param name="List">Which of the merchant's lists of goods is on sale.</param>
public sealed record MerchantVisit(ushort Map, int Channel, DateTime From, DateTime Until, int Spot, int List)
{
    /// <summary>The goods that are left.</summary>
    public List<Good> Stock { get; init; } = [];

    /// <summary>Whether a game master has planned it.</summary>
    public bool Ordered { get; init; }

    public sealed record Good(ushort Item, int Count);
}
