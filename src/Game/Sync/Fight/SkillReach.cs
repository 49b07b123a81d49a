using VQ.Actors;
using VQ.Net;
using static VQ.Game.Sync.MapPoints;

namespace VQ.Game.Sync;

/// <summary>How far the hero's blows and skills reach, and whom they may strike. All in cm.</summary>
internal sealed class SkillReach(Visit visit)
{
    private const int MaxTargets = 300;

    private int MinChub => visit.HeroSpeed.SpeedStats().MinChub;

    public static bool AimsAtHero(SkillInfo s) => s.TargetKind == 1;

    public float Of(SkillRow blow) => blow.Range + (blow.ComboNum == ComboRules.SkillComboNum ? 0 : ThrowBonus(blow.WeaponKind));

    public float Of(SkillInfo s) => s.Range + Added(s);

    /// <summary>What the hero adds to a skill's own reach.</summary>
    public float Added(SkillInfo s) => (s.IsMugong ? 0 : ThrowBonus(s.WeaponKind)) + SkillDb.OptionRange(OptionOf(s));

    public int OptionOf(SkillInfo s) => visit.Game.Skills.Find(s.Index)?.OptionIndex ?? 0;

    /// <summary>The nearest monster that the skill reaches.</summary>
    public NetActor? NearestMonster(SkillInfo s)
    {
        NetActor? found = null;
        var best = MathF.Max(0, Of(s));
        foreach (var a in visit.Actors.All)
        {
            if (!a.IsMonster || !a.Living) continue;
            var away = FlatDistance(a.Pos, visit.Hero.PositionCm) - a.RadiusCm;
            if (found == null ? away > best : away >= best) continue;
            found = a;
            best = away;
        }
        return found;
    }

    /// <summary>The circle on the ground that a skill hits.</summary>
    /// <param name="aim">The position that is sent to the server: the target's, or a nearer one if the target is out of range.</param>
    /// <param name="pivot">The circle's centre: the hero or the position that was aimed at.</param>
    public void Circle(SkillInfo s, NetActor? target, out Vector3 aim, out Vector3 pivot, out float radius)
    {
        var hero = visit.Hero.PositionCm;
        aim = AimsAtHero(s) ? hero : target?.Pos ?? hero;
        var away = FlatDistance(hero, aim);
        if (away > 1 && away > s.Range) aim = (hero + (aim - hero) * (MathF.Max(0, s.Range - TargetApproach.Margin) / away)) with { Y = 0 };
        pivot = s.Pivot == 1 ? hero : aim;
        radius = s.TargetRange + (s.Pivot == 1 ? MinChub / 3 + SkillDb.OptionRange(OptionOf(s)) : 0);
    }

    /// <summary>Ids of all actors in a circle, the hero last. The server decides which of them are hit.</summary>
    /// <param name="onlyPrey">The automatic hunt strikes no bystanders, and leaves the hero out.</param>
    public uint[] TargetsWithin(Vector3 pivot, float radius, bool onlyPrey)
    {
        var found = new List<uint>();
        foreach (var a in visit.Actors.All)
        {
            if (found.Count == MaxTargets) break;
            if (onlyPrey && !visit.Hunt.IsPrey(a)) continue;
            if (a.Living && a.Kind != WorldObjectKind.Npc && FlatDistance(a.Pos, pivot) - a.RadiusCm <= radius) found.Add(a.Id);
        }
        foreach (var gate in visit.Gates.All)
            if (found.Count < MaxTargets && !gate.Dead && FlatDistance(gate.Pos, pivot) - gate.RadiusCm <= radius) found.Add(gate.Id);
        if (!onlyPrey && found.Count < MaxTargets && FlatDistance(visit.Hero.PositionCm, pivot) <= radius) found.Add(visit.Session.HeroId);
        return [.. found];
    }

    /// <summary>MinChub extends the reach of bows and hidden weapons.</summary>
    private int ThrowBonus(int weaponKind) =>
        weaponKind is WeaponType.Gung or WeaponType.Amgi ? (visit.Session.Hero?.HeroTotalInfo.wMinChub ?? 0) / 3 : 0;
}
