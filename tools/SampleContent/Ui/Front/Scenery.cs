using SkiaSharp;

namespace VQ.SampleContent;

/// <summary>Builds a landscape from the back to the front, all of it in the same air.</summary>
/// <param name="Mist">What everything turns into with the distance.</param>
internal sealed record Scenery(SKCanvas Canvas, int Width, int Height, SKColor Mist)
{
    /// <summary>A range of mountains; <paramref name="far"/> is 1 at the horizon.</summary>
    public void Range(float top, float foot, float spacing, float far, int seed, Func<float, float>? rise = null) =>
        new Mountains(top, foot, spacing, Palette.NightBlue.Mix(Mist, 0.65f * far), Mist.Mix(Palette.NightBlue, 0.25f * (1 - far)),
            seed)
        { Rise = rise ?? (_ => 1) }.Paint(Canvas, Width, Height);

    /// <summary>Houses among trees. The slope follows <paramref name="ground"/>, from the left edge at 0 to the right one at 1.</summary>
    /// <param name="house">How wide a house is.</param>
    public void Quarter(Func<float, float> ground, float house, float far, int seed, float dense = 0.85f)
    {
        Wood(u => ground(u) - house * 0.12f, Math.Min(8 + house * 0.09f, 24), 150, far, seed);
        var halls = new Halls(far, Mist, seed);
        for (var (x, i) = (-house * Noise.Hash(0, 0, seed), 0); x < Width + house; i++)
        {
            var size = house * (0.7f + 0.6f * Noise.Hash(i, 1, seed));
            var y = ground(Math.Clamp(x / Width, 0, 1)) + house * 0.12f * (Noise.Hash(i, 4, seed) - 0.5f);
            if (Noise.Hash(i, 2, seed) < dense) halls.Hall(Canvas, x, y, size, Noise.Hash(i, 3, seed) < 0.28f ? 2 : 1);
            x += size * (0.62f + 0.5f * Noise.Hash(i, 5, seed));
        }
    }

    /// <param name="depth">How far the wood goes on down the slope, in pixels.</param>
    public void Wood(Func<float, float> ground, float tree, float depth, float far, int seed)
    {
        var ink = Palette.Night.Mix(Palette.Pine, 0.25f).Mix(Mist, 0.75f * far);
        new Grove(ground, tree, (int)(depth / tree * 1.8f), ink, ink.Mix(Mist, 0.45f), seed).Paint(Canvas, Width, Height);
    }

    /// <summary>Mist that lies in drifts over everything behind it.</summary>
    public void Drift(float top, float bottom, float strength, int seed, float dark = 0)
    {
        var color = Mist.Darker(dark);
        Wash.Paint(Canvas, Width, Height, 6, (x, y) =>
        {
            var rise = Wash.SmoothStep(top, (top + bottom) / 2, y) * (1 - Wash.SmoothStep((top + bottom) / 2, bottom, y));
            var drift = Noise.Layers(x / (Width * 0.16f), y / (Height * 0.07f), seed, 4);
            return Wash.Of(color, Math.Clamp(rise * strength * (0.25f + 1.5f * drift), 0, 1));
        });
    }

    public void Pine(float x, float y, float height, bool leftwards, int seed)
    {
        Canvas.Save();
        Canvas.Translate(x, y);
        Canvas.Scale(height / 100 * (leftwards ? -1 : 1), height / 100);
        new Pine(Palette.Night, Palette.Pine.Mix(Palette.NightBlue, 0.5f).Darker(0.15f), seed).Draw(Canvas);
        Canvas.Restore();
    }
}
