using VQ.Net;

namespace VQ.LocalServer;

/// <summary>
/// One use of a skill. All clients are told the result first, then it is applied. Clients compute life from this message, so the
/// change must not be reported a second time.
/// </summary>
public sealed class SkillUse(Fighter striker, ushort skill, byte level)
{
    // What a skill is to its target; clients choose its icons by it.
    private const byte Good = 1, Harm = 2;

    private readonly List<(Fighter Target, TargetEntry Entry)> hits = [];

    /// <summary>Later messages about this use refer to it by this id.</summary>
    public uint Id { get; } = striker.Place!.NewId();

    public MAINTARGET Aim { get; init; } = new();
    public byte Direction { get; init; }

    /// <param name="attack">Attack value before the target's shield and defence are subtracted.</param>
    public void AddHit(Fighter target, float attack, bool critical = false)
    {
        var shield = Math.Min(target.Shield, (uint)(attack / 2)); // while it holds, it takes half of every blow
        var entry = AddDamage(target, CombatStats.Damage(attack - shield, striker.Level, target.Defence));
        if (critical) entry.TargetFlag |= TARGET_FLAG.CRITICAL;
        if (shield == 0) return;
        entry.TargetFlag |= TARGET_FLAG.SHIELDDAMAGE;
        entry.ShieldDamage = shield;
    }

    /// <param name="damage">Damage that the target's defence doesn't reduce.</param>
    public TargetEntry AddDamage(Fighter target, uint damage) =>
        Add(target, new() { TargetFlag = TARGET_FLAG.LIFEDAMAGE, TargetKind = Harm, RealDamage = target.LimitDamage(damage) });

    /// <summary>It does nothing to the target, so the target gets no icon either.</summary>
    public void AddMiss(Fighter target) => Add(target, new() { TargetFlag = TARGET_FLAG.DODGE });

    public void AddHealing(Fighter target, uint life) =>
        Add(target, new() { TargetFlag = (ushort)(life > 0 ? TARGET_FLAG.HEALLIFE : 0), TargetKind = Good, HealLife = life });

    /// <param name="stays">Whether the skill stays on its targets. Its end is then told later.</param>
    public void Apply(long now, bool stays = false)
    {
        striker.TellAll(MP.SKILL, P.MP_SKILL_SKILLOBJECT_ADD, new MSG_SKILLOBJECT_ADD
        {
            dwObjectID = striker.Id,
            bCreate = true,
            SkillObjectInfo = new()
            {
                SkillObjectIdx = Id,
                SkillIdx = skill,
                SkillLevel = level,
                Operator = striker.Id,
                MainTarget = Aim,
                Direction = Direction,
            },
            TargetList = CTargetList.Encode([.. hits.Select(hit => hit.Entry)]),
        });
        if (!stays) End();
        foreach (var (target, entry) in hits) TakeEffect(target, entry, striker, now);
        if (striker is Hero hero && hits is [(_, { RealDamage: > 0 } first), ..]) hero.ApplyLifeSteal(first.RealDamage);
        foreach (var (target, entry) in hits)
            if (!striker.Dead) target.ReflectDamage(striker, entry.RealDamage, now);
    }

    /// <summary>Tells all clients that the skill is over.</summary>
    public void End() =>
        striker.TellAll(MP.SKILL, P.MP_SKILL_SKILLOBJECT_REMOVE, new MSG_DWORD { dwObjectID = striker.Id, dwData = Id });

    internal static void TakeEffect(Fighter target, TargetEntry entry, Fighter from, long now)
    {
        if (entry.HealLife > 0) target.Recover(entry.HealLife);
        if (entry.RealDamage > 0 || entry.Dodge) target.TakeDamage(entry, from, now); // a miss counts as an attack, too
    }

    private TargetEntry Add(Fighter target, TargetEntry entry)
    {
        entry.TargetID = target.Id;
        hits.Add((target, entry));
        return entry;
    }
}
