/*
 * Numbers the kinds that the item list stores in ItemInfo.Kind and answers two questions about
 * them. A group is tested with a mask, a single kind by its value: Weapon is 2048 + 1, so it
 * passes a test for the Equip bit. ItemInfo.IsTitanItem rests on IsTitan, and NpcDb leaves such
 * items out of the dealers' goods, so a change there reaches the shops too.
 */
namespace VQ.Data;

/// <summary>Item kinds. The first ten are bits; the others are single kinds that hold the bit of their group.</summary>
public static class ItemKind
{
    public const int Titan = 64;
    public const int TitanEquip = 128;
    public const int Shop = 256;
    public const int YoungYak = 512;
    public const int Mugong = 1024;
    public const int Equip = 2048;
    public const int Extra = 4096;
    public const int ExtraUpgrade = 8192;
    public const int Quest = 16384;
    public const int Change = 32768;

    public const int TitanPaper = 65;
    public const int TitanPart = 67;

    public const int ShopCharm = 258;
    public const int ShopHerb = 259;
    public const int ShopIncantation = 260;
    public const int ShopSundries = 263;
    public const int ShopEquip = 264;
    public const int ShopSkin = 265;
    public const int ShopCostume = 266;
    public const int ShopFlgName = 267;
    public const int ShopGold = 270;
    public const int ShopTitanEquip = 290;
    public const int ShopPet = 300;
    public const int ShopPetEquip = 310;

    public const int PetPotion = 513;
    public const int TitanPotion = 555;

    public const int Weapon = 2049;
    public const int Dress = 2055;
    public const int Hat = 2056;
    public const int Shoes = 2057;
    public const int Armlet = 2058;
    public const int Cape = 2059;
    public const int Belt = 2060;
    public const int Necklace = 2061;
    public const int Ring = 2062;
    public const int Earring = 2063;
    public const int Bracelet = 2064;
    public const int Unique = 2100;

    public const int QuestStarter = 16385;
    public const int QuestEquip = 16386;
    public const int QuestPet = 16400;
    public const int QuestUse = 16420;
    public const int ChangeLock = 32769;

    /// <summary>
    /// 290, 555 and 1041 hold the bits of Shop, YoungYak and Mugong but neither 64 nor 128, so a
    /// mask for the titan groups would miss them.
    /// </summary>
    public static bool IsTitan(int kind) => kind is >= 64 and <= 67 or >= 128 and <= 135 or 290 or 555 or 1041;

    /// <summary>Whether an item that is neither potion nor skill may lie on the quick bar.</summary>
    public static bool OtherQuickItem(int kind)
    {
        if ((kind & Extra) != 0) return false;
        // Shop kinds are settled here and must not reach the last line: ShopPetEquip, 310, holds
        // bit 16 and would pass there.
        if ((kind & Shop) != 0)
            return kind is ShopCharm or ShopHerb or ShopIncantation or ShopSundries or ShopFlgName or ShopPet;
        // TitanPaper is matched by value, so 65 passes and TitanPart, 67, does not.
        return (kind & (16 | Quest)) != 0 || kind is Change or ChangeLock or TitanPaper;
    }
}
