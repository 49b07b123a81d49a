namespace VQ.Game.Hud;

/// <summary>An announcement across the upper screen, such as the countdown before leaving.</summary>
internal sealed class Banner(HudUxel hud) : HudPanel(hud)
{
    private const int TextSize = 25;

    private string? text;
    private Label? label;

    /// <param name="newText">Null removes the banner; an empty text leaves it standing.</param>
    public void Set(string? newText)
    {
        text = newText;
        Build();
    }

    public override void Build()
    {
        if (text == null)
        {
            label?.Node.Parent!.Destroy();
            label = null;
            return;
        }
        if (label is not { Alive: true }) label = MakeLabel();
        label.Text = text;
    }

    private LocalizedLabel MakeLabel()
    {
        var bar = Ui.Piece(Layer, "banner", "kit.titlebar");
        if (bar != null) SkinFit.On(bar, SkinFit.Kind.Height);
        var banner = (bar ?? Ui.Field(Layer, "banner")).Rt;
        // A handheld PC has the target's frame lower.
        var height = HudLayout.HandheldPc ? 0.675f : 0.72f;
        Ui.Place(banner, new Vector2(0.5f, height), HudKit.Centre, Vector2.Zero, new Vector2(Math.Min(Root.Width - 30, 620), 72));
        WindowMover.Control(banner, "announcement");
        var line = Ui.Label(banner, "", TextSize, Ui.Gold, TextAlign.MiddleCenter);
        Ui.Stretch(line.Rt, 60, 0, 60, 2);
        FitText.On(line, TextSize, 14);
        return line;
    }
}
