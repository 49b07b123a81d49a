namespace VQ.Game.Hud;

/// <summary>Those of the HUD's dialogs that somebody asks about.</summary>
internal enum DialogKind { Other, Settings, PortalChannels, TravelMap }

/// <summary>The HUD shows one dialog at a time. A new one drops the open one, whose callbacks are never called.</summary>
internal sealed class DialogSlot(HudUxel hud) : HudPanel(hud)
{
    public const float UsualWidth = 540;

    private RectNode? dialog;
    private DialogKind kind;
    private Action? redraw, onEscape;

    public bool IsOpen => dialog is { Alive: true };

    public bool Shows(DialogKind wanted) => IsOpen && kind == wanted;

    /// <summary>Says which dialog was just opened, and how it is drawn again after a rebuild.</summary>
    public void Holds(DialogKind opened, Action drawAgain)
    {
        kind = opened;
        redraw = drawAgain;
    }

    public void Close()
    {
        dialog?.Destroy();
        dialog = null;
        kind = DialogKind.Other;
        redraw = onEscape = null;
    }

    /// <summary>An action that first closes the dialog.</summary>
    public Action Closing(Action? then) => Close + then;

    /// <summary>Opens a dialog's frame in the middle of the screen, shrunk where that is too small.</summary>
    /// <param name="close">What its close button and Escape do.</param>
    /// <param name="placeName">Under which its place is remembered, where its title changes from page to page.</param>
    /// <param name="modal">Else the world takes clicks beside it, which close it.</param>
    /// <returns>Its panel.</returns>
    public RectNode OptionsPanel(string title, float height, Action close, bool preserveTitle, MenuSymbol.Shape symbol,
        float width = UsualWidth, string? placeName = null, bool modal = true)
    {
        Close();
        onEscape = close;
        dialog = HudKit.Overlay(Layer, "options", HudOrder.Dialog);
        HudKit.Dim(dialog, "shade", 0.38f, modal ? null : close);

        var scale = Math.Min(1, Math.Min((Root.Width - 20) / width, (Root.Height - 20) / height));
        var panel = Ui.Box(Ui.ClassicPanel(dialog, "panel").Rt, (Root.Width - scale * width) / 2, (Root.Height - scale * height) / 2,
            width, height);
        panel.Scale = new Vector3(scale);
        WindowMover.Window(panel, "options " + (placeName ?? title), 48);
        AddTitle(panel, title, preserveTitle, symbol);
        HudKit.Close(panel, new Rect(width - 55, 9, 42, 42), close);
        return panel;
    }

    public void Confirm(string text, string yes, string? no, Action? onYes, Action? onNo)
    {
        Close();
        redraw = () => Confirm(text, yes, no, onYes, onNo);
        dialog = HudKit.Overlay(Layer, "dialog", HudOrder.Dialog);
        Ui.MessageBox(dialog, Root.Width, text, yes, no, Closing(onYes), Closing(onNo), 580, 0.45f);
    }

    public override void Build() => (redraw ?? Close)();

    public override void Tick()
    {
        if (UiEvents.GameKeyDown(Key.Escape)) onEscape?.Invoke();
    }

    public override void Hide() => Close();

    // The title's box is as narrow as its text, so that the symbol stands beside it and both are in the middle.
    private static void AddTitle(RectNode panel, string title, bool verbatim, MenuSymbol.Shape symbol)
    {
        const float symbolRoom = 40, closeRoom = 60;
        var widest = panel.Width - 2 * closeRoom;
        var label = HudKit.Text(panel, title, 26, Ui.Gold, TextAlign.MiddleCenter, new Rect(closeRoom, 8, widest, 48));
        LocalizedLabel.Preserve(label, verbatim);
        var width = Math.Min(widest, label.PreferredWidth + symbolRoom);
        Ui.Box(label.Rt, (panel.Width - width) / 2, 8, width, 48);
        MenuSymbol.Heading(label, symbol);
    }
}
