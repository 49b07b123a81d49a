namespace VQ.Game.Hud;

/// <summary>On the dimmed screen behind a window. It takes no hits: a click goes to what lies beneath, and closes the window too.</summary>
internal sealed class Backdrop : Component, IPointerClick
{
    private readonly int madeInFrame = Clock.Frame;
    private bool pressed;

    public Action? Close { get; set; }

    public void PointerClick(PointerEvent e) => Close?.Invoke();

    protected override void OnFrame()
    {
        // The click that opened the window may have begun and ended in this frame.
        if (Clock.Frame == madeInFrame) return;
        if (Input.Touches.Count == 0) Follow(Input.MousePosition, Input.MouseDown(0), Input.MouseUp(0));
        else Follow(Input.Touches[0].Position, Input.Touches[0].Phase == TouchPhase.Began, Input.Touches[0].Phase == TouchPhase.Ended);
    }

    // Not before the release: the button that toggles this window would open it again.
    private void Follow(Vector2 at, bool down, bool up)
    {
        if (down) pressed = UiEvents.HitTest(at)?.Canvas is not { } hit || hit.Order < Rt.Canvas!.Order;
        if (up && pressed) Close?.Invoke();
    }
}
