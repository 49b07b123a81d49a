using System.Numerics;

namespace VQ.Engine;

/// <summary>
/// Moves its content up and down inside its viewport, by wheel and by drag, and never beyond the content's ends.
/// </summary>
public sealed class ScrollView : Component, IPointerScroll, IDrag
{
    private const float Rounding = 0.001f;     // units that are lost on the way to the screen and back

    /// <summary>What is moved; it hangs from the viewport's top edge.</summary>
    public RectNode? Content { get; set; }

    /// <summary>What it is seen through; this node itself unless set.</summary>
    public RectNode? Viewport { get; set; }

    /// <summary>Units for one step of the wheel.</summary>
    public float Sensitivity { get; set; } = 30;

    /// <summary>Tells the new <see cref="Position"/> whenever the content has moved.</summary>
    public event Action<float>? Moved;

    /// <summary>1 at the top, 0 at the bottom; 1 when everything fits.</summary>
    public float Position
    {
        get => Range > 0 ? 1 - Top / Range : 1;
        set => Top = (1 - value) * Range;
    }

    /// <summary>Units of content above the viewport.</summary>
    public float Top
    {
        get => Content == null ? 0 : Math.Clamp(Offset(Content), 0, Range);
        set
        {
            if (Content == null) return;
            var to = Math.Clamp(value, 0, Range);
            var by = to - Offset(Content);
            if (Math.Abs(by) < Rounding) return;
            Content.Anchored += new Vector2(0, by);
            Moved?.Invoke(Position);
        }
    }

    private RectNode Window => Viewport ?? Rt;

    private float Range => Content == null ? 0 : Math.Max(0, Content.Height * Content.Scale.Y - Window.Height);

    /// <summary>Makes the content so high, and at least as high as what it is seen through.</summary>
    public void SetHeight(float content) => Content!.SizeDelta = new Vector2(Content.SizeDelta.X, Math.Max(Window.Height, content));

    public void PointerScroll(PointerEvent e) => Top -= e.Wheel * Sensitivity;

    /// <summary>By this pointer's own movement, since several fingers may lie on a list.</summary>
    public void Drag(PointerEvent e)
    {
        if (Window.FromScreen(e.Position, out var to) && Window.FromScreen(e.Position - e.Delta, out var from)) Top += to.Y - from.Y;
    }

    protected override void OnFrame()
    {
        // Content that has become shorter is pulled back to its end.
        if (Content is not { Alive: true }) return;
        var top = Offset(Content);
        if (top < 0 || top > Range) Top = top;
    }

    /// <summary>How far the content's upper edge lies above the viewport's.</summary>
    private float Offset(RectNode content)
    {
        var edge = content.ToScreen(new Vector2(0, content.Rect.Top));
        return Window.FromScreen(edge, out var local) ? local.Y - Window.Rect.Top : 0;
    }
}
