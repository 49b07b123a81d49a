using VQ.Engine;
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>Lets a character enter the map that its <see cref="Journey"/> leads to.</summary>
public static class EntryDesk
{
    public static void Open(Routes<Player> selection)
    {
        selection.On<MSG_DWORD3>(MP.USERCONN, P.MP_USERCONN_GAMEIN_SYN, (player, request) => Enter(player, request.dwObjectID));
        // After travelling by an item, the client names the arrival point that the player has chosen.
        selection.On<MSG_DWORD2>(MP.USERCONN, P.MP_USERCONN_GAMEINPOS_SYN, (player, request) =>
        {
            var point = Ground.Unpack((uint)request.dwData2);
            if (player.Journey?.Choices.Contains(point) == true) player.Journey = player.Journey with { Arrival = point };
            Enter(player, request.dwObjectID);
        });
    }

    private static void Enter(Player player, uint character)
    {
        if (player.Journey is not { } journey || journey.Character.Id != character)
        {
            player.Peer.Send(MP.USERCONN, P.MP_USERCONN_GAMEIN_NACK, new MSGBASE());
            return;
        }
        player.Enter(journey);
        Log.Info($"[server] {journey.Character.Name} is on map {journey.To.Map.Number}, channel {journey.To.Channel + 1}");
    }
}
