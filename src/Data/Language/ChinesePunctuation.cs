using System.Text.RegularExpressions;

namespace VQ.Data;

/// <summary>
/// Adapts punctuation to Chinese text. After a Chinese character, punctuation marks take their full-width form, and a single space
/// next to a full-width mark is removed. Several spaces are kept, because they align columns.
/// </summary>
internal static partial class ChinesePunctuation
{
    private const string Narrow = "?!:;,", Wide = "？！：；，";

    public static string Write(string text) =>
        Blank().Replace(Mark().Replace(text, mark => Wide[Narrow.IndexOf(mark.Value[0])].ToString()), "");

    [GeneratedRegex("(?<=[一-鿿？！：；，。）」』”])[?!:;,]")]
    private static partial Regex Mark();

    [GeneratedRegex("(?<! ) (?=[？！：；，。（）「」])|(?<=[？！：；，。（）「」]) (?! )")]
    private static partial Regex Blank();
}
