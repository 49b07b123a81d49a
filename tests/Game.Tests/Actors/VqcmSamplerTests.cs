/*
 * Checks the arithmetic of motion: values between keys, turns, changes of form, and the world
 * matrices and skin that follow from them. The sampler tests use small hand-made keys, the pose
 * tests the Puppet figure. Poses are flat arrays of 16 numbers per node, in the order of the
 * package's nodes.
 */
namespace VQ.Game.Tests.Actors;

public sealed class VqcmSamplerTests
{
    /// <summary>
    /// Uneven gaps, so that counting keys instead of frames would show. Frame 30 is halfway from 20
    /// to 40: 3 + 0.5 * (7 - 3) = 5.
    /// </summary>
    private static readonly int[] frames = [0, 10, 20, 40];
    private static readonly Vector3[] values = [new(0), new(1), new(3), new(7)];

    [Theory]
    [InlineData(-5, 0)]
    [InlineData(0, 0)]
    [InlineData(5, 0.5)]
    [InlineData(10, 1)]
    [InlineData(15, 2)]
    [InlineData(30, 5)]
    [InlineData(40, 7)]
    [InlineData(99, 7)]
    public void A_value_goes_evenly_from_key_to_key_whatever_the_hint(float frame, float expected)
    {
        // Runs from before the first key to past the last: a wrong hint may cost time but must not
        // change the value.
        for (var stale = -1; stale < 6; stale++)
        {
            // A copy, because the call may write to the hint and would upset the loop.
            var hint = stale;
            Assert.True(VqcmSampler.Vec3(frames, values, frame, ref hint, out var value));
            Assert.Equal(new Vector3(expected), value);
        }
    }

    [Fact]
    public void Without_keys_there_is_no_value()
    {
        var hint = 0;
        Assert.False(VqcmSampler.Vec3([], [], 3, ref hint, out _));
        Assert.False(VqcmSampler.Quat([], [], 3, ref hint, out var rot));
        Assert.Equal(Quaternion.Identity, rot);
        // A single key holds for all time, even at frame 3, before its own frame 5.
        Assert.True(VqcmSampler.Vec3([5], [new(2)], 3, ref hint, out var only));
        Assert.Equal(new Vector3(2), only);
    }

    [Theory]
    [InlineData(90, 1)]
    [InlineData(90, -1)]        // the same turn, written the other way
    [InlineData(2, 1)]          // so little that a straight line does
    [InlineData(179, -1)]
    public void A_turn_goes_the_shorter_way_at_an_even_pace(float degrees, float sign)
    {
        // A negated quaternion is the same turn, so the path must not become the long way round.
        var to = About(degrees) * sign;
        for (var t = 0f; t <= 1; t += 0.25f)
        {
            var turn = VqcmSampler.Slerp(Quaternion.Identity, to, t);
            // Either sign of the result will do, hence the absolute value; 1 means the same turn.
            Assert.Equal(1, Math.Abs(Quaternion.Dot(turn, About(degrees * t))), 1e-5);
            Assert.Equal(1, turn.Length(), 1e-5);
        }
    }

    /// <summary>
    /// Forms are not blended. Frame 12 lies between key 1 (frame 10) and key 2 (frame 20) and
    /// already gives the later one; outside the keys the nearest end holds.
    /// </summary>
    [Theory]
    [InlineData(-3, 0)]
    [InlineData(0, 0)]
    [InlineData(12, 2)]
    [InlineData(25, 2)]
    public void Forms_change_at_once(float frame, int key) =>
        Assert.Equal(key, VqcmSampler.MorphKey(new VqcmTrack { Morph = [new(), new() { Frame = 10 }, new() { Frame = 20 }] }, frame));

    [Fact]
    public void At_rest_the_skeleton_and_its_skin_are_as_they_were_bound()
    {
        var package = Puppet.Package();
        var rest = VqcmPose.World(package, null, 0);
        var bound = VqcmPose.BindWorld(package);
        for (var i = 0; i < rest.Length; i++) Assert.Equal(bound[i], rest[i], 1e-6);

        var mesh = package.Meshes[0];
        var skin = new double[mesh.VertexCount * 3];
        VqcmPose.Skin(mesh, rest, skin);
        // The skin is a flat run of x, y, z: i = 7 is the y of vertex 2.
        for (var i = 0; i < skin.Length; i++) Assert.Equal(mesh.Positions[i / 3][i % 3], skin[i], 1e-6);
    }

    [Fact]
    public void A_part_follows_the_nodes_it_shares_or_the_one_it_hangs_on()
    {
        var figure = Puppet.Package();
        var nod = Puppet.Package().GetMotion(Puppet.Nod);
        var world = VqcmPose.World(figure, nod, 10);
        // Without a node to hang on, nodes are matched with the figure's, so the figure as its own
        // part gives the same world.
        Assert.Equal(world, VqcmPose.PartWorld(figure, figure, world, nod, 10, null));
        var hung = VqcmPose.PartWorld(figure, figure, world, nod, 10, Puppet.Head);
        // Numbers 16 to 31 are the head's matrix, as it is node 1.
        Assert.Equal(world[16..32], hung[..16]);        // its root drops its own place for the head's
        Assert.Throws<VqcmException>(() => VqcmPose.PartWorld(figure, figure, world, nod, 10, "Tail"));
    }

    private static Quaternion About(float degrees) => Quaternion.CreateFromAxisAngle(Vector3.UnitX, float.DegreesToRadians(degrees));
}
