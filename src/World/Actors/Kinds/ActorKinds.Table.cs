/*
 * Overwrites fields of a KindInfo with the columns of its table row, found by kind number. Without
 * a table or row the record stays as it was. Empty names and sizes of zero or less are skipped,
 * but MotionId and JobKind are taken even when 0.
 */
namespace VQ.Actors;

// The tables are newer than the models' own descriptions, so what they say counts.
public static partial class ActorKinds
{
    private static readonly RowsByNumber monsters = new("monsterlist");

    public static void ApplyTable(KindInfo k, bool monster)
    {
        if (monster) ApplyMonster(k);
        else ApplyNpc(k);
    }

    private static void ApplyMonster(KindInfo k)
    {
        if (monsters.Find(k.Kind) is not { } row) return;
        if (row[1] is { Length: > 0 } name) k.Name = name;
        k.MotionId = row.Int(5);
        if (row.Float(7) > 0) k.Scale = row.Float(7);
    }

    private static void ApplyNpc(KindInfo k)
    {
        if (Db.Get("npclist") is not { } table || FindNpc(table, k.Kind) is not { } row) return;
        if (row[1] is { Length: > 0 } name) k.Name = name;
        k.JobKind = row.Int(3);
        if (row.Float(4) > 0) k.Scale = row.Float(4);
        if (row.Float(5) > 0) k.TallCm = row.Float(5);
    }

    /// <summary>
    /// Kind 7 is first looked for in row 6; if another kind stands there, the scan returns the
    /// first match.
    /// </summary>
    private static TableRow? FindNpc(Table table, int kind)
    {
        // Usually the rows stand in the order of their kinds.
        if (kind > 0 && kind <= table.Rows.Count && table.Int(kind - 1, 0) == kind) return table.Rows[kind - 1];
        foreach (var row in table.Rows)
            if (row.Int(0) == kind) return row;
        return null;
    }
}
