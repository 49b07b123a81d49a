namespace VQ.Game.Hud;

/// <summary>An announcement across the upper screen, such as the countdown before leaving.</summary>
internal sealed class Banner(HudUxel hud) : HudPanel(hud)
{
    private const int TextSize = 25;
    private const float Widest = 620, Height = 72;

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

    /// <summary>Below the target's frame, and clear of the shortcuts.</summary>
    /// <returns>Its middle, from the upper edge, and its width.</returns>
    private (float Middle, float Width) FreePlace()
    {
        if (!HudLayout.WindowsHud) return Root.Portrait ? (396, 480) : (128, Widest);
        // A handheld PC has the shortcuts at its upper edge, and the target's frame below them.
        if (HudLayout.HandheldPc) return (0.325f * Root.Height, Widest);
        var shortcuts = Root.Portrait ? 0 : CoinShortcuts.PcReach * HudLayout.PcUnit(Root).X * Ui.Root.Percent / 100;
        var middle = Math.Max(0.28f * Root.Height, TargetFrame.PcBottom(Root) + Height / 2 + 4);
        return (middle, Math.Min(Widest, Root.Width - 2 * shortcuts - 10));
    }

    private LocalizedLabel MakeLabel()
    {
        var bar = Ui.Piece(Layer, "banner", "kit.titlebar");
        if (bar != null) SkinFit.On(bar, SkinFit.Kind.Height);
        var banner = (bar ?? Ui.Field(Layer, "banner")).Rt;
        var (middle, width) = FreePlace();
        Ui.Place(banner, HudKit.TopCentre, HudKit.Centre, new Vector2(0, -middle), new Vector2(Math.Min(Root.Width - 30, width), Height));
        WindowMover.Control(banner, "announcement");
        var line = Ui.Label(banner, "", TextSize, Ui.Gold, TextAlign.MiddleCenter);
        Ui.Stretch(line.Rt, 60, 0, 60, 2);
        FitText.On(line, TextSize, 14);
        return line;
    }
}
