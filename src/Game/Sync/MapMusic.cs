namespace VQ.Game;

/// <summary>The sounds of the game outside its effects, at the volumes that the player has chosen.</summary>
public sealed partial class MapMusic : Component
{
    public const string Music = "vq.audio.music";
    public const string Effects = "vq.audio.effects";

    private static readonly string[] soundEndings = [".ogg", ".wav", ".mp3"];
    private static Sound? press;

    /// <summary>Volume of a group of sounds in percent.</summary>
    public static int Volume(string key) => Settings.Int(key, 75);

    public static bool Audible(string key) => Settings.Int(key + ".on", 1) != 0;

    public static void ButtonSound()
    {
        if (App.I == null || !Audible(Effects) || Volume(Effects) <= 0) return;
        press ??= Packaged("Sound/MenuPress");
        App.I.Node.GetOrAdd<SoundSource>().PlayOnce(press, Volume(Effects) / 100f);
    }

    private static Sound? Packaged(string path) => Resources.Bytes(path, soundEndings) is { } file ? Sound.Load(path, file) : null;
}
