namespace VQ.Game.Hud;

/// <summary>
/// Updates the HUD after the world's camera has moved. Otherwise elements that are attached to world positions would lag one frame
/// behind.
/// </summary>
internal sealed class HudLateStep : Component
{
    public Action? Step { get; set; }

    public override int LateOrder => -4;

    protected override void OnLate() => Step?.Invoke();
}
