using VQ.Data;

namespace VQ.LocalServer;

/// <summary>What all monsters of a kind have in common. Lengths in cm, speeds in cm a second.</summary>
public sealed record MonsterKind(int Number)
{
    private const int BossObject = 33;

    public string Name { get; init; } = "";
    public int Level { get; init; } = 1;
    public uint Life { get; init; } = 100;
    public uint Shield { get; init; }
    public int Defence { get; init; }
    public int AttackMin { get; init; }
    public int AttackMax { get; init; }
    public int Exp { get; init; }
    public int MoneyMin { get; init; }
    public int MoneyMax { get; init; }
    /// <summary>Its group in the table of drops.</summary>
    public int Drops { get; init; }
    public float Radius { get; init; } = 40;

    // Clients move it at these speeds, so the server must as well.
    public float Walk { get; init; }
    public float Run { get; init; }
    public float Flee { get; init; }

    /// <summary>Distance at which it attacks a hero; 0 for one that only strikes back.</summary>
    public float Sight { get; init; }
    /// <summary>Attack range, measured between the edges of both bodies.</summary>
    public float Reach { get; init; } = 80;
    public bool Boss { get; init; }

    /// <summary>It can't move, and never attacks.</summary>
    public bool Rooted => Walk == 0;

    public static MonsterKind From(TableRow row) => new(row.Int(0))
    {
        Name = row[1],
        Level = row.Int(3),
        Radius = row.Int(10),
        Life = (uint)Math.Max(1, row.Int(11)),
        Shield = (uint)row.Int(12),
        AttackMin = row.Int(15),
        AttackMax = row.Int(16),
        Defence = row.Int(17),
        Exp = row.Int(18),
        MoneyMin = row.Int(19),
        MoneyMax = row.Int(20),
        Drops = row.Int(55),
        Sight = row.Int(21),
        Reach = row.Int(22),
        Walk = row.Float(24),
        Run = row.Float(25),
        Flee = row.Float(26),
        Boss = row.Int(75) == BossObject,
    };
}
