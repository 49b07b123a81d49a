/*
 * Holds a character's best runs and undelivered prizes. DungeonRun adds to both when a dungeon is
 * cleared; DungeonDesk sends the records whenever a hero enters a place and calls DeliverPrizes
 * about once a second.
 */
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>A character's best time in each dungeon.</summary>
public sealed class DungeonRecords
{
    public sealed record Record(int Dungeon, uint Ms, uint Kills, uint Rank);

    public List<Record> Best { get; init; } = [];

    /// <summary>Prizes that did not fit into the bag. They are kept, also after the dungeon, until there is room.</summary>
    public List<ushort> Prizes { get; init; } = [];

    public static void DeliverPrizes(Hero hero)
    {
        var prizes = hero.Character.Sections.Of<DungeonRecords>().Prizes;
        if (prizes.Count == 0) return;
        // Tries one prize per call, the oldest. It leaves the list only after the commit, so a
        // full bag loses nothing.
        var gift = hero.Items.Exchange().Give(prizes[0]);
        if (!gift.Commit()) return;
        prizes.RemoveAt(0);
        hero.Receive(gift);
    }

    public static void Keep(Hero hero, Record record)
    {
        var best = hero.Character.Sections.Of<DungeonRecords>().Best;
        // Drops only a slower record: 80,000 ms replaces 90,000, while 95,000 or an equal time
        // leaves the old one, and the new one isn't added.
        best.RemoveAll(old => old.Dungeon == record.Dungeon && old.Ms > record.Ms);
        if (!best.Exists(old => old.Dungeon == record.Dungeon)) best.Add(record);
        Send(hero);
    }

    public static void Send(Hero hero)
    {
        var best = hero.Character.Sections.Of<DungeonRecords>().Best;
        if (best.Count == 0) return;
        hero.Send(MP.INSDUNGEON, P.MP_INSDUNGEON_RANK_TOTAL_INFO, new RawBody(w =>
        {
            w.U32(hero.Id);
            w.U32((uint)best.Count);
            foreach (var record in best) w.U32Array([(uint)record.Dungeon, record.Ms, record.Kills, record.Rank], 4);
        }));
    }
}
