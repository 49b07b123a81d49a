using System.Numerics;

namespace VQ.SampleContent;

/// <summary>A white wall round a court, with tiles on top, along x.</summary>
/// <param name="Gate">A round opening in its middle, to walk through.</param>
internal sealed record GardenWall(float Length, bool Gate = false) : IPiece
{
    private const float Height = 2.5f, Half = 0.22f, Radius = 1.35f, Centre = 1.15f;
    private static readonly Tint plaster = Palette.Parchment.Darker(0.1f), stone = Palette.Stone;

    public void Draw(Sketch s)
    {
        var edges = Gate ? (ReadOnlySpan<float>)[-Length / 2, -Radius, Radius, Length / 2] : [-Length / 2, Length / 2];
        for (var i = 0; i < edges.Length; i += 2) s.Solid(edges[i], -Half, edges[i + 1], Half);
        s.Trim(TrimKind.Ridge, new(-Length / 2, Height + 0.44f, 0), new(Length / 2, Height + 0.44f, 0));
        foreach (var x in Gate ? (ReadOnlySpan<float>)[-2.4f, 2.4f] : [])
            s.Trim(TrimKind.WallLantern, new(x, 1.8f, -Half - 0.6f), new(x, Height - 0.15f, -Half));
        for (var side = 0; side < 2; side++)
            using (s.At(0, 0, 0, side * 180))
            {
                for (var i = 0; i < edges.Length; i += 2) Face(s, edges[i], edges[i + 1]);
                if (Gate) Ring(s);
                End(s);
                Coping(s);
            }
    }

    private static void Face(Sketch s, float left, float right)
    {
        s.Quad(Surface.Masonry, new(left, -1.2f, -Half - 0.05f), new(left, 0.45f, -Half - 0.05f),
            new(right, 0.45f, -Half - 0.05f), new(right, -1.2f, -Half - 0.05f), stone * 0.7f, stone * 0.9f);
        s.Quad(Surface.Plain, new(left, 0.45f, -Half), new(left, Height, -Half), new(right, Height, -Half), new(right, 0.45f, -Half),
            plaster * 0.7f, plaster);
    }

    private static void Ring(Sketch s)
    {
        const int Steps = 12;
        for (var i = 0; i < Steps; i++)
        {
            // A circle that begins at the ground.
            (float X, float Y) At(int step)
            {
                var angle = float.Lerp(-0.32f, 1.32f, step / (float)Steps) * MathF.PI;
                return (-MathF.Cos(angle) * Radius, MathF.Max(-0.2f, Centre + MathF.Sin(angle) * Radius));
            }
            var (x0, y0) = At(i);
            var (x1, y1) = At(i + 1);
            if (y0 > Centre - 0.01f && y1 > Centre - 0.01f && x1 > x0)
                s.Quad(Surface.Plain, new(x0, y0, -Half), new(x0, Height, -Half), new(x1, Height, -Half), new(x1, y1, -Half),
                    plaster, plaster);
            s.Quad(Surface.Plain, new(x0, y0, -Half - 0.06f), new(x0 * 1.12f, Centre + (y0 - Centre) * 1.12f, -Half - 0.06f),
                new(x1 * 1.12f, Centre + (y1 - Centre) * 1.12f, -Half - 0.06f), new(x1, y1, -Half - 0.06f), stone * 1.1f);
            s.Quad(Surface.Plain, new(x0, y0, Half), new(x0, y0, -Half), new(x1, y1, -Half), new(x1, y1, Half), stone * 0.8f);
        }
    }

    private void End(Sketch s) =>
        s.Quad(Surface.Plain, new(Length / 2, -1.2f, -Half), new(Length / 2, Height, -Half),
            new(Length / 2, Height, Half), new(Length / 2, -1.2f, Half), plaster * 0.6f, plaster);

    private void Coping(Sketch s)
    {
        Tint tile = Palette.RoofTile.Lighter(0.1f);
        var half = Length / 2 + 0.1f;
        s.Quad(Surface.Tiles, new(-half, Height - 0.02f, -0.52f), new(-half, Height + 0.36f, 0),
            new(half, Height + 0.36f, 0), new(half, Height - 0.02f, -0.52f), tile, tile * 1.3f);
        s.Quad(Surface.Plain, new(-half, Height - 0.1f, -0.5f), new(-half, Height - 0.02f, -0.52f),
            new(half, Height - 0.02f, -0.52f), new(half, Height - 0.1f, -0.5f), tile * 1.5f);
        s.Quad(Surface.Plain, new(-half, Height - 0.1f, -Half), new(-half, Height - 0.1f, -0.5f),
            new(half, Height - 0.1f, -0.5f), new(half, Height - 0.1f, -Half), plaster * 0.5f);
        if (Length > 0) s.Box(Surface.Plain, new(-half, Height + 0.3f, -0.09f), new(half, Height + 0.46f, 0.09f), tile * 1.2f, tile * 1.6f);
    }
}
