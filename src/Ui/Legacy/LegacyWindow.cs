namespace VQ.UiKit;

/// <summary>
/// One dialog of a <see cref="LegacyKit"/>, with its own state. While it is open the kit rebuilds it at the end of its step,
/// after <see cref="Redraw"/> and when the screen has changed.
/// <code>
/// protected override RectNode Build(LegacyLayout layout)
/// {
///     var win = Kit.Frame(layout, "EXITDLG", Hide);
///     Statics(layout, win);
///     Btn(layout, win, "EXIT_OK", Quit);
///     return win;
/// }
/// </code>
/// </summary>
public abstract class LegacyWindow
{
    private RectNode? frame;
    private bool dirty;

    protected LegacyWindow(LegacyKit kit)
    {
        Kit = kit;
        kit.Register(this);
    }

    public bool Open { get; private set; }

    /// <summary>Null while it is closed, and until it is first built.</summary>
    public RectNode? Frame => frame;

    /// <summary>
    /// While it is open, the hero's deal with the NPC goes on. Without this the deal ends as soon as the talk has given way to
    /// the window, so one that an NPC opens can't do without.
    /// </summary>
    public virtual bool HoldsDeal => false;

    protected LegacyKit Kit { get; }

    /// <summary>The name of its layout document.</summary>
    protected abstract string Document { get; }

    /// <summary>
    /// Whether a window with a single text field focuses it when it opens, unless the player is writing elsewhere. False for windows
    /// that stay open during play.
    /// </summary>
    protected virtual bool FocusesFieldOnOpen => !OpensByItself;

    /// <summary>
    /// It opens without the player's doing, so it ignores clicks for a moment, leaves the keyboard where it is, and lies above all
    /// others.
    /// </summary>
    protected internal virtual bool OpensByItself => false;

    /// <summary>Opens or rebuilds it. False when its document is missing.</summary>
    public bool Show()
    {
        if (LegacyLayout.Load(Document) == null) return false;
        Open = dirty = true;
        return true;
    }

    /// <summary>Closes it at once, without telling the server.</summary>
    public void Hide()
    {
        if (!Open) return;
        Open = false;
        LegacyKit.Destroy(ref frame);
        if (OpensByItself) Kit.RaiseWhileUrgent();
        OnHidden();
    }

    public void Redraw() => dirty = true;

    /// <summary>Whether something is being dragged out of the window. Rebuilding it would end the drag, so that waits.</summary>
    protected virtual bool IsDragSource => false;

    public override string ToString() => $"{GetType().Name} ({Document})";

    /// <returns>Its frame.</returns>
    protected abstract RectNode Build(LegacyLayout layout);

    /// <summary>The field that is written in first, of those that can be; null for none.</summary>
    protected virtual TextField? FirstField(List<TextField> fields) => fields is [var only] ? only : null;

    /// <summary>It has been closed: forget what it held.</summary>
    protected virtual void OnHidden() { }

    internal void BuildIfDue()
    {
        if (!dirty || Open && frame != null && IsDragSource) return;
        dirty = false;
        if (!Open) return;
        var opens = frame == null;
        LegacyKit.Destroy(ref frame);
        if (LegacyLayout.Load(Document) is not { } layout) return;
        frame = Build(layout);
        if (opens) frame.Canvas!.ToFront(); // what has a separate canvas leaves the kit's other windows where they are
        if (opens && OpensByItself)
        {
            Kit.RaiseWhileUrgent();
            ClickGuard.Over(frame);
        }
        if (FocusesFieldOnOpen) PrepareFields(opens && !Ui.HandheldLayout);
    }

    private void PrepareFields(bool opens)
    {
        var fields = new List<TextField>();
        frame!.All(fields);
        fields.RemoveAll(static field => !field.Writable);
        if (opens && UiEvents.Typing == null) FirstField(fields)?.Focus();

        // A name or a number is typed again soon, so one Escape ends it together with its window.
        var window = frame;
        if (fields is [{ Multiline: false } only]) only.Escaped += () => LegacyKit.CloseAutoClose(window);
    }
}
