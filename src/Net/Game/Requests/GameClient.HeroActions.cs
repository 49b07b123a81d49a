/*
 * Sends what the hero does: moving, stopping, changing pace and using skills. Each public method
 * returns without sending unless the hero is in the world. Both ways of using a skill meet in
 * StartSkill, which differs only in the main target and the list of objects to hit.
 */
namespace VQ.Net;

// The hero's movement and skills. The model changes only with the server's answers.
public sealed partial class GameClient
{
    /// <summary>
    /// The start is sent with the destination, so the caller has to supply where the hero stands at
    /// this moment.
    /// </summary>
    public void MoveTo(COMPRESSEDPOS current, COMPRESSEDPOS destination)
    {
        if (!Require(GameState.InWorld, nameof(MoveTo))) return;
        _conn.Send(MP.MOVE, P.MP_MOVE_ONETARGET, new MOVE_ONETARGETPOS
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
        // The upper bound is exclusive, and a null or empty array fails too. The state is checked
        // first, so outside the world a bad path doesn't throw.
        if (waypoints is not { Length: >= 1 and < ProtoConst.MAX_CHARTARGETPOSBUF_SIZE }) throw new ArgumentException("1..14 waypoints");
        var m = new MOVE_TARGETPOS { dwObjectID = HeroId, dwMoverID = HeroId, spos = current };
        m.tpos.pos = waypoints;
        _conn.Send(MP.MOVE, P.MP_MOVE_TARGET, m);
    }

    public void StopAt(COMPRESSEDPOS current)
    {
        if (!Require(GameState.InWorld, nameof(StopAt))) return;
        _conn.Send(MP.MOVE, P.MP_MOVE_STOP, new MOVE_POS { dwObjectID = HeroId, dwMoverID = HeroId, cpos = current });
    }

    public void SetWalkMode(bool walk)
    {
        if (!Require(GameState.InWorld, nameof(SetWalkMode))) return;
        // The pace is carried by the message number alone; the body holds just the hero's id.
        _conn.Send(MP.MOVE, walk ? P.MP_MOVE_WALKMODE : P.MP_MOVE_RUNMODE, new MSGBASE(HeroId));
    }

    /// <param name="hitTargets">The objects meant to be hit; null for the target alone.</param>
    public void UseSkill(ushort skillIdx, uint targetId, float facingDegrees, uint[]? hitTargets = null)
    {
        // When no list is given the target itself is hit, but an empty array is kept as it is and
        // names nobody.
        if (!Require(GameState.InWorld, nameof(UseSkill))) return;
        StartSkill(skillIdx, new MAINTARGET(targetId), facingDegrees, hitTargets ?? [targetId]);
    }

    /// <param name="hitTargets">The objects meant to be hit; null for none.</param>
    public void UseSkillAt(ushort skillIdx, COMPRESSEDPOS position, float facingDegrees, uint[]? hitTargets = null)
    {
        if (!Require(GameState.InWorld, nameof(UseSkillAt))) return;
        StartSkill(skillIdx, new MAINTARGET(position), facingDegrees, hitTargets ?? []);
    }

    /// <summary>
    /// The hero is both sender and operator. The facing is given in degrees and converted to a
    /// direction index for the message.
    /// </summary>
    private void StartSkill(ushort skillIdx, MAINTARGET target, float facingDegrees, uint[] hitTargets) =>
        _conn.Send(MP.SKILL, P.MP_SKILL_START_SYN, new MSG_SKILL_START_SYN
        {
            dwObjectID = HeroId,
            SkillIdx = skillIdx,
            Operator = HeroId,
            SkillDir = DirIndex.FromDegrees(facingDegrees),
            MainTarget = target,
            TargetList = CTargetList.ForRequest(hitTargets),
        });
}
