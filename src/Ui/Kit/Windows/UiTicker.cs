namespace VQ.UiKit;

/// <summary>Gives a window its step once a frame.</summary>
public sealed class UiTicker : Component
{
    public Action? Tick { get; set; }

    /// <summary>After every step of the frame, and after the camera has moved.</summary>
    public Action? LateTick { get; set; }

    protected override void OnFrame() => Tick?.Invoke();

    protected override void OnLate() => LateTick?.Invoke();
}
