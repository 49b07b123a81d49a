/*
 * Holds a mesh's vertices and indices in buffers on the graphics card and sends up only what has
 * changed. MarkStale and MarkIndicesStale note changes, Stale tells whether any are waiting, and
 * Send takes them up, after which VertexArray, IndexType and Parts describe what there is to draw.
 * Streams that keep their lengths are overwritten in place; another length has the whole vertex
 * buffer laid out anew. Another Gpu.Generation makes everything stale, and Send then begins with
 * new buffers.
 */
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace VQ.Engine;

/// <summary>The parts that a vertex may have, numbered as shaders number them.</summary>
internal static class MeshStreams
{
    public const int Position = (int)GpuState.PositionAt, Normal = (int)GpuState.NormalAt, Color = (int)GpuState.ColorAt, Uv = (int)GpuState.UvAt,
        Uv1 = (int)GpuState.Uv1At, Bones = (int)GpuState.BonesAt, Weights = (int)GpuState.WeightsAt, Count = Weights + 1;
}

/// <summary>A mesh as the card holds it: one buffer with a stretch for each part of the vertices, one for the indices.</summary>
internal sealed class MeshBuffers
{
    /// <summary>
    /// Bytes of each stream as last laid out, 0 for one that is missing. A stream starts where the
    /// lengths before it end, so no offsets are stored.
    /// </summary>
    private readonly int[] lengths = new int[MeshStreams.Count];
    private uint vertices;
    private uint indexBuffer;
    private int generation;
    private int staleStreams;
    private bool staleIndices = true;
    private (nint Offset, int Count)[] parts = [];

    public uint VertexArray { get; private set; }

    public long Bytes { get; private set; }

    public DrawElementsType IndexType { get; private set; }

    public bool Stale => staleStreams != 0 || staleIndices || generation != Gpu.Generation;

    public ReadOnlySpan<(nint Offset, int Count)> Parts => parts;

    public void MarkStale(int stream) => staleStreams |= 1 << stream;

    public void MarkIndicesStale() => staleIndices = true;

    public void Send(int vertexCount, byte[]?[] streams, int[][] indices)
    {
        var gl = Gpu.Gl;
        if (generation != Gpu.Generation)
        {
            (VertexArray, vertices, indexBuffer) = (gl.GenVertexArray(), gl.GenBuffer(), gl.GenBuffer());
            generation = Gpu.Generation;
            // Zero lengths match no stream that has data, so SameLayout fails below and SendAll
            // fills the new, still empty buffer.
            Array.Clear(lengths);
            staleStreams = ~0;
            staleIndices = true;
        }
        // Comes before the rest because attribute pointers and the index buffer's binding are
        // recorded in whichever vertex array is bound.
        GpuState.VertexArray(VertexArray);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, vertices);
        if (SameLayout(streams)) SendChanged(streams);
        else SendAll(vertexCount, streams);
        // With up to 65535 vertices the highest index is 65534, which fits in two bytes.
        if (staleIndices) SendIndices(vertexCount <= ushort.MaxValue, indices);
        staleStreams = 0;
        staleIndices = false;
    }

    public void Delete()
    {
        // Names from another generation don't belong to the present context, where the same
        // numbers may stand for other objects.
        if (!Gpu.Ready || generation != Gpu.Generation) return;
        GpuState.DeleteVertexArray(VertexArray);
        Gpu.Gl.DeleteBuffer(vertices);
        Gpu.Gl.DeleteBuffer(indexBuffer);
        generation = 0;
    }

    private bool SameLayout(byte[]?[] streams)
    {
        for (var i = 0; i < streams.Length; i++)
            if (lengths[i] != (streams[i]?.Length ?? 0)) return false;
        return true;
    }

    private void SendChanged(byte[]?[] streams)
    {
        nint offset = 0;
        for (var i = 0; i < streams.Length; i++)
        {
            if (streams[i] is { } data && (staleStreams & 1 << i) != 0) Gpu.Gl.BufferSubData<byte>(BufferTargetARB.ArrayBuffer, offset, data);
            offset += lengths[i];
        }
    }

    private unsafe void SendAll(int vertexCount, byte[]?[] streams)
    {
        var gl = Gpu.Gl;
        var total = 0;
        for (var i = 0; i < streams.Length; i++) total += lengths[i] = streams[i]?.Length ?? 0;
        gl.BufferData(BufferTargetARB.ArrayBuffer, (nuint)total, null, BufferUsageARB.StaticDraw);
        nint offset = 0;
        for (var i = 0; i < streams.Length; i++)
        {
            // The vertex array remembers attributes from an earlier layout, so one without data
            // has to be turned off.
            if (streams[i] is not { Length: > 0 } data)
            {
                gl.DisableVertexAttribArray((uint)i);
                continue;
            }
            gl.BufferSubData<byte>(BufferTargetARB.ArrayBuffer, offset, data);
            gl.EnableVertexAttribArray((uint)i);
            var stride = (uint)(data.Length / vertexCount);
            // Color bytes reach the shader as 0 to 1, bone numbers stay integers, and the rest are
            // floats whose number follows from the stride: 12 bytes give 3.
            if (i == MeshStreams.Color) gl.VertexAttribPointer((uint)i, 4, VertexAttribPointerType.UnsignedByte, true, stride, (void*)offset);
            else if (i == MeshStreams.Bones) gl.VertexAttribIPointer((uint)i, 4, VertexAttribIType.UnsignedShort, stride, (void*)offset);
            else gl.VertexAttribPointer((uint)i, (int)stride / sizeof(float), VertexAttribPointerType.Float, false, stride, (void*)offset);
            offset += data.Length;
        }
        CountBytes();
    }

    private void SendIndices(bool narrow, int[][] indices)
    {
        var total = 0;
        foreach (var part in indices) total += part.Length;
        IndexType = narrow ? DrawElementsType.UnsignedShort : DrawElementsType.UnsignedInt;
        var size = narrow ? sizeof(ushort) : sizeof(int);
        if (parts.Length != indices.Length) parts = new (nint, int)[indices.Length];

        var packed = new byte[total * size];
        var at = 0;
        for (var i = 0; i < indices.Length; i++)
        {
            // Two parts of 6 and 3 narrow indices start at bytes 0 and 12 and take 18 bytes in
            // all.
            parts[i] = (at, indices[i].Length);
            var target = packed.AsSpan(at);
            if (narrow)
            {
                var shorts = MemoryMarshal.Cast<byte, ushort>(target);
                for (var k = 0; k < indices[i].Length; k++) shorts[k] = (ushort)indices[i][k];
            }
            else MemoryMarshal.AsBytes(indices[i].AsSpan()).CopyTo(target);
            at += indices[i].Length * size;
        }
        Gpu.Gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, indexBuffer);
        Gpu.Gl.BufferData<byte>(BufferTargetARB.ElementArrayBuffer, packed, BufferUsageARB.StaticDraw);
        CountBytes();
    }

    private void CountBytes()
    {
        // Summed afresh, since SendAll and SendIndices both end here and may both run in one Send;
        // the later call then sees the new lengths and the new parts.
        Bytes = 0;
        foreach (var length in lengths) Bytes += length;
        foreach (var (_, count) in parts) Bytes += count * (IndexType == DrawElementsType.UnsignedShort ? sizeof(ushort) : sizeof(int));
    }
}
