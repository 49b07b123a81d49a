using System.Globalization;

namespace VQ.Data;

/// <summary>How a cell's text, or a piece of it, reads as a number on every machine. What is none is 0.</summary>
public static class CellNumber
{
    public static int Int(ReadOnlySpan<char> text) => TryInt(text, out var n) ? n : 0;

    public static bool TryInt(ReadOnlySpan<char> text, out int n) =>
        int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out n);

    /// <summary>The number without its fraction; 0 when the text is no number.</summary>
    public static int TruncatedInt(ReadOnlySpan<char> text) => TryInt(text, out var n) ? n : (int)Double(text);

    public static long Long(ReadOnlySpan<char> text) =>
        long.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var n) ? n : (long)Double(text);

    public static float Float(ReadOnlySpan<char> text) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var n) ? n : 0;

    private static double Double(ReadOnlySpan<char> text) =>
        double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var n) ? n : 0;
}
