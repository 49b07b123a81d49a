/*
 * Draws a spine, up to five pairs of ribs along it, and a skull beyond one end. Look feeds the
 * hashes that shorten or drop ribs, and also turns the skull, so equal looks give equal remains.
 */
using SkiaSharp;

namespace VQ.SampleContent;

/// <summary>What something large has left of its meal: ribs along a spine, and a skull.</summary>
internal sealed record Bones(int Look) : IPiece
{
    public void Draw(ObjectMeshBuilder s)
    {
        Tint bone = new SKColor(0xFFD8CDB4), old = bone * 0.62f;
        s.BlockWalking(-0.8f, -0.6f, 0.8f, 0.6f);
        s.Limb(Surface.Plain, [(new(-1.1f, 0.1f, 0), 0.07f), (new(0, 0.2f, 0.1f), 0.09f), (new(1.2f, 0.06f, 0), 0.04f)], 5, old, bone);
        for (var i = 0; i < 5; i++)
        {
            var x = -0.7f + 0.36f * i;
            // Ribs are tallest around the second and third: before the hash shortens them these
            // reach 0.70 m, the last one 0.50 m.
            var tall = 0.75f - 0.1f * MathF.Abs(i - 1.5f) - 0.16f * Noise.Hash(i, Look, 381);
            // The side is part of the seed, so a rib can be missing on one side and stand on the
            // other.
            foreach (var side in (ReadOnlySpan<float>)[-1, 1])
                if (Noise.Hash(i, Look + (int)side, 382) > 0.15f)
                    s.Limb(Surface.Plain,
                    [
                        (new(x, 0.16f, 0), 0.05f), (new(x + 0.08f, tall * 0.8f, side * 0.42f), 0.045f),
                        (new(x + 0.16f, tall, side * 0.2f), 0.015f),
                    ], 4, old, bone * 1.1f);
        }
        // Everything inside this block is placed relative to the skull and turns with it.
        using (s.At(-1.5f, 0.02f, 0.1f, Look * 40))
        {
            s.Turned(Surface.Plain, 8, [(0, 0.16f, old), (0.16f, 0.26f, bone), (0.32f, 0.2f, bone * 1.1f), (0.4f, 0, bone * 1.1f)]);
            foreach (var side in (ReadOnlySpan<float>)[-1, 1])
                s.Limb(Surface.Plain, [(new(side * 0.14f, 0.34f, 0), 0.05f), (new(side * 0.36f, 0.56f, 0.12f), 0.012f)], 4, bone, old);
            s.Box(Surface.Plain, new(-0.12f, 0, -0.42f), new(0.12f, 0.14f, -0.1f), old, bone);
        }
    }
}
