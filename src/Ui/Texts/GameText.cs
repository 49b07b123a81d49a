using System.Globalization;
using System.Text;
using VQ.Net;

namespace VQ.UiKit;

/// <summary>Texts that come from the content's message table or from the server.</summary>
public static class GameText
{
    /// <summary>A numbered message, or the fallback when it has no text.</summary>
    public static string Msg(int n, string fallback) => ItemDb.Msg(n) is { Length: > 0 } text ? text : fallback;

    /// <summary>A numbered message, filled when there is something to fill in.</summary>
    public static string Format(int msg, params object?[]? args) => args is { Length: > 0 } ? ItemDb.Msg(msg, args) : ItemDb.Msg(msg);

    /// <summary>A numbered message, filled and with its line breaks; when it has no text, the fallback with its {0} filled.</summary>
    public static string Fmt(int msg, string fallback, params object?[] args) => ItemDb.Msg(msg) is { Length: > 0 } text
        ? ItemDb.Printf(text, args).Replace("^n", "\n").Trim()
        : GameLanguage.Fill(fallback, args);

    /// <summary>A sentence with values in it, such as $"{name} ...": other languages read it whole, in their own order.</summary>
    public static string Sentence(FormattableString text) => GameLanguage.Fill(text.Format, text.GetArguments());

    /// <summary>A numbered message without its surrounding blanks, or the fallback.</summary>
    public static string Label(int msg, string fallback) => ItemDb.Msg(msg).Trim() is { Length: > 0 } text ? text : fallback;

    /// <summary>Translated already, since a sentence around it is translated phrase by phrase.</summary>
    public static string ItemName(int itemIdx) => GameLanguage.Translate(ItemDb.Name(itemIdx));

    public static string Num(long value) => value.ToString("#,0", CultureInfo.InvariantCulture);

    /// <summary>Minutes and seconds, each with at least two digits.</summary>
    public static string Clock(int seconds) => FormattableString.Invariant($"{seconds / 60:00}:{seconds % 60:00}");

    public static string StageText(int stage) =>
        Label(stage switch { 64 => 890, 65 => 891, 128 => 892, 129 => 893, _ => 889 }, Txt.Stage(stage));

    /// <summary>Decodes a name of the server's: "^s" is a blank, "^^" a caret, and "^e" stands for no name at all.</summary>
    public static string Keyword(string? s)
    {
        if (s == null || !s.Contains('^')) return s ?? "";
        var text = new StringBuilder();
        for (var i = 0; i < s.Length; i++)
        {
            if (s[i] != '^') text.Append(s[i]);
            else if (++i == s.Length) break;
            else if (s[i] == 'e') return "";
            else if (s[i] == 's') text.Append(' ');
            else if (s[i] == '^') text.Append('^');
        }
        return text.ToString();
    }

    /// <summary>An end as the servers pack it. Its year is told in two digits.</summary>
    public static string EndTimeText(uint st)
    {
        var end = new PackedDate(st);
        return ItemDb.Msg(767, end.Year % 100, end.Month, end.Day, end.Hour, end.Minute);
    }

    /// <summary>Days, hours, minutes and seconds, without those that are 0.</summary>
    public static string DurationText(long ms)
    {
        const int days = 1602; // the messages of the smaller units follow it
        var time = TimeSpan.FromMilliseconds(Math.Max(ms, 0));
        int[] parts = [time.Days, time.Hours, time.Minutes, time.Seconds];
        return string.Join(' ', parts.Index().Where(part => part.Item != 0).Select(part => ItemDb.Msg(days + part.Index, part.Item)));
    }
}
