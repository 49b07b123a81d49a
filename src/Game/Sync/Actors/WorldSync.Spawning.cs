/*
 * Turns a world object from the session into a NetActor with a figure, as long as there are fewer
 * than MaxActors. Spawn picks a method by kind, which fills the actor's fields from the server's
 * record and the tables. Only an actor that got a figure is introduced, entered in both actors and
 * list, and started with its motion, path and effects. Refused ids stay in waiting until OfferRoom
 * calls Spawn for them again.
 */
using VQ.Actors;
using VQ.Net;

namespace VQ.Game.Sync;

// How somebody comes onto the map.
public sealed partial class WorldSync
{
    private const int WomanGender = 1;
    private const float PlayerLabelHeight = 1.95f;
    private const double LongDead = 10;     // seconds: a corpse that was there before has no name any more

    /// <summary>Objects that found no room. They are offered again when somebody leaves.</summary>
    private readonly HashSet<uint> waiting = [];
    private bool capWarned;

    /// <summary>How many actors there may be at once.</summary>
    public static int MaxActors { get; set; } = AppInfo.Mobile ? 80 : 200;

    public int ActorsOverCap => waiting.Count;

    public int ObjectsSeen { get; private set; }

    public int MonstersSeen { get; private set; }

    public int PlayersSeen { get; private set; }

    public int NpcsSeen { get; private set; }

    private void HandleAdded(WorldObject o)
    {
        if (Ready) Spawn(o);
    }

    private void Spawn(WorldObject o)
    {
        // An id that is already shown keeps its actor; adding it twice would make the dictionary
        // throw.
        if (actors.ContainsKey(o.Id) || scene == null || actorRoot == null) return;
        if (actors.Count >= MaxActors)
        {
            Refuse(o);
            return;
        }
        // Done before the figure is made, so an object that turns out to have none isn't offered
        // again.
        waiting.Remove(o.Id);
        ObjectsSeen++;
        var a = new NetActor
        {
            Obj = o,
            Id = o.Id,
            Kind = o.Kind,
            Name = o.Name,
            WalkMode = o.WalkMode,
            KindIndex = o.KindIndex,
            Pos = Ground(OnMap(o.Position)),
        };
        // Each kind needs its own record to be set: a Monster without o.Monster would fail in
        // SpawnMonster.
        a.Actor = a.Kind switch
        {
            WorldObjectKind.Player => SpawnPlayer(a, o.Character!),
            WorldObjectKind.Monster or WorldObjectKind.BossMonster => SpawnMonster(a, o.Monster!),
            WorldObjectKind.Npc => SpawnNpc(a, o.Npc!),
            WorldObjectKind.Pet => SpawnPet(a, o.Pet!),
            _ => null,
        };
        // An unknown kind, or a pet without a look, ends here: it was counted in ObjectsSeen but
        // takes up no room.
        if (a.Actor == null) return;
        Introduce(a, a.Actor);
        actors.Add(a.Id, a);
        list.Add(a);
        // Must follow Introduce, which may show the label that a corpse has to lose here.
        Begin(a, o);
        if (o.Character != null) SpawnTitan(a, o.Character);
        SpawnFx(a, o);
    }

    private void Refuse(WorldObject o)
    {
        waiting.Add(o.Id);
        // While there is no HUD the flag stays unset, so a later refusal can still give the
        // notice.
        if (capWarned || hud == null) return;
        capWarned = true;
        hud.AddSystemMessage(string.Format(Txt.ActorCap, MaxActors));
    }

    /// <summary>His name, and his place.</summary>
    private void Introduce(NetActor a, ActorBase actor)
    {
        actor.Node.Name = $"{a.Kind} {a.Id}";
        Place(a);
        // The cleaned name is stored before ShowsName reads it: a name of just "^s" becomes empty
        // and gets no label.
        actor.DisplayName = a.Name = Spaced(a.Name).Trim();
        actor.ShowLabel = ShowsName(a);
        if (a.Player != null) actor.LabelHeightM = PlayerLabelHeight;
    }

    private bool ShowsName(NetActor a) => a.Name != "" && (a.Kind != WorldObjectKind.Pet || PetNamesVisible);

