namespace VQ.Game.Flow;

/// <summary>A timer that fires once, a given time after it was set. It is off until it is set.</summary>
internal struct OneShotTimer
{
    private double? at;

    public readonly bool IsSet => at != null;

    /// <summary>Seconds until it fires; 0 when it is off.</summary>
    public readonly double Left => at is { } time ? Math.Max(0, time - Clock.Unscaled) : 0;

    public void Set(double seconds) => at = Clock.Unscaled + seconds;

    public void Clear() => at = null;

    /// <summary>Returns true once, when the time has come. Call it every frame.</summary>
    public bool TryFire()
    {
        if (at is not { } time || Clock.Unscaled < time) return false;
        at = null;
        return true;
    }
}
