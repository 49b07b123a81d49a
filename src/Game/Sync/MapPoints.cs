using VQ.Net;

namespace VQ.Game.Sync;

/// <summary>Places on the ground plane, in cm, and as the server writes them.</summary>
internal static class MapPoints
{
    public static COMPRESSEDPOS OnWire(Vector3 cm) => new(cm.X, cm.Z);

    /// <summary>On the ground plane.</summary>
    public static Vector3 OnMap(COMPRESSEDPOS place) => new(place.wx, 0, place.wz);

    public static float FlatDistance(Vector3 a, Vector3 b) => MathF.Sqrt(FlatDistanceSquared(a, b));

    public static float FlatDistanceSquared(Vector3 a, Vector3 b) => (a.X - b.X) * (a.X - b.X) + (a.Z - b.Z) * (a.Z - b.Z);
}
