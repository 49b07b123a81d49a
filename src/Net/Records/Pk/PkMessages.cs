namespace VQ.Net;

/// <summary>Asks for a page of the wanted list.</summary>
public sealed class OrderSyn : MSGBASE
{
    public ushort Page;
    public byte Type; // of the order

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.U16(ref Page);
        f.U8(ref Type);
    }
}

/// <summary>Asks for a page of the wanted who bear a name.</summary>
public sealed class NameWord : MSGBASE
{
    public string Name = "";
    public ushort Page;

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.Str(ref Name, WantedSession.NameSize);
        f.U16(ref Page);
    }
}

/// <summary>The item that a picked cell held, as it lies in the looter's bag.</summary>
public sealed class LootedItem : MSGBASE
{
    private const int Unused = 10; // bytes

    public ITEMBASE Item = new();
    public ushort Cell;
    public uint DiePlayer;
    public CAddableInfoList AddableInfo = new();

    private byte[] unused = [];

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.Record(Item);
        f.U16(ref Cell);
        f.U32(ref DiePlayer);
        f.Bytes(ref unused, Unused);
        f.Record(AddableInfo);
    }
}
