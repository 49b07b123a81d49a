using System.Numerics;
using Silk.NET.OpenGL;

namespace VQ.Engine;

/// <summary>Draws what one camera sees: finds it, sorts it, and sends it with as few changes between draws as the order allows.</summary>
internal static class CameraPass
{
    // A sort key: 13 bits of queue, 31 of order within it, 20 that say which item it is.
    private const int IndexBits = 20;
    private const int QueueShift = 51;
    private const int LastNearFirst = 2500;
    private const int LastSky = 1999;

    private static Item[] items = new Item[1024];
    private static ulong[] keys = new ulong[1024];
    private static int count;
    private static bool sampled;
    private static uint noVertices;
    private static int generation;

    private record struct Item(Renderer Renderer, Material Material, int Part);

    /// <param name="samples">Samples a pixel of what is drawn into.</param>
    public static void Draw(Camera camera, int samples)
    {
        sampled = samples > 1;
        camera.CallBeforeCull();
        var frustum = new Frustum(camera.View * camera.Projection);
        var frame = FrameBlock.For(camera, frustum);
        frame.Send();

        Collect(camera, frustum, frame);
        keys.AsSpan(0, count).Sort();

        var sky = camera.Clear == CameraClear.Sky && Sky.Material is { Alive: true } material ? material : null;
        Material? last = null;
        for (var i = 0; i < count; i++)
        {
            ref readonly var item = ref items[(int)(keys[i] & (1 << IndexBits) - 1)];
            // What is blended needs the sky behind it; solid things spare the card most of it.
            if (sky != null && !item.Material.Solid && keys[i] >> QueueShift > LastSky)
            {
                DrawSky(sky);
                (sky, last) = (null, null);
            }
            DrawItem(item, ref last);
        }
        if (sky != null) DrawSky(sky);
        GpuState.Coverage(false);
        items.AsSpan(0, count).Clear();
    }

    private static void Collect(Camera camera, in Frustum frustum, in FrameBlock frame)
    {
        count = 0;
        RendererTable.Refresh();
        BonePoses.Begin();
        var boxes = RendererTable.Boxes;
        var renderers = RendererTable.Renderers;
        var eye = frame.Eye.AsVector3();
        for (var slot = 0; slot < boxes.Length; slot++)
        {
            ref readonly var box = ref boxes[slot];
            if (!frustum.Sees(box.Center, box.Extents)) continue;
            var renderer = renderers[slot];
            if ((camera.Layers & 1u << renderer.Node.Layer) == 0 || renderer.Mesh is not { Alive: true } mesh) continue;
            RendererTable.MarkSeen(slot);
            if (renderer is SkinnedRenderer skinned && !BonePoses.Add(skinned)) continue;

            var away = box.Center - eye;
            var distance = camera.Orthographic ? MathF.Max(0, Vector3.Dot(away, frame.Forward.AsVector3())) : away.LengthSquared();
            var materials = renderer.Materials;
            for (var part = Math.Min(materials.Length, mesh.SubMeshCount) - 1; part >= 0; part--)
                if (materials[part] is { Alive: true } material && mesh.IndexCount(part) > 0) Add(new Item(renderer, material, part), distance);
        }
        BonePoses.Flush();
    }

    private static void Add(in Item item, float distance)
    {
        if (count == items.Length)
        {
            if (count == 1 << IndexBits) return;
            Array.Resize(ref items, count * 2);
            Array.Resize(ref keys, count * 2);
        }
        item.Material.Prepare();
        // The bits of a positive number sort as it does.
        var far = BitConverter.SingleToUInt32Bits(distance);
        var queue = Math.Clamp(item.Material.Queue, 0, 8191);
        if (queue > LastNearFirst) far = 0x7FFFFFFF - far;
        // Behind solid things nothing shows, so these go by rough distance, and by material within it.
        else if (item.Material.Solid) far = far & 0x7E000000 | (uint)(item.Material.Id & 0xFFFF) << 9 | far >> 16 & 0x1FF;
        items[count] = item;
        keys[count] = (ulong)queue << QueueShift | (ulong)far << IndexBits | (uint)count;
        count++;
    }

    private static void DrawItem(in Item item, ref Material? last)
    {
        var (renderer, material, part) = item;
        var bones = renderer as SkinnedRenderer;
        if (material.Program(bones != null) is not { } program) return;
        GpuState.Program(program.Handle);
        if (material != last || program.Shown != material.Stamp)
        {
            last = material;
            Show(material, program);
        }
        if (renderer.OwnValues is { } own)
        {
            Override(program, material.Shader, own);
            // Few samples make few steps: a fade needs blending.
            if (own.Numbers.TryGetValue("_Color", out var color) && color.W < 1) Mix(material, byCoverage: false);
            last = null;
        }
        if (bones == null) program.SetWorld(RendererTable.Worlds[renderer.Slot]);
        else
        {
            BonePoses.Bind(bones.Pose);
            program.SetFirstBone(bones.Pose.Texel);
        }
        var buffers = renderer.Mesh!.Bind();
        var (offset, length) = buffers.Parts[part];
        Gpu.Draw(length, buffers.IndexType, offset);
    }

    private static void Show(Material material, ShaderProgram program)
    {
        Mix(material, sampled && material.CutOut);
        GpuState.Depth(true, material.WritesDepth);
        GpuState.Cull(material.Culls);
        var properties = material.Shader.Properties;
        var fresh = program.Shown != material.Stamp;
        program.Shown = material.Stamp;
        for (var i = 0; i < properties.Length; i++)
        {
            if (properties[i].IsTexture) program.Set(i, material.Pictures[i]);
            else if (!fresh) continue;
            else if (properties[i].Length == 0) program.Set(i, material.Values[i]);
            else if (Shader.Globals.List(properties[i].Name) is { } list) program.Set(i, list);
        }
    }

    private static void Mix(Material material, bool byCoverage)
    {
        GpuState.Coverage(byCoverage);
        if (byCoverage) GpuState.Blend(BlendFactor.One, BlendFactor.Zero);
        else GpuState.Blend(material.SourceBlend, material.TargetBlend);
    }

    private static void Override(ShaderProgram program, Shader shader, PropertyBlock own)
    {
        program.Shown = 0;
        foreach (var (name, value) in own.Numbers)
            if (shader.IndexOf(name) is >= 0 and var i) program.Set(i, value);
        foreach (var (name, value) in own.Textures)
            if (shader.IndexOf(name) is >= 0 and var i) program.Set(i, value);
    }

    /// <summary>One triangle over the whole view, where nothing nearer was drawn.</summary>
    private static void DrawSky(Material sky)
    {
        sky.Prepare();
        if (sky.Program(withBones: false) is not { } program) return;
        if (generation != Gpu.Generation) noVertices = Gpu.Gl.GenVertexArray();
        generation = Gpu.Generation;
        GpuState.Program(program.Handle);
        Show(sky, program);
        GpuState.Depth(true, false);
        GpuState.Cull(false);
        GpuState.VertexArray(noVertices);
        Gpu.CountDraw();
        Gpu.Gl.DrawArrays(PrimitiveType.Triangles, 0, 3);
    }
}
