/*
 * Draws two stacked crates beside a barrel, and blocks walking over the heap.
 */
using SkiaSharp;

namespace VQ.SampleContent;

/// <summary>Crates and barrels on a heap.</summary>
internal sealed record Crates(int Look) : IPiece
{
    public void Draw(ObjectMeshBuilder s)
    {
        Tint wood = new SKColor(0xFF7C5A3C), hoop = Palette.Night.Lighter(0.2f);
        s.BlockWalking(-0.9f, -0.6f, 0.9f, 0.6f);
        void Crate(float x, float y, float z, float size, float turn)
        {
            using (s.At(x, y, z, turn))
                s.Box(Surface.Plain, new(-size / 2, 0, -size / 2), new(size / 2, size * 0.8f, size / 2), wood * 0.65f, wood * 1.1f);
        }
        // Look turns only the lower crate. A crate is 0.8 of its size in height, so this one ends
        // at 0.85 * 0.8 = 0.68, where the next one starts; change both together.
        Crate(-0.5f, 0, 0.1f, 0.85f, 8 + Look * 20);
        Crate(-0.42f, 0.68f, 0.1f, 0.62f, 30);
        using (s.At(0.45f, 0, -0.1f))
            s.Turned(Surface.Plain, 9,
            [
                (0, 0.3f, wood * 0.6f), (0.2f, 0.36f, hoop), (0.26f, 0.37f, wood), (0.7f, 0.37f, wood),
                (0.76f, 0.36f, hoop), (0.95f, 0.3f, wood), (0.95f, 0, wood * 0.8f),
            ]);
    }
}
