using System.Globalization;
using System.Text.RegularExpressions;
using VQ.Engine;

namespace VQ.Data;

/// <summary>
/// The language that the player reads. The game's own texts are Thai; each is translated when it is shown, phrase
/// by phrase, and whatever is not Thai passes unchanged. Main thread only.
/// </summary>
public static partial class GameLanguage
{
    public const string Thai = "th";
    public const string Preference = "vq.language";

    /// <summary>The first of the Chinese characters and their punctuation; Thai and Latin stay below.</summary>
    internal const char FirstCjk = '\u2E80';

    /// <summary>The languages in the picker's order.</summary>
    public static readonly string[] Codes = [Thai, "ms", "zh-Hans", "zh-Hant", "en"];

    /// <summary>Their own names, as the picker shows them.</summary>
    public static readonly string[] Names = ["ไทย", "Bahasa Melayu", "简体中文", "繁體中文", "English"];

    private static readonly string[] lineEnds = ["\n", "^n"];
    private static readonly Dictionary<string, Translations> loaded = new(StringComparer.Ordinal);
    private static string? current;
    private static int namesKnown;

    /// <summary>Another language was chosen: all texts on the screen must be translated again.</summary>
    public static event Action? Changed;

    /// <summary>A text is about to be shown in the current language. Test runs listen, to find what the dictionaries lack.</summary>
    public static event Action<string>? TextRequested;

    /// <summary>Tells the name of a player, which stays as it is in every sentence. Set by the client.</summary>
    public static Func<string, bool>? IsPlayer { get; set; }

    public static string Current => current ??= Valid(Settings.Text(Preference, Thai));

    /// <summary>The code itself when it is one of the five, else Thai.</summary>
    public static string Valid(string code) => Codes.Contains(code) ? code : Thai;

    /// <summary>At the very first start, before any settings are kept, the game speaks the computer's language where it can.</summary>
    public static void UseSystemLanguage()
    {
        if (Settings.FileName.Length == 0 || File.Exists(Settings.FileName)) return;
        if (AppInfo.Languages.Select(CodeOf).FirstOrDefault(Codes.Contains) is { } code) Settings.Set(Preference, code);
    }

    public static void Select(string code)
    {
        code = Valid(code);
        if (code == Current) return;
        current = code;
        Settings.Set(Preference, code);
        Settings.Save();
        Changed?.Invoke();
    }

    public static string Translate(string source)
    {
        if (!string.IsNullOrEmpty(source)) TextRequested?.Invoke(source);
        return Translate(source, Current);
    }

    public static string Translate(string source, string language)
    {
        if (string.IsNullOrEmpty(source) || language == Thai) return source;
        if (!HasThai(source)) return Words(language).GetValueOrDefault(source, source); // the names of currencies are Latin
        if (namesKnown != ThaiNames.Registered)
        {
            // A text that was translated word by word may be a name by now.
            namesKnown = ThaiNames.Registered;
            foreach (var other in loaded.Values) other.Done.Clear();
        }
        var translations = Load(language);
        if (translations.Done.TryGet(source, out var known)) return known;
        var text = Translate(source, language, translations.Words);
        text = language switch
        {
            "en" => EnglishPlurals.Write(text),
            "zh-Hans" or "zh-Hant" => ChinesePunctuation.Write(text),
            _ => text,
        };
        translations.Done.Put(source, text);
        return text;
    }

    /// <summary>Fills the {0} of a Thai format. Other languages read its whole sentence, not what its Thai words mean one by one.</summary>
    public static string Fill(string format, params object?[] values) =>
        FilledTexts.Fill(format, values, static (text, values) => string.Format(CultureInfo.InvariantCulture, text, values));

    /// <summary>A proper name in the current language: from the dictionary, else as it sounds.</summary>
    public static string Name(string source)
    {
        if (string.IsNullOrEmpty(source) || Current == Thai) return source;
        var words = Words(Current);
        var plain = source.DecodeSpaces().Trim();
        return words.GetValueOrDefault(source) ?? words.GetValueOrDefault(plain) ?? words.GetValueOrDefault(plain.Replace('_', ' '))
            ?? ThaiNames.Name(source, Current);
    }

    /// <summary>A language's dictionary, from a Thai text to its translation; empty when there is none.</summary>
    public static IReadOnlyDictionary<string, string> Words(string language) => Load(language).Words;

