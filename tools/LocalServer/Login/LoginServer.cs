using System.Net.Sockets;
using VQ.Engine;
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>Greets each client with its own key, then serves its requests until it leaves.</summary>
public sealed class LoginServer(Routes<LoginLink> routes, Func<Socket, Peer> connect)
{
    public async Task Serve(Socket socket)
    {
        using var peer = connect(socket);
        var link = new LoginLink(peer);
        peer.Send(MP.USERCONN, P.MP_USERCONN_DIST_CONNECTSUCCESS, new MSGBASE(link.Key));
        while (await peer.Read() is { } packet)
            if (routes.Takes(packet)) await routes.Handle(link, packet);
            else TurnAway(peer);
    }

    // Any other first message means that the client masks its messages with another server's key.
    private static void TurnAway(Peer peer)
    {
        Log.Info("[server] a client was turned away: its maskKey isn't the one in this server's deployment.json");
        peer.Send(MP.USERCONN, P.MP_USERCONN_LOGIN_NACK, new MSG_DWORD2 { dwData1 = (uint)LoginError.InvalidVersion });
        peer.Close();
    }
}
