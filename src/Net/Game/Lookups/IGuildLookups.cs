namespace VQ.Net;

/// <summary>What the tables say about guilds.</summary>
public interface IGuildLookups
{
    /// <summary>What it costs to leave level 1, 2 and so on.</summary>
    IReadOnlyList<uint> LevelUpMoney { get; }

    /// <summary>Messages count its entries from 1.</summary>
    IReadOnlyList<PlusTimeOffer> PlusTimeList { get; }

    int MaxGuildMemberValue { get; }
}
