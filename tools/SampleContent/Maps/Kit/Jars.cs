/*
 * Draws four jars as turned profiles, whose sizes follow from their number and Look, so the same
 * Look gives the same group again.
 */
using SkiaSharp;

namespace VQ.SampleContent;

/// <summary>Jars, some with a cloth over their mouths.</summary>
internal sealed record Jars(int Look) : IPiece
{
    public void Draw(ObjectMeshBuilder s)
    {
        s.BlockWalking(-0.5f, -0.4f, 0.5f, 0.4f);
        for (var i = 0; i < 4; i++)
        {
            // Even jars get a red top over the mouth, odd ones a top of half their clay's
            // brightness.
            Tint clay = i % 2 == 0 ? new SKColor(0xFF6D4433) : new SKColor(0xFF4F5A52), top = i % 2 == 0 ? Palette.Cinnabar : clay * 0.5f;
            var size = 0.75f + 0.5f * Noise.Hash(i, Look, 331);
            // For i = 3 the remainder is 0 again, so this jar shares x = -0.5 with the first and
            // needs another z.
            using (s.At(-0.5f + 0.42f * (i % 3), 0, i == 3 ? -0.35f : 0.2f, scale: size))
                s.Turned(Surface.Plain, 8,
                [
                    (0, 0.16f, clay * 0.6f), (0.25f, 0.29f, clay), (0.5f, 0.27f, clay),
                    (0.66f, 0.15f, clay * 1.1f), (0.72f, 0.19f, top), (0.74f, 0, top),
                ]);
        }
    }
}
