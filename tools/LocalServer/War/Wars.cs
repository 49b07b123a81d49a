using VQ.Net;

namespace VQ.LocalServer;

/// <summary>The desks of sieges, forts, tournaments and the guild war, and what they share. Game masters begin each by a command.</summary>
public static class Wars
{
    public static void Open(World world, Routes<Hero> routes)
    {
        new SiegeRegistryDesk(world).Open(routes);
        new SiegeDesk(world).Open(routes);
        new CastleDesk(world).Open(routes);
        new FortDesk(world).Open(routes);
        new WarStoreDesk(world).Open(routes);
        new TournamentDesk(world).Open(routes);
        new GuildWarDesk(world).Open(routes);
        new PlayersTournamentDesk(world).Open();
    }

    /// <summary>Registers a game master's command that is a test order as well.</summary>
    /// <param name="usage">The words that may follow, parted by " | ". Any other one changes nothing.</param>
    public static void AddWarCommand(this World world, string name, string usage, Func<Hero, string, bool> carryOut)
    {
        var known = usage.Split(" | ");
        world.Orders.On(name, (hero, arguments) => carryOut(hero, arguments.OneOf(known)));
        world.GameMasters.AddCommand(name, usage, (master, arguments) => master.Report(carryOut(master, arguments.OneOf(known))));
    }

    /// <summary>Offers the way to a war at each entry onto an ordinary map, for as long as the war lasts.</summary>
    public static void OfferWayToWar(this World world, Func<bool> fighting, Action<Hero> offer) => world.Events.Entered += hero =>
    {
        if (fighting() && hero.Place is { IsInstance: false }) offer(hero);
    };

    public static void WriteName(this ByteWriter w, string? name) => w.Str(name, GuildWire.Name);

    /// <summary>Tells the hero what kind of battle this is, and all players in sight the hero's side.</summary>
    public static void SetBattleSide(this Hero hero, byte kind, uint battle, int team, int phase)
    {
        hero.States.Of<BattleSide>().Take(battle, team);
        hero.Write(MP.BATTLE, P.MP_BATTLE_INFO, w =>
        {
            w.U8(0);
            w.U32(battle);
            w.U8(kind);
            w.U8((byte)phase);
            w.Zero(sizeof(uint));
        });
        hero.TellAll(MP.BATTLE, P.MP_BATTLE_CHANGE_OBJECTBATTLE,
            new MSG_DWORD3 { dwObjectID = hero.Id, dwData1 = battle, dwData2 = (uint)team, dwData3 = kind });
    }
}
