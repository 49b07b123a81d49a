namespace VQ.Game.Hud;

/// <summary>Tells apart those of the HUD's dialogs that other code checks for.</summary>
internal enum DialogKind { Other, Question, Settings, PortalChannels, TravelMap }

/// <summary>The HUD shows one dialog at a time. A block on the hero's actions while it is open ends however the dialog is closed.</summary>
internal sealed class DialogSlot : HudPanel
{
    public const float UsualWidth = 540;

    private readonly SingleDialogHost host;
    private RectNode node = null!, panel = null!; // of the dialog that was drawn last
    private DialogKind kind;
    private Action? onEscape;

    public DialogSlot(HudUxel hud) : base(hud) => host = new(name => node = HudKit.Overlay(Layer, name, HudOrder.Dialog));

    public bool IsOpen => host.Open;

    public override bool Asks => IsOpen && kind is DialogKind.Question or DialogKind.PortalChannels;

    public bool Shows(DialogKind wanted) => IsOpen && kind == wanted;

    /// <summary>Opens a dialog. Each page that is turned, and each rebuild of the HUD, draws it again.</summary>
    /// <param name="draw">Begins with <see cref="OptionsPanel"/>.</param>
    /// <param name="unanswered">Called when it is closed, hidden or replaced without an answer.</param>
    public void Show(DialogKind opened, Action draw, Action? unanswered = null) => Show(opened, "options", _ => draw(), unanswered);

    /// <summary>The same for a list that opens where the player may just have clicked: it takes no click in its first moment.</summary>
    public void ShowChoices(DialogKind opened, Action draw, Action? unanswered = null)
    {
        Show(opened, draw, unanswered);
        ClickGuard.Over(panel, renews: false);
    }

    public void Redraw() => host.Redraw();

    /// <summary>Closes the dialog without an answer.</summary>
    public void Close() => host.Dismiss();

    /// <summary>An answer, which first closes the dialog.</summary>
    public Action Answering(Action? then) => host.CloseThen(then);

    /// <summary>A dialog's frame in the middle of the screen, shrunk where that is too small.</summary>
    /// <param name="placeName">The name under which its position is saved, for a dialog whose title changes from page to page.</param>
    /// <param name="modal">If false, a click beside the dialog closes it, and also reaches the world.</param>
    /// <param name="back">Called by the close button and by Escape; null to close the dialog.</param>
    /// <returns>Its panel.</returns>
    public RectNode OptionsPanel(string title, float height, bool preserveTitle, MenuSymbol.Shape symbol,
        float width = UsualWidth, string? placeName = null, bool modal = true, Action? back = null)
    {
        var close = onEscape = back ?? Close;
        HudKit.Dim(node, "shade", 0.38f, modal ? null : close);

        var scale = Math.Min(1, Math.Min((Root.Width - 20) / width, (Root.Height - 20) / height));
        panel = Ui.Box(Ui.ClassicPanel(node, "panel").Rt, (Root.Width - scale * width) / 2, (Root.Height - scale * height) / 2,
            width, height);
        panel.Scale = new Vector3(scale);
        WindowMover.Window(panel, "options " + (placeName ?? title), 48);
        AddTitle(panel, title, preserveTitle, symbol);
        HudKit.Close(panel, new Rect(width - 55, 9, 42, 42), close);
        return panel;
    }

    /// <param name="unanswered">Called instead of <paramref name="onNo"/> when the question is closed without an answer.</param>
    public void Confirm(
        string text, string yes, string? no, Action? onYes, Action? onNo, Action? unanswered = null, string name = "dialog")
    {
        Show(DialogKind.Question, name, Draw, unanswered ?? onNo);

        void Draw(RectNode into)
        {
            onEscape = Answering(onNo);
            Ui.MessageBox(into, Root.Width, text, yes, no, Answering(onYes), Answering(onNo), 580, 0.45f);
        }
    }

    public override void Build() => Redraw();

    public override void Tick()
    {
        if (IsOpen && WindowMover.TryTakeEscape(node)) onEscape!();
    }

    public override void Hide() => host.DismissAll();

    private void Show(DialogKind opened, string name, Action<RectNode> draw, Action? unanswered)
    {
        host.DismissAll();
        kind = opened;
        host.Show(name, draw, unanswered);
    }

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
