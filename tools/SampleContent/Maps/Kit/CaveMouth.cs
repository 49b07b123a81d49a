using System.Numerics;
using SkiaSharp;

namespace VQ.SampleContent;

/// <summary>A dark opening between leaning rocks, a fire bowl at each side.</summary>
internal sealed record CaveMouth : IPiece
{
    public void Draw(Sketch s)
    {
        Tint night = Tint.Shining(new(0xFF0A0D18)), deep = Tint.Shining(new(0xFF1F4A50)), bronze = new SKColor(0xFF6F6242);
        const float Half = 4.2f, Tall = 5.6f;
        s.Solid(-11, 0.4f, 11, 7);
        s.Patch(Surface.Masonry, 12, 3, (u, v) =>
        {
            var (sin, cos) = MathF.SinCos(u * MathF.PI);
            return new(-cos * Half * (1 - 0.2f * v), sin * Tall * (1 - 0.2f * v) - 0.3f, 0.3f + 3.4f * v);
        }, (_, v) => Tint.Mix(Palette.Stone.Darker(0.3f), night, v), new(4, 1));
        // Something shines deep inside.
        s.Quad(Surface.Plain, new(-Half, -0.3f, 3.6f), new(-Half, Tall, 3.6f), new(Half, Tall, 3.6f), new(Half, -0.3f, 3.6f), deep, night);
        foreach (var (x, y, z, size, look) in new[]
        {
            (-7.3f, -0.6f, 2f, 4.4f, 1), (7.4f, -0.6f, 2.1f, 4.6f, 2), (-6.4f, 4.4f, 3f, 3.4f, 3), (6.5f, 4.6f, 3f, 3.2f, 4),
            (0.2f, 7.4f, 4f, 4.4f, 5), (-11, -0.5f, 3.4f, 4.2f, 6), (11, -0.5f, 3.6f, 4f, 7), (-3.4f, 7f, 4.6f, 3.8f, 8),
            (4, 7.2f, 4.8f, 3.8f, 9),
        })
            using (s.At(x, y, z, look * 50, size)) new Boulder(look, 1.1f).Draw(s);
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
            using (s.At(side * 5.6f, 0, -2.2f))
            {
                s.Solid(-0.4f, -0.4f, 0.4f, 0.4f);
                s.Turned(Surface.Plain, 8,
                [
                    (0, 0.32f, bronze * 0.6f), (0.1f, 0.1f, bronze), (1.1f, 0.09f, bronze), (1.35f, 0.42f, bronze * 1.4f),
                    (1.36f, 0.3f, Tint.Shining(new(0xFFFF8A30))), (1.7f, 0.16f, Tint.Shining(new(0xFFFFD070))),
                    (2.1f, 0, Tint.Shining(new(0xFFFF8A30))),
                ]);
                s.Lamp(0, 1.9f, 0, new(1.3f, 0.62f, 0.22f), 11, 2);
            }
    }
}
