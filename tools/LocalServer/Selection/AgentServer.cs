using System.Net.Sockets;
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>
/// Lets in players with a ticket from the login server, then serves their requests: those of the character
/// screen, and while their hero is on a map those of the world.
/// </summary>
internal sealed class AgentServer(
    World world, Tickets tickets, Players players, Newcomers newcomers, Routes<Player> selection, Func<Socket, Peer> connect)
{
    public async Task Serve(Socket socket)
    {
        using var peer = connect(socket);
        newcomers.Add(peer, isAsked: static () => false);
        peer.Send(MP.USERCONN, P.MP_USERCONN_AGENT_CONNECTSUCCESS, new MSGBASE());
        Player? player = null;
        while (await peer.Read() is { } packet)
        {
            if (player == null) player = Admit(peer, packet);
            else if (packet.Is(MP.USERCONN, P.MP_USERCONN_DISCONNECT_SYN)) peer.Close();
            else if (player.Hero is { } hero)
            {
                if (world.Now >= hero.UnheardUntil || packet.Category == MP.MOVE) await world.Routes.Handle(hero, packet);
            }
            else await selection.Handle(player, packet);
        }
        if (player != null) players.Leave(player);
    }

    private Player? Admit(Peer peer, Packet packet)
    {
        if (!packet.Is(MP.USERCONN, P.MP_USERCONN_CHARACTERLIST_SYN)) return null;
        var ticket = packet.Read(new MSG_DWORD2()); // account, login key
        if (tickets.Redeem(ticket.dwData1, ticket.dwData2) && world.Book.Find(ticket.dwData1) is { } account)
        {
            var player = new Player(world.Options.QuirksMode ? new QuirksLink(peer) : peer, account, world);
            CharacterList.SendFirst(player, peer, (uint)ticket.dwData2);
            players.Join(player);
            newcomers.Remove(peer);
            return player;
        }
        peer.Send(MP.USERCONN, P.MP_USERCONN_CHARACTERLIST_NACK, new MSGBASE());
        peer.Close();
        return null;
    }
}
