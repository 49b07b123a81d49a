using System.Text;
using VQ.Engine;

namespace VQ.Data;

/// <summary>
/// Readable forms of Thai names in the other languages: parts that the glossary knows are translated, the rest is
/// written in Latin letters as it sounds. Also remembers which texts are names.
/// </summary>
public static partial class ThaiNames
{
    private static readonly string[] columns = ["en", "ms", "zh-Hans", "zh-Hant"];

    private static readonly HashSet<string> registered = new(StringComparer.Ordinal);
    private static readonly TextCache<string>[] caches = [new(), new(), new(), new()];

    private static Dictionary<string, string[]>? glossary;
    private static int longest;

    /// <summary>How many names are registered. Who keeps translations forgets them when it grows.</summary>
    public static int Registered => registered.Count;

    public static void Register(string? name)
    {
        if (!string.IsNullOrEmpty(name)) registered.Add(name.DecodeSpaces().Trim());
    }

    public static bool IsName(string? text) => text != null && registered.Contains(text);

    /// <summary>The name as the readers of a language write it; unchanged in Thai.</summary>
    public static string Name(string source, string language)
    {
        if (string.IsNullOrEmpty(source) || language == GameLanguage.Thai) return source;
        var column = Math.Max(0, Array.IndexOf(columns, language));
        if (caches[column].TryGet(source, out var known)) return known;
        var name = Write(source.DecodeSpaces().Replace('_', ' '), column);
        caches[column].Put(source, name);
        return name;
    }

    /// <summary>
    /// Reads the name glossary on first use: lines of a Thai part and its translations in the order of the columns,
    /// parted by TABs. Without one every name is romanised.
    /// </summary>
    public static void LoadGlossary()
    {
        if (glossary != null) return;
        glossary = new Dictionary<string, string[]>(StringComparer.Ordinal);
        foreach (var line in (Resources.Text("Languages/names") ?? "").Split('\n'))
        {
            var fields = line.Split('\t', StringSplitOptions.TrimEntries);
            if (line.StartsWith('#') || fields.Length < 2) continue;
            Array.Resize(ref fields, 1 + columns.Length);
            glossary[fields[0]] = fields[1..];
            longest = Math.Max(longest, fields[0].Length);
        }
    }

    internal static void Reset()
    {
        glossary = null;
        longest = 0;
        foreach (var cache in caches) cache.Clear();
        registered.Clear();
    }

    private static string Write(string text, int column)
    {
        LoadGlossary();
        var name = new StringBuilder();
        int at = 0, pending = 0; // letters from pending to at wait for their romanisation
        while (at < text.Length)
        {
            if (!IsThai(text[at]))
            {
                Flush(name, text.AsSpan(pending..at));
                name.Append(text[at++]);
                pending = at;
            }
            else if (Translated(text.AsSpan(at), column, out var length) is { } part)
            {
                Flush(name, text.AsSpan(pending..at));
                Add(name, part);
                pending = at += length;
            }
            else at++;
        }
        Flush(name, text.AsSpan(pending..at));
        return string.Join(' ', name.ToString().Split(' ', StringSplitOptions.RemoveEmptyEntries));
    }

    // The longest part of the glossary that the text begins with. A single letter is never one.
    private static string? Translated(ReadOnlySpan<char> text, int column, out int length)
    {
        var parts = glossary!.GetAlternateLookup<ReadOnlySpan<char>>();
        for (length = Math.Min(longest, text.Length); length >= 2; length--)
            if (parts.TryGetValue(text[..length], out var translations))
                return string.IsNullOrEmpty(translations[column]) ? translations[0] : translations[column];
        return null;
    }

    private static void Flush(StringBuilder name, ReadOnlySpan<char> letters)
    {
        if (letters.IsEmpty) return;
        var latin = Romanize(letters);
        if (latin.Length > 0) Add(name, char.ToUpperInvariant(latin[0]) + latin[1..]);
    }

    private static void Add(StringBuilder name, string part)
    {
        if (name.Length > 0 && part.Length > 0 && NeedsBlank(name[^1], part[0])) name.Append(' ');
        name.Append(part);
    }

    // Chinese is written without blanks.
    private static bool NeedsBlank(char before, char next) =>
        before is not (' ' or '(') && next != ')' && (before < GameLanguage.FirstCjk || next < GameLanguage.FirstCjk);
}
