using System.Numerics;
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>Points on a map are vectors of centimetres, x and z. On the wire they are whole numbers.</summary>
public static class Ground
{
    public static Vector2 ToPoint(this COMPRESSEDPOS p) => new(p.wx, p.wz);

    public static COMPRESSEDPOS ToWire(this Vector2 p) => new(p.X, p.Y);

    public static COMPRESSEDTARGETPOS ToWire(this ReadOnlySpan<Vector2> way)
    {
        var pos = new COMPRESSEDPOS[way.Length];
        for (int i = 0; i < way.Length; i++) pos[i] = way[i].ToWire();
        return new() { pos = pos };
    }
}
