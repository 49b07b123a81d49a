namespace VQ.Game.Sync;

/// <summary>What came of the wish to use a skill.</summary>
public enum CastOutcome
{
    Sent = 0,
    /// <summary>The hero gathers himself first.</summary>
    PreCast = 1,
    /// <summary>It follows what he is doing now.</summary>
    Queued = 2,
    /// <summary>He walks up to his target first.</summary>
    Approaching = 3,
    /// <summary>The player was told why not.</summary>
    Refused = 4,
    Ignored = 5,
}
