using VQ.Net;
using static VQ.UiKit.LegacyKit;

namespace VQ.Game.Legacy;

/// <summary>The time that is left in an instance dungeon, and how far its mission has come.</summary>
internal sealed class InstancePanel(LegacyKit kit) : LegacyWindow(kit)
{
    private const string Time = "INSFUBENINFO_PROGRESS_TIME", Count = "INSFUBENINFO_MISSION_COUNT";
    private const int CountText = 37;

    private LocalizedLabel? clock;
    private long shownSeconds;

    protected override string Document => "InsFUBENInfoDlg";

    private static LiveMiscSession? Live => LegacyKit.Game?.LiveMisc;

    private static long SecondsLeft => Live is { } live ? Math.Max(0, live.FubenTimeMs - (NetClock.Now() - live.FubenTimeAt)) / 1000 : 0;

    public void Tick()
    {
        if (Frame != null && shownSeconds != SecondsLeft) WriteClock();
    }

    protected override RectNode Build(LegacyLayout layout)
    {
        // It stays for the whole run, so it stands beside the minimap and clear of the target's frame and the shortcuts.
        var (right, top) = Kit.Root.Portrait ? (92, 243)
            : HudLayout.HandheldPc ? (262, 94)
            : HudLayout.WindowsHud ? (192, 4) : (126, 0);
        var win = Kit.FrameScreen(layout, Document, null, right, top: top, largest: Kit.Root.Portrait ? 1 : 1.25f);
        Statics(layout, win, skip: [Time, Count]);
        clock = Value(layout, win, Time, "");
        WriteClock();
        var middle = layout.Point(layout.Control(Count)).Min;
        var progress = $"{layout.Text(CountText)} {Live?.FubenCount}/{Live?.FubenMax}";
        LegacyLayout.Label(win, progress, middle.X - 70, middle.Y + 2, 140, 18, Color.White, LegacyAlign.Centre);
        Btn(layout, win, "INSFUBENINFO_MISSION_BTN", null);
        return win;
    }

    private void WriteClock()
    {
        shownSeconds = SecondsLeft;
        clock?.Text = GameText.Clock((int)shownSeconds);
    }
}
