/*
 * Takes the hero's base speed from the first source that applies: titan, lightfoot in use, then
 * plain walking or running. Titan and lightfoot speeds gain bonuses from statistics and shop
 * items, and status effects change the result last. The statistics are cached, so changed
 * equipment can show up to half a second late.
 */
using VQ.Net;

namespace VQ.Game.Sync;

/// <summary>The hero's speed in cm a second, calculated as the server does.</summary>
internal sealed class HeroSpeedRules(Visit visit)
{
    private const double StatsInterval = 0.5;       // seconds: the speed is asked several times a frame
    private const int BootsPlace = 6, FirstSnowBoots = 56020, LastSnowBoots = 56022, SnowBootsGain = 50;

    private HeroStats? stats;
    /// <summary>
    /// Has a meaning only once stats is set.
    /// </summary>
    private double statsAt;

    public float Speed() => visit.BuffModifiers.StatusMoveSpeed(HeroBaseSpeed());

    private float HeroBaseSpeed()
    {
        if (visit.Session.Hero is not { } hero) return ActorSpeeds.RunSpeed;
        var move = hero.SendMoveInfo;
        var titan = visit.Titans.Speed(visit.Session.HeroId, move.MoveMode, move.KyungGongIdx);
        // Zero is a valid titan speed; only a negative one falls through to the hero's own. The
        // bonuses need both a lightfoot in use and HeroHasRow.
        if (titan >= 0) return move.KyungGongIdx != 0 && visit.Titans.HeroHasRow ? titan + TitanGain(hero) : titan;
        var lightfoot = move.KyungGongIdx == 0 ? 0 : GameTables.KyunggongSpeed(move.KyungGongIdx);
        if (lightfoot > 0) return lightfoot + LightfootGain(hero);
        return move.MoveMode ? ActorSpeeds.WalkSpeed : ActorSpeeds.RunSpeed;
    }

    private float TitanGain(SEND_HERO_TOTALINFO hero) =>
        SpeedStats().AvatarKyunggongSpeed + SpeedStats().QualityKyunggongSpeed + hero.ShopItemOption.KyungGongSpeed;

    private float LightfootGain(SEND_HERO_TOTALINFO hero)
    {
        var shop = hero.ShopItemOption;
        float gain = SpeedStats().AvatarKyunggongSpeed + shop.KyungGongSpeed;
        // The passive bonus is dropped only while a registered titan is ridden; without a titan it
        // counts.
        if (visit.Game.Titan.Registered is not { bRiding: not 0 }) gain += GameTables.HeroPassiveSpeed(hero.AbilityInfo, shop.AddSung);
        if (visit.Hero.Weapon == EquipmentTotals.Dagger) gain += SpeedStats().MinChub / 3;
        // Boots 56021 in snow add 50; in other weather, nothing.
        var snowBoots = shop.Avatar[BootsPlace] is >= FirstSnowBoots and <= LastSnowBoots;
        return snowBoots && visit.Game.Misc.Weather == MiscSession.WeatherSnow ? gain + SnowBootsGain : gain;
    }

    /// <summary>The hero's statistics, at most half a second old.</summary>
    public HeroStats SpeedStats()
    {
        if (stats != null && Clock.Unscaled - statsAt <= StatsInterval) return stats;
        statsAt = Clock.Unscaled;
        return stats = HeroStats.Calc(visit.Session, visit.Game.Items);
    }
}
