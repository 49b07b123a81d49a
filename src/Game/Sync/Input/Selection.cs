using VQ.Net;
using static VQ.Game.Sync.MapPoints;

namespace VQ.Game.Sync;

/// <summary>The actor that the player has selected, shown on the HUD and with a ring on the ground.</summary>
internal sealed class Selection(Visit visit)
{
    private const string Monsters = "monsterlist";
    private const int FrameCell = 75;
    private const int UsualFrame = 32, BossFrame = 33, LastFrame = 41;
    private const int OfGuild = 783, OfUnion = 1137;               // messages
    private const float LeastRing = 0.45f, RingMargin = 0.15f;     // metres
    public const string Pelvis = "Bip01 Pelvis";

    private static readonly Color monsterRing = new(1, 0.25f, 0.2f), npcRing = new(0.3f, 1, 0.4f), otherRing = new(0.35f, 0.65f, 1);

    private readonly TargetInfo target = new();
    private int selectedFrame;          // how a monster's frame looks
    private (int Level, string? Guild, string? Union) shownPlayer;

    private TargetRing? ring;

    public NetActor? Selected { get; private set; }

    public uint SelectedId => Selected?.Id ?? 0;

    /// <summary>The selected actor was not chosen by the player, but has struck the hero.</summary>
    public bool ChosenByBlow { get; private set; }

    public void Select(NetActor? a)
    {
        Selected = a;
        ChosenByBlow = false;
        selectedFrame = a is { IsMonster: true } ? FrameOf(a) : 0;
        if (a == null) visit.Combat.DropTarget();
        ShowOnHud();
    }

    /// <returns>False when there is no living actor with this id.</returns>
    public bool SelectById(uint id)
    {
        if (visit.Actors.Find(id) is not { Living: true } a) return false;
        Select(a);
        return true;
    }

    /// <summary>The nearest monster that lives, 0 for none.</summary>
    public uint NearestMonster(out float distanceCm)
    {
        var nearest = 0u;
        var best = float.MaxValue;
        var hero = visit.Hero.PositionCm;
        foreach (var a in visit.Actors.All)
        {
            var away = FlatDistanceSquared(a.Pos, hero);
            if (!a.IsMonster || !a.Living || away >= best) continue;
            nearest = a.Id;
            best = away;
        }
        distanceCm = nearest == 0 ? float.MaxValue : MathF.Sqrt(best);
        return nearest;
    }

    /// <summary>The attack button: attacks the selected actor if possible, else the nearest monster.</summary>
    public void Attack()
    {
        if (Selected is { IsMonster: true, Living: true }) visit.Combat.StartAttack(Selected);
        else if (Selected != null && visit.Enemies.CanAttackPlayer(Selected)) visit.Combat.AttackPlayer(Selected);
        else if (Selected != null && visit.Gates.IsEnemy(Selected)) visit.Combat.StartAttack(Selected);
        else AttackNearest();
    }

    public void Talk()
    {
        if (Selected is { Kind: WorldObjectKind.Npc }) visit.Talk.Start(Selected);
    }

    /// <summary>Attacks the nearest monster; in a duel, the opponent.</summary>
    public void AttackNearest()
    {
        if (visit.Life.Dead) return;
        if (visit.Game.Dungeon is { Duel: DuelPhase.Accepted, DuelOpponent: var opponent })
        {
            SelectById(opponent);
            AttackById(opponent);
        }
        else AttackById(NearestMonster(out _));
    }

    /// <summary>
    /// Selects an actor that has struck the hero, unless another one is selected. A dead player stays selected, to be revived.
    /// The automatic hunt chooses its targets itself.
    /// </summary>
    public void SelectAttacker(uint id)
    {
        if (Selected is { Living: true } or { Kind: WorldObjectKind.Player } || visit.Hunt.Settings != null) return;
        ChosenByBlow = SelectById(id);
    }

    /// <returns>False when it can't be attacked.</returns>
    public bool AttackById(uint id)
    {
        var a = visit.Actors.Find(id) ?? visit.Gates.Find(id);
        if (visit.Life.Dead || a is not { Living: true } || !visit.Combat.Attackable(a)) return false;
        Select(a);
        visit.Combat.StartAttack(a);
        return true;
    }

    /// <summary>From the feet to the top of the head, in cm.</summary>
    public static float HeightOf(NetActor a) => a.Player is { TitanHeightCm: > 0 } rider ? rider.TitanHeightCm
        : a.Npc?.Info is { TallCm: > 0 } kind ? kind.TallCm * kind.Scale
        : a.HeightCm;

