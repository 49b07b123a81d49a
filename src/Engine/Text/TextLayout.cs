using System.Text;

namespace VQ.Engine;

/// <summary>
/// Breaks a text into lines and places its characters. Everything is measured in fractions of the text size first,
/// so a text breaks alike at every scale of the screen.
/// </summary>
internal sealed class TextLayout
{
    // Sums of rounded numbers may exceed the width that was measured for the same text.
    private const float Slack = 0.002f;

    // A blank is the better place to break, unless it leaves this much of the line empty.
    private const float EmptiestLine = 0.4f;

    private const float ShortestLastLine = 2;       // in sizes

    private const int TabWidth = 4;

    private readonly List<TextStyle> styles = [];
    private readonly List<LinePlace> lines = [];
    private string text = "";
    private Font font = Font.BuiltIn;
    private Glyph[] glyphs = [];
    private float[] advances = [];
    private ushort[] styleOf = [];
    private CharPlace[] places = new CharPlace[1];
    private int placed;

    private readonly record struct Line(int First, int End, int Next, float Width, float Scale, bool CutsWord);

    /// <summary>The size that the text was read for: sizes in rich texts are relative to it.</summary>
    public float Size { get; private set; }

    public bool Rich { get; private set; }

    /// <summary>The longest line when nothing wraps, as a fraction of the size.</summary>
    public float NaturalWidth { get; private set; }

    public ReadOnlySpan<Glyph> Glyphs => glyphs.AsSpan(0, text.Length);

    public ReadOnlySpan<LinePlace> Lines => System.Runtime.InteropServices.CollectionsMarshal.AsSpan(lines);

    /// <summary>The characters in the lines that are shown, and one more place for a caret behind them.</summary>
    public ReadOnlySpan<CharPlace> Characters => places.AsSpan(0, placed);

    public void Read(string newText, Font newFont, float size, bool rich)
    {
        text = newText;
        font = newFont;
        Size = size;
        Rich = rich;
        if (glyphs.Length < text.Length)
        {
            glyphs = new Glyph[text.Length];
            advances = new float[text.Length];
            places = new CharPlace[text.Length + 1];
        }
        if (rich)
        {
            if (styleOf.Length < text.Length) styleOf = new ushort[glyphs.Length];
            RichText.Read(text, styles, styleOf);
        }
        for (var i = 0; i < text.Length; i++)
        {
            glyphs[i] = GlyphAt(i);
            advances[i] = text[i] == '\t' ? font.Glyph(' ').Advance * TabWidth : glyphs[i].Advance * ScaleOf(i);
        }
        NaturalWidth = 0;
        for (var at = 0; at >= 0;)
        {
            var line = NextLine(at, float.PositiveInfinity);
            NaturalWidth = MathF.Max(NaturalWidth, line.Width);
            at = line.Next;
        }
    }

    /// <summary>How a character differs from the label, or null when it is part of a mark.</summary>
    public TextStyle? StyleOf(int at) => !Rich ? default(TextStyle) : styleOf[at] == RichText.Hidden ? null : styles[styleOf[at]];

    /// <summary>Height of all lines at a size, wrapped into a width.</summary>
    public float HeightAt(float size, float width, float spacing) => Measure(size, width, spacing, out _);

    /// <summary>The largest whole size between two at which everything fits, and no word is cut.</summary>
    public float FittingSize(float smallest, float largest, Rect area, bool wraps, float spacing)
    {
        float fits = smallest, tooLarge = largest + 1;
        while (tooLarge - fits > 1)
        {
            var size = MathF.Floor((fits + tooLarge) / 2);
            var width = wraps ? area.Width : float.PositiveInfinity;
            if (Measure(size, width, spacing, out var cutsWord) <= area.Height && !cutsWord && (wraps || NaturalWidth * size <= area.Width))
                fits = size;
            else tooLarge = size;
        }
        return fits;
    }

    /// <param name="cutsOff">Whether to leave out lines that don't fit in the area's height. The first line is always shown.</param>
    public void Place(Rect area, float size, TextAlign align, bool wraps, bool cutsOff, float spacing)
    {
        lines.Clear();
        placed = 0;
        var limit = wraps ? area.Width / size : float.PositiveInfinity;
        float height = 0, step = 0;
        for (var at = 0; at >= 0;)
        {
            var line = NextLine(at, limit);
            var lineHeight = line.Scale * size * (font.Ascent + font.Descent);
            if (cutsOff && lines.Count > 0 && step + lineHeight > area.Height + Slack * size) break;
            PlaceLine(line, area.X + (area.Width - line.Width * size) * align.Across(), -step, size);
            lines.Add(new LinePlace(line.First, line.End, -step, lineHeight, -step - line.Scale * size * font.Ascent));
            height = step + lineHeight;
            step += lineHeight * spacing;
            at = line.Next;
        }
        Move(area.Top - (area.Height - height) * align.Down());
    }

