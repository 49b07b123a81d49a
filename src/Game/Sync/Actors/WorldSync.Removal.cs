/*
 * Takes an actor off the map and passes its room on. HandleRemoved clears the lookups, selection
 * and targets before Retire destroys or pools the figure, and OfferRoom then spawns waiting
 * objects. SpawnMonster gets pooled figures back through TakePooled.
 */
using VQ.Actors;

namespace VQ.Game.Sync;

// How somebody leaves the map. Monsters wait in a pool for the next one of their kind.
public sealed partial class WorldSync
{
    private const int MaxPooledMonsters = 24;

    private readonly Dictionary<int, Stack<MonsterActor>> pool = [];
    private int pooled;

    private void HandleRemoved(uint id)
    {
        // An object refused for lack of room is only in this set, so it must go before the early
        // return.
        waiting.Remove(id);
        if (!actors.Remove(id, out var a)) return;
        list.Remove(a);
        RemoveObjectFx(id);
        if (selected == a) Select(null);
        if (autoTarget == a) DropAttackTarget();
        if (talkTarget == a) talkTarget = null;
        Retire(a.Actor);
        OfferRoom();
    }

    private void Retire(ActorBase? actor)
    {
        if (actor == null) return;
        actor.ShowLabel = false;
        // The limit counts monsters of all kinds together, so pooled has to change with each push
        // and pop.
        if (actor is not MonsterActor { Loaded: true } monster || pooled >= MaxPooledMonsters)
        {
            actor.Node.Destroy();
            return;
        }
        monster.Node.Active = false;
        if (!pool.TryGetValue(monster.Kind, out var kind)) pool.Add(monster.Kind, kind = new());
        kind.Push(monster);
        pooled++;
    }

    /// <summary>A monster of this kind that was here before; null for none.</summary>
    private MonsterActor? TakePooled(int kind)
    {
        if (!pool.TryGetValue(kind, out var waitingMonsters)) return null;
        while (waitingMonsters.TryPop(out var monster))
        {
            pooled--;
            // A monster may have been destroyed while pooled; it is counted out and the next one
            // tried.
            if (!monster.Alive) continue;
            monster.Node.Active = true;
            monster.Revive();
            return monster;
        }
        return null;
    }

    private void OfferRoom()
    {
        if (waiting.Count == 0) return;
        // A copy, because the loop takes ids out of the set.
        foreach (var id in waiting.ToArray())
        {
            if (actors.Count >= MaxActors) return;
            waiting.Remove(id);
            if (session!.Find(id) is { } o) Spawn(o);
        }
    }
}
