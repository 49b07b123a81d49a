namespace VQ.UiKit;

public static partial class Ui
{
    /// <summary>
    /// A question or a notice over a layer. It doesn't close itself: the callbacks do. It takes no click in its first moment.
    /// </summary>
    /// <param name="no">Null shows one button only.</param>
    /// <param name="modal">What lies beneath is dark and takes no clicks. Not so while others ask: the player may go on.</param>
    public static RectNode MessageBox(
        Node layer, float canvasWidth, string text, string yes, string? no, Action? onYes, Action? onNo,
        float maxWidth = 700, float dimAlpha = 0.6f, bool modal = true)
    {
        if (modal) Stretch(Img(layer, "dim", Color.Black.WithAlpha(dimAlpha), raycast: true).Rt);
        var panel = ClassicPanel(layer, "panel");
        WindowMover.Window(panel.Rt, "confirmation", 76);

        var label = Label(panel.Node, text, 25, TextMain, TextAlign.MiddleCenter, wrap: true);
        var width = Math.Min(maxWidth, canvasWidth - 40);
        var textWidth = width - 76;
        var textHeight = Math.Max(70, TextHeight(label, textWidth) + 16);
        Box(label.Rt, 38, 34, textWidth, textHeight);

        onYes = ClickGuard.After(panel.Rt, onYes, closes: true);
        onNo = ClickGuard.After(panel.Rt, onNo, closes: true);
        var y = textHeight + 54;
        if (no != null)
        {
            var half = (textWidth - 12) / 2;
            Box(ClassicButton(panel.Node, no, onNo, 24).Rt, 38, y, half, 62);
            Box(ClassicButton(panel.Node, yes, onYes, 24, jade: true).Rt, 38 + half + 12, y, half, 62);
        }
        else Box(ClassicButton(panel.Node, yes, onYes, 24, jade: true).Rt, (width - 240) / 2, y, 240, 62);
        Place(panel.Rt, new Vector2(0.5f), new Vector2(0.5f), Vector2.Zero, new Vector2(width, y + 62 + 36));
        ClickGuard.Over(panel.Rt);
        return panel.Rt;
    }
}
