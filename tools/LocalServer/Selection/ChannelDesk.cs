/*
 * Describes the channels for a character's map and grants a Journey to the character that picks
 * one. The Journey stays on the player until Player.Enter uses it up, so nobody enters the world
 * here. Both requests first look the character up in the player's own account.
 */
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>Offers the channels, and opens the way into the world to the character that chose one.</summary>
public sealed class ChannelDesk(World world)
{
    private const byte NotYours = 1;

    public void Open(Routes<Player> selection)
    {
        selection.On<MSGBASE>(MP.USERCONN, P.MP_USERCONN_CHANNELINFO_SYN, ListChannels);
        selection.On<MSG_WORD>(MP.USERCONN, P.MP_USERCONN_CHARACTERSELECT_SYN, Select);
    }

    private void ListChannels(Player player, MSGBASE request)
    {
        if (player.Find(request.dwObjectID) is { } character)
            player.Peer.Send(MP.USERCONN, P.MP_USERCONN_CHANNELINFO_ACK, world.DescribeChannels(MapOf(character)));
        else
            player.Peer.Send(MP.USERCONN, P.MP_USERCONN_CHANNELINFO_NACK, new MSG_BYTE { bData = NotYours });
    }

    private void Select(Player player, MSG_WORD request)
    {
        // Channels count from 0, so with three of them 0 to 2 pass.
        if (player.Find(request.dwObjectID) is { } character && request.wData < world.Channels)
        {
            // A journey from WayBack wins over the channel that the client asked for.
            var way = player.Journey = world.WayBack(character) ?? WayIn(character, request.wData);
            player.Peer.Send(MP.USERCONN, P.MP_USERCONN_CHARACTERSELECT_ACK, new MSG_BYTE { bData = (byte)way.To.Map.Number });
        }
        else player.Peer.Send(MP.USERCONN, P.MP_USERCONN_CHARACTERSELECT_NACK, new MSGBASE());
    }

    private Journey WayIn(Character character, int channel)
    {
        var map = MapOf(character);
        // The saved spot is valid only on the map where it was saved. When MapOf has fallen back
        // to the first map, the hero arrives at that map's start instead.
        return new(character, world.Place(map, channel), map.Number == character.Map ? new(character.X, character.Z) : map.Start);
    }

    // A map may have gone since the character stood on it.
    private Atlas.Map MapOf(Character character) => world.Atlas.Find(character.Map) ?? world.Atlas.First;
}
