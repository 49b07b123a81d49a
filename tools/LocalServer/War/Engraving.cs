using System.Numerics;

namespace VQ.LocalServer;

/// <summary>A hero engraves a seal. It fails when the hero dies, leaves the map or the guild, or walks away.</summary>
public sealed class Engraving(Hero hero, int seconds)
{
    private const float Leeway = 200; // cm

    private readonly Vector2 spot = hero.Walk.At(hero.World.Now);
    private readonly Guild? guild = hero.Guild();
    private long end = hero.World.Now + seconds * 1000L;

    public Hero Hero => hero;

    public bool Broken => hero.Dead || hero.Place == null || hero.Guild() != guild
        || Vector2.Distance(spot, hero.Walk.At(hero.World.Now)) > Leeway;

    public bool Done => hero.World.Now >= end;

    /// <summary>Completes the engraving at once, for game masters and test runs.</summary>
    public bool Hasten()
    {
        end = 0;
        return true;
    }
}
