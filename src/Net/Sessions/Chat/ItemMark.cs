namespace VQ.Net;

/// <summary>
/// How an item stands in a chat line. Anybody can write one, so it proves neither that there is such an item nor whose it is.
/// </summary>
/// <param name="Item">Database index of the item.</param>
/// <param name="Kind">The item's kind, as the speaker claims.</param>
public readonly record struct ItemMark(uint Item, long Kind)
{
    public static readonly string Separator = Tis620.Decode([0xA1, 0xFA]);

    /// <summary>The first mark in a text; null without one.</summary>
    public static ItemMark? Find(string text)
    {
        var mark = text.IndexOf(ChatMarks.ItemLink, StringComparison.Ordinal);
        if (mark < 0) return null;
        var rest = text.AsSpan(mark + ChatMarks.ItemLink.Length);
        var separator = rest.IndexOf(Separator[1]);
        if (separator < 0) return null;
        var item = (uint)Math.Max(0, Atoi(rest[..separator]));
        return item == 0 ? null : new(item, Atoi(rest[(separator + 1)..]));
    }

    /// <summary>The number that a text begins with, of twelve digits at most; 0 without one.</summary>
    public static long Atoi(ReadOnlySpan<char> s) => LeadingNumber.Of(s, enough: 99_999_999_999);
}
