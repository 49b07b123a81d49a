namespace VQ.LocalServer;

/// <summary>The trade or the stall that a hero takes part in: only one at a time.</summary>
public sealed class Dealings
{
    public PlayerTrade? Trade { get; set; }

    /// <summary>The hero's own stall, or the one that the hero visits.</summary>
    public Stall? Stall { get; set; }

    /// <summary>Who has invited the hero to a trade in vain.</summary>
    internal RepeatedAsker Inviter { get; } = new();

    public bool Busy => Trade != null || Stall != null;

    public static Dealings Of(Hero hero) => hero.States.Of<Dealings>();
}
