namespace VQ.Data;

/// <summary>
/// Remembers from which format and values a text was filled. A language has its own order of words, and a Thai name
/// would join the Thai words beside it: so the format is translated first, then each value but players' names, and both are put
/// together again. Main thread only.
/// </summary>
internal static class FilledTexts
{
    private static readonly TextCache<Filling> latest = new();

    /// <returns>The filled text.</returns>
    public static string Fill(string format, object?[] values, Func<string, object?[], string> fill)
    {
        var text = fill(format, values);
        if (!GameLanguage.HasThai(text)) return text;
        var key = Key(text);
        if (!latest.TryGet(key, out _) && IsSentence(key, format, values))
            latest.Put(key, new Filling(format, Array.ConvertAll(values, KeepPlayer), fill));
        return text;
    }

    /// <summary>The text in another language, or null when it wasn't filled here lately or the dictionary lacks its format.</summary>
    public static string? Translate(string text, Func<string, string> translate)
    {
        if (!latest.TryGet(Key(text), out var filling)) return null;
        // Some show the text with its markers replaced already.
        var format = translate(text.Contains('^') ? filling.Format : Shown(filling.Format));
        if (GameLanguage.HasThai(format)) return null; // a value is a part of one of its words
        return filling.Fill(format, Array.ConvertAll(filling.Values, value => value is string words ? translate(words) : value));
    }

    public static void Clear() => latest.Clear();

    // Otherwise there is nothing to put together, and its parts would be looked up here for ever.
    private static bool IsSentence(string key, string format, object?[] values)
    {
        if (key == Key(format)) return false;
        foreach (var value in values)
            if (value is string words && key == Key(words)) return false;
        return true;
    }

    // A player may be called like a word of the dictionary.
    private static object? KeepPlayer(object? value) =>
        value is string words && GameLanguage.HasThai(words) && GameLanguage.IsPlayer?.Invoke(words) == true
            ? new PlayerName(words)
            : value;

    private static string Key(string text) => Shown(text).Trim();

    private static string Shown(string text) => text.Replace("^n", "\n").DecodeSpaces();

    private sealed class PlayerName(string name)
    {
        public override string ToString() => name;
    }

    private sealed record Filling(string Format, object?[] Values, Func<string, object?[], string> Fill);
}
