namespace VQ.UiKit;

/// <summary>How loud the player wants the two groups of sounds, and the one sound that the interface makes.</summary>
public static class Volumes
{
    public const string Music = "vq.audio.music";
    public const string Effects = "vq.audio.effects";

    /// <summary>From 0 to 1; 0 also while they are switched off.</summary>
    public static float EffectsLevel => Audible(Effects) ? Math.Clamp(Volume(Effects) / 100f, 0, 1) : 0;

    /// <summary>Volume of a group of sounds in percent.</summary>
    public static int Volume(string key) => Settings.Int(key, 75);

    public static bool Audible(string key) => Settings.Int(key + ".on", 1) != 0;

    public static void ButtonSound()
    {
        var level = EffectsLevel;
        if (level > 0) Boot.Root?.GetOrAdd<SoundSource>().PlayOnce(Resources.Sound("Sound/MenuPress"), level);
    }
}
