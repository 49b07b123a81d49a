using VQ.Engine;
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>
/// Maps each request to its handler. One that isn't in the table is ignored, and logged once. From a player who is entering or
/// leaving it may just be late; from a hero it is a request that lacks its desk.
/// </summary>
/// <typeparam name="TSender">Class of the sender at the stage of the connection that this table serves.</typeparam>
/// <param name="log">Writes about a request that isn't in the table.</param>
public sealed class Routes<TSender>(Action<string> log)
{
    private readonly Dictionary<int, Func<TSender, Packet, Task>> handlers = [];
    private readonly HashSet<int> unknown = [];

    public void On<T>(int category, int protocol, Func<TSender, T, Task> handle) where T : IWireStruct, new() =>
        handlers.Add(category << 8 | P.Wire(protocol), (sender, packet) => handle(sender, packet.Read(new T())));

    public void On<T>(int category, int protocol, Action<TSender, T> handle) where T : IWireStruct, new() =>
        On<T>(category, protocol, (sender, body) =>
        {
            handle(sender, body);
            return Task.CompletedTask;
        });

    /// <summary>Sends some of the requests to another handler than the one registered for them.</summary>
    public void Divert<T>(int category, int protocol, Func<TSender, T, bool> when, Action<TSender, T> handle) where T : IWireStruct, new()
    {
        var key = category << 8 | P.Wire(protocol);
        var usual = handlers[key];
        handlers[key] = (sender, packet) =>
        {
            var body = packet.Read(new T());
            if (!when(sender, body)) return usual(sender, packet);
            handle(sender, body);
            return Task.CompletedTask;
        };
    }

    /// <summary>For a request that no single record describes.</summary>
    public void OnPacket(int category, int protocol, Action<TSender, Packet> handle) =>
        handlers.Add(category << 8 | P.Wire(protocol), (sender, packet) =>
        {
            handle(sender, packet);
            return Task.CompletedTask;
        });

    /// <summary>Requests that this server has no answer to.</summary>
    public void Ignore(int category, params ReadOnlySpan<int> protocols)
    {
        foreach (var protocol in protocols) OnPacket(category, protocol, static (_, _) => { });
    }

    public bool Takes(Packet packet) => handlers.ContainsKey(packet.Key);

    public bool Takes(int category, int protocol) => handlers.ContainsKey(category << 8 | P.Wire(protocol));

    /// <summary>An exception in a handler is logged, and the client's next request is served.</summary>
    public async Task Handle(TSender sender, Packet packet)
    {
        if (!handlers.TryGetValue(packet.Key, out var handle))
        {
            if (unknown.Add(packet.Key)) log($"[server] no desk takes {packet} from a {typeof(TSender).Name}");
            return;
        }
        try
        {
            await handle(sender, packet);
        }
        catch (Exception e)
        {
            Log.Error($"[server] {packet.Name}", e);
        }
    }
}
