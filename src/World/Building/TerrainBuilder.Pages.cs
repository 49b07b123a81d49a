/*
 * Splits the layers, with the white layer 0 in front, into pages of equal size, of which only the
 * last may be shorter. The pages are either filled at once from a ready-made set or left empty for
 * TerrainRuntime to fill as pictures arrive. Both ways yield after each page, and must run to
 * their end before the chunks are built, which need the page size and count.
 */
using System.Collections;

namespace VQ.World;

// The pages: texture arrays that hold the tile textures as layers.
public sealed partial class TerrainBuilder
{
    private const int SmallestLayer = 16, UsualLayer = 64;

    /// <summary>The power of two nearest to the textures' size, within what the device can spare.</summary>
    internal static int LayerSize(int side)
    {
        var most = MapLoader.TileTextureMaxSize;
        // The upper bound never drops below the lower one, as Clamp would throw; a smaller device
        // limit is met by the halving at the end.
        side = Math.Clamp(side > 0 ? side : UsualLayer, SmallestLayer, Math.Max(SmallestLayer, most));
        var below = 1 << BitOperations.Log2((uint)side);
        // A tie goes up: 96 lies midway between 64 and 128 and gives 128, while 95 gives 64.
        var size = side - below >= 2 * below - side ? 2 * below : below;
        return size > most ? size / 2 : size;
    }

    /// <summary>Fills all pages from the map's own set of layers.</summary>
    private IEnumerator BakedPages(TileSet tiles, Shader shader)
    {
        // A width of 256 with a limit of 64 skips two levels. At least one level is kept, even if
        // it is still too large.
        var skip = 0;       // levels that are larger than the device can spare
        while (tiles.Info.Width >> skip > MapLoader.TileTextureMaxSize && skip < tiles.Info.MipCount - 1) skip++;
        rt.LayerSize = tiles.Info.Width >> skip;
        // Makes the chunks go straight to their tiles, and RequestTiles ask for no pictures.
        rt.Baked = true;
        var missing = 0;
        foreach (var (first, count) in PlanPages())
        {
            var array = new TextureArray(rt.LayerSize, count, tiles.Format!.Value, tiles.Info.MipCount - skip);
            for (var slice = 0; slice < count; slice++)
            {
                var layer = first + slice;
                var source = layer == 0 ? 0 : tiles.IndexOf(rt.LayerFile[layer]);
                if (source < 0) missing++;
                // A texture that is missing from the set takes the picture at index 0, as the
                // white layer does.
                for (var mip = 0; mip < array.MipCount; mip++) array.SetBytes(slice, mip, tiles.Level(Math.Max(0, source), skip + mip));
            }
            AddPage(array, shader, makeMips: false);
            yield return null;
        }
        if (missing > 0)
            Log.Warn($"[VQ] map {data.MapNum}: {missing} terrain tile(s) are not in tiles.vtex (drawn white) - bake the map again");
        map.TileMode = $"texture array, baked {VtexInfo.FormatName(tiles.Info.Format)}";
    }

    /// <summary>Makes room for textures that come one by one.</summary>
    private IEnumerator EmptyPages(int layerSize, Shader shader)
    {
        rt.LayerSize = layerSize;
        foreach (var (first, count) in PlanPages())
        {
            var array = new TextureArray(layerSize, count);
            // Only the white layer is filled here; OnTile writes the others later.
            if (first == 0)
            {
                var white = new uint[layerSize * layerSize];
                Array.Fill(white, uint.MaxValue);
                array.SetPixels(0, white);
            }
            AddPage(array, shader, makeMips: true);
            yield return null;
        }
        map.TileMode = "texture array, CPU upload";
    }

    private IEnumerable<(int First, int Count)> PlanPages()
    {
        rt.PageSize = Math.Max(2, Math.Min(Gpu.MaxLayers, MapLoader.MaxLayersPerArray));
        // Runs to layerCount inclusive because of layer 0: 300 textures on pages of 256 give (0,
        // 256) and (256, 45).
        for (var first = 0; first <= layerCount; first += rt.PageSize) yield return (first, Math.Min(rt.PageSize, layerCount + 1 - first));
    }

    private void AddPage(TextureArray array, Shader shader, bool makeMips)
    {
        array.Name = $"terrain tiles {rt.Pages.Count}";
        array.Anisotropy = MapLoader.AnisoLevel;
        array.Apply(makeMips);
        map.Owned.Add(array);
        var material = Own(new Material(shader, array.Name));
        material.Set("_TileArr", array);
        // The place in this list is the page's number, so pages must be added in the order of
        // their layers.
        rt.Pages.Add(new TerrainRuntime.Page(array, material));
    }

    /// <summary>On the night arena water and sand run into each other.</summary>
    private void SmoothRiverbank()
    {
        int water = Array.IndexOf(rt.LayerFile, "tex/riverwater.png"), sand = Array.IndexOf(rt.LayerFile, "tex/t10_h_g_01.png");
        // Below 1 means not found, as layer 0 has no file. One material draws one page, so both
        // layers must share it.
        if (water < 1 || sand < 1 || water / rt.PageSize != sand / rt.PageSize) return;
        if (Shader.Find("RuduRadodOdizeve") is not { Supported: true } shader) return;
        var material = rt.Pages[water / rt.PageSize].Mat;
        // Changes the page's material itself, so whatever else is drawn from that page gets this
        // shader and colour too.
        material.Shader = shader;
        material.Set("_Water", water % rt.PageSize);
        material.Set("_Sand", sand % rt.PageSize);
        material.Color = new Color(0.4f, 0.53f, 0.72f);
        Log.Info("[VQ] MOBA 120 smooth riverbank active");
    }
}
