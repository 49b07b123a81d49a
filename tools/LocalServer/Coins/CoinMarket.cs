using VQ.Data;

namespace VQ.LocalServer;

/// <summary>The lots of the coin market, which are saved in the account book.</summary>
public sealed class CoinMarket
{
    /// <summary>Flag in an item's third quality entry: the item may be deposited.</summary>
    public const int NftMark = 0x4000;

    // What other sellers offer from the start: a kind, its grade, and its price in coins.
    private static readonly (ushort Kind, uint Grade, uint Price)[] firstGoods =
    [
        (11020, 3, 40), (15030, 5, 85), (17020, 2, 32), (19030, 4, 70), (13040, 7, 260),
        (21020, 1, 24), (23010, 4, 18), (29010, 2, 55), (11040, 9, 1_200), (25000, 3, 12),
    ];

    /// <summary>In the order of their ids.</summary>
    public List<Lot> Lots { get; init; } = [];

    public uint LastId { get; set; }

    public static CoinMarket Of(World world)
    {
        var market = world.Book.Sections.Of<CoinMarket>();
        if (market.LastId > 0) return market;
        foreach (var (kind, grade, price) in firstGoods)
            if (world.GameData.Item(kind) is { } info) market.Add(Make(world, info, grade), seller: 0, price);
        return market;
    }

    public void Add(Item item, uint seller, uint price) => Lots.Add(new(++LastId, seller, item) { Price = price });

    private static Item Make(World world, ItemInfo kind, uint grade) => new(world.Book.NewId(), (ushort)kind.Idx, 0, 0)
    {
        Grade = grade,
        Quality = (int)grade / 2,
        Entries = [1, 1, NftMark],
        Maker = Item.MadeByMonster,
        Rare = ItemBonus.Draw(kind, world.Chance),
    };

    /// <param name="Seller">A character's id; 0 for a seller who is not in the book.</param>
    public sealed record Lot(uint Id, uint Seller, Item Item)
    {
        /// <summary>In coins.</summary>
        public uint Price { get; init; }
    }
}
