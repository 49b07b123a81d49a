using VQ.Net;

namespace VQ.UiKit;

/// <summary>An item that a player shows in the chat travels as two numbers in an ordinary line.</summary>
public static class ItemLinkText
{
    public const string First = ChatMarks.ItemLink;
    public static readonly string Second = Tis620.Decode([0xA1, 0xFA]);

    public static string Make(string prefix, uint dbIdx, int itemIdx) => $"{prefix}{First}{dbIdx}{Second}{itemIdx}";

    /// <summary>The database index of the first link, 0 without one. A known item's line becomes "speaker: [name]".</summary>
    public static uint Parse(ref string text)
    {
        var mark = text.IndexOf(First, StringComparison.Ordinal);
        if (mark < 0) return 0;
        var rest = text.AsSpan(mark + First.Length);
        var separator = rest.IndexOf(Second[1]);
        if (separator < 0) return 0;
        var db = (uint)Math.Max(0, Atoi(rest[..separator]));
        var index = Atoi(rest[(separator + 1)..]);
        if (db == 0 || index is < 1 or > int.MaxValue || ItemDb.Get((int)index) is not { } item) return db;

        var head = text[..text.IndexOf(':')];
        if (ChatRules.Bytes(head) + ChatRules.Bytes(item.Name) <= PlayerChatText.MaxWireBytes)
            text = $"{head}: [{GameText.ItemName((int)index)}]";
        return db;
    }

    /// <summary>The number that a text begins with, of twelve digits at most; 0 without one.</summary>
    public static long Atoi(ReadOnlySpan<char> s)
    {
        s = s.TrimStart(" \t");
        var negative = s.StartsWith('-');
        if (negative || s.StartsWith('+')) s = s[1..];
        long value = 0;
        foreach (var c in s)
        {
            if (!char.IsAsciiDigit(c) || value > 99_999_999_999) break;
            value = value * 10 + (c - '0');
        }
        return negative ? -value : value;
    }
}
