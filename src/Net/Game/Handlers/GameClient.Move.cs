/*
 * Applies the server's movement messages to the hero and to the objects in sight. OnMove sorts
 * them by kind, reads each into one of three kept records, and sends every change of position
 * through SetPosition, which updates the model and then raises ObjectMoved. Since the next message
 * overwrites the same records, a position that outlives the call has to be cloned.
 */
namespace VQ.Net;

// A crowded map sends hundreds of these a second: the records are read into ones that are kept.
public sealed partial class GameClient
{
    private const int PetWarpEffect = 3154;

    private readonly MOVE_TARGETPOS _movePath = new();
    private readonly MOVE_ONETARGETPOS_FROMSERVER _moveLine = new();
    private readonly MOVE_POS _movePos = new();

    private bool OnMove(Packet p)
    {
        switch (p.Protocol)
        {
            case P.MP_MOVE_TARGET:
                p.Read(_movePath);
                SetPosition(_movePath.dwMoverID, _movePath.spos, _movePath.tpos.pos, MoveKind.Path);
                return true;

            case P.MP_MOVE_ONETARGET or P.MP_MOVE_PET_MOVE:
                p.Read(_moveLine);
                // A single target is treated as a path of one point.
                SetPosition(_moveLine.dwObjectID, _moveLine.sPos, [_moveLine.tPos.Clone()], MoveKind.Path);
                return true;

            case P.MP_MOVE_CORRECTION or P.MP_MOVE_PET_CORRECTION:
                return OnPosition(p, MoveKind.Correction);

            case P.MP_MOVE_STOP:
                return OnPosition(p, MoveKind.Stop);

            case P.MP_MOVE_WARP or P.MP_MOVE_RECONN_POS_ACK:
                return OnPosition(p, MoveKind.Warp);

            case P.MP_MOVE_PET_WARP_ACK:
                OnPosition(p, MoveKind.Warp);
                // OnPosition has just filled _movePos, so the mover is read from there; the effect
                // has to come after it.
                FxQueue.Play(_movePos.dwMoverID, PetWarpEffect);
                return true;

            case P.MP_MOVE_WALKMODE or P.MP_MOVE_RUNMODE:
                // The object is named by the packet's header here, not by a mover in the body.
                if (World?.Find(p.ObjectId) is { } o) o.WalkMode = p.Protocol == P.MP_MOVE_WALKMODE;
                return true;

            default:
                return false;
        }
    }

    /// <summary>
    /// Passing no path empties the stored one, so a corrected, stopped or warped object has no
    /// waypoints left.
    /// </summary>
    private bool OnPosition(Packet p, MoveKind kind)
    {
        p.Read(_movePos);
        SetPosition(_movePos.dwMoverID, _movePos.cpos, null, kind);
        return true;
    }

    /// <summary>The one place where a move changes the model. Objects that were never shown are not added.</summary>
    public void SetPosition(uint id, COMPRESSEDPOS pos, COMPRESSEDPOS[]? path, MoveKind kind)
    {
        if (World != null)
        {
            // For the hero only the position is kept; its path is dropped.
            if (id == World.HeroId)
            {
                World.Position = pos.Clone();
            }
            else if (World.Find(id) is { } o)
            {
                o.Position = pos.Clone();
                o.Path = path ?? [];
            }
        }
        // Raised even without a world or for an unknown id, so a listener can't assume that the
        // object exists.
        ObjectMoved?.Invoke(id, kind);
    }
}
