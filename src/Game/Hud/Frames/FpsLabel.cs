namespace VQ.Game.Hud;

/// <summary>The frame rate and what else the world tells of itself, left of the minimap.</summary>
internal sealed class FpsLabel(HudUxel hud) : HudPanel(hud)
{
    private const float Width = 240;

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
        var crowded = Root.Width - right - Width < Root.Width / 2 + 220;
        HudKit.Hang(label.Rt, HudKit.TopRight, -right, crowded ? -96 - TargetFrame.Drop : -12, Width, 30);
        WindowMover.Control(label.Rt, "fps");
        Show();
    }

    private void Show()
    {
        label.Node.Active = Visible;
        if (Visible) label.Text = text;
    }
}
