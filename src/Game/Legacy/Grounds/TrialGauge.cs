using static VQ.UiKit.LegacyKit;

namespace VQ.Game.Legacy;

/// <summary>The clock of a trial, with a bar for how much of it is done. It stands where the minimap would.</summary>
internal sealed class TrialGauge(LegacyKit kit) : TimeGauge(kit, "MPGuage")
{
    private const string Bar = "MP_GEXPGUAGE";

    private readonly MiniMapHider miniMap = new();
    private LegacyGauge? bar;
    private LocalizedLabel? percent;
    private float? share;

    public string PercentText => percent?.Text ?? "";

    /// <param name="done">The completed part, from 0 to 1; null until the server has sent it.</param>
    public void SetShare(float? done)
    {
        share = done;
        if (done is not { } value) return;
        bar?.Set(value);
        percent?.Text = FormattableString.Invariant($"{value * 100,4:0.00}%");
    }

    protected override void Fill(LegacyLayout layout, RectNode win)
    {
        miniMap.Take();
        Statics(layout, win, skip: [Time, Percent]);
        layout.Basic(win, layout.Find(Bar));
        bar = LegacyGauge.Of(layout, win, Bar, Bar);
        percent = Value(layout, win, Percent, "");
        SetShare(share);
    }

    protected override void OnHidden()
    {
        base.OnHidden();
        miniMap.Release();
        bar = null;
        percent = null;
    }
}
