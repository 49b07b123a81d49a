/*
 * Keeps Game.World.Objects and the hero's position in step with what the server shows, and tells
 * listeners about it. Receive takes the messages for appearing, leaving and dying, and OnMove
 * takes those for movement, whose positions all go through SetPosition. The world is updated
 * before an event is raised, so listeners can look up the new state. Events also come for ids that
 * are not in Objects, or while there is no world, so a lookup may find nothing.
 */
namespace VQ.Net;

/// <summary>Objects in sight: they appear, move, die and disappear. Messages about other objects are accepted but change nothing.</summary>
internal sealed class ObjectSession(GameClient game, HeroSession hero) : GameSession(game)
{
    private const int PetWarpEffect = 3154;

    // A crowded map sends hundreds of these a second: the records are read into ones that are kept.
    private readonly MSG_DWORD id = new();
    private readonly MOVE_TARGETPOS movePath = new();
    private readonly MOVE_ONETARGETPOS_FROMSERVER moveLine = new();
    private readonly MOVE_POS movePos = new();

    public event Action<WorldObject>? Added;
    public event Action<uint>? Removed;
    public event Action<uint, MoveKind>? Moved;
    /// <summary>
    /// The dead object comes first, then the killer: the reverse of their order in the message.
    /// </summary>
    public event Action<uint, uint>? Died;

    /// <summary>Messages of the connection's category.</summary>
    public bool Receive(Packet p)
    {
        switch (p.Protocol)
        {
            case P.MP_USERCONN_CHARACTER_ADD: OnPlayerAdd(p); return true;
            case P.MP_USERCONN_PET_ADD: OnPetAdd(p); return true;
            case P.MP_USERCONN_MONSTER_ADD: OnMonsterAdd(p, WorldObjectKind.Monster); return true;
            case P.MP_USERCONN_BOSSMONSTER_ADD: OnMonsterAdd(p, WorldObjectKind.BossMonster); return true;
            case P.MP_USERCONN_NPC_ADD: OnNpcAdd(p); return true;
            case P.MP_USERCONN_OBJECT_REMOVE: OnRemove(p.Read(id).dwData); return true;
            case P.MP_USERCONN_CHARACTER_DIE or P.MP_USERCONN_MONSTER_DIE: OnDeath(p); return true;
            default: return false;
        }
    }

    private void OnPlayerAdd(Packet p)
    {
        var r = p.Read(new SEND_CHARACTER_TOTALINFO());
        // Done before Add, so the stall session knows the character by the time Added is raised,
        // and also when Add refuses the object.
        Game.Stall.NoteCharacter(r.BaseObjectInfo.dwObjectID, r.AddableInfo);
        Add(new(WorldObjectKind.Player, r.BaseObjectInfo, r.MoveInfo, r.AddableInfo, r.bLogin, p) { Character = r });
    }

    private void OnPetAdd(Packet p)
    {
        var r = p.Read(new SEND_PET_TOTALINFO());
        Add(new(WorldObjectKind.Pet, r.BaseObjectInfo, r.MoveInfo, r.AddableInfo, r.bLogin, p) { Pet = r });
    }

    private void OnMonsterAdd(Packet p, WorldObjectKind kind)
    {
        var r = p.Read(new SEND_MONSTER_TOTALINFO());
        Add(new(kind, r.BaseObjectInfo, r.MoveInfo, r.AddableInfo, r.bLogin, p) { Monster = r });
    }

    private void OnNpcAdd(Packet p)
    {
        var r = p.Read(new SEND_NPC_TOTALINFO());
        Add(new(WorldObjectKind.Npc, r.BaseObjectInfo, r.MoveInfo, r.AddableInfo, r.bLogin, p) { Npc = r });
    }

    private void Add(WorldObject o)
    {
        // Only a refused add ends here. Without a world the comparison is null == false, which is
        // not true, so Added is still raised.
        if (Game.World?.Objects.TryAddBounded(o.Id, o) == false) return;
        Added?.Invoke(o);
    }

