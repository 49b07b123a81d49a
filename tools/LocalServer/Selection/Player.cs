using System.Numerics;
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>One client at the agent server, from its character list on.</summary>
public sealed class Player(ILink peer, Account account, World world)
{
    private const float Elbows = 90; // cm between those who arrive at the same place

    private Character? playing; // also between two maps

    public ILink Peer => peer;
    public Account Account => account;
    public World World => world;

    /// <summary>Null outside the world.</summary>
    public Hero? Hero { get; private set; }

    /// <summary>Where the next entry into the world leads; null when none was granted.</summary>
    public Journey? Journey { get; set; }

    /// <summary>What desks remember of the player until the character logs out.</summary>
    public States States { get; private set; } = new();

    public Character? Find(uint character) => account.Characters.Find(c => c.Id == character);

    public void Enter(Journey journey)
    {
        var (character, place, arrival) = journey;
        var logsIn = playing != character;
        if (logsIn) LogOut();
        Journey = null;
        playing = character;
        world.Roster.LogIn(character, this);

        var spot = place.Map.Obstacles.Free(arrival, spot => place.IsFree(spot, Elbows));
        var hero = Hero = new(this, character, place.Map) { Walk = Walk.Standing(spot) };
        if (!place.IsInstance) character.StandOn(place.Map.Number, spot.ToWire(), place.Channel);
        character.Life = Math.Min(character.Life, hero.MaxLife); // the tables may have changed
        character.Mana = Math.Min(character.Mana, hero.MaxMana);
        Welcome.Send(hero, place);
        place.Enter(hero, world.Now);
        hero.BeginArrival();
        world.Events.OnEntered(hero);
        if (logsIn) world.Events.OnLoggedIn(hero);
    }

    /// <summary>Takes the hero off the map. The character remembers where it stood.</summary>
    public void LeaveWorld()
    {
        if (Hero is not { Place: { } place } hero) return;
        Hero = null; // first, so that no event handler can make the hero leave a second time
        world.Events.OnLeaving(hero);
        hero.RememberSpot();
        place.Leave(hero);
    }

    public void LogOut()
    {
        LeaveWorld();
        if (playing is not { } character) return;
        playing = null;
        world.Roster.LogOut(character);
        world.Events.OnLoggedOut(character);
        States = new();
    }

    /// <summary>Sends the hero to another map. The client answers by asking to be let in there.</summary>
    /// <param name="arrival">In cm.</param>
    /// <param name="choices">The points that the client may name instead.</param>
    public void Travel(Place to, Vector2 arrival, params Vector2[] choices)
    {
        if (Hero is not { } hero) return;
        Journey = new(hero.Character, to, arrival) { Choices = choices };
        LeaveWorld();
        var way = new CHANGEMAP { dwObjectID = hero.Id, Map = to.Map.Number, Channel = (ushort)to.Channel };
        peer.Send(MP.USERCONN, P.MP_USERCONN_CHANGEMAP_ACK, way);
    }
}

/// <param name="Arrival">In cm.</param>
public sealed record Journey(Character Character, Place To, Vector2 Arrival)
{
    public Vector2[] Choices { get; init; } = [];
}
