using System.Text.RegularExpressions;

namespace VQ.Data;

/// <summary>The dictionary writes what is counted as "slot(s)" or "box(es)": there is 1 slot, and there are 3 slots.</summary>
internal static partial class EnglishNumbers
{
    public static string Write(string text) =>
        text.Contains("s)", StringComparison.Ordinal) ? Many().Replace(One().Replace(text, "$1"), "$1") : text;

    // One more word may stand between them: "1 free slot(s)".
    [GeneratedRegex(@"((?<![\d.,])1 (?:[a-z]+ )?[a-z]+)\(e?s\)")]
    private static partial Regex One();

    [GeneratedRegex(@"(?<=[a-z])\((e?s)\)")]
    private static partial Regex Many();
}
