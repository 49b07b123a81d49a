namespace VQ.Game.Windows;

/// <summary>Translates a line of a talk so that its stressed words stay stressed, wherever the other language puts them.</summary>
internal static class TalkLine
{
    private const char Mark = '*';

    /// <summary>
    /// A dictionary holds such a line whole, with the stressed words between asterisks on both sides. A line that it
    /// doesn't hold is translated piece by piece.
    /// </summary>
    public static List<NpcSpan> Translate(List<NpcSpan> line)
    {
        if (line.Exists(span => span.Text.Contains(Mark)))
            return line.ConvertAll(span => span with { Text = GameLanguage.Translate(span.Text) });
        var marked = string.Concat(line.Select(span => span.Stress ? $"{Mark}{span.Text}{Mark}" : span.Text));
        return [.. GameLanguage.Translate(marked).Split(Mark).Select((text, i) => new NpcSpan(text, Stress: i % 2 == 1))];
    }
}
