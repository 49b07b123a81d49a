/*
 * Draws a three-legged bowl with two handles on a stone slab, blocks walking around it and lights
 * it from just above the rim.
 */
using SkiaSharp;

namespace VQ.SampleContent;

/// <summary>A bronze burner for incense, on three legs.</summary>
internal sealed record Burner : IPiece
{
    public void Draw(ObjectMeshBuilder s)
    {
        Tint bronze = new SKColor(0xFF6F6242), pale = new SKColor(0xFFA08C54);
        s.BlockWalking(-1.1f, -1.1f, 1.1f, 1.1f);
        s.Box(Surface.Plain, new(-1.2f, -0.5f, -1.2f), new(1.2f, 0.3f, 1.2f), Palette.Stone.Darker(0.3f), Palette.Stone);
        // The legs stand a third of a turn apart on the slab's top at 0.3. They end at height 1,
        // where the bowl is about 0.7 wide from its axis, so their ends at 0.6 are hidden inside
        // it.
        for (var i = 0; i < 3; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 3);
            s.Limb(Surface.Plain, [(new(sin * 0.75f, 0.3f, cos * 0.75f), 0.1f), (new(sin * 0.6f, 1, cos * 0.6f), 0.14f)],
                5, bronze, bronze);
        }
        using (s.At(0, 0.8f, 0))
            s.Turned(Surface.Plain, 12,
            [
                (0, 0.4f, bronze * 0.6f), (0.3f, 0.85f, bronze), (0.8f, 0.9f, pale), (1, 0.8f, bronze),
                (1.05f, 0.98f, pale), (1.12f, 0.95f, pale), (1.1f, 0, Palette.Night),
            ]);
        foreach (var x in (ReadOnlySpan<float>)[-0.85f, 0.85f])
            s.Box(Surface.Plain, new(x - 0.06f, 1.9f, -0.2f), new(x + 0.06f, 2.45f, 0.2f), bronze, pale);
        s.Lamp(0, 2.1f, 0, new(0.8f, 0.34f, 0.1f), 5, 1.3f);
    }
}
