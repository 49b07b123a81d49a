using System.Numerics;
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>One client at the agent server, from its character list on.</summary>
/// <param name="key">Of its login; the cipher is made with it.</param>
public sealed class Player(Peer peer, Account account, uint key)
{
    public Peer Peer => peer;
    public Account Account => account;
    public uint Key => key;

    /// <summary>Null outside the world.</summary>
    public Hero? Hero { get; set; }

    /// <summary>Where the next entry into the world leads; null when none was granted.</summary>
    public Journey? Journey { get; set; }

    public Character? Find(uint character) => account.Characters.Find(c => c.Id == character);

    /// <summary>Takes the hero off the map. The character remembers where it stood.</summary>
    public void LeaveWorld(long now)
    {
        if (Hero is not { Place: { } place } hero) return;
        hero.Character.StandOn(place.Map.Number, hero.Walk.At(now).ToWire());
        place.Leave(hero);
        Hero = null;
    }

    /// <summary>Sends the hero to another map. The client answers by asking to be let in there.</summary>
    /// <param name="arrival">In cm.</param>
    public void Travel(Place to, Vector2 arrival, long now)
    {
        if (Hero is not { } hero) return;
        LeaveWorld(now);
        Journey = new(hero.Character, to, arrival);
        Peer.Send(MP.USERCONN, P.MP_USERCONN_CHANGEMAP_ACK, new CHANGEMAP { dwObjectID = hero.Id, Map = to.Map.Number, Channel = (ushort)to.Channel });
    }
}

/// <param name="Arrival">In cm.</param>
public sealed record Journey(Character Character, Place To, Vector2 Arrival);
