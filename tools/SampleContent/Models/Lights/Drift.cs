using System.Numerics;
using SkiaSharp;
using VQ.Engine;

namespace VQ.SampleContent;

/// <summary>What falls through the air without shining, four pictures side by side.</summary>
internal static class Drift
{
    private static readonly SKColor snow = new(0xFFE4ECFA), petal = new(0xFFF2BCC8), heart = new(0xFFD87890);

    /// <summary>Dots without an edge, some fainter than others.</summary>
    public static Picture Flakes() => Paint((picture, at) =>
    {
        var far = at.Length();
        return snow.Fade((0.26f + 0.08f * picture) * Wash.SmoothStep(1, 0.1f, far));
    });

    /// <summary>Plum petals as they turn: round, notched at the tip, some seen from the side.</summary>
    public static Picture Petals() => Paint((picture, at) =>
    {
        var (sin, cos) = MathF.SinCos(picture * 1.9f + 0.5f);
        Vector2 own = new(at.X * cos - at.Y * sin, at.X * sin + at.Y * cos);
        var wide = picture % 2 == 0 ? 0.62f : 0.34f;
        var tip = 0.8f - 0.22f * MathF.Exp(-own.X * own.X * 60);
        var half = wide * MathF.Sqrt(MathF.Max(0, 1 - MathF.Pow((own.Y - 0.12f) / 0.9f, 2)));
        var inside = MathF.Min(half - MathF.Abs(own.X), MathF.Min(tip - own.Y, own.Y + 0.8f));
        return petal.Mix(heart, Wash.SmoothStep(0.2f, -0.8f, own.Y)).Fade(0.85f * Wash.SmoothStep(0, 0.12f, inside));
    });

    private static Picture Paint(Func<int, Vector2, SKColor> color) => Drawing.Fill(4 * Glow.Cell, Glow.Cell, (x, y) =>
        color(x / Glow.Cell, new((x % Glow.Cell + 0.5f) / Glow.Cell * 2 - 1, 1 - (y + 0.5f) / Glow.Cell * 2)));
}
