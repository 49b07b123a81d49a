namespace VQ.Net;

/// <summary>An item that a stall sells or wants. A wanted one has only its kind and its parameter.</summary>
public sealed class StallListing(ITEMBASE item)
{
    public ITEMBASE Item => item;
    public ushort Slot { get; internal set; }
    public ushort Volume { get; internal set; }
    /// <summary>For one piece, as is the gold.</summary>
    public uint Price { get; internal set; }
    public uint Gold { get; internal set; }
    /// <summary>On sale at its price.</summary>
    public bool Published { get; internal set; }
    /// <summary>A wanted item that its owner is changing.</summary>
    public bool Hidden { get; internal set; }
    /// <summary>How its owner chose a wanted item.</summary>
    public WantedChoice Choice { get; internal set; }
}

/// <summary>The rows of the three lists of the registration window.</summary>
public readonly record struct WantedChoice(int Type, int Item, int Class);
