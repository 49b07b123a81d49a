/*
 * Draws a fixed list of mesh parts with plain OpenGL calls, as a measure of what the driver alone
 * costs. The constructor looks up everything a draw needs and sorts the list; Run only replays it.
 * World matrices and colours are therefore those of the moment of construction, and the meshes,
 * programs and textures must stay alive as long as Run is called.
 */
using System.Numerics;
using Silk.NET.OpenGL;
using VQ.Engine;

/// <summary>The same draws as an engine's, with everything known beforehand: what remains is the driver's own work.</summary>
internal sealed class BareLoop
{
    private readonly RenderTarget target;
    private readonly List<Draw> draws = [];

    /// <param name="renderers">All of their parts are drawn, one material after the other.</param>
    public BareLoop(IEnumerable<Renderer> renderers, RenderTarget target)
    {
        this.target = target;
        foreach (var renderer in renderers)
        {
            var buffers = renderer.Mesh!.Bind();
            for (var part = 0; part < renderer.Materials.Length; part++)
            {
                var material = renderer.Materials[part]!;
                material.Prepare();
                var program = material.Program(VertexMode.Rigid)!.Handle;
                // One texture is bound for each draw, however many pictures the material has;
                // without any it is white.
                var texture = Array.Find(material.Pictures, picture => picture != null) ?? Texture2D.White;
                var (offset, count) = buffers.Parts[part];
                // Asked for once, as a lookup by name in every draw would add to the time. A
                // program without the uniform gives -1, which Run checks for the colour.
                draws.Add(new Draw(material.Id, program, Gpu.Gl.GetUniformLocation(program, "World"), Gpu.Gl.GetUniformLocation(program, "_Color"),
                    texture.Target, texture.Handle, material.Color, renderer.Node.World, buffers.VertexArray, buffers.IndexType, offset, count));
            }
        }
        // Keeps equal programs together, and equal materials within them: (3,7), (2,9), (3,5)
        // become (2,9), (3,5), (3,7), with two program changes instead of three.
        draws.Sort((a, b) => (a.Program, a.Material).CompareTo((b.Program, b.Material)));
    }

    private sealed record Draw(
        int Material, uint Program, int WorldAt, int ColorAt, TextureTarget Target, uint Texture, Color Color, Matrix4x4 World,
        uint VertexArray, DrawElementsType Type, nint Offset, int Count);

    public unsafe void Run()
    {
        var gl = Gpu.Gl;
        target.Bind();
        gl.Viewport(0, 0, (uint)target.Width, (uint)target.Height);
        gl.Clear(ClearBufferMask.ColorBufferBit | ClearBufferMask.DepthBufferBit);
        gl.Enable(EnableCap.DepthTest);
        gl.ActiveTexture(TextureUnit.Texture0);
        var material = 0;
        uint program = 0;
        foreach (var draw in draws)
        {
            if (program != draw.Program) gl.UseProgram(program = draw.Program);
            // The colour belongs to the program in use, so the program must be set first.
            if (material != draw.Material)
            {
                material = draw.Material;
                gl.BindTexture(draw.Target, draw.Texture);
                if (draw.ColorAt >= 0) gl.Uniform4(draw.ColorAt, draw.Color.R, draw.Color.G, draw.Color.B, draw.Color.A);
            }
            // A local is needed to pass a reference to M11, from which OpenGL reads all 16 numbers
            // in a row.
            var world = draw.World;
            gl.UniformMatrix4(draw.WorldAt, 1, false, in world.M11);
            gl.BindVertexArray(draw.VertexArray);
            gl.DrawElements(PrimitiveType.Triangles, (uint)draw.Count, draw.Type, (void*)draw.Offset);
        }
    }
}
