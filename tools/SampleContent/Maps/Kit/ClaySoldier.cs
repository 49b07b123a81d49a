/*
 * Draws a clay figure on a low base, from the legs up, and blocks walking through it. A broken one
 * stops at the neck and has neither head nor spear.
 */
using SkiaSharp;

namespace VQ.SampleContent;

/// <summary>A soldier of burnt clay who has kept watch for a thousand years.</summary>
internal sealed record ClaySoldier(bool Broken = false) : IPiece
{
    public void Draw(ObjectMeshBuilder s)
    {
        Tint clay = new SKColor(0xFF9C7A62), dark = new SKColor(0xFF6B5144);
        s.BlockWalking(-0.4f, -0.4f, 0.4f, 0.4f);
        s.Box(Surface.Plain, new(-0.5f, -0.2f, -0.5f), new(0.5f, 0.18f, 0.5f), dark, clay * 0.9f);
        using (s.At(0, 0.18f, 0))
        {
            foreach (var x in (ReadOnlySpan<float>)[-0.14f, 0.14f])
                s.Limb(Surface.Plain, [(new(x, 0, 0), 0.12f), (new(x, 0.7f, 0), 0.11f)], 6, dark, clay);
            s.Turned(Surface.Plain, 8,
            [
                (0.55f, 0.34f, dark), (0.95f, 0.25f, clay), (1.35f, 0.29f, clay), (1.5f, 0.14f, clay),
                (1.55f, Broken ? 0 : 0.09f, clay * 0.8f),
            ]);
            // The arms mirror each other through side. A radius of 0 at both ends closes the limb.
            foreach (var side in (ReadOnlySpan<float>)[-1, 1])
                s.Limb(Surface.Plain,
                    [
                        (new(side * 0.29f, 1.47f, 0.01f), 0),
                        (new(side * 0.3f, 1.42f, 0), 0.1f),
                        (new(side * 0.38f, 1.05f, -0.05f), 0.08f),
                        (new(side * 0.26f, 0.85f, -0.32f), 0.07f),
                        (new(side * 0.25f, 0.83f, -0.35f), 0),
                    ],
                    5, clay, clay);
            // The placement opened above is still released on this return, since it is held by
            // using.
            if (Broken) return;
            s.Turned(Surface.Plain, 8,
            [
                (1.52f, 0.09f, clay), (1.62f, 0.13f, clay), (1.76f, 0.13f, clay * 1.1f), (1.84f, 0.07f, dark),
                (1.92f, 0.07f, dark), (1.95f, 0, dark),
            ]);
            // It passes just in front of the hand on the positive x side.
            s.Limb(Surface.Plain, [(new(0.28f, 0, -0.36f), 0.025f), (new(0.28f, 2.3f, -0.36f), 0)], 4, dark, dark);
        }
    }
}
