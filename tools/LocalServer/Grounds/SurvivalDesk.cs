/*
 * Runs survival bouts, one for each arena place, and so one for each channel. BoutOf creates a
 * bout when it is first needed, and the game masters' requests, the attack rule and the greeting
 * on arrival all go through it. Each tick advances every bout and then sends its bystanders out
 * through Leave, which also serves heroes who ask to go. The item limit is shared by all arenas.
 */
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>The survival arena. Any hero may enter between two bouts; a game master in the arena begins one.</summary>
public sealed class SurvivalDesk(World world)
{
    /// <summary>The arena's map. No duel or party war can be agreed there.</summary>
    public const int Arena = 42;

    private const uint WayOut = 1065, Rival = 30003;

    private readonly Dictionary<Place, SurvivalBout> bouts = [];
    private uint itemLimit = 5;

    public void Open(Routes<Hero> routes)
    {
        routes.On<MSGBASE>(MP.SURVIVAL, P.MP_SURVIVAL_LEAVE_SYN, (hero, _) => Leave(hero));
        var masters = world.GameMasters;
        masters.On<MSGBASE>(P.MP_SURVIVAL_READY_SYN, (master, _) => Begin(master), MP.SURVIVAL);
        masters.On<MSGBASE>(P.MP_SURVIVAL_STOP_SYN, (master, _) => Stop(master), MP.SURVIVAL);
        masters.On<MSGBASE>(P.MP_SURVIVAL_MAPOFF_SYN, (master, _) => BoutOf(master)?.SendHome(), MP.SURVIVAL);
        masters.On<MSG_DWORD>(P.MP_SURVIVAL_ITEMUSINGCOUNT_SET, (master, request) => SetLimit(master, request.dwData), MP.SURVIVAL);
        masters.AddCommand("survival", "start | stop",
            (master, arguments) => master.Report(arguments.OneOf("start", "stop") == "stop" ? Stop(master) : Begin(master)));

        // A null keeps the hero out. An arena that has no bout yet counts as not running, so it is
        // open.
        world.EntranceRules.Add(Arena, (_, map, channel) => bouts.GetValueOrDefault(world.Place(map, channel)) is { Running: true }
            ? null
            : world.Place(map, channel));
        world.AttackRules.Add((striker, target) => BoutOf(striker)?.Judge(striker, target) ?? Verdict.NotApplicable);
        world.Events.Entered += hero => BoutOf(hero)?.Welcome(hero, itemLimit);
        world.Events.Ticked += now =>
        {
            foreach (var bout in bouts.Values)
            {
                bout.Tick(now);
                // Bystanders comes after the tick, which has just dropped the fallen from the
                // fighters. It is an array, so heroes can leave the arena during the loop. BoutOf
                // finds the existing entry for them and doesn't change the dictionary that is
                // being enumerated.
                foreach (var hero in bout.Bystanders) Leave(hero);
            }
        };
        world.Orders.On("survivor", (hero, _) => world.StandIns.Bring(Rival, "Survivor", hero).Hero!.Hurt(uint.MaxValue));
    }

    private SurvivalBout? BoutOf(Hero hero)
    {
        // Null means that the hero is not in an arena, or that the map data has no way out;
        // callers then treat the hero as not taking part.
        if (hero.Place is not { Map.Number: Arena } arena || world.Atlas.FindPortal(WayOut) is not { } home) return null;
        if (!bouts.TryGetValue(arena, out var bout)) bouts.Add(arena, bout = new(arena, home.To.Number));
        return bout;
    }

    private bool Begin(Hero master) => Answer(master, BoutOf(master)?.Begin() == true, P.MP_SURVIVAL_READY_NACK);

    // A game master who has fallen in the arena rises outside, on the same channel.
    private bool Stop(Hero master)
    {
        // Without a bout on this channel, the default pair has a null value and the request is
        // refused.
        var bout = bouts.FirstOrDefault(bout => bout.Key.Channel == master.Place?.Channel).Value;
        return Answer(master, bout?.Stop() == true, P.MP_SURVIVAL_STOP_NACK);
    }

    private static bool Answer(Hero master, bool done, int refusal)
    {
        // Only a refusal is sent here, since the bout itself tells the whole arena of a success.
        if (!done) master.Send(MP.SURVIVAL, refusal, new MSGBASE(master.Id));
        return done;
    }

    private void SetLimit(Hero master, uint limit)
    {
        itemLimit = limit;
        // Welcome repeats the new limit to those already in an arena; others receive it on
        // arrival.
        foreach (var hero in world.Heroes) BoutOf(hero)?.Welcome(hero, limit);
        master.Report(true);
    }

    private void Leave(Hero hero)
    {
        if (BoutOf(hero) == null)
        {
            hero.Send(MP.USERCONN, P.MP_USERCONN_GAMEIN_NACK, new MSGBASE());
            return;
        }
        var home = world.Atlas.FindPortal(WayOut)!;
        // The fallen are revived with full life before the journey, so nobody arrives at home
        // dead.
        if (hero.Dead) hero.Revive(hero.MaxLife, world.Now);
        hero.Player.Travel(world.Place(home.To, hero.Place!.Channel), home.Arrival);
    }
}
