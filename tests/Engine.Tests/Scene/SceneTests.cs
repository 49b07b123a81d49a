/*
 * Checks the life of nodes and components: the order of their moments, changes made in the middle
 * of a frame, errors, copies and places in the world. Noisy and its subclasses write each moment
 * to one shared log, and the tests compare it line by line after Frames has run the game loop.
 * Small components such as Builder, Hider and Broken cause the trouble that a test needs.
 */
using System.Numerics;

namespace VQ.Engine.Tests;

public sealed class SceneTests : SceneTest
{
    /// <summary>
    /// Static, so that the nested components can write to it without a reference to the test. It
    /// outlives each test object, which is why the constructor empties it.
    /// </summary>
    private static readonly List<string> log = [];

    public SceneTests() => log.Clear();

    private class Noisy : Component
    {
        public string Label = "";

        /// <summary>
        /// Created and enabled are logged without the label because both run inside Add, before the
        /// caller can set it.
        /// </summary>
        protected override void OnCreated() => log.Add("created");
        protected override void OnEnabled() => log.Add("enabled");
        protected override void OnStarted() => log.Add("started " + Label);
        protected override void OnFrame() => log.Add("frame " + Label);
        protected override void OnLate() => log.Add("late " + Label);
        protected override void OnDisabled() => log.Add("disabled " + Label);
        protected override void OnDestroyed() => log.Add("destroyed " + Label);
    }

    /// <summary>
    /// Runs its late step before a plain Noisy, even when it was added after it.
    /// </summary>
    private sealed class First : Noisy
    {
        public override int LateOrder => -1;
    }

    private sealed class Broken : Component
    {
        protected override void OnFrame() => throw new InvalidOperationException("on purpose");
    }

    private sealed class BrokenTwice : Component
    {
        protected override void OnFrame() => throw new InvalidOperationException("on purpose");
        protected override void OnDestroyed() => throw new InvalidOperationException("on purpose");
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
        // Switching off and on again gives "disabled" and "enabled" but no second "started", and
        // the frame in between logs nothing.
        node.Active = false;
        Frames();
        node.Active = true;
        node.Destroy();
        // Destroying takes effect at once for those who ask: the component is no longer alive and
        // Get does not find it, before another frame has run.
        Assert.False(noisy.Alive);
        Assert.Null(node.Get<Noisy>());
        Frames();
        Assert.Equal(["disabled a", "enabled", "disabled a", "destroyed a"], log);
    }

    [Fact]
    public void Children_created_on_a_destroyed_node_are_destroyed_too()
    {
        var window = new Node("window");
        window.Destroy();
        // The parent is already destroyed but no frame has passed. The child still gets one full
        // frame and is then taken down, so the second frame adds no "frame late".
        new Node("late", window).Add<Noisy>().Label = "late";
        Frames(2);
        Assert.Equal(["created", "enabled", "started late", "frame late", "late late", "disabled late", "destroyed late"], log);
    }

    private sealed class Builder : Component
    {
        public override int LateOrder => 1;

        /// <summary>
        /// Adds a component whose late order, -1, comes before the step now running. GetOrAdd keeps
        /// later frames from adding more.
        /// </summary>
        protected override void OnLate() => Node.GetOrAdd<First>();
    }

    [Fact]
    public void A_late_step_that_creates_another_changes_nothing_in_its_own_frame()
    {
        var node = new Node("a");
        node.Add<Builder>();
        node.Add<Noisy>();
        new Node("b").Add<Last>().Label = "b";
        Frames();
        // Only the Noisy on node a and the Last on node b count here. The new First has to wait
        // for the next frame, where it makes the third line.
        Assert.Equal(2, log.Count(line => line.StartsWith("late")));
        log.Clear();
        Frames();
        Assert.Equal(["late ", "late ", "late b"], log.Where(line => line.StartsWith("late")));
    }

    private sealed class Last : Noisy
    {
        public override int LateOrder => 2;
    }

    private sealed class Hider : Component
    {
        protected override void OnEnabled() => Node.Active = false;
    }

