/*
 * Drives a map load as nested coroutines and cleans up when it doesn't reach its end. Run advances
 * Work through Step, which turns an exception into LastError and a failed progress report. Work
 * fills data from the files, creates the LoadedMap, lets the terrain and geometry builders add to
 * it, dresses some maps, and publishes the result last. The builders and the dressing share one
 * time budget, and currentStep tells Step which stage a fault came from.
 */
using System.Collections;
using System.Diagnostics;

namespace VQ.World;

/// <summary>
/// One load: fetches the packs, reads the files, builds the map, and waits a limited time for the ground's picture. If
/// it ends early, by an error or because it was cancelled, it leaves nothing behind.
/// </summary>
internal sealed partial class MapLoad(int mapNum, Node? parent, Action<float, string>? progress)
{
    private const float DownloadShare = 0.3f;
    private const double LongestPictureWait = 30;       // seconds

    private readonly long start = Stopwatch.GetTimestamp();
    private readonly string dir = MapLoader.MapDir(mapNum);
    private readonly MapData data = new(mapNum);
    private LoadedMap? map;
    private string currentStep = "";      // goes before the text of an unexpected fault
    private bool downloaded;

    /// <summary>An error whose message needs no addition.</summary>
    private sealed class LoadFault(string message) : Exception(message);

    /// <summary>
    /// When the caller disposes this iterator early, the finally block still runs with finished
    /// false, just as after an error. Only a Work that ran to its end keeps its map.
    /// </summary>
    public IEnumerator Run()
    {
        using var work = new CoStepper(Work());
        var finished = false;
        try
        {
            while (Step(work, out finished)) yield return null;
        }
        finally
        {
            if (!finished)
            {
                // The map is null when the load ended before MakeMap returned; then only the
                // ReleaseMap below gives the packs back.
                map?.Unload();
                Content.ReleaseMap(mapNum);
            }
        }
    }

    /// <summary>False when the load has ended, successfully or not.</summary>
    private bool Step(CoStepper work, out bool finished)
    {
        // C# allows no yield inside a try that has a catch, so the stepping stands apart from Run.
        // The out value tells the two endings apart: true for a completed Work, false for a fault.
        finished = false;
        try
        {
            finished = !work.Step();
            return !finished;
        }
        catch (Exception e)
        {
            var message = e is LoadFault ? e.Message : $"{currentStep}{e.GetType().Name}: {e.Message}";
            // MapLoader looks at this after Run to decide whether to recheck the content and try
            // again.
            MapLoader.LastError = message;
            Log.Error($"[VQ] map load failed: {message}");
            progress?.Invoke(1, $"FAILED: {message}");
            return false;
        }
    }

    private IEnumerator Work()
    {
        // With another source there is nothing to mount; downloaded stays false and Report doesn't
        // rescale.
        if (MapLoader.IO is ContentMapIO) yield return Download();
        yield return ReadFiles();

        var shaders = MapShaders.For(mapNum) ?? throw new LoadFault(
            "VQ/* shaders are missing from the build - run dotnet build on the whole solution: they are part of the engine");
        map = MakeMap();
        TileSet? tiles = null;
        if (data.Terrain != null) yield return ReadTileSet(set => tiles = set);

        Texture2D? picture = null;
        // Set before Acquire, whose answer may come within the call. The answer clears it even
        // when the texture is null, so a missing picture doesn't use up the wait.
        var waiting = data.Terrain != null && tiles == null;
        if (waiting)
        {
            map.Textures.Acquire($"{dir}terrain_color.jpg", readable: false, texture => (picture, waiting) = (texture, false));
        }

        var budget = new MapLoader.Budget();
        if (data.Terrain == null) map.TileMode = "no height field";
        else
        {
            Report(0.3f, "terrain");
            currentStep = "terrain build ";
            yield return TerrainBuilder.Build(map, data, tiles, shaders.Tiles, shaders.Base, budget,
                p => Report(0.3f + 0.25f * p, "terrain"));
        }
        Report(0.55f, "buildings");
        currentStep = "geometry build ";
        yield return GeometryBuilder.Build(map, data, dir, shaders.World, shaders.Billboard, shaders.Sky, budget,
            p => Report(0.55f + 0.35f * p, "buildings"));
        currentStep = "dressing ";
        if (mapNum == MapLoader.NightArena) yield return InSlices(MobaNight.Dress(map), budget);
        // Map 17 is a winter town too, so it gets its snow here and then Prepare as well.
        if (MapLoader.IsWinterTown(mapNum)) yield return InSlices(FestivalLanterns.PlaceWallAndRoofSnow(map), budget);
        if (mapNum == MapLoader.FestivalTown) yield return InSlices(FestivalTown.Prepare(map), budget);
        currentStep = "";
        // Dropped before the wait below, so that the memory can be reclaimed meanwhile. Nothing
        // after this may read it.
        data.Geometry = null!;      // it is as large as all the meshes

        Report(0.92f, "terrain colour");
        // Passes at once when there is no terrain, when a tile set was found or when the picture
        // has been answered. After 30 seconds the load goes on without it.
        for (var since = Clock.Real; waiting && Clock.Real - since < LongestPictureWait;) yield return null;
        map.Terrain?.SetBaseTexture(picture);
        map.Terrain?.RequestTiles(map.Textures, dir, MapLoader.FocusCm);
        if (map.Terrain != null && picture == null && tiles == null)
            Log.Warn($"[VQ] map {mapNum}: terrain_color.jpg missing, terrain is vertex-coloured white until the tiles arrive");
        Publish(map);
    }

