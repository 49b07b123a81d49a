using VQ.Net;

namespace VQ.LocalServer;

/// <summary>Results of wars: who holds the castle and the fort, and who has registered for the next ones.</summary>
public sealed class WarBook
{
    public const int CastleTown = 17, FortTown = 1;
    public const uint FortTax = 200; // hundredths of a per cent

    public Holding Castle { get; init; } = new();
    public Holding Fort { get; init; } = new();
    public int TaxRate { get; set; }
    public int GateLevel { get; set; }
    public uint SiegeState { get; set; }
    public uint RegistTime { get; set; }
    public uint SiegeTime { get; set; }
    public List<uint> Attackers { get; init; } = [];
    public List<uint> Proposals { get; init; } = [];
    public List<uint> Defenders { get; init; } = [];

    /// <summary>Number of the guild tournament, from 1.</summary>
    public uint Tournament { get; set; } = 1;
    public List<uint> Entrants { get; init; } = [];
    public List<uint> Withdrawn { get; init; } = [];

    public static WarBook Of(World world) => world.Book.Sections.Of<WarBook>();

    /// <summary>The tax that the holder of this town's castle or fort takes of a price, calculated as clients do.</summary>
    public static long Tax(Hero hero, long price)
    {
        var book = Of(hero.World);
        if (book.Taxing(hero) is not { } holding) return 0;
        return holding == book.Castle ? price * book.TaxRate / 100 : (long)((float)price * FortTax / 10000f);
    }

    public static void Collect(Hero hero, long tax)
    {
        if (Of(hero.World).Taxing(hero) is { } holding) holding.Money = (uint)Math.Min(holding.Money + tax, int.MaxValue);
    }

    public Holding? Taxing(Hero hero)
    {
        var holding = hero.Map.Number switch { CastleTown => Castle, FortTown => Fort, _ => null };
        return holding?.Holder(hero.World) == null ? null : holding;
    }

    public sealed class Holding
    {
        private const ushort Spoils = 8000;

        public uint Guild { get; set; }
        public uint Money { get; set; }
        public List<Item> Items { get; init; } = [];

        public Guild? Holder(World world) => GuildBook.Of(world).Find(Guild);

        /// <summary>Called when a war is over: puts potions into the holder's warehouse.</summary>
        public void Reward(World world)
        {
            var cell = Enumerable.Range(FortWarehouse.WareStart, FortWarehouse.WareSlots).Except(Items.Select(item => (int)item.Position))
                .FirstOrDefault();
            if (Holder(world) != null && cell != 0) Items.Add(new(world.Book.NewId(), Spoils, (ushort)cell, 20));
        }
    }
}
