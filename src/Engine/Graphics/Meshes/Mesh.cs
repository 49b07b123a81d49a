using System.Numerics;
using System.Runtime.InteropServices;

namespace VQ.Engine;

/// <summary>
/// Triangles to draw, in one or more parts with a material each. Positions come first: another number of them clears
/// the rest. The code that creates a mesh disposes of it; renderers share it.
/// </summary>
public sealed class Mesh : IDisposable
{
    private static readonly HashSet<Mesh> loaded = [];
    private readonly byte[]?[] streams = new byte[MeshStreams.Count][];
    private readonly MeshBuffers buffers = new();
    private int[][] indices = [[]];
    private int[] counts = [0];
    private Bounds bounds;
    private bool givenBounds;

    public Mesh(string name = "")
    {
        Name = name;
        loaded.Add(this);
    }

    /// <summary>Every mesh that has not been disposed of.</summary>
    public static IReadOnlyCollection<Mesh> Loaded => loaded;

    public string Name { get; set; }

    public bool Alive { get; private set; } = true;

    public int VertexCount { get; private set; }

    public int SubMeshCount => indices.Length;

    /// <summary>For each bone of a skinned mesh: from the mesh's space to the bone's, as it was bound.</summary>
    public Matrix4x4[] BindPoses { get; set; } = [];

    /// <summary>Follows the positions, until it is set by hand.</summary>
    public Bounds Bounds
    {
        get => bounds;
        set
        {
            givenBounds = true;
            ChangeBounds(value);
        }
    }

    /// <summary>False once <see cref="Release"/> has dropped the copy in main memory.</summary>
    public bool Readable { get; private set; } = true;

    /// <summary>Grows whenever the bounds of any mesh change, so that renderers know when to look.</summary>
    internal static int BoundsChanges { get; private set; }

    internal int BoundsVersion { get; private set; }

    public ReadOnlySpan<Vector3> Positions => Read<Vector3>(MeshStreams.Position);

    public ReadOnlySpan<Vector3> Normals => Read<Vector3>(MeshStreams.Normal);

    public ReadOnlySpan<uint> Colors => Read<uint>(MeshStreams.Color);

    /// <summary>Four bones for each vertex, as indices into <see cref="BindPoses"/>.</summary>
    public ReadOnlySpan<ushort> BoneIndices => Read<ushort>(MeshStreams.Bones);

    public ReadOnlySpan<Vector4> BoneWeights => Read<Vector4>(MeshStreams.Weights);

    public ReadOnlySpan<int> Indices(int subMesh = 0) => indices[subMesh];

    /// <summary>Indices that are drawn.</summary>
    public int IndexCount(int subMesh) => counts[subMesh];

    public void SetPositions(ReadOnlySpan<Vector3> positions)
    {
        if (positions.Length != VertexCount)
        {
            CheckReadable();
            VertexCount = positions.Length;
            Array.Clear(streams);
            indices = [[]];
            counts = [0];
        }
        Write(MeshStreams.Position, positions, 1);
        if (!givenBounds) ChangeBounds(Bounds.Around(positions));
    }

    public void SetNormals(ReadOnlySpan<Vector3> normals) => Write(MeshStreams.Normal, normals, 1);

    /// <param name="colors">Four bytes each, red in the lowest.</param>
    public void SetColors(ReadOnlySpan<uint> colors) => Write(MeshStreams.Color, colors, 1);

    public void SetUv(ReadOnlySpan<Vector2> uv) => Write(MeshStreams.Uv, uv, 1);

    /// <summary>With a third number for shaders that take one, such as the slice of a texture array.</summary>
    public void SetUv(ReadOnlySpan<Vector3> uv) => Write(MeshStreams.Uv, uv, 1);

    public void SetUv1(ReadOnlySpan<Vector2> uv) => Write(MeshStreams.Uv1, uv, 1);

    /// <param name="bones">Four for each vertex, as indices into <see cref="BindPoses"/>.</param>
    /// <param name="weights">Used as they are, whatever their sum.</param>
    public void SetBones(ReadOnlySpan<ushort> bones, ReadOnlySpan<Vector4> weights)
    {
        var sortedBones = bones.ToArray();
        var sortedWeights = weights.ToArray();
        var loose = MemoryMarshal.Cast<Vector4, float>(sortedWeights.AsSpan());
        // The heaviest first: shaders may stop at the second.
        for (var vertex = 0; vertex + 4 <= Math.Min(sortedBones.Length, loose.Length); vertex += 4)
        {
            var own = sortedBones.AsSpan(vertex, 4);
            var heavy = loose.Slice(vertex, 4);
            for (var i = 1; i < 4; i++)
                for (var k = i; k > 0 && heavy[k] > heavy[k - 1]; k--)
                    (own[k], own[k - 1], heavy[k], heavy[k - 1]) = (own[k - 1], own[k], heavy[k - 1], heavy[k]);
        }
        Write<ushort>(MeshStreams.Bones, sortedBones, 4);
        Write<Vector4>(MeshStreams.Weights, sortedWeights, 1);
    }

