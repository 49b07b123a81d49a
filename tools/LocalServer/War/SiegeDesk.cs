/*
 * Runs the castle siege, from the proclamation to the closing of the map. Open ties client
 * requests, game master commands and world events to the methods below; Start opens the instance
 * with its gates, Enter sends heroes there with a Ticket, and Welcome gives them their side on
 * arrival. Tick then removes broken gates and watches the engraving and the clock. A finished
 * engraving leads through Conquer to End, which a timeout or a command reaches directly. The
 * WarBook holds the state and the guild lists, while ground, gates and engraving live only here.
 */
using System.Numerics;
using VQ.Data;
using VQ.Net;
using static VQ.Net.SiegeWarSession;

namespace VQ.LocalServer;

/// <summary>The siege itself: attackers break the gate, and the master who engraves the seal takes the castle, which ends it.</summary>
public sealed class SiegeDesk(World world)
{
    private const uint Castle = 20, Battle = 1, Began = 0, Succeeded = 1, Cancelled = 1, Interrupted = 3, FlankEntry = 1;
    private const long Length = 3_600_000, TimeToLeave = 5_000; // ms
    private const int SealKind = 16;

    private readonly List<CastleGate> gates = [];
    /// <summary>
    /// Stays set after End until the map is deserted, and blocks a new proclamation or start until
    /// then.
    /// </summary>
    private Place? ground;
    private Engraving? engraving;
    private long until;

    private WarBook Book => WarBook.Of(world);

    /// <summary>
    /// False in the time between End and the closing of the map, when the ground is still set but
    /// the state has moved on.
    /// </summary>
    private bool Fighting => ground != null && Book.SiegeState == StateSiegeWar;

    public void Open(Routes<Hero> routes)
    {
        // A battle doesn't outlast the server; its registrations do.
        if (Book.SiegeState == StateSiegeWar) Book.SiegeState = StateBeforeSiegeWar;
        routes.On<MSG_DWORD3>(MP.SIEGEWAR, P.MP_SIEGEWAR_MOVEIN_SYN, (hero, request) =>
        {
            var fights = request.dwData2 != Observers;
            // Only noted here; Enter reads it when the join request follows.
            hero.Player.States.Of<Ticket>().AtFlank = request.dwData2 == FlankEntry;
            hero.Numbers(MP.SIEGEWAR, MayEnter(hero, fights) ? P.MP_SIEGEWAR_MOVEIN_ACK : P.MP_SIEGEWAR_MOVEIN_NACK, fights ? 1u : 0);
        });
        routes.On<MSGBASE>(MP.SIEGEWAR, P.MP_SIEGEWAR_BATTLEJOIN_SYN, (hero, _) => Enter(hero, fights: true));
        routes.On<MSGBASE>(MP.SIEGEWAR, P.MP_SIEGEWAR_OBSERVERJOIN_SYN, (hero, _) => Enter(hero, fights: false));
        routes.On<MSGBASE>(MP.SIEGEWAR, P.MP_SIEGEWAR_LEAVE_SYN, (hero, _) => world.AnswerLeaveRequest(hero, hero.Place == ground));
        routes.On<MSGBASE>(MP.SIEGEWAR, P.MP_SIEGEWAR_ENGRAVE_SYN, (hero, _) => Engrave(hero));
        routes.On<MSGBASE>(MP.SIEGEWAR, P.MP_SIEGEWAR_ENGRAVE_CANCEL, (hero, _) =>
        {
            if (engraving?.Hero == hero) StopEngraving(Cancelled);
        });
        new RestraintDesk(world, hero => Fighting && hero.Place == ground).Open(routes);
        world.GameMasters.On<MSG_DWORD>(P.MP_SIEGEWAR_CHEAT, (master, request) => master.Report(request.dwData switch
        {
            StateProclamation => Proclaim(),
            StateBefore or StateAcceptance or StateBeforeSiegeWar => ground == null && Announce(request.dwData),
            StateSiegeWar => Start(),
            StateEndSiegeWar => End(),
            _ => false,
        }), MP.SIEGEWAR);
        world.AddWarCommand("siege", "open | start | breach | engraved | end", (_, word) => word switch
        {
            "open" => Proclaim(),
            "start" => Start(),
            "breach" => Breach(),
            "engraved" => engraving?.Hasten() == true,
            "end" => End(),
            _ => throw new InvalidArgumentsException(),
        });
        world.AttackRules.Add((striker, target) =>
            striker.Place != ground ? Verdict.NotApplicable : Fighting ? BattleSide.Judge(striker, target) : Verdict.Forbidden);
        world.Events.FillingCharacterRecord += BattleSide.FillCharacterRecord;
        world.Events.Entered += Welcome;
        world.Events.Ticked += Tick;
    }

