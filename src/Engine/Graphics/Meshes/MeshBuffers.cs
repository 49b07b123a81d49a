/*
 * Keeps a mesh's vertices and indices on the graphics card, and carries them over to a new context
 * when main memory no longer has them. Marked changes make Stale true, and Send then overwrites
 * the changed streams in place or, when a length differs, lays out the whole vertex buffer anew.
 * For a mesh whose main copy was dropped, ReadBack has to run while the old context still works;
 * the next Send under another Gpu.Generation fills new buffers from the kept bytes.
 */
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace VQ.Engine;

/// <summary>The parts that a vertex may have, numbered as shaders number them.</summary>
internal static class MeshStreams
{
    /// <summary>
    /// These numbers serve as array indices, bit numbers and attribute locations alike. Count
    /// relies on Weights being the highest of them.
    /// </summary>
    public const int Position = (int)GpuState.PositionAt, Normal = (int)GpuState.NormalAt, Color = (int)GpuState.ColorAt,
        Uv = (int)GpuState.UvAt,
        Uv1 = (int)GpuState.Uv1At, Bones = (int)GpuState.BonesAt, Weights = (int)GpuState.WeightsAt, Count = Weights + 1;
}

/// <summary>A mesh as the card holds it: one buffer with a stretch for each part of the vertices, one for the indices.</summary>
internal sealed class MeshBuffers
{
    private readonly int[] lengths = new int[MeshStreams.Count];
    private uint vertices;
    private uint indexBuffer;
    private int generation;
    private int staleStreams;
    private bool staleIndices = true;
    /// <summary>
    /// Offsets in bytes, counts in indices, one entry for each part of the mesh.
    /// </summary>
    private (nint Offset, int Count)[] parts = [];
    private byte[]? keptVertices;
    private byte[]? keptIndices;

    public uint VertexArray { get; private set; }

    public DrawElementsType IndexType { get; private set; }

    public bool Stale => staleStreams != 0 || staleIndices || generation != Gpu.Generation;

    public ReadOnlySpan<(nint Offset, int Count)> Parts => parts;

    public void MarkStale(int stream) => staleStreams |= 1 << stream;

    public void MarkIndicesStale() => staleIndices = true;

