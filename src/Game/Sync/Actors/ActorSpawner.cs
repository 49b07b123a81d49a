/*
 * Turns the records of the server's objects into actors and takes them away again. Spawn updates
 * an actor that still fits its record; otherwise it replaces it, or builds a new one by kind, adds
 * it to the table, starts its motion and plays its effects. At the limit of actors only the id is
 * kept in waiting. Remove clears an actor from the other parts of the visit and then lets waiting
 * objects spawn, which leads back to Spawn.
 */
using VQ.Actors;
using VQ.Net;
using static VQ.Game.Sync.MapPoints;

namespace VQ.Game.Sync;

/// <summary>Adds the server's objects to the map as actors, and removes them.</summary>
internal sealed class ActorSpawner(Visit visit)
{
    public const int WomanGender = 1;
    private const float PlayerLabelHeight = 1.95f;
    private const double LongDead = 10;     // seconds ago: the assumed death of an object that is dead when it appears

    /// <summary>Objects that were not added because the limit of actors was reached. They are tried again when an actor leaves.</summary>
    private readonly HashSet<uint> waiting = [];

    public int ActorsOverCap => waiting.Count;

    public void Spawn(WorldObject o)
    {
        if (visit.Actors.Find(o.Id) is { } known)
        {
            if (IsAbout(known, o))
            {
                UpdateFrom(known, o);
                return;
            }
            // Remove also lets waiting objects in, so at the limit the freed place may go to one
            // of them, and this object then waits in turn.
            Remove(o.Id);
        }
        if (visit.Actors.All.Count >= WorldSync.MaxActors)
        {
            DeferSpawn(o);
            return;
        }
        // A new record may arrive for an object that was waiting; without this it would be tried
        // again later.
        waiting.Remove(o.Id);
        visit.Sync.ObjectsSeen++;
        var a = new NetActor
        {
            Obj = o,
            Id = o.Id,
            Kind = o.Kind,
            Name = o.Name,
            WalkMode = o.WalkMode,
            KindIndex = o.KindIndex,
            Pos = visit.Motion.Ground(OnMap(o.Position)),
        };
        a.Actor = a.Kind switch
        {
            WorldObjectKind.Player => SpawnPlayer(a, o.Character!),
            WorldObjectKind.Monster or WorldObjectKind.BossMonster => SpawnMonster(a, o.Monster!),
            WorldObjectKind.Npc => SpawnNpc(a, o.Npc!),
            WorldObjectKind.Pet => visit.Pets.SpawnPet(a, o.Pet!),
            _ => null,
        };
        // A kind without an actor is neither added nor made to wait.
        if (a.Actor == null) return;
        SetNameAndPosition(a, a.Actor);
        // The table throws on a duplicate id; the lookup at the top has ruled that out.
        visit.Actors.Add(a);
        Begin(a, o);
        if (o.Character != null) visit.Titans.OnSeen(a, o.Character);
        // Comes after Begin, which sets the Dead flag that this checks.
        SpawnFx(a, o);
    }

    /// <summary>False when the record describes another object with the same id, or one that has died or been revived since.</summary>
    private static bool IsAbout(NetActor a, WorldObject o) =>
        (a.Kind, a.KindIndex, a.Obj?.Name, a.Living) == (o.Kind, o.KindIndex, o.Name, !o.Dead);

    /// <summary>Updates an actor that is already in sight from a new record of the server.</summary>
    private void UpdateFrom(NetActor a, WorldObject o)
    {
        a.Obj = o;
        a.Life = o.Character?.TotalInfo.Life ?? o.Monster?.TotalInfo.Life ?? a.Life;
        // Only a character's record brings a maximum here. For others it grows with the life just
        // read: life 120 with a maximum of 100 makes it 120.
        a.MaxLife = o.Character?.TotalInfo.MaxLife ?? Math.Max(a.MaxLife, a.Life);
        a.Level = o.Character?.TotalInfo.Level ?? a.Level;
        if (o.IsMoving) visit.Motion.StartPath(a, o.Path);
        else visit.Motion.StopActor(a, OnMap(o.Position));
        visit.Looks.RefreshPlayerLook(a.Id);
        if (a == visit.Selection.Selected) visit.Selection.ShowOnHud();
    }

    private void DeferSpawn(WorldObject o)
    {
        // The id is enough, because the record is looked up in the session again when there is
        // room.
        waiting.Add(o.Id);
        visit.Sync.WarnActorLimit();
    }

    /// <summary>Sets the actor's name and position.</summary>
    private void SetNameAndPosition(NetActor a, ActorBase actor)
    {
        actor.Node.Name = $"{a.Kind} {a.Id}";
        ActorMotion.Place(a);
        // The spawn methods may have replaced the name, so it is cleaned only now. IsAbout
        // compares the record's own name, which this leaves unchanged.
        actor.DisplayName = a.Name = a.Name.DecodeSpaces().Trim();
        actor.ShowLabel = ShowsName(a);
        if (a.Player != null) actor.LabelHeightM = PlayerLabelHeight;
    }

    public bool ShowsName(NetActor a) => a.Name != "" && (a.Kind != WorldObjectKind.Pet || visit.Sync.PetNamesVisible);

