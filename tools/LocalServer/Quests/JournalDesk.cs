using System.Globalization;
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>Keeps a character's latest journal entries, and those that the player has saved.</summary>
public sealed class JournalDesk(World world)
{
    private const int MostEntries = 100, MostSaved = 50;

    public static string Today => DateTime.Now.ToString("yyyy.MM.dd", CultureInfo.InvariantCulture);

    /// <summary>Dates the entry and keeps it. The oldest one that isn't saved makes room.</summary>
    public static JournalEntry Keep(Character character, JournalEntry entry)
    {
        var journal = character.Sections.Of<Journal>();
        entry = entry with { Index = ++journal.LastIndex, Date = Today };
        journal.Entries.Add(entry);
        if (journal.Entries.Count > MostEntries) journal.Entries.RemoveAt(journal.Entries.FindIndex(old => !old.Saved));
        return entry;
    }

    /// <summary>Keeps the entry and tells the hero.</summary>
    public static void Note(Hero hero, JournalEntry entry)
    {
        entry = Keep(hero.Character, entry);
        hero.Send(MP.JOURNAL, P.MP_JOURNAL_ADD, new RawBody(w =>
        {
            w.U32(hero.Id);
            entry.Write(w);
        }));
    }

    public void Open(Routes<Hero> routes)
    {
        routes.On<MSGBASE>(MP.JOURNAL, P.MP_JOURNAL_GETLIST_SYN, (hero, _) => SendList(hero));
        routes.On<MSG_DWORD>(MP.JOURNAL, P.MP_JOURNAL_UPDATE, (hero, request) => Mark(hero, request.dwData, saved: true));
        routes.On<MSG_DWORD>(MP.JOURNAL, P.MP_JOURNAL_DELETE, (hero, request) => Mark(hero, request.dwData, saved: false));
        world.Events.LevelChanged += (hero, before) =>
        {
            if (hero.Level > before) Note(hero, new() { Kind = JournalEntry.Level, Value = (uint)hero.Level });
        };
    }

    private static Journal Of(Hero hero) => hero.Character.Sections.Of<Journal>();

    private static void SendList(Hero hero) => hero.Send(MP.JOURNAL, P.MP_JOURNAL_GETLIST_ACK, new RawBody(w =>
    {
        w.U32(hero.Id);
        w.U16((ushort)Of(hero).Entries.Count);
        foreach (var entry in Of(hero).Entries) entry.Write(w);
    }));

    private static void Mark(Hero hero, uint index, bool saved)
    {
        var entries = Of(hero).Entries;
        var at = entries.FindIndex(entry => entry.Index == index);
        if (at < 0 || saved && entries.Count(entry => entry.Saved) >= MostSaved) return;
        entries[at] = entries[at] with { Saved = saved };
    }

    private sealed class Journal
    {
        public uint LastIndex { get; set; }
        public List<JournalEntry> Entries { get; init; } = [];
    }
}

public sealed record JournalEntry
{
    public const byte Quest = 0, Hunt = 1, Level = 2;

    public uint Index { get; init; }
    public byte Kind { get; init; }
    /// <summary>The quest, how the hunt has ended, or the level.</summary>
    public uint Value { get; init; }
    /// <summary>Only in books of earlier versions: a quest can't be given up.</summary>
    public bool GivenUp { get; init; }
    /// <summary>Name of the other player involved.</summary>
    public string Name { get; init; } = "";
    public string Date { get; init; } = "";
    public bool Saved { get; init; }

    public void Write(ByteWriter w)
    {
        w.U32(Index);
        w.U8(Kind);
        w.U32Array([Value, 0, GivenUp ? 1u : 0], 3);
        w.Bool(Saved);
        w.Str(Name, 17);
        w.Str(Date, 11);
    }
}
