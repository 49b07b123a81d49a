using VQ.Data;
using VQ.Engine;

namespace VQ.SampleContent;

/// <summary>
/// The files of one map by name, and the packs in which they travel: its own, and one for each kind of device with textures.
/// </summary>
public sealed class MapFolder(int number)
{
    private static readonly Lazy<MapFolder> surfaces = new(() =>
    {
        var folder = new MapFolder(0);
        foreach (var (name, picture) in SurfaceTextures.Paint())
            foreach (var variant in (string[])["dxt", "png"]) folder.Add(variant, name, picture);
        return folder;
    });

    /// <summary>What every device reads: "map.json", "walk.bin".</summary>
    public Dictionary<string, byte[]> Own { get; } = [];

    /// <summary>What ships with the application for this map, by path with ending.</summary>
    internal Dictionary<string, byte[]> Resources { get; } = [];

    /// <summary>The map from above. It ships with the application, and not with the map.</summary>
    internal Aerial? Aerial { get; set; }

    /// <summary>Textures by variant: "png" for plain images, "dxt" for the graphics card's format.</summary>
    public Dictionary<string, Dictionary<string, byte[]>> Textures { get; } = [];

    /// <summary>Adds a picture to a variant, in its format; "tex/roof.png" becomes "tex/roof.vtex" where that is due.</summary>
    public void Add(string variant, string name, Picture picture)
    {
        var packed = variant != "png";
        var data = packed ? VtexFile.Write(picture) : Encode(name, picture);
        Add(variant, packed ? Path.ChangeExtension(name, ".vtex") : name, data);
    }

    /// <summary>Encodes a picture in the format that the file's extension names.</summary>
    internal static byte[] Encode(string name, Picture picture) =>
        Path.GetExtension(name) == ".jpg" ? picture.EncodeJpeg() : picture.EncodePng();

    /// <summary>The textures of walls, roofs and leaves, for every kind of device. All maps have the same.</summary>
    internal void AddSurfaces()
    {
        foreach (var (variant, files) in surfaces.Value.Textures)
            foreach (var (name, data) in files) Add(variant, name, data);
    }

    public void Add(string variant, string name, byte[] data)
    {
        if (!Textures.TryGetValue(variant, out var files)) Textures[variant] = files = [];
        files[name] = data;
    }

    /// <summary>The packs by their place in the content.</summary>
    public IEnumerable<(string Path, byte[] Data)> Packs()
    {
        yield return (Content.MapPack(number), Pack(Own));
        foreach (var (variant, files) in Textures) yield return ($"maps/{number}/tex.{variant}.pack", Pack(files));
    }

    private static byte[] Pack(Dictionary<string, byte[]> files) => PackFile.Write([.. files.Select(file => (file.Key, file.Value))]);
}
