namespace VQ.World;

// The ground under a point of the screen.
public sealed partial class WorldScene
{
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
}
