namespace VQ.Game.Hud;

/// <summary>The frame rate and what else the world tells of itself, beside or below the minimap.</summary>
internal sealed class FpsLabel(HudUxel hud) : HudPanel(hud)
{
    private const float Width = 240, BelowMiniMap = 232;
    private const float TargetFrameReach = 215;     // right of the middle

    private Label label = null!;
    private string text = "";

    public bool Visible { get; private set; }

    public void Set(bool visible, string? newText)
    {
        Visible = visible;
        text = newText ?? "";
        Show();
    }

    public override void Build()
    {
        // The line is long: it wraps, to stay between the target's frame and the minimap.
        label = Ui.Outline(Ui.Label(Layer, "", 14, Ui.Good, TextAlign.UpperRight, wrap: true), 1);
        var right = HudLayout.WindowsHud ? 176 * HudLayout.PcUnit(Root).X * Ui.Root.Percent / 100 : 146;
        var fitsBeside = Root.Width / 2 - right - Width >= TargetFrameReach;
        HudKit.Hang(label.Rt, HudKit.TopRight, fitsBeside ? -right : -12, fitsBeside ? -12 : -BelowMiniMap, Width, 30);
        WindowMover.Control(label.Rt, "fps");
        Show();
    }

    private void Show()
    {
        label.Node.Active = Visible;
        if (Visible) label.Text = text;
    }
}
