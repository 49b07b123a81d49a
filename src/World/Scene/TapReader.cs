namespace VQ.World;

/// <summary>Tells a tap of one finger from a drag and a pinch.</summary>
public sealed class TapReader
{
    private const double LongestTap = 0.5;          // seconds

    private int finger = -1;
    private Vector2 start;
    private double startTime;
    private int startFrame;
    private bool valid;                             // so far it is a tap

    /// <param name="Long">Whether it was a long press.</param>
    public readonly record struct Tap(Vector2 At, bool Long);

    /// <summary>Once a frame. Null until a finger is lifted where it was laid down.</summary>
    /// <param name="only">The only finger on the screen; null when there is none or more than one.</param>
    public Tap? Read(Touch? only)
    {
        if (only is not { } touch)
        {
            Forget();
            return null;
        }
        if (touch.Phase == TouchPhase.Began || touch.Id != finger)
        {
            finger = touch.Id;
            start = touch.Position;
            startTime = Clock.Unscaled;
            startFrame = Clock.Frame;
            valid = touch.Phase == TouchPhase.Began;
            return null;
        }
        if (Vector2.Distance(touch.Position, start) > WorldCamera.TapDistance) valid = false;
        if (touch.Phase is not (TouchPhase.Ended or TouchPhase.Canceled)) return null;
        var tapped = valid && touch.Phase == TouchPhase.Ended;
        Forget();
        // Gone in the very next frame, it was short, however slow that frame.
        var lasted = Clock.Unscaled - startTime >= LongestTap && Clock.Frame > startFrame + 1;
        return tapped ? new(touch.Position, lasted) : null;
    }

    public void Forget()
    {
        finger = -1;
        valid = false;
    }
}
