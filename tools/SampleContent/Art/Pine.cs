using SkiaSharp;

namespace VQ.SampleContent;

/// <summary>An old pine as ink painters draw it: a bent trunk, and flat clouds of needles on its branches.</summary>
/// <param name="Ink">Colour of the trunk and of the needles' undersides.</param>
/// <param name="Light">Colour of the needles' tips.</param>
public sealed record Pine(SKColor Ink, SKColor Light, int Seed)
{
    /// <summary>From the foot at 0, 0 up to about 100 high, leaning to the right: scale and flip the canvas as needed.</summary>
    public void Draw(SKCanvas canvas)
    {
        using var bark = Drawing.Gradient(new(-6, 0), new(30, -60), Ink, Ink.Mix(Light, 0.22f));
        Limb("M-2 4 C4 -14 -8 -28 4 -44 C12 -56 8 -70 18 -86", 9);
        Limb("M-1 -26 C-12 -34 -22 -36 -36 -34", 4.2f);
        Limb("M3 -42 C18 -48 30 -46 46 -52", 4.6f);
        Limb("M8 -58 C-2 -66 -12 -68 -22 -68", 3.4f);
        Limb("M12 -72 C22 -76 30 -74 38 -78", 2.8f);

        var pads = new (float X, float Y, float Width)[]
        {
            (-38, -36, 30), (-22, -40, 24), (48, -55, 34), (32, -52, 24), (-24, -71, 28), (-10, -74, 20), (40, -81, 26),
            (28, -84, 20), (16, -92, 34), (4, -86, 18),
        };
        for (var i = 0; i < pads.Length; i++) Needles(canvas, pads[i].X, pads[i].Y, pads[i].Width, i);

        void Limb(string way, float width)
        {
            using var limb = new Brush(width, 10, 0.8f).Stroke(way, t => 1.15f - 0.85f * t + 0.1f * MathF.Sin(t * 23));
            canvas.DrawPath(limb, bark);
        }
    }

    // Needles stand up in fans from a flat line; those behind are darker.
    private void Needles(SKCanvas canvas, float x, float y, float width, int pad)
    {
        using var under = Drawing.Glow(new(x, y), width * 0.55f, Ink, Ink.Fade(0.85f), Ink.Fade(0));
        canvas.Save();
        canvas.Scale(1, 0.3f, x, y);
        canvas.DrawCircle(x, y, width * 0.55f, under);
        canvas.Restore();
        var fans = (int)(width * 1.8f);
        for (var layer = 0; layer < 4; layer++)
        {
            using var pen = Drawing.Pen(Ink.Mix(Light, 0.1f + 0.3f * layer), 0.2f);
            using var needles = new SKPathBuilder();
            for (var i = 0; i < fans; i++)
            {
                var along = 2 * Noise.Hash(i, layer, Seed + pad) - 1;
                var foot = new SKPoint(x + along * width * 0.5f,
                    y + (1 - along * along) * -width * (0.03f + 0.05f * layer) + 2.4f * Noise.Hash(i, layer + 9, Seed + pad) - 1);
                for (var needle = -3; needle <= 3; needle++)
                {
                    var lean = needle * 0.27f + along * 0.5f;
                    var length = 2.2f + 2.4f * Noise.Hash(i, needle + 7 * layer, Seed + 3);
                    needles.MoveTo(foot);
                    needles.LineTo(foot.X + MathF.Sin(lean) * length, foot.Y - MathF.Cos(lean) * length);
                }
            }
            using var path = needles.Detach();
            canvas.DrawPath(path, pen);
        }
    }
}
