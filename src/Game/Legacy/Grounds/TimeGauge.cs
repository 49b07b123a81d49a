using static VQ.UiKit.LegacyKit;

namespace VQ.Game.Legacy;

/// <summary>The small panel with a clock at the right edge, on the training ground and on event maps.</summary>
internal abstract class TimeGauge(LegacyKit kit, string name) : LegacyWindow(kit)
{
    public const long LittleTime = 30_000; // ms

    protected const string Time = "MP_GTIME", Percent = "MP_GEXPERCENT";

    public static readonly Color Red = new(1, 0, 0);

    private LocalizedLabel? time, notRunning;
    private Color? color;
    private int seconds = -1;

    public string TimeText => time?.Text ?? "";

    protected override string Document => "MPGuage";

    /// <param name="tint">Null keeps the colour that it has.</param>
    public void SetTime(long ms, Color? tint)
    {
        var left = (int)(Math.Max(0, ms) / 1000);
        color = tint ?? color;
        if (left != seconds && time != null) time.Text = GameText.Clock(left);
        if (tint is { } wanted && time != null) time.Color = wanted;
        seconds = left;
        notRunning?.Enabled = false;
    }

    /// <summary>Opens it with an empty clock in the document's colour.</summary>
    public void Restart()
    {
        color = null;
        seconds = -1;
        Show();
    }

    /// <summary>Everything but the clock.</summary>
    protected abstract void Fill(LegacyLayout layout, RectNode win);

    protected sealed override RectNode Build(LegacyLayout layout)
    {
        var win = Kit.FrameScreen(layout, name, null, right: 0, top: layout.Point(0).Y);
        Fill(layout, win);
        time = Digits(seconds < 0 ? "" : GameText.Clock(seconds), color);
        notRunning = seconds < 0 ? Digits("--:--", tint: null) : null;
        notRunning?.Node.Name = "not running";
        return win;

        LocalizedLabel? Digits(string text, Color? tint)
        {
            var label = Value(layout, win, Time, text, tint);
            label?.Node.Get<Shadow>()?.Enabled = false; // it would blur dark digits on a light ground
            return label;
        }
    }

    protected override void OnHidden() => time = notRunning = null;
}
