namespace VQ.World;

/// <summary>Sends the hero to the ground that the player taps or clicks.</summary>
internal sealed class GroundTaps(WorldScene scene)
{
    private const float RepeatSeconds = 0.3f;

    private readonly TapReader taps = new();
    private float held; // seconds since the held button last sent the hero to the pointer

    public void Read()
    {
        if (Input.Touches.Count > 0)
        {
            if (taps.Read(Input.Touches.Count == 1 ? Input.Touches[0] : null) is { Long: false } tap) scene.ClickAt(tap.At);
            return;
        }
        taps.Forget();
        if (!Input.MousePresent) return;
        // A quick click is down and up again within one frame. While the button is held, the hero follows the pointer.
        if (!Input.MouseDown(0))
        {
            if (!Input.MouseHeld(0)) return;
            held += Clock.UnscaledDelta;
            if (held <= RepeatSeconds) return;
        }
        held = 0;
        scene.ClickAt(Input.MousePosition);
    }
}
