/*
 * Runs one guild tournament as a tree of positions. Each Tick passes the time to the current
 * bouts; when all are over, it settles them, moves to the next stage and pairs the guilds that
 * have the wins this stage asks for. An entry's position never changes, and its wins alone tell
 * how far it has come. WriteStandings can be used without any Tick.
 */
using VQ.Net;
using static VQ.Net.GuildTournamentSession;

namespace VQ.LocalServer;

/// <summary>The tree of one guild tournament, fought stage by stage. A guild without an opponent goes on without a battle.</summary>
public sealed class Tournament(World world, uint number, IEnumerable<Guild> guilds)
{
    private const int Rounds = 5, GroupSize = 8;

    /// <summary>
    /// Entrants 0, 1, 2 and 3 get positions 0, 16, 8 and 24, so the first two can meet only in the
    /// final.
    /// </summary>
    private readonly Entry[] entries = [.. guilds.Select((guild, i) => new Entry(guild, Seed(i))).OrderBy(entry => entry.Position)];
    /// <summary>
    /// Before the first stage; the first Tick finds no bouts, raises this to 0 and pairs.
    /// </summary>
    private int stage = -1;
    private bool announced;

    public List<TournamentBout> Bouts { get; } = [];

    public bool Over => stage > Fight1_2;

    public int Stage => Math.Clamp(stage, Fight32, Fight1_2);

    public void Tick(long now)
    {
        foreach (var bout in Bouts) bout.Tick(now);
        if (!announced && Bouts.Exists(bout => bout.Fighting))
        {
            announced = true;
            world.Heroes.Numbers(MP.GTOURNAMENT, P.MP_GTOURNAMENT_STARTBATTLE, (uint)stage, number);
        }
        // An empty list counts as over, so a stage without battles lasts only until the next Tick.
        // Settling must precede the new stage number, which Close and Advance read.
        if (Over || !Bouts.TrueForAll(bout => bout.IsOver(now))) return;
        foreach (var bout in Bouts) Settle(bout);
        Bouts.Clear();
        stage++;
        if (Over) world.Heroes.Numbers(MP.GTOURNAMENT, P.MP_GTOURNAMENT_ENDBATTLE, FightEnd, number);
        else Pair();
    }

    public void WriteStandings(ByteWriter w)
    {
        w.U8((byte)entries.Length);
        w.U8((byte)Stage);
        w.U32(number);
        foreach (var entry in entries)
        {
            w.U32(entry.Guild.Id);
            w.FixedBytes(entry.Guild.Mark?.Pixels, GuildWire.Mark);
            w.WriteName(entry.Guild.Name);
            w.U32(entry.Guild.Mark?.Number ?? 0);
            w.Bytes([(byte)entry.Position, (byte)Ranking[entry.Wins], 0]);
        }
    }

    // Its bits reversed, so that the first entrants meet last.
    private static int Seed(int entrant) => Enumerable.Range(0, Rounds).Sum(bit => (entrant >> bit & 1) << Rounds - 1 - bit);

    private void Pair()
    {
        // The losers of the semifinals meet as the winners do, before them.
        int round = Math.Min(stage, Rounds - 1), wins = stage == Fight3_4 ? Fight4 : round;
        // Guilds share a key if their positions fall in the same block, which doubles each round:
        // 16 and 17 give 8 in round 0, and 16 to 19 give 4 in round 1.
        foreach (var pair in entries.Where(entry => entry.Wins == wins).GroupBy(entry => entry.Position >> round + 1).ToArray())
        {
            if (pair.Count() == 1) Advance(pair.First());
            else Bouts.Add(new((uint)(stage * MaxGuilds + pair.Key + 1), world.OpenInstance(world.Atlas.Find(MapNum)!, 0),
                [.. pair.Select(entry => entry.Guild)], pair.First().Position / GroupSize));
        }
        if (Bouts.Count == 0) return;
        announced = false;
        world.Heroes.Numbers(MP.GTOURNAMENT, P.MP_GTOURNAMENT_BATTLE_NOTIFY, (uint)stage, TournamentBout.TimeToEnter, number);
        Bouts.SelectMany(bout => bout.Sides).SelectMany(world.HeroesOf).Numbers(MP.GTOURNAMENT, P.MP_GTOURNAMENT_BATTLE_ENTER);
    }

    private void Settle(TournamentBout bout)
    {
        bout.Close(stage, number);
        Advance(entries.First(entry => entry.Guild == bout.Winner));
    }

    private void Advance(Entry winner)
    {
        // A win in the match for third place is not counted, or its winner would have as many as
        // the finalists and be paired with them.
        if (stage != Fight3_4) winner.Wins++;
    }

    private sealed class Entry(Guild guild, int position)
    {
        public Guild Guild => guild;
        public int Position => position;
        public int Wins { get; set; }
    }
}