    private void Begin(NetActor a, WorldObject o)
    {
        // An object that is already dead lies still from the start, without a label, and its path
        // is ignored.
        if (o.Dead)
        {
            a.Life = 0;
            a.Dead = true;
            a.DiedTime = Clock.Time - LongDead;
            a.Motion = "dead";
            a.Actor!.PlayMotion("dead");
            a.Actor.ShowLabel = false;
            return;
        }
        a.Actor!.PlayMotion("stand");
        if (o.IsMoving) visit.Motion.StartPath(a, o.Path);
    }

    private PlayerAvatar SpawnPlayer(NetActor a, SEND_CHARACTER_TOTALINFO c)
    {
        visit.Sync.PlayersSeen++;
        a.Level = c.TotalInfo.Level;
        a.Life = c.TotalInfo.Life;
        a.MaxLife = c.TotalInfo.MaxLife;
        a.Angle = 180;
        a.Player = ActorFactory.SpawnPlayer(c.TotalInfo.Gender == WomanGender, visit.ActorRoot);
        PlayerLooks.ApplyWorldLook(a.Player, c.TotalInfo, c.ShopItemOption);
        a.Player.LightfootGrade = c.MoveInfo.KyungGongIdx;
        return a.Player;
    }

    private MonsterActor SpawnMonster(NetActor a, SEND_MONSTER_TOTALINFO m)
    {
        visit.Sync.MonstersSeen++;
        var kind = m.TotalInfo.MonsterKind;
        a.Life = m.TotalInfo.Life;
        a.AiState = m.MoveInfo.KyungGongIdx;
        // Gives neighbouring ids different directions, and the same id the same one each time: 10
        // faces 110 degrees and 11 faces 157.
        a.Angle = a.Id * 47 % 360;
        // For a kind without a row, the radius of 35 and the height of 175 from NetActor remain,
        // and the current life serves as the maximum.
        if (GameTables.Monster(kind) is { } row)
        {
            a.Row = row;
            a.MaxLife = row.MaxLife;
            a.Level = row.Level;
            a.RadiusCm = Math.Max(row.RadiusCm, 20);
            // A row without a usable height keeps the default.
            if (row.TallCm >= 1) a.HeightCm = row.Scale * row.TallCm;
            if (string.IsNullOrWhiteSpace(a.Name)) a.Name = row.Name;
        }
        a.MaxLife = Math.Max(a.MaxLife, a.Life);
        // A pooled actor of the same kind is used first; a new one is made only when there is
        // none.
        return a.Monster = visit.Pool.Take(kind) ?? ActorFactory.SpawnMonster(kind, visit.ActorRoot);
    }

    private NpcActor SpawnNpc(NetActor a, SEND_NPC_TOTALINFO n)
    {
        visit.Sync.NpcsSeen++;
        a.NpcKind = n.TotalInfo.NpcKind;
        a.UniqueIdx = n.TotalInfo.NpcUniqueIdx;
        a.Angle = n.Angle;
        // The map's own name for the NPC goes before the server's; the name of its kind is used
        // only when both are empty.
        if (GameTables.StaticNpcName(visit.MapNum, a.UniqueIdx) is { Length: > 0 } own) a.Name = own;
        else if (a.Name == "") a.Name = GameTables.NpcKindName(a.NpcKind);
        a.Npc = ActorFactory.SpawnNpc(a.NpcKind, visit.ActorRoot);
        a.Npc.UniqueIdx = a.UniqueIdx;
        visit.Statics.RemoveTwin(a);
        return a.Npc;
    }

    private void SpawnFx(NetActor a, WorldObject o)
    {
        if (a.Dead) return;
        // Players get an effect whenever they come into sight, monsters only when they have just
        // been created, and NPCs and pets none.
        if (a.Player is { } player)
            visit.Effects.PlayAt(player, o.JustCreated ? ScriptEffects.BirthEffect : ScriptEffects.AppearEffect, player.Woman);
        else if (a.IsMonster && o.JustCreated) visit.Effects.PlayAt(a.Actor!, ScriptEffects.AppearEffect, woman: false);
        if (o.Character is not { } c) return;
        visit.Auras.Show(a.Id, c.TotalInfo, rebuilt: false);
        if (c.TotalInfo.bPKMode) FxQueue.AddPk(a.Id);
        if (c.TotalInfo.bMussangMode != 0) FxQueue.AddMussang(a.Id, c.TotalInfo.Stage);
    }

    public void Remove(uint id)
    {
        // Done even when there is no actor: an object that leaves while it waits must not be
        // spawned afterwards.
        waiting.Remove(id);
        if (visit.Actors.Remove(id) is not { } a) return;
        visit.PersistentEffects.Remove(id);
        if (visit.Selection.Selected == a) visit.Selection.Select(null);
        visit.Poses.Forget(id);
        visit.Combat.Forget(a);
        visit.Talk.Forget(a);
        visit.Hunt.Forget(id);
        // The pool may keep the actor for another monster, so this follows the calls that make the
        // rest of the visit forget it.
        visit.Pool.Return(a.Actor);
        // Last, so that the place is free and a waiting monster of the same kind can take the
        // actor just returned.
        SpawnWaiting();
    }

    private void SpawnWaiting()
    {
        if (waiting.Count == 0) return;
        // Works on a copy, because the loop and Spawn both change the set.
        foreach (var id in waiting.ToArray())
        {
            // The ids not yet reached stay in the set for the next removal.
            if (visit.Actors.All.Count >= WorldSync.MaxActors) return;
            // An object that the session no longer knows is dropped here for good.
            waiting.Remove(id);
            if (visit.Session.Find(id) is { } o) Spawn(o);
        }
    }
}
