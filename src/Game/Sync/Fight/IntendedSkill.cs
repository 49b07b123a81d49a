namespace VQ.Game.Sync;

/// <summary>A skill that the hero is going to use.</summary>
/// <param name="Target">Null for a skill that is aimed at the hero.</param>
internal readonly record struct IntendedSkill(SkillInfo Skill, NetActor? Target);
