namespace VQ.World;

/// <summary>Tap or click the ground, and the hero goes there.</summary>
internal sealed class GroundTaps(WorldScene scene)
{
    private const float RepeatSeconds = 0.3f;
    private const double LongestTap = 0.5;          // seconds

    private float held;             // seconds since the button last led him on
    private int finger = -1;
    private Vector2 start;
    private double startTime;
    private bool valid;             // so far it is a tap, and no drag or pinch

    public void Read()
    {
        if (Input.Touches.Count > 0)
        {
            ReadTap();
            return;
        }
        finger = -1;
        if (!Input.MousePresent || !Input.MouseHeld(0)) return;
        held += Clock.UnscaledDelta;
        // Held down, the button leads him after the pointer.
        if (!Input.MouseDown(0) && held <= RepeatSeconds) return;
        held = 0;
        scene.ClickAt(Input.MousePosition);
    }

    private void ReadTap()
    {
        if (Input.Touches.Count > 1)
        {
            valid = false;
            finger = -1;
            return;
        }
        var touch = Input.Touches[0];
        if (touch.Phase == TouchPhase.Began || touch.Id != finger)
        {
            finger = touch.Id;
            start = touch.Position;
            startTime = Clock.Unscaled;
            valid = touch.Phase == TouchPhase.Began;
            return;
        }
        valid &= Vector2.Distance(touch.Position, start) <= WorldCamera.TapDistance;
        if (touch.Phase is not (TouchPhase.Ended or TouchPhase.Canceled)) return;
        if (valid && touch.Phase == TouchPhase.Ended && Clock.Unscaled - startTime < LongestTap) scene.ClickAt(touch.Position);
        valid = false;
        finger = -1;
    }
}
