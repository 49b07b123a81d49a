namespace VQ.Net;

/// <summary>An item and its place in a trade or a stall.</summary>
public class LinkItem : MSGBASE
{
    public ITEMBASE Item = new();
    public ushort Slot; // in a trade from 1, in a stall from 0

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.Record(Item);
        f.U16(ref Slot);
    }
}

/// <summary>An item that the hero gets from another player.</summary>
public sealed class HandedItem : MSGBASE
{
    public ITEMBASE Item = new();

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.Record(Item);
    }
}

/// <summary>The two sums of a coin exchange between players.</summary>
public sealed class CoinOffer : MSGBASE
{
    public uint Coins;
    public ulong Won;

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.U32(ref Coins);
        f.U64(ref Won);
    }
}

/// <summary>Why the server has ended a trade.</summary>
public enum ExchangeEnd : byte { Unsaid, Cancelled, PurseFull, BagFull, TooFar, ChangedMap, LoggedOut, Died }
