namespace VQ.Game;

/// <summary>A player's figure in the world. There are no models yet, so nobody has one.</summary>
public sealed class PlayerAvatar
{
    /// <summary>Stands at peace, with the weapon put away.</summary>
    public void StartExitState() { }
}
