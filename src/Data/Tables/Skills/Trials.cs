namespace VQ.Data;

/// <summary>A mission on the training ground that leads a skill to its next grade.</summary>
/// <param name="AimSung">The grade that it gives.</param>
/// <param name="RegenNum">How many monsters stand there at once.</param>
/// <param name="AdjustLevel">Added to the hero's level when the monsters are chosen.</param>
/// <param name="LimitTime">In ms.</param>
public sealed record TrialInfo(int AimSung, int MonKind, int MonNum, int RegenNum, int AdjustLevel, uint LimitTime, uint Fee);

/// <summary>The tables of the training ground.</summary>
public static class Trials
{
    private const int SkillCell = 1, FirstMission = 2, MissionCells = 7, RowCells = FirstMission + 3 * MissionCells;

    /// <summary>The mission that leads on from a grade; null for none. Only a skill's first row counts.</summary>
    public static TrialInfo? Mission(int skill, int sung) => Mission(Rows("Suryundata"), skill, sung);

    public static TrialInfo? Mission(TableRows rows, int skill, int sung)
    {
        if (Row(rows, RowCells, SkillCell, skill) is not { } row) return null;
        for (var at = FirstMission; at < RowCells; at += MissionCells)
        {
            if (row.Int(at) != sung + 1) continue;
            return new(AimSung: sung + 1, LimitTime: (uint)row.Int(at + 1), MonKind: row.Int(at + 2), MonNum: row.Int(at + 3),
                Fee: (uint)row.Int(at + 4), RegenNum: row.Int(at + 5), AdjustLevel: row.Int(at + 6));
        }
        return null;
    }

    /// <summary>The mission has a time and monsters, and there are monsters for a hero of this level.</summary>
    public static bool CanBePlayed(TrialInfo mission, int level) =>
        mission is { LimitTime: not 0, RegenNum: not 0, MonNum: not 0 }
        && Row(Rows("SuryunMonster"), 1, 0, Math.Max(1, ChangedLevel(level, mission.AimSung - 1) + mission.AdjustLevel)) != null;

    private static int ChangedLevel(int level, int sung)
    {
        var cell = sung switch { 0 => 1, 6 => 2, 11 => 3, _ => 0 };
        return cell > 0 && Row(Rows("SuryunLevelChange"), 4, 0, level) is { } row ? level + row.Int(cell) : level;
    }

    private static TableRows Rows(string table) => Db.Get(table)?.Rows ?? default;

    private static TableRow? Row(TableRows rows, int cells, int keyCell, int key)
    {
        foreach (var row in rows)
            if (row.Length >= cells && row.Int(keyCell) == key) return row;
        return null;
    }
}
