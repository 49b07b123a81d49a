/*
 * Handles conversations with NPCs, the choice of a save point, and some orders that prepare or
 * inspect tests. A speech opens the hero's Deal, which stays open until the client reports the end
 * of that state. Saving beside a keeper stores a home position and the keeper's number in the
 * character's SavePoint. Snapshot reads both back for test runs.
 */
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>Lets heroes talk to the NPCs of a map. What they say is in the clients' own tables.</summary>
public sealed class SpeechDesk(World world)
{
    private const uint TooFar = 271;
    private const uint FirstOfCrowd = 31_000;

    public void Open(Routes<Hero> routes)
    {
        routes.On<MSG_DWORD2>(MP.NPC, P.MP_NPC_SPEECH_SYN, Speak);
        routes.On<MSG_BYTE>(MP.CHAR, P.MP_CHAR_STATE_NOTIFY, (hero, ended) =>
        {
            // Other states that end leave the deal as it is.
            if (ended.bData == NpcSession.StateDeal) hero.States.Of<Deal>().Open = false;
        });
        routes.On<MSG_DWORD>(MP.USERCONN, P.MP_USERCONN_SAVEPOINT_SYN, (hero, request) => Remember(hero, request.dwData));

        world.Orders.On("npcsnap", (hero, _) => hero.SignalInParts("@MOCKNPC@", Snapshot(hero)));
        world.Orders.On("visitor", (hero, arguments) => // the NPC's number, kind, x and z
            Visitor.Bring(hero.Place!, "Visitor", new(arguments.Int(0), arguments.Int(1), new(arguments.Float(2), arguments.Float(3)))));
        world.Orders.On("crowd", (_, arguments) => Crowd(arguments.Int(0), arguments.Number<uint>(1)));
    }

    // Clients number most NPCs by themselves, so only the second value identifies one.
    private void Speak(Hero hero, MSG_DWORD2 request)
    {
        if (hero.PersonNear(request.dwData2) is not { } person)
        {
            // Tells an NPC that is on the map but out of reach from one that isn't there. The
            // second case answers with the requested number instead of a code.
            var known = TalkRange.People(hero.Place!).Any(person => person.Unique == request.dwData2);
            hero.Reply(MP.NPC, P.MP_NPC_SPEECH_NACK, known ? TooFar : (uint)request.dwData2);
            return;
        }
        hero.States.Of<Deal>().Open = true;
        hero.Send(MP.NPC, P.MP_NPC_SPEECH_ACK,
            new MSG_DWORD2 { dwObjectID = hero.Id, dwData1 = request.dwData1, dwData2 = request.dwData2 });
        // Raised after the acknowledgement, so whatever the listeners send comes behind it.
        world.Events.OnSpoken(hero, person);
    }

    private void Remember(Hero hero, uint unique)
    {
        if (hero.PersonNear(unique) is not { } keeper || !SavePoints.Keeps(keeper)) return;
        // Home is where the hero stands at this moment, not where the keeper stands. Without a
        // keeper in reach, the old home stays and no answer is sent.
        hero.Character.MakeHome(hero.Place!.Map.Number, hero.Walk.At(world.Now).ToWire());
        hero.Character.Sections.Of<SavePoint>().Keeper = keeper.Unique;
    }

    /// <summary>Brings players onto the first channel of a map.</summary>
    private void Crowd(int count, uint mapNumber)
    {
        if (world.Atlas.Find(mapNumber) is not { } map) return;
        // A count of 3 brings ids 31000 to 31002, named Traveller1 to Traveller3. Zero or less
        // brings nobody.
        for (uint i = 0; i < count; i++) world.StandIns.Bring(FirstOfCrowd + i, $"Traveller{i + 1}", world.Place(map, 0), map.Start);
    }

    private static string Snapshot(Hero hero)
    {
        var store = hero.Player.Account.Store;
        // Sorted as text, so the same items give the same line whatever order they are held in;
        // position 10 therefore comes before 2.
        var items = hero.Items.All.Where(item => !Slots.MallStorage.Has(item.Position))
            .Select(item => $"{item.Position}:{item.Kind}:{item.ToWire().Durability}")
            .Order(StringComparer.Ordinal);
        int keeper = hero.Character.Sections.Of<SavePoint>().Keeper, deal = hero.States.Of<Deal>().Open ? 1 : 0;
        return $"{hero.Character.Money}|{store.Money}|{store.Pages}|{keeper}|{deal}|{string.Join(' ', items)}";
    }

    /// <summary>From a speech until the client says that it is over.</summary>
    private sealed class Deal
    {
        public bool Open { get; set; }
    }

    private sealed class SavePoint
    {
        public int Keeper { get; set; }
    }
}
