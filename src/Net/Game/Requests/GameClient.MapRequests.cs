namespace VQ.Net;

// From map to map.
public sealed partial class GameClient
{
    private const uint MoveByItem = 1;
    private const int TournamentMap = 28;

    private long _mapChannelDeadline; // until then an unanswered map change keeps others back

    /// <summary>The move point between two maps. Set by the systems hub.</summary>
    public Func<int, int, uint>? MapMovePoint;

    /// <param name="channel">From 0; null for the present one.</param>
    /// <param name="itemPoint">Where the item used for the move leads.</param>
    public void ChangeMap(int mapNum, uint itemIdx, uint itemPos, uint state, int? channel = null, uint itemPoint = 0)
    {
        if (!Require(GameState.InWorld, nameof(ChangeMap))) return;
        int to = channel ?? _channel;
        if (to is < 0 or >= ProtoConst.MAX_CHANNEL_NUM) return;
        if (_requestedMapChannel != null && NetClock.Now() < _mapChannelDeadline) return;

        var m = new MSG_DWORD5
        {
            dwObjectID = HeroId,
            dwData1 = (uint)mapNum,
            dwData2 = itemIdx,
            dwData3 = itemPos,
            dwData4 = state,
            dwData5 = (uint)to + 1, // this message counts channels from 1
        };
        if (!_conn.Send(MP.USERCONN, P.MP_USERCONN_CHANGEMAP_SYN, m)) return;
        _requestedItemPoint = state == MoveByItem ? itemPoint : 0;
        _requestedMapChannel = to;
        _mapChannelDeadline = NetClock.Now() + ReplyTimeoutMs;
    }

    public void EnterEventMap(int map, uint channel, uint team) =>
        AskSpecialMap(map, MP.USERCONN, P.MP_USERCONN_ENTER_EVENTMAP_SYN,
            new MSG_DWORD3 { dwData1 = (uint)map, dwData2 = channel, dwData3 = team });

    /// <summary>Goes out in any state; the server answers with an ordinary map change.</summary>
    public void LeaveEventMap(ushort map) =>
        _conn.Send(MP.USERCONN, P.MP_USERCONN_MAP_OUT_WITHMAPNUM,
            new MSG_WORD2 { dwObjectID = HeroId, wData1 = map, wData2 = ushort.MaxValue });

    public void EnterInsDungeon(int map, INSDG_RANK_STATE rank)
    {
        var m = new MSG_INSDG_ENTER { dwData1 = (uint)_mapNum, dwData2 = (uint)map };
        m.dwMapMovePoint = MapMovePoint?.Invoke(_mapNum, map) ?? 0;
        m.RankState.dwRankTime = rank.dwRankTime;
        m.RankState.dwMonsterKillNum = rank.dwMonsterKillNum;
        AskSpecialMap(map, MP.INSDUNGEON, P.MP_INSDUNGEON_ENTER_SYN, m);
    }

    public void LeaveInsDungeon(int map) => AskSpecialMap(map, MP.INSDUNGEON, P.MP_INSDUNGEON_LEAVE_SYN, new MSG_DWORD());

    /// <summary>The training ground.</summary>
    public void EnterSuryun(int map, bool enter) =>
        AskSpecialMap(map, MP.SURYUN, enter ? P.MP_SURYUN_ENTER_SYN : P.MP_SURYUN_LEAVE_SYN, new MSGBASE());

    public void EnterGuildTournament(bool observer, uint guild, uint battle) =>
        AskSpecialMap(TournamentMap, MP.GTOURNAMENT, observer ? P.MP_GTOURNAMENT_OBSERVERJOIN_SYN : P.MP_GTOURNAMENT_BATTLEJOIN_SYN,
            new MSG_DWORD3 { dwData1 = guild, dwData2 = observer ? battle : 0, dwData3 = (uint)_mapNum });

    public void LeaveGuildTournament(int map) => AskSpecialMap(map, MP.GTOURNAMENT, P.MP_GTOURNAMENT_LEAVE_SYN, new MSGBASE());

    public void EnterSiegeWar(bool observer, uint guild, int fromMap, int siegeMap) =>
        AskSpecialMap(siegeMap, MP.SIEGEWAR, observer ? P.MP_SIEGEWAR_OBSERVERJOIN_SYN : P.MP_SIEGEWAR_BATTLEJOIN_SYN,
            new MSG_DWORD4 { dwData1 = guild, dwData2 = (uint)fromMap, dwData3 = observer ? 1u : 0u, dwData4 = (uint)siegeMap });

    public void LeaveSiegeWar(int map) => AskSpecialMap(map, MP.SIEGEWAR, P.MP_SIEGEWAR_LEAVE_SYN, new MSGBASE());

    public void LeaveSurvival(int map) => AskSpecialMap(map, MP.SURVIVAL, P.MP_SURVIVAL_LEAVE_SYN, new MSGBASE());

    // The server answers with a map change, with the hero's data at once, or with a refusal that leaves the hero where it is.
    private void AskSpecialMap(int map, int category, int protocol, MSGBASE body)
    {
        if (State != GameState.InWorld || World == null) return;
        body.dwObjectID = HeroId;
        if (!_conn.Send(category, protocol, body)) return;
        _mapNum = map;
        Await(GameState.EnteringWorld);
        _specialMapAsked = true;
    }
}
