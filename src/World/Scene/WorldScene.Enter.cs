/*
 * Brings a map into play and answers where a hero starts there. EnterMap is a coroutine that
 * settles the spawn, waits for the map to load, then puts the hero on walkable ground, aims the
 * camera at it and raises OnLoaded. A failed load ends it early with Error set. MapFromArgs picks
 * the map number from the start-up options.
 */
using System.Collections;

namespace VQ.World;

public sealed partial class WorldScene
{
    private const int SmallMemoryMb = 3499, SmallMemoryTileSize = 64;
    private const int FarSearch = 400, NearSearch = 60;         // cells around a blocked place
    private const string Portals = "mapchange";

    private IEnumerator EnterMap(Vector3 spawn)
    {
        // One positive coordinate is enough to count as a place, so (0, 0, 500) is kept.
        var anywhere = spawn.X <= 0 && spawn.Z <= 0;
        if (anywhere)
        {
            yield return Db.Load(Portals);
            // Without a fitting portal, anywhere stays true and the map's centre is used once its
            // grid is known.
            if (DefaultSpawn(MapNum, out var arrival)) (spawn, anywhere) = (arrival, false);
        }
        // A reported size of 0 changes nothing, and Min keeps a limit that is already lower.
        if (AppInfo.Mobile && AppInfo.SystemMemoryMb is > 0 and <= SmallMemoryMb)
            MapLoader.TileTextureMaxSize = Math.Min(MapLoader.TileTextureMaxSize, SmallMemoryTileSize);
        MapLoader.FocusCm = anywhere ? new Vector3(25600, 0, 25600) : spawn;

        yield return MapLoader.Load(MapNum, Node, (share, text) => (Progress, ProgressText) = (share, text));
        // Leaves before Map, Grid or the hero are set, and without OnLoaded.
        if (MapLoader.LastError != null || MapLoader.Current == null)
        {
            Error = MapLoader.LastError ?? "map load failed";
            ProgressText = $"FAILED: {Error}";
            yield break;
        }
        Map = MapLoader.Current;
        Grid = MapLoader.Current.Grid;
        spawn = OnFreeGround(Grid, anywhere ? DefaultCentre(Map) : spawn, anywhere ? FarSearch : NearSearch);
        // Needs Grid for the mover, and must come before SetUpCamera, which takes Hero as its
        // target.
        PlaceHero(spawn);
        SetUpCamera(Map);
        Map.Node.Add<SightLine>();
        Map.Node.Add<MapMusic>().Enter(Map.Info.Bgm);
        // Set before OnLoaded, because RequestMoveTo refuses while it is false and a handler may
        // want to walk at once.
        Loaded = true;
        Log.Info($"[VQ] world ready: map {MapNum} hero at ({spawn.X:0.00}, {spawn.Y:0.00}, {spawn.Z:0.00}) cm, "
            + $"load {Map.LoadSeconds:0.00} s");
        OnLoaded?.Invoke();
    }

    /// <summary>
    /// Moves a blocked place to the nearest walkable cell's centre. If none lies within the radius,
    /// X and Z stay. The Y passed in is ignored; the grid gives the height.
    /// </summary>
    private static Vector3 OnFreeGround(WalkGrid grid, Vector3 place, int radius)
    {
        int cx = grid.CellX(place.X), cz = grid.CellZ(place.Z);
        if (grid.IsBlockedCell(cx, cz) && grid.NearestWalkable(cx, cz, radius, out cx, out cz))
            (place.X, place.Z) = (grid.CellCentre(cx), grid.CellCentre(cz));
        return place with { Y = grid.HeightAt(place.X, place.Z) };
    }

    private void SetUpCamera(LoadedMap map)
    {
        var camera = Camera.Main;
        if (camera == null)
        {
            camera = new Node("World Camera", Boot.Root).Add<Camera>();
            camera.IsMain = true;
        }
        Cam = camera.Node.GetOrAdd<WorldCamera>();
        Cam.Cam = camera;
        Cam.Grid = map.Grid;
        Cam.Target = Hero;
        Cam.FovDegrees = GameOptions.Fov(map.Info.Fov);
        Cam.ResetToDefault();
        if (Boot.HasArg("-offline") && MapNum == MapLoader.FestivalTown && Boot.HasArg("-rerer-market"))
        {
            // The picture of the market that the town is known by.
            Cam.FovDegrees = 70;
            Cam.AngleX = 29.9f;
            Cam.AngleY = -4;
            // Zoom adds to the target instead of setting it: from 1000 it goes to 4600, within the
            // camera's limits.
            Cam.Zoom(3600);
        }
        map.ApplyEnvironment(camera);
        // Places the eye now, instead of at the camera's next late update.
        Cam.Recompute();
    }

    /// <summary>Where a portal into the map leads.</summary>
    public static bool DefaultSpawn(int mapNum, out Vector3 cm)
    {
        cm = default;
        if (Db.Get(Portals) is not { } portals) return false;
        foreach (var row in portals.Rows)
        {
            // The first row for this map with both coordinates positive wins; a zero in either one
            // counts as no place.
            if (row.Int(4) != mapNum || row.Int(7) <= 0 || row.Int(8) <= 0) continue;
            cm = new Vector3(row.Int(7), 0, row.Int(8));
            return true;
        }
        return false;
    }

    /// <summary>The middle of the map's ground.</summary>
    public static Vector3 DefaultCentre(LoadedMap map)
    {
        var grid = map.Grid;
        var (min, max) = (map.Info.BoundsMin, map.Info.BoundsMax);
        if (grid.HasTerrain || max.x <= min.x || max.z <= min.z)
            return new Vector3((grid.MinX + grid.MaxX) / 2, 0, (grid.MinZ + grid.MaxZ) / 2);
        // Clamped because the bounds may reach past the grid: from -3000 to 1000 the middle is
        // -1000, which becomes MinX if that is 0.
        return new Vector3(Math.Clamp((min.x + max.x) / 2, grid.MinX, grid.MaxX), 0, Math.Clamp((min.z + max.z) / 2, grid.MinZ, grid.MaxZ));
    }

    /// <summary>The map that the start-up options name: "-map 17" or "map=17".</summary>
    public static int MapFromArgs(int fallback)
    {
        var page = StartOptions.PageAddress;
        // With a page address the arguments are not looked at. "?a=1&map=17#top" splits into "a=1"
        // and "map=17" and gives 17.
        if (page.Length > 0)
        {
            var query = page.IndexOf('?');
            var items = query < 0 ? [] : page[(query + 1)..].Split('#')[0].Split('&');
            return items.Select(Assigned).FirstOrDefault(map => map > 0, fallback);
        }
        var arguments = StartOptions.Arguments;
        for (var i = 0; i < arguments.Length; i++)
        {
            var named = arguments[i] is "-map" or "--map" && i + 1 < arguments.Length;
            var map = named ? Number(arguments[i + 1]) : Assigned(arguments[i]);
            if (map > 0) return map;
        }
        return fallback;

        // 0 stands for "no map named", so unreadable text lets the search go on.
        static int Assigned(string text) => text.StartsWith("map=", StringComparison.OrdinalIgnoreCase) ? Number(text[4..]) : 0;
        static int Number(string text) => int.TryParse(text, out var number) ? number : 0;
    }
}
