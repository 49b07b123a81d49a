/*
 * Seats heroes in titans and keeps clients informed of how each titan looks. RideIn and GetOff
 * begin and end a ride, while Watch, run on each tick, ends rides that can't go on and sends
 * changed looks. Two pieces of state work together: the riders list, which Watch walks, and the
 * Ride kept with the player, which outlasts a change of map so that Entered can seat the hero
 * again. Open must be called first, since it hooks these steps to the world's events.
 */
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>Rides in a titan. Clients send nothing about them, so only orders begin and end one.</summary>
public sealed class TitanRideDesk(World world)
{
    /// <summary>It lasts from map to map, until the player logs out.</summary>
    private sealed class Ride
    {
        /// <summary>
        /// The look that clients were last told of; null means that the player isn't riding.
        /// </summary>
        public TitanLook? Shown;
    }

    /// <summary>
    /// Heroes seated on their present map. Leaving takes a hero out but keeps Shown, which is how
    /// Entered knows that the ride goes on.
    /// </summary>
    private readonly List<Hero> riders = [];

    public static bool Rides(Hero hero) => RideOf(hero).Shown != null;

    public void Open()
    {
        world.Events.FillingHeroRecord += FillHeroRecord;
        world.Events.FillingCharacterRecord += FillCharacterRecord;
        world.Events.Entered += Entered;
        world.Events.Leaving += hero => riders.Remove(hero);
        world.Events.Ticked += _ => Watch();
    }

    public void RideIn(Hero hero, Titan titan)
    {
        // Seating a rider again would put the hero into riders twice.
        if (Rides(hero) || hero.Dead) return;
        var look = Seat(hero, titan);
        hero.TellAll(MP.TITAN, P.MP_TITAN_RIDEIN_ACK, new RawBody(w =>
        {
            w.U32(hero.Id);
            w.U32(hero.Id);
            w.U32(0); // no limit to its time
            titan.Values.ToWire(titan.Paper.Id, riding: true).Write(w);
            look.Write(w);
        }));
    }

    public void GetOff(Hero hero, int reason)
    {
        // The removal doubles as the test: for a hero who isn't in the list, nothing changes and
        // no message goes out.
        if (!riders.Remove(hero)) return;
        RideOf(hero).Shown = null;
        hero.Titan = null;
        hero.ChangePace(world.Now);
        hero.TellAll(MP.TITAN, P.MP_TITAN_GETOFF_ACK, new MSG_DWORD2 { dwObjectID = hero.Id, dwData1 = hero.Id, dwData2 = reason });
    }

    public static void Tell(Hero hero, int protocol, IWireStruct record) => hero.Send(MP.TITAN, protocol, new RawBody(w =>
    {
        w.U32(hero.Id);
        record.Write(w);
    }));

    private static Ride RideOf(Hero hero) => hero.Player.States.Of<Ride>();

    private static byte[] Bytes(Action<ByteWriter> write)
    {
        var bytes = new ByteWriter();
        write(bytes);
        return bytes.ToArray();
    }

    private static void FillHeroRecord(Hero hero, SEND_HERO_TOTALINFO record)
    {
        foreach (var item in hero.Items.In(Slots.Titan))
            record.ItemTotalInfo.TitanWearedItem[item.Position - Slots.Titan.Start] = item.ToWire();
        (record.TitanNum, record.TitanEndrncNum) = record.AddableInfo.AddTitanRecords(hero.Character.Items, Rides(hero));
    }

    private static void FillCharacterRecord(Hero hero, SEND_CHARACTER_TOTALINFO record)
    {
        if (RideOf(hero).Shown is not { } look) return;
        record.bInTitan = 1;
        record.AddableInfo.Add(AddableInfoKind.TitanAppearanceInfo, Bytes(look.Write));
    }

    private static void ShowLook(Hero hero, TitanLook look) =>
        hero.TellAll(MP.ITEM, P.MP_ITEM_TITAN_APPEARANCE_CHANGE, new RawBody(w =>
        {
            w.U32(hero.Id);
            w.U32(hero.Id);
            look.Write(w);
        }));

    private TitanLook Seat(Hero hero, Titan titan)
    {
        riders.Add(hero);
        hero.Titan = titan;
        hero.ChangePace(world.Now);
        return RideOf(hero).Shown = titan.Look();
    }

    private void Entered(Hero hero)
    {
        // A ride carried over from another map ends quietly here. The hero isn't back in riders
        // yet, so GetOff would return at once.
        if (Titan.Of(hero) is not { } titan)
        {
            RideOf(hero).Shown = null;
            return;
        }
        Tell(hero, P.MP_TITAN_STATINFO, titan.Stats());
        if (Rides(hero)) ShowLook(hero, Seat(hero, titan));
    }

    // Equipment is taken off by an ordinary item move, which does not tell the titan.
    private void Watch()
    {
        // Runs backwards because GetOff removes the entry at i; the entries still to come keep
        // their index.
        for (var i = riders.Count - 1; i >= 0; i--)
        {
            var hero = riders[i];
            if (hero.Dead || Titan.Of(hero) is not { } titan) GetOff(hero, TitanWorkshop.MasterLifeRate);
            else if (titan.Values.Fuel == 0) GetOff(hero, TitanWorkshop.ExhaustFuel);
            else if (!titan.Look().SameAs(RideOf(hero).Shown))
            {
                // Shown is renewed as the look goes out, so the next tick stays silent unless the
                // look changes again.
                hero.Titan = titan;
                ShowLook(hero, RideOf(hero).Shown = titan.Look());
                Tell(hero, P.MP_TITAN_STATINFO, titan.Stats());
            }
        }
    }
}
