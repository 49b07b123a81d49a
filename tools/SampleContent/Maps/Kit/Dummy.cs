/*
 * Draws a post wrapped in rope with three arms, and blocks walking only around the post, not under
 * the arms.
 */
using SkiaSharp;

namespace VQ.SampleContent;

/// <summary>A wooden man to strike at.</summary>
internal sealed record Dummy : IPiece
{
    public void Draw(ObjectMeshBuilder s)
    {
        Tint wood = new SKColor(0xFF8A6848), rope = new SKColor(0xFFC3A878);
        s.BlockWalking(-0.25f, -0.25f, 0.25f, 0.25f);
        s.Turned(Surface.Plain, 8,
        [
            (-0.2f, 0.12f, wood * 0.6f), (0.7f, 0.12f, wood * 0.8f), (0.72f, 0.2f, rope), (1.35f, 0.22f, rope),
            (1.38f, 0.1f, wood), (1.5f, 0.13f, wood), (1.72f, 0.1f, wood), (1.76f, 0, wood),
        ]);
        // The tuples hold x, z and then height. Each arm starts on the post's axis and runs level
        // towards -z.
        foreach (var (x, z, y) in new[] { (0.7f, -0.35f, 1.25f), (-0.7f, -0.35f, 1.1f), (0.1f, -0.75f, 0.85f) })
            s.Limb(Surface.Plain, [(new(0, y, 0), 0.05f), (new(x, y, z), 0.035f)], 5, wood, wood * 1.2f);
    }
}
