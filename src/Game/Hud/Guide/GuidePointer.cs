using VQ.Game.Systems;

namespace VQ.Game.Hud;

/// <summary>A pulsing frame around an element of any window, and an arrow that bounces beside it.</summary>
internal sealed class GuidePointer
{
    private const float Corner = 30, ArrowSize = 72;
    private const float ArrowRoom = 84, NameRoom = 24; // units above a frame, and above a head for the name
    private const float Split = 0.1875f; // of the frame's picture: where its corners end

    private readonly RectNode layer, frame, arrow;

    public GuidePointer(RectNode layer)
    {
        this.layer = layer;
        frame = HudKit.Spot(Ui.Node(layer, "guide highlight"), HudKit.Centre, default, 0);
        for (var piece = 0; piece < 9; piece++)
            if (piece != 4) AddPiece(piece % 3, piece / 3);
        arrow = HudKit.Spot(HudLayout.Art(layer, "guide arrow", "UiSkin/Guide/guide-arrow").Rt, HudKit.Centre, default, ArrowSize);
        PointAt(null);
    }

    public void PointAt(RectNode? target)
    {
        frame.Active = arrow.Active = target != null;
        if (target == null) return;
        var from = ToLayer(target, new(target.Rect.X, target.Rect.Y));
        var to = ToLayer(target, new(target.Rect.X + target.Rect.Width, target.Rect.Y + target.Rect.Height));
        var centre = (from + to) / 2;
        frame.Anchored = centre;
        frame.SizeDelta = to - from + new Vector2(2 * (10 + 3 * (float)Math.Sin(4 * Clock.Unscaled)));

        var half = frame.Size.Y / 2;
        var above = centre.Y + half + ArrowRoom < layer.Rect.Height / 2;
        PlaceArrow(centre, half, above);
        if (!IsOverWindow(arrow.ScreenRect)) StepPastNotices(above); // a window covers them
    }

    /// <summary>Shows only the arrow, above an actor's head. It gives way to windows and notices.</summary>
    /// <param name="head">In metres.</param>
    public void PointAt(Vector3 head)
    {
        frame.Active = false;
        var at = Camera.Main?.ToScreen(head) ?? default;
        var seen = at.Z > 0 && layer.FromScreen(at.AsVector2(), out _);
        if (seen)
        {
            PlaceArrow(ToLayer(at.AsVector2()), NameRoom, above: true);
            StepPastNotices(above: true);
        }
        arrow.Active = seen && !IsOverWindow(arrow.ScreenRect);
        arrow.ToFront(); // the card may lie there
    }

    private bool IsOverWindow(Rect place)
    {
        foreach (var point in (ReadOnlySpan<Vector2>)[place.Center, new(place.Center.X, place.Y), new(place.Center.X, place.Top)])
            if (UiEvents.HitTest(point) is { Canvas.Order: > HudOrder.Card } top && !UiEvents.IsAbove(layer, top)) return true;
        return false;
    }

    private void StepPastNotices(bool above)
    {
        var place = arrow.ScreenRect;
        if (GameSystems.I?.ChatUi.CentreNoticesPlace is not { } notices) return;
        if (notices.Intersect(place) is not { Width: > 0, Height: > 0 }) return;
        var way = above ? notices.Top - place.Y : notices.Y - place.Top;
        arrow.Anchored += new Vector2(0, way / arrow.Canvas!.Factor);
    }

    private void PlaceArrow(Vector2 centre, float half, bool above)
    {
        arrow.Anchored = centre + new Vector2(0, (above ? 1 : -1) * (half + 44 + 8 * (float)Math.Sin(5 * Clock.Unscaled)));
        arrow.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, above ? 0 : MathF.PI);
    }

    private Vector2 ToLayer(RectNode node, Vector2 point) => ToLayer(node.ToScreen(point));

    private Vector2 ToLayer(Vector2 screen) => layer.FromScreen(screen, out var local) ? local - layer.Rect.Center : default;

    // Each of the three columns and rows: its anchors, its insets from them, and its part of the picture.
    private static (float From, float To, float FromInset, float ToInset, float Uv, float UvSize) Band(int index) => index switch
    {
        0 => (0, 0, 0, Corner, 0, Split),
        1 => (0, 1, Corner, -Corner, Split, 1 - 2 * Split),
        _ => (1, 1, -Corner, 0, 1 - Split, Split),
    };

    private void AddPiece(int column, int row)
    {
        var (x, y) = (Band(column), Band(row));
        var piece = HudLayout.Art(frame, "piece", "UiSkin/Guide/guide-frame");
        piece.Uv = new Rect(x.Uv, y.Uv, x.UvSize, y.UvSize);
        piece.Rt.AnchorMin = new(x.From, y.From);
        piece.Rt.AnchorMax = new(x.To, y.To);
        piece.Rt.OffsetMin = new(x.FromInset, y.FromInset);
        piece.Rt.OffsetMax = new(x.ToInset, y.ToInset);
    }
}
