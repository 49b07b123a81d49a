using System.Globalization;

namespace VQ.Engine;

/// <summary>What a text field accepts.</summary>
public enum TextContent { Standard, Integer, Decimal, Alphanumeric, Name, Email, Password, Pin }

internal static class TextContentRules
{
    public static bool IsNumber(this TextContent content) => content is TextContent.Integer or TextContent.Decimal or TextContent.Pin;

    /// <summary>Chinese, for one, which needs an input method.</summary>
    public static bool TakesEveryScript(this TextContent content) => content is TextContent.Standard or TextContent.Name;

    public static bool Hidden(this TextContent content) => content is TextContent.Password or TextContent.Pin;

    /// <summary>Whether a character may stand at a place of a text.</summary>
    public static bool Accepts(this TextContent content, string text, int at, char c) => content switch
    {
        TextContent.Integer => char.IsAsciiDigit(c) || (c == '-' && at == 0 && !text.StartsWith('-')),
        TextContent.Decimal => char.IsAsciiDigit(c) || (c == '-' && at == 0 && !text.StartsWith('-')) || (c == '.' && !text.Contains('.')),
        TextContent.Pin => char.IsAsciiDigit(c),
        TextContent.Alphanumeric => char.IsAsciiLetterOrDigit(c),
        TextContent.Name => char.IsLetter(c) || IsMark(c) || c is '\'' or '-' || (c == ' ' && at > 0 && text[at - 1] != ' '),
        TextContent.Email => char.IsAsciiLetterOrDigit(c) || (c == '@' ? !text.Contains('@') : "!#$%&'*+-/=?^_`{|}~.".Contains(c)),
        _ => true,
    };

    // Thai vowels and tone marks above and below a letter are part of it.
    private static bool IsMark(char c) =>
        char.GetUnicodeCategory(c) is UnicodeCategory.NonSpacingMark or UnicodeCategory.SpacingCombiningMark;
}
