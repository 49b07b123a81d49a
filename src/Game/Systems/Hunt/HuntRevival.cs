using VQ.Game.Sync;

namespace VQ.Game.Systems;

/// <summary>Revives a hero who has died during a hunt, within the limits that the player has set.</summary>
internal sealed class HuntRevival(GameSystems hub, Visit map, HuntSettings settings)
{
    private const double SoonAgain = 300, RetryPause = 5;       // seconds

    private bool wasDead;
    private double lastDeath = double.NegativeInfinity, reviveAt;
    private int reviveCount;

    /// <returns>False when the hero has died again too soon, or too often.</returns>
    public bool Step()
    {
        var now = Clock.Unscaled;
        var justDied = map.Life.Dead && !wasDead;
        wasDead = map.Life.Dead;
        if (justDied)
        {
            if (settings.stopOnDeaths && now - lastDeath <= SoonAgain) return false;
            lastDeath = now;
            reviveAt = now + settings.reviveMinutes * 60.0;
        }
        if (!wasDead || !settings.revive || now < reviveAt || hub.GameHud is not { HuntReviveReady: true }) return true;
        if (settings.reviveLimit > 0 && reviveCount >= settings.reviveLimit) return false;
        reviveCount++;
        reviveAt = now + RetryPause;
        map.Life.OnRevive(settings.town ? 1 : 0);
        return true;
    }
}
