namespace VQ.Net;

/// <summary>A point on the map in whole centimetres; height never travels.</summary>
public sealed class COMPRESSEDPOS : WireRecord
{
    public ushort wx, wz;

    public COMPRESSEDPOS() { }

    public COMPRESSEDPOS(ushort x, ushort z)
    {
        wx = x;
        wz = z;
    }

    public COMPRESSEDPOS(float x, float z) : this(Clamp(x), Clamp(z)) { }

    /// <summary>Cut to the map and truncated, never rounded: the server does the same.</summary>
    public static ushort Clamp(float v) => v > 0 ? (ushort)Math.Min(v, ushort.MaxValue) : (ushort)0;

    public COMPRESSEDPOS Clone() => new(wx, wz);

    public override string ToString() => $"({wx},{wz})";

    protected override void Fields(WireFields f)
    {
        f.U16(ref wx);
        f.U16(ref wz);
    }
}
