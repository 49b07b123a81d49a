/*
 * Checks which note comes back first when several were sent or left half written. Send queues a
 * note until it is answered, TakeSent removes it again, and Keep stores a draft that Take hands
 * out.
 */
using VQ.Game.Legacy;

namespace VQ.Game.Tests;

public sealed class NoteDraftTests
{
    [Fact]
    public void A_refused_note_and_the_next_one_to_the_same_player_are_both_kept()
    {
        var drafts = new NoteDrafts();
        drafts.Send(new("Bob", "the first"));
        drafts.Send(new("Bob", "the second"));
        drafts.Keep(new("Bob", "half of a third"));
        // Names match regardless of case, and the oldest sent note comes out first.
        drafts.Keep(drafts.TakeSent("bob")!);
        Assert.Equal("the second", drafts.TakeSent("Bob")!.Text);
        // The empty name takes a draft for any player; with none left, the text is empty.
        Assert.Equal(["the first", "half of a third", ""], [drafts.Take("Bob").Text, drafts.Take("").Text, drafts.Take("Bob").Text]);
    }

    [Fact]
    public void What_was_written_last_comes_before_a_note_that_was_never_answered()
    {
        var drafts = new NoteDrafts();
        drafts.Send(new("Bob", "sent"));
        drafts.Keep(new("Ann", "half written"));
        drafts.KeepUnanswered();
        Assert.Equal(["half written", "sent"], [drafts.Take("").Text, drafts.Take("").Text]);
    }
}
