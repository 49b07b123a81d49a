using VQ.Engine;
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>Lets a character appear on the map that it was given a way to.</summary>
public sealed class EntryDesk(World world)
{
    private const float Elbows = 90; // cm between those who arrive at the same place

    public void Open(Routes<Player> selection)
    {
        selection.On<MSG_DWORD3>(MP.USERCONN, P.MP_USERCONN_GAMEIN_SYN, (player, wish) => Enter(player, wish.dwObjectID));
        // After a way that an item opened, the client also names the item's point: it is known already.
        selection.On<MSG_DWORD2>(MP.USERCONN, P.MP_USERCONN_GAMEINPOS_SYN, (player, wish) => Enter(player, wish.dwObjectID));
    }

    private void Enter(Player player, uint character)
    {
        if (player.Journey is not { } journey || journey.Character.Id != character)
        {
            player.Peer.Send(MP.USERCONN, P.MP_USERCONN_GAMEIN_NACK, new MSGBASE());
            return;
        }
        player.Journey = null;
        var spot = journey.To.Map.Obstacles.Free(journey.Arrival, spot => journey.To.IsFree(spot, Elbows));
        player.Hero = new(player, journey.Character, world.Lore) { Walk = Walk.Standing(spot) };
        journey.Character.StandOn(journey.To.Map.Number, spot.ToWire());
        Describe(player.Hero, journey.To.Map);
        journey.To.Enter(player.Hero, world.Now);
        Log.Info($"[server] {journey.Character.Name} is on map {journey.To.Map.Number}, channel {journey.To.Channel + 1}");
    }

    // The hero's record comes first: with it the client forgets everything it saw before.
    private void Describe(Hero hero, Atlas.Map map)
    {
        var (id, c) = (hero.Id, hero.Character);
        hero.Send(MP.USERCONN, P.MP_USERCONN_GAMEIN_ACK, Portrait.Whole(hero, world.Now));
        hero.Send(MP.USERCONN, P.MP_USERCONN_GRIDINIT, new MSGBASE(id));
        hero.Send(MP.USERCONN, P.MP_USERCONN_MAPDESC, new MSG_WORD2 { dwObjectID = id, wData1 = map.Village ? (ushort)1 : (ushort)0 });
        hero.TellLevel();
        hero.Send(MP.ITEM, P.MP_ITEM_PLATINUM_MONEY, new MSG_MONEY { dwObjectID = id });
        hero.Send(MP.PYOGUK, P.MP_PYOGUK_INFO, new MSG_BYTE { dwObjectID = id, bData = hero.Player.Account.Store.Pages });
        hero.Send(MP.QUEST, P.MP_QUEST_MAINDATA_LOAD, new SEND_MAINQUEST_DATA { dwObjectID = id });
        hero.Send(MP.QUEST, P.MP_QUEST_SUBDATA_LOAD, new SEND_SUBQUEST_DATA { dwObjectID = id });
        hero.Send(MP.USERCONN, P.MP_USERCONN_GETSERVERTIME_ACK, new SERVERTIME { dwObjectID = id, UnixSeconds = DateTimeOffset.UtcNow.ToUnixTimeSeconds() });
    }
}
