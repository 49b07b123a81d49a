using VQ.Net;

namespace VQ.LocalServer;

/// <summary>The bouts of one arena. Its times are those that the clients count down.</summary>
/// <param name="home">The map that all heroes return to.</param>
public sealed class SurvivalBout(Place arena, uint home)
{
    private readonly List<Hero> alive = [];
    private int state = SurvivalSession.StateNone;
    private long until;
    private int toldCount;

    public bool Running => state != SurvivalSession.StateNone;

    /// <summary>
    /// Heroes who have risen or arrived during the bout. The others would take them for fighters, but nobody can strike them.
    /// </summary>
    public Hero[] Bystanders => Running
        ? [.. arena.Heroes.Where(hero => MayFight(hero) && !hero.IsArriving && !alive.Contains(hero))]
        : [];

    // Between two bouts it counts all heroes who could take part.
    private int Count => Running ? alive.Count : arena.Heroes.Count(MayFight);

    public void Welcome(Hero hero, uint itemLimit)
    {
        hero.Reply(MP.SURVIVAL, P.MP_SURVIVAL_ITEMUSINGCOUNT_LIMIT, itemLimit);
        hero.Reply(MP.SURVIVAL, P.MP_SURVIVAL_ALIVEUSER_COUNT, (uint)Count);
    }

    public Verdict Judge(Hero striker, Hero target) =>
        state == SurvivalSession.StateFight && alive.Contains(striker) && alive.Contains(target)
            ? Verdict.AllowedInContest
            : Verdict.Forbidden;

    /// <returns>False while one runs, and for fewer than two.</returns>
    public bool Begin()
    {
        if (Running || Count < 2) return false;
        alive.Clear();
        alive.AddRange(arena.Heroes.Where(MayFight));
        Enter(SurvivalSession.StateReady, SurvivalSession.TimeReady, P.MP_SURVIVAL_READY_ACK, new MSGBASE());
        return true;
    }

    public bool Stop()
    {
        if (!Running) return false;
        Enter(SurvivalSession.StateNone, 0, P.MP_SURVIVAL_NONE_ACK, new MSGBASE());
        return true;
    }

    public void SendHome() => Enter(SurvivalSession.StateNone, 0, P.MP_SURVIVAL_RETURNTOMAP, new MSG_DWORD { dwData = home });

    public void Tick(long now)
    {
        alive.RemoveAll(hero => hero.Dead || hero.Place != arena);
        if (Count != toldCount) Tell(P.MP_SURVIVAL_ALIVEUSER_COUNT, new MSG_DWORD { dwData = (uint)(toldCount = Count) });
        switch (state)
        {
            case SurvivalSession.StateReady when now >= until:
                Enter(SurvivalSession.StateFight, 0, P.MP_SURVIVAL_FIGHT_ACK, new MSGBASE());
                break;
            case SurvivalSession.StateFight when alive is [var winner]:
                Enter(SurvivalSession.StateEnd, SurvivalSession.TimeEnd, P.MP_SURVIVAL_END_ACK, new RawBody(w =>
                {
                    w.U32Array([0, winner.Id], 2);
                    w.Str(winner.Character.Name, 17);
                }));
                break;
            case SurvivalSession.StateFight when alive.Count == 0:
                Stop();
                break;
            case SurvivalSession.StateEnd when now >= until:
                SendHome();
                break;
        }
    }

    // Nobody can aim at a hidden game master.
    private static bool MayFight(Hero hero) => hero is { Dead: false, IsInvisible: false };

    private void Enter(int next, long length, int protocol, IWireStruct body)
    {
        state = next;
        until = arena.World.Now + length;
        Tell(protocol, body);
    }

    private void Tell(int protocol, IWireStruct body)
    {
        foreach (var hero in arena.Heroes) hero.Send(MP.SURVIVAL, protocol, body);
    }
}
