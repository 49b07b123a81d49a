using System.Numerics;
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>
/// A player without a client, for test runs. He is seen, found and served like any other.
/// </summary>
public sealed class StandIn : ILink
{
    private readonly World world;
    private readonly Player player;
    private readonly Dictionary<int, Action<Packet>> habits = [];
    private readonly Queue<Packet> heard = [];

    /// <summary>He plays the account's first character.</summary>
    internal StandIn(World world, Account account)
    {
        this.world = world;
        Character = account.Characters[0];
        player = new(this, account, world);
    }

    public Character Character { get; }

    /// <summary>Null while he is on no map.</summary>
    public Hero? Hero => player.Hero;

    /// <summary>What he does, one beat later, when the server sends him this.</summary>
    public void On<T>(int category, int protocol, Action<T> react) where T : IWireStruct, new() =>
        habits[category << 8 | P.Wire(protocol)] = packet => react(packet.Read(new T()));

    /// <summary>Sends a request, as a client would.</summary>
    public void Ask(int category, int protocol, IWireStruct body)
    {
        if (Hero is { } hero) _ = world.Routes.Handle(hero, new(PacketBuilder.Build(category, protocol, body)));
    }

    public void Send(int category, int protocol, IWireStruct body, ushort parameter = 0)
    {
        if (habits.ContainsKey(category << 8 | P.Wire(protocol))) heard.Enqueue(new(PacketBuilder.Build(category, protocol, body)));
    }

    /// <summary>He logs out.</summary>
    public void Close() => player.LogOut();

    public void Cut() => Close();

    internal void Enter(Place place, Vector2 spot)
    {
        player.LeaveWorld();
        player.Enter(new(Character, place, spot));
        Hero!.SparedUntil = long.MaxValue;
        Hero.EndArrival();
    }

    /// <summary>Acts on what he has heard. The world's beat calls it.</summary>
    public void React()
    {
        for (var left = heard.Count; left > 0; left--)
        {
            var packet = heard.Dequeue();
            habits[packet.Key](packet);
        }
    }
}
