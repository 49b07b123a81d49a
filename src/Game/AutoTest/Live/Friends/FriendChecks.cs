/*
 * Opens the friend window and the note window as their keys do and waits for the server's list to
 * bring each one up. From there each coroutine pictures the list, turns to a second page or tab,
 * opens the window for adding or writing and cancels it. The toggles are then used again to see
 * the windows close, and for friends also reopen. Nothing is asserted after a toggle: the log
 * states the window's condition and the reader compares it with the step's title.
 */
using System.Collections;
using VQ.Game.Legacy;
using VQ.Net;

namespace VQ.Game.AutoTests;

/// <summary>The lists of friends and of notes. Only the lists are asked for; what is begun is cancelled.</summary>
internal sealed class FriendChecks : LiveChecks
{
    public IEnumerator FriendLiveSteps()
    {
        var friends = Game.Friend;
        Step("friend: F -> MP_FRIEND_LIST_SYN -> Friend.bin");
        LegacyFriend.Toggle();
        // The first toggle only asks for the list; the window opens with the answer. That is why
        // the wait is on MainOpen and not on a fixed time.
        yield return Wait(() => LegacyFriend.MainOpen, 12, "MP_FRIEND_LIST_ACK opens the friend window");
        yield return Pause(1);
        // Called for its page count alone; the rows it returns are dropped.
        friends.Page(1, out var pages);
        Log($"friend window open={LegacyFriend.MainOpen} friends={friends.List.Count} rows={LegacyFriend.Rows} pages={pages}"
            + $" online={friends.List.Count(friend => friend.LoggedIn)}");
        yield return Shot(friends.List.Count > 0 ? "friend_list" : "friend_list_empty");
        // Turning the page needs both more than one page and a button that can be found. Otherwise
        // the step is left out without a log line.
        if (pages > 1 && Find("FRI_PAGE2BTN") is { } secondPage)
        {
            yield return Hand.Click(secondPage);
            yield return Shot("friend_page2", after: 0.6f);
        }

        Step("friend: FRI_ADDFRIENDBTN -> MiniFriend.bin (cancelled)");
        yield return ClickOrOpen("FRI_ADDFRIENDBTN", LegacyFriend.TestOpenAdd);
        yield return Look("friend_add", () => $"add window open={LegacyFriend.AddOpen}");
        yield return ClickIfThere("FRI_ADDCANCELBTN");
        yield return Pause(0.4f);
        Log($"add window open after cancel={LegacyFriend.AddOpen}");

        Step("friend: F closes, F again opens from memory (no second request)");
        // The window is open here, so the two toggles should log False and then True. The second
        // opening gets only 0.6 s and no wait, since the list is already in memory.
        LegacyFriend.Toggle();
        yield return Pause(0.4f);
        Log($"friend window open after second F={LegacyFriend.MainOpen}");
        LegacyFriend.Toggle();
        yield return Pause(0.6f);
        Log($"friend window open after third F={LegacyFriend.MainOpen}");
        LegacyFriend.TestCloseAll();
    }

    public IEnumerator NoteLiveSteps()
    {
        var notes = Game.Note;
        Step("note: N -> MP_NOTE_NOTELIST_SYN -> Note.bin");
        LegacyNote.Toggle();
        yield return Wait(() => LegacyNote.MainOpen, 12, "MP_NOTE_NOTELIST_ACK opens the note window");
        yield return Pause(1);
        // Two counts are involved: LegacyNote.Rows is the window's number of rows, while
        // notes.Rows is the session's list. The pattern passes over null entries, so empty places
        // are not counted as unread.
        Log($"note window open={LegacyNote.MainOpen} rows={LegacyNote.Rows} pages={notes.TotalPage} mode={notes.Mode}"
            + $" unread={notes.Rows.Count(note => note is { Read: false })}");
        yield return Shot(LegacyNote.Rows > 0 ? "note_list" : "note_list_empty");

        Step("note: NOTE_TABBTN2 -> present notes");
        yield return ClickOrOpen("NOTE_TABBTN2", () => LegacyNote.TestTab(NoteSession.PresentMode));
        yield return Look("note_present", () => $"present tab mode={notes.Mode} rows={LegacyNote.Rows} pages={notes.TotalPage}", 1.5f);
        // Goes back to the normal tab, so that the write step and the closing step start from the
        // mode the window had before.
        yield return ClickOrOpen("NOTE_TABBTN1", () => LegacyNote.TestTab(NoteSession.NormalMode));
        yield return Pause(1.2f);

        Step("note: NOTE_WRITENOTEBTN -> MiniNote.bin write mode (cancelled)");
        yield return ClickOrOpen("NOTE_WRITENOTEBTN", LegacyNote.TestOpenWrite);
        yield return Look("note_write", () => $"mini note open={LegacyNote.MiniOpen} mode={LegacyNote.MiniMode}");
        // Leaves write mode by its cancel button; the next log line shows whether the small window
        // has really gone.
        yield return ClickIfThere("NOTE_MSENDCANCELBTN");
        yield return Pause(0.4f);
        Log($"mini note open after cancel={LegacyNote.MiniOpen}");

        Step("note: read-mode layout without data (nothing sent)");
        yield return Show(LegacyNote.TestReadLayout, "note_read_layout", pause: 0.6f);
        // Only tells whether the friend window has been given a way to open a note; the hook is
        // not called.
        Log($"friend -> note hook set={LegacyFriend.WriteNote != null}");

        Step("note: N closes");
        // Closes the window that the first toggle opened, provided it is still open at this point.
        LegacyNote.Toggle();
        yield return Pause(0.4f);
        Log($"note window open after second N={LegacyNote.MainOpen}");
        LegacyNote.TestCloseAll();
    }
}