    private static uint Packed(DateTime day, int hour) => PackedDate.Of(day.Date.AddHours(hour)).Bits;

    /// <summary>
    /// The holder's guild is looked up first, so it defends even if it is among the attackers as
    /// well.
    /// </summary>
    private int TeamOf(Hero hero) => hero.Guild()?.Id is not { } guild ? Observers
        : guild == Book.Castle.Guild || Book.Defenders.Contains(guild) ? Defenders
        : Book.Attackers.Contains(guild) ? Attackers : Observers;

    private bool MayEnter(Hero hero, bool fights) =>
        Fighting && hero is { Dead: false, Place.IsInstance: false, Map.Number: WarBook.CastleTown }
            && (!fights || TeamOf(hero) != Observers);

    private bool Announce(uint state)
    {
        Book.SiegeState = state;
        world.Heroes.Numbers(MP.SIEGEWAR, P.MP_SIEGEWAR_CHANGESTATE, state);
        return true;
    }

    private bool Proclaim()
    {
        if (ground != null) return false;
        Book.RegistTime = Packed(DateTime.Now, 0);
        // A siege time already in the book is kept. Otherwise it becomes 20:00 on the sixth day
        // from today: a proclamation on the 1st at 15:30 gives the 7th.
        if (Book.SiegeTime == 0) Book.SiegeTime = Packed(DateTime.Now.AddDays(6), 20);
        return Announce(StateProclamation);
    }

    private bool Start()
    {
        if (ground != null || world.Atlas.Find(Castle) is not { } map) return false;
        ground = world.OpenInstance(map, 0, takesBack: true);
        until = world.Now + Length;
        foreach (var cells in world.GameData.Rows("CastleGateList"))
        {
            var row = new CastleGateRow(cells);
            if (row.MapNum != Castle) continue;
            gates.Add(new(row, Book.GateLevel) { Walk = Walk.Standing(new(row.X, row.Z)) });
            ground.Enter(gates[^1], world.Now);
        }
        // Comes last, because Fighting turns true here, and by now the ground, the deadline and
        // the gates are in place.
        return Announce(StateSiegeWar);
    }

    private bool Breach()
    {
        foreach (var gate in gates) gate.Break();
        return Fighting;
    }

    private void Enter(Hero hero, bool fights)
    {
        if (!MayEnter(hero, fights))
        {
            hero.Send(MP.USERCONN, P.MP_USERCONN_GAMEIN_NACK, new MSGBASE());
            return;
        }
        var ticket = hero.Player.States.Of<Ticket>();
        // Must be set before Travel, because Welcome reads the ticket on arrival.
        ticket.Team = fights ? TeamOf(hero) : Observers;
        // The defenders stand so far behind the gate that it isn't between them and the camera.
        var camp = ticket.Team == Defenders ? new Vector2(-400, 1_900) : new Vector2(0, -800);
        // An attacker with AtFlank set lands at the map's start plus (1100, -800); watchers use
        // the same camp.
        hero.Player.Travel(ground!, ground!.Map.Start + camp + (ticket.AtFlank ? new Vector2(1_100, 0) : default));
    }

    private void Welcome(Hero hero)
    {
        if (hero.Place != ground) return;
        var team = hero.Player.States.Of<Ticket>().Team ??= TeamOf(hero); // null for a hero who comes back after a lost connection
        // The holder goes first and is counted with the defenders. With holder 7, defender 9 and
        // attackers 4 and 5, the message carries the team, 2, 2 and then 7, 9, 4, 5.
        uint[] defenders = [Book.Castle.Guild, .. Book.Defenders];
        hero.SetBattleSide(PartyBattleKind.Siege, Battle, team, BattlePhase.Fight);
        hero.Write(MP.BATTLE, P.MP_BATTLE_SIEGEWAR_BATTLEINFO, w =>
        {
            w.U16Array([(ushort)team, (ushort)defenders.Length, (ushort)Book.Attackers.Count], 3);
            foreach (var guild in defenders.Concat(Book.Attackers)) w.U32(guild);
        });
        if (Fighting) hero.Write(MP.SIEGEWAR, P.MP_SIEGEWAR_BATTLEJOIN_ACK, WriteField);
    }

    private void WriteField(ByteWriter w)
    {
        w.U32((uint)Math.Max(0, until - world.Now));
        w.WriteName(Book.Castle.Holder(world)?.Name);
        w.U8((byte)gates.Count);
        foreach (var gate in gates)
        {
            w.U32Array([gate.Id, gate.Life, gate.Shield], 3);
            w.U8((byte)gate.Level);
        }
    }

