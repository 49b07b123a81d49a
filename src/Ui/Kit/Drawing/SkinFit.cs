namespace VQ.UiKit;

/// <summary>Draws a skin frame's borders thinner on small elements.</summary>
public sealed class SkinFit : Component
{
    private Image? image;

    public enum Kind { Height, Frame }

    public Kind Mode { get; set; }

    /// <summary>A frame's smaller side from which on its borders are drawn at their largest.</summary>
    public float Full { get; set; } = 190;

    public static SkinFit On(Image image, Kind mode, float full = 190)
    {
        var fit = image.Node.GetOrAdd<SkinFit>();
        fit.Mode = mode;
        fit.Full = full;
        fit.Enabled = true;
        fit.Apply();
        return fit;
    }

    public void Apply()
    {
        image ??= Node.Get<Image>();
        if (image?.Sprite == null || Rt.Width < 1 || Rt.Height < 1) return;
        var ornament = Math.Max(0.1f, Skin.OrnamentScale);
        var scale = Mode == Kind.Frame
            ? Math.Min(2 * Math.Clamp(Full / Math.Min(Rt.Width, Rt.Height), 1, 2.6f) / ornament, 6)
            : image.Sprite.Area.Height / Skin.PixelsPerUnit / Rt.Height / ornament;
        if (MathF.Abs(image.BorderScale - scale) > 0.001f) image.BorderScale = scale;
    }

    protected override void OnEnabled() => Apply();

    protected override void OnResized() => Apply();
}
