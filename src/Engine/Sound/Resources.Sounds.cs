namespace VQ.Engine;

public static partial class Resources
{
    private static readonly Dictionary<string, Sound?> sounds = [];

    /// <summary>A packaged short sound, kept once it is loaded; null when absent.</summary>
    public static Sound? Sound(string path)
    {
        if (sounds.TryGetValue(path, out var known)) return known;
        return Bytes(path, ".wav", ".ogg", ".mp3") is { } file ? sounds[path] = Engine.Sound.Load(path, file) : null;
    }
}
