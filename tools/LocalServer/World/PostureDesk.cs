using VQ.Net;

namespace VQ.LocalServer;

/// <summary>Lets heroes sit down to rest, and draw their weapons or put them away, for everybody to see.</summary>
public sealed class PostureDesk
{
    public void Open(Routes<Hero> routes)
    {
        routes.On<MSGBASE>(MP.PEACEWARMODE, P.MP_PEACEWARMODE_PEACE, (hero, _) => hero.TakeStance(peace: true));
        routes.On<MSGBASE>(MP.PEACEWARMODE, P.MP_PEACEWARMODE_WAR, (hero, _) => hero.TakeStance(peace: false));
        routes.On<MSGBASE>(MP.UNGIJOSIK, P.MP_UNGIJOSIK_START, (hero, _) => Rest(hero, true, P.MP_UNGIJOSIK_START));
        routes.On<MSGBASE>(MP.UNGIJOSIK, P.MP_UNGIJOSIK_END, (hero, _) => Rest(hero, false, P.MP_UNGIJOSIK_END));
    }

    private static void Rest(Hero hero, bool rests, int protocol)
    {
        if (hero.Dead) return;
        hero.Rests = rests;
        hero.TellAll(MP.UNGIJOSIK, protocol, new MSGBASE(hero.Id));
    }
}
