using VQ.Net;

namespace VQ.Game.Legacy;

/// <summary>Notes that the server has yet to confirm. Each uses up its own paper then, also when the next one is being written.</summary>
internal sealed class UnconfirmedNotes
{
    private readonly Queue<(string Text, ITEMBASE? Paper, ItemSession Items, double SentAt)> sent = [];

    public void Add(string text, ITEMBASE? paper, ItemSession items) => sent.Enqueue((text, paper, items, Clock.Unscaled));

    /// <summary>The server has taken the oldest.</summary>
    /// <returns>Its text; null when there is none.</returns>
    public string? Confirm(ItemSession items)
    {
        // On another connection, or after so long, a later note is confirmed: the older one was lost or refused.
        while (sent.Count > 1 && (sent.Peek().Items != items || Clock.Unscaled - sent.Peek().SentAt > PendingRequests.AnswerMs / 1000.0))
            sent.Dequeue();
        if (!sent.TryDequeue(out var note)) return null;
        if (note.Paper is { } paper && items.At(paper.Position)?.InfoIdx == paper.InfoIdx) items.Use(paper.Position);
        return note.Text;
    }

    public void Clear() => sent.Clear();
}
