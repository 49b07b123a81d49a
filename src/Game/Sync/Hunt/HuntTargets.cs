using VQ.Net;
using static VQ.Game.Sync.MapPoints;

namespace VQ.Game.Sync;

/// <summary>What the automatic hunt needs to know about the map: which target to fight next, and who may be attacked.</summary>
internal sealed class HuntTargets(Visit visit)
{
    private readonly Dictionary<uint, double> skipUntil = [];      // unscaled time

    /// <summary>The last player who struck the hero during this hunt; 0 for none.</summary>
    private uint lastHuntAttacker;

    /// <summary>Null while no hunt runs.</summary>
    public HuntSettings? Settings { get; private set; }

    /// <summary>The centre of the hunt, in cm.</summary>
    public Vector3 Origin { get; set; }

    public bool HasOpponent => visit.Selection.Selected is { Living: true } a && IsPrey(a);

    /// <summary>The hero hasn't reached the target yet, even if a wall is in the way.</summary>
    public bool Chasing => visit.Combat.Approach.Running;

    public void Begin(HuntSettings settings, Vector3 origin)
    {
        Halt();
        visit.Selection.Select(null);
        Settings = settings;
        Origin = origin;
        lastHuntAttacker = 0;
    }

    public void End()
    {
        Settings = null;
        Halt();
    }

    /// <summary>Ends everything that the hunt has started.</summary>
    public void Halt()
    {
        visit.Combat.Stop();
        visit.Casting.Abort();
        if (!visit.Life.Dead) visit.Walk.Stop();
    }

    /// <summary>A monster other than a herb or ore, or a player who may be struck back.</summary>
    public bool IsPrey(NetActor a) => IsHuntMonster(a) || CanCounter(a);

    public bool SkillTargetValid(int skillIdx) =>
        SkillDb.Get(skillIdx) is { } s && (!s.HasAttack || SkillReach.AimsAtHero(s) || HasOpponent);

    public bool CanCounter(NetActor? a) => a is { Kind: WorldObjectKind.Player, Living: true } && (IsRival(a.Id) || IsAssailant(a));

    private bool IsRival(uint id) => visit.Game.Dungeon.IsWarEnemy(id) || visit.Game.Dungeon.IsDuelOpponent(id);

    private bool IsAssailant(NetActor a) =>
        a is { Living: true, Obj.Character.TotalInfo.bPKMode: true } && a.Id == lastHuntAttacker
        && Settings is { retaliate: true } && visit.Session is { PkAllowed: true, IsVillage: false } && Within(a, Origin, Settings);

    /// <summary>The player to strike back at, else the hero's current target, else the nearest monster; 0 for none.</summary>
    public uint Choose(Vector3 origin, HuntSettings settings)
    {
        if (settings.retaliate && CanCounter(visit.Actors.Find(lastHuntAttacker))) return lastHuntAttacker;
        if (visit.Combat.Target is { } fought && Fits(fought, origin, settings)) return fought.Id;
        uint nearest = 0;
        var best = float.MaxValue;
        foreach (var a in visit.Actors.All)
        {
            var away = FlatDistanceSquared(a.Pos, visit.Hero.PositionCm);
            if (away >= best || !Fits(a, origin, settings)) continue;
            nearest = a.Id;
            best = away;
        }
        return nearest;
    }

    public void Skip(uint id, double until) => skipUntil[id] = until;

    /// <summary>Called when an actor has left the map.</summary>
    public void Forget(uint id) => skipUntil.Remove(id);

    public void OnHeroStruck(uint attacker)
    {
        if (Settings != null && visit.Actors.Find(attacker) is { Kind: WorldObjectKind.Player }) lastHuntAttacker = attacker;
    }

    public void OnPkMode(uint id, bool on)
    {
        if (!on && id == lastHuntAttacker) ForgetAttacker();
    }

    /// <summary>Forgets the last player who struck the hero. Called when player killing is allowed or forbidden on the map.</summary>
    public void ForgetAttacker() => lastHuntAttacker = 0;

    private static bool IsHuntMonster(NetActor a) => a is { IsMonster: true, Row.GatheringObject: false };

    private static bool Within(NetActor a, Vector3 origin, HuntSettings settings) => FlatDistance(a.Pos, origin) <= settings.metres * 100f;

    private bool Fits(NetActor a, Vector3 origin, HuntSettings settings)
    {
        if (!a.Living || !IsHuntMonster(a) || settings.skipBoss && a.Kind == WorldObjectKind.BossMonster) return false;
        if (Clock.Unscaled < skipUntil.GetValueOrDefault(a.Id) || !Within(a, origin, settings)) return false;
        var hero = visit.Hero.PositionCm;
        return visit.Scene.Grid is { } grid && grid.IsWalkable(a.Pos.X, a.Pos.Z)
            && (!settings.clearPath || grid.LineClear(hero.X, hero.Z, a.Pos.X, a.Pos.Z));
    }
}
