namespace VQ.UiKit;

/// <summary>A button of a dialog, with a picture for each of its states. Change its fields, then call <see cref="Refresh"/>.</summary>
public sealed class LegacyButton : Selectable, IPointerClick
{
    private static readonly Color lockedPicture = new(0.55f, 0.55f, 0.55f);
    private static readonly Color lockedCaption = new(0.6f, 0.6f, 0.6f);
    private bool pushed;

    /// <summary>Parts of the dialog's atlas: at rest, under the pointer, pressed.</summary>
    public Rect? Basic { get; set; }

    public Rect? Over { get; set; }

    public Rect? Press { get; set; }

    public bool HasBasic => Basic != null;

    public bool HasOver => Over != null;

    public bool HasPress => Press != null;

    public RawImage Image => (RawImage)Target!;

    /// <summary>The caption, if there is one.</summary>
    public LocalizedLabel? Label { get; set; }

    public Color Normal { get; set; } = Color.White;

    /// <summary>Colour of the caption under the pointer.</summary>
    public Color Hot { get; set; } = Color.Bytes(255, 235, 4);

    /// <summary>Colour of the picture.</summary>
    public Color Tint { get; set; } = Color.White;

    /// <summary>Shown beside the button while the pointer rests on it.</summary>
    public string Tip { get; set; } = "";

    public Action? Click { get; set; }

    /// <summary>Looks pressed without being so: the open tab, the chosen option.</summary>
    public bool Pushed
    {
        get => pushed;
        set
        {
            pushed = value;
            Refresh();
        }
    }

    public void Refresh() => ShowState(State, atOnce: true);

    public void PointerClick(PointerEvent e)
    {
        if (e.Button != 0 || !Usable) return;
        Volumes.ButtonSound();
        Click?.Invoke();
    }

    public override void PointerEnter(PointerEvent e)
    {
        base.PointerEnter(e);
        LegacyTip.Show(this);
    }

    public override void PointerExit(PointerEvent e)
    {
        base.PointerExit(e);
        LegacyTip.Hide(this);
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        LegacyTip.Hide(this);
    }

    protected override void ShowState(ControlState state, bool atOnce)
    {
        var over = state is ControlState.Highlighted or ControlState.Pressed;
        var pressed = pushed || state == ControlState.Pressed ? Press : null;
        // Without a picture at rest there is nothing to see, but the pointer still meets the button.
        var seen = pressed != null || Basic != null;
        Image.Uv = pressed ?? (over ? Over : null) ?? Basic ?? default;
        Image.Color = !seen ? Color.Clear : state == ControlState.Disabled ? lockedPicture : Tint;
        if (Label != null) Label.Color = state == ControlState.Disabled ? lockedCaption : pushed || over ? Hot : Normal;
    }
}
