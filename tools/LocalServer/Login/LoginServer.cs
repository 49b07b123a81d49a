using System.Net.Sockets;
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>Greets each client with its own key, then serves its requests until it leaves.</summary>
internal sealed class LoginServer(Routes<LoginLink> routes, Newcomers newcomers, Func<Socket, Peer> connect)
{
    // Hashing a password keeps a core busy for a while. The others are left to the game.
    private readonly SemaphoreSlim turns = new(Math.Max(1, Environment.ProcessorCount / 2));

    public async Task Serve(Socket socket)
    {
        using var peer = connect(socket);
        var link = new LoginLink(peer);
        newcomers.Add(peer, () => link.Overlapping != null);
        peer.Send(MP.USERCONN, P.MP_USERCONN_DIST_CONNECTSUCCESS, new MSGBASE(link.Key));
        while (await peer.Read() is { } packet)
            if (routes.Takes(packet)) await Handle(link, packet);
            else TurnAway(peer);
    }

    private async Task Handle(LoginLink link, Packet packet)
    {
        await turns.WaitAsync();
        if (link.Peer.IsConnected) await routes.Handle(link, packet); // else the client has left while it waited
        turns.Release();
    }

    // Any other first message means that the client masks its messages with another server's key.
    private static void TurnAway(Peer peer)
    {
        ClientLog.Info("[server] a client was turned away: its maskKey isn't the one in this server's deployment.json");
        peer.Send(MP.USERCONN, P.MP_USERCONN_LOGIN_NACK, new MSG_DWORD2 { dwData1 = (uint)LoginError.InvalidVersion });
        peer.Close();
    }
}
