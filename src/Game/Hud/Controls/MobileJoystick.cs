namespace VQ.Game.Hud;

/// <summary>Turns a drag in its rectangle into a direction of length 1 at most, and moves the knob with the finger.</summary>
public sealed class MobileJoystick : Component, IPointerDown, IDrag, IPointerUp
{
    private bool active;

    public RectNode? Knob { get; set; }

    /// <summary>How far the knob goes from the middle.</summary>
    public float Radius { get; set; } = 76;

    public Action<Vector2>? OnMove { get; set; }

    public void PointerDown(PointerEvent e)
    {
        active = true;
        Drag(e);
    }

    public void Drag(PointerEvent e)
    {
        if (!active || !Rt.FromScreen(e.Position, out var at)) return;
        var offset = at - Rt.Rect.Center;
        Push(offset.Length() > Radius ? Vector2.Normalize(offset) * Radius : offset);
    }

    public void PointerUp(PointerEvent e) => Release();

    // A stick that is hidden while it is touched gets no PointerUp, and the hero would keep walking.
    protected override void OnDisabled()
    {
        if (active) Release();
    }

    private void Release()
    {
        active = false;
        Push(Vector2.Zero);
    }

    private void Push(Vector2 offset)
    {
        Knob?.Anchored = offset;
        OnMove?.Invoke(offset / Radius);
    }
}
