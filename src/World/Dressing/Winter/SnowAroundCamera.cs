namespace VQ.World;

/// <summary>A snowfall that goes with the world camera. Other cameras neither move it nor hide it.</summary>
public abstract class SnowAroundCamera : Component
{
    public void Follow(Camera camera)
    {
        if (camera == WorldScene.I?.Cam?.Cam) Show(camera, falls: !GameOptions.NoSnow);
    }

    /// <param name="falls">False while the player's option hides the snow.</param>
    protected abstract void Show(Camera camera, bool falls);

    protected override void OnEnabled() => Camera.BeforeCull += Follow;

    protected override void OnDisabled() => Camera.BeforeCull -= Follow;
}
