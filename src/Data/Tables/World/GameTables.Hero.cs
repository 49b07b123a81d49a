using VQ.Net;

namespace VQ.Data;

// Experience, and the abilities that make the hero faster.
public static partial class GameTables
{
    private const long Unreachable = 4_000_000_000;
    private const int FirstBattleAbility = 100, LastBattleAbility = 140, Lightfoot = 15;

    private static readonly List<long> maxExp = [];
    private static readonly Dictionary<int, int> battleRows = [];
    private static readonly HashSet<int> lightfootSlots = [];
    private static readonly Dictionary<int, float> passiveSpeeds = [], kyunggong = [];

    /// <summary>Experience that a level takes.</summary>
    public static long MaxExp(int level)
    {
        var row = Math.Max(level, 1) - 1;
        return row < maxExp.Count && maxExp[row] > 0 ? maxExp[row] : Unreachable;
    }

    /// <summary>Speed of a lightfoot skill, 0 for any other.</summary>
    public static float KyunggongSpeed(int index) => kyunggong.GetValueOrDefault(index);

    /// <summary>What a lightfoot ability adds at a level.</summary>
    public static float PassiveSpeed(int level) => passiveSpeeds.GetValueOrDefault(level);

    /// <summary>The row of "AbilityBaseInfo" that a battle ability's slot stands for.</summary>
    public static bool BattleRow(int slot, out int row) => battleRows.TryGetValue(slot, out row);

    /// <param name="addSung">Levels that the hero's equipment adds.</param>
    public static float HeroPassiveSpeed(ABILITY_TOTALINFO? info, int addSung)
    {
        var speed = 0f;
        if (info == null) return speed;
        foreach (var slot in info.BattleSlots)
        {
            if (!lightfootSlots.Contains(slot)) continue;
            var level = (info.AbilityDataArray[slot] + addSung - 'A') & 0xFF; // levels are letters
            if (passiveSpeeds.TryGetValue(level, out var found)) speed = found;
        }
        return speed;
    }

    private static void BuildHero()
    {
        maxExp.Clear();
        foreach (var row in Db.Rows("characterexppoint")) maxExp.Add(row.Long(1));

        battleRows.Clear();
        lightfootSlots.Clear();
        foreach (var row in Db.Rows("AbilityBaseInfo"))
        {
            var ability = row.Int(0);
            if (ability is < FirstBattleAbility or > LastBattleAbility) continue;
            battleRows[ability - FirstBattleAbility] = row.Index;
            if (row.Int(13) == Lightfoot) lightfootSlots.Add(ability - FirstBattleAbility);
        }

        passiveSpeeds.Clear();
        foreach (var row in Db.Rows("AbilityCalcInfo")) passiveSpeeds[row.Int(0)] = row.Float(10);

        kyunggong.Clear();
        foreach (var row in Db.Rows("KyungGongInfo"))
            if (row.Int(0) > 0 && row.Float(4) > 0) kyunggong[row.Int(0)] = row.Float(4);
    }
}
