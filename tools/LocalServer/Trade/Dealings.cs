namespace VQ.LocalServer;

/// <summary>The one business that a hero may have with other players at a time.</summary>
public sealed class Dealings
{
    public Barter? Barter { get; set; }

    /// <summary>His own, or the one that he visits.</summary>
    public Stall? Stall { get; set; }

    public bool Busy => Barter != null || Stall != null;

    public static Dealings Of(Hero hero) => hero.States.Of<Dealings>();
}
