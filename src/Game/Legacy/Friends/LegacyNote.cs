/*
 * Joins the list of notes and the small note window to the network session for mail. Toggle and
 * OpenPresent only request a page through the list's Tab; the list opens when a List event reaches
 * Handle. Tick hides both windows outside the world, otherwise it empties the event queue first
 * and then redraws the list if the session's version has changed. The small window is opened
 * directly for writing, and by a Read event for reading.
 */
using VQ.Game.Systems;
using VQ.Net;
using EventKind = VQ.Net.NoteSession.EventKind;

namespace VQ.Game.Legacy;

/// <summary>The hero's mail: the list of notes, and the small window in which one is read or written.</summary>
public sealed class LegacyNote : LegacyKit
{
    public const int NoMode = -1, ReadMode = 0, WriteMode = 1;

    private static LegacyNote? i;

    private readonly NoteListDialog list;
    private readonly NoteDialog note;
    private int version = -1;

    public LegacyNote() : base("Legacy note", WindowOrder)
    {
        // The list takes the note window in its constructor, so that one is made first.
        note = new NoteDialog(this);
        list = new NoteListDialog(this, note);
    }

    public static LegacyNote? I => i is { Alive: true } ? i : null;

    public static bool Available => LegacyLayout.Packaged("Note") && LegacyLayout.Packaged("MiniNote");

    /// <summary>A note has come since the list was last open.</summary>
    public static bool Alarm { get; private set; }

    public static bool MainOpen => I is { list.Open: true };

    public static bool MiniOpen => I is { note.Open: true };

    public static int MiniMode => I?.note.Mode ?? NoMode;

    /// <summary>How many notes the page has.</summary>
    public static int Rows => Game?.Note.Rows.Count(row => row != null) ?? 0;

    private static bool Usable => Game?.World?.Hero != null && Available;

    public static LegacyNote Get() => GetOrCreate(ref i);

    public static void Attach()
    {
        if (!Available) return;
        Get();
        // This connects the friend list to the mail. Until it has run, WriteNote is null and
        // choosing a friend to write to does nothing.
        LegacyFriend.WriteNote = OpenWrite;
    }

    /// <summary>The list opens when its page has come.</summary>
    public static void Toggle()
    {
        if (!Usable) return;
        if (Get().list.Open) Get().list.Hide();
        else Get().list.Tab(NoteSession.NormalMode);
    }

    public static void OpenPresent()
    {
        if (Usable) Get().list.Tab(NoteSession.PresentMode);
    }

    public static void OpenWrite(string? name)
    {
        if (Available) Get().note.Write(name ?? "");
    }

    /// <inheritdoc cref="NoteDialog.ToggleWrite"/>
    public static void MenuWrite(string? name)
    {
        if (Available) Get().note.ToggleWrite(name ?? "");
    }

    public static void TestOpenLayout()
    {
        if (Available) Get().OpenList();
    }

    public static void TestOpenWrite() => OpenWrite("");

    public static void TestReadLayout()
    {
        if (Available) Get().note.Read(0, "", "", 0);
    }

    public static void TestTab(int mode)
    {
        // Tab would send a request even for a closed list, so the check for an open one comes
        // first.
        if (MainOpen) Get().list.Tab(mode);
    }

    public static void TestCloseAll() => I?.HideAll();

    protected override void Tick()
    {
        if (!InWorld()) HideAll();
        else if (Game?.Note is { } session) UpdateFrom(session);
    }

    private void UpdateFrom(NoteSession session)
    {
        while (session.Events.TryDequeue(out var news)) Handle(session, news);
        if (version != session.Version) list.Redraw();
        version = session.Version;
    }

    private void Handle(NoteSession session, NoteSession.Event news)
    {
        switch (news.Kind)
        {
            case EventKind.Chat: GameMessages.Line(ChatClass.ToWhole, GameText.Format(news.Msg, news.Args)); break;
            // The guarded case must stand before the plain one. With the list open, the first page
            // of the current mode is requested again; with it closed, only Alarm is set.
            case EventKind.Alarm when list.Open: list.Tab(session.Mode); break; // the note came just behind the page
            case EventKind.Alarm: Alarm = true; break;
            // A page that arrives after the player has closed the list is dropped. Tab resets
            // Dismissed, so a page asked for later opens it again.
            case EventKind.List when !list.Dismissed: OpenList(); break;
            // One event kind has two meanings, told apart by its arguments: a single string is the
            // addressee of a delivered note, anything else means a note was deleted.
            case EventKind.CloseWrite when news.Args is [string to]: note.OnDelivered(to); break;
            case EventKind.CloseWrite: note.OnDeleted(); break;
            case EventKind.Refused when news.Args is [string to]: note.OnRefused(to); break;
            case EventKind.Read: note.Read(session.ReadId, session.ReadFrom, session.ReadText, session.ReadItem); break;
        }
    }

    private void OpenList()
    {
        // Opening the list counts as having seen the new notes.
        Alarm = false;
        list.Begin();
    }
}
