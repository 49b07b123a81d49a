namespace VQ.World;

/// <summary>
/// The ground, "terrain.bin": heights on a grid of vertices, their colours, and square tiles that each show one
/// texture in one of four directions.
/// </summary>
public sealed partial class TerrainData
{
    public const uint FlagHasVertexColors = 1, FlagBlendEnable = 2;
    private const int HeaderBytes = 116;
    private const int MostVertices = 8193;      // along one side
    private const int SmallestTexture = 9, SmallestAlphaMap = 8;

    public int VertsX, VertsZ;
    public int TilesX, TilesZ;
    public int ObjX, ObjZ;
    public int FacesPerObj, FacesPerTile;

    // All in cm.
    public float MinX, MinZ, MaxX, MaxZ;
    public float FaceSize, TileSize;
    public float MinHeight, MaxHeight;

    public uint Flags;
    public int AlphaMapSize;

    /// <summary>Vertex (i, j) is element i + j * <see cref="VertsX"/>.</summary>
    public float[] Heights = [];

    /// <summary>Four bytes a vertex: red, green, blue and an unused one.</summary>
    public byte[] Colors = [];

    /// <summary>Tile (i, j) is element i + j * <see cref="TilesX"/>.</summary>
    public ushort[] Tiles = [];

    public TerrainTileTexture[] Textures = [];
    public TerrainAlphaMap[] AlphaMaps = [];

    public int VertexCount => VertsX * VertsZ;

    public int TriangleCount => 2 * (VertsX - 1) * (VertsZ - 1);

    public static int TileTexture(ushort tile) => tile & 0x3FFF;

    public static int TileDirection(ushort tile) => tile >> 14 & 3;

    public static TerrainData Parse(byte[] data)
    {
        var r = new ByteReader(data, "terrain.bin");
        var t = new TerrainData();
        r.Magic("VQTR");
        if (r.U32() != 1) throw r.Fault("unsupported version");
        if (r.I32() < HeaderBytes) throw r.Fault("header too small");

        t.VertsX = r.I32();
        t.VertsZ = r.I32();
        t.TilesX = r.I32();
        t.TilesZ = r.I32();
        t.ObjX = r.I32();
        t.ObjZ = r.I32();
        t.FacesPerObj = r.I32();
        t.FacesPerTile = r.I32();
        t.MinX = r.F32();
        t.MinZ = r.F32();
        t.MaxX = r.F32();
        t.MaxZ = r.F32();
        t.FaceSize = r.F32();
        t.TileSize = r.F32();
        t.MinHeight = r.F32();
        t.MaxHeight = r.F32();
        t.Flags = r.U32();
        int textures = r.I32(), alphaMaps = r.I32();
        t.AlphaMapSize = r.I32();
        int heightsAt = r.I32(), colorsAt = r.I32(), tilesAt = r.I32(), texturesAt = r.I32(), alphaAt = r.I32();
        var size = r.I32();

        if (size != data.Length) throw r.Fault($"size mismatch ({size} in header, {data.Length} on disk)");
        if (t.VertsX is < 2 or > MostVertices || t.VertsZ is < 2 or > MostVertices) throw r.Fault("bad grid size");
        if (t.TilesX < 0 || t.TilesZ < 0 || textures < 0 || alphaMaps < 0) throw r.Fault("negative count");
        if (!(t.FaceSize > 0) || !(t.TileSize > 0)) throw r.Fault("bad face/tile size");
        if (!AllFinite([t.MinX, t.MinZ, t.MaxX, t.MaxZ, t.FaceSize, t.TileSize])) throw r.Fault("origin or extent is not finite");

        r.Pos = heightsAt;
        t.Heights = r.Floats(t.VertexCount);
        if (!AllFinite(t.Heights)) throw r.Fault("a height is not finite");
        r.Pos = colorsAt;
        t.Colors = r.Bytes(t.VertexCount * 4L);
        r.Pos = tilesAt;
        t.Tiles = r.U16s((long)t.TilesX * t.TilesZ);
        r.Pos = texturesAt;
        t.Textures = new TerrainTileTexture[r.Count(textures, SmallestTexture)];
        for (var i = 0; i < textures; i++) t.Textures[i] = TerrainTileTexture.Read(r);
        if (r.Pos != alphaAt) throw r.Fault("texture table does not end at the alpha block");
        t.AlphaMaps = new TerrainAlphaMap[r.Count(alphaMaps, SmallestAlphaMap)];
        for (var i = 0; i < alphaMaps; i++) t.AlphaMaps[i] = TerrainAlphaMap.Read(r, t.AlphaMapSize);
        if (r.Pos != data.Length) throw r.Fault("trailing data");

        if (ResolveUntextured) t.ResolveUntexturedTiles();
        return t;
    }

    private static bool AllFinite(ReadOnlySpan<float> numbers)
    {
        foreach (var number in numbers)
            if (!float.IsFinite(number)) return false;
        return true;
    }
}

/// <summary>One slot of the table that tiles choose their texture from.</summary>
public sealed class TerrainTileTexture
{
    public string OriginalName = "";

    /// <summary>The picture in the map's folder; empty when the slot has none.</summary>
    public string File = "";

    public bool Used;

    /// <summary>Its place in "textures.json".</summary>
    public int TextureIndex;

    internal static TerrainTileTexture Read(ByteReader r) =>
        new() { OriginalName = r.Str(), File = r.Str(), Used = r.U8() != 0, TextureIndex = r.I32() };
}

/// <summary>How thickly one texture lies over a stretch of ground. Kept from the source; nothing draws it.</summary>
public sealed class TerrainAlphaMap
{
    public int ObjIndex;
    public int TileTexIndex;
    public byte[] Alpha = [];

    internal static TerrainAlphaMap Read(ByteReader r, int size) =>
        new() { ObjIndex = r.I32(), TileTexIndex = r.I32(), Alpha = r.Bytes((long)size * size) };
}
