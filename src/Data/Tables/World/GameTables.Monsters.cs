namespace VQ.Data;

public static partial class GameTables
{
    private static readonly OrderedDictionary<int, MonsterRow> monsters = [];
    private static readonly LazyRows<int, SkillRow> skills = new(SkillRow.From);

    public static MonsterRow? Monster(int kind) => monsters.GetValueOrDefault(kind);

    public static SkillRow? Skill(int index) => skills.Get(index);

    /// <summary>Items that a kind of monster can drop.</summary>
    /// <param name="rarity">0 common, 1 rare (below half of its group's best rate), 2 below a tenth; negative for all.</param>
    public static List<int> MonsterLoot(int kind, int rarity)
    {
        var loot = new List<int>();
        if (Monster(kind) is not { } monster) return loot;
        foreach (var group in Db.Rows("MonsterDropItemList"))
        {
            if (group.Int(0) <= 0 || !monster.DropGroups.Contains(group.Int(0))) continue;
            // Entries of item, rate and a cell that isn't read.
            long best = 0;
            for (var c = 4; c + 1 < group.Length; c += 3)
                if (group.Int(c) > 0) best = Math.Max(best, group.Int(c + 1));
            for (var c = 4; c + 1 < group.Length; c += 3)
            {
                var item = group.Int(c);
                long rate = group.Int(c + 1);
                var itsRarity = rate * 10 < best ? 2 : rate * 2 < best ? 1 : 0;
                if ((rarity < 0 || rarity == itsRarity) && item > 0 && rate > 0 && !loot.Contains(item)) loot.Add(item);
            }
        }
        return loot;
    }

    private static void BuildMonsters()
    {
        monsters.Clear();
        foreach (var row in Db.Rows("monsterlist"))
        {
            var kind = row.Int(0);
            if (kind <= 0 || monsters.ContainsKey(kind)) continue;
            monsters.Add(kind, MonsterRow.From(row));
            if (row[6].Length > 0) petModels.TryAdd(row[6], kind);
        }
    }

    private static void BuildSkills()
    {
        skills.Clear();
        foreach (var row in Db.Rows("SkillList"))
            if (row.Int(0) > 0) skills.AddFirst(row.Int(0), row);
        foreach (var row in Db.Rows("SAT"))
            if (row.Index > 0 && Skill(row.Int(0)) is { } skill) skill.AnimMs = row.Int(1); // the first row is a header
    }
}
