using System.Runtime.InteropServices;

namespace VQ.World;

/// <summary>Vertices on their way to one mesh: all that is drawn alike in one square of the map. In metres, in the scene.</summary>
internal sealed class GeometryBatch(RenderState state, int cellX, int cellZ, int part)
{
    public readonly List<Vector3> Verts = [];
    public readonly List<uint> Cols = [];

    /// <summary>The third number says to which of the map's <see cref="SightObstacles"/> a vertex belongs.</summary>
    public readonly List<Vector3> Uvs = [];
    public readonly List<int> Tris = [];

    /// <summary>How far each corner lies from its billboard's pivot.</summary>
    public readonly List<Vector2> Offsets = [];

    public RenderState State => state;

    /// <summary>0 for the first of its square, then 1, 2, … for those that follow when one is full.</summary>
    public int Part => part;

    public Mesh ToMesh()
    {
        var mesh = new Mesh($"{state.Mat.Name} c{cellX}_{cellZ}{(part > 0 ? $".{part}" : "")}");
        mesh.SetPositions(CollectionsMarshal.AsSpan(Verts));
        mesh.SetColors(CollectionsMarshal.AsSpan(Cols));
        mesh.SetUv(CollectionsMarshal.AsSpan(Uvs));
        mesh.SetIndices(CollectionsMarshal.AsSpan(Tris));
        if (!state.Billboard) return mesh;
        mesh.SetUv1(CollectionsMarshal.AsSpan(Offsets));
        var reach = 0f;
        foreach (var offset in Offsets) reach = MathF.Max(reach, offset.Length());
        mesh.Bounds = mesh.Bounds with { Extents = mesh.Bounds.Extents + new Vector3(reach) };
        return mesh;
    }
}
