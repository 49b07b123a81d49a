using System.Numerics;
using SkiaSharp;
using VQ.Engine;

namespace VQ.SampleContent;

/// <summary>The artwork of the violet wings. The client cuts each wing into sectors around its root: each gets one long feather.</summary>
internal static class VioletFeathers
{
    private const int Width = 1504, Height = 880;

    private static readonly Vector2 rightRoot = new(240 + 622, 345);
    private static readonly SKColor deep = new(0xFF241048), violet = new(0xFF7432D2), pale = new(0xFFE2C2FF);

    // Degrees between the sectors, 0 outwards and 90 down; and how many pixels long each one's feather is.
    private static readonly float[] boundaries = [-154, -103, -71, -51, -37, -23, -10, 2, 15, 28, 40, 52, 66, 78, 91, 110, 138, 170, 206];
    private static readonly float[] lengths = [62, 120, 290, 440, 452, 432, 404, 376, 356, 342, 330, 308, 280, 236, 170, 112, 96, 70];

    // Rows of shorter feathers lie over the long ones, the topmost first: their length as a share, and how many fill a sector.
    private static readonly (float Length, int Count)[] rows = [(0.24f, 1), (0.4f, 2), (0.6f, 2), (1, 1)];

    public static Picture Paint() => Drawing.Fill(Width, Height, (x, y) => At(new Vector2(Math.Max(x, Width - x), y) - rightRoot));

    private static SKColor At(Vector2 fromRoot)
    {
        var angle = float.RadiansToDegrees(MathF.Atan2(fromRoot.Y, fromRoot.X));
        var radius = fromRoot.Length();
        // The client's sectors sweep downwards towards their tips.
        angle -= 2.6f * Wash.SmoothStep(38, 320, radius) * Wash.SmoothStep(-0.12f, 0.56f, fromRoot.X / Math.Max(1, radius));
        if (angle < boundaries[0]) angle += 360;
        var sector = Math.Min(Array.FindLastIndex(boundaries, boundary => boundary <= angle), lengths.Length - 1);
        var inSector = (angle - boundaries[sector]) / (boundaries[sector + 1] - boundaries[sector]);
        var covered = 0f;
        foreach (var (length, count) in rows)
        {
            var along = radius / (lengths[sector] * length);
            var across = MathF.Abs(inSector * count % 1 * 2 - 1);
            var half = along < 0.62f ? 1.05f : 1.05f * (1 - MathF.Pow((along - 0.62f) / 0.38f, 2.2f));
            half *= 1 - 0.08f * Wash.SmoothStep(180, 300, radius);
            if (across < half) return Vane(along, across / half, radius).Darker(0.5f * covered);
            covered = Wash.SmoothStep(1.25f, 0.85f, along);       // the shadow of this row on the next
        }
        return violet.Fade(0);
    }

    /// <param name="across">0 on the shaft, 1 at the edge.</param>
    private static SKColor Vane(float along, float across, float radius)
    {
        var barbs = 0.5f + 0.5f * MathF.Sin((radius - across * 26) * 0.9f);
        return deep.Mix(violet, along * 1.05f - 0.1f + 0.12f * barbs)
            .Mix(pale, Wash.SmoothStep(0.72f, 1.05f, across) * along * 0.85f + Wash.SmoothStep(0.8f, 1, along) * 0.35f)
            .Mix(pale, Wash.SmoothStep(0.09f, 0.02f, across) * along * 0.7f);
    }
}
