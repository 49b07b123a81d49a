/*
 * Collects what the item windows are to show or play, as one queue of LegacyEvent entries in order
 * of arrival. Chat lines and boxes go through Tell, which also sets Reported; windows, effects,
 * sounds and seals are queued directly and leave it alone. Reported stays set until ClearReported
 * is called, so it has to be cleared between messages.
 */
namespace VQ.Net;

/// <summary>The queue of events for the item windows, and whether the current message has already been reported there.</summary>
internal sealed class LegacyNotices
{
    public Queue<LegacyEvent> Queue { get; } = new();

    /// <summary>While true, the handlers of the session's events add no further text.</summary>
    public bool Reported { get; private set; }

    /// <summary>
    /// For a message that should stay silent: it suppresses further text without queuing an entry.
    /// </summary>
    public void MarkReported() => Reported = true;

    public void ClearReported() => Reported = false;

    public void Say(int msg, params object[] args) => SayAs(ItemSession.ClsSys, msg, args);

    public void SayAs(int cls, int msg, params object[] args) =>
        Tell(new() { Kind = LegacyKind.Chat, Class = cls, Msg = msg, Args = args });

    public void SayText(string text, int cls = ItemSession.ClsSys) => Tell(new() { Kind = LegacyKind.Chat, Class = cls, Text = text });

    public void Box(int msg, params object[] args) => Tell(new() { Kind = LegacyKind.Box, Msg = msg, Args = args });

    /// <summary>
    /// Doesn't set Reported, because a window signal carries no text and the event handlers may
    /// still have to explain what happened.
    /// </summary>
    public void Win(Legacy2 what, bool on, uint id = 0) =>
        Queue.EnqueueDroppingOldest(new() { Kind = LegacyKind.Window, Num = (int)what, On = on, Id = id });

    public void Effect(uint player, string script) =>
        Queue.EnqueueDroppingOldest(new() { Kind = LegacyKind.Effect, Id = player, Text = script });

    public void Sound(int number) => Queue.EnqueueDroppingOldest(new() { Kind = LegacyKind.Sound, Num = number });

    public void Seal(bool granted) => Queue.EnqueueDroppingOldest(new() { Kind = LegacyKind.Seal, On = granted });

    /// <summary>
    /// Text has to be queued here and not directly, or the event handlers could report the same
    /// message twice.
    /// </summary>
    private void Tell(LegacyEvent notice)
    {
        Queue.EnqueueDroppingOldest(notice);
        Reported = true;
    }
}
