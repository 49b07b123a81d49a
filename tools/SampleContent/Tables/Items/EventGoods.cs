/*
 * Provides the boxes of the VIP levels, a family of jewels, the merchant's lists and the settings
 * of rebirth. Boxes follow VipTier.All, so a new tier brings its own box. The merchant's lists are
 * cut from one stock by a moving window, and rebirth is written as named settings, five for each
 * stage.
 */
using VQ.Data;

namespace VQ.SampleContent;

/// <summary>What VIP levels, rebirth and the travelling merchant have to give.</summary>
internal static class EventGoods
{
    private const int Ring = 4, Necklace = 7, Armlet = 8, Belt = 9; // worn slots
    /// <summary>
    /// Each list starts three goods further on and wraps around: list 3 starts at 9 and takes 9, 0,
    /// 1, 2, 3, 4. The stock must hold at least GoodsInList entries, or a list would repeat a good.
    /// </summary>
    private const int MerchantLists = 7, GoodsInList = 6;

    // The merchant's whole stock, with the number of pieces for sale.
    private static readonly (int Item, int Count)[] stock =
    [
        (11_030, 2), (23_040, 2), (51_004, 5), (13_030, 2), (29_010, 1), (8_008, 20), (15_030, 2), (27_040, 2), (51_006, 5), (17_030, 2),
    ];

    /// <summary>
    /// The place of a tier gives both the number in the name, from VIP1, and the step of the icon,
    /// which ends at 9.
    /// </summary>
    public static IEnumerable<Item> All() =>
    [
        .. VipTier.All.Select((tier, i) =>
            new Item(tier.Box, $"กล่องรางวัล VIP{i + 1}", ItemKind.Change, ItemIcon.Pouch, i) { About = "ดับเบิลคลิกเพื่อเปิดกล่อง" }),
        Jewel(60_942, "แหวนแขกผู้มีเกียรติ", ItemKind.Ring, ItemIcon.Ring, Ring, 7) with { GenGol = 4 },
        Jewel(65_267, "สร้อยแขกผู้มีเกียรติ", ItemKind.Necklace, ItemIcon.Necklace, Necklace, 8) with { SimMek = 5 },
        Jewel(61_369, "ปลอกแขนแขกผู้มีเกียรติ", ItemKind.Armlet, ItemIcon.Armlet, Armlet, 7) with { MinChub = 6 },
        Jewel(241, "เข็มขัดแขกผู้มีเกียรติ", ItemKind.Belt, ItemIcon.Belt, Belt, 8) with { CheRyuk = 7 },
        Jewel(242, "แหวนมังกรทอง", ItemKind.Ring, ItemIcon.Ring, Ring, 9) with { GenGol = 7 },
        Jewel(747, "แหวนหยกคู่", ItemKind.Ring, ItemIcon.Ring, Ring, 6) with { Life = 100 },
        Jewel(55_632, "สร้อยมังกรทอง", ItemKind.Necklace, ItemIcon.Necklace, Necklace, 9)
            with { GenGol = 8, MinChub = 8, CheRyuk = 8, SimMek = 8 },
    ];

    /// <summary>For the local server: the number of a list from 0, an item on it, and how many of it.</summary>
    public static IEnumerable<Row> MerchantGoods() =>
        from list in Enumerable.Range(0, MerchantLists)
        from place in Enumerable.Range(0, GoodsInList)
        let good = stock[(3 * list + place) % stock.Length]
        select Row.Of(list, good.Item, good.Count);

    /// <summary>
    /// The level ranges join without a gap or an overlap: 79 is followed by 80, and 98 by 99.
    /// </summary>
    public static IEnumerable<Row> Rebirth() =>
    [
        Row.Of("#REBIRTH_MAX", 30),
        .. Stage("ONE", points: 10, from: 60, to: 79, undress: false, reward: 53_125),
        .. Stage("TWO", points: 20, from: 80, to: 98, undress: true, reward: 53_147),
        .. Stage("THREE", points: 30, from: 99, to: 120, undress: true, reward: 53_148),
    ];

    private static Row[] Stage(string name, int points, int from, int to, bool undress, int reward) =>
    [
        Row.Of($"#STAGE_{name}_ATTRI", points),
        Row.Of($"#STAGE_{name}_LevelStart", from),
        Row.Of($"#STAGE_{name}_LevelEnd", to),
        Row.Of($"#STAGE_{name}_EQTAKEOFF", undress ? 1 : 0),
        Row.Of($"#STAGE_{name}_REWARD", reward),
    ];

    /// <summary>
    /// Sets no level, so it stays 0. At a quarter of Listed, a shop pays 5,000 for one.
    /// </summary>
    private static Item Jewel(int id, string name, int kind, ItemIcon family, int slot, int step) =>
        new(id, name, kind, family, step) { EquipKind = slot, Price = 20_000, Listed = 20_000 };
}
