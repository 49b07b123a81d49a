namespace VQ.Game.Systems;

/// <summary>What ends an incoming question besides the player's answer. Those of an earlier kind are shown first.</summary>
public enum QuestionKind
{
    /// <summary>The sender waits for the answer. It is "no" after some time, and when the hero leaves the map.</summary>
    Request,

    /// <summary>
    /// An event such as a war invites the hero. A "no" affects only the player, so there is no time limit, and the question
    /// stays over a map change. It isn't shown while the hero couldn't accept it.
    /// </summary>
    Call,

    /// <summary>A message that waits to be read. It stays over a map change.</summary>
    News,
}
