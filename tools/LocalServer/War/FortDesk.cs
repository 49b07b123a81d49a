/*
 * Runs the fort war on an instance of its own, from a war command to the closing of the map. Start
 * opens the ground and describes the war to all players; heroes then travel there and engrave
 * seals, one engraving at a time. Tick breaks off or completes the engraving, and Conquer writes
 * the engraver's guild into the WarBook at once, so a later engraver can still replace it. End
 * settles the reward for the holding and leaves a short time before Tick closes the instance.
 */
using System.Numerics;
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>The war for the fort: the guild whose member engraved one of its three seals last holds it when the time is up.</summary>
public sealed class FortDesk(World world)
{
    private const ushort Fort = 26;
    private const uint Channel = 1; // the first
    private const int Seconds = 30;
    private const long Length = 1_800_000, TimeToLeave = 5_000; // ms
    private const float Reach = 1_000; // cm
    private const uint NoGuild = 0, Taken = 1, NoWar = 2, HeldAlready = 3, TooFar = 4;

    private static readonly Vector2[] seals = [new(0, 700), new(-700, -300), new(700, -300)]; // from the middle

    /// <summary>
    /// Set from Start until Tick closes the instance, so it outlives the fighting by TimeToLeave.
    /// While fighting is true it is not null, which the handlers rely on.
    /// </summary>
    private Place? ground;
    private Engraving? engraving;
    private bool fighting, masked;
    /// <summary>
    /// The end of the war while fighting, afterwards the moment when the map closes, both on the
    /// world's clock.
    /// </summary>
    private long until;

    private WarBook.Holding Holding => WarBook.Of(world).Fort;

    public void Open(Routes<Hero> routes)
    {
        routes.On<MSG_NAME_DWORD2>(MP.MOVE, P.MP_MOVE_RECONN_SYN, (hero, request) =>
        {
            // Clients count the announced channel from 0 or from 1.
            var named = request.dwData1 == Fort
                && (request.dwData2 == Channel + 1 || request.dwData2 == Channel && !world.Options.QuirksMode);
            if (fighting && named && hero is { Dead: false, Place.IsInstance: false })
                hero.Player.Travel(ground!, ground!.Map.Start);
            else hero.Numbers(MP.MOVE, P.MP_MOVE_RECONN_NACK, 0);
        });
        // The seals are the only NPCs there, and only clients have them. The distance is checked at the engraving.
        routes.Divert<MSG_DWORD2>(MP.NPC, P.MP_NPC_SPEECH_SYN, (hero, _) => hero.Place == ground,
            (hero, request) => hero.Send(MP.NPC, P.MP_NPC_SPEECH_ACK, request));
        routes.OnPacket(MP.FORTWAR, P.MP_FORTWAR_ENGRAVE_START_SYN,
            (hero, p) => Engrave(hero, p.CyptKey - FortWarSession.SymbolUniqueStart));
        routes.On<MSGBASE>(MP.FORTWAR, P.MP_FORTWAR_ENGRAVE_CANCEL_SYN, (hero, _) =>
        {
            if (engraving?.Hero == hero) StopEngraving(P.MP_FORTWAR_ENGRAVE_CANCEL_ACK);
        });
        world.AddWarCommand("fortwar", "soon | start | masked | engraved | end", (_, word) => word switch
        {
            "soon" => Warn(),
            "start" or "masked" => Start(masks: word == "masked"),
            "engraved" => engraving?.Hasten() == true,
            "end" => End(),
            _ => throw new InvalidArgumentsException(),
        });
        // Two heroes without a guild compare as equal here and may not fight each other.
        world.AttackRules.Add((striker, target) =>
            striker.Place != ground ? Verdict.NotApplicable
            : fighting && striker.Guild() != target.Guild() ? Verdict.AllowedInContest
            : Verdict.Forbidden);
        world.Events.Entered += hero =>
        {
            if (fighting && hero.Place == ground) Describe(hero, P.MP_FORTWAR_ING);
            if (WarBook.Of(world).Taxing(hero) == Holding) TellTax(hero);
        };
        world.OfferWayToWar(() => fighting, hero => Describe(hero, P.MP_FORTWAR_START));
        world.Events.Ticked += Tick;
    }

    /// <summary>Tells all players in the fort's town which tax they pay there from now on.</summary>
    public static void TellTown(World world)
    {
        foreach (var hero in world.Heroes.Where(hero => hero.Map.Number == WarBook.FortTown)) TellTax(hero);
    }

    private static void TellTax(Hero hero) => hero.Numbers(MP.FORTWAR, P.MP_FORTWAR_INFO, FortWarSession.FortWare1,
        WarBook.Of(hero.World).Fort.Holder(hero.World) == null ? 0 : WarBook.FortTax);

