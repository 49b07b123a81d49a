using static VQ.Data.Tests.ContentWorld;

namespace VQ.Data.Tests;

public sealed class ContentDownloadTests : IDisposable
{
    private const string Text = "a file of some length";
    private readonly ContentWorld world = new();
    private readonly ContentServer server;

    public ContentDownloadTests() => server = new(world.Folder);

    public void Dispose()
    {
        server.Dispose();
        world.Dispose();
    }

    [Theory]
    [InlineData(ContentFault.Cut, 2, 3, true)]
    [InlineData(ContentFault.WrongBytes, 1, 2, true)]
    [InlineData(ContentFault.Slow, 1, 2, true, "no data for 20 s")]
    [InlineData(ContentFault.WrongBytes, 9, 3, false, "sha256 mismatch")]
    [InlineData(ContentFault.Endless, 9, 3, false, "instead of 21")]
    [InlineData(ContentFault.Missing, 9, 1, false, "HTTP 404 Not Found")]
    [InlineData(ContentFault.Forbidden, 9, 1, false, "HTTP 403 Forbidden")]
    [InlineData(ContentFault.EndlessRefusal, 9, 1, false, "HTTP 404 Not Found")]
    public void A_fault_is_tried_again_unless_the_file_is_gone(ContentFault fault, int times, int requests,
        bool arrives, string? why = null)
    {
        world.Add("a", System.Text.Encoding.UTF8.GetBytes(Text)).Publish();
        Assert.Equal(ContentState.Ready, world.Start("-vqcontent", server.Address));
        var before = Content.Stats.Retries;
        server.Fail("a", fault, times);

        Assert.Equal(arrives ? Text : null, Read("a"));
        Assert.Equal(requests, server.Asked.Count(path => path == "a"));
        Assert.Equal(requests - 1, Content.Stats.Retries - before);
        if (!arrives) Assert.Contains(why!, Content.LastError);
        // Only a sound file is kept.
        Assert.Equal(arrives ? 1 : 0, Directory.GetDirectories(world.Cache).Length);
    }

    [Fact]
    public void A_manifest_without_an_end_is_given_up()
    {
        world.Publish();
        server.Fail("content.json", ContentFault.Endless);
        Assert.Equal(ContentState.Failed, world.Start("-vqcontent", server.Address));
        Assert.Equal("content.json: it is longer than 67108864 bytes", Content.LastError);
    }

    [Fact]
    public void An_old_built_in_file_stands_in_for_one_that_can_not_be_had()
    {
        world.Add("db/a.json", "old"u8.ToArray(), "base").Embed("1");
        world.Add("db/a.json", "new"u8.ToArray(), "base").Publish("2");
        server.Fail("db/a.json", ContentFault.WrongBytes);
        Assert.Equal(ContentState.Ready, world.Start("-vqcontent", server.Address));
        Assert.Equal("old", Read("db/a.json"));
        Assert.Contains("[VQ] content: db/a.json could not be updated (sha256 mismatch); using the built-in copy", world.Warnings);

        server.Fail("db/a.json", ContentFault.None);
        Assert.Equal("new", Read("db/a.json"));
    }

    [Fact]
    public void A_torn_cache_file_is_fetched_again()
    {
        world.Add("a", System.Text.Encoding.UTF8.GetBytes(Text), "base").Publish();
        world.Start("-vqcontent", server.Address);
        var cached = Assert.Single(Directory.GetFiles(Assert.Single(Directory.GetDirectories(world.Cache))));
        File.WriteAllText(cached, Text[..5]);
        world.Start("-vqcontent", server.Address);
        Assert.Equal(Text, File.ReadAllText(cached));
    }
}
