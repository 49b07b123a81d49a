using VQ.Net;

namespace VQ.LocalServer;

/// <summary>The desks of sieges, forts, tournaments and the guild war, and what they share. A game master's word begins each.</summary>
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

    /// <summary>A game master's word that is a test order as well.</summary>
    public static void WarWord(this World world, string name, string usage, Func<Hero, string, bool> carryOut)
    {
        world.Orders.On(name, (hero, words) => carryOut(hero, words.Text(0)));
        world.GameMasters.Word(name, usage, (master, words) => master.Report(carryOut(master, words.Text(0))));
    }

    public static void Write(this Hero hero, int category, int protocol, Action<ByteWriter> body, ushort key = 0) =>
        hero.Player.Peer.Send(category, protocol, new Answer(w =>
        {
            w.U32(hero.Id);
            body(w);
        }), key);

    public static void Numbers(this Hero hero, int category, int protocol, params uint[] numbers) =>
        hero.Write(category, protocol, w => w.U32Array(numbers, numbers.Length));

    public static void Numbers(this IEnumerable<Hero> heroes, int category, int protocol, params uint[] numbers)
    {
        foreach (var hero in heroes) hero.Numbers(category, protocol, numbers);
    }

    public static void Name(this ByteWriter w, string? name) => w.Str(name, GuildWire.Name);

    /// <summary>Tells him what kind of battle he stands in, and everybody on which side.</summary>
    public static void Enlist(this Hero hero, byte kind, uint battle, int team, int phase)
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

/// <summary>A hero's side on the map that he stands on.</summary>
public sealed class BattleSide
{
    public const int Watching = SiegeWarSession.Observers;

    public uint Battle { get; private set; }

    public int Team { get; private set; } = Watching;

    public static int Of(Hero hero) => hero.States.Of<BattleSide>().Team;

    public static Verdict Judge(Hero striker, Hero target) =>
        Of(striker) != Watching && Of(target) != Watching && Of(striker) != Of(target) ? Verdict.Sport : Verdict.Forbidden;

    public static void Introduce(Hero hero, SEND_CHARACTER_TOTALINFO record)
    {
        if (hero.States.Of<BattleSide>() is not { Battle: not 0 } side) return;
        record.BaseObjectInfo.BattleID = side.Battle;
        record.BaseObjectInfo.BattleTeam = (byte)side.Team;
    }

    public void Take(uint battle, int team)
    {
        Battle = battle;
        Team = team;
    }
}
