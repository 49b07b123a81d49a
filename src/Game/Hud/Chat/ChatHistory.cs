namespace VQ.Game.Hud;

/// <summary>The last rows of the chat, oldest first, and how far the player has scrolled back in them.</summary>
internal sealed class ChatHistory
{
    public const int MaxLines = 250;
    public const int VisibleRows = 5;

    private const double RecentSeconds = 20;

    private readonly List<ChatRow> lines = new(MaxLines + 1);

    public IReadOnlyList<ChatRow> Lines => lines;

    public long LastId { get; private set; }

    /// <summary>Rows back from the newest.</summary>
    public int Scroll { get; private set; }

    /// <summary>Increases whenever the rows have to be redrawn.</summary>
    public int Version { get; private set; }

    /// <summary>The newest message in view.</summary>
    public ChatMessage? Newest => lines.Count > Scroll ? lines[^(Scroll + 1)].Message : null;

    public void Add(ChatMessage message)
    {
        if (message.IsEmpty) return;
        message.Id = ++LastId;
        Insert(lines.Count, Rows(message));
    }

    /// <summary>Called when the language has changed: the game's own messages may need more rows or fewer.</summary>
    public void Translate()
    {
        for (var end = lines.Count; end > 0;)
        {
            var message = lines[end - 1].Message;
            var first = FirstRow(end);
            if (message.Translated)
            {
                message.Translate();
                var rows = Rows(message);
                if (first >= lines.Count - Scroll) Scroll += rows.Length - (end - first); // below the view, which stays in place
                lines.RemoveRange(first, end - first);
                lines.InsertRange(first, rows);
            }
            end = first;
        }
        ScrollBy(0);
    }

    /// <summary>Replaces the name of a linked item by the text that the player has typed.</summary>
    public void Unlink(long id)
    {
        var at = lines.FindIndex(row => row.Message.Id == id);
        if (at < 0) return;
        var linked = lines[at].Message;
        var plain = new ChatMessage(linked.Said!.Line, linked.Color) { Id = id, Said = linked.Said };
        lines.RemoveAll(row => row.Message == linked);
        Insert(at, Rows(plain));
    }

    /// <summary>Puts a text under an earlier message, as a part of it. False when that one is gone.</summary>
    public bool AddBelow(long id, string text)
    {
        var last = lines.FindLastIndex(row => row.Message.Id == id);
        if (last < 0) return false;
        Insert(last + 1, Rows(lines[last].Message, text));
        return true;
    }

    /// <summary>Removes the newest message of this kind, with all that stands under it.</summary>
    public bool Remove(Predicate<ChatMessage> match)
    {
        var last = lines.FindLastIndex(row => match(row.Message));
        if (last < 0) return false;
        var message = lines[last].Message;
        lines.RemoveAll(row => row.Message == message);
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

    /// <summary>What an open chat shows, from the bottom up.</summary>
    public void Page(List<ChatRow> view)
    {
        for (var i = lines.Count - 1 - Scroll; i >= 0 && view.Count < VisibleRows; i--) view.Add(lines[i]);
    }

    /// <summary>
    /// What a closed chat shows, from the bottom up: the newest message, and above it other recent messages, except minor
    /// ones. These are shown whole or not at all, so that no text appears without its sender's name.
    /// </summary>
    /// <returns>When the first of these messages expires, on the unscaled clock.</returns>
    public double Recent(List<ChatRow> view)
    {
        var until = double.PositiveInfinity;
        for (var end = lines.Count; end > 0;)
        {
            var message = lines[end - 1].Message;
            var first = FirstRow(end);
            if (end == lines.Count)
            {
                for (var i = Math.Min(end, first + VisibleRows) - 1; i >= first; i--) view.Add(lines[i]);
            }
            else if (message.Time + RecentSeconds <= Clock.Unscaled) break;
            else if (!message.Minor)
            {
                if (view.Count + end - first > VisibleRows) break;
                for (var i = end - 1; i >= first; i--) view.Add(lines[i]);
                until = message.Time + RecentSeconds;
            }
            end = first;
        }
        return until;
    }

    /// <summary>Index of the first row of the message that ends before a row.</summary>
    private int FirstRow(int end)
    {
        var first = end - 1;
        while (first > 0 && lines[first - 1].Message == lines[end - 1].Message) first--;
        return first;
    }

    private static ChatRow[] Rows(ChatMessage message)
    {
        var rows = Rows(message, message.Text);
        rows[0] = rows[0] with { First = true };
        rows[^1] = rows[^1] with { Link = message.Link };
        return rows;
    }

    // Text after a line break would look like a separate message, so replace line breaks with spaces.
    private static ChatRow[] Rows(ChatMessage message, string text) =>
        [.. ChatRules.Wrap(text.ReplaceLineEndings(" "), ChatRules.ListLineBytes, 0).Select(piece => new ChatRow(message, piece))];

    // Keeps the visible lines in place while the player has scrolled back.
    private void Insert(int at, ReadOnlySpan<ChatRow> added)
    {
        var belowView = Scroll > 0 && at >= lines.Count - Scroll;
        lines.InsertRange(at, added);
        if (lines.Count > MaxLines) lines.RemoveRange(0, lines.Count - MaxLines);
        ScrollBy(belowView ? added.Length : 0);
    }
}
