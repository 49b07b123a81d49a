using VQ.Data;
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>The positions of one container.</summary>
/// <param name="End">The first that is no longer in it.</param>
public readonly record struct Slots(int Start, int End)
{
    public const int StorePage = 30; // slots
    public const int Weapon = ItemTable.WearStart + eWearedItem.Weapon;

    public static readonly Slots Bag = new(ItemTable.InventoryStart, ItemTable.InventoryEnd);
    public static readonly Slots Worn = new(ItemTable.WearStart, ItemTable.WearEnd);
    public static readonly Slots SecondWorn = new(ItemTable.Wear2Start, ItemTable.Wear2End);
    public static readonly Slots Titan = new(ItemTable.TitanStart, ItemTable.TitanEnd);
    public static readonly Slots Store = new(ProtoConst.TP_PYOGUK_START, ProtoConst.TP_SHOPITEM_START);
    public static readonly Slots MallBag = new(ItemTable.ShopInvenStart, ItemTable.ShopInvenEnd);
    public static readonly Slots PetBag = new(ItemTable.PetInvenStart, ItemTable.PetInvenEnd);
    public static readonly Slots PetWorn = new(ItemTable.PetInvenEnd, ItemTable.PetInvenEnd + ProtoConst.SLOT_PETWEAR_NUM);

    /// <summary>Clients show three tabs of it.</summary>
    public static readonly Slots MallStorage = new(ProtoConst.TP_SHOPITEM_START, ProtoConst.TP_SHOPITEM_START + 90);

    public int Count => End - Start;

    public IEnumerable<int> Positions => Enumerable.Range(Start, Count);

    public bool Has(int position) => position >= Start && position < End;

    public static bool IsWorn(int position) => Worn.Has(position) || SecondWorn.Has(position);

    /// <summary>The bag that an item of this kind is carried in.</summary>
    public static Slots BagFor(ItemInfo kind) => (kind.Kind & ItemKind.Shop) != 0 ? MallBag : Bag;
}
