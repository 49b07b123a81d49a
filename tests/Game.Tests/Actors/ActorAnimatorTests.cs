/*
 * Checks how an animator moves a model's nodes through time: loops, one-shot motions, fades and
 * the choice of nodes by tracks. xUnit builds a new instance for each test, and its constructor
 * loads a two-node package through an ActorStage. Tests start a motion, pass time with Move, which
 * also poses the nodes, and read X, BoxY and the list of ended motions.
 */
using VQ.SampleContent;

namespace VQ.Game.Tests.Actors;

/// <summary>A box that moves along x: in "go" by 1 m a frame, in "turn back" the other way.</summary>
public sealed class ActorAnimatorTests : IDisposable
{
    private const int Go = 1, Back = 2;
    private const float Frame = 1 / 30f;

    private readonly ActorStage stage = new();
    private readonly ActorModel model;
    private readonly List<int> ended = [];

    public ActorAnimatorTests()
    {
        var file = new VqcmFile();
        // The inner call runs first, so root becomes node 0 and box node 1, as X and BoxY expect.
        file.Node("box", file.Node("root"), new(0, 7, 0));
        file.Motion(new VqcmClip("go", 10).Move("root", 0, default).Move("root", 10, new(10, 0, 0)), Go);
        // Only this motion has a track for box: its single key holds it at 8 instead of its rest
        // height of 7.
        file.Motion(new VqcmClip("back", 4).Move("root", 0, default).Move("root", 4, new(-4, 0, 0)).Move("box", 0, new(0, 8, 0)), Back);
        stage.Files["box.vqcm"] = file.Write();
        model = ActorModel.Create(null, "box", stage.Load("box.vqcm")!);
        model.Animator.MotionEnded += ended.Add;
    }

    private ActorAnimator Animator => model.Animator;

    private float X => model.Nodes[0].Position.X;

    private float BoxY => model.Nodes[1].Position.Y;

    public void Dispose() => stage.Dispose();

    /// <summary>
    /// The way from frame 10 back to 0 takes one frame more, so a round is 11 frames: 10.4 lies on
    /// that way, and 12.4 wraps to 1.4.
    /// </summary>
    [Fact]
    public void A_loop_leads_its_last_frame_into_its_first_and_never_ends()
    {
        Animator.Play(Clip(Go), Go);
        Move(5);
        Assert.Equal(5, X, 1e-4);
        Move(5.4f);
        Assert.Equal(6, X, 1e-4);       // 10 m, 40 % of the way back to 0
        Animator.SmoothLoop = false;
        Move(0);
        Assert.Equal(10, X, 1e-4);
        Move(2);
        Near([1.4, 0], [X, ended.Count]);
    }

    /// <summary>
    /// The motion lasts 5 frames, its last one included. At speed 2, 3.75 frames of time make 7.5,
    /// and the 2.5 left over become the base motion's frame.
    /// </summary>
    [Fact]
    public void A_motion_played_once_returns_to_the_base_motion_and_carries_the_time_over()
    {
        Animator.SetBase(Clip(Go), Go);
        Animator.PlayOneShot(Clip(Back), Back, speed: 2, fade: 0);
        Move(2);
        Assert.Equal(-4, X, 1e-4);
        // The base motion must already be in place when the end is reported.
        Animator.MotionEnded += _ => Assert.Equal(Go, Animator.Motion);
        Move(1.75f);
        Assert.Equal([Back], ended);
        Near([2.5, 1], [Animator.Frame, Animator.Speed]);
        Assert.True(Animator.IsLooping);
    }

    [Theory]
    [InlineData(OneShotEnd.Hold, true)]
    [InlineData(OneShotEnd.ReturnToBase, false)]        // there is nothing to return to
    public void A_motion_that_is_held_stays_on_its_last_frame(OneShotEnd end, bool hasBase)
    {
        if (hasBase) Animator.SetBase(Clip(Go), Go);
        Animator.PlayOneShot(Clip(Back), Back, end);
        Move(30);
        // The second wait shows that the end is reported just once.
        Move(30);
        Assert.Equal((-4f, true, false), (X, Animator.IsFinished, Animator.NeedsEvaluate));
        Assert.Equal([Back], ended);
        // A finished motion starts again from 0, even without asking for a restart.
        Animator.Play(Clip(Back), Back);
        Assert.Equal((0f, true), (Animator.Frame, Animator.IsLooping));
    }

