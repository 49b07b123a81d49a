using VQ.Net;

namespace VQ.Game.Legacy;

/// <summary>Notes that the server has yet to confirm. Each uses up its own paper then, also when the next one is being written.</summary>
internal sealed class NotesUnderWay
{
    private readonly Queue<(string Text, ITEMBASE? Paper)> sent = [];

    public void Add(string text, ITEMBASE? paper) => sent.Enqueue((text, paper));

    /// <summary>The server has taken the oldest.</summary>
    /// <returns>Its text; null when there is none.</returns>
    public string? Confirm(ItemSession items)
    {
        if (!sent.TryDequeue(out var note)) return null;
        if (note.Paper is { } paper && items.At(paper.Position)?.wIconIdx == paper.wIconIdx) items.Use(paper.Position);
        return note.Text;
    }

    public void Clear() => sent.Clear();
}
