using System.Globalization;

namespace VQ.Engine;

/// <summary>How a stretch of a rich text differs from its label.</summary>
/// <param name="Size">In units; null for the label's own.</param>
internal readonly record struct TextStyle(Color? Color, float? Size, bool Bold, bool Italic);

/// <summary>
/// Reads the marks of rich texts: &lt;color=#rrggbb&gt;, &lt;size=n&gt;, &lt;b&gt; and &lt;i&gt;, each until its
/// closing mark or the end. Anything else in angle brackets is text.
/// </summary>
internal static class RichText
{
    /// <summary>The style number of characters that belong to a mark.</summary>
    public const ushort Hidden = ushort.MaxValue;

    private const int LongestMark = 24;
    private const float LargestSize = 200;

    /// <summary>Fills in the style number of each character. Style 0 is the label's own.</summary>
    public static void Read(ReadOnlySpan<char> text, List<TextStyle> styles, Span<ushort> styleOf)
    {
        styles.Clear();
        styles.Add(default);
        var open = new List<(string Name, TextStyle Style)>();
        ushort current = 0;
        for (var i = 0; i < text.Length; i++)
        {
            var length = text[i] == '<' ? text.Slice(i, Math.Min(LongestMark, text.Length - i)).IndexOf('>') + 1 : 0;
            if (length < 3 || styles.Count == Hidden || !Apply(text.Slice(i + 1, length - 2), open))
            {
                styleOf[i] = current;
                continue;
            }
            styleOf.Slice(i, length).Fill(Hidden);
            i += length - 1;
            current = (ushort)styles.Count;
            styles.Add(Sum(open));
        }
    }

    private static bool Apply(ReadOnlySpan<char> mark, List<(string Name, TextStyle Style)> open)
    {
        if (mark[0] == '/')
        {
            for (var i = open.Count - 1; i >= 0; i--)
            {
                if (!mark[1..].SequenceEqual(open[i].Name)) continue;
                open.RemoveAt(i);
                return true;
            }
            return false;
        }
        var equals = mark.IndexOf('=');
        var value = mark[(equals + 1)..];
        (string, TextStyle)? read = (equals < 0 ? mark : mark[..equals]) switch
        {
            "b" when equals < 0 => ("b", new TextStyle { Bold = true }),
            "i" when equals < 0 => ("i", new TextStyle { Italic = true }),
            "size" when float.TryParse(value, CultureInfo.InvariantCulture, out var size) && size >= 1 =>
                ("size", new TextStyle { Size = MathF.Min(size, LargestSize) }),
            "color" when value.Length == 7 && value[0] == '#'
                && uint.TryParse(value[1..], NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var rgb) =>
                ("color", new TextStyle { Color = Color.Hex(rgb) }),
            _ => null,
        };
        if (read is not { } entry) return false;
        open.Add(entry);
        return true;
    }

    private static TextStyle Sum(List<(string Name, TextStyle Style)> open)
    {
        var sum = default(TextStyle);
        foreach (var (_, style) in open)
            sum = new TextStyle(style.Color ?? sum.Color, style.Size ?? sum.Size, style.Bold || sum.Bold, style.Italic || sum.Italic);
        return sum;
    }
}