    [Fact]
    public void A_component_that_hides_its_node_when_enabled_hides_the_children()
    {
        // The node starts inactive so that Hider is not enabled when it is added. It is enabled by
        // the activation below, and switches the node off while that is still under way.
        var node = new Node("a") { Active = false };
        node.Add<Hider>();
        var child = new Node("b", node);
        node.Active = true;
        Assert.False(child.ActiveInHierarchy);
    }

    [Fact]
    public void A_copy_looks_the_same_in_another_place()
    {
        var tree = new Node("tree") { Position = new Vector3(1, 0, 0), Scale = new Vector3(2) };
        var lamp = new Node("lamp", tree) { Position = new Vector3(0, 3, 0), Active = false };
        lamp.Add<PointLight>().Range = 7;
        tree.Add<MeshRenderer>().Materials = [null, null];
        lamp.Add<Noisy>();
        var town = new Node("town") { Position = new Vector3(0, 0, 10) };

        var copy = tree.Copy(town);
        // The lamp's offset (0, 3, 0) is doubled by the tree's scale to (0, 6, 0). The tree's (1,
        // 0, 0) and the town's (0, 0, 10) are then added.
        Assert.Equal(new Vector3(1, 6, 10), copy.Find("lamp")!.WorldPosition);
        Assert.False(copy.Find("lamp")!.Active);
        Assert.Equal(7, copy.Find("lamp")!.Get<PointLight>()!.Range);
        // The copy needs its own array, or a change of material on one tree would show on the
        // other.
        Assert.NotSame(tree.Get<MeshRenderer>()!.Materials, copy.Get<MeshRenderer>()!.Materials);
        Assert.Null(copy.Find("lamp")!.Get<Noisy>());
    }

    [Fact]
    [LogsErrors("on purpose")]
    public void A_failing_component_stops_no_other_and_late_steps_run_in_order()
    {
        new Node("broken").Add<Broken>();
        new Node("b").Add<Noisy>().Label = "b";
        new Node("a").Add<First>().Label = "a";
        // Drops the lines from creating the components. Started and frame then follow the order of
        // creation, b before a, while late follows LateOrder and puts a first.
        log.Clear();
        Frames();
        Assert.Equal(["started b", "frame b", "started a", "frame a", "late a", "late b"], log);
    }

    [Fact]
    [LogsErrors("BrokenTwice")]
    public void An_error_of_every_frame_is_logged_every_five_seconds_and_hides_no_other()
    {
        List<string> errors = [];
        void Hear(LogLevel level, string text) => errors.Add(text);
        // The event is static, so the handler has to be removed in the finally block, or it would
        // go on hearing the errors of later tests.
        Log.Written += Hear;
        try
        {
            var node = new Node("a");
            node.Add<BrokenTwice>();
            Frames(260); // 5.2 seconds
            node.Destroy();
            Frames();
        }
        finally
        {
            Log.Written -= Hear;
        }
        // The first failing frame is logged, and once more after five seconds; the 5.2 seconds
        // leave no room for a third. The error in OnDestroyed has the same message and comes soon
        // after, yet must be logged as well. The second word of each line names the moment.
        Assert.Equal(["Frame", "Frame", "Destroyed"], errors.Select(static text => text.Split(' ')[1]));
    }

    [Fact]
    public void Places_follow_the_parents_and_a_move_to_another_parent_can_keep_them()
    {
        var ship = new Node("ship")
        {
            Position = new Vector3(10, 0, 0),
            Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.PI / 2),
            Scale = new Vector3(2),
        };
        // The quarter turn carries (0, 0, 1) to (1, 0, 0), the scale doubles it, and the ship's 10
        // makes 12.
        var mast = new Node("mast", ship) { Position = new Vector3(0, 0, 1) };
        // A positive turn about y carries forward to the right.
        Assert.True(Vector3.Distance(new Vector3(12, 0, 0), mast.WorldPosition) < 1e-5f);
        ship.Position += Vector3.UnitY;
        Assert.True(Vector3.Distance(new Vector3(12, 1, 0), mast.WorldPosition) < 1e-5f);
        mast.SetParent(null, keepWorld: true);
        Assert.True(Vector3.Distance(new Vector3(12, 1, 0), mast.WorldPosition) < 1e-5f);
        // Without a parent the mast must carry the ship's scale of 2 itself to keep its size.
        Assert.Equal(2, mast.Scale.X, 4);
    }
}
