using System.Net;
using VQ.LocalServer;
using VQ.UiKit;

namespace VQ.Play;

/// <summary>The server of this machine that another process has, so that this client only joins it.</summary>
internal static class JoinedServer
{
    private static readonly TimeSpan startingTime = TimeSpan.FromMilliseconds(200);
    private static readonly ServerOptions own = new();

    /// <inheritdoc cref="Game.Flow.SharedServer.IsOfAnotherPlayer"/>
    public static bool? IsOfAnotherPlayer(ServerEntry server)
    {
        if (server.Port != own.Port || !IsHere(server.Host)) return false;
        var others = HasOtherAccounts();
        if (others != true || server.IsOfAnotherPlayer) return others;
        // A server that is just starting opens its port before it takes its accounts.
        Thread.Sleep(startingTime);
        return HasOtherAccounts();
    }

    /// <inheritdoc cref="Game.Flow.SharedServer.IsOwnAccount"/>
    public static bool IsOwnAccount(string name) => LocalGameServer.MayHaveAccount(own.DataFolder, name);

    private static bool? HasOtherAccounts() => LocalGameServer.HasOtherAccounts(own.Port, own.DataFolder);

    private static bool IsHere(string host) =>
        host.Equals("localhost", StringComparison.OrdinalIgnoreCase)
        || (IPAddress.TryParse(host, out var address) && IPAddress.IsLoopback(address));
}
