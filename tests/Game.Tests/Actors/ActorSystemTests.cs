/*
 * Checks how the actor system steps its animators, and how a single actor passes from capsule to
 * model, to failure or to a name label. The tests put models or actors on an ActorStage, move time
 * on with ActorSystem.Step or the stage's frames, and then read counters, nodes and warnings. The
 * actor system, the label list and the scene are reached through static members, so a test builds
 * a stage for itself and disposes of it afterwards. Someone is a minimal actor whose load can be
 * told to succeed or to fail.
 */
using System.Collections;

namespace VQ.Game.Tests.Actors;

public sealed class ActorSystemTests : IDisposable
{
    private readonly ActorStage stage = new();

    public void Dispose() => stage.Dispose();

    /// <summary>
    /// Steps eight times by 1/30 s. At 17.9 m the pose is worked out in all eight steps, at 18 m in
    /// half of them (4) and at 35 m in a quarter (2). The clock still has to reach frame 8, since a
    /// skipped pose must not lose its time.
    /// </summary>
    [Theory]
    [InlineData(17.9f, 8)]
    [InlineData(18, 4)]
    [InlineData(35, 2)]
    public void Far_actors_are_posed_less_often_but_keep_time(float metres, int posed)
    {
        var model = stage.Model(new(0, 0, metres));
        var system = ActorSystem.I!;
        // With culling on, an unseen model is skipped altogether, as the next test shows, and the
        // count would stay at 0.
        system.CullInvisible = false;
        model.Animator.Play(model.Base.Data.GetMotion(Puppet.Walk), Puppet.Walk);
        var count = 0;
        for (var frame = 0; frame < 8; frame++)
        {
            system.Step(1 / 30f, frame);
            count += system.Evaluated;
        }
        Assert.Equal(posed, count);
        Assert.Equal(8, model.Animator.Frame, 1e-3);
    }

    [Fact]
    public void An_unseen_actor_is_animated_only_with_AlwaysUpdate()
    {
        var model = stage.Model();
        var system = ActorSystem.I!;
        model.Animator.Play(model.Base.Data.GetMotion(Puppet.Walk), Puppet.Walk);
        system.Step(1 / 30f, 0);
        Assert.Equal((0, 1), (system.Evaluated, system.SkippedInvisible));
        model.Animator.AlwaysUpdate = true;
        system.Step(1 / 30f, 1);
        Assert.Equal((1, 0), (system.Evaluated, system.SkippedInvisible));
    }

    [Fact]
    public void The_other_actors_still_move_when_some_are_removed_in_the_middle_of_a_step()
    {
        var models = Enumerable.Range(0, 3).Select(_ => stage.Model()).ToArray();
        foreach (var model in models) model.Animator.PlayOneShot(model.Base.Data.GetMotion(Puppet.Walk), Puppet.Walk);
        // The handler runs inside Step and releases both a neighbour and its own model, so the set
        // of animators shrinks during the step. The third model must still reach the end of its
        // walk.
        models[1].Animator.MotionEnded += _ =>
        {
            models[0].Release();
            models[1].Release();
        };
        ActorSystem.I!.Step(1, 0);
        Assert.Equal((1, true), (ActorSystem.I.Animators, models[2].Animator.IsFinished));
    }

    [Fact, LogsErrors("no such thing")]
    public void An_actor_whose_motion_fails_stops_no_other()
    {
        var (faulty, other) = (stage.Model(), stage.Model());
        foreach (var model in (ActorModel[])[faulty, other])
            model.Animator.PlayOneShot(model.Base.Data.GetMotion(Puppet.Walk), Puppet.Walk);
        // The exception must not get out of Step: the faulty animator loses its clip, one warning
        // is left, and the other walk still comes to its end.
        faulty.Animator.MotionEnded += _ => throw new InvalidOperationException("no such thing");
        ActorSystem.I!.Step(1, 0);
        Assert.Equal((null, true), (faulty.Animator.Clip, other.Animator.IsFinished));
        Assert.Contains("no such thing", Assert.Single(stage.Warnings));
    }

