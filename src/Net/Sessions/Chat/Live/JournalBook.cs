/*
 * Keeps the hero's journal in two lists and tells the server which entries to save or delete. Ask
 * requests the whole list, and Receive answers its arrival by clearing and refilling both lists; a
 * single new entry takes the same way through Read and Add. Add raises Version for each entry, and
 * a received message or a wanted entry also pushes a journal event to the session.
 */
using System.Globalization;

namespace VQ.Net;

/// <summary>The hero's journal: recent events, and the entries that the player has saved.</summary>
internal sealed class JournalBook(LiveMiscSession live, GameClient game)
{
    /// <summary>
    /// EntrySize is what Read takes for one entry: 4 + 1 + 3 * 4 + 1 + 17 + 11 = 46 bytes.
    /// </summary>
    private const int EntrySize = 46, MaxEntries = 100, AskEveryMs = 500, WantedKind = 1;

    private long? askedAt;

    public List<LiveMiscSession.Journal> All { get; } = [];
    public List<LiveMiscSession.Journal> Saved { get; } = [];
    public int Version { get; private set; }
    /// <summary>How often the whole list has arrived.</summary>
    public int Resets { get; private set; }

    public void Ask()
    {
        var now = NetClock.Now();
        // Before the first request askedAt is null, and a comparison with null is false, so that
        // request goes out at once.
        if (now - askedAt < AskEveryMs) return;
        askedAt = now;
        game.Send(MP.JOURNAL, P.MP_JOURNAL_GETLIST_SYN, new MSGBASE { dwObjectID = live.HeroId });
    }

    public void Send(uint index, bool delete) =>
        game.Send(MP.JOURNAL, delete ? P.MP_JOURNAL_DELETE : P.MP_JOURNAL_UPDATE,
            new MSG_DWORD { dwObjectID = live.HeroId, dwData = index });

    public void Save(LiveMiscSession.Journal entry)
    {
        if (entry.Saved) return;
        entry.Saved = true;
        Send(entry.Index, delete: false);
        // The flag is set before the copy is made, so the copy is marked too; later changes to one
        // record do not reach the other.
        Saved.TryAddBounded(entry with { });
    }

    /// <summary>The same entry in the whole list stays marked as saved until that list arrives again.</summary>
    public void Delete(LiveMiscSession.Journal saved)
    {
        Send(saved.Index, delete: true);
        Saved.Remove(saved);
    }

    public void AddWanted(string? name, uint reason)
    {
        var today = DateTime.UtcNow.ToString("yyyy.MM.dd", CultureInfo.InvariantCulture);
        // This entry is made here and not sent to the server; its Index stays 0 and it is not
        // marked as saved.
        Add(new() { Kind = WantedKind, Param = reason, ParamName = name ?? "", RegDate = today });
        live.Push(LiveMiscSession.Kind.Journal);
    }

    public bool Receive(Packet p)
    {
        var r = p.AfterObject();
        switch (p.Protocol)
        {
            case P.MP_JOURNAL_GETLIST_ACK:
                All.Clear();
                Saved.Clear();
                Resets++;
                Read(r, Math.Min((int)r.U16(), MaxEntries));
                Version++;
                break;
            case P.MP_JOURNAL_ADD: Read(r, 1); break;
            default: return false;
        }
        live.Push(LiveMiscSession.Kind.Journal);
        return true;
    }

    private void Read(ByteReader r, int count)
    {
        // A message that is cut short still yields the complete entries before the cut.
        for (var i = 0; i < count && r.Remaining >= EntrySize; i++)
        {
            Add(new()
            {
                Index = r.U32(),
                Kind = r.U8(),
                Param = r.U32(),
                Param2 = r.U32(),
                Param3 = r.U32(),
                Saved = r.Bool(),
                ParamName = r.Str(17),
                RegDate = r.Str(11),
            });
        }
    }

    private void Add(LiveMiscSession.Journal entry)
    {
        All.TryAddBounded(entry);
        if (entry.Saved) Saved.TryAddBounded(entry with { });
        Version++;
    }
}
