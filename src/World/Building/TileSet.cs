namespace VQ.World;

/// <summary>All tile textures of a map, ready-made as the layers of one container, with their names.</summary>
public sealed class TileSet
{
    private readonly Dictionary<string, int> layerOf = new(StringComparer.Ordinal);

    private TileSet(byte[] buffer, VtexInfo info) => (Buffer, Info) = (buffer, info);

    /// <summary>Holds "tiles.vtex", perhaps among other files.</summary>
    public byte[] Buffer { get; }

    public VtexInfo Info { get; }

    /// <summary>Null if the format is unknown.</summary>
    public TextureFormat? Format => VtexInfo.PlatformFormat(Info.Format);

    /// <summary>Whether this device can draw it.</summary>
    public bool Usable => Format is { } format && Gpu.Supports(format);

    public static TileSet Parse(ArraySegment<byte> bytes, string json)
    {
        if (!VtexInfo.TryParse(bytes.Array, bytes.Offset, bytes.Count, out var info, out var error)) throw new MapFormatException(error);
        if (info.Width != info.Height) throw new MapFormatException("tile layers must be square");
        var names = MiniJson.Arr(MiniJson.Get(MiniJson.Parse(json), "layers")) ?? [];
        if (names.Count != info.Layers)
            throw new MapFormatException($"tiles.json lists {names.Count} layers, tiles.vtex has {info.Layers}");

        var set = new TileSet(bytes.Array, info);
        // The card reads as much as the format asks for, whatever the header says.
        if (set.Format != null && info.SizeError() is { } wrong) throw new MapFormatException(wrong);
        // Layer 0 is white, and has no name.
        for (var i = 1; i < names.Count; i++) set.layerOf[MiniJson.Str(names[i], "")] = i;
        return set;
    }

    /// <summary>The layer of a tile's picture, -1 when it is missing.</summary>
    public int IndexOf(string file) => layerOf.GetValueOrDefault(file, -1);

    public ReadOnlySpan<byte> Level(int layer, int mip) => Buffer.AsSpan(Info.MipOffset(layer, mip), Info.MipSize[mip]);
}
