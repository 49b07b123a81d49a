/*
 * Checks where WorldCamera puts its eye and how wheel and touch move it, with the pivot at 1000,
 * 0, 1000 cm. The constructor and Dispose run around each test and clear what outlives a camera:
 * the remembered zoom, the WheelTaken hook, the scene and the input. Tests that set the camera's
 * fields call Recompute before they look, and those that feed input run a frame of GameLoop.
 */
namespace VQ.Game.Tests.World;

public sealed class WorldCameraTests : IDisposable
{
    private readonly WorldCamera camera;

    public WorldCameraTests()
    {
        CleanSlate.Wipe();
        var node = new Node("camera");
        node.Add<Camera>();
        camera = node.Add<WorldCamera>();
        camera.PivotCm = new Vector3(1000, 0, 1000);
        camera.ResetToDefault();
    }

    public void Dispose()
    {
        camera.SetTitanCamera(false, WorldCamera.DefaultDistanceCm);    // the zoom is remembered across cameras
        WorldCamera.WheelTaken = null;
        Scene.Clear();
        Input.Reset();
    }

    [Fact]
    public void The_camera_stands_behind_and_above_its_target()
    {
        camera.AngleY = 90;         // looks toward -x
        camera.Recompute();
        // At the default 1000 cm and 30 degrees the eye is 866 back and 500 up from a point 140
        // above the pivot, so at 1866, 640, 1000.
        Assert.Equal(1000 + 1000 * MathF.Cos(MathF.PI / 6), camera.EyeCm.X, 0.1f);
        Assert.Equal(140 + 500, camera.EyeCm.Y, 0.1f);
        Assert.Equal(1000, camera.EyeCm.Z, 0.1f);
        Assert.Equal(-1, camera.ForwardFlat().X, 0.001f);

        (camera.AngleX, camera.AngleY) = (190, -90);
        camera.Recompute();
        // The yaw wraps into 0 to 360. The pitch of 190 ends at the lower limit because it counts
        // as -170; a plain clamp would stop at the upper one.
        Assert.Equal((-35, 270), (camera.AngleX, camera.AngleY));
    }

    [Theory]
    [InlineData(16 / 9f, 26.2f)]
    [InlineData(4 / 3f, 34.5f)]
    public void The_visible_width_is_the_same_on_any_screen(float aspect, float vertical)
    {
        camera.Cam!.Aspect = aspect;
        camera.Recompute();
        // Half of 26.2 degrees has the tangent 0.233, and half of 34.5 has 0.311; times the aspect
        // both give 0.414, a view about 45 degrees wide.
        Assert.Equal(vertical, camera.Cam.FieldOfView, 0.1f);
    }

    [Fact]
    public void The_ground_pushes_the_camera_in_and_up()
    {
        // A steep slope that begins behind the pivot, toward -z.
        var terrain = new TerrainData { VertsX = 21, VertsZ = 21, FaceSize = 100, Heights = new float[21 * 21], MaxHeight = 2000 };
        // Row 0 is 2100 high and row 7 is at 0, so the slope climbs from z = 700 toward 0.
        // Unhindered, the eye would stand at z = 134 and height 640, deep inside it.
        for (var i = 0; i < terrain.Heights.Length; i++) terrain.Heights[i] = Math.Max(0, 7 - i / 21) * 300;
        camera.Grid = new WalkGrid(new WalkData { Width = 1, Height = 1, CellSize = 2000, Cells = [0] }, terrain);
        camera.Recompute();
        var near = Vector3.Distance(camera.EyeCm, new Vector3(1000, 140, 1000));
        Assert.InRange(near, 200, 700);
        Assert.True(camera.EyeCm.Y >= camera.Grid.HeightAt(camera.EyeCm.X, camera.EyeCm.Z) + 30);

        camera.AngleX = -35;        // from below: the eye would lie under the ground
        camera.AngleY = 180;
        camera.Recompute();
        Assert.Equal(30, camera.EyeCm.Y, 0.1f);
    }

    [Fact]
    public void The_wheel_zooms_unless_something_else_scrolls_and_the_next_map_remembers()
    {
        Input.FeedMouse(new Vector2(100, 100));
        Wheel(-1);
        // One step is 600 cm, so 0.1 is 60.
        Assert.Equal(1600, camera.DistanceCm);
        Wheel(0.1f); // a touch pad sends a step in pieces
        Assert.Equal(1540, camera.DistanceCm, 0.1f);
        Wheel(-0.1f);
        WorldCamera.WheelTaken = () => true;
        Wheel(-1);
        WorldCamera.WheelTaken = null;
        Input.FeedMouse(new Vector2(-100, 100));
        Wheel(-1);
        Assert.Equal(1600, camera.DistanceCm, 0.1f);

        camera.Zoom(100000);
        var next = new Node("next").Add<WorldCamera>();
        next.ResetToDefault();
        Assert.Equal(6600, next.DistanceCm);
    }

    [Fact]
    public void A_finger_on_the_right_half_turns_the_view_and_two_zoom_it()
    {
        Drag(new Vector2(200, 300));
        Assert.Equal(0, camera.AngleY);
        Drag(new Vector2(900, 300));
        // 96 / 160 dots an inch, twice as sensitive, 0.3 degrees a pixel: 40 pixels after the first 5 that may be a tap.
        Assert.Equal(360 - 40 * 1.2f * 0.3f, camera.AngleY, 0.01f);

        Input.FeedTouch(1, TouchPhase.Began, new Vector2(600, 300));
        Input.FeedTouch(2, TouchPhase.Began, new Vector2(700, 300));
        GameLoop.Frame();
        Input.FeedTouch(2, TouchPhase.Moved, new Vector2(710, 300));
        GameLoop.Frame();
        // The fingers part from 100 to 110 pixels, which brings the camera 144 cm closer, to 856.
        Assert.Equal(1000 - 10 * 1.2f * 12, camera.DistanceCm, 0.1f);
    }

    private static void Wheel(float steps)
    {
        Input.FeedWheel(steps);
        GameLoop.Frame();
    }

    private static void Drag(Vector2 from)
    {
        Input.FeedTouch(1, TouchPhase.Began, from);
        GameLoop.Frame();
        Input.FeedTouch(1, TouchPhase.Moved, from + new Vector2(5, 0));
        GameLoop.Frame();
        Input.FeedTouch(1, TouchPhase.Moved, from + new Vector2(45, 0));
        GameLoop.Frame();
        Input.FeedTouch(1, TouchPhase.Ended, from + new Vector2(45, 0));
        GameLoop.Frame();
        GameLoop.Frame();
    }
}
