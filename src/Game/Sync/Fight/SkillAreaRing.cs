using VQ.World;

namespace VQ.Game.Sync;

/// <summary>Draws the ground that a skill will strike, over hill and dale.</summary>
internal sealed class SkillAreaRing : IDisposable
{
    private const int Points = 64;
    private const float Width = 7.5f, Lift = 8;         // cm

    private static readonly Color jade = new(0.25f, 1, 0.78f);

    private readonly Vector3[] edge = new Vector3[Points * 2];
    private readonly Mesh mesh = new("skill area");
    private readonly Material material;
    private readonly Node node;

    private SkillAreaRing(Node parent, Shader shader)
    {
        material = new Material(shader, mesh.Name) { Color = jade };
        material.Set("_Cull", 0);
        node = new Node("Touch skill area", parent);
        var renderer = node.Add<MeshRenderer>();
        (renderer.Mesh, renderer.Material) = (mesh, material);
    }

    /// <summary>Null when there is nothing to draw it with.</summary>
    public static SkillAreaRing? Create(Node parent) => Shader.Find(MapLoader.ShaderWorld) is { } shader ? new(parent, shader) : null;

    /// <param name="middle">On the map, in cm, as is the radius.</param>
    public void Show(WalkGrid grid, Vector3 middle, float radius)
    {
        for (var i = 0; i < Points; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / Points);
            var way = new Vector3(cos, 0, sin);
            for (var side = 0; side < 2; side++)
            {
                var place = middle + way * (radius + (side - 0.5f) * Width);
                edge[2 * i + side] = Cm.ToScene(place with { Y = grid.HeightAt(place.X, place.Z) + Lift });
            }
        }
        var first = mesh.VertexCount == 0;
        mesh.SetPositions(edge);
        if (first) SetTriangles();
        node.Active = true;
    }

    public void Hide() => node.Active = false;

    public void Dispose()
    {
        node.Destroy();
        mesh.Dispose();
        material.Dispose();
    }

    private void SetTriangles()
    {
        var triangles = new int[Points * 6];
        for (var i = 0; i < Points; i++)
        {
            var (at, next) = (2 * i, (2 * i + 2) % edge.Length);
            new[] { at, at + 1, next, next, at + 1, next + 1 }.CopyTo(triangles, 6 * i);
        }
        mesh.SetIndices(triangles.AsSpan());
    }
}
