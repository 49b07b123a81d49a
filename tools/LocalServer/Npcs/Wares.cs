using VQ.Data;

namespace VQ.LocalServer;

/// <summary>What NPCs and the mall offer, from the same tables that clients use.</summary>
public sealed class Wares
{
    /// <summary>Which NPC sells which kind of item.</summary>
    public HashSet<(int Dealer, int Item)> Goods { get; init; } = [];

    /// <summary>The mall's catalogue. Clients name an offer by its place in it.</summary>
    public List<Offer> Mall { get; init; } = [];

    /// <summary>Which NPC's dialogue has a link through which portal.</summary>
    public HashSet<(int Person, uint Portal)> Ways { get; init; } = [];

    public static Wares Read(TableFolder tables)
    {
        var wares = new Wares();
        foreach (var row in tables.Rows("Dealitem"))
            foreach (var good in NpcDb.ReadGoods(row))
                if (good is { ItemIdx: not 0, Count: not 0 }) wares.Goods.Add((NpcDb.DealerOf(row), good.ItemIdx));
        foreach (var row in tables.Rows("npc_script"))
            foreach (var link in NpcDb.ReadPage(row).Links.Where(link => link.Type == NpcLinkType.MapChange))
                wares.Ways.Add((row.Int(0), (uint)link.Data));
        foreach (var row in tables.Rows("dealcashitem"))
            if (row[0] == "#CASHITEM") wares.Mall.Add(new(row.Int(2), MallDb.PriceOf(row), (Purse)row.Int(6)));
        return wares;
    }

    public sealed record Offer(int Item, int Price, Purse Purse);
}
