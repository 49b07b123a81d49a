using System.Numerics;
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>Points on a map are vectors of centimetres, x and z. On the wire they are whole numbers.</summary>
public static class Ground
{
    public static Vector2 ToPoint(this COMPRESSEDPOS p) => new(p.wx, p.wz);

    /// <summary>A point that an item leads to: x in the high half, z in the low one.</summary>
    public static Vector2 Unpack(uint point) => new(point >> 16, point & 0xFFFF);

    public static COMPRESSEDPOS ToWire(this Vector2 p) => new(p.X, p.Y);

    public static COMPRESSEDTARGETPOS ToWire(this ReadOnlySpan<Vector2> way)
    {
        var pos = new COMPRESSEDPOS[way.Length];
        for (var i = 0; i < way.Length; i++) pos[i] = way[i].ToWire();
        return new() { pos = pos };
    }
}
