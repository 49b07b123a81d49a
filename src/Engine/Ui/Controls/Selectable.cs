namespace VQ.Engine;

public enum ControlState { Normal, Highlighted, Pressed, Selected, Disabled }

/// <summary>A control that shows how the pointer meets it. Buttons and text fields are made of it.</summary>
public abstract class Selectable : Component, IPointerEnter, IPointerExit, IPointerDown, IPointerUp
{
    private bool interactable = true;
    private bool inside;
    private bool pressed;
    private bool selected;
    private ControlState? shown;

    public bool Interactable
    {
        get => interactable;
        set
        {
            interactable = value;
            RefreshState();
        }
    }

    /// <summary>The graphic that is tinted; it may lie on another node.</summary>
    public Graphic? Target { get; set; }

    /// <summary>Whether states tint the target. A control that shows them differently overrides <see cref="ShowState"/>.</summary>
    public bool Tints { get; set; } = true;

    /// <summary>Switched on, and no group above locks it.</summary>
    public bool Usable => interactable && Running && Group.Allows(Node);

    public ControlState State =>
        !interactable || !Group.Allows(Node) ? ControlState.Disabled
        : pressed && inside ? ControlState.Pressed
        : selected ? ControlState.Selected
        : inside ? ControlState.Highlighted
        : ControlState.Normal;

    protected bool Selected
    {
        get => selected;
        set
        {
            selected = value;
            RefreshState();
        }
    }

    public virtual void PointerEnter(PointerEvent e)
    {
        inside = true;
        RefreshState();
    }

    public virtual void PointerExit(PointerEvent e)
    {
        inside = false;
        RefreshState();
    }

    public virtual void PointerDown(PointerEvent e)
    {
        if (e.Button != 0) return;
        pressed = true;
        RefreshState();
    }

    public virtual void PointerUp(PointerEvent e)
    {
        if (e.Button != 0) return;
        pressed = false;
        RefreshState();
    }

    protected override void OnCreated() => Target = Rt.Graphic;

    protected override void OnEnabled() => RefreshState();

    protected override void OnDisabled()
    {
        inside = pressed = false;
        RefreshState();
    }

    /// <summary>Shows a state; called when it has changed, with "at once" when the control has just appeared.</summary>
    protected virtual void ShowState(ControlState state, bool atOnce)
    {
        if (Tints) Target?.TintTo(TintOf(state), atOnce ? 0 : 0.1f);
    }

    protected static Color TintOf(ControlState state) => state switch
    {
        ControlState.Highlighted => new Color(0.96f, 0.96f, 0.96f),
        ControlState.Pressed => new Color(0.78f, 0.78f, 0.78f),
        ControlState.Disabled => new Color(0.78f, 0.78f, 0.78f, 0.5f),
        _ => Color.White,
    };

    /// <summary>Updates the look if the state has changed.</summary>
    internal void RefreshState()
    {
        var state = State;
        if (state == shown) return;
        var first = shown == null;
        shown = state;
        ShowState(state, first || !Running);
    }
}
