/*
 * Connects players to the guild tournament: registration, standings, the list of battles, and the
 * way into and out of a court. Open binds the messages, commands and world events. Registrations
 * collect in WarBook until Start makes a Tournament of them, which then advances with the world's
 * ticks. A player's Ticket carries the chosen side from Enter over the change of map to Welcome,
 * and lasts until Leave. The bout of the event battle is treated like those of the tournament when
 * heroes look for, enter or fight in one.
 */
using VQ.Net;
using static VQ.Net.GuildTournamentSession;

namespace VQ.LocalServer;

/// <summary>The guild tournament. Guilds may register for the next one while this one is fought.</summary>
public sealed class TournamentDesk(World world)
{
    private readonly EventBattle eventBattle = new(world);
    /// <summary>
    /// Kept after its end, so that its final standings can still be shown.
    /// </summary>
    private Tournament? last;

    private WarBook Book => WarBook.Of(world);

    private bool Running => last is { Over: false };

    /// <summary>
    /// Built anew at each use; OfType drops the null of an event battle without a bout.
    /// </summary>
    private IEnumerable<TournamentBout> Bouts => (last?.Bouts ?? []).Append(eventBattle.Bout).OfType<TournamentBout>();

    /// <summary>
    /// Ids without a guild are left out, so this can be shorter than the list in the book.
    /// </summary>
    private Guild[] Entrants => [.. Book.Entrants.Select(GuildBook.Of(world).Find).OfType<Guild>()];

    public void Open(Routes<Hero> routes)
    {
        On(P.MP_GTOURNAMENT_REGISTCOUNT, hero => Tell(hero, P.MP_GTOURNAMENT_REGISTCOUNT, (uint)Entrants.Length));
        On(P.MP_GTOURNAMENT_REGIST_SYN, Register);
        On(P.MP_GTOURNAMENT_REGISTCANCEL_SYN, Withdraw);
        On(P.MP_GTOURNAMENT_STANDINGINFO_SYN, ShowStandings);
        On(P.MP_GTOURNAMENT_BATTLEINFO_SYN, ShowBattles);
        On(P.MP_GTOURNAMENT_BATTLEJOIN_SYN, hero => Enter(hero, 0));
        On(P.MP_GTOURNAMENT_OBSERVER_EXIT, SendHome);
        On(P.MP_GTOURNAMENT_LEAVE_SYN, Leave);
        routes.On<MSG_DWORD3>(MP.GTOURNAMENT, P.MP_GTOURNAMENT_OBSERVERJOIN_SYN, (hero, request) => Enter(hero, request.dwData2));
        // Only tells whether the bout can be entered; the journey itself starts in Enter.
        routes.On<MSG_DWORD>(MP.GTOURNAMENT, P.MP_GTOURNAMENT_MOVETOBATTLEMAP_SYN, (hero, request) =>
        {
            if (Sought(hero, request.dwData) != null) Tell(hero, P.MP_GTOURNAMENT_MOVETOBATTLEMAP_ACK, request.dwData);
            else Tell(hero, P.MP_GTOURNAMENT_MOVETOBATTLEMAP_NACK, Running ? ErrNoGuildInfo : ErrNotEnterTime);
        });
        world.Commands.On("mtx", (hero, arguments) =>
        {
            if (arguments.Text(0) == "reg") Register(hero);
            else if (arguments.Text(0) == "spec") ShowBattles(hero);
            else ShowStandings(hero);
        });
        world.AddWarCommand("gtour", "start | next", (_, word) => word == "start" ? Start() : Hasten());
        world.GameMasters.On<MSGBASE>(P.MP_GTOURNAMENT_CHEAT, (master, _) => ShowStandings(master), MP.GTOURNAMENT);
        eventBattle.Open();
        // Adds the guilds not yet entered, without the checks of level, size and number in
        // Register.
        world.Orders.On("gtourguilds", (_, _) =>
            Book.Entrants.AddRange([.. GuildBook.Of(world).Guilds.Select(guild => guild.Id).Except(Book.Entrants)]));
        // On a court the sides decide who may strike whom, but only during the fight: before it
        // begins and once there is a winner, every blow is forbidden. Elsewhere this rule has no
        // say.
        world.AttackRules.Add((striker, target) =>
            At(striker) is not { } bout ? Verdict.NotApplicable : bout.Fighting ? BattleSide.Judge(striker, target) : Verdict.Forbidden);
        world.Events.Entered += Welcome;
        world.Events.Fell += (victim, _) => At(victim)?.Retire(victim);
        // The field is read at each tick, so a tournament begun later needs no new subscription.
        world.Events.Ticked += now => last?.Tick(now);

        void On(int protocol, Action<Hero> serve) => routes.On<MSGBASE>(MP.GTOURNAMENT, protocol, (hero, _) => serve(hero));
    }

    private static void Tell(Hero hero, int protocol, params uint[] numbers) => hero.Numbers(MP.GTOURNAMENT, protocol, numbers);

    private static void SendHome(Hero hero)
    {
        // The ticket stays used here. Until Leave clears it, every further arrival outside a court
        // sends the message again.
        if (hero.Player.States.Of<Ticket>().Used) Tell(hero, P.MP_GTOURNAMENT_RETURNTOMAP, hero.Character.Map);
    }

    private TournamentBout? At(Hero hero) => Bouts.FirstOrDefault(bout => bout.Court == hero.Place);

    /// <param name="battle">0 for the bout of the hero's guild.</param>
    private TournamentBout? Sought(Hero hero, uint battle) => hero is { Dead: false, Place.IsInstance: false }
        ? Bouts.FirstOrDefault(bout => bout.Winner == null && (battle == 0 ? bout.SideOf(hero) != BattleSide.Watching : bout.Id == battle))
        : null;

