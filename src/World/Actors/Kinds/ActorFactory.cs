/*
 * Builds a node with its actor component, starts the actor's Load, and passes the actor to the
 * callback before handing back the loading routine. The Create methods are plain methods, not
 * iterators, so this happens during the call, and only the routine is left to run. The Spawn
 * methods rely on that order: they catch the actor in the callback and give the routine to
 * ActorSystem.Run.
 */
using System.Collections;

namespace VQ.Actors;

/// <summary>
/// Puts actors into the scene. All appear at once as capsules; "Spawn" also sees to their loading, "Create" leaves that
/// to the caller, who gets the routine for it.
/// </summary>
public static class ActorFactory
{
    public static T NewActor<T>(Node? parent, string name) where T : ActorBase, new() => new Node(name, parent).Add<T>();

    public static IEnumerator CreatePlayer(bool woman, Action<PlayerAvatar>? created, Node? parent)
    {
        var player = NewActor<PlayerAvatar>(parent, woman ? "Player woman" : "Player man");
        var load = player.Load(woman);
        created?.Invoke(player);
        return load;
    }

    public static IEnumerator CreateMonster(int kind, Action<MonsterActor>? created, Node? parent) =>
        Create(kind, $"Monster {kind}", created, parent);

    public static IEnumerator CreateNpc(int kind, Action<NpcActor>? created, Node? parent) => Create(kind, $"Npc {kind}", created, parent);

    public static PlayerAvatar SpawnPlayer(bool woman, Node? parent) =>
        Spawn<PlayerAvatar>(created => CreatePlayer(woman, created, parent));

    public static MonsterActor SpawnMonster(int kind, Node? parent) => Spawn<MonsterActor>(created => CreateMonster(kind, created, parent));

    public static NpcActor SpawnNpc(int kind, Node? parent) => Spawn<NpcActor>(created => CreateNpc(kind, created, parent));

    /// <summary>
    /// The callback sets the local while create runs, before Run gets the routine; were create an
    /// iterator, the actor could still be null on return.
    /// </summary>
    private static T Spawn<T>(Func<Action<T>, IEnumerator> create) where T : ActorBase
    {
        T? spawned = null;
        ActorSystem.Run(create(actor => spawned = actor));
        return spawned!;
    }

    /// <summary>
    /// Load sets the kind and shows the capsule before created is called, so the callback sees an
    /// actor that has both but no model yet.
    /// </summary>
    private static IEnumerator Create<T>(int kind, string name, Action<T>? created, Node? parent) where T : KindActor, new()
    {
        var actor = NewActor<T>(parent, name);
        var load = actor.Load(kind);
        created?.Invoke(actor);
        return load;
    }
}
