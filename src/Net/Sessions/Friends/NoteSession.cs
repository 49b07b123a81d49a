/*
 * Sends, lists, opens and deletes letters through the server, and keeps one page of rows and one
 * opened letter. Rows and the opened letter change when an answer arrives, and an event follows;
 * SelectedPage already moves when the request for a page has been sent. DialogActive and Mode are
 * set from outside and decide what a new letter does: with the list shown, page 1 of the current
 * tab is fetched again, otherwise an alarm is queued.
 */
namespace VQ.Net;

/// <summary>Letters between players. Only the page that was fetched last is kept.</summary>
public sealed class NoteSession(GameClient game) : SocialSession<NoteSession.Event>(game, MP.NOTE)
{
    /// <summary>
    /// PerPage is also the number of slots in the server's list message: with another value, OnList
    /// would read the page count from the wrong place.
    /// </summary>
    public const int PerPage = 10, MaxPage = 4;
    public const int MaxLength = 255; // bytes
    public const int NormalMode = 0, PresentMode = 1;

    // Why the server refuses a note.
    public const ushort BoxFull = 2, NoSuchName = 3;

    private const int NameField = 17, DateField = 16;
    private const int SentMsg = 93, BoxFullMsg = 94, WaitingMsg = 95, ArrivedMsg = 105, NoSuchNameMsg = 129;

    public enum EventKind { Chat, Alarm, List, CloseWrite, Read, Refused }

    /// <param name="Args">Of CloseWrite and Refused: the addressee of the note that was sent; none when a note was deleted.</param>
    public sealed record Event(EventKind Kind, int Msg = 0, params object[] Args);

    public sealed record Note(uint Id, string From, string Date, bool Read);

    /// <summary>Null for an empty slot.</summary>
    public IReadOnlyList<Note?> Rows { get; private set; } = new Note?[PerPage];

    public int TotalPage { get; private set; }
    /// <summary>
    /// Counted from 1. It follows the request, not the answer.
    /// </summary>
    public int SelectedPage { get; private set; } = 1;

    // The note that was opened last.
    public uint ReadId { get; private set; }
    public string ReadFrom { get; private set; } = "";
    public string ReadText { get; private set; } = "";
    public int ReadItem { get; private set; }

    /// <summary>The window shows the list.</summary>
    public bool DialogActive { get; set; }

    /// <summary>The window's tab.</summary>
    public int Mode { get; set; }

    public void Reset()
    {
        // A new array instead of a cleared one, so rows that somebody still holds don't change
        // under them.
        Rows = new Note?[PerPage];
        TotalPage = ReadItem = 0;
        ReadId = 0;
        ReadFrom = ReadText = "";
        DialogActive = false;
        Mode = NormalMode;
        SelectedPage = 1;
        // Events still waiting would tell of rows and a letter that are gone by now.
        Events.Clear();
        Touch();
    }

    /// <summary>
    /// Input that is too long is cut, not refused: names to 16 bytes, the text to 255. The result
    /// tells of the sending alone; the server's verdict comes as SENDNOTE_ACK or SENDNOTE_NACK.
    /// </summary>
    public bool WriteNote(string note, string to) => Send(P.MP_NOTE_SENDNOTE_SYN, new SendNoteMsg
    {
        FromId = HeroId,
        From = Tis620.Clip(Game.World?.HeroName, NameField - 1),
        To = Tis620.Clip(to, NameField - 1),
        Text = Tis620.Clip(note, MaxLength),
    });

    /// <param name="last">Whether this is the last of several deletions. Its answer reloads the list.</param>
    public bool DelNoteSyn(uint id, bool last) => Send(P.MP_NOTE_DELNOTE_SYN, new DelNoteMsg { Id = id, Last = last ? 1 : 0 });

    public bool NoteListSyn(int page, int mode)
    {
        var request = new MSG_WORD2 { wData1 = (ushort)page, wData2 = (ushort)mode };
        // SelectedPage moves only after a successful Send, so a request that fails leaves the
        // number as it was.
        if (Game.World?.Hero == null || !Send(P.MP_NOTE_NOTELIST_SYN, request)) return false;
        SelectedPage = page;
        return true;
    }