    /// <summary>Two kinds share their name with another one and are told apart by a blank behind it.</summary>
    public static string KindName(int kind, string name) => kind is 65 or 205 && name.Length > 0 ? name + " " : name;

    /// <summary>The packaged font that can draw a text with Chinese characters; null when the interface's own can.</summary>
    public static string? FontNameFor(string? value)
    {
        if (value.AsSpan().IndexOfAnyInRange(FirstCjk, char.MaxValue) < 0) return null;
        // The picker's entries must be right while another language is current.
        var traditional = value == Names[3] || Current == "zh-Hant" && value != Names[2];
        return traditional ? "Fonts/VqUiTC" : "Fonts/VqUiSC";
    }

    /// <summary>Reads the settings, the dictionaries and the glossary again. The client never does; a test begins with it.</summary>
    public static void Reset()
    {
        current = null;
        loaded.Clear();
        FilledTexts.Clear();
        ThaiNames.Reset();
    }

    private static string CodeOf(string language) => language.Split('-') switch
    {
        ["zh", .. var rest] => rest.Intersect(["Hant", "TW", "HK", "MO"]).Any() ? "zh-Hant" : "zh-Hans",
        var parts => parts[0],
    };

    private static string Translate(string source, string language, Dictionary<string, string> words)
    {
        if (!HasThai(source)) return source;
        if (words.TryGetValue(source, out var whole)) return whole;
        if (words.TryGetValue(source.DecodeSpaces().Trim(), out whole)) return whole;
        if (ThaiNames.IsName(source.Trim())) return ThaiNames.Name(source.Trim(), language);
        if (FilledTexts.Translate(source, Part) is { } sentence) return sentence;
        // A heading such as "[ระบบ]" is translated separately from the text after it.
        var end = source[0] == '[' ? source.IndexOf("] ", StringComparison.Ordinal) + 1 : 0;
        if (end > 0) return $"{Part(source[..end])} {Part(source[(end + 1)..])}";
        foreach (var lineEnd in lineEnds)
            if (source.Contains(lineEnd)) return string.Join(lineEnd, source.Split(lineEnd).Select(Part));
        var text = Phrase().Replace(source, match =>
            words.GetValueOrDefault(match.Value)
            ?? (ThaiNames.IsName(match.Value)
                ? ThaiNames.Name(match.Value, language)
                : Word().Replace(match.Value, word => words.GetValueOrDefault(word.Value, word.Value))));
        if (language is "en" or "ms") text = AfterBracket().Replace(text, " ");
        return QuestionMark().Replace(text, "$1");

        string Part(string part) => Translate(part, language, words);
    }

    public static bool HasThai(string text)
    {
        foreach (var c in text)
            if (ThaiNames.IsThai(c)) return true;
        return false;
    }

    private static Translations Load(string language)
    {
        if (loaded.TryGetValue(language, out var translations)) return translations;
        var text = Resources.Text($"Languages/{language}");
        if (text == null && language != Thai) Log.Missing("dictionary", language);
        return loaded[language] = new Translations(Read(text ?? ""), new TextCache<string>());
    }

    // One entry a line: the Thai text, a TAB, its translation.
    private static Dictionary<string, string> Read(string text)
    {
        var words = new Dictionary<string, string>(StringComparer.Ordinal);
        using var lines = new StringReader(text);
        while (lines.ReadLine() is { } line)
        {
            var tab = line.IndexOf('\t');
            if (tab > 0) words[line[..tab]] = line[(tab + 1)..];
        }
        return words;
    }

    [GeneratedRegex("[ก-๎]+(?: +[ก-๎]+)*")]
    private static partial Regex Phrase();

    [GeneratedRegex("[ก-๎]+")]
    private static partial Regex Word();

    // A Thai question ends with a blank and a word that is translated as a question mark; some also have a question mark.
    [GeneratedRegex(@"(?<!\?) *([?？])(?: ?\?)?(?!\?)")]
    private static partial Regex QuestionMark();

    // Thai and Chinese put no blank between a name in brackets and the next word.
    [GeneratedRegex(@"(?<=\])(?=[A-Za-z])")]
    private static partial Regex AfterBracket();

    /// <param name="Done">What was translated lately.</param>
    private sealed record Translations(Dictionary<string, string> Words, TextCache<string> Done);
}
