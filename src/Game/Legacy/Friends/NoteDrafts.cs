namespace VQ.Game.Legacy;

/// <summary>
/// What the player has written and the server hasn't delivered: half-written notes, and notes that have been sent and may still be
/// refused.
/// </summary>
internal sealed class NoteDrafts
{
    private readonly List<NoteDraft> drafts = [], sent = [];

    /// <summary>Takes out the newest draft to an addressee, for the player to go on with.</summary>
    /// <param name="to">Empty for the draft that was written last.</param>
    /// <returns>An empty one when there is none.</returns>
    public NoteDraft Take(string to)
    {
        var draft = drafts.FindLast(draft => to == "" || draft.To == to) ?? new(to, "");
        drafts.Remove(draft);
        return draft;
    }

    /// <summary>Keeps a draft, beside others to the same addressee. One without a text is forgotten.</summary>
    public void Keep(NoteDraft draft)
    {
        if (!string.IsNullOrWhiteSpace(draft.Text)) drafts.Add(draft);
    }

    public void Send(NoteDraft note) => sent.Add(note);

    /// <summary>Removes the sent note that the server has answered, and returns it.</summary>
    /// <returns>The note to this addressee; null when none was sent to them.</returns>
    public NoteDraft? TakeSent(string to)
    {
        var note = sent.Find(note => note.To.Equals(to, StringComparison.OrdinalIgnoreCase));
        if (note != null) sent.Remove(note);
        return note;
    }

    /// <summary>Makes drafts of the notes that the server has not answered, because it no longer will.</summary>
    public void KeepUnanswered()
    {
        drafts.InsertRange(0, sent); // behind what the player has written since
        sent.Clear();
    }

    public void Clear()
    {
        drafts.Clear();
        sent.Clear();
    }
}

internal sealed record NoteDraft(string To, string Text);
