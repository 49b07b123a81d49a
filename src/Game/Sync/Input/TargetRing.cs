using VQ.World;

namespace VQ.Game.Sync;

/// <summary>Turns slowly on the ground under whoever is selected.</summary>
internal sealed class TargetRing : IDisposable
{
    private const int Sides = 32, Gap = 4;              // every fourth piece is half see-through
    private const float Inner = 0.82f, Lift = 0.07f;
    private const float TurnRate = 60;                  // degrees a second

    private readonly Node node;
    private readonly Mesh mesh = Shape();
    private readonly Material material;

    private TargetRing(Node parent, Shader shader)
    {
        material = new Material(shader, mesh.Name);
        material.Set("_Cull", 0);
        node = new Node("Target Ring", parent);
        var renderer = node.Add<MeshRenderer>();
        (renderer.Mesh, renderer.Material) = (mesh, material);
    }

    /// <summary>Null when there is nothing to draw it with.</summary>
    public static TargetRing? Create(Node parent) => Shader.Find(MapLoader.ShaderWorld) is { } shader ? new(parent, shader) : null;

    /// <param name="radius">In metres.</param>
    public void Show(Vector3 feet, float radius, Color color)
    {
        material.Set("_Color", color);
        node.Scale = new Vector3(radius, 1, radius);
        node.Place(feet + new Vector3(0, Lift, 0), Quaternion.CreateFromAxisAngle(Vector3.UnitY,
            float.DegreesToRadians((float)(Clock.Time * TurnRate % 360))));
        node.Active = true;
    }

    public void Hide() => node.Active = false;

    public void Dispose()
    {
        node.Destroy();
        mesh.Dispose();
        material.Dispose();
    }

    private static Mesh Shape()
    {
        var points = new Vector3[Sides * 2];
        var colors = new uint[points.Length];
        var triangles = new int[Sides * 6];
        for (var i = 0; i < Sides; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / Sides);
            var at = 2 * i;
            (points[at], points[at + 1]) = (new Vector3(cos, 0, sin) * Inner, new Vector3(cos, 0, sin));
            colors[at] = colors[at + 1] = Color.Bytes(255, 255, 255, i % Gap == Gap - 1 ? (byte)90 : (byte)255).Packed;
            var (next, beyond) = ((at + 2) % points.Length, (at + 3) % points.Length);
            new[] { at, at + 1, next, next, at + 1, beyond }.CopyTo(triangles, 6 * i);
        }
        var mesh = new Mesh("target ring");
        mesh.SetPositions(points);
        mesh.SetColors(colors);
        mesh.SetIndices(triangles.AsSpan());
        return mesh;
    }
}
