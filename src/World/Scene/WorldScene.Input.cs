namespace VQ.World;

// Tap or click the ground, and the hero goes there.
public sealed partial class WorldScene
{
    private const float RepeatSeconds = 0.3f;
    private const double LongestTap = 0.5;          // seconds

    private float holdTimer;
    private int tapFinger = -1;
    private Vector2 tapStart;
    private double tapTime;
    private bool tapValid;

    /// <summary>Whether the scene reads taps and clicks itself.</summary>
    public bool InputEnabled { get; set; } = true;

    /// <summary>Sends the hero to the ground under a point of the screen.</summary>
    public void ClickAt(Vector2 screen)
    {
        if (WorldCamera.OnScreen(screen) && ScreenToTerrain(screen, out var hit)) RequestMoveTo(hit);
    }

    /// <summary>The ground under a point of the screen.</summary>
    public bool ScreenToTerrain(Vector2 screen, out Vector3 hitCm)
    {
        hitCm = default;
        return Cam?.Cam is { } camera && RayToGround(camera.ScreenRay(screen), Grid, camera.Far, out hitCm);
    }

    /// <summary>Where a ray of the scene meets the ground.</summary>
    public static bool RayToGround(Ray ray, WalkGrid? grid, float maxMetres, out Vector3 hitCm)
    {
        hitCm = default;
        if (grid == null || !grid.RaycastTerrain(Cm.ToV3(Cm.FromScene(ray.Origin)), Cm.ToV3(ray.Direction), maxMetres * 100, out var hit))
            return false;
        hitCm = Cm.ToVector(hit);
        return true;
    }

    private void ReadInput()
    {
        if (Input.Touches.Count > 0)
        {
            ReadTap();
            return;
        }
        tapFinger = -1;
        if (!Input.MousePresent || !Input.MouseHeld(0)) return;
        holdTimer += Clock.UnscaledDelta;
        // Held down, the button leads him after the pointer.
        if (!Input.MouseDown(0) && holdTimer <= RepeatSeconds) return;
        holdTimer = 0;
        ClickAt(Input.MousePosition);
    }

    private void ReadTap()
    {
        if (Input.Touches.Count > 1)
        {
            tapValid = false;
            tapFinger = -1;
            return;
        }
        var touch = Input.Touches[0];
        if (touch.Phase == TouchPhase.Began || touch.Id != tapFinger)
        {
            tapFinger = touch.Id;
            tapStart = touch.Position;
            tapTime = Clock.Unscaled;
            tapValid = touch.Phase == TouchPhase.Began;
            return;
        }
        tapValid &= Vector2.Distance(touch.Position, tapStart) <= WorldCamera.TapDistance;
        if (touch.Phase is not (TouchPhase.Ended or TouchPhase.Canceled)) return;
        if (tapValid && touch.Phase == TouchPhase.Ended && Clock.Unscaled - tapTime < LongestTap) ClickAt(touch.Position);
        tapValid = false;
        tapFinger = -1;
    }
}
