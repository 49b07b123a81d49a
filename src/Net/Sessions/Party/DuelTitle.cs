namespace VQ.Net;

/// <summary>How a duel has ended for the hero, as the number of its title picture.</summary>
public static class DuelTitle
{
    /// <summary>The duel has ended without a result for the hero.</summary>
    public const int Over = 60;
    public const int Won = 61;
    public const int Lost = 62;
    public const int Draw = 76;
}
