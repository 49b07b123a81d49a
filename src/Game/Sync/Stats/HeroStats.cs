using VQ.Net;

namespace VQ.Game.Sync;

/// <summary>
/// The hero's derived figures. The server doesn't send them: the client calculates them from the hero's record, gear and
/// the tables, and cuts to 8 and 16 bits where the server does, so that both get the same numbers.
/// </summary>
public sealed class HeroStats
{
    private const int HighestGrade = 100;
    private const double PercentPerGrade = 2.8;

    /// <summary>What appearance items and the gear's qualities add to the lightfoot's speed.</summary>
    public int AvatarKyunggongSpeed { get; init; }
    public int QualityKyunggongSpeed { get; init; }

    public int GenGol { get; init; }
    public int MinChub { get; init; }
    public int CheRyuk { get; init; }
    public int SimMek { get; init; }

    public int AttackMin { get; init; }
    public int AttackMax { get; init; }
    public bool Ranged { get; init; }
    public int Defence { get; init; }
    public int Critical { get; init; }
    public int Decisive { get; init; }

    public int ItemLife { get; init; }
    public int ItemShield { get; init; }
    public int ItemNaeRyuk { get; init; }

    /// <summary>In percent, for fire, water, tree, gold and earth.</summary>
    public float[] AttrRegist { get; init; } = new float[Elements.Count];
    public float[] AttrAttack { get; init; } = new float[Elements.Count];
    public float[] Pvp { get; init; } = new float[8];

    public int PassiveLife { get; init; }
    public int PassiveNaeRyuk { get; init; }
    public int PassiveShield { get; init; }
    public int PassiveUngi { get; init; }
    public float PassiveLightfootSpeed { get; init; }

    /// <summary>All zero without a hero.</summary>
    public static HeroStats Calc(WorldSession? w, ItemSession? items) =>
        w?.Hero is { } hero ? new StatCalculation(w, hero, items, WorldSync.I?.Current).Result() : new HeroStats();

    public HeroFacts Facts(WorldSession? w, bool dead) => new()
    {
        Level = w?.Level ?? 0,
        EquipLevelFree = w?.Hero?.ShopItemOption.EquipLevelFree ?? 0,
        Gender = w?.Hero?.ChrTotalInfo.Gender ?? 0,
        Stage = w?.Hero?.ChrTotalInfo.Stage ?? 0,
        Dead = dead,
        GenGol = GenGol,
        MinChub = MinChub,
        CheRyuk = CheRyuk,
        SimMek = SimMek,
    };

    /// <summary>Changes the hero's shop options when a mall item starts or ends.</summary>
    public static void ApplyShopItem(SHOPITEMOPTION? o, ItemInfo? i, bool add)
    {
        if (o != null && i != null) new ShopItemEffect(o, i, add).Apply();
    }

    public static int SkillSpeedRate(int skillIdx) => SkillDb.Get(skillIdx)?.SpeedRate ?? 0;

    /// <summary>A value of an item that was enhanced to a grade.</summary>
    public static int Grade(int v, uint grade30) => grade30 == 0 ? v : (int)GradeF(v, grade30);

    public static float GradeF(float v, uint grade30)
    {
        for (var grade = 0; grade < Math.Min(grade30, HighestGrade); grade++) v = (float)(v * PercentPerGrade / 100 + v);
        return v;
    }

    public static uint AttackPower(int stat, int weapon)
    {
        double x = (ushort)stat;
        double w = (ushort)weapon;
        return (uint)Math.Max(0, ((x + 1000) / 500 * ((x + 200) / 200 * w) + x) * 0.74 + Math.Min(x - 12, 25));
    }

    /// <summary>What must be added to a value that ends in 5 to 9 to reach the next ten; 0 for any other value.</summary>
    public static int RoundUp(int stat) => stat % 10 < 5 ? 0 : 10 - stat % 10;

    /// <summary>Whether items of a kind can hold stones.</summary>
    public static bool StoneKind(int kind) => kind is ItemKind.Weapon or >= ItemKind.Dress and <= ItemKind.Bracelet;

    public static int Clamp16(int v) => (ushort)Math.Max(0, v);
}
