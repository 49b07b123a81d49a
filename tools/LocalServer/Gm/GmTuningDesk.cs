/*
 * Adds the chat commands ".qual" and ".item". They work with a Prepared bench in the player's
 * states: ".qual" leaves a quality there that TakeNextQuality hands to the next piece of equipment
 * created, and "rareset" builds up a set of rare options there for "rareapply". The other
 * subcommands change an item directly through Change, which swaps it in an exchange and then sends
 * the hero into the map again.
 */
namespace VQ.LocalServer;

/// <summary>Commands that change the quality and the options of a game master's equipment.</summary>
public sealed class GmTuningDesk(World world)
{
    private const int BestQuality = 4;

    public void Open()
    {
        world.GameMasters.AddCommand("qual", "next 0-4", (master, arguments) =>
        {
            // The number is the second word, after "next". Quality throws on a bad one before
            // anything is stored.
            Bench(master).NextQuality = Quality(arguments.Int(1));
            master.Report(done: true);
        });
        world.GameMasters.AddCommand("item", "rareclr | rareset KIND N | rareapply SLOT | god SLOT 0-4 | opt SLOT KIND N", Tune);
    }

    /// <summary>Returns and clears the quality ordered for the next item that the game master creates; null if none was.</summary>
    public static int? TakeNextQuality(Hero master)
    {
        var quality = Bench(master).NextQuality;
        Bench(master).NextQuality = null;
        return quality;
    }

    private void Tune(Hero master, CommandArguments arguments)
    {
        var bench = Bench(master);
        switch (arguments.Text(0))
        {
            case "rareclr" or "rareset":
                // Repeated "rareset" calls add up: "rareset 1 50" and then "rareset 5 200" prepare
                // GenGol 50 and Life 200. "rareclr" starts over.
                bench.Rare = arguments.Text(0) == "rareclr" ? null : With(bench.Rare, arguments.Int(1), arguments.Number<ushort>(2));
                master.Report(done: true);
                break;
            case "rareapply":
                // The set stays on the bench and can be put on several items. After "rareclr" it
                // is null, so applying it takes the rare options off.
                Change(master, arguments.Int(1), item => item with { Rare = bench.Rare });
                break;
            case "god":
                Change(master, arguments.Int(1), item => item with { Quality = Quality(arguments.Int(2)) });
                break;
            case "opt":
                // Changes one option and keeps the item's others.
                Change(master, arguments.Int(1), item =>
                    item with { Option = With(item.Option, arguments.Int(2), arguments.Number<ushort>(3)) });
                break;
            default:
                throw new InvalidArgumentsException();
        }
    }

    // No message tells the client of such a change, so the hero enters the map again.
    private void Change(Hero master, int position, Func<Item, Item> change)
    {
        // The conditions stop at the first that fails: a living hero, an item at that position,
        // equipment, and a successful commit. The change runs just before the commit, so a bad
        // number in the command throws there and the item stays as it was.
        var done = !master.Dead
            && master.Items.At(position) is { } item
            && world.GameData.Item(item.Kind) is { IsEquip: true }
            && master.Items.Exchange().Replace(change(item)).Commit();
        master.Report(done);
        // Same place and same spot, so the hero reappears where they stood.
        if (done) master.Player.Travel(master.Place!, master.Walk.At(world.Now));
    }

    private static ItemBonus With(ItemBonus? bonus, int kind, ushort value)
    {
        // An item without options starts from an empty set. Each arm returns a copy, so an item
        // that was given the bench's set isn't altered by a later "rareset".
        bonus ??= new();
        return kind switch
        {
            1 => bonus with { GenGol = value },
            2 => bonus with { MinChub = value },
            3 => bonus with { CheRyuk = value },
            4 => bonus with { SimMek = value },
            5 => bonus with { Life = value },
            6 => bonus with { Mana = value },
            7 => bonus with { Attack = value },
            8 => bonus with { Defence = value },
            _ => throw new InvalidArgumentsException(),
        };
    }

    /// <summary>
    /// Out of range is refused, not clamped: 4 passes, 5 throws.
    /// </summary>
    private static int Quality(int wanted) => wanted is >= 0 and <= BestQuality ? wanted : throw new InvalidArgumentsException();

    /// <summary>
    /// Kept with the player rather than with the hero.
    /// </summary>
    private static Prepared Bench(Hero master) => master.Player.States.Of<Prepared>();

    private sealed class Prepared
    {
        public int? NextQuality { get; set; }

        public ItemBonus? Rare { get; set; }
    }
}
