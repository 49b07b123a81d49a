/*
 * Passes on the level costs, time offers and member limit from GameTables, holding no values of
 * its own.
 */
using VQ.Net;

namespace VQ.Game.Systems;

/// <summary>Answers from the tables of guilds.</summary>
public sealed class GuildLookups : IGuildLookups
{
    public IReadOnlyList<uint> LevelUpMoney => GameTables.GuildLevelMoney;
    public IReadOnlyList<PlusTimeOffer> PlusTimeList => GameTables.GuildPlusTimes;
    public int MaxGuildMemberValue => GameTables.MostGuildMembers;
}
