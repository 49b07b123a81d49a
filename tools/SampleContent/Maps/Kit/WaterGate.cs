namespace VQ.SampleContent;

/// <summary>Where a canal leaves the town: a low arch in the wall, with bars. It looks to -z, the water at height 0.</summary>
internal sealed record WaterGate : IPiece
{
    public void Draw(ObjectMeshBuilder s)
    {
        const int Steps = 10;
        const float Half = 4.4f, Tall = 3.1f;
        Tint night = Tint.Shining(new(0xFF0C1220)), stone = Palette.Stone.Lighter(0.05f), iron = new SkiaSharp.SKColor(0xFF2C323C);
        (float X, float Y) At(int i)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.PI / Steps);
            return (-cos * Half, sin * Tall);
        }
        for (var i = 0; i < Steps; i++)
        {
            var (x0, y0) = At(i);
            var (x1, y1) = At(i + 1);
            s.Quad(Surface.Plain, new(x0, -2, 0), new(x0, y0, 0), new(x1, y1, 0), new(x1, -2, 0), night);
            s.Quad(Surface.Plain, new(x0, y0, -0.06f), new(x0 * 1.1f, y0 * 1.16f, -0.06f),
                new(x1 * 1.1f, y1 * 1.16f, -0.06f), new(x1, y1, -0.06f), stone);
            if (i > 0) s.Box(Surface.Plain, new(x0 - 0.05f, -2, -0.12f), new(x0 + 0.05f, y0, -0.02f), iron);
        }
    }
}
