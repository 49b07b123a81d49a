/*
 * Registers handlers for stance, rest and greeting requests and passes their effects on to other
 * players. Stance changes go straight to the hero, while Rest and Greet change state here and then
 * send the message themselves. The desk has no fields; what it changes belongs to the hero.
 */
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>Lets heroes sit down to rest, draw their weapons or put them away, and greet each other, and tells players nearby.</summary>
public sealed class PostureDesk
{
    public void Open(Routes<Hero> routes)
    {
        routes.On<MSGBASE>(MP.PEACEWARMODE, P.MP_PEACEWARMODE_PEACE, (hero, _) => hero.TakeStance(peace: true));
        routes.On<MSGBASE>(MP.PEACEWARMODE, P.MP_PEACEWARMODE_WAR, (hero, _) => hero.TakeStance(peace: false));
        routes.On<MSGBASE>(MP.UNGIJOSIK, P.MP_UNGIJOSIK_START, (hero, _) => Rest(hero, true, P.MP_UNGIJOSIK_START));
        routes.On<MSGBASE>(MP.UNGIJOSIK, P.MP_UNGIJOSIK_END, (hero, _) => Rest(hero, false, P.MP_UNGIJOSIK_END));
        routes.On<MSG_WORD>(MP.SOCIETYACT, P.MP_SOCIETYACT_ACT_SYN, Greet);
    }

    private static void Greet(Hero hero, MSG_WORD request)
    {
        SlotActions.Of(hero).CountGreeting();
        hero.TellWitnesses(MP.SOCIETYACT, P.MP_SOCIETYACT_ACT,
            new SOCIETYACT { dwObjectID = hero.Id, Player = hero.Id, Act = request.wData });
    }

    /// <summary>
    /// The message sent out carries the same protocol number as the request, so start and end share
    /// this method. A dead hero's request is dropped without an answer.
    /// </summary>
    private static void Rest(Hero hero, bool rests, int protocol)
    {
        if (hero.Dead) return;
        hero.IsResting = rests;
        hero.TellAll(MP.UNGIJOSIK, protocol, new MSGBASE(hero.Id));
    }
}
