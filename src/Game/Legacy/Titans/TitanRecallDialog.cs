/*
 * Shows a gauge and the seconds left while a titan is being called. Build creates the controls and
 * fills them once, and Tick refreshes them from the workshop's start time and duration for as long
 * as the window has a frame. Cancelling goes to the workshop.
 */
using VQ.Net;
using static VQ.UiKit.LegacyKit;

namespace VQ.Game.Legacy;

/// <summary>The countdown until a called titan comes.</summary>
internal sealed class TitanRecallDialog(LegacyKit kit) : TitanDialog(kit)
{
    public const string Name = "Titan_recall";

    private const int SecondsLeft = 1043;

    private LegacyGauge? bar;
    private LocalizedLabel? time;
    private long shownSeconds;

    protected override string Document => Name;

    public void Tick()
    {
        if (Frame != null) ShowTime();
    }

    protected override RectNode Build(LegacyLayout layout)
    {
        var win = Kit.FrameBelowHero(layout, Document);
        Statics(layout, win, skip: ["TITAN_RECALL_TIME"]);
        bar = LegacyGauge.Of(layout, win, "TITAN_RECALL_GUAGE", "TITAN_RECALL_GUAGE");
        time = Value(layout, win, "TITAN_RECALL_TIME", "");
        Btn(layout, win, "TITAN_RECALL_CANCEL", () => Workshop?.CancelRecall());
        // No countdown gives -1, so the new, empty label gets its text on the next line's call.
        shownSeconds = -1;
        ShowTime();
        return win;
    }

    private void ShowTime()
    {
        long seconds = 1;
        float share = 0;
        // With 10000 ms in total and 2500 passed, the share is 0.25 and the seconds are 1 + 7500 /
        // 1000 = 8. Overtime is clamped, so the text stops at 1.
        if (Workshop is { Recalling: true, RecallMs: > 0 } workshop)
        {
            var passed = NetClock.Now() - workshop.RecallStart;
            share = (float)passed / workshop.RecallMs;
            seconds += Math.Max(0, workshop.RecallMs - passed) / 1000;
        }
        bar?.Set(share);
        if (seconds != shownSeconds) time?.Text = ItemDb.Msg(SecondsLeft, seconds);
        shownSeconds = seconds;
    }
}
