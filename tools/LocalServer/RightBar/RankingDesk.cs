/*
 * Builds both rankings afresh from the roster and the guild book for each request and each look. A
 * look comes at most every two seconds on the tick, and TellChange sends a ranking to all heroes
 * only if it differs from the one last told. Rank sorts, cuts and compares with the day's first
 * ranks, which Morning keeps in the world's book and clears when the date changes.
 */
using System.Globalization;
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>Sends the rankings of heroes and guilds on request, and to all players when they have changed.</summary>
public sealed class RankingDesk(World world)
{
    private const int MostRows = 100, TimeSize = 64, NameSize = 17;
    private const long LookEvery = 2_000; // ms

    /// <summary>
    /// The rankings last told to everyone. Answers to single requests don't touch them, so a hero
    /// who asks early doesn't keep the news from the others.
    /// </summary>
    private Entry[] heroes = [], guilds = [];
    private long nextLook;

    public void Open(Routes<Hero> routes)
    {
        routes.On<MSG_DWORD>(MP.USERCONN, P.MP_USERCONN_HERO_TOPLIST_SYN, (hero, _) => Send(hero, P.MP_CHAR_HEROTOPLIST_ACK, Heroes()));
        routes.On<MSG_DWORD>(MP.USERCONN, P.MP_USERCONN_MUNP_TOPLIST_SYN, (hero, _) => Send(hero, P.MP_CHAR_MUNPTOPLIST_ACK, Guilds()));
        routes.On<MSG_DWORD>(MP.USERCONN, P.MP_USERCONN_DUNGEON_TOPLIST_SYN, (_, _) => { }); // no times are kept for dungeons
        world.Events.Ticked += now =>
        {
            if (now < nextLook) return;
            nextLook = now + LookEvery;
            TellChange(P.MP_CHAR_HEROTOPLIST_ACK, ref heroes, Heroes());
            TellChange(P.MP_CHAR_MUNPTOPLIST_ACK, ref guilds, Guilds());
        };
    }

    private static void Send(Hero hero, int protocol, Entry[] ranking) => hero.Send(MP.CHAR, protocol, new RawBody(body =>
    {
        body.U32(hero.Id);
        body.U16((ushort)ranking.Length);
        body.U16(0);
        body.Str(DateTime.Now.ToString("MM-dd HH:mm", CultureInfo.InvariantCulture), TimeSize);
        foreach (var (index, entry) in ranking.Index())
        {
            body.U32Array([(uint)index + 1, entry.Mark, entry.Id], 3);
            body.Str(entry.Name, NameSize);
            body.Str(entry.Second, NameSize);
            body.U32Array([(uint)entry.Change, entry.Stage, entry.Points, entry.Size], 4);
        }
        body.U32(0); // some clients read an entry only while four more bytes follow it
    }));

    private void TellChange(int protocol, ref Entry[] told, Entry[] ranking)
    {
        // Entries are records and compare by value, so a new name, mark, size or change of rank
        // counts as a difference even when the order is the same.
        if (ranking.SequenceEqual(told)) return;
        told = ranking;
        foreach (var hero in world.Heroes) Send(hero, protocol, ranking);
    }

    private Entry[] Heroes() => Rank(Morning().Heroes, world.Roster.All.Select(entry => EntryOf(entry.Character)));

    private Entry EntryOf(Character hero) =>
        new(hero.Id, hero.Name, GuildBook.Of(world).GuildOf(hero.Id)?.Name ?? "", 100u * hero.Level, hero.Level) { Stage = hero.Stage };

    private Entry[] Guilds() => Rank(Morning().Guilds, GuildBook.Of(world).Guilds.Select(guild =>
        new Entry(guild.Id, guild.Name, guild.Master.Name, PointsOf(guild), (uint)guild.Members.Count) { Mark = guild.Mark?.Number ?? 0 }));

    /// <summary>
    /// A guild of level 3 with members of levels 40 and 50 has 3,000 + 900 = 3,900 points.
    /// </summary>
    private static uint PointsOf(Guild guild) => (uint)(1_000 * guild.Level + 10 * guild.Members.Sum(member => member.Level));

    /// <param name="firstRanks">The rank at which each entry was first listed today, by id.</param>
    private static Entry[] Rank(Dictionary<uint, int> firstRanks, IEnumerable<Entry> all)
    {
        // The id breaks ties. Without it, equal entries could swap places whenever the source
        // order changes, and each swap would be sent to all.
        Entry[] best = [.. all.OrderByDescending(entry => entry.Points).ThenBy(entry => entry.Id).Take(MostRows)];
        for (var rank = 0; rank < best.Length; rank++)
        {
            // TryAdd leaves a rank that is already there, so the first one of the day stays the
            // base for comparison. Someone who enters the list later starts with a change of 0.
            firstRanks.TryAdd(best[rank].Id, rank);
            // Positive means climbed: first listed at index 5 and now at 2 gives 3.
            best[rank] = best[rank] with { Change = firstRanks[best[rank].Id] - rank };
        }
        return best;
    }

    private MorningRanks Morning()
    {
        var ranks = world.Book.Sections.Of<MorningRanks>();
        var today = DateOnly.FromDateTime(DateTime.Now);
        // The first call on a new day clears both lists together, so neither is compared with
        // yesterday's ranks.
        if (ranks.Day == today) return ranks;
        ranks.Day = today;
        ranks.Heroes.Clear();
        ranks.Guilds.Clear();
        return ranks;
    }

    /// <param name="Second">A hero's guild, or a guild's master.</param>
    /// <param name="Size">A hero's level, or a guild's members.</param>
    private sealed record Entry(uint Id, string Name, string Second, uint Points, uint Size)
    {
        public uint Mark { get; init; }
        public uint Stage { get; init; }
        public int Change { get; init; }
    }

    private sealed class MorningRanks
    {
        public DateOnly Day { get; set; }
        public Dictionary<uint, int> Heroes { get; init; } = [];
        public Dictionary<uint, int> Guilds { get; init; } = [];
    }
}
