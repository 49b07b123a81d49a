namespace VQ.Game;

/// <summary>
/// A map's music, and the sounds of the game, at the volumes that the player has chosen. Each map has one of these; the
/// sounds belong to the application.
/// </summary>
public sealed partial class MapMusic : Component
{
    public const string Music = "vq.audio.music";
    public const string Effects = "vq.audio.effects";

    private static float EffectsLevel => Audible(Effects) ? Math.Clamp(Volume(Effects) / 100f, 0, 1) : 0;

    /// <summary>Volume of a group of sounds in percent.</summary>
    public static int Volume(string key) => Settings.Int(key, 75);

    public static bool Audible(string key) => Settings.Int(key + ".on", 1) != 0;

    public static void ButtonSound()
    {
        if (App.I != null && EffectsLevel is > 0 and var level) App.I.Node.GetOrAdd<SoundSource>().PlayOnce(Resources.Sound("Sound/MenuPress"), level);
    }
}