    public bool ReadNote(uint id) => Send(P.MP_NOTE_READNOTE_SYN, new MSG_DWORD2 { dwData1 = id, dwData2 = 1 });

    protected internal override void EnterWorld(SEND_HERO_TOTALINFO hero) => Reset();

    protected override bool Handle(int protocol, ByteReader body)
    {
        switch (protocol)
        {
            case P.MP_NOTE_SENDNOTE_ACK: OnSent(body); break;
            // C# evaluates arguments from left to right, so the name is read before the reason, as
            // they stand in the message.
            case P.MP_NOTE_SENDNOTE_NACK: OnRefused(body.Str(NameField), body.U16()); break;
            case P.MP_NOTE_DELNOTE_ACK: OnDeleted(body); break;
            case P.MP_NOTE_NOTELIST_ACK: OnList(body); break;
            case P.MP_NOTE_READNOTE_ACK: OnOpened(body); break;
            case P.MP_NOTE_RECEIVENOTE: OnNewNote(ArrivedMsg); break;
            case P.MP_NOTE_NEW_NOTE: OnNewNote(WaitingMsg); break;
            default: return false;
        }
        return true;
    }

    private void OnSent(ByteReader body)
    {
        var name = body.Str(NameField);
        if (body.Overrun) return;
        Enqueue(new(EventKind.CloseWrite, 0, name));
        Enqueue(new(EventKind.Chat, SentMsg, name));
    }

    private void OnRefused(string name, ushort reason)
    {
        // A reason other than these two gives no chat line, but Refused goes out in any case, with
        // the addressee's name.
        if (reason == NoSuchName) Enqueue(new(EventKind.Chat, NoSuchNameMsg, name));
        if (reason == BoxFull) Enqueue(new(EventKind.Chat, BoxFullMsg));
        Enqueue(new(EventKind.Refused, 0, name));
    }

    private void OnNewNote(int msg)
    {
        // The shown list is refreshed instead of raising the alarm; the chat line comes either
        // way.
        if (DialogActive) NoteListSyn(1, Mode);
        else Enqueue(new(EventKind.Alarm));
        Enqueue(new(EventKind.Chat, msg));
    }

    private void OnDeleted(ByteReader body)
    {
        body.Skip(sizeof(uint));
        var last = body.I32() != 0;
        if (body.Overrun) return;
        // When three letters are deleted and only the third is sent with last set, the first two
        // answers just queue CloseWrite and the third also fetches page 1.
        if (last) NoteListSyn(1, Mode);
        Enqueue(new(EventKind.CloseWrite));
    }

    private void OnList(ByteReader body)
    {
        // Filled aside and put in place after the overrun check, so a message that is cut short
        // leaves the old page standing.
        var rows = new Note?[PerPage];
        for (var i = 0; i < PerPage; i++)
        {
            // Named arguments are evaluated in the order written here, not in that of the record's
            // parameters. This order is the one in the message and must stay.
            var note = new Note(From: body.Str(NameField), Id: body.U32(), Date: body.Str(DateField), Read: body.Bool());
            // Id 0 marks an empty slot. Its fields are still read, because all ten slots take up
            // room before the page count.
            rows[i] = note.Id == 0 ? null : note;
        }
        int pages = body.U8();
        if (body.Overrun) return;
        Rows = rows;
        TotalPage = pages;
        Enqueue(new(EventKind.List));
    }

    private void OnOpened(ByteReader body)
    {
        var from = body.Str(NameField);
        var id = body.U32();
        int item = body.U16();
        // Checked before the text, whose length varies and which is read by what remains.
        if (body.Overrun) return;
        ReadFrom = from;
        ReadId = id;
        ReadItem = item;
        // Takes at most 256 bytes, or fewer if the message ends sooner: with 40 left, 40 are read.
        ReadText = body.Str(Math.Min(MaxLength + 1, body.Remaining));
        Enqueue(new(EventKind.Read));
    }
}
