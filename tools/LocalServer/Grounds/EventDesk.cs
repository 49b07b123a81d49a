/*
 * Invites heroes to one court and runs the match held there. Invite stores a team number in the
 * hero's state and tells the client to leave its map; when the client asks to enter, Enter opens
 * the court if needed, registers the team and moves the hero. The routes, the attack rule and the
 * tick registered by Open share the one match field, which is null while no court is open.
 */
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>A game master sends heroes to the event map, each into a team, and begins their match. There is one at a time.</summary>
public sealed class EventDesk(World world)
{
    private const uint Court = 143, Rival = 30004;
    private const int NameSize = 17;

    private EventMatch? match;

    public void Open(Routes<Hero> routes)
    {
        routes.On<MSG_DWORD3>(MP.USERCONN, P.MP_USERCONN_ENTER_EVENTMAP_SYN, (hero, _) => Enter(hero));
        routes.On<MSG_WORD2>(MP.USERCONN, P.MP_USERCONN_MAP_OUT_WITHMAPNUM,
            (hero, _) => world.AnswerLeaveRequest(hero, hero.Place == match?.Court));
        var masters = world.GameMasters;
        masters.OnBody(P.MP_CHEAT_CHANGE_EVENTMAP_SYN, NameSize + 3 * sizeof(uint), (master, request) =>
        {
            // The fields must be read in the order in which they lie in the body: name, map,
            // channel, team.
            var hero = world.Roster.Find(request.Str(NameSize))?.Hero;
            var map = request.U32();
            request.Skip(sizeof(uint)); // the channel
            master.Report(map == Court && Invite(hero, request.U32()));
        });
        masters.On<MSGBASE>(P.MP_CHEAT_EVENT_READY_SYN, (master, _) => master.Report(match?.GetReady() == true));
        masters.On<MSGBASE>(P.MP_CHEAT_EVENT_START_SYN, (master, _) => master.Report(match?.Start() == true));
        masters.AddCommand("eventmap", "NAME TEAM | start",
            (master, arguments) => master.Report(arguments.Count == 1 && arguments.Text(0) == "start"
            ? match?.GetReady() == true
            : Invite(world.Roster.Find(arguments.Text(0))?.Hero, arguments.Number<uint>(1))));

        // Outside the court this rule abstains, so that other attack rules decide.
        world.AttackRules.Add((striker, target) => striker.Place == match?.Court ? match!.Judge(striker, target) : Verdict.NotApplicable);
        world.Events.Ticked += now =>
        {
            match?.Tick(now);
            // Forgetting a closed match lets the next invited hero open a fresh court.
            if (match is { Closed: true }) match = null;
        };
        world.Orders.On("eventrival", (hero, team) =>
        {
            // The rival needs its team before it arrives, or the match wouldn't count it for
            // either side.
            match?.Join(Rival, team.Number<uint>(0));
            world.StandIns.Bring(Rival, "Challenger", hero).Hero!.Hurt(uint.MaxValue);
        });
    }

    private bool Invite(Hero? hero, uint team)
    {
        // The pattern also refuses a hero who wasn't found or has no place at the moment.
        if (hero is not { Dead: false, Place.IsInstance: false } || match is { Begun: true } || world.Atlas.Find(Court) == null)
            return false;
        hero.States.Of<Invitation>().Team = team;
        hero.Send(MP.USERCONN, P.MP_USERCONN_MAP_OUT_TO_EVENTMAP,
            new MSG_DWORD3 { dwObjectID = hero.Id, dwData1 = Court, dwData2 = (uint)hero.Place.Channel, dwData3 = team });
        return true;
    }

    private void Enter(Hero hero)
    {
        if (hero.States.Of<Invitation>().Team is not { } team || match is { Begun: true })
        {
            hero.Send(MP.USERCONN, P.MP_USERCONN_GAMEIN_NACK, new MSGBASE());
            return;
        }
        // The first to enter decides the court's channel; later heroes join that same court from
        // any channel.
        match ??= new(world.OpenInstance(world.Atlas.Find(Court)!, hero.Place!.Channel));
        hero.Player.Travel(match.Court, match.Join(hero.Id, team));
    }

    private sealed class Invitation
    {
        public uint? Team { get; set; }
    }
}
