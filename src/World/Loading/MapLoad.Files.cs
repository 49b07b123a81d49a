/*
 * Brings in what the builders need from the map's folder, in steps that Work runs in turn.
 * Download mounts the packs before ReadFiles reads from them. ReadFiles hands each file to its
 * parser through Read and fills data, beginning with map.json, whose HasTerrain decides whether
 * terrain.bin is wanted. A missing file there throws a LoadFault and ends the load, while
 * ReadTileSet just leaves its caller without a set.
 */
using System.Collections;
using System.Text;

namespace VQ.World;

// The map's files, one after the other. Each may be large, so each has a frame for itself.
internal sealed partial class MapLoad
{
    private IEnumerator Download()
    {
        Report(0, "download");
        string? fault = null;
        // Report passes these shares on as they are, because downloaded is still false: 50 of 200
        // gives 0.075. A total below 1 counts as 0, which avoids a division by zero.
        yield return Content.MountMap(mapNum,
            (done, total) => Report(total < 1 ? 0 : done * DownloadShare / total, "download"), text => fault = text);
        if (fault != null) throw new LoadFault(MapLoader.ContentErrorPrefix + fault);
        downloaded = true;
    }

    private IEnumerator ReadFiles()
    {
        yield return Read(0.02f, "map.json", file => data.Info = MapInfo.Parse(Encoding.UTF8.GetString(file)),
            $"map {mapNum}: map.json not found (an export without map.json is an aborted export)");
        yield return Read(0.06f, "textures.json", file => data.Textures = TextureIndex.Parse(Encoding.UTF8.GetString(file)));
        if (data.Info.HasTerrain) yield return Read(0.1f, "terrain.bin", file => data.Terrain = TerrainData.Parse(file));
        yield return Read(0.18f, "walk.bin", file => data.Walk = WalkData.Parse(file));
        yield return Read(0.22f, "geometry.bin", file => data.Geometry = GeometryData.Parse(file));
    }

    private IEnumerator Read(float share, string name, Action<byte[]> parse, string? missing = null)
    {
        Report(share, name);
        byte[]? file = null;
        yield return MapLoader.IO.ReadBytes(dir + name, bytes => file = bytes);
        if (file == null) throw new LoadFault(missing ?? $"{name} not found");
        yield return null;
        // The binary files' own faults name them already.
        currentStep = name.EndsWith(".json", StringComparison.Ordinal) ? name + " " : "";
        parse(file);
        // Not reached when parse throws, so Step still finds the file's name for its message.
        currentStep = "";
        yield return null;
    }

    /// <summary>The ground's textures ready-made, where the map ships them in a form that this device draws.</summary>
    private IEnumerator ReadTileSet(Action<TileSet> done)
    {
        // Whenever done isn't called, Work asks for terrain_color.jpg instead.
        if (MapLoader.IO is not ContentMapIO || Content.MapVariant(mapNum) == "png") yield break;
        for (var again = true; again;)
        {
            ArraySegment<byte> tiles = default;
            byte[]? names = null;
            yield return Content.ReadSegment($"{dir}tiles.vtex", segment => tiles = segment);
            yield return Content.Read($"{dir}tiles.json", bytes => names = bytes);
            if (tiles.Array == null || names == null) yield break;
            again = false;
            // A set that can't be parsed is read again only if the recheck says yes. One that
            // parses but isn't usable ends the loop without a call of done.
            if (ParseTileSet(tiles, names) is not { } set) yield return Content.Recheck($"{dir}tiles.vtex", yes => again = yes);
            else if (set.Usable) done(set);
        }
    }

    private TileSet? ParseTileSet(ArraySegment<byte> tiles, byte[] names)
    {
        try
        {
            return TileSet.Parse(tiles, Encoding.UTF8.GetString(names));
        }
        catch (Exception e) when (e is MapFormatException or FormatException)
        {
            Log.Warn($"[VQ] map {mapNum}: tiles.vtex {e.GetType().Name}: {e.Message} - falling back to single tile textures");
            return null;
        }
    }
}
