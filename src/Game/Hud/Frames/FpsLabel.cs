namespace VQ.Game.Hud;

/// <summary>The frame rate and what else the world tells of itself, left of the minimap.</summary>
internal sealed class FpsLabel(HudUxel hud) : HudPanel(hud)
{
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
        label = Ui.Outline(Ui.Label(Layer, "", 18, Ui.Good, TextAlign.UpperRight, wrap: true), 1);
        HudKit.Hang(label.Rt, HudKit.TopRight, -146, -12, 300, 30);
        WindowMover.Control(label.Rt, "fps");
        Show();
    }

    private void Show()
    {
        label.Node.Active = Visible;
        if (Visible) label.Text = text;
    }
}
