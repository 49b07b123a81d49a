/*
 * Turns the hero's actions into messages to the server. Moves and skills first pass Require and
 * are dropped outside the world, with no more than a trace line; the rest have no such check here.
 * Requests that lead into or out of a special map go through maps.AskSpecialMap, which gets the
 * map number beside the message, except LeaveEventMap, which uses Send directly. No method returns
 * a result, so the caller is not told when a request was dropped.
 */
namespace VQ.Net;

// What the hero asks for in the world: one message each. The model changes only with the server's answers.
public sealed partial class GameClient
{
    /// <summary>
    /// The map given to AskSpecialMap for players and observers alike, since callers of
    /// EnterGuildTournament name none.
    /// </summary>
    private const int TournamentMap = 28;

    public void MoveTo(COMPRESSEDPOS current, COMPRESSEDPOS destination)
    {
        // Require also accepts this while LeaveMap raises LeavesMap, whatever State says, so a
        // handler of that event can still send a move for the old map.
        if (!Require(GameState.InWorld, nameof(MoveTo))) return;
        Send(MP.MOVE, P.MP_MOVE_ONETARGET, new MOVE_ONETARGETPOS
        {
            dwObjectID = HeroId,
            dwMoverID = HeroId,
            sPos = current,
            tPos = destination,
        });
    }

    public void MovePath(COMPRESSEDPOS current, COMPRESSEDPOS[] waypoints)
    {
        if (!Require(GameState.InWorld, nameof(MovePath))) return;
        // The pattern refuses null, an empty array and a length equal to the constant or above it.
        // The state is checked first, so outside the world a bad array is ignored without an
        // exception.
        if (waypoints is not { Length: >= 1 and < ProtoConst.MAX_CHARTARGETPOSBUF_SIZE }) throw new ArgumentException("1..14 waypoints");
        var m = new MOVE_TARGETPOS { dwObjectID = HeroId, dwMoverID = HeroId, spos = current };
        m.tpos.pos = waypoints;
        Send(MP.MOVE, P.MP_MOVE_TARGET, m);
    }

    public void StopAt(COMPRESSEDPOS current)
    {
        if (!Require(GameState.InWorld, nameof(StopAt))) return;
        Send(MP.MOVE, P.MP_MOVE_STOP, new MOVE_POS { dwObjectID = HeroId, dwMoverID = HeroId, cpos = current });
    }

    public void SetWalkMode(bool walk)
    {
        if (!Require(GameState.InWorld, nameof(SetWalkMode))) return;
        // The mode travels as the choice of protocol; the body holds only the hero's id.
        Send(MP.MOVE, walk ? P.MP_MOVE_WALKMODE : P.MP_MOVE_RUNMODE, new MSGBASE(HeroId));
    }

    /// <param name="hitTargets">The objects meant to be hit; null for the target alone.</param>
    public void UseSkill(ushort skillIdx, uint targetId, float facingDegrees, uint[]? hitTargets = null)
    {
        if (!Require(GameState.InWorld, nameof(UseSkill))) return;
        // Only null is replaced by the target: an empty array stays empty and sends no targets.
        StartSkill(skillIdx, new MAINTARGET(targetId), facingDegrees, hitTargets ?? [targetId]);
    }

    /// <param name="hitTargets">The objects meant to be hit; null for none.</param>
    public void UseSkillAt(ushort skillIdx, COMPRESSEDPOS position, float facingDegrees, uint[]? hitTargets = null)
    {
        if (!Require(GameState.InWorld, nameof(UseSkillAt))) return;
        // A position names no object, so null becomes an empty list here, not a list of one as in
        // UseSkill.
        StartSkill(skillIdx, new MAINTARGET(position), facingDegrees, hitTargets ?? []);
    }

    /// <summary>
    /// Common end of both skill requests. It does not check the state, so a caller must have passed
    /// Require first.
    /// </summary>
    private void StartSkill(ushort skillIdx, MAINTARGET target, float facingDegrees, uint[] hitTargets) =>
        Send(MP.SKILL, P.MP_SKILL_START_SYN, new MSG_SKILL_START_SYN
        {
            dwObjectID = HeroId,
            SkillIdx = skillIdx,
            Operator = HeroId,
            SkillDir = DirIndex.FromDegrees(facingDegrees),
            MainTarget = target,
            TargetList = CTargetList.ForRequest(hitTargets),
        });

