namespace VQ.LocalServer;

/// <summary>One stay of the travelling merchant on a channel.</summary>
/// <param name="Spot">One of four around where the map begins.</param>
/// <param name="List">Which of his lists of goods he brings.</param>
public sealed record MerchantVisit(ushort Map, int Channel, DateTime From, DateTime Until, int Spot, int List)
{
    /// <summary>What is left.</summary>
    public List<Good> Stock { get; init; } = [];

    /// <summary>A game master has planned it.</summary>
    public bool Ordered { get; init; }

    public sealed record Good(ushort Item, int Count);
}
