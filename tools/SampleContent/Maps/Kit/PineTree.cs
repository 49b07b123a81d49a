/*
 * Builds a crooked trunk first, then places cushions of needles up its height by reading the
 * trunk's points back. Pad draws one cushion out of crossed leaf cards. Far lowers the number of
 * trunk points, cushions and cards and leaves out the boughs, but makes the cushions larger to
 * fill the crown.
 */
using System.Numerics;
using SkiaSharp;

namespace VQ.SampleContent;

/// <summary>An old pine: a crooked trunk with cushions of needles at the ends of its boughs.</summary>
/// <param name="Far">Builds a simpler tree, for places that players don't come near.</param>
internal sealed record PineTree(int Look, bool Far = false) : IPiece
{
    public void Draw(ObjectMeshBuilder s)
    {
        var height = 8 + 3 * Noise.Hash(0, Look, 301);
        Span<(Vector3 At, float Radius)> trunk = stackalloc (Vector3, float)[Far ? 3 : 6];
        for (var i = 0; i < trunk.Length; i++)
        {
            var t = i / (trunk.Length - 1f);
            // The swing is multiplied by t, so the foot stays in the middle, where walking is
            // blocked, and the bends widen upwards.
            trunk[i] = (new(MathF.Sin(t * 4 + Look) * 0.55f * t, t * height - 0.3f, MathF.Cos(t * 3 + Look * 2) * 0.5f * t),
                0.34f * (1 - 0.8f * t));
        }
        Tint bark = new SKColor(0xFF6B4C3F);
        s.Limb(Surface.Plain, trunk, Far ? 3 : 6, bark * 0.7f, bark);
        s.BlockWalking(-0.35f, -0.35f, 0.35f, 0.35f);
        var pads = Far ? 5 : 7;
        for (var i = 0; i < pads; i++)
        {
            // Cushions begin at 0.42 of the height, and the last lies at the top, t = 1.
            var t = 0.42f + 0.58f * i / (pads - 1);
            var angle = i * 2.4f + Look;
            // Both shrink with t: reach goes from about 2.03 to 0.7, which gives the crown its
            // taper.
            var reach = 2.3f * (1.15f - t) + 0.35f;
            var size = 4.1f * (1.32f - t) + (Far ? 1.6f : 0.9f);
            // The 1.01 keeps the index below the last point: with six points t = 1 gives 4.99,
            // hence 4. So the bough leaves the trunk at or below its cushion.
            var from = trunk[(int)(t * (trunk.Length - 1.01f))].At;
            var end = new Vector3(from.X + MathF.Sin(angle) * reach, t * height + 0.25f, from.Z + MathF.Cos(angle) * reach);
            // The top cushion sits close over the trunk and needs no bough.
            if (i < pads - 1 && !Far)
                s.Limb(Surface.Plain, [(from, 0.1f), (end - new Vector3(0, 0.25f, 0), 0.04f)], 4, bark * 0.8f, bark * 0.8f);
            Pad(s, end, size, i * 47 + Look * 31, 0.72f + 0.42f * t);
        }
    }

    private void Pad(ObjectMeshBuilder s, Vector3 at, float size, float turn, float light)
    {
        Tint low = new(new Vector3(0.62f) * light), high = new(Vector3.One * light * 1.12f);
        // Three cards at 60 degrees or two at 90 divide the half turn evenly.
        for (var i = 0; i < (Far ? 2 : 3); i++)
            s.Leaves(Leaf.Pine, at - new Vector3(0, size * 0.27f, 0), size, size * 0.72f, turn + i * (Far ? 90 : 60), 0, low, high);
        if (Far) return;
        // Seen from above it is closed.
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(turn + 30));
        s.Leaves(Leaf.Pine, at + new Vector3(-sin * size * 0.4f, size * 0.05f, -cos * size * 0.4f), size,
            size * 0.9f, turn + 30, 0.96f, high, high);
    }
}
