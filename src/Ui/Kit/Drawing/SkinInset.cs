namespace VQ.UiKit;

/// <summary>Keeps another rectangle stretched over this one, with insets that grow with its height.</summary>
public sealed class SkinInset : Component
{
    public RectNode? Target { get; set; }

    // Fractions of the height; below 0 the target stands out.
    public float Left { get; set; }

    public float Right { get; set; }

    public float Top { get; set; }

    public float Bottom { get; set; }

    public void Apply()
    {
        if (Target == null) return;
        var h = Rt.Height;
        Ui.Stretch(Target, h * Left, h * Top, h * Right, h * Bottom);
    }

    protected override void OnEnabled() => Apply();

    protected override void OnResized() => Apply();
}
