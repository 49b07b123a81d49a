namespace VQ.Game.Flow;

/// <summary>What lies over the front screens: the panel that tells the player to wait, and above it one dialog.</summary>
internal sealed class FrontOverlays
{
    private readonly Ui.Root root;
    private readonly RectNode layer;
    private readonly SingleDialogHost host;
    private string? busyText;
    private RectNode? busy;
    private Question? question; // the last one asked
    private Action? answerFirst;
    private int askedFrame = -1;

    public FrontOverlays(Ui.Root root, RectNode layer)
    {
        (this.root, this.layer) = (root, layer);
        host = new(name => Ui.Stretch(Ui.Node(layer, name)));
    }

    /// <param name="No">Null offers one button only.</param>
    public sealed record Question(string Text, string Yes, string? No, Action? OnYes, Action? OnNo);

    public bool Busy => busy != null;

    public bool Asking => host.Open;

    /// <summary>What the open dialog says.</summary>
    public string? Text => Asking ? question?.Text : null;

    public void SetBusy(string? text)
    {
        var fades = busy == null;
        busyText = text;
        busy?.Destroy();
        busy = text == null ? null : BusyPanel(text);
        if (fades) busy?.Add<FadeIn>();
    }

    /// <summary>
    /// Opens a dialog in place of the open one, without calling its actions: nothing here waits for them, and "no" to a new version
    /// would end the application.
    /// </summary>
    public void Ask(Question asked)
    {
        var fades = !Asking;
        askedFrame = Clock.Frame;
        question = asked;
        answerFirst = host.CloseThen(asked.OnYes);
        host.Show("dialog", Draw);

        void Draw(RectNode dialog)
        {
            if (fades) dialog.Add<FadeIn>();
            fades = false;
            Ui.MessageBox(dialog, root.Width, asked.Text, asked.Yes, asked.No, answerFirst, host.CloseThen(asked.OnNo),
                maxWidth: 600, dimAlpha: 0.5f);
        }
    }

    /// <summary>Asks before the player answers the open dialog, which comes back after a no.</summary>
    public void AskFirst(Question asked)
    {
        var waiting = Asking ? question : null;
        Ask(waiting == null ? asked : asked with { OnNo = asked.OnNo + (() => Ask(waiting)) });
    }

    public void Close() => host.DismissAll();

    /// <summary>Answers as the first button does. The press that led to the question doesn't count.</summary>
    public void PressFirst()
    {
        if (Asking && Clock.Frame > askedFrame) answerFirst!();
    }

    /// <summary>
    /// Closes a question whose "no" does nothing else. Where it does, as when it ends the application, the player has to click it.
    /// The press that led to the question doesn't count.
    /// </summary>
    public void TakeBack()
    {
        if (Asking && Clock.Frame > askedFrame && question is { No: not null, OnNo: null }) host.Close();
    }

    /// <summary>Fits everything to the window's new shape.</summary>
    public void Rebuild()
    {
        if (busyText != null) SetBusy(busyText);
        host.Redraw();
    }

    private RectNode BusyPanel(string text)
    {
        var node = Ui.Stretch(Ui.Node(layer, "busy"));
        node.ToBack();
        Ui.Stretch(Ui.Img(node, "dim", Ui.Dim, raycast: true).Rt);
        var panel = Ui.Window(node, "panel").Rt;
        WindowMover.Window(panel, "busy", 124);
        Ui.Place(panel, new Vector2(0.5f), new Vector2(0.5f), Vector2.Zero, new Vector2(Math.Min(root.Width - 40, 520), 124));
        Ui.Stretch(Ui.Label(panel, text, 26, Ui.TextMain, TextAlign.MiddleCenter, wrap: true).Rt, 24, 10, 24, 10);
        return node;
    }
}
