using System.Numerics;
using System.Runtime.CompilerServices;

namespace VQ.Engine;

/// <summary>One part of a mesh that a camera sees.</summary>
internal record struct DrawItem(Renderer Renderer, Material Material, int Part);

/// <summary>What one camera sees, in the order in which it is drawn. The lists are kept from camera to camera.</summary>
internal static class DrawList
{
    /// <summary>Up to this queue near things are drawn before far ones, above it far ones before near ones.</summary>
    private const int LastNearFirst = 2500;

    /// <summary>The ground comes after all that is solid. It would cover what writes no depth, so that is drawn right behind it.</summary>
    private const int FirstSolid = 2000, Ground = 2400;

    // A sort key: 13 bits of queue, 31 of order within it, 20 that say which item it is.
    private const int IndexBits = 20;
    private const int QueueShift = 51;
    private const ulong IndexMask = (1 << IndexBits) - 1;

    private const float CloseBy = 30 * 30;      // metres, squared

    private static DrawItem[] items = new DrawItem[1024];
    private static ulong[] keys = new ulong[1024];

    public static int Count { get; private set; }

    public static ref readonly DrawItem At(int place) => ref items[(int)(keys[place] & IndexMask)];

    public static void Collect(Camera camera, in Frustum frustum, in FrameBlock frame)
    {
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
                if (materials[part] is { Alive: true } material && mesh.IndexCount(part) > 0)
                    Add(new DrawItem(renderer, material, part), distance);
        }
        BonePoses.Flush();
        keys.AsSpan(0, Count).Sort();
        GroupLights();
    }

    /// <summary>Lets go of what was drawn, which may be gone in the next frame.</summary>
    public static void Clear()
    {
        items.AsSpan(0, Count).Clear();
        Count = 0;
    }

    /// <summary>
    /// Sorts consecutive additive lights by material and mesh, to save state changes. Their order doesn't change the picture, as
    /// long as nothing else is drawn between them.
    /// </summary>
    private static void GroupLights()
    {
        for (var i = 0; i < Count; i++)
        {
            var first = i;
            for (; i < Count && At(i).Material is { OnlyAdds: true, Queue: > LastNearFirst }; i++)
                keys[i] = LightKey(At(i)) << IndexBits | keys[i] & IndexMask;
            keys.AsSpan(first, i - first).Sort();
        }
    }

    // 16 bits of material, 14 of mesh, 14 of own values. Where two of a kind share a number, they only change more often.
    private static ulong LightKey(in DrawItem light)
    {
        var mesh = RuntimeHelpers.GetHashCode(light.Renderer.Mesh);
        var own = light.Renderer.OwnValues?.Version ?? 0;
        return (ulong)(light.Material.Id & 0xFFFF) << 28 | (ulong)(mesh & 0x3FFF) << 14 | (uint)(own & 0x3FFF);
    }

    private static void Add(in DrawItem item, float distance)
    {
        if (Count == items.Length)
        {
            if (Count == 1 << IndexBits) return;
            Array.Resize(ref items, Count * 2);
            Array.Resize(ref keys, Count * 2);
        }
        item.Material.Prepare();
        // The bits of a positive number sort as it does.
        var order = BitConverter.SingleToUInt32Bits(distance);
        var queue = Math.Clamp(item.Material.Queue, 0, 8191);
        if (queue is >= FirstSolid and <= Ground && !item.Material.WritesDepth) queue = Ground + 1;
        if (queue > LastNearFirst) order = 0x7FFFFFFF - order;
        // Solid things look the same in any order. Those close by go first, since they hide the most; then a change of
        // material costs more than what is painted over.
        else if (item.Material.Solid) order = (distance < CloseBy ? 0 : 1u << 30) | (uint)(item.Material.Id & 0xFFFF) << 14 | order >> 17;
        items[Count] = item;
        keys[Count] = (ulong)queue << QueueShift | (ulong)order << IndexBits | (uint)Count;
        Count++;
    }
}
