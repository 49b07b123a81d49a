using VQ.Net;

namespace VQ.LocalServer;

/// <summary>Everything that can strike and be struck.</summary>
public abstract class Fighter : Being
{
    private readonly List<LastingSkill> lasting = [];

    public abstract int Level { get; }

    public abstract uint Life { get; }

    public virtual uint Shield => 0;

    /// <summary>In cm: blows are measured from skin to skin.</summary>
    public abstract float Radius { get; }

    public abstract int Defence { get; }

    public bool Dead => Life == 0;

    /// <summary>What the skills on this fighter add to the chance that a blow misses, from 0 to 1.</summary>
    public float Dodging => Bonus(SkillCode.MoreDodging) / 100;

    /// <summary>Takes the damage of a blow from life and shield. All clients have been told of it.</summary>
    public abstract void TakeDamage(TargetEntry blow, Fighter from, long now);

    /// <summary>Returns how much of this damage the fighter can take.</summary>
    public virtual uint LimitDamage(uint damage) => damage;

    /// <summary>Adds the life that a skill restores. All clients have been told of it.</summary>
    public virtual void Recover(uint life) { }

    /// <summary>Adds a lasting skill. It stays until its time is over or the same skill is used again.</summary>
    public void AddLastingSkill(LastingSkill skill)
    {
        var renewed = lasting.Find(other => other.Skill == skill.Skill);
        lasting.Add(skill);
        SkillsChanged();
        if (renewed != null) RemoveSkill(renewed); // last, or the life and mana that the skill adds would be cut off
    }

    /// <summary>The most that any skill on this fighter adds to one of its strengths.</summary>
    public float Bonus(int code)
    {
        float most = 0;
        foreach (var skill in lasting) most = MathF.Max(most, skill.Value(code));
        return most;
    }

    /// <summary>Returns part of a blow's damage to its attacker, if a skill on this fighter does so.</summary>
    public void ReflectDamage(Fighter attacker, uint damage, long now) =>
        lasting.MaxBy(skill => skill.Value(SkillCode.CounterBlows))?.ReflectDamage(attacker, damage, now);

    public override void Tick(long now)
    {
        if (lasting.Count == 0) return;
        foreach (var skill in lasting.ToArray()) // one may kill its bearer, who then loses all of them
            if (!skill.Tick(now)) RemoveSkill(skill);
    }

    /// <summary>Called when a lasting skill has begun or ended on this fighter.</summary>
    protected virtual void SkillsChanged() { }

    protected void RemoveSkills()
    {
        while (lasting.Count > 0) RemoveSkill(lasting[^1]);
    }

    private void RemoveSkill(LastingSkill skill)
    {
        if (!lasting.Remove(skill)) return;
        skill.End();
        SkillsChanged();
    }
}
