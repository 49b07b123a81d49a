using System.Text.RegularExpressions;

namespace VQ.Data;

/// <summary>
/// The marks of a Chinese text. Behind a character they are as wide as it is, and no blank stands beside a wide one;
/// several blanks line something up, and stay.
/// </summary>
internal static partial class ChineseMarks
{
    private const string Narrow = "?!:;,", Wide = "？！：；，";

    public static string Write(string text) =>
        Blank().Replace(Mark().Replace(text, mark => Wide[Narrow.IndexOf(mark.Value[0])].ToString()), "");

    [GeneratedRegex("(?<=[一-鿿？！：；，。）」』”])[?!:;,]")]
    private static partial Regex Mark();

    [GeneratedRegex("(?<! ) (?=[？！：；，。（）「」])|(?<=[？！：；，。（）「」]) (?! )")]
    private static partial Regex Blank();
}
