namespace VQ.Game.Sync;

/// <summary>Result of an order to use a skill.</summary>
public enum CastOutcome
{
    Sent = 0,
    /// <summary>The skill's start motion is shown first.</summary>
    PreCast = 1,
    /// <summary>The skill waits until the current action has ended.</summary>
    Queued = 2,
    /// <summary>The hero walks up to the target first.</summary>
    Approaching = 3,
    /// <summary>The player was told the reason.</summary>
    Refused = 4,
    Ignored = 5,
}
