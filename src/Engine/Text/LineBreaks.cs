namespace VQ.Engine;

/// <summary>Where a text without blanks may go on in a new line.</summary>
internal static class LineBreaks
{
    private const string Opening = "([{<«“‘（［｛【《「『";
    private const string Closing = ")]}>»”’!?.,:;%/-–—…·ฯๆ）］｝】》」』！？。，、：；";

    /// <summary>Whether a word begins here, in a script that puts no blanks between words.</summary>
    public static bool AtWord(ReadOnlySpan<char> text, int at) =>
        AtCluster(text, at) && (IsHan(text[at - 1]) || IsHan(text[at]) || ThaiWords.Begins(text, at));

    /// <summary>Whether whole letters, with their vowels and marks, end here in such a script.</summary>
    public static bool AtCluster(ReadOnlySpan<char> text, int at)
    {
        char before = text[at - 1], after = text[at];
        if (!(IsThai(before) || IsThai(after) || IsHan(before) || IsHan(after))) return false;
        return !Joined(text, at) && !Opening.Contains(before) && !Closing.Contains(after) && !(char.IsDigit(before) && char.IsDigit(after));
    }

    /// <summary>Whether the characters around this place make one letter, which nothing may part.</summary>
    public static bool Joined(ReadOnlySpan<char> text, int at)
    {
        char before = text[at - 1], after = text[at];
        return ThaiMarks.IsMark(after)
            || after is 'ะ' or 'า' or 'ำ' or 'ๅ'       // vowels that are written after their consonant
            || before is >= 'เ' and <= 'ไ'             // and those before it
            || char.IsLowSurrogate(after) || after is '\u200D' or (>= '\uFE00' and <= '\uFE0F') || before == '\u200D';
    }

    private static bool IsThai(char c) => c is >= '\u0E00' and <= '\u0E7F';

    private static bool IsHan(char c) => c >= '\u2E80' && !char.IsSurrogate(c);
}
