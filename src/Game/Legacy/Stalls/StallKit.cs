using VQ.Game.Systems;
using VQ.Game.Windows;
using VQ.Net;

namespace VQ.Game.Legacy;

/// <summary>What all stall windows share: the session, messages to the player, and lists with a chosen row.</summary>
internal static class StallKit
{
    public static readonly Color ChosenRow = Color.Bytes(255, 255, 0);

    /// <summary>Null while there is no connection. The windows are closed then, and answers to their questions do nothing.</summary>
    public static StallSession? Session => LegacyKit.Game?.Stall;

    public static ItemUiUxel? ItemUi => GameSystems.I?.ItemUi;

    public static void Say(int message, params object?[] args) => GameMessages.Line(GameText.Format(message, args));

    public static void Box(int message) => GameMessages.Box(ItemDb.Msg(message));

    public static string NameOf(int itemIdx) => GameText.ItemName(itemIdx);

    /// <param name="pick">Called with the clicked row. The window is rebuilt afterwards.</param>
    public static void Choices(this LegacyKit kit, LegacyWindow window, LegacyLayout layout, Node win, string id,
        IEnumerable<string> rows, int chosen, Action<int> pick, int[]? columns = null, bool names = false, Action<int>? open = null)
    {
        string[] texts = [.. rows];
        Color[] colors = [.. texts.Select((_, row) => row == chosen ? ChosenRow : Color.White)];
        kit.ListBox(layout, win, id, texts, window.Redraw, colors, chosen, row =>
        {
            pick(row);
            window.Redraw();
        }, rowsEnd: layout.Point(layout.Control(id)).Height, columns: columns, names: names, open: open);
    }

    /// <summary>Reads a number from the digits of a text, and ignores all other characters.</summary>
    public static long Digits(string text)
    {
        var digits = string.Concat(text.Where(char.IsAsciiDigit));
        return digits == "" ? 0 : long.TryParse(digits, out var number) ? number : long.MaxValue;
    }
}

/// <summary>Limits how often requests are sent. After a pause, two may pass in a row.</summary>
internal sealed class Throttle(double seconds)
{
    private double? stamp;

    public bool TryPass(double now)
    {
        if (now - stamp <= seconds) return false;
        stamp = stamp == null ? now : null;
        return true;
    }
}
