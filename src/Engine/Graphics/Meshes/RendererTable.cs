/*
 * Keeps the enabled renderers in parallel arrays, where a renderer's Slot is its index into each
 * of them. Renderers call Add and Remove as they are switched on and off, which keeps slots 0 to
 * Count - 1 filled without gaps. A move only sets a flag; Refresh recomputes the flagged slots, so
 * boxes and matrices may be stale until it runs.
 */
using System.Numerics;

namespace VQ.Engine;

/// <summary>Every renderer that is on, with what a camera asks of all of them side by side in memory.</summary>
internal static class RendererTable
{
    private static Renderer[] renderers = new Renderer[256];
    private static Box[] boxes = new Box[256];
    private static Matrix4x4[] worlds = new Matrix4x4[256];
    private static bool[] moved = new bool[256];
    /// <summary>
    /// The frame in which each slot was last seen; 0 means not yet, since Frame starts at 1 and
    /// counts up.
    /// </summary>
    private static int[] seen = new int[256];
    private static int boundsChanges;

    public static int Count { get; private set; }

    /// <summary>Number of the last drawn frame.</summary>
    public static int Frame { get; set; } = 1;

    public static ReadOnlySpan<Renderer> Renderers => renderers.AsSpan(0, Count);

    public static ReadOnlySpan<Box> Boxes => boxes.AsSpan(0, Count);

    public static ReadOnlySpan<Matrix4x4> Worlds => worlds.AsSpan(0, Count);

    public record struct Box(Vector3 Center, int MeshVersion, Vector3 Extents, bool Mirrored);

    public static bool WasSeen(int slot) => seen[slot] == Frame;

    public static void MarkSeen(int slot) => seen[slot] = Frame;

    public static void MarkMoved(int slot) => moved[slot] = true;

    public static void Add(Renderer renderer)
    {
        if (Count == renderers.Length)
        {
            var size = Count * 2;
            Array.Resize(ref renderers, size);
            Array.Resize(ref boxes, size);
            Array.Resize(ref worlds, size);
            Array.Resize(ref moved, size);
            Array.Resize(ref seen, size);
        }
        renderer.Slot = Count;
        renderers[Count] = renderer;
        seen[Count] = 0;
        // Flagged at once, because box and matrix hold nothing valid for this renderer before
        // Refresh.
        moved[Count++] = true;
    }

    /// <summary>
    /// The last entry fills the gap, so order isn't kept: with five entries, removing slot 1 moves
    /// entry 4 there and leaves Count at 4. A repeated call finds Slot at -1 and returns.
    /// </summary>
    public static void Remove(Renderer renderer)
    {
        var slot = renderer.Slot;
        if (slot < 0) return;
        renderer.Slot = -1;
        var last = --Count;
        if (slot != last)
        {
            renderers[slot] = renderers[last];
            renderers[slot].Slot = slot;
            boxes[slot] = boxes[last];
            worlds[slot] = worlds[last];
            moved[slot] = moved[last];
            seen[slot] = seen[last];
        }
        renderers[last] = null!;
        moved[last] = false;
    }

    /// <summary>Brings the boxes up to date with what has moved since.</summary>
    public static void Refresh()
    {
        // Comparing one shared counter first spares the walk over all slots when it hasn't
        // changed.
        if (boundsChanges != Mesh.BoundsChanges)
        {
            boundsChanges = Mesh.BoundsChanges;
            for (var i = 0; i < Count; i++)
                if (renderers[i].Mesh is { } mesh && mesh.BoundsVersion != boxes[i].MeshVersion) moved[i] = true;
        }
        for (var next = moved.AsSpan(0, Count).IndexOf(true); next >= 0;)
        {
            moved[next] = false;
            var renderer = renderers[next];
            worlds[next] = renderer.ToScene;
            var box = renderer.OwnBounds.Transform(worlds[next]);
            // A scale of (-1, 1, 1) has determinant -1, so Mirrored becomes true.
            boxes[next] = new Box(box.Center, renderer.Mesh?.BoundsVersion ?? 0, box.Extents, worlds[next].GetDeterminant() < 0);
            // The result counts from next + 1: after slot 3, a 2 means slot 6.
            var more = moved.AsSpan(next + 1, Count - next - 1).IndexOf(true);
            next = more < 0 ? -1 : next + 1 + more;
        }
    }
}
