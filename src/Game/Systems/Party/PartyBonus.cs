using VQ.Net;

namespace VQ.Game.Systems;

/// <summary>The bonuses that the hero gets for the number of living party members.</summary>
public static class PartyBonus
{
    public const int Icon = 148, NameOfIcon = 54;

    // By the kind of bonus, from 1.
    private static readonly int[] partyRateMessages = [1415, 1400, 1405, 1406, 1423];

    /// <param name="description">A line is added to this list for each bonus.</param>
    public static bool PartyEventBonus(DungeonSession party, List<TipLine>? description = null)
    {
        if (party.PartyIdx == 0) return false;
        var others = 0;
        foreach (var member in party.PartyRoster.Values)
            if (member.Id != party.HeroId && member is { Online: true, Life: > 0 }) others++;
        if (others >= PartyMember.Slots) return false;

        var any = false;
        foreach (var row in Db.Rows("PartyPlustimeInfo"))
        {
            var kind = row.Int(0);
            var rate = row.Float(others + 1);
            if (row.Index == 0 || kind < 1 || kind > partyRateMessages.Length || rate == 0) continue;
            any = true;
            var percent = (int)(Math.Abs(1 - (decimal)rate) * 100); // as a float, 1.05 would give 4
            if (percent != 0) description?.Add(new(ItemDb.Msg(partyRateMessages[kind - 1], percent), TipColor.Description));
        }
        return any;
    }
}
