namespace VQ.Engine;

public static partial class Resources
{
    private static readonly string[] pictureEndings = [".png", ".jpg", ".jpeg"];
    private static readonly Dictionary<string, Texture2D> textures = new(StringComparer.Ordinal);

    /// <summary>
    /// A packaged picture, smooth at every size; null when there is none. All who ask share it, so nobody disposes of it.
    /// </summary>
    public static Texture2D? Texture(string path)
    {
        var texture = OptionalTexture(path);
        if (texture == null) Log.Missing("picture", path);
        return texture;
    }

    /// <summary>The same for a picture that content may well come without: the log says nothing then.</summary>
    public static Texture2D? OptionalTexture(string path)
    {
        if (textures.TryGetValue(path, out var known) && known.Alive) return known;
        return LoadTexture(path) is { } texture ? textures[path] = texture : null;
    }

    private static Texture2D? LoadTexture(string path)
    {
        if (Bytes(path, pictureEndings) is not { } file) return null;
        if (Texture2D.Decode(file, mips: true) is { } texture)
        {
            texture.Name = path;
            texture.Filter = TextureFilter.Trilinear;
            return texture;
        }
        Log.Error($"[VQ] the packaged picture {path} is damaged: a checkerboard stands in for it");
        return Texture2D.Broken;
    }
}
