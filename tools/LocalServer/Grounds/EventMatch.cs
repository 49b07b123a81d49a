using System.Numerics;
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>Teams fight until only one is left standing, or the time is up. Its times are those that the clients count down.</summary>
public sealed class EventMatch(Place court)
{
    private const long Gathering = 120_000, Ready = 10_000, Fight = 600_000, End = 10_000, TimeToLeave = 10_000; // ms
    private const uint Lost = 0, Won = 1, Drawn = 2;
    private const float Apart = 650; // cm from the middle; farther out, an arch stands between camera and hero

    private enum Phase { Gathering, Ready, Fight, End, Leaving }

    private readonly Dictionary<uint, uint> teams = [];
    private Phase phase;
    private long until = court.World.Now + Gathering; // then it begins by itself: the court has no other way out

    public Place Court => court;

    public bool Begun => phase != Phase.Gathering;

    /// <summary>Whether the court has been closed.</summary>
    public bool Closed { get; private set; }

    /// <returns>Where the hero's team gathers.</returns>
    public Vector2 Join(uint hero, uint team)
    {
        teams[hero] = team;
        return court.Map.Start + new Vector2(0, team % 2 == 0 ? -Apart : Apart);
    }

    public Verdict Judge(Hero striker, Hero target) =>
        phase == Phase.Fight && TeamOf(striker) is { } one && TeamOf(target) is { } other && one != other
            ? Verdict.AllowedInContest
            : Verdict.Forbidden;

    public bool GetReady() => phase == Phase.Gathering && Enter(Phase.Ready, Ready, P.MP_USERCONN_EVENT_READY);

    public bool Start() => phase <= Phase.Ready && Enter(Phase.Fight, Fight, P.MP_USERCONN_EVENT_START);

    public void Tick(long now)
    {
        Closed = court.World.CloseIfDeserted(court);
        if (Closed || now < until && (phase != Phase.Fight || Standing().Length > 1)) return;
        switch (phase)
        {
            case Phase.Gathering: GetReady(); break;
            case Phase.Ready: Start(); break;
            case Phase.Fight: Finish(); break;
            case Phase.End: Enter(Phase.Leaving, TimeToLeave, P.MP_USERCONN_MAP_OUT_TO_EVENTBEFOREMAP); break;
            default:
                court.World.CloseInstance(court);
                Closed = true;
                break;
        }
    }

    private uint? TeamOf(Hero hero) => teams.TryGetValue(hero.Id, out var team) ? team : null;

    private uint[] Standing() => [.. court.Heroes.Where(hero => !hero.Dead).Select(TeamOf).OfType<uint>().Distinct()];

    private void Finish()
    {
        var standing = Standing();
        Enter(Phase.End, End, P.MP_USERCONN_EVENT_END, hero => standing is [var winner] ? (TeamOf(hero) == winner ? Won : Lost) : Drawn);
    }

    private bool Enter(Phase next, long length, int protocol, Func<Hero, uint>? result = null)
    {
        phase = next;
        until = court.World.Now + length;
        foreach (var hero in court.Heroes)
            hero.Send(MP.USERCONN, protocol, new MSG_DWORD3 { dwObjectID = hero.Id, dwData3 = result?.Invoke(hero) ?? 0 });
        return true;
    }
}
