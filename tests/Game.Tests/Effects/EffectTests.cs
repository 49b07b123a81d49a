/*
 * Checks effects at their edges: the validation of a binary aura clip, the path of the check-in
 * orb, the refusal of a wrongly sized wing atlas, and the timing of lightning. The expected values
 * are worked out from sizes and cycle lengths, so a change to either shows here.
 */
using System.Runtime.InteropServices;
using VQ.Engine.Tests;

namespace VQ.Game.Tests.Effects;

public sealed class EffectTests : SceneTest
{
    [Theory]
    [InlineData(2, 3, 2, 0, true)]
    [InlineData(2, 3, 2, 1, false)]
    [InlineData(2, 3, 2, -1, false)]
    [InlineData(2, 3, 3, 0, false)]                 // an index beyond the vertices
    [InlineData(0x10000002, 3, 2, 0, false)]        // in 32 bits its length would be the same
    public void A_Deva_clip_must_agree_with_its_counts(int frames, int vertices, ushort lastIndex, int extra, bool taken)
    {
        // Twelve bytes of counts, three indices, then 16 bytes for each vertex of each frame: 16 *
        // 3 * 2 = 96. With 0x10000002 frames the product is 3 * 2^32 + 96, which 32 bits would cut
        // down to the same 96.
        byte[] file =
        [
            .. MemoryMarshal.AsBytes<int>([frames, vertices, 3]),
            .. MemoryMarshal.AsBytes<ushort>([0, 1, lastIndex]),
            .. new byte[16 * 3 * 2 + extra],
        ];
        var fault = Record.Exception(() => new DevaClip(file));
        Assert.Equal(taken ? null : "Invalid Deva aura clip", fault?.Message);
    }

    [Theory]
    [InlineData(0, 2, -2)]
    [InlineData(0.7, 52, -2)]
    [InlineData(1.4, 62, -42)]
    [InlineData(2.8 * 1e6 + 2.52, 2, -22)]
    public void The_orb_runs_clockwise_just_inside_its_tile(double time, float x, float y)
    {
        var tile = Box(Page(), "tile", 0, 0, 64, 44);
        var orb = CheckInOrb.Attach(tile);
        orb.Draw(time);
        // The path lies 2 inside the 64 by 44 tile, so it is 60 by 40 and 200 around, run in 2.8
        // seconds. At 0.7 the orb has gone 50 along the top, to x = 52. At 2.52 it has gone 180,
        // which is 20 up the left side. The million cycles before that would be too coarse in a
        // float.
        Assert.Equal(0, Vector2.Distance(new Vector2(x, y), orb.Rt.Anchored), 0.01f);
        Assert.Same(orb.Node, tile.Children[^1]);
        Assert.Null(UiEvents.HitTest(orb.Rt.ScreenRect.Center));
    }

    [Fact]
    [LogsErrors("Missing or incorrectly sized violet wing atlas")]
    public void A_wing_atlas_of_another_size_is_refused()
    {
        using var atlas = new Texture2D(1504, 879, readable: true);
        var wings = new Node("wings").Add<VioletTempestWings>();
        wings.WingTexture = atlas;
        Frames();
        Assert.False(wings.Enabled);
        Assert.Empty(wings.Node.Children);
    }

    /// <summary>
    /// Reach is 10 on both sides of 0.36 but -1 there, and this gap is what parts the two flashes.
    /// A phase below zero gives -1 too.
    /// </summary>
    [Theory]
    [InlineData(0, 1)]
    [InlineData(0.31, 10)]
    [InlineData(0.36, -1)]
    [InlineData(0.37, 10)]
    [InlineData(-0.072, -1)]
    public void Lightning_flashes_twice_a_cycle(double phase, int reach) => Assert.Equal(reach, FeatherStrike.Reach(phase));
}
