/*
 * Runs a single guild battle at a game master's command. Start checks the two names, opens an
 * instance and calls the members of both guilds; from then on Tick drives the bout and closes it
 * once it is over. Bout is null when no battle runs, which is also what lets the next one start.
 */
using VQ.Net;
using static VQ.Net.GuildTournamentSession;

namespace VQ.LocalServer;

/// <summary>One battle outside the tournament, between two guilds that a game master names. Their members are called to it.</summary>
public sealed class EventBattle(World world)
{
    private const uint Id = 1_000; // above those of a tournament

    public TournamentBout? Bout { get; private set; }

    public void Open()
    {
        world.GameMasters.OnBody(P.MP_GTOURNAMENT_EVENT_START, 2 * GuildWire.Name, (master, body) =>
        {
            var result = Start(body.Str(GuildWire.Name), body.Str(GuildWire.Name));
            master.Numbers(MP.GTOURNAMENT, P.MP_GTOURNAMENT_EVENT_START_RESULT, 0, result);
        }, MP.GTOURNAMENT);
        world.GameMasters.On<MSGBASE>(P.MP_GTOURNAMENT_EVENT_END, (master, _) =>
        {
            Bout?.Decide();
            master.Report(Bout != null);
        }, MP.GTOURNAMENT);
        world.Events.Ticked += Tick;
    }

    private uint Start(string first, string second)
    {
        var book = GuildBook.Of(world);
        if (book.Find(first) is not { } one || book.Find(second) is not { } other) return EventNoGuild;
        if (Bout != null) return EventMaxOver;
        // The same guild named twice would face itself, so it is refused before a map is opened.
        if (one == other || world.Atlas.Find(MapNum) is not { } map) return EventCreateFailed;
        Bout = new(Id, world.OpenInstance(map, 0), [one, other], group: 0);
        Bout.Sides.SelectMany(world.HeroesOf).Where(hero => hero is { Dead: false, Place.IsInstance: false })
            .Numbers(MP.GTOURNAMENT, P.MP_GTOURNAMENT_EVENT_START_ACK, 0);
        return EventStart;
    }

    private void Tick(long now)
    {
        Bout?.Tick(now);
        // Without a bout the left side is null, which differs from true, so this returns as well.
        if (Bout?.IsOver(now) != true) return;
        Bout.Close(FightEvent, 0);
        Bout = null;
    }
}
