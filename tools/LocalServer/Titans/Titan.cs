/*
 * Joins a titan's paper, the values stored on it and its table row into speeds, looks and stats.
 * Of searches the hero's items on each call, so a Titan is a snapshot: Change puts a new paper
 * into the bag, but this object keeps the old paper and values. Call Of again after a change to
 * see the result.
 */
using VQ.Data;
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>The titan that a hero has registered.</summary>
public sealed class Titan(Hero hero, Item paper, TitanValues values, TableRow row)
{
    private const float WalkSpeed = 300; // cm a second
    private const int SecondLightfoot = 2602, ThirdLightfoot = 2604, Elements = 5;

    public Item Paper => paper;

    public TitanValues Values => values;

    public uint MostFuel => (uint)Value(TitanColumn.Fuel);

    /// <summary>Null when the hero has none, or its paper is gone.</summary>
    public static Titan? Of(Hero hero) =>
        hero.Items.All.FirstOrDefault(item => item.Titan?.Owner == hero.Id) is { Titan: { } values } paper
        && hero.World.GameData.Row(TitanGrades.Table, values.Kind) is { } row
            ? new(hero, paper, values, row)
            : null;

    public void Change(TitanValues changed) => hero.Items.Exchange().Replace(paper with { Titan = changed }).Commit();

    /// <summary>
    /// Without a lightfoot art the hero's own walking or running decides. Any art other than the
    /// two named uses the column right after the running speed.
    /// </summary>
    public float Speed() => hero.Lightfoot switch
    {
        0 => hero.Walks ? WalkSpeed : Value(TitanColumn.Speed),
        SecondLightfoot => Value(TitanColumn.Speed + 2),
        ThirdLightfoot => Value(TitanColumn.Speed + 3),
        _ => Value(TitanColumn.Speed + 1),
    };

    public TitanLook Look()
    {
        var look = new TitanLook { Kind = values.Kind, Grade = values.Grade, Scale = TitanValues.UsualScale };
        // Worn counts from 0, so the start of the titan slots is taken off the item's position.
        foreach (var item in hero.Items.In(Slots.Titan)) look.Worn[item.Position - Slots.Titan.Start] = item.Kind;
        return look;
    }

    /// <summary>The values of its grade plus those of its equipment.</summary>
    public TitanWorkshop.Stats Stats()
    {
        // Equipment that the item table doesn't know is passed over and adds nothing.
        var worn = hero.Items.In(Slots.Titan).Select(item => hero.World.GameData.Item(item.Kind)).OfType<ItemInfo>().ToList();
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
        for (var i = 0; i < Elements; i++) stats.Resist[i] = Value(TitanColumn.Resist + i);
        return stats;

        // Adds the gear to the grade's value and drops any fraction; the total has to fit into 16
        // bits, at most 65,535.
        ushort Sum(int column, Func<ItemInfo, int> added) => (ushort)(Value(column) + worn.Sum(added));
    }

    /// <summary>
    /// The row was chosen by the titan's kind; the grade and the column together pick the cell in
    /// it.
    /// </summary>
    private float Value(int column) => row.Float(TitanGrades.CellOf(values.Grade, column));
}
