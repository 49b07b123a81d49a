using System.Collections;
using VQ.World;
using static VQ.Game.Sync.MapPoints;

namespace VQ.Game.Sync;

/// <summary>Enters a map: loads the data tables, the map, then the hero.</summary>
internal sealed class MapEntry(Visit visit)
{
    private const double HeroModelTimeout = 20;     // seconds of real time
    private const float MapShare = 0.9f, HeroShare = 0.95f;

    /// <summary>Why it failed.</summary>
    public string? Error { get; private set; }

    /// <summary>From 0 to 1.</summary>
    public float Progress { get; private set; }

    public string ProgressText { get; private set; } = Txt.LoadingData;

    public IEnumerator Run()
    {
        yield return null;
        yield return GameTables.Ensure();
        yield return ItemDb.Ensure();
        yield return SkillDb.Ensure();
        yield return Content.Init();
        yield return LoadMap(visit.MapNum, visit.Scene);
        if (Error != null) yield break;

        visit.Scene.Cam!.Enabled = true;
        var avatar = visit.Hero.Make();
        Progress = HeroShare;
        var until = Clock.Real + HeroModelTimeout;
        while (avatar is { Loaded: false, Failed: false } && Clock.Real < until) yield return null;
        // Collects the garbage of loading now, and not during the first steps on the map.
        GC.Collect();
        visit.Begin();
        Progress = 1;
        Log.Info($"[VQ] game: in world, map {visit.MapNum}, {visit.Actors.All.Count} objects, hero at {visit.Session.Position}");
    }

    private IEnumerator LoadMap(int map, WorldScene scene)
    {
        var name = GameTables.MapName(map);
        if (!Content.HasMap(map))
        {
            Log.Warn($"[VQ] game: map {map} is not in the content manifest {Content.Version}{(Content.Offline ? " (offline)" : "")}");
            yield return Content.CheckForUpdate(); // it may be a new map
            Error = Content.Outdated ? Txt.MapOutdated : GameLanguage.Fill(Content.Offline ? Txt.MapNotOffline : Txt.MapMissing, map, name);
            yield break;
        }

        scene.Begin(map, OnMap(visit.Session.Position));
        // The hero only moves by requests to the server, so the scene's own input and movement are off.
        scene.InputEnabled = false;
        scene.LocalMoveEnabled = false;
        while (!scene.Loaded && scene.Error == null)
        {
            Progress = scene.Progress * MapShare;
            ProgressText = DescribeLoading(name);
            yield return null;
        }
        if (scene.Error is not { } error) yield break;
        if (Content.HasChanged(map)) Error = Txt.MapOutdated;
        else Error = error.StartsWith(MapLoader.ContentErrorPrefix, StringComparison.Ordinal)
            ? GameLanguage.Fill(Txt.MapDownloadFailed, name, error[MapLoader.ContentErrorPrefix.Length..])
            : GameLanguage.Fill(Txt.MapFailed, map, error);
    }

    private static string DescribeLoading(string map) => Content.MountBytesDone < Content.MountBytesTotal
        ? GameLanguage.Fill(Txt.DownloadingMap, map, Txt.Mb(Content.MountBytesDone), Txt.Mb(Content.MountBytesTotal))
        : GameLanguage.Fill(Txt.LoadingMap, map);
}
