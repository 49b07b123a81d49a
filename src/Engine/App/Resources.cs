using System.Text;

namespace VQ.Engine;

/// <summary>
/// What ships with the application, by path without extension: "Languages/en", "Fonts/VqUiSC".
/// A missing resource is null, and the caller decides what to use instead.
/// </summary>
public static class Resources
{
    private static readonly string[] textEndings = [".txt", ".json", ".tsv", ""];
    private static readonly string[] pictureEndings = [".png", ".jpg", ".jpeg"];
    private static readonly Dictionary<string, Texture2D> textures = new(StringComparer.Ordinal);
    private static readonly Dictionary<string, Task<Picture?>> prefetched = new(StringComparer.Ordinal);
    private static readonly Dictionary<string, Task<Sound?>?> sounds = [];
    private static readonly string[] fontEndings = [".ttf", ".otf", ".ttc"];
    private static readonly Dictionary<string, Font> fonts = new(StringComparer.Ordinal);

    /// <summary>Paths that count as missing though their files are there, so that a test run can show what stands in for them.</summary>
    public static HashSet<string> Withheld { get; } = new(StringComparer.Ordinal);

    public static string? Text(string path) => Find(path, textEndings) is { } file ? ReadText(file) : null;

    /// <summary>The names of the texts in a folder, in order.</summary>
    public static string[] Texts(string folder)
    {
        var place = Path.Combine(AppFolders.PackagedResources, folder);
        var names = Directory.Exists(place) ? Directory.GetFiles(place).Select(file => Path.GetFileNameWithoutExtension(file)) : [];
        return [.. names.Distinct().Where(name => Find($"{folder}/{name}", textEndings) != null).Order(StringComparer.Ordinal)];
    }

    /// <summary>The resource's file, or null. A path that leaves the resource folder finds nothing.</summary>
    public static string? Find(string path, ReadOnlySpan<string> endings)
    {
        if (Withheld.Contains(path)) return null;
        var root = Path.GetFullPath(AppFolders.PackagedResources) + Path.DirectorySeparatorChar;
        foreach (var ending in endings)
        {
            var file = Path.GetFullPath(Path.Combine(root, path + ending));
            if (file.StartsWith(root, StringComparison.Ordinal) && File.Exists(file)) return file;
        }
        return null;
    }

    public static byte[]? Bytes(string path, params ReadOnlySpan<string> endings) =>
        Find(path, endings) is { } file ? ReadBytes(file) : null;

    /// <summary>
    /// A packaged picture, smooth at every size; null when there is none. All callers share it, so none may dispose of it.
    /// </summary>
    /// <param name="mips">False for sheets whose neighbours must not run into each other. The first call decides.</param>
    public static Texture2D? Texture(string path, bool mips = true)
    {
        var texture = OptionalTexture(path, mips);
        if (texture == null) Log.Missing("picture", path);
        return texture;
    }

    /// <summary>The same for a picture that content may well come without: the log says nothing then.</summary>
    public static Texture2D? OptionalTexture(string path, bool mips = true)
    {
        if (textures.TryGetValue(path, out var known) && known.Alive) return known;
        return LoadTexture(path, mips) is { } texture ? textures[path] = texture : null;
    }

    /// <summary>Decodes a large picture on another thread, so that the frame which first asks for its texture needn't.</summary>
    public static void Prefetch(string path)
    {
        if (textures.ContainsKey(path) || prefetched.ContainsKey(path) || Bytes(path, pictureEndings) is not { } file) return;
        prefetched[path] = Task.Run(() => Engine.Picture.Decode(file));
    }

    /// <summary>A packaged picture's pixels, decoded on every call; null when there is none or it is damaged.</summary>
    public static Picture? Picture(string path) => Bytes(path, pictureEndings) is { } file ? Engine.Picture.Decode(file) : null;

    /// <summary>Whether a picture is packaged, without decoding it.</summary>
    public static bool HasTexture(string path) => Find(path, pictureEndings) != null;

    /// <summary>A packaged short sound, which a worker reads and decodes when it is first asked for; null when absent.</summary>
    public static Task<Sound?>? Sound(string path)
    {
        if (sounds.TryGetValue(path, out var known)) return known;
        return sounds[path] = Find(path, [".wav", ".ogg", ".mp3"]) is { } file ? LoadSound(path, file) : null;
    }

    /// <summary>For tests, which bring their own sounds. It waits for workers that still read them, as their folder may go next.</summary>
    internal static void ForgetSounds()
    {
        Task.WaitAll(sounds.Values.OfType<Task>());
        sounds.Clear();
    }

    /// <summary>A packaged font, or null. All who ask share it.</summary>
    public static Font? Font(string path)
    {
        if (fonts.TryGetValue(path, out var known)) return known;
        if (Bytes(path, fontEndings) is not { } file) return null;
        if (Engine.Font.Load(file, path) is { } font) return fonts[path] = font;
        Log.Error($"[VQ] the packaged font {path} is damaged: another font stands in for it");
        return null;
    }

    // A separate method, because C# makes a lambda's closure where its method begins, also for a sound that is known already.
    private static Task<Sound?> LoadSound(string name, string file) =>
        Task.Run(() => ReadBytes(file) is { } bytes ? Engine.Sound.Load(name, bytes) : null);

    private static string? ReadText(string file) =>
        ReadBytes(file) is { } bytes ? new UTF8Encoding(false).GetString(bytes).TrimStart('\uFEFF') : null;

    private static byte[]? ReadBytes(string file)
    {
        try
        {
            return File.ReadAllBytes(file);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"[VQ] the packaged file {file} can't be read: {e.Message}");
            return null;
        }
    }

    private static Texture2D? LoadTexture(string path, bool mips)
    {
        if (!HasTexture(path)) return null;
        var picture = prefetched.Remove(path, out var decoding) ? decoding.Result : Picture(path);
        if (Texture2D.CreateIfSupported(picture, mips) is { } texture)
        {
            texture.Name = path;
            if (mips) texture.Filter = TextureFilter.Trilinear;
            return texture;
        }
        Log.Error($"[VQ] the packaged picture {path} is damaged: a checkerboard stands in for it");
        return Texture2D.Broken;
    }
}