    public void Send(int vertexCount, byte[]?[] streams, int[][] indices)
    {
        var gl = Gpu.Gl;
        var isNew = generation != Gpu.Generation;
        if (isNew)
        {
            VertexArray = gl.GenVertexArray();
            vertices = gl.GenBuffer();
            indexBuffer = gl.GenBuffer();
            generation = Gpu.Generation;
        }
        GpuState.VertexArray(VertexArray);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, vertices);
        // Kept bytes take precedence, since the streams of a released mesh are empty and would
        // leave nothing to draw.
        if (isNew && keptVertices != null && keptIndices != null) SendKept(vertexCount, keptVertices, keptIndices);
        else
        {
            // lengths still holds the old context's layout, so SameLayout could be true for a
            // buffer that has no storage yet; isNew rules that out.
            if (isNew || !SameLayout(streams)) SendAll(vertexCount, streams);
            else SendChanged(streams);
            if (isNew || staleIndices) SendIndices(vertexCount <= ushort.MaxValue, indices);
        }
        keptVertices = null;
        keptIndices = null;
        staleStreams = 0;
        staleIndices = false;
    }

    /// <summary>Reads back what only the card has, before it stops.</summary>
    public void ReadBack()
    {
        // Without buffers in this context there is nothing to read, and bytes kept earlier stay
        // for the next Send.
        if (generation != Gpu.Generation) return;
        // Brings its index buffer along as the element array binding, which the second read below
        // relies on.
        GpuState.VertexArray(VertexArray);
        Gpu.Gl.BindBuffer(BufferTargetARB.ArrayBuffer, vertices);
        keptVertices = new byte[lengths.Sum()];
        keptIndices = new byte[parts.Sum(part => part.Count) * (IndexType == DrawElementsType.UnsignedShort ? sizeof(ushort) : sizeof(int))];
        Gpu.Gl.GetBufferSubData<byte>(BufferTargetARB.ArrayBuffer, 0, keptVertices);
        Gpu.Gl.GetBufferSubData<byte>(BufferTargetARB.ElementArrayBuffer, 0, keptIndices);
    }

    public void Delete()
    {
        if (!Gpu.Ready || generation != Gpu.Generation) return;
        GpuState.DeleteVertexArray(VertexArray);
        Gpu.Gl.DeleteBuffer(vertices);
        Gpu.Gl.DeleteBuffer(indexBuffer);
        generation = 0;
    }

    private bool SameLayout(byte[]?[] streams)
    {
        // A missing stream counts as 0 bytes. With 4 vertices, going from two floats of uv to
        // three turns 32 bytes into 48, and whatever lies behind them would have to move.
        for (var i = 0; i < streams.Length; i++)
            if (lengths[i] != (streams[i]?.Length ?? 0)) return false;
        return true;
    }

    private void SendChanged(byte[]?[] streams)
    {
        nint offset = 0;
        for (var i = 0; i < streams.Length; i++)
        {
            if (streams[i] is { } data && (staleStreams & 1 << i) != 0)
                Gpu.Gl.BufferSubData<byte>(BufferTargetARB.ArrayBuffer, offset, data);
            offset += lengths[i];
        }
    }

    private unsafe void SendAll(int vertexCount, byte[]?[] streams)
    {
        for (var i = 0; i < streams.Length; i++) lengths[i] = streams[i]?.Length ?? 0;
        Gpu.Gl.BufferData(BufferTargetARB.ArrayBuffer, (nuint)lengths.Sum(), null, BufferUsageARB.StaticDraw);
        // Reserving new storage gives up the old contents, so unchanged streams have to go up
        // again as well; Send clears the bits afterwards.
        staleStreams = ~0;
        SendChanged(streams);
        LayOut(vertexCount);
    }

    private void SendKept(int vertexCount, byte[] vertexData, byte[] indexData)
    {
        Gpu.Gl.BufferData<byte>(BufferTargetARB.ArrayBuffer, vertexData, BufferUsageARB.StaticDraw);
        // Only the bytes go up, as parts and IndexType still fit them from the last SendIndices.
        Gpu.Gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, indexBuffer);
        Gpu.Gl.BufferData<byte>(BufferTargetARB.ElementArrayBuffer, indexData, BufferUsageARB.StaticDraw);
        LayOut(vertexCount);
    }

    /// <summary>Tells the vertex array where each part of the vertices lies.</summary>
    private unsafe void LayOut(int vertexCount)
    {
        var gl = Gpu.Gl;
        nint offset = 0;
        for (var i = 0u; i < lengths.Length; i++)
        {
            var length = lengths[i];
            if (length == 0)
            {
                gl.DisableVertexAttribArray(i);
                continue;
            }
            gl.EnableVertexAttribArray(i);
            // A stream with data implies vertices, since Mesh checks each length against the
            // vertex count, so this doesn't divide by zero. 48 bytes for 4 vertices give 12, which
            // is three floats.
            var stride = (uint)(length / vertexCount);
            if (i == MeshStreams.Color) gl.VertexAttribPointer(i, 4, VertexAttribPointerType.UnsignedByte, true, stride, (void*)offset);
            else if (i == MeshStreams.Bones) gl.VertexAttribIPointer(i, 4, VertexAttribIType.UnsignedShort, stride, (void*)offset);
            else gl.VertexAttribPointer(i, (int)stride / sizeof(float), VertexAttribPointerType.Float, false, stride, (void*)offset);
            offset += length;
        }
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
            parts[i] = (at, indices[i].Length);
            var target = packed.AsSpan(at);
            if (narrow)
            {
                var shorts = MemoryMarshal.Cast<byte, ushort>(target);
                // The cast loses nothing: Mesh takes no index beyond its vertices, and narrow
                // means at most 65535 of them.
                for (var k = 0; k < indices[i].Length; k++) shorts[k] = (ushort)indices[i][k];
            }
            else MemoryMarshal.AsBytes(indices[i].AsSpan()).CopyTo(target);
            at += indices[i].Length * size;
        }
        Gpu.Gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, indexBuffer);
        Gpu.Gl.BufferData<byte>(BufferTargetARB.ElementArrayBuffer, packed, BufferUsageARB.StaticDraw);
    }
}
