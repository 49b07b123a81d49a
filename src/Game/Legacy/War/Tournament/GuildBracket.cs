using static VQ.Net.GuildTournamentSession;

namespace VQ.Game.Legacy;

/// <summary>One page of the standings: who stands in which slot, and which lines of the tree are lit.</summary>
internal sealed class GuildBracket
{
    public const int Lines = 29, GuildInfoCount = 8, GuildInfoCountSF = 4;

    private static readonly Color through = new(1, 1, 0), beaten = Color.Bytes(180, 180, 180);

    /// <param name="page">0 for the semifinals, 1 to 4 for a group.</param>
    public GuildBracket(IEnumerable<Standing> standings, int stage, int page)
    {
        foreach (var guild in standings.Where(guild => guild.GuildIdx != 0))
        {
            var (group, slot) = Math.DivRem(guild.Position, GuildInfoCount);
            if (page == group + 1) InGroup(guild, slot, stage);
            else if (page == 0 && stage >= Fight4 && guild.Rank <= 4) InSemifinal(guild, group, stage);
        }
    }

    public SortedSet<int> Lit { get; } = [];

    public Dictionary<int, (Standing Guild, Color Color)> Slots { get; } = [];

    public Standing? Winner { get; private set; }

    private void InSemifinal(Standing guild, int group, int stage)
    {
        Slots[group] = (guild, through);
        if (guild.Rank == 1) Winner = guild;
        if (guild.Rank == 1 && stage >= Fight1_2) Climb(3 + group, steps: 2);
        else if (guild.Rank == 2 && stage <= Fight1_2) Climb(3 + group, steps: 1);
    }

    private void InGroup(Standing guild, int slot, int stage)
    {
        var steps = Math.Clamp(stage, Fight16, Fight4);
        var won = stage == Fight32 ? guild.Rank == 16 : guild.Rank <= Ranking[steps];
        if (won) Climb(7 + slot, steps);
        if (won && stage >= Fight4) Winner = guild;
        Slots[slot] = (guild, stage == Fight32 ? guild.Process == 1 ? through : Color.White : won ? through : beaten);
    }

    // The tree's 15 joints are numbered row by row from the top. Joint n has the upright line 2n, and the level line 2n - 1 to its parent.
    private void Climb(int joint, int steps)
    {
        Lit.Add(2 * joint);
        for (; steps > 0; steps--)
        {
            Lit.Add(2 * joint - 1);
            joint = (joint - 1) / 2;
            Lit.Add(2 * joint);
        }
    }
}
