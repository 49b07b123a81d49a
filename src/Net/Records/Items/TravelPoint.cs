namespace VQ.Net;

/// <summary>A place that the hero has stored with a memory stone.</summary>
public sealed class TravelPoint : MSGBASE
{
    /// <summary>In a list, where a point has neither object id nor stone.</summary>
    public const int Size = 31;
    public const int NameSize = 21;
    private const int StoneSize = 8;

    public uint Id;
    public string Name = "";
    public ushort Map;
    public uint Point; // the position, packed

    /// <summary>The memory stone that pays for a new point. Only its slot and its kind travel.</summary>
    public ITEMBASE? Stone;

    /// <summary>The point alone, as it stands in a list.</summary>
    public void PointFields(WireFields f)
    {
        f.U32(ref Id);
        f.Str(ref Name, NameSize);
        f.U16(ref Map);
        f.U32(ref Point);
    }

    public override void Read(ByteReader r)
    {
        Stone = r.Remaining >= sizeof(uint) + Size + StoneSize ? new() : null;
        base.Read(r);
    }

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        PointFields(f);
        if (Stone == null) return;
        uint unused = 0;
        f.U16(ref Stone.Position);
        f.U16(ref Stone.wIconIdx);
        f.U32(ref unused);
    }
}

/// <summary>All of the hero's travel points.</summary>
public sealed class TravelPointList : MSGBASE
{
    public const int Max = 20;
    /// <summary>The whole message without its points.</summary>
    public const int FixedSize = 112;

    public bool Show; // it answers the player's own request
    public TravelPoint[] Points = [];

    /// <summary>How many points the message announced.</summary>
    public int Announced { get; private set; }

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.Bool(ref Show);
        Announced = f.CountU16(Points.Length, ushort.MaxValue);
        var count = f.Fit(Announced, TravelPoint.Size);
        if (Points.Length != count) Points = Wire.NewArray(count, () => new TravelPoint());
        foreach (var point in Points) point.PointFields(f);
    }
}
