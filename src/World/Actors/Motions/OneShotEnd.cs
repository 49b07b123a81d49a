namespace VQ.Actors;

/// <summary>What comes after a motion that is played once.</summary>
public enum OneShotEnd
{
    /// <summary>The base motion, if there is one.</summary>
    ReturnToBase = 0,

    /// <summary>It stays on its last frame.</summary>
    Hold = 1,
}
