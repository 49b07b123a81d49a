using Silk.NET.OpenGL;

namespace VQ.Engine;

/// <summary>Draws what one camera sees, with as few changes between draws as their order allows.</summary>
internal static class CameraPass
{
    /// <summary>Up to this queue lies what is painted as a sky itself.</summary>
    private const int LastSky = 1999;

    private static bool multisampled;
    private static uint emptyVertexArray;
    private static int generation;

    /// <param name="samples">Samples per pixel of the render target.</param>
    public static void Draw(Camera camera, int samples)
    {
        multisampled = samples > 1;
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
            // The sky is drawn after the solid objects, which hide most of it, but before the transparent ones, which are blended
            // with it.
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

    /// <param name="last">The program of the previous draw call; null when textures or blending have changed since.</param>
    private static void Draw(in DrawItem item, ref ShaderProgram? last)
    {
        var (renderer, material, part) = item;
        var skinned = renderer as SkinnedRenderer;
        if (material.Program(renderer.VertexMode) is not { } program) return;
        program.Use();
        if (program != last || !program.HasValuesOf(material, renderer.OwnValues))
        {
            last = program;
            BindMaterial(material, program, renderer.OwnValues);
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

    private static void BindMaterial(Material material, ShaderProgram program, PropertyBlock? own = null)
    {
        // Alpha to coverage has only as many steps as there are samples, too few for a smooth fade. So fading objects are blended.
        var fades = own != null && own.Numbers.TryGetValue("_Color", out var color) && color.W < 1;
        SetBlending(material, multisampled && material.CutOut && !fades);
        GpuState.Depth(true, material.WritesDepth);
        GpuState.Cull(material.Culls);
        program.Set(material, own);
    }

    private static void SetBlending(Material material, bool byCoverage)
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
        if (generation != Gpu.Generation) emptyVertexArray = Gpu.Gl.GenVertexArray();
        generation = Gpu.Generation;
        program.Use();
        BindMaterial(sky, program);
        GpuState.Depth(true, false);
        GpuState.Cull(false);
        GpuState.VertexArray(emptyVertexArray);
        Gpu.CountDraw();
        if (Gpu.DrawingEnabled) Gpu.Gl.DrawArrays(PrimitiveType.Triangles, 0, 3);
    }
}
