using VQ.World;

namespace VQ.Game.Sync;

/// <summary>The ring that turns slowly on the ground under the selected actor.</summary>
internal sealed class TargetRing(GroundRing ring) : IDisposable
{
    private const int Sides = 32, Gap = 4;              // every fourth piece is half see-through
    private const float Inner = 0.82f, Lift = 0.07f;
    private const float TurnRate = 60;                  // degrees a second

    /// <summary>Null when there is nothing to draw it with.</summary>
    public static TargetRing? Create(Node parent)
    {
        if (GroundRing.Create(parent, "Target Ring") is not { } ring) return null;
        Shape(ring);
        return new(ring);
    }

    /// <param name="tilt">Slope of the ground.</param>
    /// <param name="radius">In metres.</param>
    public void Show(Vector3 feet, Quaternion tilt, float radius, Color color)
    {
        var spin = Quaternion.CreateFromAxisAngle(Vector3.UnitY, float.DegreesToRadians((float)(Clock.Time * TurnRate % 360)));
        ring.Material.Set("_Color", color);
        ring.Node.Scale = new Vector3(radius, 1, radius);
        ring.Node.Place(feet + new Vector3(0, Lift, 0), tilt * spin);
        ring.Node.Active = true;
    }

    public void Hide() => ring.Node.Active = false;

    public void Dispose() => ring.Dispose();

    private static void Shape(GroundRing ring)
    {
        ring.ShapeCircle(Sides, Inner, 1);
        var colors = new uint[ring.Mesh.VertexCount];
        for (var i = 0; i < colors.Length; i++)
            colors[i] = Color.Bytes(255, 255, 255, i / 2 % Gap == Gap - 1 ? (byte)90 : (byte)255).Packed;
        ring.Mesh.SetColors(colors);
    }
}
