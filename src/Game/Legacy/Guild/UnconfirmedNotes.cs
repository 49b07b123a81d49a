using VQ.Net;

namespace VQ.Game.Legacy;

/// <summary>Notes that the server has yet to confirm. Each uses up its own paper then, also when the next one is being written.</summary>
internal sealed class UnconfirmedNotes
{
    private readonly Queue<(string Text, ITEMBASE? Paper, double SentAt)> sent = [];

    public void Add(string text, ITEMBASE? paper) => sent.Enqueue((text, paper, Clock.Unscaled));

    /// <summary>The server has taken the oldest.</summary>
    /// <returns>Its text; null when there is none.</returns>
    public string? Confirm(ItemSession items)
    {
        // What is confirmed after so long is a later note: the older one was refused.
        while (sent.Count > 1 && Clock.Unscaled - sent.Peek().SentAt > PendingRequests.AnswerMs / 1000.0) sent.Dequeue();
        if (!sent.TryDequeue(out var note)) return null;
        if (note.Paper is { } paper && items.At(paper.Position)?.InfoIdx == paper.InfoIdx) items.Use(paper.Position);
        return note.Text;
    }

    public void Clear() => sent.Clear();
}
