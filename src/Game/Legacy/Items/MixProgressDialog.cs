using static VQ.UiKit.LegacyKit;

namespace VQ.Game.Legacy;

/// <summary>The names in one of the documents of a progress bar.</summary>
/// <param name="Prefix">Prefix of the ids of the time and the cancel button.</param>
internal sealed record ProgressNames(string Document, string Prefix, string Gauge)
{
    public static readonly ProgressNames UniqueMix = new("UniqueItemProgressBarDlg", "UNIQUEITEMMIX_PROGRESSBAR",
        "UNIQUEITEMMIX_PROGRESS_GAGE");
}

/// <summary>The five seconds before a mix is sent.</summary>
/// <param name="changed">Called when the wait begins and when it ends.</param>
internal sealed class MixProgressDialog(LegacyKit kit, Action changed, ProgressNames names) : LegacyWindow(kit)
{
    private const double Seconds = 5;
    private const int SecondsLeft = 1043;

    private double begun;
    private Action? done;
    private LegacyGauge? gauge;
    private LocalizedLabel? time;
    private int shownSeconds;

    protected override string Document => names.Document;

    /// <param name="then">Called after the wait, unless the player cancels.</param>
    public void Start(Action? then)
    {
        if (!Show()) return;
        begun = Clock.Unscaled;
        done = then;
        changed();
    }

    public void Tick()
    {
        if (!Open) return;
        if (Clock.Unscaled - begun < Seconds)
        {
            if (Frame != null) ShowTime();
            return;
        }
        Hide();
        done?.Invoke();
    }

    protected override RectNode Build(LegacyLayout layout)
    {
        // On an upright screen it stands below its bench.
        var win = Kit.Root.Portrait
            ? Kit.FrameOnRoot(layout, Document, null, new Vector2(8, Kit.Root.Height * ItemDialog.AboveCells + 8))
            : Kit.Frame(layout, Document);
        Statics(layout, win, skip: [names.Prefix + "_TIME"]);
        gauge = LegacyGauge.Of(layout, win, names.Gauge);
        time = Value(layout, win, names.Prefix + "_TIME", "");
        Btn(layout, win, names.Prefix + "_CANCEL", Hide);
        shownSeconds = -1;
        ShowTime();
        return win;
    }

    protected override void OnHidden() => changed();

    private void ShowTime()
    {
        var passed = Clock.Unscaled - begun;
        gauge?.Set((float)(passed / Seconds));
        var left = (int)Math.Ceiling(Seconds - passed);
        if (left == shownSeconds || time == null) return;
        shownSeconds = left;
        time.Text = ItemDb.Msg(SecondsLeft, left);
    }
}
