namespace VQ.World;

/// <summary>A closed band on the ground, seen from both sides. Its owner gives it points, in pairs of an inner and an outer one.</summary>
public sealed class GroundRing : IDisposable
{
    private GroundRing(Node parent, string name, Shader shader)
    {
        Mesh = new Mesh(name);
        Material = new Material(shader, name);
        GeometryBuilder.ApplyState(Material, MatFlag.AlphaBlend, alpha: 1, noZWrite: true, zPriority: 0, cutoff: 0);
        Material.Set("_Cull", 0);
        Node = new Node(name, parent);
        var renderer = Node.Add<MeshRenderer>();
        renderer.Mesh = Mesh;
        renderer.Material = Material;
    }

    public Node Node { get; }

    public Mesh Mesh { get; }

    public Material Material { get; }

    /// <summary>Null when there is nothing to draw it with.</summary>
    public static GroundRing? Create(Node parent, string name) =>
        Shader.Find(MapLoader.ShaderWorld) is { } shader ? new(parent, name, shader) : null;

    /// <summary>Lays it flat around its node.</summary>
    /// <param name="sides">The more, the rounder.</param>
    public void ShapeCircle(int sides, float inner, float outer)
    {
        var points = new Vector3[sides * 2];
        for (var i = 0; i < sides; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / sides);
            var way = new Vector3(cos, 0, sin);
            points[2 * i] = way * inner;
            points[2 * i + 1] = way * outer;
        }
        Shape(points);
    }

    /// <param name="points">The vertices. Their number must be the same in every call.</param>
    public void Shape(Vector3[] points)
    {
        var first = Mesh.VertexCount == 0;
        Mesh.SetPositions(points);
        if (!first) return;
        var triangles = new int[3 * points.Length];
        for (var at = 0; at < points.Length; at += 2)
        {
            var next = (at + 2) % points.Length;
            new[] { at, at + 1, next, next, at + 1, next + 1 }.CopyTo(triangles, 3 * at);
        }
        Mesh.SetIndices(triangles.AsSpan());
    }

    public void Dispose()
    {
        Node.Destroy();
        Mesh.Dispose();
        Material.Dispose();
    }
}
