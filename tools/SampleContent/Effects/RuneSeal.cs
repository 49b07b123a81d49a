/*
 * Draws the seal around the canvas centre, where the origin is moved first so that each rotation
 * turns about the middle. Paint runs Lines twice with different pens, first a blurred,
 * half-transparent one for the glow, then a thin sharp one on top.
 */
using SkiaSharp;
using VQ.Engine;

namespace VQ.SampleContent;

/// <summary>A round seal in white lines: the eight trigrams in a ring, around a lotus and an old coin. The client tints it.</summary>
internal static class RuneSeal
{
    private const int Side = 512;

    public static Picture Paint() => Drawing.Draw(Side, Side, canvas =>
    {
        canvas.Translate(Side / 2, Side / 2);
        using var glow = Drawing.Pen(SKColors.White.Fade(0.5f), 9);
        glow.MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 5);
        Lines(canvas, glow);
        using var line = Drawing.Pen(SKColors.White, 3);
        Lines(canvas, line);
    });

    private static void Lines(SKCanvas canvas, SKPaint pen)
    {
        foreach (var radius in (ReadOnlySpan<float>)[236, 224, 166, 62]) canvas.DrawCircle(0, 0, radius, pen);
        canvas.DrawRect(-22, -22, 44, 44, pen);
        for (var trigram = 0; trigram < 8; trigram++)
        {
            for (var bar = 0; bar < 3; bar++)
            {
                var y = -181 - 14 * bar;
                // A set bit breaks the bar: trigram 5 (binary 101) leaves a 16-pixel gap in bars 0
                // and 2, while bar 1 has gap 0 and its halves meet.
                var gap = (trigram >> bar & 1) * 8;
                canvas.DrawLine(-32, y, -gap, y, pen);
                canvas.DrawLine(gap, y, 32, y, pen);
            }
            canvas.DrawOutline("M-23 -58 C-50 -100 -22 -132 0 -162 C22 -132 50 -100 23 -58", pen);
            canvas.RotateDegrees(22.5f);
            canvas.DrawOutline("M0 -209 L10 -195 L0 -181 L-10 -195 Z M0 -152 L0 -132", pen);
            // Eight passes of twice 22.5 degrees make a full turn, so the second call of Lines
            // starts upright again.
            canvas.RotateDegrees(22.5f);
        }
    }
}
