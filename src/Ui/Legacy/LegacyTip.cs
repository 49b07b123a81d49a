namespace VQ.UiKit;

/// <summary>The one tooltip that the buttons of all dialogs share.</summary>
internal static class LegacyTip
{
    private const float Height = 18;
    private const float Gap = 2;
    private static LegacyButton? owner;
    private static RectNode? box;

    public static void Show(LegacyButton button)
    {
        Hide(owner);
        if (button.Tip.Length == 0 || button.Node.Parent is not { } parent) return;
        owner = button;
        box = Ui.Img(parent, "legacy tooltip", Color.Black.WithAlpha(200 / 255f)).Rt;
        var label = LegacyLayout.Label(box, button.Tip, 4, 1, 300, 16, Color.White);
        var x = button.Rt.Anchored.X;
        var y = -button.Rt.Anchored.Y;
        var width = label.PreferredWidth + 8;
        Ui.Box(box, x + button.Rt.Width + Gap, y, width, Height);
        // At the right edge of the screen it goes to the button's other side.
        if (box.ScreenRect.Right > Screen.Width) Ui.Box(box, x - Gap - width, y, width, Height);
    }

    public static void Hide(LegacyButton? button)
    {
        if (button == null || owner != button) return;
        box?.Destroy();
        owner = null;
        box = null;
    }
}
