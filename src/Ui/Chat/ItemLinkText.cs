using VQ.Net;

namespace VQ.UiKit;

/// <summary>An item that a player shows in the chat travels as two numbers in an ordinary line.</summary>
public static class ItemLinkText
{
    public const string First = ChatMarks.ItemLink;
    public static readonly string Second = ItemMark.Separator;

    public static string Make(string prefix, uint dbIdx, int itemIdx) => $"{prefix}{First}{dbIdx}{Second}{itemIdx}";

    /// <summary>The database index of the first link, 0 without one. A known item's line becomes "speaker: [name]".</summary>
    public static uint Parse(ref string text)
    {
        if (ItemMark.Find(text) is not { } mark) return 0;
        if (mark.Kind is < 1 or > int.MaxValue || ItemDb.Get((int)mark.Kind) is not { } item) return mark.Item;

        var head = text[..text.IndexOf(':')];
        if (ChatRules.Bytes(head) + ChatRules.Bytes(item.Name) <= PlayerChatText.MaxWireBytes)
            text = $"{head}: [{GameText.ItemName((int)mark.Kind)}]";
        return mark.Item;
    }

    /// <inheritdoc cref="ItemMark.Atoi"/>
    public static long Atoi(ReadOnlySpan<char> s) => ItemMark.Atoi(s);
}
