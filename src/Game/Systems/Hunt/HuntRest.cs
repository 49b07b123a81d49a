/*
 * Keeps its state in map.Rest.ForHunt: each Step begins a rest when Wanted agrees or ends it when
 * Over does, then returns that state, so that HuntRun neither casts nor fights meanwhile. Ending a
 * rest starts the pause before the next one.
 */
using VQ.Game.Sync;

namespace VQ.Game.Systems;

/// <summary>During a hunt, a hero who has learned to rest does so when life, mana or shield is low, until all three are full.</summary>
internal sealed class HuntRest(Visit map, HuntSettings settings)
{
    private const int RestAbility = 401;
    private const double Pause = 3;     // seconds between two rests

    private double nextRest;
    private int hitsBefore;

    /// <summary>
    /// The comparison is strict: at 30 percent of 1000, 299 counts as low and 300 doesn't. A
    /// maximum of 0 is never low.
    /// </summary>
    public static bool Below(long current, long max, int percent) => max != 0 && current * 100 < max * percent;

    /// <returns>Whether the hero rests now.</returns>
    public bool Step()
    {
        if (!map.Rest.ForHunt)
        {
            if (Wanted()) Begin();
        }
        else if (Over()) End();
        return map.Rest.ForHunt;
    }

    public void End()
    {
        // HuntRun also calls this when no rest is on; nextRest must not move then.
        if (!map.Rest.ForHunt) return;
        map.Rest.SetForHunt(false);
        nextRest = Clock.Unscaled + Pause;
    }

    private bool Wanted()
    {
        if (Clock.Unscaled < nextRest || map.Game.Skills.AbilityLevel(RestAbility) == 0) return false;
        var hero = map.Session;
        var percent = settings.restPercent;
        var low = Below(hero.Life, hero.MaxLife, percent[0]) || Below(hero.Mana, hero.MaxMana, percent[1])
            || Below(hero.Shield, hero.MaxShield, percent[2]);
        // With finishTarget, resting waits while the hunt would still choose the selected
        // opponent.
        return low && !(settings.finishTarget && map.Hunt.HasOpponent
            && map.Hunt.Choose(map.Hunt.Origin, settings) == map.Selection.SelectedId);
    }

    private bool Over()
    {
        var hero = map.Session;
        var whole = hero.Life >= hero.MaxLife && hero.Mana >= hero.MaxMana && hero.Shield >= hero.MaxShield;
        var disturbed = settings.interruptRest && map.Sync.HitsTaken - hitsBefore >= settings.interruptHits;
        // Setting all three percentages to 0 also ends a rest in progress.
        return whole || disturbed || map.Hero.Moving || settings.restPercent is [0, 0, 0];
    }

    private void Begin()
    {
        map.Hunt.Halt();
        map.Selection.Select(null);
        map.Rest.SetForHunt(true);
        // Over counts the hits of this rest from here.
        hitsBefore = map.Sync.HitsTaken;
    }
}
