using System.Numerics;
using System.Runtime.InteropServices;

namespace VQ.Engine;

/// <summary>Coloured triangles that are put together by code, and then become one mesh.</summary>
public class MeshBuilder
{
    /// <summary>The faces of a cube: which way each looks, and its two edges.</summary>
    protected static readonly (Vector3 Normal, Vector3 U, Vector3 V)[] CubeFaces =
    [
        (new(0, 0, 1), new(1, 0, 0), new(0, 1, 0)),
        (new(0, 0, -1), new(-1, 0, 0), new(0, 1, 0)),
        (new(1, 0, 0), new(0, 0, -1), new(0, 1, 0)),
        (new(-1, 0, 0), new(0, 0, 1), new(0, 1, 0)),
        (new(0, 1, 0), new(1, 0, 0), new(0, 0, -1)),
        (new(0, -1, 0), new(1, 0, 0), new(0, 0, 1)),
    ];

    private readonly List<Vector3> positions = [];
    private readonly List<uint> colors = [];
    private readonly List<Vector2> uv = [];
    private readonly List<int> indices = [];

    public int VertexCount => positions.Count;

    /// <summary>They may be moved in place.</summary>
    public Span<Vector3> Positions => CollectionsMarshal.AsSpan(positions);

    /// <summary>A cube of one metre around the origin.</summary>
    /// <param name="colorOf">The colour of the face that looks that way.</param>
    public static MeshBuilder Cube(Func<Vector3, Color> colorOf)
    {
        var cube = new MeshBuilder();
        foreach (var (n, u, v) in CubeFaces)
        {
            foreach (var corner in (ReadOnlySpan<Vector3>)[n - u - v, n + u - v, n + u + v, n - u + v]) cube.Add(corner / 2, colorOf(n));
            cube.CloseQuad();
        }
        return cube;
    }

    public void Add(Vector3 position, Color color)
    {
        positions.Add(position);
        colors.Add(color.Packed);
    }

    /// <summary>Either all vertices have texture coordinates, or none has.</summary>
    public void Add(Vector3 position, Color color, Vector2 coordinates)
    {
        Add(position, color);
        uv.Add(coordinates);
    }

    /// <summary>Adds a copy of what another builder holds.</summary>
    public void Add(MeshBuilder other, in Matrix4x4 place)
    {
        var first = VertexCount;
        foreach (var position in other.positions) positions.Add(Vector3.Transform(position, place));
        colors.AddRange(other.colors);
        uv.AddRange(other.uv);
        foreach (var index in other.indices) indices.Add(first + index);
    }

    /// <summary>Four vertices at one place, for a shader that spreads them by their coordinates, from (-1, -1) to (1, 1).</summary>
    public void AddDot(Vector3 position, Color color)
    {
        foreach (var corner in (ReadOnlySpan<Vector2>)[new(-1, -1), new(1, -1), new(1, 1), new(-1, 1)]) Add(position, color, corner);
        CloseQuad();
    }

    public void Face(int a, int b, int c)
    {
        indices.Add(a);
        indices.Add(b);
        indices.Add(c);
    }

    public void Quad(int a, int b, int c, int d)
    {
        Face(a, b, c);
        Face(a, c, d);
    }

    /// <summary>Joins the last four vertices.</summary>
    public void CloseQuad() => Quad(VertexCount - 4, VertexCount - 3, VertexCount - 2, VertexCount - 1);

    /// <summary>Moves the vertices from one on.</summary>
    public void Transform(int first, in Matrix4x4 by)
    {
        foreach (ref var position in Positions[first..]) position = Vector3.Transform(position, by);
    }

    public void Clear()
    {
        positions.Clear();
        colors.Clear();
        uv.Clear();
        indices.Clear();
    }

    public Mesh ToMesh(string name)
    {
        var mesh = new Mesh(name);
        mesh.SetPositions(Positions);
        mesh.SetColors(CollectionsMarshal.AsSpan(colors));
        if (uv.Count > 0) mesh.SetUv(CollectionsMarshal.AsSpan(uv));
        mesh.SetIndices(CollectionsMarshal.AsSpan(indices));
        return mesh;
    }
}
