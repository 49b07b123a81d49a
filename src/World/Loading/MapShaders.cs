namespace VQ.World;

/// <summary>What a map is drawn with. Winter towns have variants that lay snow.</summary>
/// <param name="Tiles">May be missing: then the ground keeps one picture.</param>
internal sealed record MapShaders(Shader World, Shader Billboard, Shader Sky, Shader? Tiles, Shader Base)
{
    /// <summary>Null when one that every map needs is missing.</summary>
    public static MapShaders? For(int mapNum)
    {
        var winter = MapLoader.IsWinterTown(mapNum);
        var tiles = Shader.Find(winter ? "RererFestival/VQTerrainTiles" : MapLoader.ShaderTerrainTiles);
        return Shader.Find(winter ? "RererFestival/VQWorld" : MapLoader.ShaderWorld) is { } world
            && Shader.Find(MapLoader.ShaderBillboard) is { } billboard
            && Shader.Find(MapLoader.ShaderSky) is { } sky
            && Shader.Find(winter ? "RererFestival/VQTerrainBase" : MapLoader.ShaderTerrainBase) is { } ground
            ? new MapShaders(world, billboard, sky, tiles, ground)
            : null;
    }
}
