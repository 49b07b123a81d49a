using System.Text.RegularExpressions;
using VQ.Data;
using VQ.UiKit;

namespace VQ.Play;

/// <summary>Collects the Thai texts that a run shows, to tell which of them a reader of another language couldn't read.</summary>
internal sealed partial class TextWatch
{
    private readonly HashSet<string> translated = [];
    private readonly HashSet<string> verbatim = [];
    private readonly HashSet<string> typed = [GameLanguage.Names[0]]; // the picker names each language in its own

    public TextWatch()
    {
        GameLanguage.Asked += text => Note(translated, text);
        LocalizedLabel.Drawn += (text, asItIs) =>
        {
            if (!asItIs) Note(translated, text);
            else if (GameLanguage.Current != GameLanguage.Thai) Note(verbatim, text);
        };
    }

    public void Typed(string text) => typed.UnionWith(ThaiWords(text));

    public string? Objection()
    {
        var languages = GameLanguage.Codes.Where(code => code != GameLanguage.Thai);
        var lacking = translated.Where(text => languages.Any(code => Unreadable(GameLanguage.Translate(text, code))))
            .Select(Quoted)
            .Concat(verbatim.Where(Unreadable).Select(text => $"{Quoted(text)} (in a verbatim label)"))
            .ToArray();
        return lacking.Length == 0 ? null : $"shown texts stay partly Thai in other languages: {string.Join(", ", lacking)}";
    }

    private static string Quoted(string text) => $"\"{text.Replace("\n", "\\n")}\"";

    private static void Note(HashSet<string> texts, string text)
    {
        if (GameLanguage.HasThai(text)) texts.Add(text);
    }

    // A label may show only a piece of what was typed.
    private bool Unreadable(string shown) => ThaiWords(shown).Any(word => !typed.Any(own => own.Contains(word)));

    private static IEnumerable<string> ThaiWords(string text) => ThaiWord().Matches(text).Select(match => match.Value);

    [GeneratedRegex("[ก-ฺเ-๎]+")]
    private static partial Regex ThaiWord();
}
