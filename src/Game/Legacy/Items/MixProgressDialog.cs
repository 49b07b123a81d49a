using static VQ.UiKit.LegacyKit;

namespace VQ.Game.Legacy;

/// <summary>The five seconds before a unique mix is sent.</summary>
/// <param name="changed">Told when it begins and when it ends.</param>
internal sealed class MixProgressDialog(LegacyKit kit, Action changed) : LegacyWindow(kit)
{
    private const double Seconds = 5;
    private const int SecondsLeft = 1043;

    private double begun;
    private Action? done;
    private LegacyGauge? gauge;
    private LocalizedLabel? time;
    private int shownSeconds;

    protected override string Document => "UniqueItemProgressBarDlg";

    /// <param name="then">Runs unless the player cancels.</param>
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
        var win = Kit.Frame(layout, Document);
        Statics(layout, win, skip: ["UNIQUEITEMMIX_PROGRESSBAR_TIME"]);
        gauge = LegacyGauge.Of(layout, win, "UNIQUEITEMMIX_PROGRESS_GAGE");
        time = Value(layout, win, "UNIQUEITEMMIX_PROGRESSBAR_TIME", "");
        Btn(layout, win, "UNIQUEITEMMIX_PROGRESSBAR_CANCEL", Hide);
        shownSeconds = -1;
        ShowTime();
        return win;
    }

    protected override void Hidden() => changed();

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
