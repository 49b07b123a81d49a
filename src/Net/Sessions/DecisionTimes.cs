namespace VQ.Net;

/// <summary>
/// How long a player may take to answer another player's request, in ms. No answer counts as a refusal. A server may end the wait
/// earlier, but not later. Calls to a war have no limit.
/// </summary>
public static class DecisionTimes
{
    public const int Trade = 30_000;
    public const int PartyApplication = 30_000;
    public const int Duel = 60_000;
    public const int PartyWar = 60_000;
    public const int Revival = 60_000;

    /// <summary>No question stays open longer, whatever its session allows.</summary>
    public const int Longest = 60_000;
}
