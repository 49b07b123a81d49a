namespace VQ.World;

/// <summary>
/// A map's music, and the sounds of the game, at the volumes that the player has chosen. Each map has one of these; the
/// sounds belong to the application.
/// </summary>
public sealed partial class MapMusic : Component
{
    public const string Music = Volumes.Music;
    public const string Effects = Volumes.Effects;

    public static int Volume(string key) => Volumes.Volume(key);

    public static bool Audible(string key) => Volumes.Audible(key);

    public static void ButtonSound() => Volumes.ButtonSound();
}
