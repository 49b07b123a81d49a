namespace VQ.Game.Hud;

/// <summary>The frame rate and what else the world tells of itself, beside or below the minimap.</summary>
internal sealed class FpsLabel(HudUxel hud) : HudPanel(hud)
{
    private const float Width = 240, BelowMiniMap = 232;
    private const float QuickColumn = 66, NarrowWidth = 210; // on the touch layout it stays between the shortcuts and the quick bar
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
        if (fitsBeside) HudKit.Hang(label.Rt, HudKit.TopRight, -right, -12, Width, 30);
        else if (HudLayout.WindowsHud) HudKit.Hang(label.Rt, HudKit.TopRight, -12, -BelowMiniMap, Width, 30);
        else HudKit.Hang(label.Rt, HudKit.TopRight, -QuickColumn, -BelowMiniMap, NarrowWidth, 30);
        WindowMover.Control(label.Rt, "fps");
        Show();
    }

    private void Show()
    {
        label.Node.Active = Visible;
        if (Visible) label.Text = text;
    }
}
