namespace VQ.Game.Hud;

/// <summary>Gives the HUD a step after the world's camera: what hangs in the world would otherwise trail a frame behind.</summary>
internal sealed class HudLateStep : Component
{
    public Action? Step { get; set; }

    public override int LateOrder => -4;

    protected override void OnLate() => Step?.Invoke();
}
