using VQ.Data;

namespace VQ.LocalServer;

/// <summary>What the server knows of monsters, skills and items, by their numbers in the game's tables.</summary>
public sealed class GameData(IEnumerable<MonsterKind> monsters, IEnumerable<SkillInfo> skills, IEnumerable<ItemInfo> items)
{
    private const int UnknownMotion = 500; // ms

    private readonly Dictionary<int, MonsterKind> monsters = monsters.DistinctBy(m => m.Number).ToDictionary(m => m.Number);
    private readonly Dictionary<int, SkillInfo> skills = skills.DistinctBy(s => s.Index).ToDictionary(s => s.Index);
    private readonly Dictionary<int, ItemInfo> items = items.DistinctBy(i => i.Idx).ToDictionary(i => i.Idx);
    private readonly Dictionary<string, TableRows> read = [];
    private Dictionary<int, int> motionMs = [];
    private TableFolder? folder;

    /// <summary>Lightfoot arts and their speeds, in cm a second.</summary>
    public Dictionary<int, float> Lightfoot { get; init; } = [];

    /// <summary>For each page of a storehouse, how much money may lie there when it is the last one, and what it costs.</summary>
    public (uint MostMoney, uint Price)[] StorePages { get; init; } = [];

    public Wares Wares { get; init; } = new();

    public MonsterKind? Monster(int number) => monsters.GetValueOrDefault(number);

    public SkillInfo? Skill(int index) => skills.GetValueOrDefault(index);

    /// <summary>How long a hero is busy with a blow, in ms. Clients wait as long before the next one.</summary>
    public int Motion(SkillInfo blow)
    {
        var ms = motionMs.GetValueOrDefault(blow.Index);
        return ms > 0 ? ms : UnknownMotion;
    }

    public ItemInfo? Item(int index) => items.GetValueOrDefault(index);

    /// <summary>Any of the game's tables, read once; no rows when it is missing.</summary>
    public TableRows Rows(string table)
    {
        if (!read.TryGetValue(table, out var rows)) read.Add(table, rows = folder?.Rows(table) ?? default);
        return rows;
    }

    /// <summary>The first row whose first cell is this number.</summary>
    public TableRow? Row(string table, long number)
    {
        foreach (var row in Rows(table))
            if (row.Long(0) == number) return row;
        return null;
    }

    public static GameData Read(TableFolder tables) => new(
        Records(tables.Rows("monsterlist"), MonsterKind.From),
        Records(tables.Rows("SkillList"), row => SkillInfo.From(row.Int(0), row)),
        Records(tables.Rows("itemlist"), row => ItemInfo.From(row.Int(0), row)))
    {
        folder = tables,
        Lightfoot = Records(tables.Rows("KyungGongInfo"), row => (Art: row.Int(0), Speed: row.Float(4)))
            .ToDictionary(art => art.Art, art => art.Speed),
        motionMs = Records(tables.Rows("SAT"), row => (Skill: row.Int(0), Ms: row.Int(1)))
            .DistinctBy(motion => motion.Skill).ToDictionary(motion => motion.Skill, motion => motion.Ms),
        Wares = Wares.Read(tables),
        StorePages = [.. Records(tables.Rows("PyogukListInfo"), row => ((uint)row.Long(0), (uint)row.Long(1)))],
    };

    private static List<T> Records<T>(TableRows rows, Func<TableRow, T> make)
    {
        var records = new List<T>(rows.Count);
        foreach (var row in rows) records.Add(make(row));
        return records;
    }
}
