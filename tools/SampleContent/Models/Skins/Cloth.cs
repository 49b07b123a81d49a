using System.Numerics;
using SkiaSharp;

namespace VQ.SampleContent;

/// <summary>What clothes are made of.</summary>
internal sealed record Cloth(SKColor Color)
{
    private const float Border = 0.03f, Thread = 0.006f;     // metres: the hem, and the line along it

    /// <summary>Colour of the hem; null for no hem.</summary>
    public SKColor? Hem { get; init; }

    public SKColor Line { get; init; } = Palette.OldGold;

    /// <summary>Woven in: how much of the other colour there is at a place in metres, from 0 to 1.</summary>
    public Func<Vector2, float>? Pattern { get; init; }

    public SKColor PatternColor { get; init; } = Palette.OldGold;

    /// <param name="fromEdge">Metres to the nearest hem.</param>
    public Vector3 At(in SurfacePoint point, float fromEdge = 1, float fold = 1)
    {
        var color = ColorMath.Of(Color);
        if (Pattern != null) color = ColorMath.Mix(color, ColorMath.Of(PatternColor), Pattern(point.Around));
        if (Hem is { } hem)
            color = ColorMath.Mix(fromEdge < Border ? ColorMath.Of(hem) : color, ColorMath.Of(Line),
                Wash.SmoothStep(Thread, Thread * 0.5f, Math.Abs(fromEdge - Border)));
        var thread = Noise.Layers(point.Place.X * 60, point.Place.Y * 25 + point.Place.Z * 40, 11, 2) - 0.5f;
        // Light comes from above and leaves the feet in the dark.
        var high = Wash.SmoothStep(0.1f, 1.5f, point.Place.Y);
        return ColorMath.Lit(color * (0.78f + 0.26f * high + 0.12f * thread) + new Vector3(0.03f, 0.025f, 0.02f) * high,
            point.Shade * (0.55f + 0.45f * fold));
    }

    /// <summary>Dyed from below: fully at the ground, not at all from the waist up.</summary>
    public static float Dipped(Vector2 at) => Wash.SmoothStep(0.95f, 0.25f, at.Y);

    /// <summary>Rows of small plates, laced with thread.</summary>
    public static float Plates(Vector2 at)
    {
        var (wide, high) = (0.022f, 0.034f);
        var (x, y) = (at.X / wide, at.Y / high);
        var (dx, dy) = (x - MathF.Floor(x) - 0.5f, y - MathF.Floor(y));
        return Math.Max(Wash.SmoothStep(0.14f, 0.06f, dy),
            Wash.SmoothStep(0.16f, 0.08f, new Vector2(dx, (dy - 0.55f) * 1.5f).Length()) * 0.8f);
    }

    /// <summary>Scales of a fish, dark where one lies under the other.</summary>
    public static float Scales(Vector2 at)
    {
        const float Size = 0.036f;
        var y = at.Y / (Size * 0.62f);
        for (var row = 0; row < 2; row++)
        {
            // The lower edge of the upper scale lies over the next row.
            var line = MathF.Ceiling(y) + 1 - row;
            var x = at.X / Size + ((int)line & 1) * 0.5f;
            var far = new Vector2(x - MathF.Round(x), (line - y) * 0.62f).Length();
            if (far < 0.62f) return 0.15f + 0.85f * Wash.SmoothStep(0.42f, 0.62f, far);
        }
        return 1;
    }

    public static float Diamonds(Vector2 at)
    {
        var (x, y) = (at.X / 0.06f, at.Y / 0.06f);
        var (dx, dy) = (Math.Abs(x - MathF.Round(x)), Math.Abs(y - MathF.Round(y)));
        return 0.35f * Wash.SmoothStep(0.08f, 0.03f, Math.Abs(dx + dy - 0.5f)) + 0.5f * Wash.SmoothStep(0.12f, 0.06f, dx + dy);
    }

    /// <summary>Waves upon waves, as on old silk.</summary>
    public static float Waves(Vector2 at)
    {
        const float Size = 0.045f;
        float ring = 0;
        for (var row = 3; row >= 0; row--)
        {
            var y = at.Y / (Size * 0.5f);
            var line = MathF.Floor(y) - row;
            var x = at.X / Size + ((int)line & 1) * 0.5f;
            var far = new Vector2(x - MathF.Round(x), (y - line) * 0.5f).Length();
            if (far < 0.56f) ring = Wash.SmoothStep(0.06f, 0.02f, Math.Min(Math.Abs(far - 0.5f), Math.Abs(far - 0.32f)));
        }
        return ring * 0.2f;
    }
}
