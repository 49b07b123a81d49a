using System.Globalization;

namespace VQ.Engine;

/// <summary>
/// Finds word boundaries in Thai text, which has no spaces between words. Every group of one to three characters around a position
/// has a trained weight; the sum of the weights decides.
/// </summary>
internal static class ThaiWords
{
    // Runs by their start, counted from the place in question, and their length.
    private static readonly (int Start, int Length)[] windows =
        [(-3, 1), (-2, 1), (-1, 1), (0, 1), (1, 1), (2, 1), (-2, 2), (-1, 2), (0, 2), (-3, 3), (-2, 3), (-1, 3), (0, 3)];

    private static readonly Dictionary<ulong, int> weights = [];
    private static int threshold;

    static ThaiWords()
    {
        if (Resources.Text("Text/ThaiWords") is not { } table)
        {
            Log.Warn("[VQ] the packaged table Text/ThaiWords is missing: Thai lines may break inside words");
            return;
        }
        long sum = 0;
        Span<Range> cells = stackalloc Range[4];
        foreach (var line in table.AsSpan().EnumerateLines())
        {
            if (line.IsEmpty) continue;
            line.Split(cells, '\t');
            var window = Array.IndexOf(windows, (Number(line[cells[0]]), Number(line[cells[1]])));
            var weight = Number(line[cells[3]]);
            weights[Key(window, line[cells[2]])] = weight;
            sum += weight;
        }
        threshold = (int)(sum / 2);
    }

    /// <summary>Whether a word begins at this character.</summary>
    public static bool Begins(ReadOnlySpan<char> text, int at)
    {
        if (weights.Count == 0) return false;
        var score = 0;
        for (var i = 0; i < windows.Length; i++)
        {
            var (start, length) = windows[i];
            var from = at + start;
            if (from < 0 || from >= text.Length) continue;
            if (weights.TryGetValue(Key(i, text.Slice(from, Math.Min(length, text.Length - from))), out var weight)) score += weight;
        }
        return score > threshold;
    }

    private static ulong Key(int window, ReadOnlySpan<char> run)
    {
        var key = (ulong)window;
        foreach (var c in run) key = key << 16 | c;
        return key;
    }

    private static int Number(ReadOnlySpan<char> cell) => int.Parse(cell, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture);
}
