using System.Numerics;
using VQ.World;

namespace VQ.Game.Tests.World;

public sealed class WorldSceneTests
{
    [GpuFact]
    public void A_map_is_entered_and_drawn_the_right_way_round()
    {
        using var world = new MapWorld(window: true).Add(5, new TestMap());
        var scene = world.Enter(5, new Vector3(6000, 0, 6900)).Settle();
        Assert.Null(scene.Error);
        Assert.Equal(scene.Map!.TerrainChunks, scene.Map.TerrainChunksOnTiles);
        var picture = world.Shoot();
        Assert.NotEqual(picture[10, 10], picture[480, 270]);
    }
}
