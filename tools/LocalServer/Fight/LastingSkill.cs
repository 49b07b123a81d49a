/*
 * Keeps one skill working on its bearer from its beginning until its time is over. The bearer's
 * Tick calls Tick here, drops the skill when that returns false, and then calls End, which tells
 * clients to remove it. Meanwhile Fighter.Bonus reads Value for passive strengths, and blows come
 * back through ReflectDamage. Periodic work and reflected damage both pass through Affect, which
 * tells clients first and then applies the effect.
 */
using VQ.Data;
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>A skill that stays on its target: it strengthens, heals or burns until its time is over.</summary>
/// <param name="id">The id of the <see cref="SkillUse"/> that began it.</param>
public sealed class LastingSkill(uint id, SkillInfo skill, int level, Fighter caster, Fighter bearer, long begun)
{
    private readonly long until = begun + skill.LastsMs(level);
    /// <summary>
    /// The first work comes one interval after the beginning, not at once.
    /// </summary>
    private long next = begun + skill.Interval;
    private uint times;

    public SkillInfo Skill => skill;

    public float Value(int code) => skill.V(code, level);

    /// <returns>False when it is over.</returns>
    public bool Tick(long now)
    {
        // Work comes before the check for the end, so the last one isn't lost: 10 s with an
        // interval of 2 s give five, the fifth in the tick that returns false.
        if (skill.Interval > 0 && now >= next)
        {
            // Counts from the planned time, not from now, so late ticks don't shift the rhythm; a
            // backlog is worked off once per tick.
            next += skill.Interval;
            Work(now);
        }
        return now < until;
    }

    public void End() => bearer.TellAll(MP.SKILL, P.MP_SKILL_SKILLOBJECT_REMOVE, new MSG_DWORD { dwObjectID = caster.Id, dwData = id });

    private void Work(long now)
    {
        // The limit comes before the message, so that clients see the damage really taken; a
        // sparring hero keeps 1 life.
        var burn = bearer.LimitDamage((uint)Value(SkillCode.Burns));
        var entry = new TargetEntry { HealLife = (uint)Value(SkillCode.Regrows), RealDamage = burn };
        if (bearer is Hero hero) entry.HealLife += (uint)(hero.MaxLife * Value(SkillCode.RegrowsShare));
        if (entry.HealLife > 0) entry.TargetFlag |= TARGET_FLAG.HEALLIFE;
        if (entry.RealDamage > 0) entry.TargetFlag |= TARGET_FLAG.LIFEDAMAGE;
        if (entry.TargetFlag == 0) return;
        Affect(bearer, entry, now);
    }

    /// <summary>Returns a share of a blow's damage to the attacker.</summary>
    public void ReflectDamage(Fighter attacker, uint damage, long now)
    {
        // The value is a percentage: 15 returns 30 of 200 damage.
        var returned = attacker.LimitDamage((uint)(damage * Value(SkillCode.CounterBlows) / 100));
        if (returned > 0) Affect(attacker, new() { TargetFlag = TARGET_FLAG.LIFEDAMAGE, RealDamage = returned }, now);
    }

    /// <summary>
    /// The message must go out first, because Fighter.TakeDamage expects clients to know of the
    /// blow, and a deadly one removes the bearer's skills at once.
    /// </summary>
    private void Affect(Fighter target, TargetEntry entry, long now)
    {
        entry.TargetID = target.Id;
        bearer.TellAll(MP.SKILL, P.MP_SKILL_SKILL_SINGLE_RESULT, new MSG_SKILL_SINGLE_RESULT
        {
            dwObjectID = caster.Id,
            SkillObjectID = id,
            SingleUnitNum = ++times,
            TargetList = CTargetList.Encode([entry]),
        });
        SkillUse.TakeEffect(target, entry, caster, now);
    }
}
