/*
 * Checks that Camera converts between screen and world consistently, for a viewport that covers
 * only the right half of the screen. The constructor sets the static Screen size and places a
 * camera, and Dispose clears the scene that all tests share.
 */
using System.Numerics;

namespace VQ.Engine.Tests;

public sealed class CameraTests : IDisposable
{
    private readonly Camera camera;

    public CameraTests()
    {
        (Screen.Width, Screen.Height) = (800, 400);
        camera = new Node("camera").Add<Camera>();
        camera.Viewport = new Rect(0.5f, 0, 0.5f, 1);
        camera.Node.Place(new Vector3(5, 2, -3), Quaternion.CreateFromYawPitchRoll(0.4f, 0.2f, 0));
    }

    public void Dispose() => Scene.Clear();

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_ray_through_a_point_of_the_screen_meets_what_is_seen_there(bool orthographic)
    {
        camera.Orthographic = orthographic;
        // The point is 50 pixels from the viewport's left edge, which lies at 400; ignoring the
        // viewport would shift it.
        var ray = camera.ScreenRay(new Vector2(450, 390));
        Assert.Equal(1, ray.Direction.Length(), 4);
        var back = camera.ToScreen(ray.At(20));
        Assert.Equal(450, back.X, 1);
        Assert.Equal(390, back.Y, 1);
        Assert.True(back.Z > 0);
        Assert.True(camera.ToScreen(camera.Node.WorldPosition - camera.Forward).Z < 0);
        Assert.True(camera.Sees(new Bounds(ray.At(20), Vector3.Zero)));
        // Still on the ray, so only its depth can rule it out.
        Assert.False(camera.Sees(new Bounds(ray.At(2000), Vector3.One)));
    }

    [Fact]
    public void Right_is_right_of_forward_and_up_is_up()
    {
        camera.Node.Place(Vector3.Zero, Quaternion.Identity);
        // The viewport's centre is at (600, 200), and y counts upwards.
        Assert.True(camera.ToScreen(new Vector3(1, 0, 5)).X > 600);
        Assert.True(camera.ToScreen(new Vector3(0, 1, 5)).Y > 200);
        camera.Node.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.PI / 2);     // a positive yaw looks along +x
        Assert.Equal(1, camera.Forward.X, 4);
    }
}
