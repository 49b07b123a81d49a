using VQ.Data;

namespace VQ.SampleContent;

/// <summary>One kind of item. Mall goods and pets use some of the values in another way.</summary>
/// <param name="Id">Below 65536: the servers know items by 16 bits.</param>
/// <param name="Kind">One of <see cref="ItemKind"/>.</param>
/// <param name="Step">Quality within the family, from 0 to 9; it selects the icon.</param>
internal sealed record Item(int Id, string Name, int Kind, ItemIcon Family, int Step = 0)
{
    /// <summary>Values of <see cref="ItemType"/>: a mall good is gone once it is used, or when its time is over.</summary>
    public const int UsedUp = 10, Expires = 11;

    /// <summary>A book that teaches a skill has its own icon: the skill's number plus this.</summary>
    public const int FirstBookIcon = 10_000;

    /// <summary>Lines under the values, parted by line breaks.</summary>
    public string About { get; init; } = "";

    public long Price { get; init; }
    /// <summary>The icon of a mall good while it lasts; its row keeps that in the place of the price.</summary>
    public int Buff { get; init; }
    /// <summary>Shops pay a quarter of it for gear. For mall goods it tells how their time is counted.</summary>
    public long Listed { get; init; }

    /// <summary>How long a mall good lasts. Only the local server reads it.</summary>
    public int Minutes { get; init; }

    // What it adds: strength, agility, body, pulse.
    public int GenGol { get; init; }
    public int MinChub { get; init; }
    public int CheRyuk { get; init; }
    public int SimMek { get; init; }
    public int Life { get; init; }
    public int Shield { get; init; }
    public int NaeRyuk { get; init; }
    public int PhyDef { get; init; }
    public int Critical { get; init; }
    public (int Min, int Max) Melee { get; init; }
    public (int Min, int Max) Ranged { get; init; }

    // Who may use it.
    public int Level { get; init; }
    public int Gender { get; init; } // 1 man, 2 woman
    public int NeedsPulse { get; init; }

    public int WeaponType { get; init; }
    public int Grade { get; init; }
    public int Stage { get; init; }
    public int RangeType { get; init; }
    /// <summary>
    /// Worn slot: 0 hat, 1 weapon, 2 clothes, 3 shoes, 4 rings, 6 cape, 7 necklace, 8 armlet, 9 belt, 10 earrings, 11 bracelet.
    /// </summary>
    public int EquipKind { get; init; }
    /// <summary>Its model on the hero; see <see cref="WornModels"/>.</summary>
    public WornModel? Model { get; init; }

    /// <summary>The skill that a book teaches.</summary>
    public int Skill { get; init; }
    public int Heals { get; init; }
    public int RestoresMana { get; init; }
    /// <summary>The pet or titan that it calls.</summary>
    public int PetKind { get; init; }
    public int PetGrade { get; init; }
    public int SetKind { get; init; }
    /// <summary>For a mall good what becomes of it; for an item that starts a quest, the quest.</summary>
    public int ItemType { get; init; }
    /// <summary>Level that mall goods ask for.</summary>
    public int MallLevel { get; init; }

    public Row ToRow() => new Row(64)
    {
        [0] = Id,
        [1] = Name,
        [2] = About == "" ? 0 : Id,
        [3] = Skill != 0 ? FirstBookIcon + Skill : (int)Family + Step,
        [4] = Kind,
        [5] = Buff > 0 ? Buff - 1 : Price,
        [6] = Listed,
        [7] = Minutes,
        [8] = WeaponType,
        [9] = GenGol,
        [10] = MinChub,
        [11] = CheRyuk,
        [12] = SimMek,
        [13] = Life,
        [14] = Shield,
        [15] = NaeRyuk,
        [21] = Stage,
        [22] = Gender,
        [23] = Level,
        [27] = NeedsPulse,
        [28] = Grade,
        [29] = Ranged.Max > 0 ? 1 : RangeType,
        [30] = EquipKind,
        [31] = (int)(Model?.Part ?? BodyPart.None),
        [32] = Model?.Number ?? 0,
        [33] = Melee.Min,
        [34] = Melee.Max,
        [35] = Ranged.Min,
        [36] = Ranged.Max,
        [37] = Critical,
        [43] = PhyDef,
        [44] = PetKind,
        [45] = PetGrade,
        [48] = Skill,
        [50] = Heals,
        [52] = RestoresMana,
        [53] = MallLevel,
        [54] = ItemType,
        [55] = SetKind,
    };
}
