/*
 * Lets the player drag a knob along a groove to pick a whole percentage from 85 to 95. Add draws
 * the groove, lays a clear hit area over it and puts this component there. A press or drag turns
 * the pointer's place into a scale, moves the knobs and passes the scale to the callback.
 */
namespace VQ.Game.Legacy;

/// <summary>The slider for a new titan's size. Its knob moves in place, since a rebuild would end the drag.</summary>
internal sealed class TitanScaleBar : Component, IPointerDown, IDrag
{
    public const int Smallest = 85, Usual = 90, Largest = 95; // per cent

    private const float Reach = 4; // it takes the pointer this far above and below its groove

    private readonly List<(RectNode Knob, float Travel)> knobs = [];
    private float left;
    private Action<int> changed = null!;

    public static void Add(LegacyLayout layout, Node win, string id, int scale, Action<int> changed)
    {
        var node = layout.Control(id);
        if (node < 0) return;
        var place = layout.Point(node);
        layout.Basic(win, node);
        var area = Ui.Img(win, id + " hit", Color.Clear, raycast: true).Rt;
        var bar = Ui.Box(area, place.X, place.Y - Reach, place.Width, place.Height + 2 * Reach).Add<TitanScaleBar>();
        bar.left = place.X;
        bar.changed = changed;
        // Travel is the groove's width less the button's, so the knob's right edge meets the
        // groove's end at the largest size.
        foreach (var button in layout.Children(node, "BTN"))
            if (layout.Picture(win, layout.Get(button, "BASICIMAGE"), place.X, place.Y, "knob") is { } knob)
                bar.knobs.Add((knob.Rt, place.Width - layout.Point(button).Width));
        bar.MoveKnobs(scale);
    }

    /// <summary>
    /// The share is clamped to 0..1 first: 0.5 gives 85 + 5 = 90, and 1.3 gives 95.
    /// </summary>
    public static int ScaleAt(float share) => Smallest + (int)MathF.Round(Math.Clamp(share, 0, 1) * (Largest - Smallest));

    public void PointerDown(PointerEvent e) => Drag(e);

    public void Drag(PointerEvent e)
    {
        var area = (RectNode)Node;
        if (!area.FromScreen(e.Position, out var at)) return;
        // Measured from the area's left edge; the lower bound of 1 prevents division by zero
        // width.
        var scale = ScaleAt((at.X - area.Rect.X) / Math.Max(1, area.Width));
        MoveKnobs(scale);
        changed(scale);
    }

    private void MoveKnobs(int scale)
    {
        // The multiplication by the float travel comes first, so no integer division occurs:
        // travel 100 and scale 90 give left + 50.
        foreach (var (knob, travel) in knobs)
            knob.Anchored = knob.Anchored with { X = left + travel * (scale - Smallest) / (Largest - Smallest) };
    }
}
