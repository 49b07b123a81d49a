namespace VQ.Game.Hud;

/// <summary>A notice above the chat's tabs, for a few seconds. Its text comes in the player's language.</summary>
/// <param name="wraps">Whether a long notice wraps and grows upwards, because it would run under the quick bar otherwise.</param>
internal sealed class TabNotice(string name, double seconds, bool wraps = false)
{
    private const float Inset = 4, Height = 24;

    private RectNode tabs = null!;
    private float above;
    private LocalizedLabel? label;
    private string language = "";
    private double until;

    /// <summary>
    /// Moves the notice to new tabs, because the screen, the language or the skin has changed. In another language it isn't shown again.
    /// </summary>
    public void Build(RectNode newTabs, float newAbove)
    {
        var shown = label is { Enabled: true } && language == GameLanguage.Current ? label : null;
        tabs = newTabs;
        above = newAbove;
        label = null;
        if (shown == null) return;
        var end = until;
        Show(shown.Text, shown.Color, shown.Rt.Scale.X);
        until = end;
    }

    public void Show(string text, Color color, float scale = 1)
    {
        label ??= NewLabel();
        label.Text = text;
        label.Color = color;
        label.Enabled = true;
        Place(label.Rt, Math.Max(Height, label.PreferredHeight));
        label.Rt.Scale = new Vector3(scale, scale, 1);
        language = GameLanguage.Current;
        until = Clock.Unscaled + seconds;
    }

    /// <summary>Hides the notice in time or when a row shows the same text, and keeps it above the rows that it would cover.</summary>
    public void Follow(ChatRows rows)
    {
        if (label is not { Enabled: true }) return;
        label.Enabled = Clock.Unscaled < until && !rows.Says(label.Text);
        var pixels = tabs.PixelsPerUnit;
        var bar = tabs.ScreenRect;
        var covered = rows.Covered;
        var middle = new Vector2(bar.Center.X, bar.Top + (above + Height / 2) * pixels);
        var onRows = covered.Height > 0 && middle.X > covered.X && middle.X < covered.Right
            && middle.Y > covered.Y && middle.Y < covered.Top + Height / 2 * pixels;
        var overRows = (covered.Top - bar.Top) / pixels;
        // A handheld PC has its stick and the quick bar above the tabs.
        label.Rt.Anchored = new Vector2(Inset, HudLayout.HandheldPc ? overRows + above : onRows ? overRows : above);
    }

    private LocalizedLabel NewLabel()
    {
        var made = Ui.Outline(Ui.Label(tabs, "", 13, Color.White, TextAlign.MiddleLeft, wraps), 1).Verbatim();
        made.Node.Name = name;
        Place(made.Rt, Height);
        return made;
    }

    private void Place(RectNode box, float height) =>
        Ui.Place(box, Vector2.UnitY, Vector2.Zero, new Vector2(Inset, above), new Vector2(tabs.Width - 2 * Inset, height));
}
