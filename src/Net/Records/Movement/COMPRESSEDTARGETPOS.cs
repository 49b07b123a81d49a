namespace VQ.Net;

/// <summary>The waypoints of a path, in walking order. At most 15 travel.</summary>
public sealed class COMPRESSEDTARGETPOS : WireRecord
{
    public COMPRESSEDPOS[] pos = [];

    public int Count => Wire.Count(pos, ProtoConst.MAX_CHARTARGETPOSBUF_SIZE);

    public byte PosNum => (byte)Count;

    protected override void Fields(WireFields f) =>
        f.Array(ref pos, f.CountU8(Count, ProtoConst.MAX_CHARTARGETPOSBUF_SIZE), () => new COMPRESSEDPOS());
}
