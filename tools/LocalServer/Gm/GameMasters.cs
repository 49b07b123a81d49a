using VQ.Engine;
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>
/// Requests and commands for game masters only. Each desk registers its own here; the account's level is
/// checked each time, and other players get no answer at all.
/// </summary>
public sealed class GameMasters(World world)
{
    private readonly SortedDictionary<string, string> usages = [];

    /// <summary>Every command, as it is typed.</summary>
    public IEnumerable<string> Names => usages.Keys.Select(name => "." + name);

    /// <summary>A command with what may follow it; null for an unknown one.</summary>
    public string? Usage(string name) => usages.TryGetValue(name, out var usage) ? $".{name} {usage}" : null;

    /// <summary>Registers a chat command such as ".siege start".</summary>
    /// <param name="usage">What may follow the name, as ".gm NAME" tells it.</param>
    public void AddCommand(string name, string usage, Action<Hero, CommandArguments> carryOut)
    {
        usages.Add(name, usage);
        world.Commands.On(name, (hero, arguments) =>
        {
            if (Authorize(hero, "." + name)) carryOut(hero, arguments);
        });
    }

    /// <summary>Registers a request of the console or the tool.</summary>
    public void On<T>(int protocol, Action<Hero, T> carryOut, int category = MP.CHEAT) where T : IWireStruct, new() =>
        OnPacket(category, protocol, (hero, packet) =>
        {
            var body = packet.Body();
            var request = body.Record<T>();
            // A text at the end travels without its padding.
            if (!body.Overrun || request is TextMessage) carryOut(hero, request);
        });

    /// <summary>Registers a request that no record describes. The reader starts after the object's id.</summary>
    /// <param name="length">Bytes that must follow.</param>
    public void OnBody(int protocol, int length, Action<Hero, ByteReader> carryOut, int category = MP.CHEAT) =>
        OnPacket(category, protocol, (hero, packet) =>
        {
            var body = packet.AfterObject();
            if (body.Remaining >= length) carryOut(hero, body);
        });

    /// <summary>To be called when all desks are open: tells game masters when their request has no desk.</summary>
    public void RejectUnhandled()
    {
        for (var protocol = 0; protocol <= byte.MaxValue; protocol++)
            if (!world.Routes.Takes(MP.CHEAT, protocol)) OnPacket(MP.CHEAT, protocol, (hero, _) => hero.Signal(GmReply.Unsupported));
    }

    private void OnPacket(int category, int protocol, Action<Hero, Packet> carryOut) =>
        world.Routes.OnPacket(category, protocol, (hero, packet) =>
        {
            if (Authorize(hero, packet.Name)) carryOut(hero, packet);
        });

    private static bool Authorize(Hero hero, string what)
    {
        var may = hero.Player.Account.IsGameMaster;
        if (may) Log.Info($"[server] {hero.Character.Name} orders {what}");
        else ClientLog.Info($"[server] {hero.Character.Name} is no game master: {what}");
        return may;
    }
}
