namespace VQ.Net;

/// <summary>The progress of a duel between the hero and another player, from the request on.</summary>
public enum DuelPhase
{
    Idle = 0,
    /// <summary>The hero has asked for one.</summary>
    Applying = 1,
    /// <summary>The server has passed the hero's request on.</summary>
    Waiting = 2,
    /// <summary>Another player has asked the hero for one.</summary>
    Invited = 3,
    /// <summary>The hero has answered, or has taken the request back.</summary>
    Answering = 4,
    Accepted = 5,
}
