using VQ.Net;

namespace VQ.Game.Hud;

/// <summary>How a row looks. Only a row of the style <see cref="Chat"/> can carry a sender's name.</summary>
public enum RowStyle { Chat, Announcement, Compact, Lottery, Pickup }

/// <param name="System">The game's own text, which may hold markup and follows the player's language.</param>
/// <param name="Link">Database index of a linked item, 0 for none.</param>
internal readonly record struct ChatRow(string Text, Color Color, RowStyle Style = RowStyle.Chat, bool System = false, uint Link = 0)
{
    private const int LongestName = 16;

    private static readonly int[] nameClasses =
        [ChatClass.General, ChatClass.Party, ChatClass.Guild, ChatClass.Alliance, ChatClass.Shout, ChatClass.Whisper];

    /// <summary>0 for a row of a translation.</summary>
    public long Id { get; init; }

    /// <summary>Who said it: the name in brackets at the start of a row in a player's colour.</summary>
    public string? Sender
    {
        get
        {
            if (System || Style != RowStyle.Chat || !Text.StartsWith('[')) return null;
            var end = Text.IndexOf(']');
            if (end is < 2 or > LongestName + 1) return null;
            foreach (var cls in nameClasses)
                if (ChatRules.Color(cls).Packed == Color.WithAlpha(1).Packed) return Text[1..end];
            return null;
        }
    }
}

/// <summary>The last lines of the chat, oldest first, and how far the player has scrolled back in them.</summary>
internal sealed class ChatHistory
{
    public const int MaxLines = 250;
    public const int VisibleRows = 5;

    private readonly List<ChatRow> lines = new(MaxLines + 1);

    public IReadOnlyList<ChatRow> Lines => lines;

    public long LastId { get; private set; }

    /// <summary>Lines back from the newest.</summary>
    public int Scroll { get; private set; }

    /// <summary>Grows whenever the rows have to be drawn anew.</summary>
    public int Version { get; private set; }

    /// <summary>The line in a row of the view, counted from its bottom.</summary>
    public ChatRow? InView(int row) => lines.Count - 1 - Scroll - row >= 0 ? lines[lines.Count - 1 - Scroll - row] : null;

    public void Add(ChatRow line)
    {
        if (!string.IsNullOrEmpty(line.Text)) Insert(lines.Count, [line with { Id = ++LastId }]);
    }

    /// <summary>Puts lines under an earlier one, in its colour. False when that one is gone.</summary>
    public bool AddBelow(long id, List<string> texts)
    {
        var source = lines.FindLastIndex(line => line.Id == id);
        if (source < 0) return false;
        Insert(source + 1, [.. texts.Select(text => new ChatRow(text, lines[source].Color))]);
        return true;
    }

    /// <summary>Removes the newest line with this text, and its translation.</summary>
    public bool Remove(string text)
    {
        var at = lines.FindLastIndex(line => line.Text == text);
        if (at < 0) return false;
        do lines.RemoveAt(at);
        while (at < lines.Count && lines[at].Id == 0);
        ScrollBy(0);
        return true;
    }

    public void Clear()
    {
        lines.Clear();
        ScrollToEnd();
    }

    public void ScrollBy(int back)
    {
        Scroll = Math.Clamp(Scroll + back, 0, Math.Max(0, lines.Count - VisibleRows));
        Version++;
    }

    public void ScrollToEnd() => ScrollBy(-Scroll);

    // Whoever reads back keeps seeing the same lines.
    private void Insert(int at, ReadOnlySpan<ChatRow> added)
    {
        var belowView = Scroll > 0 && at >= lines.Count - Scroll;
        lines.InsertRange(at, added);
        if (lines.Count > MaxLines) lines.RemoveRange(0, lines.Count - MaxLines);
        ScrollBy(belowView ? added.Length : 0);
    }
}