    private void OnRemove(uint id)
    {
        // Pets hear only of an object that was really held, and by then it is out of Objects. The
        // stall and the listeners are told of any id.
        if (Game.World?.Objects.Remove(id, out var gone) == true) Game.Pets.OnGone(gone);
        Game.Stall.Forget(id);
        Removed?.Invoke(id);
    }

    private void OnDeath(Packet p)
    {
        var m = p.Read(new MSG_DWORD2());
        uint killer = m.dwData1, dead = (uint)m.dwData2;
        if (Game.World != null) NoteDeath(Game.World, killer, dead, p.Protocol == P.MP_USERCONN_CHARACTER_DIE);
        Died?.Invoke(dead, killer);
    }

    private void NoteDeath(WorldSession world, uint killer, uint dead, bool player)
    {
        var o = world.Find(dead);
        if (o != null)
        {
            o.Dead = true;
            // An empty path makes IsMoving false, so a dead object does not count as moving.
            o.Path = [];
        }
        if (dead == world.HeroId)
        {
            // Life is zeroed here without a life message, so HeroSession has to be told to raise
            // Changed.
            world.Life = 0;
            hero.Touch();
        }
        // Needs both a character's death message and a dead player found in Objects; a death out
        // of sight is not passed on.
        if (player && o?.Kind == WorldObjectKind.Player) Game.Pk.OnPlayerKilled(killer, dead);
    }

    public bool OnMove(Packet p)
    {
        switch (p.Protocol)
        {
            case P.MP_MOVE_TARGET:
                p.Read(movePath);
                SetPosition(movePath.dwMoverID, movePath.spos, movePath.tpos.pos, MoveKind.Path);
                return true;

            case P.MP_MOVE_ONETARGET or P.MP_MOVE_PET_MOVE:
                p.Read(moveLine);
                // moveLine is read into again by the next such message, so the stored waypoint
                // must be a copy.
                SetPosition(moveLine.dwObjectID, moveLine.sPos, [moveLine.tPos.Clone()], MoveKind.Path);
                return true;

            case P.MP_MOVE_CORRECTION or P.MP_MOVE_PET_CORRECTION:
                return OnPosition(p, MoveKind.Correction);

            case P.MP_MOVE_STOP:
                return OnPosition(p, MoveKind.Stop);

            case P.MP_MOVE_WARP or P.MP_MOVE_RECONN_POS_ACK:
                return OnPosition(p, MoveKind.Warp);

            case P.MP_MOVE_PET_WARP_ACK:
                OnPosition(p, MoveKind.Warp);
                // Relies on OnPosition having just filled movePos, so it has to come after that
                // call.
                FxQueue.Play(movePos.dwMoverID, PetWarpEffect);
                return true;

            case P.MP_MOVE_WALKMODE or P.MP_MOVE_RUNMODE:
                // Changes only an object found in Objects, and raises no Moved.
                if (Game.World?.Find(p.ObjectId) is { } o) o.WalkMode = p.Protocol == P.MP_MOVE_WALKMODE;
                return true;

            default:
                return false;
        }
    }

    /// <summary>
    /// Passes no path, so another object's waypoints are emptied and it stands at the new position.
    /// The result is true for every message, which lets OnMove return it directly.
    /// </summary>
    private bool OnPosition(Packet p, MoveKind kind)
    {
        p.Read(movePos);
        SetPosition(movePos.dwMoverID, movePos.cpos, null, kind);
        return true;
    }

    /// <summary>The one place where a move changes the model. Objects that were never shown are not added.</summary>
    public void SetPosition(uint id, COMPRESSEDPOS pos, COMPRESSEDPOS[]? path, MoveKind kind)
    {
        if (Game.World is { } world)
        {
            if (id == world.HeroId)
            {
                // The hero's position is kept in the world itself; a path given for the hero is
                // not stored.
                world.Position = pos.Clone();
            }
            else if (world.Find(id) is { } o)
            {
                o.Position = pos.Clone();
                o.Path = path ?? [];
            }
        }
        Moved?.Invoke(id, kind);
    }
}
