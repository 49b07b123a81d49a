using VQ.Actors;

namespace VQ.Game.Sync;

/// <summary>Keeps the actors of monsters that have left, to use them again for monsters of the same kind.</summary>
internal sealed class MonsterPool
{
    private const int MaxPooledMonsters = 24;

    private readonly Dictionary<int, Stack<MonsterActor>> pool = [];

    private int pooled;

    public void Return(ActorBase? actor)
    {
        if (actor == null) return;
        actor.ShowLabel = false;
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

    /// <summary>An actor of this kind from the pool; null when there is none.</summary>
    public MonsterActor? Take(int kind)
    {
        if (!pool.TryGetValue(kind, out var waitingMonsters)) return null;
        while (waitingMonsters.TryPop(out var monster))
        {
            pooled--;
            if (!monster.Alive) continue;
            monster.Node.Active = true;
            monster.Revive();
            return monster;
        }
        return null;
    }
}
