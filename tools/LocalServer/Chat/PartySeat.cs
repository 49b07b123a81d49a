namespace VQ.LocalServer;

/// <summary>The party that a player is in until he logs out.</summary>
public sealed class PartySeat
{
    /// <summary>0 for none.</summary>
    public uint Party { get; set; }

    public static PartySeat Of(Hero hero) => hero.Player.States.Of<PartySeat>();
}
