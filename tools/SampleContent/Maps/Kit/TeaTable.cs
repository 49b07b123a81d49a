/*
 * Stacks foot, table top and cups by matching heights, 0.7 and 0.78, and sets four stools around
 * them. Only the table blocks walking; the stools stand outside that square.
 */
using SkiaSharp;

namespace VQ.SampleContent;

/// <summary>A low table with stools, and tea on it.</summary>
internal sealed record TeaTable : IPiece
{
    public void Draw(ObjectMeshBuilder s)
    {
        Tint wood = new SKColor(0xFF6B3F2C), cup = Palette.Parchment;
        s.BlockWalking(-0.55f, -0.55f, 0.55f, 0.55f);
        s.Turned(Surface.Plain, 4, [(0, 0.12f, wood * 0.5f), (0.7f, 0.1f, wood * 0.7f)]);
        s.Box(Surface.Plain, new(-0.6f, 0.7f, -0.6f), new(0.6f, 0.78f, 0.6f), wood * 0.8f, wood * 1.2f);
        // The last ring lies below the rim, so the dark surface sits inside the cup.
        foreach (var (x, z) in new[] { (0.2f, 0.1f), (-0.25f, 0.2f), (0.05f, -0.3f) })
            using (s.At(x, 0.78f, z)) s.Turned(Surface.Plain, 6, [(0, 0.04f, cup), (0.09f, 0.07f, cup), (0.08f, 0, cup * 0.6f)]);
        for (var i = 0; i < 4; i++)
        {
            // Quarter turns on a circle of radius 1, shifted by 0.4 radians; the first stool
            // stands at about (0.39, 0.92).
            var (sin, cos) = MathF.SinCos(i * MathF.PI / 2 + 0.4f);
            using (s.At(sin, 0, cos)) s.Turned(Surface.Plain, 7, [(0, 0.2f, wood * 0.5f), (0.42f, 0.23f, wood), (0.42f, 0, wood * 1.1f)]);
        }
    }
}
