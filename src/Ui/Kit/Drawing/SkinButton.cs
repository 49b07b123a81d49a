/*
 * Turns a button's control state into a picture, glow, tint and label opacity. All of it happens
 * in ShowState; the properties only store values, so after changing them call Refresh to show them
 * in the present state.
 */
namespace VQ.UiKit;

/// <summary>A button that shows its states with different pictures instead of tints alone.</summary>
public sealed class SkinButton : Button
{
    private static readonly Color pressedShade = new(0.78f, 0.78f, 0.78f);

    public Sprite? NormalSprite { get; set; }

    public Sprite? DownSprite { get; set; }

    /// <summary>Shown while the pointer is over the button.</summary>
    public Image? Glow { get; set; }

    public Graphic? Label { get; set; }

    public Color Tint { get; set; } = Color.White;

    public void Refresh() => ShowState(State, atOnce: true);

    protected override void ShowState(ControlState state, bool atOnce)
    {
        if (Target is not Image image) return;
        if (NormalSprite != null) image.Sprite = state == ControlState.Pressed && DownSprite != null ? DownSprite : NormalSprite;
        if (Glow != null) Glow.Enabled = state == ControlState.Highlighted && Glow.Sprite != null;
        // A press darkens the tint only where no DownSprite shows it: a white Tint then gives 0.78
        // grey.
        image.Color = state switch
        {
            ControlState.Pressed when DownSprite == null => Tint * pressedShade,
            ControlState.Disabled => Tint.WithAlpha(0.45f),
            _ => Tint,
        };
        if (Label != null) Label.Color = Label.Color.WithAlpha(state == ControlState.Disabled ? 0.4f : 1);
    }
}
