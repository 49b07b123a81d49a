/*
 * Tests how the packs of a map are mounted, read, shared between loaders and released. Each test
 * publishes packs through ContentWorld, points Content at the folder or at a local server, and
 * drives the MountMap coroutine either to its end with Run or step by step with CoStepper. The
 * mounted packs and counters are static state of Content, so the world has to be disposed after
 * each test.
 */
using VQ.Engine;
using static VQ.Data.Tests.ContentWorld;

namespace VQ.Data.Tests;

public sealed class ContentMapTests : IDisposable
{
    /// <summary>
    /// xUnit creates the class anew for each test, so each one gets its own folders and its own
    /// reset of Content.
    /// </summary>
    private readonly ContentWorld world = new();

    public void Dispose() => world.Dispose();

    [Fact]
    public void A_map_is_mounted_with_its_textures_and_read_in_place()
    {
        // Map 5 has block textures for the variant dxt; map 6 has only the png pack, to show the
        // fallback.
        world.Add("maps/5/map.pack", ContentFiles.Pack(("map.json", "map"u8.ToArray()), ("sub/walk.bin", [1])))
            .Add("maps/5/tex.dxt.pack", ContentFiles.Pack(("wall.vtex", "blocks"u8.ToArray()), ("tiles.json", "tiles"u8.ToArray())))
            .Add("maps/6/map.pack", ContentFiles.Pack()).Add("maps/6/tex.png.pack", ContentFiles.Pack(("wall.jpg", "pixels"u8.ToArray())))
            .Publish();
        Run(Content.UseDirectory(world.Folder, "dxt"));
        Assert.True(Content.HasMap(5));
        Assert.False(Content.HasMap(7));

        var progress = new List<(long, long)>();
        Run(Content.MountMap(5, (done, total) => progress.Add((done, total)), Assert.Fail));
        Assert.All(progress, p => Assert.True(p.Item1 <= p.Item2));
        Assert.Equal(progress[^1].Item2, progress[^1].Item1);
        // The two byte counters describe a running mount only and are back at 0 after it.
        Assert.Equal((2, 0, 0), (Content.MountedPacks, Content.MountBytesDone, Content.MountBytesTotal));

        ArraySegment<byte> a = default, b = default;
        Run(Content.ReadSegment("maps/5/map.json", s => a = s));
        Run(Content.ReadSegment("maps/005/sub/walk.bin", s => b = s));
        // Both segments point into the one buffer of the pack, so reading copies nothing. The path
        // maps/005 leads to map 5 as well.
        Assert.Same(a.Array, b.Array);
        // A request for wall.PNG is served by wall.vtex: neither the extension nor its case has to
        // match.
        Assert.Equal(("map", "blocks", "tiles", null),
            (Read("maps/5/map.json"), Read("maps/5/wall.PNG"), Read("maps/5/tiles.json"), Read("maps/5/none.png")));
        Assert.Equal("pixels", Read("maps/6/wall.jpg"));     // this map has plain images only

        Content.ReleaseMap(5);
        // Map 6 was never passed to MountMap; reading its image mounted the one pack that remains.
        Assert.Equal(1, Content.MountedPacks);
    }

    [Theory]
    [InlineData(false, "maps/5/tex.png.pack: not in the manifest")]
    [InlineData(true, "maps/5/tex.png.pack: not a VQPK pack")]
    public void A_map_that_can_not_be_mounted_leaves_nothing_behind(bool damaged, string why)
    {
        world.Add("maps/5/map.pack", ContentFiles.Pack());
        // The manifest lists the hash of these very bytes, so the refusal has to come from the
        // pack parser.
        if (damaged) world.Add("maps/5/tex.png.pack", new byte[99]);
        world.Publish();
        Run(Content.UseDirectory(world.Folder, "png"));
        var failures = new List<string>();
        Run(Content.MountMap(5, null, failures.Add));
        Assert.Equal([why], failures);
        // The sound map.pack must go as well: a map is mounted with both packs or not at all.
        Assert.Equal(0, Content.MountedPacks);
    }

    [Fact]
    public void Two_loaders_share_one_fetch_and_survive_each_others_end()
    {
        using var server = new ContentServer(world.Folder);
        world.Add("maps/5/map.pack", ContentFiles.Pack(("a", [1]))).Add("maps/5/tex.png.pack", ContentFiles.Pack()).Publish();
        Run(Content.UseHttp(server.Address, world.Cache, "png"));
        using (var left = new CoStepper(Content.MountMap(5, null, Assert.Fail)))
        {
            left.Step();
            using var other = new CoStepper(Content.MountMap(5, null, Assert.Fail));
            other.Step();
            // The loader that stepped first is dropped in the middle of the work, and the other
            // one must still reach its end.
            left.Dispose();
            while (other.Step()) Thread.Sleep(1);
        }
        Assert.Equal(2, Content.MountedPacks);
        Assert.Equal("\u0001", Read("maps/5/a"));

        server.Asked.Clear();
        Content.ReleaseMap(5);
        // Both loaders want the same two packs, which must make two requests, not four. The loop
        // below uses | instead of || so that both advance in each turn.
        var both = new[] { new CoStepper(Content.MountMap(5, null, Assert.Fail)), new CoStepper(Content.MountMap(5, null, Assert.Fail)) };
        var requests = Content.Stats.Requests;
        while (both[0].Step() | both[1].Step()) Thread.Sleep(1);
        Assert.Equal(2, Content.Stats.Requests - requests);
    }
}
