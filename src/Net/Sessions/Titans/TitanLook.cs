/*
 * Holds a titan's look and carries it to and from messages, where Read and Write must keep the
 * same order: ten 16-bit values, 20 bytes in all.
 */
namespace VQ.Net;

/// <summary>How a rider's titan looks.</summary>
public sealed class TitanLook
{
    /// <summary>Places in <see cref="Worn"/>.</summary>
    public const int HelMet = 0, Body = 1, Glove = 2, Legs = 3, Cloak = 4, Shield = 5, Weapon = 6, WornMax = 7;

    public int Kind, Grade;

    /// <summary>Size in percent.</summary>
    public int Scale;

    /// <summary>Item numbers, 0 for none.</summary>
    public readonly int[] Worn = new int[WornMax];

    public static TitanLook Read(ByteReader r)
    {
        var look = new TitanLook { Kind = r.U16(), Grade = r.U16(), Scale = r.U16() };
        for (var i = 0; i < WornMax; i++) look.Worn[i] = r.U16();
        return look;
    }

    public void Write(ByteWriter w)
    {
        // Values are cut to 16 bits, so 65536 would be written as 0.
        foreach (var value in (int[])[Kind, Grade, Scale, .. Worn]) w.U16((ushort)value);
    }

    /// <summary>
    /// Compares the worn items one by one, not the array references; null is never the same.
    /// </summary>
    public bool SameAs(TitanLook? o) =>
        o != null && (Kind, Grade, Scale) == (o.Kind, o.Grade, o.Scale) && Worn.AsSpan().SequenceEqual(o.Worn);
}
