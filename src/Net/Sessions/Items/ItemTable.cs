/*
 * Sorts slot positions into containers. All containers share one flat numbering, so a position
 * alone tells where an item lies; Of does the lookup and the two predicates below build on its
 * result. Positions outside the known ranges give None.
 */
namespace VQ.Net;

/// <summary>Which container a slot position belongs to. The ends are exclusive.</summary>
public static class ItemTable
{
    public const int Inventory = 0;
    public const int Weared = 1;
    public const int Pyoguk = 2; // warehouse
    public const int Shop = 3;
    public const int ShopInven = 4;
    public const int PetInven = 5;
    public const int PetWeared = 6;
    public const int Titan = 7;
    public const int TitanShopItem = 8;
    public const int Weared2 = 9;
    public const int GuildWarehouse = 11;
    public const int None = 255;

    public const int InventoryStart = 0, InventoryEnd = 80;
    public const int WearStart = 80, WearEnd = 90;
    public const int PyogukStart = 90, PyogukEnd = 240;
    public const int ShopInvenStart = 390, ShopInvenEnd = 470;
    public const int PetInvenStart = 470, PetInvenEnd = 530;
    public const int TitanStart = 533, TitanEnd = 540;
    public const int Wear2Start = 950, Wear2End = 953;
    public const int TitanMallStart = 954, TitanMallEnd = 958;

    /// <summary>The bag is shown in tabs.</summary>
    public const int TabCells = 20, Tabs = 4;
    public const int MaxStack = 1000;

    /// <summary>
    /// The arms are tried from the top and most test only an upper bound, so their order matters:
    /// 85 fails the test for 80 and passes the one for 90, giving Weared. Some ranges have no
    /// constants of their own: 240 to 389 is Shop, 530 to 532 PetWeared and 540 to 599
    /// GuildWarehouse. Gaps such as 700 or 953 fall through to None.
    /// </summary>
    public static int Of(int pos) => pos switch
    {
        < InventoryStart => None,
        < InventoryEnd => Inventory,
        < WearEnd => Weared,
        < PyogukEnd => Pyoguk,
        < ShopInvenStart => Shop,
        < ShopInvenEnd => ShopInven,
        < PetInvenEnd => PetInven,
        < TitanStart => PetWeared,
        < TitanEnd => Titan,
        < 600 => GuildWarehouse,
        >= Wear2Start and < Wear2End => Weared2,
        >= TitanMallStart and < TitanMallEnd => TitanShopItem,
        _ => None,
    };

    /// <summary>
    /// Worn gear lies in two separate ranges, 80 to 89 and 950 to 952.
    /// </summary>
    public static bool IsWear(int pos) => Of(pos) is Weared or Weared2;

    /// <summary>In the warehouse, the mall's storage or the pet's bag, where the hero can't use it.</summary>
    public static bool IsStored(int pos) => Of(pos) is Pyoguk or Shop or PetInven;
}
