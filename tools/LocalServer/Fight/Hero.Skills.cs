using VQ.Data;

namespace VQ.LocalServer;

// A hero's skills and their cooldowns.
public sealed partial class Hero
{
    private readonly Dictionary<int, long> readyAt = [];
    private readonly BlowPace blowPace = new();

    /// <summary>0 for a skill that the hero hasn't learned, or that needs another weapon.</summary>
    public int LevelOf(SkillInfo skill)
    {
        if (skill.WeaponKind != 0 && skill.WeaponKind != CombatStats.WeaponType(this, gameData)) return 0;
        if (Titan != null && ComboRules.IsCombo(skill.Index - ComboRules.TitanBlows)) return 1;
        return ComboRules.IsCombo(skill.Index) ? 1 : character.Skills.Find(s => s.Kind == skill.Index)?.Level ?? 0;
    }

    public bool IsReady(SkillInfo skill, long now) => now >= readyAt.GetValueOrDefault(skill.Index);

    /// <summary>False for a plain blow that comes faster than anybody can strike.</summary>
    public bool HasTimeFor(SkillInfo skill, long now) => skill.IsMugong || blowPace.HasRoom(now);

    public void Start(SkillInfo skill, uint mana, long now)
    {
        if (skill.DelayTime > 0) readyAt[skill.Index] = now + skill.DelayTime;
        if (!skill.IsMugong) blowPace.Add(gameData.Motion(skill), now);
        if (mana == 0) return;
        character.Mana -= mana;
        TellMana();
    }

    /// <summary>Adds the life and mana that the hero's buffs steal with this damage.</summary>
    public void ApplyLifeSteal(uint damage) =>
        Restore((uint)(Bonus(SkillCode.StealsLife) + damage * Bonus(SkillCode.StealsLifeShare)), (uint)Bonus(SkillCode.StealsMana));

    protected override void SkillsChanged() => RecalculatePowers();

    /// <summary>One blow with this skill, before the target's defence.</summary>
    public float Strike(SkillInfo skill, int level)
    {
        var (min, max) = CombatStats.Attack(this, gameData);
        var attack = World.Chance.Between(min, max) * MathF.Max(1, Bonus(SkillCode.Damage));
        if (!skill.IsMugong) return attack * (100 + Powers.Boost(FormationBonus.Attack)) / 100;
        return attack * MathF.Max(1, skill.V(SkillCode.Damage, level)) + skill.V(SkillCode.Attack, level)
            + World.Chance.Between(skill.V(SkillCode.InnerMin, level), skill.V(SkillCode.InnerMax, level));
    }
}