    /// <summary>Shows the selected one's values to the player.</summary>
    public void ShowOnHud()
    {
        if (visit.Hud == null) return;
        if (Selected is not { } a)
        {
            visit.Hud.SetTarget(null);
            return;
        }
        shownPlayer = StandingOf(a);
        target.Name = NameOf(a);
        target.Level = LevelOf(a);
        target.Life = a.Life;
        target.MaxLife = Math.Max(a.MaxLife, a.Life); // a pet may have raised the maximum since the actor appeared
        (target.MonsterKind, target.ObjectKind) = a.IsMonster ? (a.KindIndex, selectedFrame) : (0, 0);
        target.IsPlayer = a.Kind == WorldObjectKind.Player;
        target.ShowLife = (a.IsMonster || target.IsPlayer || visit.Gates.IsGate(a)) && a.MaxLife > 0;
        target.CanAttack = (a.IsMonster || visit.Gates.IsEnemy(a)) && !a.Dead && !visit.Life.Dead;
        target.CanTalk = a.Kind == WorldObjectKind.Npc;
        target.Mount = a.Obj?.Pet is { } pet && pet.MasterID == visit.Session.HeroId && PetSession.CanMount(pet.TotalInfo.PetKind)
            ? pet.TotalInfo.PetSummonItemDBIdx : 0;
        visit.Hud.SetTarget(target);
    }

    // Values that may change while a player is selected.
    private (int Level, string? Guild, string? Union) StandingOf(NetActor a) =>
        (LevelOf(a), a.Obj?.Character?.TotalInfo.GuildName, a.Obj?.Character?.TotalInfo.sGuildUnionName);

    // For party members, the level in the party's roster counts before the one on the map.
    private int LevelOf(NetActor a) =>
        visit.Game.Dungeon.PartyRoster.TryGetValue(a.Id, out var member) ? member.Level : a.Obj?.Character?.TotalInfo.Level ?? a.Level;

    private static string NameOf(NetActor a)
    {
        var name = (a.Static || a.Name == "" ? a.Actor?.DisplayName ?? "" : a.Name).DecodeSpaces();
        if (a.Obj?.Character?.TotalInfo is not { } c) return name;
        // The HUD shows a player's name as it is, so the words around it are translated here.
        if (c.Stage != 0) name += $" [{GameLanguage.Translate(GameText.StageText(c.Stage))}]";
        if (c.GuildName != "") name += $"  {ItemDb.Printf(GameLanguage.Translate(ItemDb.Msg(OfGuild)), c.GuildName)}";
        if (c.sGuildUnionName != "") name += $"  {ItemDb.Printf(GameLanguage.Translate(ItemDb.Msg(OfUnion)), c.sGuildUnionName)}";
        return name;
    }

    private static int FrameOf(NetActor monster)
    {
        var usual = monster.Kind == WorldObjectKind.BossMonster ? BossFrame : UsualFrame;
        if (Db.Get(Monsters) is not { } monsters) return usual;
        foreach (var row in monsters.Rows)
            if (row.Int(0) == monster.KindIndex) return row.Int(FrameCell) is > UsualFrame and <= LastFrame ? row.Int(FrameCell) : usual;
        return usual;
    }

    public void Step()
    {
        if (Selected is { Kind: WorldObjectKind.Player } player && StandingOf(player) != shownPlayer) ShowOnHud();
        UpdateRing();
    }

    private void UpdateRing()
    {
        if (Selected?.Actor is not { Alive: true } actor)
        {
            ring?.Hide();
            return;
        }
        ring ??= TargetRing.Create(visit.Scene.Node);
        if (ring == null) return;
        var feet = actor.Root.WorldPosition;
        // Some motions move the body away from the actor's position, so put the ring under the pelvis.
        if (actor.Model?.FindNode(Pelvis) is { } pelvis) feet = pelvis.WorldPosition with { Y = feet.Y };
        var color = Selected.IsMonster ? monsterRing : Selected.Kind == WorldObjectKind.Npc ? npcRing : otherRing;
        var radius = MathF.Max(LeastRing, Selected.RadiusCm * 0.01f + RingMargin);
        ring.Show(feet, visit.Scene.Grid?.TiltAt(feet.X * 100, feet.Z * 100, radius * 100) ?? Quaternion.Identity, radius, color);
    }

    public void Dispose()
    {
        ring?.Dispose();
        ring = null;
    }
}
