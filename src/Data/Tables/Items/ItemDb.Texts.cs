using VQ.Engine;

namespace VQ.Data;

// Numbered texts: chat and window messages, and the lines of tooltips.
public static partial class ItemDb
{
    private static readonly LazyRows<int, string> messages = new((_, row) => row[1]);
    private static readonly LazyRows<int, string[]> tooltips = new((_, row) => row.Texts(1));

    /// <summary>
    /// The message as stored, empty for a number without one. Its user turns "^n" into a line break and "^s" into a blank.
    /// </summary>
    public static string Msg(int n)
    {
        if (messages.Get(n) is { } message) return message;
        if (n > 0 && messages.Count > 0) Log.Missing("message", $"{n}");
        return "";
    }

    public static string Msg(int n, params object?[] args) => Printf(Msg(n), args);

    /// <summary>Fills a format of the servers' own kind, see <see cref="PrintfText"/>.</summary>
    public static string Printf(string? format, params object?[] args) =>
        string.IsNullOrEmpty(format) ? "" : FilledTexts.Fill(format, args, PrintfText.Fill);

    public static string[]? Tooltip(int id) => tooltips.Get(id);

    private static void BuildTexts()
    {
        messages.Clear();
        foreach (var row in Db.Rows("chat_msg")) messages.Set(row.Int(0), row);
        tooltips.Clear();
        foreach (var row in Db.Rows("tooltipinfo")) tooltips.Set(row.Int(0), row);
    }
}
