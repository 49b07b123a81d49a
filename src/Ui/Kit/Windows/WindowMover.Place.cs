namespace VQ.UiKit;

/// <summary>Where a window lies, and that it always stays within the player's reach.</summary>
public sealed partial class WindowMover
{
    private bool initialized;
    private Vector2 origin;         // as its owner placed it
    private Vector2 placed;         // as this mover placed it last
    private Vector2 lastCanvas;

    private RectNode? Parent => panel.Parent as RectNode;

    /// <summary>What the player sees of the element, in pixels.</summary>
    public Rect ScreenRect
    {
        get
        {
            var bounds = childBounds ? ChildBounds() : seen.Rect;
            var (a, b) = (seen.ToScreen(bounds.Min), seen.ToScreen(bounds.Max));
            return Rect.FromEdges(MathF.Min(a.X, b.X), MathF.Min(a.Y, b.Y), MathF.Max(a.X, b.X), MathF.Max(a.Y, b.Y));
        }
    }

    /// <summary>Centre of what is seen, as fractions of the canvas from its lower left.</summary>
    private Vector2 Centre
    {
        get
        {
            var canvas = panel.Canvas!.Root.Rt.ScreenRect;
            return (ScreenRect.Center - canvas.Min) / Vector2.Max(Vector2.One, canvas.Size);
        }
    }

    /// <summary>Back to the built place, and from there to the saved one.</summary>
    public void Reload()
    {
        if (!Initialize()) return;
        panel.Anchored = placed = origin;
        Load();
    }

    /// <summary>Takes the panel as its owner built it, then as the player left it; once. False without a canvas to lie on.</summary>
    public bool Initialize()
    {
        if (!panel.Alive || panel.Canvas == null || Parent == null) return false;
        if (initialized) return true;
        initialized = true;
        origin = placed = panel.Anchored;
        baseScale = applied = panel.Scale;
        lastCanvas = panel.Canvas.Root.Rt.Size;
        grip?.Node.ToFront();
        Load();
        return true;
    }

    /// <summary>Follows the screen, and owners that lay their window out again.</summary>
    protected override void OnLate()
    {
        if (grip != null) grip.Node.Active = !EditingHud;
        if (!initialized || panel.Canvas == null) return;
        var canvas = panel.Canvas.Root.Rt.Size;
        if (panel.Scale == applied && canvas == lastCanvas) return;
        lastCanvas = canvas;
        if (panel.Scale != applied) baseScale = panel.Scale;
        if (panel.Anchored != placed) origin = panel.Anchored;
        ApplyScale();
        Restore();
    }

    /// <summary>Brings the element to its saved place; without one, a window to the built place, as far as that can be reached.</summary>
    private void Restore()
    {
        if (fit < 1 && Ui.HandheldLayout) PlaceCentre(new Vector2(0.5f), whole: true);
        else if (SavedCentre() is { } centre) PlaceCentre(centre, whole: fit < 1);
        else if (!Hud || userScale != 1) MoveTo(origin, whole: fit < 1);
    }

    private void PlaceCentre(Vector2 centre, bool whole = false)
    {
        var canvas = panel.Canvas!.Root.Rt.ScreenRect;
        if (Parent!.FromScreen(canvas.Min + canvas.Size * centre, out var to) && Parent.FromScreen(ScreenRect.Center, out var from))
            MoveTo(panel.Anchored + to - from, whole);
    }

    private void MoveTo(Vector2 position, bool whole = false)
    {
        panel.Anchored = position;
        if (InParent(ScreenRect) is { } element && InParent(panel.Canvas!.Root.Rt.ScreenRect) is { } canvas)
            panel.Anchored += OffsetIntoView(element, canvas, mayHang: !Hud && !whole);
        placed = panel.Anchored;
    }

    /// <summary>
    /// The way back for an element that has left the canvas. One that nearly fills it may hang over its edges, but keeps
    /// its title and a strip of itself in sight.
    /// </summary>
    private static Vector2 OffsetIntoView(Rect element, Rect canvas, bool mayHang)
    {
        const float strip = 90, title = 32, large = 0.9f;
        var wide = mayHang && element.Width >= large * canvas.Width;
        var tall = mayHang && element.Height >= large * canvas.Height;
        var keptX = wide ? MathF.Min(element.Width / 2, strip) : MathF.Min(element.Width, canvas.Width);
        var keptY = tall ? MathF.Min(element.Height, title) : MathF.Min(element.Height, canvas.Height);
        var right = canvas.X + keptX - element.Right;
        var left = canvas.Right - keptX - element.X;
        var up = canvas.Y + keptY - element.Top;
        var down = canvas.Top - (tall ? element.Top : element.Y + keptY);
        return new Vector2(right > 0 ? right : MathF.Min(left, 0), up > 0 ? up : MathF.Min(down, 0));
    }

    private Rect? InParent(Rect screen) =>
        Parent!.FromScreen(screen.Min, out var a) && Parent.FromScreen(screen.Max, out var b) ? Rect.FromEdges(a.X, a.Y, b.X, b.Y) : null;

    /// <summary>Around the children that are placed by a point; those that stretch only follow.</summary>
    private Rect ChildBounds()
    {
        Rect? bounds = null;
        foreach (var node in panel.Children)
        {
            if (node is not RectNode { Active: true, Alive: true } child || child == Node || child.AnchorMin != child.AnchorMax) continue;
            var screen = child.ScreenRect;
            if (!panel.FromScreen(screen.Min, out var a) || !panel.FromScreen(screen.Max, out var b)) continue;
            bounds = bounds is { } r
                ? Rect.FromEdges(MathF.Min(r.X, a.X), MathF.Min(r.Y, a.Y), MathF.Max(r.Right, b.X), MathF.Max(r.Top, b.Y))
                : Rect.FromEdges(a.X, a.Y, b.X, b.Y);
        }
        return bounds ?? panel.Rect;
    }
}
