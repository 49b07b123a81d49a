/*
 * Keeps a mailbox in each character's sections and answers the client's requests to send, list,
 * read and delete notes. Deliver is the one way in, used by Send and open to other classes, and it
 * stores a note whether or not the recipient is online. SendPage, Read and Delete then work on the
 * hero's own box. The box holds ordinary notes and presents in one list, which Tab splits by
 * whether a note names an item.
 */
using System.Globalization;
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>Notes, which reach absent characters too. One that names an item lies among the presents.</summary>
public sealed class NoteDesk(World world)
{
    private const int Capacity = NoteSession.PerPage * NoteSession.MaxPage; // of each tab

    public void Open(Routes<Hero> routes)
    {
        routes.On<SendNoteMsg>(MP.NOTE, P.MP_NOTE_SENDNOTE_SYN, Send);
        routes.On<MSG_WORD2>(MP.NOTE, P.MP_NOTE_NOTELIST_SYN, SendPage);
        routes.On<MSG_DWORD2>(MP.NOTE, P.MP_NOTE_READNOTE_SYN, Read);
        routes.On<DelNoteMsg>(MP.NOTE, P.MP_NOTE_DELNOTE_SYN, Delete);
        world.Events.LoggedIn += hero =>
        {
            if (Box(hero.Character).Notes.Exists(note => !note.Read)) hero.Reply(MP.NOTE, P.MP_NOTE_NEW_NOTE);
        };
    }

    /// <param name="item">The kind of a present that it tells of; 0 for none.</param>
    /// <returns>False when there is no room for it.</returns>
    public static bool Deliver(RosterEntry to, string from, string text, ushort item = 0)
    {
        var box = Box(to.Character);
        // The two tabs fill up separately, so a box full of ordinary notes still takes a present.
        // The check comes before LastId is raised, so a refused note uses up no id.
        if (box.Tab(presents: item != 0).Count() >= Capacity) return false;
        // Inserting at the front keeps the order that SendPage cuts into pages. The id is raised
        // before use, so the first note gets 1 and 0 is left to mark an empty row in a page.
        box.Notes.Insert(0, new(++box.LastId, from, DateTime.Now, text, item));
        to.Hero?.Send(MP.NOTE, P.MP_NOTE_RECEIVENOTE, new MSGBASE(to.Character.Id));
        return true;
    }

    private void Send(Hero hero, SendNoteMsg note)
    {
        // The name is looked up in the roster, not among the heroes in the world, so a note can go
        // to someone offline.
        if (world.Roster.Find(note.To) is not { } to) Refuse(NoteSession.NoSuchName);
        else if (!Deliver(to, hero.Character.Name, note.Text)) Refuse(NoteSession.BoxFull);
        else hero.Send(MP.NOTE, P.MP_NOTE_SENDNOTE_ACK, new MSG_NAME { Name = to.Character.Name });

        void Refuse(ushort reason) => hero.Send(MP.NOTE, P.MP_NOTE_SENDNOTE_NACK, new RawBody(w =>
        {
            w.U32(hero.Id);
            w.Str(note.To, 17);
            w.U16(reason);
        }));
    }

    private static void SendPage(Hero hero, MSG_WORD2 request)
    {
        var pages = Box(hero.Character).Tab(presents: request.wData2 != NoteSession.NormalMode).Chunk(NoteSession.PerPage).ToList();
        // Pages are asked for from 1, so request 1 reads index 0. Page 0 or one past the end
        // yields null and is answered with empty rows.
        var page = pages.ElementAtOrDefault(request.wData1 - 1) ?? [];
        hero.Send(MP.NOTE, P.MP_NOTE_NOTELIST_ACK, new RawBody(w =>
        {
            w.U32(hero.Id);
            // The row count is fixed: with 2 notes on the page, the other rows are written with id
            // 0 and no name or date.
            for (var slot = 0; slot < NoteSession.PerPage; slot++)
            {
                var note = page.ElementAtOrDefault(slot);
                w.Str(note?.From, 17);
                w.U32(note?.Id ?? 0);
                w.Str(note?.Sent.ToString("yy-MM-dd HH:mm", CultureInfo.InvariantCulture), 16);
                w.Bool(note is { Read: true });
            }
            // At most MaxPage, since Deliver caps a tab at PerPage * MaxPage notes; 0 for an empty
            // tab.
            w.U8((byte)pages.Count);
        }));
    }

    private static void Read(Hero hero, MSG_DWORD2 request)
    {
        if (Box(hero.Character).Notes.Find(kept => kept.Id == request.dwData1) is not { } note) return;
        note.Read = true;
        hero.Send(MP.NOTE, P.MP_NOTE_READNOTE_ACK, new RawBody(w =>
        {
            w.U32(hero.Id);
            w.Str(note.From, 17);
            w.U32(note.Id);
            w.U16(note.Item);
            w.Str(note.Text, NoteSession.MaxLength + 1);
        }));
    }

    private static void Delete(Hero hero, DelNoteMsg request)
    {
        // An id that isn't in the box removes nothing, and the request is still echoed as done.
        Box(hero.Character).Notes.RemoveAll(note => note.Id == request.Id);
        hero.Send(MP.NOTE, P.MP_NOTE_DELNOTE_ACK, request);
    }

    private static Mailbox Box(Character character) => character.Sections.Of<Mailbox>();

    private sealed record Note(uint Id, string From, DateTime Sent, string Text, ushort Item)
    {
        public bool Read { get; set; }
    }

    private sealed class Mailbox
    {
        /// <summary>The newest first.</summary>
        public List<Note> Notes { get; init; } = [];

        public uint LastId { get; set; }

        /// <summary>
        /// Reads as (note.Item != 0) == presents. The query is lazy and runs over the current list
        /// each time it is enumerated.
        /// </summary>
        public IEnumerable<Note> Tab(bool presents) => Notes.Where(note => note.Item != 0 == presents);
    }
}