    private bool Warn()
    {
        foreach (var hero in world.Heroes)
            hero.Send(MP.FORTWAR, P.MP_FORTWAR_START_BEFORE10MIN, new FortWarStart { dwObjectID = hero.Id, Map = Fort });
        return true;
    }

    /// <param name="masks">Whether all players on the map are shown with the same name.</param>
    private bool Start(bool masks)
    {
        // A second war can't begin while the last one's map is still open, even in the seconds
        // after its end.
        if (ground != null || world.Atlas.Find(Fort) is not { } map) return false;
        masked = masks;
        // The ground and the deadline must be set before the loop below, since Describe reads
        // both.
        ground = world.OpenInstance(map, 0, takesBack: true);
        until = world.Now + Length;
        foreach (var hero in world.Heroes) Describe(hero, P.MP_FORTWAR_START);
        return fighting = true;
    }

    private void Describe(Hero hero, int protocol)
    {
        var war = new FortWarStart { dwObjectID = hero.Id, Map = Fort, Channel = Channel, Guild = Holding.Guild };
        // Whole seconds, never below zero: 90,500 ms left are sent as 90.
        war.Time = (uint)(Math.Max(0, until - world.Now) / 1000);
        war.Master = Holding.Holder(world)?.Name ?? "";
        war.Custom = masked ? 1u : 0;
        war.Nick = "???";
        // Coordinates lie in pairs: seal 1 fills Pos[2] and Pos[3].
        foreach (var (i, seal) in seals.Index())
        {
            (ground!.Map.Start + seal).CopyTo(war.Pos, 2 * i);
            war.Npc[i] = "ตราป้อม";
        }
        hero.Send(MP.FORTWAR, protocol, war);
    }

    /// <summary>
    /// Checks run in order and the first that fails gives the reason. The cast turns a negative
    /// seal into a huge number, so one comparison covers both ends of the array before seals is
    /// indexed; -1 and 3 are both answered with TooFar.
    /// </summary>
    private uint? Objection(Hero hero, int seal) =>
        !fighting || hero.Place != ground ? NoWar
        : hero.Guild() is not { } guild ? NoGuild
        : guild.Id == Holding.Guild ? HeldAlready
        : engraving != null ? Taken
        : hero.Dead || (uint)seal >= seals.Length || Vector2.Distance(hero.Walk.At(world.Now), ground!.Map.Start + seals[seal]) > Reach
            ? TooFar
        : null;

    private void Engrave(Hero hero, int seal)
    {
        if (Objection(hero, seal) is { } why)
        {
            hero.Numbers(MP.FORTWAR, P.MP_FORTWAR_ENGRAVE_START_NACK, why);
            return;
        }
        engraving = new(hero, Seconds);
        ground!.Heroes.Numbers(MP.FORTWAR, P.MP_FORTWAR_ENGRAVE_START_ACK, hero.Id, Seconds);
    }

    private void StopEngraving(int protocol)
    {
        if (engraving != null) ground!.Heroes.Numbers(MP.FORTWAR, protocol, engraving.Hero.Id);
        engraving = null;
    }

    private void Tick(long now)
    {
        if (ground == null) return;
        // Broken goes first: an engraver who has died or left the guild must not conquer, even if
        // the engraving's time is up in the same tick. Conquer also relies on this for a guild
        // that isn't null.
        if (engraving is { Broken: true }) StopEngraving(P.MP_FORTWAR_ENGRAVE_FAIL);
        if (engraving is { Done: true }) Conquer(engraving.Hero);
        // Two deadlines pass here. At the first, End returns true and moves the deadline five
        // seconds on; at the second it returns false because the fighting is over, and the map
        // closes. A war begun at 0 ends at 1,800,000 and its map closes at 1,805,000.
        if (now < until || End()) return;
        world.CloseInstance(ground);
        ground = null;
    }

    private void Conquer(Hero engraver)
    {
        var guild = engraver.Guild()!;
        engraving = null;
        Holding.Guild = guild.Id;
        TellTown(world);
        foreach (var hero in ground!.Heroes)
            hero.Write(MP.FORTWAR, P.MP_FORTWAR_ENGRAVE_SUCESS, w =>
            {
                w.WriteName(guild.Name);
                w.U32(engraver.Id);
            }, key: (ushort)guild.Id);
    }

    private bool End()
    {
        if (!fighting) return false;
        fighting = false;
        StopEngraving(P.MP_FORTWAR_ENGRAVE_FAIL);
        Holding.Reward(world);
        until = world.Now + TimeToLeave;
        world.Heroes.Numbers(MP.FORTWAR, P.MP_FORTWAR_END, Fort);
        return true;
    }
}