    [Fact]
    public void A_held_motion_that_ended_unseen_is_shown_at_its_end()
    {
        Animator.AlwaysUpdate = true;
        Animator.PlayOneShot(Clip(Back), Back, OneShotEnd.Hold);
        Move(1);
        // Advance passes the end without posing the nodes, so the next game frame still has to
        // evaluate a motion that is already over.
        Animator.Advance(30 * Frame);
        ActorStage.Frames();
        Assert.Equal(-4, X);
    }

    /// <summary>
    /// Without restart the frame stays at 3, while speed and looping come from the new call.
    /// </summary>
    [Fact]
    public void Playing_what_is_playing_goes_on_unless_it_is_to_restart()
    {
        Animator.Play(Clip(Go), Go);
        Move(3);
        Animator.Play(Clip(Go), Go, looping: false, speed: 0.5f);
        Near([3, 0.5], [Animator.Frame, Animator.Speed]);
        Assert.False(Animator.IsLooping);
        Animator.Play(Clip(Go), Go, restart: true);
        Assert.Equal(0, Animator.Frame);
    }

    /// <summary>
    /// The fade is linear from the pose at the switch: after 5 of 10 frames X is halfway from -4 to
    /// 0 and box halfway from 8 to 7. Speed 0 keeps the new motion on frame 0, so only the fade
    /// moves the nodes.
    /// </summary>
    [Fact]
    public void One_motion_fades_into_the_next_and_what_that_leaves_alone_comes_to_rest()
    {
        Animator.Play(Clip(Back), Back);
        Assert.Equal(8, BoxY);          // no fade from the rest pose, which must never be visible
        Move(4);
        Animator.Play(Clip(Go), Go, speed: 0, fade: 10 * Frame);
        Move(5);
        Near([-2, 7.5], [X, BoxY]);
        Move(5);
        Near([0, 7], [X, BoxY]);
        Animator.Play(Clip(Back), Back, fade: 0);
        Move(0);
        Assert.Equal(8, BoxY);
    }

    /// <summary>
    /// Neither the pose a fade starts from nor its progress may be lost when parts change the
    /// model's targets.
    /// </summary>
    [Fact]
    public void Parts_that_come_and_go_leave_the_pose_alone()
    {
        Animator.Play(Clip(Back), Back);
        Move(4);
        var part = model.AddPart(stage.Load()!, null)!;
        Animator.Play(Clip(Go), Go, speed: 0, fade: 10 * Frame);
        Move(5);
        Near([-2, 7.5], [X, BoxY]);
        model.RemovePart(part);
        Move(0);
        Near([-2, 7.5], [X, BoxY]);
    }

    [Fact]
    public void Tracks_choose_nodes_by_name_and_sub_model()
    {
        var file = new VqcmFile();
        file.Node("a");
        file.Node("b");
        file.Node("a", model: 3);
        stage.Files["twins.vqcm"] = file.Write();
        var twins = ActorModel.Create(null, "twins", stage.Load("twins.vqcm")!);
        VqcmTrack Track(ushort only, float x) => new() { Name = "a", Model = only, PosFrames = [0], PosValues = [new(x, 0, 0)] };
        // The first track sets both nodes named a to 1, then the later one sets only that of
        // sub-model 3 to 2.
        twins.Animator.Play(new VqcmAnim { Tracks = [Track(Vqcm.AllModels, 1), Track(3, 2)] }, 1);
        Assert.Equal([1f, 0, 2], twins.Nodes.Select(node => node.Position.X));
        Assert.Same(twins.Nodes[0], twins.FindNode("a"));
    }

    private VqcmAnim? Clip(int motion) => model.Base.Data.GetMotion(motion);

    /// <param name="frames">Number of frames at the motion's own speed.</param>
    private void Move(float frames) => Animator.Tick(frames * Frame, evaluate: true);

    private static void Near(double[] expected, double[] actual)
    {
        for (var i = 0; i < expected.Length; i++) Assert.Equal(expected[i], actual[i], 1e-4);
    }
}
