/*
 * Add lays a clear strip over the gauge's place to catch the pointer and sets the knob for the
 * starting value without calling changed. From then on a press or a drag ends in Drag, which turns
 * the pointer's x into a share of travel from 0 to 1, moves the knob and reports the number. The
 * slider stores no current value.
 */
namespace VQ.UiKit;

/// <summary>A dialog's gauge with a knob that the player drags. It changes in place.</summary>
public sealed class LegacySlider : Component, IPointerDown, IDrag
{
    private const float LeastSide = 12;

    private RectNode? knob;
    private Rect rest; // the knob's place at the left end
    private float travel;
    private int min, max;
    private Action<int> changed = null!;

    /// <param name="node">A GUAGEBAR; its first button is the knob.</param>
    public static LegacySlider Add(LegacyLayout layout, Node parent, int node, int value, Action<int> changed)
    {
        var place = layout.Point(node);
        var length = layout.Num(node, "INITGUAGEBAR", place.Width);
        var area = Ui.Img(parent, layout.Get(node, "ID") ?? "gauge", Color.Clear, raycast: true).Rt;
        Ui.Box(area, place.X, place.Y, length, Math.Max(LeastSide, place.Height));

        var button = layout.Children(node, "BTN").FirstOrDefault(-1);
        var slider = area.Add<LegacySlider>();
        slider.rest = button < 0 ? new Rect(0, 0, LeastSide, LeastSide) : layout.Point(button);
        slider.knob = layout.Picture(area, layout.Get(button, "BASICIMAGE"), 0, 0, "knob")?.Rt;
        // At least 1, because Drag divides by it.
        slider.travel = Math.Max(1, length - slider.rest.Width);
        slider.min = (int)layout.Num(node, "GUAGEMINVALUE");
        slider.max = (int)layout.Num(node, "GUAGEMAXVALUE", 100);
        slider.changed = changed;
        // An empty range would divide by zero, so the knob rests at the left.
        slider.MoveKnob(slider.min < slider.max ? (float)(value - slider.min) / (slider.max - slider.min) : 0);
        return slider;
    }

    public void PointerDown(PointerEvent e) => Drag(e);

    public void Drag(PointerEvent e)
    {
        var area = (RectNode)Node;
        if (!area.FromScreen(e.Position, out var at)) return;
        // Half the knob's width centres it under the pointer: with travel 100 and a knob 10 wide,
        // 55 from the left edge gives 0.5.
        var share = Math.Clamp((at.X - area.Rect.X - rest.Width / 2) / travel, 0, 1);
        MoveKnob(share);
        changed((int)MathF.Round(min + share * (max - min)));
    }

    private void MoveKnob(float share) => knob?.Anchored = new Vector2(rest.X + Math.Clamp(share, 0, 1) * travel, -rest.Y);
}
