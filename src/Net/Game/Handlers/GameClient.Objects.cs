/*
 * Keeps the world's list of objects in step with what the server shows. The add handlers read
 * records of different types but wrap them in the same WorldObject, which Add stores and
 * announces. Removal and death change the model first and raise their events last, so listeners
 * see the finished state.
 */
namespace VQ.Net;

// Objects that come into sight, leave it or die.
public sealed partial class GameClient
{
    private void OnPlayerAdd(Packet p)
    {
        var r = p.Read(new SEND_CHARACTER_TOTALINFO());
        // Comes before Add, so the stall session hears of the character even if the world then
        // refuses to keep the object.
        Stall.NoteCharacter(r.BaseObjectInfo.dwObjectID, r.AddableInfo);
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
        // Only a definite refusal stops here. Without a world the comparison is with null, and the
        // event is still raised.
        if (World?.Objects.TryKeep(o.Id, o) == false) return;
        ObjectAdded?.Invoke(o);
    }

    private void OnObjectRemove(uint id)
    {
        World?.Objects.Remove(id);
        Stall.Forget(id);
        ObjectRemoved?.Invoke(id);
    }

    private void OnDeath(Packet p)
    {
        var m = p.Read(new MSG_DWORD2());
        uint killer = m.dwData1, dead = (uint)m.dwData2;
        if (World != null) NoteDeath(World, killer, dead, p.Protocol == P.MP_USERCONN_CHARACTER_DIE);
        ObjectDied?.Invoke(dead, killer);
    }

    private void NoteDeath(WorldSession world, uint killer, uint dead, bool player)
    {
        // May be null for something that was never shown; the hero's own death is still handled
        // below, by id.
        var o = world.Find(dead);
        if (o != null)
        {
            o.Dead = true;
            o.Path = [];
        }
        if (dead == world.HeroId)
        {
            world.Life = 0;
            HeroChanged?.Invoke();
        }
        // Both the message and the stored kind must say player, so an unknown victim isn't
        // reported.
        if (player && o?.Kind == WorldObjectKind.Player) Pk.OnPlayerKilled(killer, dead);
    }
}
