using VQ.Game.Hud;
using VQ.Game.Windows;
using static VQ.UiKit.LegacyKit;

namespace VQ.Game.Legacy;

/// <summary>One period of a play-time event.</summary>
/// <param name="Left">Remaining time in seconds. The total is in seconds, too.</param>
/// <param name="Red">Whether this is the kind of event that runs all day, which is shown in red.</param>
internal sealed record PlayTime(int Left, long Total, int Item, int Count, string Period, bool Red);

/// <summary>Counts down the time that the hero still has to play for the event's item.</summary>
internal sealed class EventTimeDialog(LegacyKit kit) : ItemDialog(kit)
{
    private const string Period = "EVENT_PLAY_TIME_STATIC_PERIOD", Time = "EVENT_PLAY_TIME_STATIC_TIME";
    private const int AllDay = 2546, Hours = 2663, Minutes = 2507, Seconds = 2568, TimeIsUp = 2664;
    private const int CountsByMinutes = 4_291_200; // seconds
    private const float GaugeWidth = 120, LargestScale = 1.25f, UprightScale = 1.1f, Gap = 12;

    private PlayTime period = null!;
    private double end;
    private int shownSeconds;
    private LocalizedLabel? remaining;
    private RectNode? gauge, gaugeEnd;

    protected override string Document => "EventPlayTime";

    private int SecondsLeft => (int)Math.Max(0, Math.Floor(end - Clock.Unscaled));

    public static string TimeText(int seconds) => seconds switch
    {
        >= 3600 => ItemDb.Msg(Hours, seconds / 3600, seconds / 60 % 60, seconds % 60),
        >= 60 => ItemDb.Msg(Minutes, seconds / 60, seconds % 60),
        > 0 => ItemDb.Msg(Seconds, seconds),
        _ => ItemDb.Msg(TimeIsUp),
    };

    public void Begin(PlayTime time)
    {
        period = time;
        end = Clock.Unscaled + time.Left;
        Show();
    }

    public void Tick()
    {
        if (Frame == null) return;
        var left = SecondsLeft;
        var betweenMinutes = left >= CountsByMinutes && left / 60 % 60 != 0 && left % 60 != 0;
        if (left != shownSeconds && !betweenMinutes) ShowTime();
    }

    protected override RectNode Build(LegacyLayout layout)
    {
        // It stays for long: on the PC it keeps clear of the quick bar and the dock, which grow with the interface; where there is a
        // stick, of that and of the fight's buttons; and upright of hero and chat.
        var (right, bottom) = Kit.Root.Portrait ? (7, 432)
            : HudLayout.HandheldPc ? (417, 171)
            : HudLayout.WindowsHud ? (Math.Clamp(Beside(QuickBarView.PcRight(Kit.Root), layout), 0, 57), 52 * Ui.Root.Percent / 100)
            : (Beside(TouchShortcuts.LeftPartEnd(Kit.Root), layout), 68);
        var win = Kit.FrameScreen(layout, Document, null, right, bottom, largest: Kit.Root.Portrait ? UprightScale : LargestScale);
        win.Add<Canvas>().Order = HudOrder.Hud; // and no window has to be moved away from under it
        Statics(layout, win, skip: [Period, Time]);
        var at = layout.Point(layout.Control("EVENT_PLAY_TIME_GUAGE_TIME"));
        var y = period.Red ? 186 : 216;
        gauge = layout.Picture(win, $"( 0 1006 {y} 1007 {y + 10} )", at.X, at.Y, "gauge")?.Rt;
        gaugeEnd = layout.Picture(win, $"( 0 1001 {y} 1002 {y + 10} )", at.X, at.Y, "gauge end")?.Rt;
        if (period.Red) Value(layout, win, Period, ItemDb.Msg(AllDay), Color.Bytes(253, 0, 25));
        else Value(layout, win, Period, period.Period, Color.Bytes(0, 255, 0));
        remaining = Value(layout, win, Time, "");
        if (remaining != null) FitText.On(remaining, LegacyLayout.TextSize, 8);
        IconCell(win, new Vector2(7, 29), period.Item).Name = "event item";
        LegacyLayout.Label(win, $"{period.Count}", 7, 54, 38, 16, Color.White, LegacyAlign.Right);
        ShowTime();
        return win;
    }

    /// <summary>Its distance from the right edge, in pixels of the dialog, when it begins beside what ends at <paramref name="x"/>.</summary>
    private float Beside(float x, LegacyLayout layout)
    {
        var room = Kit.Root.Width - x - Gap;
        return room / Math.Min(Kit.Scale(layout), LargestScale) - layout.Point(0).Width;
    }

    private void ShowTime()
    {
        shownSeconds = SecondsLeft;
        remaining?.Text = TimeText(shownSeconds);
        if (gauge == null) return;
        var width = period.Total < 1 ? 0 : GaugeWidth * Math.Clamp(1 - (float)shownSeconds / period.Total, 0, 1);
        gauge.SizeDelta = gauge.SizeDelta with { X = width };
        gaugeEnd?.Anchored = gauge.Anchored + new Vector2(width, 0);
    }
}
