using System.Buffers.Binary;
using System.Runtime.InteropServices;

namespace VQ.Game.Effects;

/// <summary>
/// A mesh that moves frame by frame. Its file: the counts of frames, vertices and indices (i32 each), the indices (u16),
/// then for each frame its vertices (three floats and four bytes of colour).
/// </summary>
internal sealed class DevaClip
{
    private const int HeaderBytes = 12, VertexBytes = 16;

    private readonly Vector3[] positions;
    private readonly uint[] colors;
    private readonly int vertexCount;

    /// <exception cref="InvalidDataException">The counts, the indices and the file's length don't agree.</exception>
    public DevaClip(ReadOnlySpan<byte> file)
    {
        if (file.Length < HeaderBytes) throw Invalid();
        FrameCount = BinaryPrimitives.ReadInt32LittleEndian(file);
        vertexCount = BinaryPrimitives.ReadInt32LittleEndian(file[4..]);
        var indexCount = BinaryPrimitives.ReadInt32LittleEndian(file[8..]);
        if (FrameCount < 1 || vertexCount is < 1 or > ushort.MaxValue || indexCount < 1) throw Invalid();
        if (file.Length != HeaderBytes + 2L * indexCount + (long)VertexBytes * vertexCount * FrameCount) throw Invalid();

        Indices = MemoryMarshal.Cast<byte, ushort>(file.Slice(HeaderBytes, 2 * indexCount)).ToArray();
        if (Indices.Max() >= vertexCount) throw Invalid();
        var vertices = file[(HeaderBytes + 2 * indexCount)..];
        positions = new Vector3[vertexCount * FrameCount];
        colors = new uint[positions.Length];
        for (var i = 0; i < positions.Length; i++)
        {
            positions[i] = MemoryMarshal.Read<Vector3>(vertices[(i * VertexBytes)..]);
            colors[i] = BinaryPrimitives.ReadUInt32LittleEndian(vertices[(i * VertexBytes + 12)..]);
        }
    }

    public int FrameCount { get; }

    public ushort[] Indices { get; }

    public void Write(int frame, Mesh mesh)
    {
        mesh.SetPositions(positions.AsSpan(frame * vertexCount, vertexCount));
        mesh.SetColors(colors.AsSpan(frame * vertexCount, vertexCount));
    }

    private static InvalidDataException Invalid() => new("Invalid Deva aura clip");
}
