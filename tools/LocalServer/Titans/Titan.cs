using VQ.Data;
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>What a character keeps of his titan. Its kind and grade are its paper's.</summary>
public sealed class KeptTitan
{
    /// <summary>The id of its paper.</summary>
    public uint Paper { get; set; }

    public bool Registered { get; set; }

    public uint Fuel { get; set; }

    /// <summary>By the ids of its equipment.</summary>
    public Dictionary<uint, uint> Endurance { get; set; } = [];
}

/// <summary>A hero's titan, as clients are told of it.</summary>
public sealed class Titan(Hero hero, Item paper, ItemInfo kind, TableRow row)
{
    private const ushort UsualScale = 90; // per cent
    private const float WalkSpeed = 300; // cm a second
    private const int SecondLightfoot = 2602, ThirdLightfoot = 2604, Elements = 5;

    public Item Paper => paper;

    public KeptTitan Kept => hero.Character.Sections.Of<KeptTitan>();

    public uint MostFuel => (uint)Value(TitanColumn.Fuel);

    /// <summary>Null when he has none, or its paper is gone.</summary>
    public static Titan? Of(Hero hero) =>
        hero.Items.WithId(hero.Character.Sections.Of<KeptTitan>().Paper) is { } paper && hero.World.Lore.Item(paper.Kind) is { } kind
        && hero.World.Lore.Row(TitanGrades.Table, kind.PlusMugongIdx) is { } row
            ? new(hero, paper, kind, row)
            : null;

    public float Speed() => hero.Lightfoot switch
    {
        0 => hero.Walks ? WalkSpeed : Value(TitanColumn.Speed),
        SecondLightfoot => Value(TitanColumn.Speed + 2),
        ThirdLightfoot => Value(TitanColumn.Speed + 3),
        _ => Value(TitanColumn.Speed + 1),
    };

    public TITAN_TOTALINFO Record(bool riding) => new()
    {
        TitanDBIdx = paper.Id,
        TitanCallItemDBIdx = paper.Id,
        TitanKind = (ushort)kind.PlusMugongIdx,
        TitanGrade = (ushort)kind.PlusValue,
        Fuel = Kept.Fuel,
        Spell = (uint)Value(TitanColumn.Spell),
        RegisterCharacterIdx = Kept.Registered ? hero.Id : 0,
        bRiding = riding ? 1 : 0,
        Scale = UsualScale,
    };

    public TitanLook Look()
    {
        var look = new TitanLook { Kind = kind.PlusMugongIdx, Grade = kind.PlusValue, Scale = UsualScale };
        foreach (var item in hero.Items.In(Slots.Titan)) look.Worn[item.Position - Slots.Titan.Start] = item.Kind;
        return look;
    }

    public TITAN_ENDURANCE_ITEMINFO[] Endurances() =>
    [
        .. hero.Items.All.Where(item => Kept.Endurance.ContainsKey(item.Id)).Select(item => new TITAN_ENDURANCE_ITEMINFO
        {
            CharacterID = hero.Id,
            ItemDBIdx = item.Id,
            ItemIdx = item.Kind,
            Endurance = Kept.Endurance[item.Id],
        }),
    ];

    /// <summary>Its grade's values, and what it wears.</summary>
    public TitanWorkshop.Stats Stats()
    {
        var worn = hero.Items.In(Slots.Titan).Select(item => hero.World.Lore.Item(item.Kind)).OfType<ItemInfo>().ToList();
        var stats = new TitanWorkshop.Stats
        {
            MaxFuel = MostFuel,
            MaxSpell = (uint)Value(TitanColumn.Spell),
            Critical = Sum(TitanColumn.Critical, gear => gear.Critical),
            PhysicalDefense = Sum(TitanColumn.Defense, gear => gear.PhyDef),
            MeleeMin = Sum(TitanColumn.MeleeMin, gear => gear.MeleeMin),
            MeleeMax = Sum(TitanColumn.MeleeMax, gear => gear.MeleeMax),
            RangeMin = Sum(TitanColumn.RangeMin, gear => gear.RangeMin),
            RangeMax = Sum(TitanColumn.RangeMax, gear => gear.RangeMax),
            AttackRange = Value(TitanColumn.Distance),
            MoveSpeed = Value(TitanColumn.Speed),
        };
        stats.Attack[0] = Value(TitanColumn.Magic);
        for (int i = 0; i < Elements; i++) stats.Resist[i] = Value(TitanColumn.Resist + i);
        return stats;

        ushort Sum(int column, Func<ItemInfo, int> added) => (ushort)(Value(column) + worn.Sum(added));
    }

    private float Value(int column) => row.Float(TitanGrades.CellOf(kind.PlusValue, column));
}
