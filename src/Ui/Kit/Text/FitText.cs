/*
 * Sets a label's font size between Min and Max from its measured width. On stores the limits and
 * calls Apply, which OnLate repeats; Apply returns early while text and width are unchanged.
 */
namespace VQ.UiKit;

/// <summary>Shrinks a label's font until its line fits the label's width.</summary>
public sealed class FitText : Component
{
    private Label? label;
    private string? lastText;
    private float lastWidth = -1;

    public int Max { get; set; } = 16;

    public int Min { get; set; } = 9;

    /// <summary>Fits a label now and whenever its text or width changes.</summary>
    public static void On(Label t, int max, int min)
    {
        t.BestFit = null;
        var fit = t.Node.GetOrAdd<FitText>();
        fit.Max = max;
        fit.Min = min;
        // No real width matches -1, so Apply measures again even if only the limits changed.
        fit.lastWidth = -1;
        fit.Apply();
    }

    public void Apply()
    {
        label ??= Node.Get<Label>();
        if (label == null) return;
        var width = label.Rt.Width;
        if (label.Text == lastText && MathF.Abs(width - lastWidth) < 0.001f) return;
        lastText = label.Text;
        lastWidth = width;
        label.Size = Max;
        if (width <= 0 || label.Text.Length == 0) return;
        var needed = label.PreferredWidth;
        if (needed <= width) return;
        // Takes width as proportional to size: with Max 16, a width of 100 and a need of 130 give
        // 12.
        label.Size = Math.Clamp((int)(width * Max / needed), Min, Max);
        if (label.Size > Min && label.PreferredWidth > width) label.Size--;
    }

    protected override void OnLate() => Apply();
}
