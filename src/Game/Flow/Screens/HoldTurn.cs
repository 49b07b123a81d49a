using VQ.Game.Effects;

namespace VQ.Game.Flow;

/// <summary>On an arrow button: turns the previewed character for as long as the button is held. A short press stays a click.</summary>
public sealed class HoldTurn : Component, IPointerDown, IPointerUp, IPointerExit
{
    private const float DelaySeconds = 0.22f;
    private const float DegreesASecond = 120;

    private PointerEvent? press;
    private double previous;

    /// <summary>-1 or 1.</summary>
    public int Direction { get; set; }

    public void PointerDown(PointerEvent e)
    {
        if (press != null || e.Button != 0) return;
        press = e;
        previous = Clock.Unscaled + DelaySeconds;
    }

    public void PointerUp(PointerEvent e)
    {
        if (e == press) press = null;
    }

    public void PointerExit(PointerEvent e)
    {
        if (e == press) Cancel();
    }

    public void Cancel()
    {
        if (press != null) press.StillClick = false;
        press = null;
    }

    protected override void OnFrame()
    {
        if (press == null || Clock.Unscaled <= previous) return;
        press.StillClick = false;
        CharacterPreview.TurnDeg += Direction * DegreesASecond * (float)Math.Min(Clock.Unscaled - previous, 0.1);
        previous = Clock.Unscaled;
    }

    protected override void OnDisabled() => Cancel();

    protected override void OnFocusLost() => Cancel();
}
