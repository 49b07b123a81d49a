/*
 * Checks the activity hub and the check-in page by feeding the page the text signals a server
 * would send, so none is needed. The hub comes first, then the icons are loaded, and only after
 * that the thirty rewards and the state of the month are signalled and the page redrawn. Each
 * day's cell is then compared with two constants, the number of days claimed and the day that can
 * be claimed now, and the moving comet is examined on the latter.
 */
using System.Collections;
using VQ.Game.Effects;
using VQ.Game.Hud;
using VQ.Game.Windows;
using Activity = VQ.Game.Hud.HudUxel.Activity;

namespace VQ.Game.AutoTests;

/// <summary>The activities' hub, and a month of check-ins of which two are claimed. It needs a HUD, and no server.</summary>
internal sealed class CheckInPageCheck : ReleaseChecks
{
    /// <summary>From the first day on.</summary>
    public static readonly (int Item, int Count)[] Rewards =
    [
        (8013, 10), (55201, 5), (55640, 3), (52047, 20), (55203, 5), (55636, 3), (50517, 1), (8013, 15), (55640, 5), (52047, 30),
        (55201, 10), (55636, 5), (50518, 1), (50519, 1), (55640, 8), (52047, 40), (8013, 20), (55636, 3), (55203, 15), (50517, 2),
        (50519, 2), (55640, 10), (52047, 50), (55636, 5), (50518, 2), (55125, 2), (55201, 20), (50519, 3), (55636, 8), (55125, 5),
    ];

    /// <summary>
    /// Days count from 1: days 1 and 2 are stamped, day 3 carries the comet, and the rest have
    /// neither.
    /// </summary>
    private const int Claimed = 2, Today = 3;

    private static readonly Activity[] switchedOff =
    [
        Activity.Collection, Activity.Online, Activity.Bounty, Activity.War, Activity.Tower, Activity.Raid, Activity.EventRank,
        Activity.BattlePass,
    ];

    protected override IEnumerator Play()
    {
        CheckHub();
        // Hidden for the rest of the check, so it doesn't cover the page in the picture.
        Find("Front UI")?.Active = false;
        Hud.Activities.OpenAt(Activity.CheckIn);
        yield return LoadIcons();

        foreach (var (i, (item, count)) in Rewards.Index()) Hud.Activities.ActivitySignal($"@CIRD@{i + 1}|{item}|{count}|0");
        Hud.Activities.ActivitySignal($"@CIST@{Claimed}|1|0|0");
        Hud.Activities.Redraw();
        yield return Pause(0.5f);

        var panel = Hud.Activities.Panel;
        Check(panel != null, "Check-in panel missing");
        for (var day = 1; day <= Rewards.Length; day++) Check(Fits(panel.Find($"day {day}"), day), $"Check-in state for day {day}");
        yield return CheckComet(panel);
        Step("30 days checked, two CLAIMED stamps and one moving comet with tail and sparkles");
        yield return Shot("claimed-and-available");
    }

    /// <summary>
    /// A missing cell or icon fails. The orb must be there on day 3 and on no other; a stamp must
    /// be there, and read CLAIMED, up to day 2 and be absent from day 3 on.
    /// </summary>
    private static bool Fits(Node? cell, int day)
    {
        if (cell?.Find("reward icon") == null || NodePath.All<CheckInOrb>(cell).Any() != (day == Today)) return false;
        return cell.Find("claimed stamp") is { } stamp
            ? day <= Claimed && NodePath.All<Label>(stamp).FirstOrDefault()?.Text == "CLAIMED"
            : day > Claimed;
    }

    private static IEnumerator LoadIcons()
    {
        ItemIcons.Init(Hud.Root.Go.Get<UiTicker>()!);
        var deadline = Clock.Real + 30;
        // Asks for the icons frame by frame until the last one is there; the check inside ends the
        // wait after 30 seconds.
        while (Rewards.Any(reward => ItemIcons.ForItem(reward.Item) == null))
        {
            Check(Clock.Real < deadline, "Check-in reward art missing");
            yield return null;
        }
    }

    private static IEnumerator CheckComet(Node panel)
    {
        var comet = panel.Find($"day {Today}/available reward") as RectNode;
        Check(comet != null, "Missing animated comet");
        var before = comet.Anchored;
        // Gives the comet up to two seconds to move by one unit. The check below measures again,
        // so it decides whether the comet really moved.
        yield return WaitAWhile(() => Vector2.Distance(before, comet.Anchored) >= 1, 2);
        Check(Vector2.Distance(before, comet.Anchored) >= 1 && comet.Parent!.Find("comet tail") != null
            && comet.Parent.Find("comet sparkle") != null, "Missing animated comet");
    }

    private void CheckHub()
    {
        HudUxel.ToggleActivityPage(Activity.Hub);
        var texts = HudUxel.ActivityTexts();
        Check(texts.Contains("เช็กอินรายวัน") && texts.Contains("ล่าสมบัติ") && !texts.Contains("สะสมไอเทม")
            && !texts.Contains("Battle Pass"), "Activity hub entries");
        // The hub is open at this point, and each of these shortcuts must leave it open instead of
        // bringing up its own page.
        foreach (var page in switchedOff)
        {
            HudUxel.ToggleActivityPage(page);
            Check(HudUxel.ActivityPageOpen(Activity.Hub), $"Disabled activity opened: {(int)page}");
        }
        Step("Active hub entries and eight disabled activity shortcuts verified");
    }
}
