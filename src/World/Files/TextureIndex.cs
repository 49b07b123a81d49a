/*
 * Turns the JSON text of the texture list into an array in which an entry's position is its
 * identity. TextureIndex.Parse checks the format tag, then passes each list element with its
 * position to TextureInfo.Parse, which throws if the two disagree, so one bad entry fails the
 * whole load.
 */
namespace VQ.World;

/// <summary>The map's textures, "textures.json". The other files name them by their place in this list.</summary>
public sealed class TextureIndex
{
    public TextureInfo[] Textures = [];

    /// <summary>Textures that the export couldn't find.</summary>
    public int MissingCount;

    public static TextureIndex Parse(string json)
    {
        var root = MiniJson.Parse(json);
        if (MiniJson.Str(MiniJson.Get(root, "format"), null) != "vq-textures")
            throw new MapFormatException("textures.json: bad format tag");
        var list = MiniJson.Arr(MiniJson.Get(root, "textures")) ?? throw new MapFormatException("textures.json: no textures array");
        // Select supplies the position as the second argument of TextureInfo.Parse. Without a
        // "missing" list the count is 0.
        return new TextureIndex
        {
            Textures = [.. list.Select(TextureInfo.Parse)],
            MissingCount = MiniJson.Arr(MiniJson.Get(root, "missing"))?.Count ?? 0,
        };
    }
}

public sealed class TextureInfo
{
    public int Index;
    public int Width;
    public int Height;
    public string Name = "";

    /// <summary>The picture in the map's folder; empty when the export has none.</summary>
    public string File = "";

    public bool HasAlpha;
    public bool EngineAlpha;

    internal static TextureInfo Parse(object? entry, int place)
    {
        // The place is the fallback, so an entry without an index passes; one at place 3 that says
        // 5 throws, since lookups by place would otherwise hit the wrong picture.
        var index = MiniJson.Int(MiniJson.Get(entry, "index"), place);
        if (index != place) throw new MapFormatException($"textures.json: entry {place} has index {index}");
        return new TextureInfo
        {
            Index = index,
            Name = MiniJson.Str(MiniJson.Get(entry, "name"), ""),
            File = MiniJson.Str(MiniJson.Get(entry, "file"), ""),
            Width = MiniJson.Int(MiniJson.Get(entry, "width"), 0),
            Height = MiniJson.Int(MiniJson.Get(entry, "height"), 0),
            HasAlpha = MiniJson.Bool(MiniJson.Get(entry, "hasAlpha"), false),
            EngineAlpha = MiniJson.Bool(MiniJson.Get(entry, "engineAlpha"), false),
        };
    }
}