    /// <summary>The tables write a blank as "^s".</summary>
    private static string Spaced(string text) => text.Replace("^s", " ", StringComparison.Ordinal);

    private void Begin(NetActor a, WorldObject o)
    {
        // The time of death is set back by LongDead: at clock time 100 the corpse counts as having
        // died at 90.
        if (o.Dead)
        {
            (a.Life, a.Dead, a.DiedTime, a.Motion) = (0, true, Clock.Time - LongDead, "dead");
            a.Actor!.PlayMotion("dead");
            a.Actor.ShowLabel = false;
            return;
        }
        a.Actor!.PlayMotion("stand");
        if (o.IsMoving) StartPath(a, o.Path);
    }

    private PlayerAvatar SpawnPlayer(NetActor a, SEND_CHARACTER_TOTALINFO c)
    {
        PlayersSeen++;
        (a.Level, a.Life, a.MaxLife, a.Angle) = (c.TotalInfo.Level, c.TotalInfo.Life, c.TotalInfo.MaxLife, 180);
        a.Player = ActorFactory.SpawnPlayer(c.TotalInfo.Gender == WomanGender, actorRoot);
        ApplyWorldLook(a.Player, c.TotalInfo, c.ShopItemOption);
        a.Player.LightfootGrade = c.MoveInfo.KyungGongIdx;
        return a.Player;
    }

    private MonsterActor SpawnMonster(NetActor a, SEND_MONSTER_TOTALINFO m)
    {
        MonstersSeen++;
        // The angle comes from the id, so monsters with neighbouring ids face different ways: id
        // 10 gives 470 % 360 = 110 degrees. A table radius below 20 cm is raised to 20.
        var kind = m.TotalInfo.MonsterKind;
        (a.Life, a.AiState, a.Angle) = (m.TotalInfo.Life, m.MoveInfo.KyungGongIdx, a.Id * 47 % 360);
        if (GameTables.Monster(kind) is { } row)
        {
            (a.Row, a.MaxLife, a.Level, a.RadiusCm) = (row, row.MaxLife, row.Level, Math.Max(row.RadiusCm, 20));
            if (row.TallCm >= 1) a.HeightCm = row.Scale * row.TallCm;
            if (string.IsNullOrWhiteSpace(a.Name)) a.Name = row.Name;
        }
        // Covers a kind without a table row, or one whose row says less than the server: life 500
        // with a table maximum of 300 gives 500.
        a.MaxLife = Math.Max(a.MaxLife, a.Life);
        return a.Monster = TakePooled(kind) ?? ActorFactory.SpawnMonster(kind, actorRoot);
    }

    private NpcActor SpawnNpc(NetActor a, SEND_NPC_TOTALINFO n)
    {
        NpcsSeen++;
        (a.NpcKind, a.UniqueIdx, a.Angle) = (n.TotalInfo.NpcKind, n.TotalInfo.NpcUniqueIdx, n.Angle);
        // The table's name for this map and unique number wins over the server's name; the kind's
        // name only fills an empty one.
        if (GameTables.StaticNpcName(MapNum, a.UniqueIdx) is { Length: > 0 } own) a.Name = own;
        else if (a.Name == "") a.Name = GameTables.NpcKindName(a.NpcKind);
        a.Npc = ActorFactory.SpawnNpc(a.NpcKind, actorRoot);
        a.Npc.UniqueIdx = a.UniqueIdx;
        RemoveStaticTwin(a);
        return a.Npc;
    }

    private void SpawnFx(NetActor a, WorldObject o)
    {
        // A corpse gets neither an entrance effect nor item effects.
        if (a.Dead) return;
        // Players get an effect either way, but a monster gets one only if it was just created.
        if (a.Player is { } player) PlayEffectNumAt(player, o.JustCreated ? BirthEffect : AppearEffect, player.Woman);
        else if (a.IsMonster && o.JustCreated) PlayEffectNumAt(a.Actor!, AppearEffect, woman: false);
        if (o.Character is not { } c) return;
        SetItemFx(a.Id, c.TotalInfo, rebuilt: false);
        if (c.TotalInfo.bPKMode) FxQueue.AddPk(a.Id);
        if (c.TotalInfo.bMussangMode != 0) FxQueue.AddMussang(a.Id, c.TotalInfo.Stage);
    }
}
