using System.Text.RegularExpressions;
using VQ.Data;
using VQ.Engine;
using VQ.UiKit;

namespace VQ.Play;

/// <summary>Collects the Thai texts that a run shows, to tell which of them a reader of another language couldn't read.</summary>
internal sealed partial class TextWatch
{
    private static readonly string[] languages = [.. GameLanguage.Codes.Where(code => code != GameLanguage.Thai)];

    private readonly HashSet<string> translated = [];
    private readonly Dictionary<string, string[]> partlyThai = []; // with the Thai words that were left
    private readonly HashSet<string> verbatim = [];
    private readonly HashSet<string> typed = [GameLanguage.Names[0]]; // the picker names each language in its own
    private int changedAt; // frame of the last change of language

    public TextWatch()
    {
        GameLanguage.TextRequested += Translate;
        GameLanguage.Changed += () => changedAt = Clock.Frame;
        LocalizedLabel.Drawn += (text, asItIs, again) =>
        {
            // What was translated when it was written follows a change of language in the next frame.
            var follows = again && Clock.Frame <= changedAt + 1;
            if (!asItIs) Translate(text);
            else if (!follows && GameLanguage.Current != GameLanguage.Thai && GameLanguage.HasThai(text)) verbatim.Add(text);
        };
    }

    public void MarkTyped(string text) => typed.UnionWith(ThaiWords(text));

    public string? FailureReason()
    {
        // Check again at the end: some of these words have since become known as names, or were typed by a player.
        var lacking = partlyThai.Where(text => text.Value.Any(Unreadable) && Translations(text.Key).Any(Unreadable))
            .Select(text => Quoted(text.Key))
            .Concat(verbatim.Where(Unreadable).Select(text => $"{Quoted(text)} (in a verbatim label)"))
            .ToArray();
        return lacking.Length == 0 ? null : $"shown texts stay partly Thai in other languages: {string.Join(", ", lacking)}";
    }

    private static string Quoted(string text) => $"\"{text.Replace("\n", "\\n")}\"";

    // Translate now: the language system remembers only for a while which parts a sentence was built from.
    private void Translate(string text)
    {
        if (!GameLanguage.HasThai(text) || !translated.Add(text)) return;
        var left = Translations(text).SelectMany(ThaiWords).ToArray();
        if (left.Length > 0) partlyThai[text] = left;
    }

    private static IEnumerable<string> Translations(string text) => languages.Select(code => GameLanguage.Translate(text, code));

    // A label may show only a piece of what was typed.
    private bool Unreadable(string shown) => ThaiWords(shown).Any(word => !typed.Any(own => own.Contains(word)));

    private static IEnumerable<string> ThaiWords(string text) => ThaiWord().Matches(text).Select(match => match.Value);

    [GeneratedRegex("[ก-ฺเ-๎]+")]
    private static partial Regex ThaiWord();
}
