namespace VQ.Game.Sync;

/// <summary>Whether a name is shown above an actor, and in which colour. A hidden name has no colour.</summary>
public readonly record struct NameStyle(bool Show, Color Color)
{
    public static NameStyle Shown(Color color) => new(true, color);
}
