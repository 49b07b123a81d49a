using VQ.Game.Sync;

namespace VQ.Game.Hud;

/// <summary>The hero's stats, which the travel map compares with those of monsters.</summary>
internal readonly record struct TravelHero(int Level, long Life, long Shield, int Min, int Max, int Defence)
{
    /// <summary>All zero outside the world.</summary>
    public static TravelHero Now()
    {
        if (HudPanel.Game is not { World: { } hero } game) return default;
        var stats = HeroStats.Calc(hero, game.Items);
        return new(hero.Level, hero.Life, hero.Shield, stats.AttackMin, stats.AttackMax, stats.Defence);
    }

    public TravelAtlas.Threat Against(TravelAtlas.Monster monster, out long attack, out long endure) =>
        TravelAtlas.Compare(monster, Level, Min, Max, Defence, Life, Shield, out attack, out endure);
}
