/*
 * Runs as a coroutine that loads whichever of three tables is still missing, then copies their
 * rows into static members of other guild classes and calls back last, once those are set.
 */
using System.Collections;
using VQ.Net;

namespace VQ.Game.Legacy;

/// <summary>Hands the guild's session the prices, the offers and the limit that the game's tables hold.</summary>
internal static class GuildTables
{
    private const string Levels = "GuildLevel", Offers = "GuildPointPlustimeList", Limits = "MaxLevel";

    public static IEnumerator Load(Action loaded)
    {
        foreach (var name in (string[])[Levels, Offers, Limits])
            if (Db.Get(name) == null) yield return Db.Load(name);

        // An unreadable price becomes 0 instead of being dropped, so each index still matches its
        // row.
        GuildCharter.LevelUpMoney = [.. Rows(Levels).Select(row => uint.TryParse(row[0], out var money) ? money : 0)];
        GuildPoints.PlusTimeList = GuildOffers.Read(Rows(Offers));
        foreach (var row in Rows(Limits))
            if (row[0] == "#MAXGUILDMEMBER") GuildInvitation.MaxGuildMemberValue = row.Int(1);
        loaded();
    }

    private static TableRow[] Rows(string name) => Db.Get(name) is { } table ? [.. table.Rows] : [];
}
