namespace VQ.World;

/// <summary>The parsed files of one map, while it is being built.</summary>
public sealed class MapData(int mapNum)
{
    public int MapNum => mapNum;

    public MapInfo Info = new();

    /// <summary>Null on maps without a height field.</summary>
    public TerrainData? Terrain;

    public WalkData Walk = null!;
    public GeometryData Geometry = null!;
    public TextureIndex Textures = new();
}
