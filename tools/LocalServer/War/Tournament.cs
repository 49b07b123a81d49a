using VQ.Net;
using static VQ.Net.GuildTournamentSession;

namespace VQ.LocalServer;

/// <summary>The tree of one guild tournament, fought round by round. A guild without an opponent goes on without a battle.</summary>
public sealed class Tournament(World world, uint number, IEnumerable<Guild> guilds)
{
    private const int Rounds = 5, GroupSize = 8;

    private readonly Entry[] entries = [.. guilds.Select((guild, i) => new Entry(guild, Seed(i)))];
    private int round = -1;

    public List<TournamentBout> Bouts { get; } = [];

    public bool Over => round == Rounds;

    // There is no match for the third place.
    public int Stage => Over ? FightEnd : round == Rounds - 1 ? Fight1_2 : Math.Max(round, 0);

    public void Beat(long now)
    {
        foreach (var bout in Bouts) bout.Beat(now);
        if (Over || Bouts.Exists(bout => bout.Winner == null || bout.Court.Heroes.Count > 0 && now < bout.Closing)) return;
        foreach (var bout in Bouts) Settle(bout);
        Bouts.Clear();
        round++;
        if (Over) world.Heroes.Numbers(MP.GTOURNAMENT, P.MP_GTOURNAMENT_ENDBATTLE, FightEnd, number);
        else Pair();
    }

    public void WriteStandings(ByteWriter w)
    {
        w.U8((byte)entries.Length);
        w.U8((byte)(Over ? Fight1_2 : Stage));
        w.U32(number);
        foreach (var entry in entries)
        {
            w.U32(entry.Guild.Id);
            w.FixedBytes(entry.Guild.Mark?.Pixels, GuildWire.Mark);
            w.Name(entry.Guild.Name);
            w.U32(entry.Guild.Mark?.Number ?? 0);
            w.Bytes([(byte)entry.Position, (byte)Ranking[entry.Wins], 0]);
        }
    }

    // Its bits reversed, so that the first entrants meet last.
    private static int Seed(int entrant) => Enumerable.Range(0, Rounds).Sum(bit => (entrant >> bit & 1) << Rounds - 1 - bit);

    private void Pair()
    {
        foreach (var pair in entries.Where(entry => entry.Wins == round).GroupBy(entry => entry.Position >> round + 1).ToArray())
        {
            if (pair.Count() == 1) pair.First().Wins++;
            else Bouts.Add(new((uint)(round * MaxGuilds + pair.Key + 1), world.OpenInstance(world.Atlas.Find(MapNum)!, 0),
                [.. pair.Select(entry => entry.Guild)], pair.First().Position / GroupSize));
        }
        if (Bouts.Count > 0) world.Heroes.Numbers(MP.GTOURNAMENT, P.MP_GTOURNAMENT_STARTBATTLE, (uint)Stage, number);
        foreach (var guild in Bouts.SelectMany(bout => bout.Sides))
            world.HeroesOf(guild).Numbers(MP.GTOURNAMENT, P.MP_GTOURNAMENT_BATTLE_ENTER);
    }

    private void Settle(TournamentBout bout)
    {
        world.CloseInstance(bout.Court);
        entries.First(entry => entry.Guild == bout.Winner).Wins++;
        foreach (var guild in bout.Sides)
            foreach (var hero in world.Heroes)
                hero.Write(MP.GTOURNAMENT, P.MP_GTOURNAMENT_NOTIFY_WINLOSE, w =>
                {
                    w.U16((ushort)number);
                    w.U32(guild.Id);
                    w.Name(guild.Name);
                    w.Bool(guild == bout.Winner);
                    w.U32((uint)Stage);
                    w.Bool(false);
                });
    }

    private sealed class Entry(Guild guild, int position)
    {
        public Guild Guild => guild;
        public int Position => position;
        public int Wins { get; set; }
    }
}
