/*
 * Strokes a single digit from a table of path outlines; JackpotDialogs uses it for its ten digit
 * pictures.
 */
using SkiaSharp;

namespace VQ.SampleContent;

/// <summary>The ten digits as lines, each in a box of 8 x 14, for pictures that hold a number.</summary>
internal static class Numerals
{
    /// <summary>
    /// The index is the digit, so the order must stay.
    /// </summary>
    private static readonly string[] lines =
    [
        "M1 5 C1 0.6 7 0.6 7 5 V9 C7 13.4 1 13.4 1 9 Z",
        "M1.8 3.8 L4.6 1.7 V12.3",
        "M1.1 4 C1.6 0.4 8.4 1 6.6 5.8 L1.1 12.3 H7",
        "M1.3 1.8 H6.7 L3.4 6 C8.6 6 8 14.6 1 11.6",
        "M5.6 12.4 V1.7 L0.9 9.4 H7.1",
        "M6.6 1.8 H2 L1.5 6.4 C9 3.6 8.8 15 1.1 11.7",
        "M5.8 1.7 C2 2.6 1 6 1 9 C1 13.4 7 13.4 7 9.2 C7 5.4 2.4 5.4 1.1 8",
        "M1 1.8 H7 L3 12.4",
        "M4 6.6 C0 6 0.6 1.7 4 1.7 C7.4 1.7 8 6 4 6.6 C-0.4 7.2 0.2 12.3 4 12.3 C7.8 12.3 8.4 7.2 4 6.6",
        "M2.2 12.3 C6 11.4 7 8 7 5 C7 0.6 1 0.6 1 4.8 C1 8.6 5.6 8.6 6.9 6",
    ];

    /// <summary>
    /// The digit must be 0 to 9, or the lookup throws. The path is neither scaled nor moved, so it
    /// lands at the canvas's current origin.
    /// </summary>
    public static void Draw(SKCanvas canvas, int digit, SKColor color, float width)
    {
        using var pen = Drawing.Pen(color, width);
        canvas.DrawOutline(lines[digit], pen);
    }
}
