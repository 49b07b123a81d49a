namespace VQ.LocalServer;

/// <summary>Whether a game master has hidden a player. It holds on every map until the player logs out.</summary>
public sealed class Invisibility
{
    public bool On { get; set; }
}
