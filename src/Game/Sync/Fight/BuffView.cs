namespace VQ.Game.Sync;

/// <summary>Something that lasts on the hero, as the HUD shows it.</summary>
/// <param name="SkillIdx">The skill that it comes from, 0 for a special state.</param>
/// <param name="Left">Seconds; -1 for no end.</param>
/// <param name="Total">Total duration in seconds.</param>
public readonly record struct BuffView(int Icon, int SkillIdx, float Left, float Total);
