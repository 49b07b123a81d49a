using System.Runtime.InteropServices;

namespace VQ.World;

/// <summary>Vertices on their way to one mesh: all that is drawn alike in one square of the map. In metres, in the scene.</summary>
internal sealed class GeometryBatch(RenderState state, int cellX, int cellZ, int part)
{
    public readonly List<Vector3> Verts = [];
    public readonly List<uint> Cols = [];
    public readonly List<Vector2> Uvs = [];
    public readonly List<int> Tris = [];

    /// <summary>To which of the map's <see cref="Obstacles"/> each vertex belongs.</summary>
    public readonly List<int> Things = [];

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
        var uvs = new Vector3[Uvs.Count];
        for (var i = 0; i < uvs.Length; i++) uvs[i] = new Vector3(Uvs[i], Things[i]);
        mesh.SetUv(uvs);
        mesh.SetIndices(CollectionsMarshal.AsSpan(Tris));
        if (!state.Billboard) return mesh;
        mesh.SetUv1(CollectionsMarshal.AsSpan(Offsets));
        var reach = 0f;
        foreach (var offset in Offsets) reach = MathF.Max(reach, offset.Length());
        mesh.Bounds = mesh.Bounds with { Extents = mesh.Bounds.Extents + new Vector3(reach) };
        return mesh;
    }
}
