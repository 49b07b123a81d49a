namespace VQ.Net;

// The answers to a map change, whoever asked for it.
public sealed partial class GameClient
{
    private const int MapChangeLength = 113; // object id and map; two bytes more name the channel

    private int? _requestedMapChannel;   // of the pending map change
    private uint _requestedItemPoint;    // where the item used for it leads, 0 for none
    private bool _specialMapAsked;       // waiting for the grant of a special map: the hero still stands on the old one

    private bool OnMapChange(Packet p)
    {
        if (p.Length < MapChangeLength) return false;
        var body = p.Body();
        body.Skip(4); // object id
        int map = body.I32();
        int channel = body.U16();
        if (p.Length == MapChangeLength + 2 && channel < ProtoConst.MAX_CHANNEL_NUM) _requestedMapChannel = channel;

        LeaveForMap(map);
        if (_requestedItemPoint == 0)
        {
            RequestGameIn();
            return true;
        }
        _conn.Send(MP.USERCONN, P.MP_USERCONN_GAMEINPOS_SYN, new MSG_DWORD2
        {
            dwObjectID = _selectedCharId,
            dwData1 = (uint)_channel,
            dwData2 = _requestedItemPoint,
        });
        _requestedItemPoint = 0;
        Await(GameState.EnteringWorld);
        return true;
    }

    private void LeaveForMap(int map)
    {
        _channel = _requestedMapChannel ?? _channel;
        _requestedMapChannel = null;
        _mapNum = map;
        World?.Objects.Clear();
    }

    private void OnMapChangeRefused()
    {
        MapChangeRefused();
        MapChangeFailed?.Invoke();
    }

    /// <summary>For sessions that receive a refusal of their own: ends the wait for the map change.</summary>
    public void MapChangeRefused()
    {
        _requestedItemPoint = 0;
        _requestedMapChannel = null;
        if (_specialMapAsked && World != null) StayInWorld(World);
    }

    // Each feature refuses its own map in its own words; its session tells the player why.
    private static bool RefusesSpecialMap(Packet p) => p.Category switch
    {
        MP.SURYUN => p.Protocol is P.MP_SURYUN_ENTER_NACK or P.MP_SURYUN_LEAVE_NACK,
        MP.GTOURNAMENT => p.Protocol is P.MP_GTOURNAMENT_OBSERVERJOIN_NACK or P.MP_GTOURNAMENT_BATTLEJOIN_NACK,
        MP.SIEGEWAR => p.Protocol is P.MP_SIEGEWAR_BATTLEJOIN_NACK or P.MP_SIEGEWAR_OBSERVERJOIN_NACK,
        MP.INSDUNGEON => p.Protocol is P.MP_INSDUNGEON_ENTER_NACK,
        _ => false,
    };
}
