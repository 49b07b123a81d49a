using Silk.NET.OpenGL;

namespace VQ.Engine;

/// <summary>Draws what one camera sees, with as few changes between draws as their order allows.</summary>
internal static class CameraPass
{
    /// <summary>Up to this queue lies what is painted as a sky itself.</summary>
    private const int LastSky = 1999;

    private static bool sampled;
    private static uint noVertices;
    private static int generation;

    /// <param name="samples">Samples a pixel of what is drawn into.</param>
    public static void Draw(Camera camera, int samples)
    {
        sampled = samples > 1;
        var frustum = camera.Frustum;
        var frame = FrameBlock.For(camera, frustum);
        frame.Send();
        try
        {
            DrawList.Collect(camera, frustum, frame);
            DrawAll(camera.Clear == CameraClear.Sky && Sky.Material is { Alive: true } material ? material : null);
        }
        finally
        {
            DrawList.Clear();
            GpuState.Coverage(false);
            GpuState.Mirrored(false);
            GpuState.Clip(false);
        }
    }

    private static void DrawAll(Material? sky)
    {
        ShaderProgram? last = null;
        for (var i = 0; i < DrawList.Count; i++)
        {
            ref readonly var item = ref DrawList.At(i);
            // What is blended needs the sky behind it; solid things spare the card most of it.
            if (sky != null && !item.Material.Solid && item.Material.Queue > LastSky)
            {
                DrawSky(sky);
                sky = null;
                last = null;
            }
            Draw(item, ref last);
        }
        if (sky != null) DrawSky(sky);
    }

    /// <param name="last">The program of the draw before; null when textures or blending have changed since.</param>
    private static void Draw(in DrawItem item, ref ShaderProgram? last)
    {
        var (renderer, material, part) = item;
        var skinned = renderer as SkinnedRenderer;
        if (material.Program(renderer.VertexMode) is not { } program) return;
        program.Use();
        if (program != last || !program.Shows(material, renderer.OwnValues))
        {
            last = program;
            Show(material, program, renderer.OwnValues);
        }
        if (skinned == null)
        {
            program.SetWorld(RendererTable.Worlds[renderer.Slot]);
            GpuState.Mirrored(RendererTable.Boxes[renderer.Slot].Mirrored);
        }
        else
        {
            BonePoses.Bind(skinned.Pose);
            program.SetFirstBone(skinned.Pose.Texel);
            GpuState.Mirrored(skinned.Pose.Mirrored);
        }
        var buffers = renderer.Mesh!.Bind();
        Gpu.Draw(renderer.Mesh.IndexCount(part), buffers.IndexType, buffers.Parts[part].Offset);
    }

    private static void Show(Material material, ShaderProgram program, PropertyBlock? own = null)
    {
        // Few samples make few steps: a fade needs blending.
        var fades = own != null && own.Numbers.TryGetValue("_Color", out var color) && color.W < 1;
        Mix(material, sampled && material.CutOut && !fades);
        GpuState.Depth(true, material.WritesDepth);
        GpuState.Cull(material.Culls);
        program.Set(material, own);
    }

    private static void Mix(Material material, bool byCoverage)
    {
        GpuState.Coverage(byCoverage);
        if (byCoverage) GpuState.Blend(BlendFactor.One, BlendFactor.Zero);
        else GpuState.Blend(material.SourceBlend, material.TargetBlend);
    }

    /// <summary>One triangle over the whole view, where nothing nearer was drawn.</summary>
    private static void DrawSky(Material sky)
    {
        sky.Prepare();
        if (sky.Program(VertexMode.Rigid) is not { } program) return;
        if (generation != Gpu.Generation) noVertices = Gpu.Gl.GenVertexArray();
        generation = Gpu.Generation;
        program.Use();
        Show(sky, program);
        GpuState.Depth(true, false);
        GpuState.Cull(false);
        GpuState.VertexArray(noVertices);
        Gpu.CountDraw();
        if (Gpu.Rasterises) Gpu.Gl.DrawArrays(PrimitiveType.Triangles, 0, 3);
    }
}
