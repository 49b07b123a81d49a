using VQ.Net;

namespace VQ.Game.Sync;

/// <summary>Strength, agility, body and pulse.</summary>
internal readonly record struct BaseStats(int Gen, int Min, int Che, int Sim)
{
    public static BaseStats All(int v) => new(v, v, v, v);

    public static BaseStats Of(ItemInfo i) => new(i.GenGol, i.MinChub, i.CheRyuk, i.SimMek);

    /// <summary>Four cells in a row.</summary>
    public static BaseStats Of(TableRow row, int col) => new(row.Int(col), row.Int(col + 1), row.Int(col + 2), row.Int(col + 3));

    public static BaseStats operator +(BaseStats a, BaseStats b) => new(a.Gen + b.Gen, a.Min + b.Min, a.Che + b.Che, a.Sim + b.Sim);

    public BaseStats Map(Func<int, int> f) => new(f(Gen), f(Min), f(Che), f(Sim));
}

/// <summary>The minimum and maximum attack of a weapon, in melee and at range.</summary>
internal readonly record struct WeaponValues(int MeleeMin, int MeleeMax, int RangeMin, int RangeMax)
{
    public static WeaponValues All(int v) => new(v, v, v, v);

    public static WeaponValues Of(ItemInfo i) => new(i.MeleeMin, i.MeleeMax, i.RangeMin, i.RangeMax);

    public static WeaponValues operator +(WeaponValues a, WeaponValues b) =>
        new(a.MeleeMin + b.MeleeMin, a.MeleeMax + b.MeleeMax, a.RangeMin + b.RangeMin, a.RangeMax + b.RangeMax);

    public WeaponValues Map(Func<int, int> f) => new(f(MeleeMin), f(MeleeMax), f(RangeMin), f(RangeMax));
}

/// <summary>Values for fire, water, tree, gold and earth, in this order.</summary>
internal static class Elements
{
    public const int Count = 5;

    public static float[] Of(ATTRIBUTE_VAL a) => [a.FireElement, a.WaterElement, a.TreeElement, a.GoldElement, a.EarthElement];

    public static void Add(float[] sums, float[] values, float share = 1)
    {
        for (var k = 0; k < sums.Length; k++) sums[k] += share * values[k];
    }
}
