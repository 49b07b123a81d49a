using System.Numerics;
using VQ.SampleContent;

namespace VQ.Game.Tests.World;

public sealed class SightLineTests
{
    [Theory]
    [InlineData(3e5f)]
    [InlineData(1e12f)]
    [InlineData(-1e30f)]
    [InlineData(float.PositiveInfinity)]
    public async Task What_stands_very_far_off_holds_nobody_up(float metres)
    {
        var obstacles = new Obstacles();
        await Task.Run(() => obstacles.Add(new Vector3(metres, 0, metres), 1, 1, height: 3)).WaitAsync(TimeSpan.FromSeconds(20));
        Assert.Equal(0, obstacles.At(Vector3.Zero));
    }

    [GpuFact]
    public void A_wall_before_the_hero_is_gone_as_a_whole_and_stands_there_again_when_he_is_seen()
    {
        var map = new TestMap();
        map.Geometry.Meshes = [TestShapes.Block(500, 450, 60, 0)];
        map.Geometry.Instances = [TestMap.Instance(0, 6000, 5600)];
        var bare = new TestMap();
        bare.Geometry.Instances = [];
        using var world = new MapWorld(window: true).Add(5, map).Add(55, bare);

        float Difference(float yaw)
        {
            var pictures = new[] { 5, 55 }.Select(number =>
            {
                var scene = world.Enter(number, new Vector3(6000, 0, 6000)).Settle();
                scene.Cam!.AngleY = yaw;
                MapWorld.Frames(40);
                return world.Shoot($"wall_{number}_{yaw}");
            }).ToArray();
            var changed = 0;
            for (var x = 0; x < pictures[0].Width; x += 4)
                for (var y = 0; y < pictures[0].Height; y += 4)
                    if (MathF.Abs(pictures[0][x, y].G - pictures[1][x, y].G) > 0.03f) changed++;
            return changed * 16f / (pictures[0].Width * pictures[0].Height);
        }

        Assert.True(Difference(yaw: 0) < 0.001f, "something of the wall is left");
        Assert.True(Difference(yaw: 180) > 0.03f, "the wall behind the hero is gone too");
    }
}