    /// <summary>Three for each triangle. Seen from its front, a triangle runs clockwise.</summary>
    public void SetIndices(ReadOnlySpan<int> triangles, int subMesh = 0)
    {
        // The card reads whatever memory an index points at.
        foreach (var index in triangles)
            if ((uint)index >= (uint)VertexCount)
                throw new ArgumentException($"the mesh \"{Name}\" has no vertex {index}, only {VertexCount}");
        CheckReadable();
        if (subMesh >= indices.Length)
        {
            var before = indices.Length;
            Array.Resize(ref indices, subMesh + 1);
            Array.Resize(ref counts, subMesh + 1);
            indices.AsSpan(before).Fill([]);
        }
        indices[subMesh] = triangles.ToArray();
        counts[subMesh] = triangles.Length;
        buffers.MarkIndicesStale();
    }

    public void SetIndices(ReadOnlySpan<ushort> triangles, int subMesh = 0)
    {
        var wide = new int[triangles.Length];
        for (var i = 0; i < wide.Length; i++) wide[i] = triangles[i];
        SetIndices(wide, subMesh);
    }

    /// <summary>Draws only the first so many indices from now on. Nothing is copied or sent to the card.</summary>
    public void DrawFirst(int indexCount, int subMesh = 0)
    {
        CheckReadable();
        counts[subMesh] = Math.Clamp(indexCount, 0, indices[subMesh].Length);
    }

    /// <summary>Copies the vertices and triangles into a new mesh that can be deformed. Bone weights are not copied.</summary>
    public Mesh Copy()
    {
        CheckReadable();
        var copy = new Mesh(Name);
        copy.SetPositions(Positions);
        for (var i = MeshStreams.Position + 1; i < MeshStreams.Bones; i++)
            if (streams[i] is { } data) copy.Write<byte>(i, data, data.Length / VertexCount);
        for (var i = 0; i < indices.Length; i++) copy.SetIndices(indices[i], i);
        return copy;
    }

    /// <summary>Drops the copy in main memory once the card has its own. The mesh can't be changed any more.</summary>
    public void Release()
    {
        Readable = false;
        if (Gpu.Ready) Bind();
    }

    public void Dispose()
    {
        if (!Alive) return;
        Alive = false;
        loaded.Remove(this);
        buffers.Delete();
        Drop();
    }

    /// <summary>Called before the graphics context is lost: copies data that exists only on the graphics card to main memory.</summary>
    internal void ReadBack()
    {
        if (!Readable) buffers.ReadBack();
    }

    /// <summary>Makes this the mesh that is drawn; what has changed goes up first.</summary>
    internal MeshBuffers Bind()
    {
        if (buffers.Stale)
        {
            buffers.Send(VertexCount, streams, indices);
            if (!Readable) Drop();
        }
        GpuState.VertexArray(buffers.VertexArray);
        return buffers;
    }

    private void Drop()
    {
        Array.Clear(streams);
        Array.Fill(indices, []);
    }

    private void CheckReadable()
    {
        if (!Readable) throw new InvalidOperationException($"the mesh \"{Name}\" was released, and can't be changed");
    }

    private ReadOnlySpan<T> Read<T>(int stream) where T : unmanaged => MemoryMarshal.Cast<byte, T>(streams[stream]);

    private void Write<T>(int stream, ReadOnlySpan<T> data, int perVertex) where T : unmanaged
    {
        CheckReadable();
        if (data.Length != VertexCount * perVertex)
            throw new ArgumentException($"the mesh \"{Name}\" has {VertexCount} vertices, not {data.Length / perVertex}");
        var bytes = MemoryMarshal.AsBytes(data);
        if (streams[stream] is { } known && known.Length == bytes.Length) bytes.CopyTo(known);
        else streams[stream] = bytes.ToArray();
        buffers.MarkStale(stream);
    }

    private void ChangeBounds(in Bounds value)
    {
        if (bounds == value) return;
        bounds = value;
        BoundsVersion++;
        BoundsChanges++;
    }
}
