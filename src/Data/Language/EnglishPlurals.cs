using System.Text.RegularExpressions;

namespace VQ.Data;

/// <summary>Resolves plurals that the dictionary leaves open, such as "slot(s)" and "box(es)", by the number before them.</summary>
internal static partial class EnglishPlurals
{
    public static string Write(string text) =>
        text.Contains("s)", StringComparison.Ordinal) ? Many().Replace(One().Replace(text, "$1"), "$1") : text;

    // One more word may stand between them: "1 free slot(s)".
    [GeneratedRegex(@"((?<![\d.,])1 (?:[a-z]+ )?[a-z]+)\(e?s\)")]
    private static partial Regex One();

    [GeneratedRegex(@"(?<=[a-z])\((e?s)\)")]
    private static partial Regex Many();
}
