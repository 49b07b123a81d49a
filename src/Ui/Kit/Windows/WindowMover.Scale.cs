namespace VQ.UiKit;

/// <summary>How large a window is drawn: its owner's scale, times the player's, as far as it fits on the screen.</summary>
public sealed partial class WindowMover
{
    public const float MinScale = 0.5f;
    public const float MaxScale = 2;
    private const float GripSize = 18;

    private static readonly HashSet<string> gripless =
        ["confirmation", "quantity", "busy", "item detail", "bug form", "menu", "revive", "EventPlayTime"];
    private static Sprite? gripArt;

    private Vector3 baseScale;
    private Vector3 applied;
    private float userScale = 1;
    private float fit = 1;          // below 1, the window has been shrunk to the screen
    private Vector2 gripCentre;
    private float gripDistance;
    private float gripScale;

    /// <summary>The player's scale, 1 as built.</summary>
    public float Scale => userScale;

    /// <summary>Stripes in the lower right corner.</summary>
    public static Sprite GripArt => gripArt ??= Ui.Drawn("ui scale grip", 32, 0, static (x, y) => x - y >= 3 && (x - y) % 9 <= 3 ? 1 : 0);

    /// <summary>Scales around the centre, in steps of a hundredth.</summary>
    public void SetScale(float scale)
    {
        if (!Initialize()) return;
        scale = Math.Clamp(MathF.Round(scale * 100) / 100, MinScale, MaxScale);
        if (!Hud)
        {
            // What fills the screen can't grow further, and shrinks from the size that is seen.
            var largest = MathF.Max(MinScale, MathF.Floor(userScale * fit * MaxGrowth() * 100 + 0.01f) / 100);
            scale = MathF.Min(scale, scale > userScale ? MathF.Max(userScale, largest) : largest);
        }
        if (MathF.Abs(scale - userScale) <= 1e-6f * userScale) return;
        var centre = Centre;
        userScale = scale;
        ApplyScale();
        PlaceCentre(centre);
        Put(Key + "s", scale);
        SaveCentre();
    }

    public void GripBegin(Vector2 screen)
    {
        if (!Initialize()) return;
        gripCentre = ScreenRect.Center;
        gripDistance = MathF.Max(12, Vector2.Distance(screen, gripCentre));
        gripScale = userScale * fit;
        dragging = true;
    }

    public void GripTo(Vector2 screen)
    {
        if (dragging) SetScale(gripScale * Vector2.Distance(screen, gripCentre) / gripDistance);
    }

    private static bool HasGrip(string id, Canvas? canvas) =>
        canvas?.Node.Name is not ("Front UI" or "GM Tool" or UiLayoutEdit.RootName)
            && !gripless.Contains(id) && !id.StartsWith("options ", StringComparison.Ordinal);

    private Image MakeGrip()
    {
        var image = Ui.Img(seen, "scale grip", new Color(0.86f, 0.68f, 0.33f, 0.85f), raycast: true);
        image.Sprite = GripArt;
        Ui.Place(image.Rt, new Vector2(1, 0), new Vector2(1, 0), new Vector2(-2, 2), new Vector2(GripSize));
        var pad = image.Node.Add<UiDragPad>();
        pad.Begin = GripBegin;
        pad.Drag = GripTo;
        pad.End = DragEnd;
        return image;
    }

    private void ApplyScale()
    {
        fit = 1;
        Show();
        if (Hud || MaxGrowth() >= 0.999f) return;
        fit = MaxGrowth();
        Show();

        void Show() => panel.Scale = applied = baseScale * new Vector3(userScale * fit, userScale * fit, 1);
    }

    /// <summary>How many times its present size the window could have on the canvas.</summary>
    private float MaxGrowth()
    {
        var window = ScreenRect.Size;
        var canvas = panel.Canvas!.Root.Rt.ScreenRect.Size;
        return window.X > 1 && window.Y > 1 ? MathF.Min(canvas.X / window.X, canvas.Y / window.Y) : MaxScale / MinScale;
    }
}
