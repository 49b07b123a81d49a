namespace VQ.Game.Sync;

/// <summary>A skill that the hero is going to use.</summary>
/// <param name="Target">Null for one that is aimed at himself.</param>
internal readonly record struct SkillWish(SkillInfo Skill, NetActor? Target);
