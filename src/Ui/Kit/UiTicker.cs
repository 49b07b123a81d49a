namespace VQ.UiKit;

/// <summary>Gives a window its step once a frame.</summary>
public sealed class UiTicker : Component
{
    public Action? Tick { get; set; }

    protected override void OnFrame() => Tick?.Invoke();
}
