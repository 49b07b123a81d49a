/*
 * Holds the selected actor and mirrors it to the HUD. Select is where the selection changes;
 * SelectById and AttackById look up an id, check it and then go through Select, which ends in
 * PushTarget. PushTarget refills one shared TargetInfo from the actor's current values, so it has
 * to run again when those values change.
 */
using VQ.Net;

namespace VQ.Game.Sync;

// Whom the player has selected.
public sealed partial class WorldSync
{
    private const string Monsters = "monsterlist";
    private const int FrameCell = 75;
    private const int UsualFrame = 32, BossFrame = 33, LastFrame = 41;

    private readonly TargetInfo target = new();
    private NetActor? selected;
    private int selectedFrame;          // how a monster's frame looks

    public uint SelectedId => selected?.Id ?? 0;

    public int SelectedNpcUnique => selected is { Kind: WorldObjectKind.Npc } npc ? npc.UniqueIdx : 0;

    public string SelectedPlayerName => selected is { Kind: WorldObjectKind.Player } player ? player.Name : "";

    public void Select(NetActor? a)
    {
        selected = a;
        // Looked up once per selection, and before PushTarget, which reads it; this saves a table
        // search at each refresh.
        selectedFrame = a is { IsMonster: true } ? FrameOf(a) : 0;
        // Only clearing the selection drops the attack target here; choosing another actor leaves
        // it as it is.
        if (a == null) DropAttackTarget();
        PushTarget();
    }

    /// <returns>False when nobody living is known by this number.</returns>
    public bool SelectById(uint id)
    {
        if (Find(id) is not { Living: true } a) return false;
        Select(a);
        return true;
    }

    public void SelectNearestMonster() => SelectById(NearestMonster(out _));

    /// <summary>The nearest monster that lives, 0 for none.</summary>
    public uint NearestMonster(out float distanceCm)
    {
        var (nearest, best) = (0u, float.MaxValue);
        var hero = HeroPositionCm;
        foreach (var a in list)
        {
            // The var pattern matches whatever the distance is and just names it. Squared
            // distances are enough for comparing, and of two equally near monsters the first in
            // the list wins.
            if (!a.IsMonster || !a.Living || FlatDistanceSquared(a.Pos, hero) is var away && away >= best) continue;
            (nearest, best) = (a.Id, away);
        }
        distanceCm = nearest == 0 ? float.MaxValue : MathF.Sqrt(best);
        return nearest;
    }

    public void AttackNearest()
    {
        if (Ready && !HeroDead) AttackById(NearestMonster(out _));
    }

    /// <returns>False when it can't be attacked.</returns>
    public bool AttackById(uint id)
    {
        // Everything is checked before Select, so a refusal leaves the present selection
        // untouched.
        if (HeroDead || Find(id) is not { Living: true } a || !Attackable(a)) return false;
        Select(a);
        StartAttack(a);
        return true;
    }

    /// <summary>On the ground plane; -1 for somebody who can't be seen.</summary>
    public float DistanceToCm(uint id) => Find(id) is { } a ? FlatDistance(a.Pos, HeroPositionCm) : -1;

    /// <summary>Zero for somebody unknown.</summary>
    public Vector3 ActorPositionCm(uint id) => Find(id)?.Pos ?? default;

    /// <summary>
    /// An NPC's listed height is scaled, so 180 cm at scale 1.5 gives 270; without a positive
    /// listed height the actor's own counts.
    /// </summary>
    public static float HeightOf(NetActor a) => a.Npc?.Info is { TallCm: > 0 } kind ? kind.TallCm * kind.Scale : a.HeightCm;

    /// <summary>Shows the selected one's values to the player.</summary>
    public void PushTarget()
    {
        if (hud == null) return;
        if (selected is not { } a)
        {
            hud.SetTarget(null);
            return;
        }
        target.Name = NameOf(a);
        (target.Level, target.Life, target.MaxLife) = (a.Level, a.Life, a.MaxLife);
        (target.MonsterKind, target.ObjectKind) = a.IsMonster ? (a.KindIndex, selectedFrame) : (0, 0);
        target.IsPlayer = a.Kind == WorldObjectKind.Player;
        // A maximum of zero hides the life bar.
        target.ShowLife = (a.IsMonster || target.IsPlayer) && a.MaxLife > 0;
        target.CanAttack = a.IsMonster && !a.Dead && !HeroDead;
        target.CanTalk = a.Kind == WorldObjectKind.Npc;
        hud.SetTarget(target);
    }

    public void RefreshTarget() => PushTarget();

    private static string NameOf(NetActor a)
    {
        // Static actors, and those without a name, go by the display name of their body.
        var name = Spaced(a.Static || a.Name == "" ? a.Actor?.DisplayName ?? "" : a.Name);
        if (a.Obj?.Character?.TotalInfo is not { } c) return name;
        if (c.GuildName != "") name += $"  {ItemDb.Printf(ItemDb.Msg(783), c.GuildName)}";
        if (c.sGuildUnionName != "") name += $"  {ItemDb.Printf(ItemDb.Msg(1137), c.sGuildUnionName)}";
        return name;
    }

    private static int FrameOf(NetActor monster)
    {
        var boss = monster.Kind == WorldObjectKind.BossMonster ? BossFrame : UsualFrame;
        if (Db.Get(Monsters) is not { } monsters) return boss;
        // The first row for this kind decides. A cell from 33 to 41 is taken as it is; any other
        // value, such as 32 or 0, gives 33 for a boss and 32 for the rest.
        foreach (var row in monsters.Rows)
            if (row.Int(0) == monster.KindIndex) return row.Int(FrameCell) is > UsualFrame and <= LastFrame and var own ? own : boss;
        return boss;
    }

    /// <summary>Tells the player something in the system's name.</summary>
    public void Say(string text)
    {
        // Empty text is dropped, so the prefix never appears alone.
        if (text != "") hud?.AddSystemMessage(Txt.SystemPrefix + text);
    }
}