    [Fact]
    public void A_capsule_stands_in_until_the_model_is_there()
    {
        var actor = new Node("someone").Add<Someone>();
        var answers = 0;
        actor.Ready += _ => answers++;
        actor.ShowPlaceholder();
        // Position, angle and scale are set while there is just a capsule, and the scale has to
        // reach the model that is adopted later. Centimetres become metres: (150, 0, -250) gives
        // (1.5, 0, -2.5).
        actor.PositionCm = new(150, 0, -250);
        actor.AngleDeg = 90;
        actor.ModelScale = 2;
        Assert.Equal(new Vector3(1.5f, 0, -2.5f), actor.Node.Position);
        // 90 is toward +x on the map, and whatever faces -z looks there.
        Assert.Equal(0, Vector3.Distance(Vector3.UnitX, Vector3.TransformNormal(-Vector3.UnitZ, actor.Root.World)), 1e-5);
        // The capsule looks along its own +z, unlike the root with its -z, so its node must be
        // half a turn away from the root to face the same way.
        Assert.Equal(0, Vector3.Distance(Vector3.UnitX,
            Vector3.TransformNormal(Vector3.UnitZ, actor.Node.Find("placeholder")!.World)), 1e-5);

        // Load pauses before it adopts the model, which leaves time to hide the capsule and see
        // Shown turn false.
        ActorSystem.Run(actor.Load(stage, null));
        Assert.True(actor.Shown);
        actor.SetPlaceholderVisible(false);
        Assert.False(actor.Shown);
        ActorStage.Until(() => actor.Loaded);
        Assert.True(actor.Shown);
        Assert.Null(actor.Node.Find("placeholder"));
        Assert.Equal((new Vector3(2), true, 1), (actor.Model!.Node.Scale, actor.Model.Visible, answers));
        // A negative scale falls back to 1.
        actor.ModelScale = -3;
        Assert.Equal(1, actor.ModelScale);
    }

    [Fact]
    public void A_failed_model_leaves_the_capsule_and_one_line_in_the_log()
    {
        var actor = new Node("someone").Add<Someone>();
        actor.ShowPlaceholder();
        ActorSystem.Run(actor.Load(stage, "no model"));
        ActorStage.Until(() => actor.Failed);
        Assert.Equal(["[VQ] actor someone failed to load: no model (placeholder kept)"], stage.Warnings);
        Assert.NotNull(actor.Node.Find("placeholder"));
    }

    [Fact]
    public void Names_stand_above_those_who_are_near_enough()
    {
        Boot.Root = null;
        var near = Named("ยามเฝ้าประตู", 10);
        // 121 m is beyond the reach of labels and 10 m within it. The actor with the empty name is
        // near enough but still gets no label.
        var far = Named("far", 121);
        var nameless = Named("", 10);
        ActorStage.Frames(2);
        var shown = Scene.All<Label>().Where(label => label.Node.ActiveInHierarchy).ToList();
        Assert.Equal(["ยามเฝ้าประตู"], shown.Select(label => label.Text));
        Assert.Equal(stage.Camera.ToScreen(new(0, 1.9f, 10)).X, shown[0].Rt.ScreenRect.Center.X, 1);
        near.Node.Destroy();
        ActorStage.Frames(2);
        Assert.DoesNotContain(Scene.All<Label>(), label => label.Node.ActiveInHierarchy);
        // An actor without a visible label stays in the list; destroying its node takes it out.
        Assert.Equal([far, nameless], ActorLabels.Actors);
    }

    private static Someone Named(string name, float z)
    {
        var actor = new Node("someone").Add<Someone>();
        actor.DisplayName = name;
        // Takes metres and hands on centimetres: 121 becomes 12100.
        actor.PositionCm = new(0, 0, z * 100);
        actor.ShowLabel = true;
        return actor;
    }

    private sealed class Someone : ActorBase
    {
        public override void PlayMotion(string name) { }

        public IEnumerator Load(ActorStage stage, string? error)
        {
            // Gives control back once before there is a result, so a test can look at the actor
            // while it is still loading.
            yield return null;
            // With an error no model is adopted, and FinishLoad gets the message instead of null.
            if (error == null) Adopt(ActorModel.Create(Node, "model", stage.Load()!));
            yield return WaitTextures(TextureWaitSeconds);
            FinishLoad(error);
        }
    }
}
