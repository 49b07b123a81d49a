using VQ.Net;

namespace VQ.Data;

/// <summary>What may be done with an item, by its record alone: the server decides.</summary>
public static class ItemRules
{
    /// <summary>Why a hero may not wear an item; the first reason counts.</summary>
    public enum Refusal { None, Gender, Level, GenGol, MinChub, SimMek, CheRyuk, Stage, NotWearable }

    private const int FirstTitanSlot = 533;

    /// <summary>Incantations that do not stack: each takes a slot.</summary>
    public static readonly IReadOnlySet<int> NoStackIncantation = new HashSet<int>
    {
        55303, 55304, 55351, 55352, 55353, 55357, 55360, 55361, 55362, 55365, 55371, 55387,
        55390, 57504, 57505, 57506, 57507, 57508, 57509, 57510, 57511, 57542, 57543, 57544,
        57799, 57957, 57958, 57959, 57960, 58010, 59707,
    };

    /// <summary>Whether several pieces share one slot.</summary>
    public static bool IsStackable(int idx) => ItemDb.Get(idx) is { } item && IsStackable(item);

    /// <summary>How many things an item stands for: the pieces of a stack, else one.</summary>
    public static long Pieces(ITEMBASE item) => ItemDb.Get(item.InfoIdx) is { } info ? Pieces(item, info) : 1;

    public static long Pieces(ITEMBASE item, ItemInfo info) => IsStackable(info) ? Math.Max(1, item.Durability) : 1;

    /// <summary>A mall good that may not change hands: one whose time runs, or one that its row binds to the buyer.</summary>
    public static bool MallBound(ItemInfo item, bool isSealed)
    {
        const int timed = 11;
        if ((item.Kind & ItemKind.Shop) == 0) return false;
        if (item.ItemType == timed && !isSealed) return true;
        return item.Kind is ItemKind.ShopPetEquip or ItemKind.ShopEquip ? item.BuyPrice != 0 : item.MeleeMax != 0;
    }

    public static bool IsStackable(ItemInfo item) => item.Kind switch
    {
        ItemKind.ShopCharm or ItemKind.ShopHerb => true,
        ItemKind.ShopIncantation => !NoStackIncantation.Contains(item.Idx) && (item.LimitLevel == 0 || item.SellPrice == 0),
        ItemKind.ShopSundries => item.SimMek == 0 && item.CheRyuk == 0 && item.Idx != 55631,
        512 or 513 or 514 or 555 => true,
        >= 4097 and <= 4102 or 4106 or 4111 => true,
        16420 or 16421 or ItemKind.Change or ItemKind.ChangeLock => true,
        _ => false,
    };

    /// <summary>The slot positions where the item can be worn; none when it can't.</summary>
    public static int[] WearPositions(ItemInfo? i)
    {
        if (i == null || !i.IsEquip && i.Kind is not (ItemKind.ShopEquip or ItemKind.QuestEquip)) return [];
        return i.EquipKind switch
        {
            4 => [84, 85], // a ring for each hand
            10 when i.IsEquip => [950, 951],
            11 when i.IsEquip => [952],
            >= 0 and <= 9 => [ItemTable.WearStart + i.EquipKind],
            _ => [],
        };
    }

    /// <summary>Whether the item may lie at a slot position.</summary>
    public static bool MayLiveAt(ItemInfo? i, int pos) => ItemTable.Of(pos) switch
    {
        ItemTable.Inventory => i == null || (i.Kind & ItemKind.Shop) == 0,
        ItemTable.Weared or ItemTable.Weared2 => WearPositions(i).Contains(pos),
        _ => false,
    };

    public static Refusal CanEquip(ItemInfo? i, HeroFacts h)
    {
        if (i == null || WearPositions(i).Length == 0) return Refusal.NotWearable;
        if (i.LimitGender != 0 && i.LimitGender != h.Gender + 1) return Refusal.Gender;
        if (h.Level + h.EquipLevelFree < i.LimitLevel) return Refusal.Level;
        if (h.GenGol < i.LimitGenGol) return Refusal.GenGol;
        if (h.MinChub < i.LimitMinChub) return Refusal.MinChub;
        if (h.SimMek < i.LimitSimMek) return Refusal.SimMek;
        if (h.CheRyuk < i.LimitCheRyuk) return Refusal.CheRyuk;
        return StageAllows(i.LimitJob, h.Stage) ? Refusal.None : Refusal.Stage;
    }

    /// <summary>Whether a hero at a stage may wear what an item's stage limit asks for.</summary>
    public static bool StageAllows(int itemStage, int stage) => itemStage == 0 || stage != 0 && (itemStage == 32 || stage switch
    {
        64 => itemStage is 64 or 65,
        65 => itemStage is 33 or 64 or 66,
        128 => itemStage is 128 or 129,
        129 => itemStage is 33 or 128 or 130,
        _ => false,
    });

    /// <summary>The part of the body whose look the item changes, -1 for none.</summary>
    /// <param name="costumePlace">Where it is worn, if it is a costume.</param>
    public static int AppearanceSlot(ItemInfo? item, int? costumePlace) => item?.Kind switch
    {
        262 => costumePlace switch
        {
            0 => 1,
            3 => 0,
            6 => 4,
            7 => 5,
            >= 17 and <= 22 => 3,
            _ => -1,
        },
        268 => 2,
        ItemKind.Weapon => 3,
        ItemKind.Dress => 4,
        ItemKind.Hat => 1,
        ItemKind.Shoes => 6,
        _ => -1,
    };

    /// <summary>The titan's slot for a kind of titan equipment, -1 for any other kind.</summary>
    public static int TitanWearPosition(int kind) => kind is >= 129 and <= 135 ? kind - 129 + FirstTitanSlot : -1;

    public static bool EventWeapon(int weaponType) => weaponType is 8 or 9 or > 11;
}
