/*
 * Lets an order or a game master's command equip a hero with a titan and try it out. Both ways
 * lead to Obey, which looks up the hero's titan afresh and picks the action from the first word.
 * Items are changed through an Exchange, and Deliver commits it before the client hears of them;
 * riding itself is left to TitanRideDesk.
 */
using VQ.Data;
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>
/// Titans are closed to players. To see one, an order or a game master's word stands in for what a client cannot ask:
/// "titan give | goods | recall | ride | fuel N | off [REASON]".
/// </summary>
public sealed class TitanOrders(World world, TitanRideDesk rides)
{
    private const int Paper = 45_000, FirstPart = 45_010, Parts = 4, IronOre = 50_070, SilverOre = 50_071, RawJade = 50_402;
    private const uint WornDown = 4_000_000;

    private static readonly int[] gear = [45_080, 45_580, 46_080, 45_600, 45_700, 45_800, 45_900];

    public void Open()
    {
        world.Orders.On("titan", Obey);
        world.GameMasters.AddCommand("titan", "give | goods | recall | ride | fuel N | off [REASON]", Obey);
    }

    /// <summary>
    /// False means that nothing was committed and nothing sent, so callers must not go on to
    /// announce the items.
    /// </summary>
    private static bool Deliver(Hero hero, Exchange exchange)
    {
        if (!exchange.Commit()) return false;
        // The only answer that puts items into any slot without a chat line.
        hero.Send(MP.TITAN, P.MP_ITEM_TITANUPGRADE_ACK, ItemWire.Obtained(hero, exchange.Changed));
        return true;
    }

    private static void GiveGoods(Hero hero)
    {
        var exchange = hero.Items.Exchange().Give(IronOre, 60).Give(SilverOre, 30).Give(RawJade, 2);
        // Four parts, of the kinds 45,010 to 45,013.
        for (var i = 0; i < Parts; i++) exchange.Give(FirstPart + i);
        Deliver(hero, exchange);
    }

    private static void SetFuel(Hero hero, Titan titan, uint fuel)
    {
        // Limited to what the titan holds, and the client is told the limited amount: with room
        // for 1,000, an order for 5,000 sets and reports 1,000.
        fuel = Math.Min(fuel, titan.MostFuel);
        titan.Change(titan.Values with { Fuel = fuel });
        hero.Reply(MP.TITAN, P.MP_TITAN_FUEL_ACK, fuel);
    }

    /// <summary>
    /// "recall", "ride" and "fuel" need a registered titan; without one they fall through to the
    /// default and fail like an unknown word. "off" works without a titan.
    /// </summary>
    private void Obey(Hero hero, CommandArguments arguments)
    {
        var titan = Titan.Of(hero);
        switch (arguments.Text(0))
        {
            case "give": Give(hero); break;
            case "goods": GiveGoods(hero); break;
            case "recall" when titan != null:
                hero.TellAll(MP.TITAN, P.MP_TITAN_RECALL_ACK, new MSGBASE(hero.Id));
                break;
            case "ride" when titan != null: rides.RideIn(hero, titan); break;
            case "fuel" when titan != null: SetFuel(hero, titan, arguments.Number<uint>(1)); break;
            case "off": rides.GetOff(hero, arguments.Int(1, TitanWorkshop.FromUser)); break;
            default: throw new InvalidArgumentsException();
        }
    }

    /// <summary>Gives the hero a registered titan with full fuel and all its equipment, of which the helmet is worn down.</summary>
    private void Give(Hero hero)
    {
        var exchange = hero.Items.Exchange();
        // Prefers the titan that is registered to the hero, then any titan paper they carry, and
        // only then makes a new one. Repeating the order thus renews the same paper.
        var paper = Titan.Of(hero)?.Paper ?? hero.Items.All.FirstOrDefault(item => item.Titan != null);
        if (world.GameData.Item(paper?.Kind ?? Paper) is not { } called) return;
        var values = TitanValues.New(world.GameData, called, hero.Id);
        if (paper == null) exchange.Give(Item.New(Paper) with { Titan = values });
        else exchange.Replace(paper with { Titan = values });
        foreach (var kind in gear)
        {
            // A kind that is missing from the tables is looked up as 0, and a negative position
            // means that it can't be worn.
            var position = ItemRules.TitanWearPosition(world.GameData.Item(kind)?.Kind ?? 0);
            var endurance = position == Slots.Titan.Start ? WornDown : TitanWorkshop.FullEndurance;
            // A slot that is taken keeps its item, worn down or not.
            if (position >= 0 && exchange.At(position) == null) exchange.Put(Item.New(kind, 0) with { Endurance = endurance }, position);
        }
        // Looked up again, because the paper's id for the messages below is that of the item now
        // in the bag.
        if (!Deliver(hero, exchange) || Titan.Of(hero) is not { } titan) return;

        // The titan is announced first, then the equipment in its slots, and last the stats, which
        // count that equipment.
        TitanRideDesk.Tell(hero, P.MP_TITAN_ADDNEW_FROMITEM, values.ToWire(titan.Paper.Id, TitanRideDesk.Rides(hero)));
        foreach (var part in hero.Items.In(Slots.Titan)) TitanRideDesk.Tell(hero, P.MP_TITAN_ADDNEW_EQUIP_FROMITEM, part.EnduranceRecord());
        TitanRideDesk.Tell(hero, P.MP_TITAN_STATINFO, titan.Stats());
    }
}
