using System.Numerics;

namespace VQ.Engine.Tests;

public sealed class SceneTests : SceneTest
{
    private static readonly List<string> log = [];

    public SceneTests() => log.Clear();

    private class Noisy : Component
    {
        public string Label = "";

        protected override void OnCreated() => log.Add("created");
        protected override void OnEnabled() => log.Add("enabled");
        protected override void OnStarted() => log.Add("started " + Label);
        protected override void OnFrame() => log.Add("frame " + Label);
        protected override void OnLate() => log.Add("late " + Label);
        protected override void OnDisabled() => log.Add("disabled " + Label);
        protected override void OnDestroyed() => log.Add("destroyed " + Label);
    }

    private sealed class First : Noisy
    {
        public override int LateOrder => -1;
    }

    private sealed class Broken : Component
    {
        protected override void OnFrame() => throw new InvalidOperationException("on purpose");
    }

    [Fact]
    public void A_component_lives_through_its_moments_in_order()
    {
        var node = new Node("a");
        var noisy = node.Add<Noisy>();
        noisy.Label = "a";
        Assert.Equal(["created", "enabled"], log);
        log.Clear();
        Frames();
        Assert.Equal(["started a", "frame a", "late a"], log);
        log.Clear();
        node.Active = false;
        Frames();
        node.Active = true;
        node.Destroy();
        Assert.False(noisy.Alive);
        Assert.Null(node.Get<Noisy>());
        Frames();
        Assert.Equal(["disabled a", "enabled", "disabled a", "destroyed a"], log);
    }

    [Fact]
    public void One_that_fails_disturbs_no_other_and_late_steps_follow_their_numbers()
    {
        new Node("broken").Add<Broken>();
        new Node("b").Add<Noisy>().Label = "b";
        new Node("a").Add<First>().Label = "a";
        log.Clear();
        Frames();
        Assert.Equal(["started b", "frame b", "started a", "frame a", "late a", "late b"], log);
    }

    [Fact]
    public void Places_follow_the_parents_and_a_move_to_another_parent_can_keep_them()
    {
        var ship = new Node("ship") { Position = new Vector3(10, 0, 0), Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.PI / 2), Scale = new Vector3(2) };
        var mast = new Node("mast", ship) { Position = new Vector3(0, 0, 1) };
        // A positive turn about y carries forward to the right.
        Assert.True(Vector3.Distance(new Vector3(12, 0, 0), mast.WorldPosition) < 1e-5f);
        ship.Position += Vector3.UnitY;
        Assert.True(Vector3.Distance(new Vector3(12, 1, 0), mast.WorldPosition) < 1e-5f);
        mast.SetParent(null, keepWorld: true);
        Assert.True(Vector3.Distance(new Vector3(12, 1, 0), mast.WorldPosition) < 1e-5f);
        Assert.Equal(2, mast.Scale.X, 4);
    }
}
