using System.Collections;
using VQ.Game.Flow;

namespace VQ.Game.AutoTests;

/// <summary>A map that isn't on this device yet is fetched on the way; without its server, the player is told.</summary>
[Plays("mapdl")]
internal sealed class MapDownloadScenario : WorldScenario
{
    private const float MapChangeLimit = 120; // s
    private const string DeadAddress = "http://127.0.0.1:9/content/"; // nothing answers at the discard port

    protected override IEnumerator Play()
    {
        Check(int.TryParse(Boot.ArgValue("-vqmap"), out var map) && map > 0, "mapdl needs -vqmap <map number>");
        yield return Arrive();
        yield return Pause(2.5f);
        yield return Shot("start");
        ResourceCounts("first_map");
        if (Boot.HasArg("-vqbreakcontent"))
        {
            Content.RedirectForTest(DeadAddress);
            yield return FailToFetch(map, "while the content server is gone: retries, then a readable message, no hang", Txt.MapDownloadFailed);
        }
        else if (Boot.HasArg("-vqupdatedcontent")) // the content server has changed the files
            yield return FailToFetch(map, "whose files have changed: a readable message, no hang", Txt.MapOutdated);
        else yield return FetchAndWalk(map);
        yield return Logout();
    }

    private IEnumerator FailToFetch(int map, string story, string expected)
    {
        Step($"map change to map {map} {story}");
        var told = Flow.MessagesShown;
        var retries = Content.Stats.Retries;
        var begun = Clock.Real;
        AskForMap(map);
        yield return Wait(() => Flow.MessagesShown > told, 90, "the download-failed message");
        Metric("download_failed_after_seconds", Clock.Real - begun);
        Metric("download_retries", Content.Stats.Retries - retries);
        var right = Flow.LastMessage!.StartsWith(expected.Split('{')[0], StringComparison.Ordinal);
        Metric("message_is_the_download_failed_text", right);
        yield return Pause(0.4f);
        yield return Shot("download_failed");
        Check(right, $"unexpected message: {OneLine(Flow.LastMessage)}");
        yield return LeaveFailedMap("character select after the failed download");
    }

    private IEnumerator FetchAndWalk(int map)
    {
        Step($"map change (item kind) to map {map}: its two packs are fetched, then the map is built");
        var downloads = Content.Stats.Downloads;
        var bytes = Content.Stats.DownloadedBytes;
        var begun = Clock.Real;
        AskForMap(map);
        for (var shown = false; Flow.State != FlowState.InWorld || Sync.MapNum != map;)
        {
            if (!shown && Flow.State == FlowState.Loading && Content.MountBytesTotal > 0
                && 3 * Content.MountBytesDone > Content.MountBytesTotal)
            {
                shown = true;
                yield return Shot("downloading");
            }
            if (Clock.Real - begun > MapChangeLimit)
                throw new TestFailure($"map {map} was not entered within {MapChangeLimit} s{Situation()}");
            yield return null;
        }
        Metric("map_change_seconds", Clock.Real - begun);
        Metric("map_change_downloads", Content.Stats.Downloads - downloads);
        Metric("map_change_downloaded_bytes", Content.Stats.DownloadedBytes - bytes);
        yield return Pause(3);
        yield return Shot($"map{map}");
        ResourceCounts($"map{map}");

        Step("walk on the new map");
        if (Sync.MoveHeroTo(Sync.HeroPositionCm + new Vector3(400, 0, 300)))
            yield return Wait(() => !Sync.HeroMoving, 12, "arrival on the new map");
        yield return Shot($"map{map}_walked");
        WorldMetrics();
        yield return LeaveToSelect();
    }
}