    /// <summary>
    /// The map number is needed twice: AskSpecialMap gets it as the destination, and the server
    /// reads it from the body.
    /// </summary>
    public void EnterEventMap(int map, uint channel, uint team) =>
        maps.AskSpecialMap(map, MP.USERCONN, P.MP_USERCONN_ENTER_EVENTMAP_SYN,
            new MSG_DWORD3 { dwData1 = (uint)map, dwData2 = channel, dwData3 = team });

    /// <summary>Goes out in any state; the server answers with an ordinary map change.</summary>
    public void LeaveEventMap(ushort map) =>
        Send(MP.USERCONN, P.MP_USERCONN_MAP_OUT_WITHMAPNUM, new MSG_WORD2 { dwObjectID = HeroId, wData1 = map, wData2 = ushort.MaxValue });

    public void EnterInsDungeon(int map, INSDG_RANK_STATE rank)
    {
        var m = new MSG_INSDG_ENTER { dwData1 = (uint)MapNum, dwData2 = (uint)map };
        // The move point depends on the pair of maps, from the current one to the dungeon, so
        // MapNum must still be the map that the hero is leaving.
        m.dwMapMovePoint = Lookups.Maps.MapMovePoint(MapNum, map);
        m.RankState.dwRankTime = rank.dwRankTime;
        m.RankState.dwMonsterKillNum = rank.dwMonsterKillNum;
        maps.AskSpecialMap(map, MP.INSDUNGEON, P.MP_INSDUNGEON_ENTER_SYN, m);
    }

    /// <summary>
    /// The map number goes only to AskSpecialMap; no value is put into the body.
    /// </summary>
    public void LeaveInsDungeon(int map) => maps.AskSpecialMap(map, MP.INSDUNGEON, P.MP_INSDUNGEON_LEAVE_SYN, new MSG_DWORD());

    /// <summary>The training ground.</summary>
    public void EnterSuryun(int map, bool enter) =>
        maps.AskSpecialMap(map, MP.SURYUN, enter ? P.MP_SURYUN_ENTER_SYN : P.MP_SURYUN_LEAVE_SYN, new MSGBASE());

    /// <summary>
    /// The battle counts only for an observer. A player of guild 7 who passes battle 3 sends 7, 0
    /// and the current map; an observer sends 7, 3 and the current map.
    /// </summary>
    public void EnterGuildTournament(bool observer, uint guild, uint battle) =>
        maps.AskSpecialMap(TournamentMap, MP.GTOURNAMENT,
            observer ? P.MP_GTOURNAMENT_OBSERVERJOIN_SYN : P.MP_GTOURNAMENT_BATTLEJOIN_SYN,
            new MSG_DWORD3 { dwData1 = guild, dwData2 = observer ? battle : 0, dwData3 = (uint)MapNum });

    public void LeaveGuildTournament(int map) => maps.AskSpecialMap(map, MP.GTOURNAMENT, P.MP_GTOURNAMENT_LEAVE_SYN, new MSGBASE());

    /// <summary>
    /// The map of departure comes from the caller, not from MapNum. The observer flag picks the
    /// protocol and is repeated in the body: guild 7 observing from map 10 to map 20 sends 7, 10,
    /// 1, 20.
    /// </summary>
    public void EnterSiegeWar(bool observer, uint guild, int fromMap, int siegeMap) =>
        maps.AskSpecialMap(siegeMap, MP.SIEGEWAR, observer ? P.MP_SIEGEWAR_OBSERVERJOIN_SYN : P.MP_SIEGEWAR_BATTLEJOIN_SYN,
            new MSG_DWORD4 { dwData1 = guild, dwData2 = (uint)fromMap, dwData3 = observer ? 1u : 0u, dwData4 = (uint)siegeMap });

    public void LeaveSiegeWar(int map) => maps.AskSpecialMap(map, MP.SIEGEWAR, P.MP_SIEGEWAR_LEAVE_SYN, new MSGBASE());

    public void LeaveSurvival(int map) => maps.AskSpecialMap(map, MP.SURVIVAL, P.MP_SURVIVAL_LEAVE_SYN, new MSGBASE());
}
