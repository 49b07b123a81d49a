namespace VQ.Data;

/// <summary>One item of the item list. Made by <see cref="ItemDb.Get"/> and shared, so it must not be changed.</summary>
public sealed class ItemInfo
{
    public int Idx;
    /// <summary>As the table has it, with "^s" and "_" for blanks; <see cref="ItemDb.Name"/> is for the player.</summary>
    public string Name = "";
    public int TooltipIdx;
    public int Icon;
    /// <summary>Bits and single kinds of <see cref="ItemKind"/>.</summary>
    public int Kind;
    public long BuyPrice, SellPrice;
    public int WeaponType;

    public int GenGol, MinChub, CheRyuk, SimMek;
    public int Life, Shield, NaeRyuk;
    /// <summary>One value for each element.</summary>
    public float[] AttrRegist = new float[5];

    public int LimitJob;
    /// <summary>0 for none, else the hero's gender + 1.</summary>
    public int LimitGender;
    public int LimitLevel;
    public int LimitGenGol, LimitMinChub, LimitCheRyuk, LimitSimMek;

    public int ItemGrade;
    public int RangeType;
    public int EquipKind;
    public int MeleeMin, MeleeMax, RangeMin, RangeMax;
    public int Critical;
    /// <summary>One value for each element.</summary>
    public float[] AttrAttack = new float[5];
    public int PhyDef;

    public int PlusMugongIdx, PlusValue;
    public int AllPlusKind, AllPlusValue;
    /// <summary>The skill that a skill book teaches.</summary>
    public int MugongNum;

    public int LifeRecover;
    public float LifeRecoverRate;
    public int NaeRyukRecover;
    public float NaeRyukRecoverRate;

    public int ItemType;
    public int SetItemKind;
    public float[] Pvp = new float[8];

    internal string ShownName = "";

    public bool IsEquip => (Kind & ItemKind.Equip) != 0;

    public bool IsPotion => (Kind & ItemKind.YoungYak) != 0;

    public bool IsBook => (Kind & ItemKind.Mugong) != 0;

    public bool IsBox => (Kind & ItemKind.Change) != 0;

    public bool IsShopItem => (Kind & ItemKind.Shop) != 0;

    /// <summary>A mall good whose time runs out. Its sell price tells how the time is counted; 4 stands for no end.</summary>
    public bool IsTimedMallGood => IsShopItem && SellPrice is >= 1 and <= 5 and not 4;

    /// <summary>It revives another player.</summary>
    public bool IsRevivalScroll => Kind == ItemKind.ShopIncantation && LimitLevel > 0;

    public bool IsShopAvatar => Kind is 261 or 262 or 268;

    public bool IsTitanItem => ItemKind.IsTitan(Kind);

    public static ItemInfo From(int idx, TableRow row) => new()
    {
        Idx = idx,
        Name = row[1],
        ShownName = row[1].DecodeSpaces().Replace('_', ' '),
        TooltipIdx = row.TruncatedInt(2),
        Icon = row.TruncatedInt(3),
        Kind = row.TruncatedInt(4),
        BuyPrice = row.Long(5),
        SellPrice = row.Long(6),
        WeaponType = row.TruncatedInt(8),
        GenGol = row.TruncatedInt(9),
        MinChub = row.TruncatedInt(10),
        CheRyuk = row.TruncatedInt(11),
        SimMek = row.TruncatedInt(12),
        Life = row.TruncatedInt(13),
        Shield = row.TruncatedInt(14),
        NaeRyuk = row.TruncatedInt(15),
        AttrRegist = row.Floats(16, 5),
        LimitJob = row.TruncatedInt(21),
        LimitGender = row.TruncatedInt(22),
        LimitLevel = row.TruncatedInt(23),
        LimitGenGol = row.TruncatedInt(24),
        LimitMinChub = row.TruncatedInt(25),
        LimitCheRyuk = row.TruncatedInt(26),
        LimitSimMek = row.TruncatedInt(27),
        ItemGrade = row.TruncatedInt(28),
        RangeType = row.TruncatedInt(29),
        EquipKind = row.TruncatedInt(30),
        MeleeMin = row.TruncatedInt(33),
        MeleeMax = row.TruncatedInt(34),
        RangeMin = row.TruncatedInt(35),
        RangeMax = row.TruncatedInt(36),
        Critical = row.TruncatedInt(37),
        AttrAttack = row.Floats(38, 5),
        PhyDef = row.TruncatedInt(43),
        PlusMugongIdx = row.TruncatedInt(44),
        PlusValue = row.TruncatedInt(45),
        AllPlusKind = row.TruncatedInt(46),
        AllPlusValue = row.TruncatedInt(47),
        MugongNum = row.TruncatedInt(48),
        LifeRecover = row.TruncatedInt(50),
        LifeRecoverRate = row.Float(51),
        NaeRyukRecover = row.TruncatedInt(52),
        NaeRyukRecoverRate = row.Float(53),
        ItemType = row.TruncatedInt(54),
        SetItemKind = row.TruncatedInt(55),
        Pvp = row.Floats(56, 8),
    };
}
