using SkiaSharp;

namespace VQ.Engine;

/// <summary>One font file. All its measures are fractions of the text size, y upwards, and no size rounds them.</summary>
internal sealed class FontFace
{
    private const float Scale = 1000;
    private static int count;

    private readonly SKFont font;

    private FontFace(SKTypeface typeface)
    {
        font = new SKFont(typeface, Scale) { Hinting = SKFontHinting.None, Subpixel = true, LinearMetrics = true };
        Ascent = -font.Metrics.Ascent / Scale;
        Descent = font.Metrics.Descent / Scale;
        LetterHeight = (Find('บ') ?? Find('x'))?.Ink.Top ?? 0;
    }

    /// <summary>Tells faces apart in the keys of <see cref="GlyphPage"/>.</summary>
    public int Number { get; } = ++count;

    public string Family => font.Typeface.FamilyName;

    public float Ascent { get; }

    public float Descent { get; }

    /// <summary>Height of the flat-topped letters, whose edges are the first to look blurred. 0 when there are none.</summary>
    public float LetterHeight { get; }

    /// <summary>Null when this is no font, or one without outlines.</summary>
    public static FontFace? From(SKTypeface? typeface) => typeface is { GlyphCount: > 0 } ? new FontFace(typeface) : null;

    /// <summary>The font's own glyph for a character, or null.</summary>
    public Glyph? Find(int character)
    {
        var id = font.GetGlyph(character);
        if (id == 0) return null;
        var advance = font.MeasureText([id]) / Scale;
        using var outline = Outline(id);
        // Pictures instead of outlines, as in colour fonts, can't take a text's colour.
        if (outline.IsEmpty && !IsBlank(character)) return null;
        var box = outline.TightBounds;
        return new Glyph(this, id, advance, Rect.FromEdges(box.Left, box.Top, box.Right, box.Bottom));
    }

    public SKPath Outline(ushort id)
    {
        var outline = font.GetGlyphPath(id) ?? new SKPath();
        outline.Transform(SKMatrix.CreateScale(1 / Scale, -1 / Scale));
        return outline;
    }

    private static bool IsBlank(int character) => character <= char.MaxValue && char.IsWhiteSpace((char)character);
}
