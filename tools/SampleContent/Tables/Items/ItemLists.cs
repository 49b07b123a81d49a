namespace VQ.SampleContent;

/// <summary>Every item, and the short lists about some of them.</summary>
internal static class ItemLists
{
    private static readonly Item[] all =
    [
        .. Weapons.All(), .. Weapons.Classes(), .. Uniques.All, .. Garments.All(), .. Supplies.All(), .. Stones.All, .. Books.All(),
        .. EventGoods.All(), .. Crafts.Items(),
        .. MallGoods.Goods, .. Tickets.All,
        .. Beasts.SummonItems, .. Titans.Items,
    ];

    public static IReadOnlyList<Item> All => all;

    public static IEnumerable<Row> Items() => all.OrderBy(item => item.Id).Select(item => item.ToRow());

    public static IEnumerable<Row> Tooltips() =>
    [
        Row.Of(6_000, "ไอเทมนี้ถูกผนึกอยู่", "แกะผนึกก่อนจึงจะใช้ได้"),
        .. from item in all where item.About != "" select Row.Of([item.Id, .. item.About.Split('\n')]),
        .. MartialArts.Tooltips(),
        .. Abilities.Tooltips(),
    ];

    /// <summary>Group of the delay, item, milliseconds.</summary>
    public static IEnumerable<Row> MedicineDelays() =>
        Supplies.Medicine.Select(item => Row.Of(item.RestoresMana > 0 && item.Heals == 0 ? 2 : 1, item.Id, Supplies.DelayMs));

    /// <summary>What pieces of one set add when two, and when three of them are worn.</summary>
    public static IEnumerable<Row> Sets()
    {
        const int Strength = 3, Agility = 4, Life = 7, MeleeMin = 21, MeleeMax = 22, Defence = 31, Pieces = 36;
        yield return new Row(38) { [0] = 1, [1] = Garments.WindSchool, [16] = "", [Agility] = 2, [Defence] = 6, [Pieces] = 2 };
        yield return new Row(38)
        {
            [0] = 2,
            [1] = Garments.WindSchool,
            [16] = "",
            [Strength] = 3,
            [Life] = 120,
            [MeleeMin] = 4,
            [MeleeMax] = 6,
            [Pieces] = 3,
        };
        yield return DevaSet.Bonus(37);
    }

    /// <summary>
    /// Qualities above the plain one, and what each adds to strength, agility, body or pulse. The highest may be awakened,
    /// and then adds one thing more.
    /// </summary>
    public static IEnumerable<Row> Qualities()
    {
        const int Highest = 4, BeforeFirst = 5, Awakenings = 3, FirstAwakened = 16;
        foreach (var quality in Enumerable.Range(1, Highest))
            foreach (var entry in Enumerable.Range(1, 4))
                foreach (var awake in Enumerable.Range(0, quality == Highest ? 1 + Awakenings : 1))
                {
                    var row = new Row(35) { [0] = 100 * awake + 10 * quality + entry, [1] = quality, [2] = entry, [3] = awake };
                    row[BeforeFirst + entry] = 3 * quality;
                    if (awake > 0) row[FirstAwakened + awake] = 5;
                    yield return row;
                }
    }

    /// <summary>What the pieces of the highest quality add together, by their number.</summary>
    public static IEnumerable<Row> DragonPieces() =>
        from pieces in (int[])[2, 4, 6] select new Row(35) { [0] = pieces, [14] = 2 * pieces, [24] = 5 * pieces };

    /// <summary>Looks that a ticket offers: name, level, item.</summary>
    public static IEnumerable<Row> Skins() => [Row.Of(1, "เสื้อผ้าป่านคราม", 1, 23_000), Row.Of(2, "ชุดนักเดินทาง", 5, 23_020)];

    /// <summary>The same for the mall's costumes; their level does not count.</summary>
    public static IEnumerable<Row> CostumeSkins() => [Row.Of(1, "ชุดเทศกาลโคมแดง", 0, 53_369)];
}
