namespace VQ.Engine;

public static partial class Resources
{
    private static readonly string[] pictureEndings = [".png", ".jpg", ".jpeg"];
    private static readonly Dictionary<string, Texture2D> textures = new(StringComparer.Ordinal);
    private static readonly Dictionary<string, Task<Picture?>> prefetched = new(StringComparer.Ordinal);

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

    private static Texture2D? LoadTexture(string path, bool mips)
    {
        if (!HasTexture(path)) return null;
        var picture = prefetched.Remove(path, out var decoding) ? decoding.Result : Picture(path);
        if (Texture2D.IfItFits(picture, mips) is { } texture)
        {
            texture.Name = path;
            if (mips) texture.Filter = TextureFilter.Trilinear;
            return texture;
        }
        Log.Error($"[VQ] the packaged picture {path} is damaged: a checkerboard stands in for it");
        return Texture2D.Broken;
    }
}
