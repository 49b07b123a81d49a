namespace VQ.Game.Sync;

/// <summary>How a name stands over somebody's head. One that isn't shown has no colour.</summary>
public readonly record struct NameStyle(bool Show, Color Color)
{
    public static NameStyle Shown(Color color) => new(true, color);
}