    private void Register(Hero hero)
    {
        var guild = hero.GuildAs(GuildSession.Master);
        // The first failing check gives the answer. A guild that has withdrawn stays barred until
        // Start clears the list.
        var error = guild == null ? ErrNoGuildMaster
            : Book.Entrants.Contains(guild.Id) ? ErrAlreadyRegist
            : Book.Withdrawn.Contains(guild.Id) ? ErrAlreadyCancel
            : guild.Level < LimitLevel ? ErrUnderLevel
            : guild.Members.Count < LimitMember ? ErrUnderMember
            : Entrants.Length >= MaxGuilds ? ErrMaxGuildOver : ErrNone;
        if (error != ErrNone)
        {
            Tell(hero, P.MP_GTOURNAMENT_REGIST_NACK, error);
            return;
        }
        // A missing guild has already been refused with an error, so it cannot be null here.
        Book.Entrants.Add(guild!.Id);
        Tell(hero, P.MP_GTOURNAMENT_REGIST_ACK, (uint)Entrants.Length, Book.Tournament);
    }

    private void Withdraw(Hero hero)
    {
        // Remove runs only for a master and also tells whether the guild was registered.
        if (hero.GuildAs(GuildSession.Master) is not { } guild || !Book.Entrants.Remove(guild.Id))
        {
            Tell(hero, P.MP_GTOURNAMENT_REGISTCANCEL_NACK, ErrNotRegistCancelDay);
            return;
        }
        Book.Withdrawn.Add(guild.Id);
        Tell(hero, P.MP_GTOURNAMENT_REGISTCANCEL_ACK, Book.Tournament);
    }

    private void ShowStandings(Hero hero)
    {
        // Between tournaments, the registered guilds are shown in a tree made just for this
        // answer. It never ticks, so it stands at the first stage with no wins. Otherwise the
        // running or the last tournament is shown.
        if ((!Running && Book.Entrants.Count > 0 ? new Tournament(world, Book.Tournament, Entrants) : last) is { } shown)
            hero.Write(MP.GTOURNAMENT, P.MP_GTOURNAMENT_STANDINGINFO_REGISTED, shown.WriteStandings);
        else Tell(hero, P.MP_GTOURNAMENT_STANDINGINFO_NACK);
    }

    private void ShowBattles(Hero hero) => hero.Write(MP.GTOURNAMENT, P.MP_GTOURNAMENT_BATTLEINFO_ACK, w =>
    {
        w.U8((byte)Bouts.Count());
        // Without a tournament the stage is null, and the comparison gives false.
        w.Bool(last?.Stage >= Fight4);
        foreach (var bout in Bouts)
        {
            w.U8((byte)bout.Group);
            w.U32(bout.Id);
            foreach (var guild in bout.Sides) w.WriteName(guild.Name);
        }
    });

    private bool Start()
    {
        // Pair relies on the map being there, so its absence must stop the start.
        if (Running || Entrants.Length < 2 || world.Atlas.Find(MapNum) == null) return false;
        // This tournament takes the current number, and new registrations belong to the next:
        // after number 1 starts, guilds register for 2. It must be built before the lists are
        // cleared, since it reads its guilds from them.
        last = new(world, Book.Tournament++, Entrants.Take(MaxGuilds));
        Book.Entrants.Clear();
        Book.Withdrawn.Clear();
        return true;
    }

    private bool Hasten()
    {
        // Each bout sees its time as run out at its next tick: a waiting one begins, and a
        // fighting one is decided as it stands.
        foreach (var bout in Bouts) bout.Hasten();
        return Bouts.Any();
    }

    private void Enter(Hero hero, uint battle)
    {
        // Refuses heroes who are dead or already in an instance. Members find their own bout only
        // until it begins, as SideOf counts them as watching from then on; by its id they can
        // still watch it.
        if (Sought(hero, battle) is not { } bout)
        {
            hero.Send(MP.USERCONN, P.MP_USERCONN_GAMEIN_NACK, new MSGBASE());
            return;
        }
        var side = battle == 0 ? bout.SideOf(hero) : BattleSide.Watching;
        // The ticket must be written before the journey, because Welcome reads the side from it on
        // arrival.
        hero.Player.States.Of<Ticket>().Use(side);
        hero.Player.Travel(bout.Court, bout.Arrival(side));
    }

    private void Leave(Hero hero)
    {
        var ticket = hero.Player.States.Of<Ticket>();
        // Read before Clear resets it, as the answer depends on it.
        var entered = ticket.Used;
        ticket.Clear();
        world.AnswerLeaveRequest(hero, entered);
    }

    // A hero who left the court in another way still sees its score, which only the message of SendHome removes.
    private void Welcome(Hero hero)
    {
        if (At(hero) is { } bout) bout.Welcome(hero, hero.Player.States.Of<Ticket>().Side);
        else SendHome(hero);
    }

    /// <summary>
    /// Belongs to the player's states rather than to the hero's place, so it is still there after
    /// the change of map.
    /// </summary>
    private sealed class Ticket
    {
        /// <summary>A hero who came without a ticket, such as a game master, only watches.</summary>
        public int Side { get; private set; } = BattleSide.Watching;

        public bool Used { get; private set; }

        public void Use(int side)
        {
            Side = side;
            Used = true;
        }

        public void Clear()
        {
            Used = false;
            // Without this, a later arrival with no new ticket would be put on the old side.
            Side = BattleSide.Watching;
        }
    }
}
