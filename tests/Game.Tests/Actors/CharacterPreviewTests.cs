/*
 * Tests CharacterPreview, which puts an avatar and a camera of its own into the scene: how the
 * figure is dressed, where it lands on the screen, how wide the view is and how it turns. Show has
 * to come first, as it brings up the figure that SetStage and SetViewport then arrange. Screen
 * size, TurnDeg and the item table are static, so the constructor sets them for a test, and
 * Dispose puts the angle back.
 */
namespace VQ.Game.Tests.Actors;

public sealed class CharacterPreviewTests : IDisposable
{
    private readonly PlayerStage stage = new();
    private readonly CharacterPreview preview = new();

    public CharacterPreviewTests()
    {
        Screen.Width = 1280;
        Screen.Height = 720;
        CharacterPreview.TurnDeg = 0;
        // Item 1 has part type 2 and model 1, which is BODY02.MOD in the list from People, so
        // wearing it must give body02.
        Db.Store(People.Items((1, 0, 2, 1)));
    }

    private static Camera Camera => Scene.Find("Character Preview/Preview Camera")!.Get<Camera>()!;

    public void Dispose()
    {
        preview.Destroy();
        CharacterPreview.TurnDeg = 0;
        stage.Dispose();
    }

    [Fact]
    public void A_new_look_dresses_the_same_figure_and_only_a_new_gender_needs_another()
    {
        preview.SetViewport(default);
        Assert.Null(Scene.Find("Character Preview"));
        preview.Show(false, 1, 0, [0, 0, 1]);
        var man = preview.Avatar!;
        ActorStage.Until(() => man.Loaded);
        Assert.EndsWith("body02.vqcm", man.PartFile(PlayerPart.Body));
        Assert.EndsWith("hair02.vqcm", man.PartFile(PlayerPart.Hair));
        Assert.True(man.Animator!.AlwaysUpdate);
        // Without gear the body goes back to body01 on the same avatar. Another gender replaces
        // the avatar, and the old one is gone.
        preview.Show(false, 1, 0, null);
        ActorStage.Until(() => man.PartFile(PlayerPart.Body)!.EndsWith("body01.vqcm"));
        Assert.Same(man, preview.Avatar);
        preview.Show(true, 1, 0, null);
        Assert.Equal((false, true), (man.Alive, preview.Avatar!.Woman));

        preview.SetStage(new(0.5f, 0.1f, 0.5f), creating: false);
        Assert.True(preview.Visible);
        // After Clear, SetStage alone must not bring the figure back.
        preview.Clear();
        preview.SetStage(new(0.5f, 0.1f, 0.5f), creating: false);
        Assert.False(preview.Visible);
    }

    [Theory]
    [InlineData(1280, 720, 0.6f, 0.15f, 0.552f, 1.42f)]
    [InlineData(720, 1280, 0.5f, 0.512f, 0.4375f, 1.75f)]       // the head is not cut off
    public void The_figure_stands_where_the_screen_wants_it(int width, int height, float x, float y, float tall, float fills)
    {
        (Screen.Width, Screen.Height) = (width, height);
        preview.Show(false, 0, 0, null);
        preview.SetStage(new(x, y, tall), creating: true);
        var root = Scene.Find("Character Preview")!;
        // The height fills, in metres, must cover the fraction tall of the screen, whose y grows
        // upwards. In the first case the feet are at 0.15 * 720 = 108 and the point 1.42 m up is
        // at 0.702 * 720 = 505, give or take 3 % of the height.
        Vector3 feet = Camera.ToScreen(root.WorldPosition), head = Camera.ToScreen(root.WorldPosition + new Vector3(0, fills, 0));
        Assert.Equal(x * width, feet.X, 1);
        Assert.Equal(y * height, feet.Y, 1);
        Assert.Equal((y + tall) * height, head.Y, 0.03 * height);
        Assert.True(Camera.ToScreen(root.WorldPosition + new Vector3(0, 1.9f, 0)).Y < height);
    }

    [Theory]
    [InlineData(0.3f, 0.9f, 30)]
    [InlineData(0.5f, 0.5f, 26)]
    public void In_a_narrow_frame_the_figure_is_seen_from_farther_away(float width, float height, float view)
    {
        preview.Show(false, 0, 0, null);
        // 0.3 by 0.9 of 1280 x 720 is 384 x 648, taller than wide, and opens the view to 30. The
        // other frame, 640 x 360, has 26.
        preview.SetViewport(new Rect(0.1f, 0.1f, width, height));
        Assert.Equal((view, CameraClear.Color), (Camera.FieldOfView, Camera.Clear));
    }

    [Fact]
    public void A_figure_in_the_making_turns_smoothly_the_short_way_round()
    {
        preview.Show(false, 0, 0, null);
        var picture = preview.CreateHeadshot();
        Assert.Same(picture, preview.CreateHeadshot());
        var before = Angle(creating: true);
        // 350 is the same direction as -10, so the first step must be a small negative one and not
        // the start of a long way up through 180.
        CharacterPreview.TurnDeg = 350;
        ActorStage.Frames();
        Assert.InRange(GameAngle.Turn(before, Angle(creating: true)), -9, -0.5f);
        for (var i = 0; i < 50; i++)
        {
            ActorStage.Frames();
            Angle(creating: true);
        }
        // With creating false the target angle is taken at once, so the eased angle has to be read
        // first.
        Assert.Equal(0, GameAngle.Turn(Angle(creating: true), Angle(creating: false)), 0.1f);

        float Angle(bool creating)
        {
            preview.SetStage(new(0.5f, 0.1f, 0.5f), creating);
            return preview.Avatar!.AngleDeg;
        }
    }
}
