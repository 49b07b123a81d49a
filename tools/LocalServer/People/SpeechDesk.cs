using System.Numerics;
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>Lets heroes speak to the people of a map. What they say is in the clients' own tables.</summary>
public sealed class SpeechDesk(World world)
{
    private const float Earshot = 1_000; // cm; clients speak from 700
    private const uint TooFar = 271;

    public void Open(Routes<Hero> routes)
    {
        // Clients number these people by themselves, so only the second value tells who is meant.
        routes.On<MSG_DWORD2>(MP.NPC, P.MP_NPC_SPEECH_SYN, (hero, wish) =>
        {
            if (Near(hero, wish.dwData2) == null) hero.Send(MP.NPC, P.MP_NPC_SPEECH_NACK, new MSG_DWORD { dwObjectID = hero.Id, dwData = TooFar });
            else hero.Send(MP.NPC, P.MP_NPC_SPEECH_ACK, new MSG_DWORD2 { dwObjectID = hero.Id, dwData1 = wish.dwData1, dwData2 = wish.dwData2 });
        });
        routes.On<MSG_WORD>(MP.ITEM, P.MP_ITEM_DEALER_SYN, (hero, wish) =>
        {
            if (Near(hero, wish.wData) != null) hero.Send(MP.ITEM, P.MP_ITEM_DEALER_ACK, new MSG_WORD { dwObjectID = hero.Id, wData = wish.wData });
        });
        routes.On<MSG_DWORD>(MP.USERCONN, P.MP_USERCONN_SAVEPOINT_SYN, (hero, wish) =>
        {
            if (Near(hero, wish.dwData) is { } keeper && SavePoints.Keeps(keeper)) hero.Character.MakeHome(hero.Place!.Map.Number, hero.Walk.At(world.Now).ToWire());
        });
    }

    private Atlas.Person? Near(Hero hero, long unique) =>
        Array.Find(hero.Place!.Map.People, person => person.Unique == unique && Vector2.Distance(person.At, hero.Walk.At(world.Now)) <= Earshot);
}
