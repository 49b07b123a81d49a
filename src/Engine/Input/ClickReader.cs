namespace VQ.Engine;

/// <summary>Tells a click of a mouse button from a drag, wherever it happens. It has to be read in every frame.</summary>
public sealed class ClickReader(int button)
{
    private const float DragPixels = 6;

    private float moved = float.MaxValue;   // pixels since the button went down

    /// <returns>The button was let go in this frame, and the mouse has hardly moved since it went down.</returns>
    public bool Read()
    {
        // Its movement, not its place: a locked pointer turns the view without leaving the middle.
        moved = Input.MouseDown(button) ? 0 : moved + Input.MouseDelta.Length();
        if (!Input.MouseUp(button)) return false;
        var clicked = moved <= DragPixels;
        moved = float.MaxValue;
        return clicked;
    }
}
