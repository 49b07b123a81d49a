/*
 * Looks at the check-in pop-up, walks through the activity pages with a picture name for each,
 * then closes the window and logs the feed. The feed is logged last, after the pauses on each
 * page, so that the log includes what has arrived meanwhile. Texts are passed as lambdas and so
 * are computed when the helper calls them, not when the step is set up.
 */
using System.Collections;
using static VQ.Game.Hud.HudUxel;

namespace VQ.Game.AutoTests;

/// <summary>The check-in's pop-up, the activity window's pages, and all that its feed has collected. Nothing is claimed.</summary>
internal sealed class ActivityChecks : LiveChecks
{
    // The window accepts no other pages.
    private static readonly (Activity Page, string Name, float Pause)[] pages =
        [(Activity.Hub, "hub", 1), (Activity.CheckIn, "checkin", 4), (Activity.Treasure, "treasure", 4)];

    /// <summary>
    /// Read anew through Sys at each use, so no old feed is held.
    /// </summary>
    private static ActivityFeed Feed => Sys.Activities.Feed;

    public IEnumerator ActivityLiveSteps()
    {
        Step("activity: check-in pop-up of the first @CIST@");
        yield return Look("act_checkin_popup",
            () => $"checkin={Join(Feed.Checkin)} popupOpen={ActivityPageOpen(Activity.CheckIn)} bp={Feed.BpOn}", pause: 6);

        foreach (var (page, name, pause) in pages)
        {
            Step($"activity page {name}");
            Close(page); // so that opening it sends a new request
            yield return Show(() => ToggleActivityPage(page), $"act_{name}", () => $"{name}: {string.Join(" | ", ActivityTexts())}", pause);
        }
        ToggleActivityPage(Activity.Hub);
        yield return Pause(0.3f);
        Close(Activity.Hub);
        LogFeed();
    }

    private static void Close(Activity page)
    {
        // The only control is a toggle: without this test, closing a page that is already shut
        // would open it.
        if (ActivityPageOpen(page)) ToggleActivityPage(page);
    }

    private static void LogFeed()
    {
        // Counts come first, then the entries, one log line each. The prefix tells the lists
        // apart: TM treasure, RD raid, TW tower, EV event.
        Log($"feed: online={Join(Feed.Online)} tower={Join(Feed.Tower)} warSeen={Feed.WarSeen}"
            + $" treasure={Feed.Treasure.Count} raid={Feed.Raid.Count} event={Feed.EventLines.Count}"
            + $" lines={Sys.Activities.ActivityLines} boss={Sys.ServerNews.BossLines}");
        foreach (var line in Feed.Treasure) Log($"TM {line}");
        foreach (var line in Feed.Raid) Log($"RD {line}");
        foreach (var line in Feed.TowerLines) Log($"TW {line}");
        foreach (var line in Feed.EventLines) Log($"EV {line}");
    }
}