    private void PlaceLine(in Line line, float x, float top, float size)
    {
        var end = line.Next < 0 ? text.Length : line.Next;
        for (var i = line.First; i < end; i++)
        {
            places[i] = new CharPlace(x, top, advances[i] * size);
            x += advances[i] * size;
        }
        places[end] = new CharPlace(x, top, 0);
        placed = end + 1;
    }

    private void Move(float up)
    {
        for (var i = 0; i < placed; i++) places[i] = places[i] with { Top = places[i].Top + up };
        for (var i = 0; i < lines.Count; i++) lines[i] = lines[i] with { Top = lines[i].Top + up, Baseline = lines[i].Baseline + up };
    }

    private float Measure(float size, float width, float spacing, out bool cutsWord)
    {
        float height = 0, step = 0;
        cutsWord = false;
        for (var at = 0; at >= 0;)
        {
            var line = NextLine(at, width / size);
            height = step + line.Scale * size * (font.Ascent + font.Descent);
            step += (height - step) * spacing;
            cutsWord |= line.CutsWord;
            at = line.Next;
        }
        return height;
    }

    /// <param name="limit">Width that the line may have, as a fraction of the size.</param>
    private Line NextLine(int first, float limit)
    {
        float width = 0, scale = 0;
        for (var i = first; i < text.Length; i++)
        {
            if (text[i] == '\n') return new Line(first, i, i + 1, width, scale > 0 ? scale : 1, false);
            if (width + advances[i] > limit + Slack && advances[i] > 0 && i > first && !char.IsWhiteSpace(text[i]))
                return Wrap(first, i, limit);
            width += advances[i];
            if (advances[i] > 0) scale = MathF.Max(scale, ScaleOf(i));
        }
        return new Line(first, text.Length, -1, width, scale > 0 ? scale : 1, false);
    }

    private Line Wrap(int first, int tooFar, float limit)
    {
        var end = BreakBefore(first, tooFar, limit, out var cutsWord);
        float width = 0, shown = 0, scale = 0;
        for (var i = first; i < end; i++)
        {
            width += advances[i];
            if (advances[i] > 0) scale = MathF.Max(scale, ScaleOf(i));
            if (!char.IsWhiteSpace(text[i])) shown = width;
        }
        return new Line(first, end, end < text.Length ? end : -1, shown, scale > 0 ? scale : 1, cutsWord);
    }

    /// <summary>The best place for the next line to begin, when this one is full before a character.</summary>
    private int BreakBefore(int first, int tooFar, float limit, out bool cutsWord)
    {
        cutsWord = false;
        int blank = 0, word = 0, cluster = 0;
        for (var at = tooFar; at > first && blank == 0; at--)
        {
            if (char.IsWhiteSpace(text[at - 1])) blank = at;
            else if (word == 0 && LineBreaks.AtWord(text, at)) word = at;
            else if (cluster == 0 && LineBreaks.AtCluster(text, at)) cluster = at;
        }
        var width = blank > 0 ? WidthOf(first, blank) : 0;
        if (width > 0 && (word == 0 || width >= limit * (1 - EmptiestLine))) return blank;
        if (word > 0) return AvoidLoneSyllable(first, word);
        cutsWord = true;
        if (cluster > 0) return cluster;

        var cut = tooFar;
        while (cut > first && LineBreaks.Joined(text, cut)) cut--;
        if (cut > first) return cut;
        // Not even one letter fits: it stays whole all the same.
        for (cut = tooFar; cut < text.Length && LineBreaks.Joined(text, cut);) cut++;
        return cut;
    }

    /// <summary>Avoids a single syllable on the last line by moving the word before it there too.</summary>
    private int AvoidLoneSyllable(int first, int word)
    {
        for (var at = word; at > first && WidthOf(first, at) >= ShortestLastLine; at--)
            if ((at == word || LineBreaks.AtWord(text, at)) && !EndsWithin(at, ShortestLastLine)) return at;
        return word;
    }

    private bool EndsWithin(int at, float width)
    {
        for (; at < text.Length && text[at] != '\n'; at++)
        {
            width -= advances[at];
            if (width < 0 || char.IsWhiteSpace(text[at])) return false;
        }
        return true;
    }

    private float WidthOf(int first, int end)
    {
        float width = 0, shown = 0;
        for (var i = first; i < end; i++)
        {
            width += advances[i];
            if (!char.IsWhiteSpace(text[i])) shown = width;
        }
        return shown;
    }

    private Glyph GlyphAt(int at)
    {
        if (Rich && styleOf[at] == RichText.Hidden) return Glyph.Nothing;
        if (!char.IsSurrogate(text[at])) return font.Glyph(text[at]);
        // Both halves have a place in the text; the first draws the character.
        if (Rune.TryGetRuneAt(text, at, out var rune)) return font.Glyph(rune.Value);
        return at > 0 && char.IsSurrogatePair(text[at - 1], text[at]) ? Glyph.Nothing : Glyph.Box;
    }

    private float ScaleOf(int at) => Rich && StyleOf(at) is { Size: { } size } ? size / Size : 1;
}
