using System.Collections;

namespace VQ.World;

/// <summary>
/// Builds a map's ground, one piece after the other while the frame's time lasts: the numbering of its tile textures,
/// the pages that hold them, and the chunks.
/// </summary>
public sealed partial class TerrainBuilder
{
    private readonly LoadedMap map;
    private readonly MapData data;
    private readonly TerrainData t;
    private readonly TerrainRuntime rt = new();
    private readonly int[] layerOfTex;      // by the tile texture's number; 0 for none
    private int layerCount;

    private TerrainBuilder(LoadedMap map, MapData data)
    {
        this.map = map;
        this.data = data;
        t = data.Terrain!;
        layerOfTex = new int[t.Textures.Length];
        map.Terrain = rt;
    }

    /// <param name="tiles">The map's ready-made tile textures, when it has some.</param>
    /// <param name="tileShader">The shader for ground made of tiles; null draws the ground with a single texture.</param>
    public static IEnumerator Build(LoadedMap map, MapData data, TileSet? tiles, Shader? tileShader, Shader baseShader,
        MapLoader.Budget budget, Action<float> progress) =>
        new TerrainBuilder(map, data).Run(tiles, tileShader, baseShader, budget, progress);

    private IEnumerator Run(TileSet? tiles, Shader? tileShader, Shader baseShader, MapLoader.Budget budget, Action<float> progress)
    {
        MakeBase(baseShader);
        var side = NumberLayers();
        if (tileShader is not { Supported: true }) map.TileMode = "baked colour only (no texture arrays)";
        else
        {
            yield return null;
            var pages = tiles != null ? BakedPages(tiles, tileShader) : EmptyPages(LayerSize(side), tileShader);
            while (pages.MoveNext()) yield return null;
            budget.Restart();
            if (data.MapNum == MapLoader.NightArena) SmoothRiverbank();
        }
        map.TileLayers = layerCount;
        map.TileLayerSize = rt.LayerSize;
        map.TilePages = rt.Pages.Count;

        var chunks = Chunks();
        while (chunks.MoveNext())
        {
            if (!budget.Exceeded) continue;
            progress(chunks.Current);
            yield return null;
            budget.Restart();
        }
        progress(1);
    }

    private void MakeBase(Shader shader)
    {
        float width = MathF.Max(1, t.MaxX - t.MinX), depth = MathF.Max(1, t.MaxZ - t.MinZ);
        rt.BaseMat = Own(new Material(shader, "terrain base"));
        rt.BaseMat.Set("_TerrainRect",
            new Vector4(t.MinX * Cm.ToMetres, t.MinZ * Cm.ToMetres, 1 / (width * Cm.ToMetres), 1 / (depth * Cm.ToMetres)));
    }

    /// <summary>Gives a number to each texture that a tile shows.</summary>
    /// <returns>The longest side among them in pixels, 0 if it is unknown.</returns>
    private int NumberLayers()
    {
        var used = new bool[t.Textures.Length];
        foreach (var tile in t.Tiles)
        {
            var texture = TerrainData.TileTexture(tile);
            if (texture < used.Length) used[texture] = true;
        }

        var side = 0;
        var files = new List<string>();
        for (var i = 0; i < used.Length; i++)
        {
            var texture = t.Textures[i];
            if (!used[i] || texture.File.Length == 0) continue;
            files.Add(texture.File);
            layerOfTex[i] = files.Count;
            if ((uint)texture.TextureIndex >= (uint)data.Textures.Textures.Length) continue;
            var size = data.Textures.Textures[texture.TextureIndex];
            side = Math.Max(side, Math.Max(size.Width, size.Height));
        }
        layerCount = files.Count;
        rt.InitLayers(layerCount);
        files.CopyTo(rt.LayerFile, 1);
        return side;
    }

    private Material Own(Material material)
    {
        if (data.MapNum != MapLoader.FestivalTown && material.Has("_CitySnow")) material.Set("_CitySnow", 1);
        map.Owned.Add(material);
        map.MaterialCount++;
        return material;
    }
}