    /// <summary>Runs work that yields wherever it could pause, and pauses only when the frame's time is used up.</summary>
    private static IEnumerator InSlices(IEnumerator work, MapLoader.Budget budget)
    {
        using var stepper = new CoStepper(work);
        // The continue jumps to the loop's condition, so a step follows each check. The check
        // comes first because earlier work may have used up the shared budget. With 12 ms and
        // pieces of 5 ms, three run (15 ms) before the next pause.
        do
        {
            if (!budget.Exceeded) continue;
            yield return null;
            budget.Restart();
        }
        while (stepper.Step());
    }

    /// <summary>
    /// Needs data.Info and data.Walk, so it must follow ReadFiles; data.Terrain may be null.
    /// </summary>
    private LoadedMap MakeMap()
    {
        var made = new Node($"Map{mapNum}", parent).Add<LoadedMap>();
        made.MapNum = mapNum;
        made.Info = data.Info;
        made.HasTerrain = data.Info.HasTerrain;
        if (data.Terrain != null)
        {
            made.UntexturedTiles = data.Terrain.UntexturedTiles;
            made.UntexturedTilesResolved = data.Terrain.UntexturedResolved;
        }
        made.Grid = new WalkGrid(data.Walk, data.Terrain, data.Info.FixHeightEnabled, data.Info.FixHeight);
        BlockTrees(made.Grid);
        made.Textures = new TextureCache(MapLoader.IO);
        return made;
    }

    /// <summary>Cells that trees stand on, where the application ships a list: "x z" in each line.</summary>
    private void BlockTrees(WalkGrid grid)
    {
        foreach (var line in (Resources.Text($"WorldTreeCells{mapNum}") ?? "").Split('\n'))
        {
            // "12 34" blocks the cell x 12, z 34. Lines without exactly two whole numbers are
            // skipped, as is the single empty line that a missing list yields.
            if (line.Split(' ') is [var x, var z] && int.TryParse(x, out var cx) && int.TryParse(z, out var cz))
                grid.SetDynamicBlock(cx, cz, true);
        }
    }

    private void Publish(LoadedMap made)
    {
        made.RendererCount = made.Renderers.Count;
        made.DrawCallEstimate = made.CountDraws(static _ => true);
        made.LoadSeconds = (float)Stopwatch.GetElapsedTime(start).TotalSeconds;
        // From here on, the map's Tick may hand the packs back once the textures have settled, so
        // the builders must be done with them.
        made.LoadFinished = true;
        MapLoader.Current = made;
        var fixedHeight = data.Info.FixHeightEnabled ? $", objects at fixed height {data.Info.FixHeight:0.##} cm" : "";
        Log.Info($"[VQ] map {mapNum} built in {made.LoadSeconds:0.00} s: {made.TerrainChunks} terrain chunks, "
            + $"{made.GeometryBatches} geometry batches, {made.MaterialCount} materials, {made.MeshCount} meshes, "
            + $"{made.VertexCount} vertices, {made.TriangleCount} triangles, draw-call ceiling {made.DrawCallEstimate}, "
            + $"tile layers {made.TileLayers} ({made.TileMode}), textures queued {made.Textures.Requested}{fixedHeight}");
        Report(1, "ready");
    }

    /// <summary>
    /// After a download, the remaining steps are squeezed into the range above 0.3: a share of 0.55
    /// becomes 0.3 + 0.7 * 0.55 = 0.685.
    /// </summary>
    private void Report(float share, string text)
    {
        if (downloaded && share < 1) share = DownloadShare + (1 - DownloadShare) * share;
        progress?.Invoke(share, text);
    }
}
