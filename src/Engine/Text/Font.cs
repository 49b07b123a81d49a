using System.Globalization;
using SkiaSharp;

namespace VQ.Engine;

/// <summary>
/// A typeface for texts. Characters that it lacks come from the other loaded fonts, then from the system's, and at
/// last a box stands in for them.
/// </summary>
public sealed class Font
{
    private static readonly List<Font> loaded = [];

    private readonly Dictionary<int, Glyph> glyphs = [];
    private readonly FontFace? face;

    private Font(string name, FontFace? face)
    {
        Name = name;
        this.face = face;
    }

    /// <summary>What the system has to offer, character by character.</summary>
    public static Font BuiltIn { get; } = new("built-in", null);

    public string Name { get; }

    /// <summary>From the baseline to the top of a line, as a fraction of the size.</summary>
    public float Ascent => (face ?? SystemFonts.Default)?.Ascent ?? 1;

    /// <summary>From the baseline to the bottom of a line, as a fraction of the size.</summary>
    public float Descent => (face ?? SystemFonts.Default)?.Descent ?? 0.3f;

    /// <summary>From a font file's bytes; null when they are none.</summary>
    public static Font? Load(byte[] file, string name)
    {
        using var data = SKData.CreateCopy(file);
        if (FontFace.From(SKTypeface.FromData(data)) is not { } face) return null;
        var font = new Font(name, face);
        loaded.Add(font);
        // It may have what the others had to take from elsewhere.
        BuiltIn.glyphs.Clear();
        foreach (var other in loaded) other.glyphs.Clear();
        return font;
    }

    internal Glyph Glyph(int character)
    {
        if (!glyphs.TryGetValue(character, out var glyph)) glyphs[character] = glyph = Find(character);
        return glyph;
    }

    private Glyph Find(int character)
    {
        if (IsInvisible(character)) return Engine.Glyph.Nothing;
        if (face?.Find(character) is { } own) return own;
        foreach (var other in loaded)
            if (other.face!.Find(character) is { } lent) return lent;
        if (SystemFonts.Find(character) is { } system) return system;
        // Full-width forms, such as ＋, have everyday twins.
        if (character is >= 0xFF01 and <= 0xFF5E) return Glyph(character - 0xFEE0);
        Log.Missing("glyph", $"U+{character:X4}");
        return Engine.Glyph.Box;
    }

    private static bool IsInvisible(int character) =>
        character is >= 0xFE00 and <= 0xFE0F
        || CharUnicodeInfo.GetUnicodeCategory(character) is UnicodeCategory.Format or UnicodeCategory.Control;
}