    /// <summary>
    /// The first failed check names the error. Gates count until Tick has removed them, so
    /// engraving opens only when the list is empty. With nobody near, All is true for the empty
    /// sequence and yields ErrError, so a seal must be close by.
    /// </summary>
    private uint Objection(Hero hero) =>
        !Fighting || hero.Place != ground ? ErrNoSiegeWarTime
        : BattleSide.Of(hero) != Attackers ? ErrObserver
        : hero.GuildAs(GuildSession.Master) is not { } guild ? ErrNoGuildMaster
        : guild.Level < GuildSession.MaxLevel ? ErrNoPerfectGuild
        : gates.Count > 0 ? ErrNoBaseVillage
        : engraving != null ? ErrOtherPlayerEngrave
        : hero.Dead || hero.PeopleNear().All(person => person.Kind != SealKind) ? ErrError : ErrNoError;

    private void Engrave(Hero hero)
    {
        if (Objection(hero) is not ErrNoError and uint error)
        {
            hero.Numbers(MP.SIEGEWAR, P.MP_SIEGEWAR_ENGRAVE_NACK, error);
            return;
        }
        engraving = new(hero, EngraveTime);
        ground!.Heroes.Numbers(MP.SIEGEWAR, P.MP_SIEGEWAR_ENGRAVE_ACK, Began, hero.Id);
        foreach (var witness in ground.Heroes)
            witness.Write(MP.SIEGEWAR, P.MP_SIEGEWAR_ENGRAVE_START, w =>
            {
                w.WriteName(hero.Character.Name);
                w.WriteName(hero.Guild()!.Name);
            });
    }

    private void StopEngraving(uint reason)
    {
        if (engraving != null) ground!.Heroes.Numbers(MP.SIEGEWAR, P.MP_SIEGEWAR_ENGRAVE_CANCEL, engraving.Hero.Id, reason);
        engraving = null;
    }

    private void Tick(long now)
    {
        if (ground == null) return;
        if (!Fighting)
        {
            // The map closes when it is deserted, not at a deadline. Until then, those still there
            // are told to return, again after each TimeToLeave.
            if (world.CloseIfDeserted(ground)) ground = null;
            else if (now >= until)
            {
                until = now + TimeToLeave;
                ground.Heroes.Numbers(MP.SIEGEWAR, P.MP_SIEGEWAR_RETURNTOMAP, WarBook.CastleTown);
            }
            return;
        }
        // Find takes the first broken gate, so several broken at once, as after Breach, go in
        // successive ticks.
        if (gates.Find(gate => gate.Dead) is { } broken)
        {
            gates.Remove(broken);
            ground.Leave(broken);
            ground.Heroes.Numbers(MP.SIEGEWAR, P.MP_SIEGEWAR_CASTLEGATE_DELETE, broken.Id);
        }
        // Broken comes before Done, since Conquer relies on an engraver who is still in the guild.
        // Done comes before the clock, so an engraving completed in the last tick still takes the
        // castle.
        if (engraving is { Broken: true }) StopEngraving(Interrupted);
        if (engraving is { Done: true }) Conquer(engraving.Hero);
        else if (now >= until) End();
    }

    private void Conquer(Hero master)
    {
        var guild = master.Guild()!;
        // Cleared first, so that StopEngraving inside End has nothing to announce as interrupted.
        engraving = null;
        // Must be written before TellTown, which reads the holder, and before End, where the
        // castle's Reward runs.
        Book.Castle.Guild = guild.Id;
        // Only a conquest resets the gate; when the time runs out, its level stays.
        Book.GateLevel = 0;
        ground!.Heroes.Numbers(MP.SIEGEWAR, P.MP_SIEGEWAR_ENGRAVE_ACK, Succeeded, master.Id);
        foreach (var hero in world.Heroes) hero.Write(MP.SIEGEWAR, P.MP_SIEGEWAR_SUCCESS_SIEGEWAR, w => w.WriteName(guild.Name));
        CastleDesk.TellTown(world);
        End();
    }

    private bool End()
    {
        if (!Fighting) return false;
        StopEngraving(Interrupted);
        foreach (var gate in gates) ground!.Leave(gate);
        gates.Clear();
        Book.Attackers.Clear();
        Book.Proposals.Clear();
        Book.Defenders.Clear();
        // Zero lets the next Proclaim choose a new time.
        Book.SiegeTime = 0;
        Book.Castle.Reward(world);
        until = world.Now + TimeToLeave;
        return Announce(StateEndSiegeWar);
    }

    /// <summary>
    /// Kept in the player's states, so that what Enter writes before the journey is there for
    /// Welcome after it. Team is null until one of them sets it.
    /// </summary>
    private sealed class Ticket
    {
        public int? Team { get; set; }
        public bool AtFlank { get; set; }
    }
}
