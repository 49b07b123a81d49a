using System.Numerics;

namespace VQ.Engine;

/// <summary>
/// Moves Thai vowels and tone marks away from what their letter already has there. Fonts draw them for a letter of
/// usual shape, and leave the rest to a shaping engine.
/// </summary>
internal static class ThaiMarks
{
    private const float Gap = 0.04f;

    /// <summary>How far the kit's own fix raises a tone mark before ำ, as a fraction of the size.</summary>
    private const float UsualLift = 0.16f;

    public static bool IsMark(char c) => IsAbove(c) || IsBelow(c);

    /// <summary>From the place where the font draws a mark to where it belongs, as a fraction of the size.</summary>
    /// <param name="lifts">Whether to lift tone marks above upper vowels as well, for texts that no modifier does it for.</param>
    public static Vector2 Offset(ReadOnlySpan<char> text, ReadOnlySpan<Glyph> glyphs, int at, bool lifts)
    {
        var letter = at - 1;
        while (letter >= 0 && IsMark(text[letter])) letter--;
        if (letter < 0) return default;
        Glyph mark = glyphs[at], under = glyphs[letter];
        if (IsBelow(text[at]))
            return under.Ink.Y > -0.05f ? default : new Vector2(0, MathF.Min(0, under.Ink.Y - Gap - mark.Ink.Top));

        var right = under.Advance + mark.Ink.Right;
        return new Vector2(MathF.Min(0, under.TallFrom - 1.5f * Gap - right), Lift(text, glyphs, at, lifts));
    }

    private static float Lift(ReadOnlySpan<char> text, ReadOnlySpan<Glyph> glyphs, int at, bool lifts)
    {
        if (text[at] < '\u0E47') return 0;
        if (IsUpperVowel(text[at - 1])) return lifts ? Over(glyphs[at - 1], glyphs[at]) : 0;
        if (at + 1 < text.Length && text[at + 1] == 'ำ') return MathF.Max(0, Over(glyphs[at + 1], glyphs[at]) - (lifts ? 0 : UsualLift));
        return 0;
    }

    private static float Over(Glyph lower, Glyph mark) => MathF.Max(0, lower.Ink.Top + Gap - mark.Ink.Y);

    private static bool IsUpperVowel(char c) => c is '\u0E31' or (>= '\u0E34' and <= '\u0E37');

    private static bool IsAbove(char c) => IsUpperVowel(c) || c is >= '\u0E47' and <= '\u0E4E';

    private static bool IsBelow(char c) => c is >= '\u0E38' and <= '\u0E3A';
}
