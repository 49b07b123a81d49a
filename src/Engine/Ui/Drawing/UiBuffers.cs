/*
 * Keeps a canvas's triangles in one vertex array with a vertex buffer and an index buffer. The
 * constructor records the vertex layout once. Bind makes the array current before a draw and
 * uploads the batch only when its version differs from the one uploaded last.
 */
using Silk.NET.OpenGL;

namespace VQ.Engine;

/// <summary>A canvas's triangles on the graphics card; they are uploaded only after the canvas was rebuilt.</summary>
internal sealed unsafe class UiBuffers
{
    private readonly uint vertices;
    private readonly uint indices;
    private int version = -1;

    public UiBuffers()
    {
        var gl = Gpu.Gl;
        Array = gl.GenVertexArray();
        vertices = gl.GenBuffer();
        indices = gl.GenBuffer();
        GpuState.VertexArray(Array);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, vertices);
        gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, indices);
        var stride = (uint)sizeof(BatchVertex);
        // The offsets have to match the fields of BatchVertex: two floats at 0, two at 8, four
        // bytes at 16 that reach the shader as 0 to 1, and an unsigned integer at 20.
        gl.VertexAttribPointer(GpuState.PositionAt, 2, VertexAttribPointerType.Float, false, stride, (void*)0);
        gl.VertexAttribPointer(GpuState.UvAt, 2, VertexAttribPointerType.Float, false, stride, (void*)8);
        gl.VertexAttribPointer(GpuState.ColorAt, 4, VertexAttribPointerType.UnsignedByte, true, stride, (void*)16);
        gl.VertexAttribIPointer(GpuState.Uv1At, 1, VertexAttribIType.UnsignedInt, stride, (void*)20);
        foreach (var part in (ReadOnlySpan<uint>)[GpuState.PositionAt, GpuState.UvAt, GpuState.ColorAt, GpuState.Uv1At])
            gl.EnableVertexAttribArray(part);
    }

    public uint Array { get; }

    public void Bind(CanvasBatch batch)
    {
        GpuState.VertexArray(Array);
        if (version == batch.Version) return;
        version = batch.Version;
        var gl = Gpu.Gl;
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, vertices);
        gl.BufferData(BufferTargetARB.ArrayBuffer, batch.Vertices, BufferUsageARB.DynamicDraw);
        // The index buffer's binding belongs to the vertex array, so only the vertex buffer had to
        // be bound again.
        gl.BufferData(BufferTargetARB.ElementArrayBuffer, batch.Indices, BufferUsageARB.DynamicDraw);
    }

    public void Delete()
    {
        Gpu.Gl.DeleteBuffer(vertices);
        Gpu.Gl.DeleteBuffer(indices);
        GpuState.DeleteVertexArray(Array);
    }
}
