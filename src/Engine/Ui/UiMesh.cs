using System.Numerics;
using System.Runtime.InteropServices;

namespace VQ.Engine;

[StructLayout(LayoutKind.Sequential)]
public struct UiVertex(Vector2 position, Vector2 uv, uint color)
{
    public Vector2 Position = position;
    public Vector2 Uv = uv;
    public uint Color = color;
}

/// <summary>
/// The triangles of one graphic, in its node's own space. The buffers are kept from build to build, and modifiers
/// may edit them through <see cref="Vertices"/>.
/// </summary>
public sealed class UiMesh
{
    private UiVertex[] vertices = [];
    private int[] indices = [];

    public int VertexCount { get; private set; }

    public int IndexCount { get; private set; }

    public Span<UiVertex> Vertices => vertices.AsSpan(0, VertexCount);

    public ReadOnlySpan<int> Indices => indices.AsSpan(0, IndexCount);

    public void Clear() => VertexCount = IndexCount = 0;

    public int AddVertex(Vector2 position, Vector2 uv, uint color)
    {
        if (VertexCount == vertices.Length) Array.Resize(ref vertices, Math.Max(16, VertexCount * 2));
        vertices[VertexCount] = new UiVertex(position, uv, color);
        return VertexCount++;
    }

    public void AddTriangle(int a, int b, int c)
    {
        if (IndexCount + 3 > indices.Length) Array.Resize(ref indices, Math.Max(24, IndexCount * 2));
        indices[IndexCount++] = a;
        indices[IndexCount++] = b;
        indices[IndexCount++] = c;
    }

    /// <summary>Four corners from the lower left clockwise, so that vertices 0 and 2 are opposite.</summary>
    public void AddQuad(in Rect place, in Rect uv, uint color)
    {
        var first = AddVertex(place.Min, uv.Min, color);
        AddVertex(new Vector2(place.X, place.Top), new Vector2(uv.X, uv.Top), color);
        AddVertex(place.Max, uv.Max, color);
        AddVertex(new Vector2(place.Right, place.Y), new Vector2(uv.Right, uv.Y), color);
        AddTriangle(first, first + 1, first + 2);
        AddTriangle(first, first + 2, first + 3);
    }

    /// <summary>
    /// Draws moved copies of everything beneath what is there, as outlines and shadows do. The alpha of a copy is
    /// the colour's times the vertex's.
    /// </summary>
    public void AddCopiesBeneath(ReadOnlySpan<Vector2> offsets, Color color)
    {
        int vertexCount = VertexCount, indexCount = IndexCount;
        var total = offsets.Length + 1;
        if (vertices.Length < vertexCount * total) Array.Resize(ref vertices, vertexCount * total);
        if (indices.Length < indexCount * total) Array.Resize(ref indices, indexCount * total);
        vertices.AsSpan(0, vertexCount).CopyTo(vertices.AsSpan(vertexCount * offsets.Length));
        for (var copy = total - 1; copy >= 0; copy--)
        {
            for (var i = 0; i < indexCount; i++) indices[copy * indexCount + i] = indices[i] + copy * vertexCount;
            if (copy == offsets.Length) continue;
            for (var i = 0; i < vertexCount; i++)
            {
                var source = vertices[vertexCount * offsets.Length + i];
                var alpha = color.A * (source.Color >> 24) / 255f;
                vertices[copy * vertexCount + i] = source with
                {
                    Position = source.Position + offsets[copy],
                    Color = color.WithAlpha(alpha).Packed,
                };
            }
        }
        VertexCount = vertexCount * total;
        IndexCount = indexCount * total;
    }
}

/// <summary>A component that edits the mesh of the graphic on its node, after each build, in the order added.</summary>
public interface IMeshModifier
{
    void Modify(UiMesh mesh);
}
