namespace VQ.Game.Sync;

// The view, for those who have buttons for it.
public sealed partial class WorldSync
{
    public bool FollowView => scene?.Cam?.FollowView == true;

    public float CameraDistanceCm => scene?.Cam?.DistanceCm ?? 0;

    public void ToggleFollowView()
    {
        if (scene?.Cam is { } camera) camera.FollowView = !camera.FollowView;
    }

    public void RotateCamera(float x, float y) => scene?.Cam?.MouseRotate(x, y);
}
