using System.Numerics;
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>
/// A scripted player without a client, for test runs, who is seen, found and served like any other.
/// </summary>
public sealed class StandIn : ILink
{
    private readonly World world;
    private readonly Player player;
    private readonly Dictionary<int, Action<Packet>> habits = [];
    private readonly Queue<Packet> heard = [];

    /// <summary>Plays the account's first character.</summary>
    internal StandIn(World world, Account account)
    {
        this.world = world;
        Character = account.Characters[0];
        player = new(this, account, world);
    }

    public Character Character { get; }

    /// <summary>Null while the stand-in is on no map.</summary>
    public Hero? Hero => player.Hero;

    /// <summary>Sets how the stand-in reacts to this message from the server, one tick later.</summary>
    public void On<T>(int category, int protocol, Action<T> react) where T : IWireStruct, new() =>
        habits[category << 8 | P.Wire(protocol)] = packet => react(packet.Read(new T()));

    /// <summary>Sends a request, as a client would.</summary>
    public void SendRequest(int category, int protocol, IWireStruct body)
    {
        if (Hero is { } hero) _ = world.Routes.Handle(hero, new(PacketBuilder.Build(category, protocol, body)));
    }

    public void Send(int category, int protocol, IWireStruct body, ushort parameter = 0)
    {
        if (habits.ContainsKey(category << 8 | P.Wire(protocol))) heard.Enqueue(new(PacketBuilder.Build(category, protocol, body)));
    }

    public void Close() => player.LogOut();

    public void Cut() => Close();

    internal void Enter(Place place, Vector2 spot)
    {
        player.LeaveWorld();
        player.Enter(new(Character, place, spot));
        Hero!.IgnoredByMonstersUntil = long.MaxValue;
        Hero.EndArrival();
    }

    /// <summary>Reacts to the messages received since the last call. Called at every tick of the world.</summary>
    public void React()
    {
        for (var left = heard.Count; left > 0; left--)
        {
            var packet = heard.Dequeue();
            habits[packet.Key](packet);
        }
    }
}
