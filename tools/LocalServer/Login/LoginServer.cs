using System.Net.Sockets;
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>Greets each client with a key of its own, then hears its requests until it leaves.</summary>
public sealed class LoginServer(Routes<LoginLink> routes, Func<Socket, Peer> connect)
{
    public async Task Serve(Socket socket)
    {
        using var peer = connect(socket);
        var link = new LoginLink(peer);
        peer.Send(MP.USERCONN, P.MP_USERCONN_DIST_CONNECTSUCCESS, new MSGBASE(link.Key));
        while (await peer.Read() is { } packet) await routes.Handle(link, packet);
    }
}
