namespace VQ.Game.Flow;

// Once a frame: follow the window's shape, then the keys.
public sealed partial class FrontUiUxel
{
    private int submitFrame = -1;
    private bool focusDue;        // the screen has just come, or has refused something

    /// <summary>Submits the screen's form if Enter was pressed, once for each press even if several callers notice it.</summary>
    internal void SubmitOnEnter()
    {
        if (!Input.EnterDown || overlays.Busy || overlays.Asking || submitFrame == Clock.Frame) return;
        submitFrame = Clock.Frame;
        screen?.Submit();
    }

    private void Tick()
    {
        var reshaped = Root.Refresh();
        stage.Refresh();
        // New pictures wait until the player neither types nor clicks: a rebuild would interrupt both.
        if (reshaped || (Skin.Version != skinVersion && !IsTyping && !Input.MouseHeld(0) && Input.Touches.Count == 0))
        {
            skinVersion = Skin.Version;
            Rebuild();
            if (reshaped) overlays.Rebuild();
        }
        Keys();
    }

    private void Keys()
    {
        // Also in the world, where no screen is shown.
        if (Input.AnyAlt && (Input.Down(Key.Return) || Input.Down(Key.PadEnter))) Window.FullScreen = !Window.FullScreen;
        focusDue |= Input.MouseUp(0); // a click beside the fields has removed their focus
        if (focusDue && !overlays.Asking && !overlays.Busy)
        {
            focusDue = false;
            screen?.FocusFirstEmptyField();
        }
        if (overlays.Asking)
        {
            if (Input.EnterDown) overlays.PressFirst();
            else if (Input.Down(Key.Escape)) overlays.TakeBack();
        }
        else if (overlays.Busy || screen == null) return;
        else if (Input.Down(Key.Tab) && screen.Fields.Count > 0) screen.FocusNext(back: Input.AnyShift);
        else if (Input.EnterDown && !IsTyping) SubmitOnEnter();
        else if (Input.Down(Key.Escape)) screen.Back();
    }
}
