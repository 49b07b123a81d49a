namespace VQ.Net;

/// <summary>How far the hero has come towards a duel.</summary>
public enum DuelPhase
{
    Idle = 0,
    /// <summary>The hero has asked for one.</summary>
    Applying = 1,
    /// <summary>The server has passed his request on.</summary>
    Waiting = 2,
    /// <summary>Another player asks the hero.</summary>
    Invited = 3,
    /// <summary>The hero has answered, or taken his request back.</summary>
    Answering = 4,
    Accepted = 5,
}
