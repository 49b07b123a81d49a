/*
 * Holds guild prices, time offers and the member limit, which read as empty lists and 9 until
 * BuildGuilds replaces them from the tables.
 */
using VQ.Net;

namespace VQ.Data;

public static partial class GameTables
{
    private const int UsualGuildMembers = 9;

    /// <summary>What it costs a guild to leave level 1, 2 and so on.</summary>
    public static IReadOnlyList<uint> GuildLevelMoney { get; private set; } = [];

    public static IReadOnlyList<PlusTimeOffer> GuildPlusTimes { get; private set; } = [];

    public static int MostGuildMembers { get; private set; } = UsualGuildMembers;

    private static void BuildGuilds()
    {
        TableRow[] levels = [.. Db.Rows("GuildLevel")];
        // An unreadable price becomes 0 rather than being dropped, so index 0 stays level 1.
        GuildLevelMoney = Array.ConvertAll(levels, static row => uint.TryParse(row[0], out var money) ? money : 0);
        GuildPlusTimes = GuildOffers.Read([.. Db.Rows("GuildPointPlustimeList")]);
        // Without this reset, a rebuild that finds no matching row would keep the previous limit.
        MostGuildMembers = UsualGuildMembers;
        foreach (var row in Db.Rows("MaxLevel"))
            if (row[0] == "#MAXGUILDMEMBER") MostGuildMembers = row.Int(1);
    }
}
