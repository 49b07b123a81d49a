/*
 * Runs the game's content client against a local server that can be told to fail, and checks what
 * is fetched, retried, cached or replaced. A test adds files to the world, publishes a manifest
 * and starts the client; a further start plays a new launch with the same cache folder. The server
 * notes each path it is asked for, so tests clear that list before the part they measure. Settings
 * such as the clock are static, and the tests change them for their own scenario.
 */
using VQ.Engine;
using static VQ.Data.Tests.ContentWorld;

namespace VQ.Data.Tests;

public sealed class ContentDownloadTests : IDisposable
{
    /// <summary>
    /// 21 bytes long, which the case with the endless answer expects in its message.
    /// </summary>
    private const string Text = "a file of some length";
    private readonly ContentWorld world = new();
    private readonly ContentServer server;

    /// <summary>
    /// The world is made by a field initializer, so its folder is known by now.
    /// </summary>
    public ContentDownloadTests() => server = new(world.Folder);

    public void Dispose()
    {
        // The server serves from the world's folder, so it stops first.
        server.Dispose();
        world.Dispose();
    }

    /// <summary>
    /// The numbers are how many answers are spoilt and how many requests are expected. Two cut
    /// answers leave the third request to succeed; nine wrong ones use up all three tries. A
    /// refusal with 404 or 403 ends it after one request, since asking again wouldn't help.
    /// </summary>
    [Theory]
    [InlineData(ContentFault.Cut, 2, 3, true)]
    [InlineData(ContentFault.WrongBytes, 1, 2, true)]
    [InlineData(ContentFault.Slow, 1, 2, true)]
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
        // Read after the start, so that only the retries for this file are counted.
        var before = Content.Stats.Retries;
        server.Fail("a", fault, times);
        var clock = Clock.Source;
        // The limit for a stall is set anew whenever the time is read. It is short only from the
        // request for the file until the first retry, so a slow test machine can't make the other
        // attempts fail.
        Clock.Source = () =>
        {
            // Only the attempt that the server leaves half-way may be given up.
            var stalls = fault == ContentFault.Slow && Content.Stats.Retries == before && server.Asked.Contains("a");
            Content.StallSeconds = stalls ? 20 : Patience;
            return clock();
        };

        Assert.Equal(arrives ? Text : null, Read("a"));
        Assert.Equal(requests, server.Asked.Count(path => path == "a"));
        // The first request is no retry.
        Assert.Equal(requests - 1, Content.Stats.Retries - before);
        if (!arrives) Assert.Contains(why!, Content.LastError);
        // Only a sound file is kept.
        Assert.Equal(arrives ? 1 : 0, Directory.GetDirectories(world.Cache).Length);
    }

    [Fact]
    public void A_manifest_without_an_end_is_given_up()
    {
        world.Publish();
        // The limit in the message below is 64 MB, 64 * 1024 * 1024 bytes.
        server.Fail("content.json", ContentFault.Endless);
        Assert.Equal(ContentState.Failed, world.Start("-vqcontent", server.Address));
        Assert.Equal("content.json: it is longer than 67108864 bytes", Content.LastError);
    }

    [Theory]
    [InlineData(true, 1)]   // with a new manifest, nothing is tried twice
    [InlineData(false, 3)]  // or before that one is there
    public void A_change_of_the_content_during_play_is_detected(bool published, int requests)
    {
        // The client starts with this manifest. The pack that is added later has another length,
        // which the mounting then reports.
        world.Add("maps/5/map.pack", ContentFiles.Pack()).Add("maps/5/tex.png.pack", ContentFiles.Pack()).Publish("1");
        world.Start("-vqcontent", server.Address, "-vqvariant", "png");
        Run(Content.CheckForUpdate());
        Assert.False(Content.HasChanged(5));

        // Far enough ahead for the next look at the manifest to be due, and 20 units pass for each
        // real second.
        Clock.Source = () => Environment.TickCount64 / 50.0 + 1e6; // some minutes later
        world.Add("maps/5/map.pack", ContentFiles.Pack(("more", [1])));
        if (published) world.Publish("2");
        server.Asked.Clear();
        string? why = null;
        Run(Content.MountMap(5, null, text => why = text));
        Assert.Contains("instead of", why);
        // The map counts as changed either way. With a new manifest one request settles it;
        // without one the wrong length looks like a bad transfer and is tried three times.
        Assert.Equal((true, published, requests),
            (Content.HasChanged(5), Content.Outdated, server.Asked.Count(path => path == "maps/5/map.pack")));
        Assert.Equal(published, Content.HasChanged(6)); // of other maps only the manifest can tell
    }

    [Fact]
    public void A_network_that_answers_everything_with_a_page_of_its_own_is_no_update()
    {
        world.Add("maps/5/map.pack", ContentFiles.Pack()).Add("maps/5/tex.png.pack", ContentFiles.Pack()).Publish();
        world.Start("-vqcontent", server.Address, "-vqvariant", "png");
        // Both the manifest and the pack are now the same foreign page. The pack has the wrong
        // length, but with no readable manifest beside it that is no proof of a change.
        Write(Path.Combine(world.Folder, "content.json"), "<html>"u8.ToArray());
        Write(Path.Combine(world.Folder, "maps/5/map.pack"), "<html>"u8.ToArray());
        Run(Content.MountMap(5, null, _ => { }));
        Assert.False(Content.HasChanged(5));
    }

    [Fact]
    public void An_old_built_in_file_stands_in_for_one_that_can_not_be_had()
    {
        // The built-in copy is made from the old content, before the server's folder gets the new
        // one.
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
        // Nothing has been read yet: files of the group "base" are fetched by the start itself.
        var cached = Assert.Single(world.CachedFiles);
        // Five bytes instead of 21, so the length alone gives it away at the next start.
        File.WriteAllText(cached, Text[..5]);
        world.Start("-vqcontent", server.Address);
        Assert.Equal(Text, File.ReadAllText(cached));
    }

    [Fact]
    public void A_cached_file_that_nobody_can_read_is_tested_and_fetched_again()
    {
        world.Add("db/a.json", """{"data":[["1"]]}"""u8.ToArray(), "base").AddIndexed("i.json", "", "b", "b"u8.ToArray())
            .Add("maps/5/map.pack", ContentFiles.Pack(("map.json", "map"u8.ToArray())), "base")
            .Add("maps/5/tex.png.pack", ContentFiles.Pack(("wall.png", "wall"u8.ToArray())), "base").Publish();
        world.Start("-vqcontent", server.Address, "-vqvariant", "png");
        foreach (var cached in world.CachedFiles)
        {
            var bytes = File.ReadAllBytes(cached);
            // One changed bit keeps the length, so a look at the size finds nothing. In the table
            // it turns "data" into "eata", which is still sound JSON.
            bytes[2] ^= 1;
            File.WriteAllBytes(cached, bytes);
        }

        server.Asked.Clear();
        world.Start("-vqcontent", server.Address, "-vqvariant", "png");
        Assert.True(Content.Exists("b"));
        Run(Content.MountMap(5, null, Assert.Fail));
        Assert.Equal(("map", "wall"), (Read("maps/5/map.json"), Read("maps/5/wall.png")));
        // The index and both packs could not be read and were fetched again. The table is missing
        // from the list, as its damage has not shown.
        Assert.Equal(["content.json", "i.json", "maps/5/map.pack", "maps/5/tex.png.pack"], server.Asked.Order());

        // The damaged file still reads as a table, so the damage went unnoticed. A recheck replaces the file.
        var again = false;
        Run(Content.Recheck("db/a.json", yes => again = yes));
        Assert.True(again);
        Assert.Equal("""{"data":[["1"]]}""", Read("db/a.json"));
        // The file is sound by now, so there is nothing to read again.
        Run(Content.Recheck("db/a.json", yes => again = yes));
        Assert.False(again);
    }

    [Fact]
    public void All_who_have_read_one_damaged_pack_read_it_again_and_only_once()
    {
        world.Add("maps/5/map.pack", ContentFiles.Pack())
            .Add("maps/5/tex.png.pack", ContentFiles.Pack(("wall.png", "wall"u8.ToArray())), "base").Publish();
        world.Start("-vqcontent", server.Address, "-vqvariant", "png");
        // Only the texture pack is in the group "base", so it is the single file in the cache.
        var cached = world.CachedFiles.Single();
        var bytes = File.ReadAllBytes(cached);
        bytes[^1] ^= 1;
        File.WriteAllBytes(cached, bytes);

        ArraySegment<byte> damaged = default, sound = default;
        Run(Content.ReadSegment("maps/5/wall.png", read => damaged = read));
        // Each round stands for a reader that still holds the bytes from before the repair. The
        // first recheck replaces the pack; the later ones must still answer true, because the
        // answer depends on what was read and not only on the file as it is now.
        for (var reader = 0; reader < 4; reader++)
        {
            Assert.True(ReadsAgain(damaged));
            Run(Content.ReadSegment("maps/5/wall.png", read => sound = read));
            Assert.Equal("wall"u8, sound);
        }
        Assert.False(ReadsAgain(sound));

        static bool ReadsAgain(ArraySegment<byte> read)
        {
            var again = false;
            Run(Content.Recheck("maps/5/wall.png", read, yes => again = yes));
            return again;
        }
    }

    [Fact]
    public void A_damaged_built_in_file_gives_way_to_the_servers()
    {
        world.Add("db/a.json", "whole"u8.ToArray(), "base").Publish().Embed("1");
        // As long as the right content, so the size doesn't betray it.
        File.WriteAllText(Path.Combine(AppFolders.PackagedData, "db", "a.json"), "whxle");
        world.Start("-vqcontent", server.Address);
        var read = new List<string>();
        // The callback says whether it can use the file. False for the built-in copy makes the
        // client go on to the server's, and the callback is called a second time.
        Run(Content.ReadFor("db/a.json", file =>
        {
            read.Add(System.Text.Encoding.UTF8.GetString(file!));
            return read[^1] == "whole";
        }));
        Assert.Equal(["whxle", "whole"], read);
    }

    [Fact]
    public void Two_content_servers_share_a_cache_folder_in_peace()
    {
        world.Add("a", "first"u8.ToArray(), "base").Publish("1");
        world.Start("-vqcontent", server.Address);
        // From here on the world adds and publishes in the other server's folder, while the first
        // server keeps its own.
        using var other = new ContentServer(world.Anew("other").Folder);
        world.Add("a", "second"u8.ToArray(), "base").Publish("2");
        world.Start("-vqcontent", other.Address);
        Assert.Equal("second", Read("a"));

        server.Asked.Clear();
        world.Start("-vqcontent", server.Address);
        // Both versions of the file lie in the cache side by side. The first is read from there,
        // so only the manifest is requested.
        Assert.Equal(("first", 2), (Read("a"), world.CachedFiles.Length));
        Assert.Equal(["content.json"], server.Asked);

        // The manifest that was saved last is the first one's: it is no help with the other.
        other.Fail("", ContentFault.Gone);
        Assert.Equal(ContentState.Failed, world.Start("-vqcontent", other.Address));
    }

    [Fact]
    public void Digests_may_stand_in_capitals()
    {
        world.Add("a", "1"u8.ToArray()).Publish();
        var manifest = Path.Combine(world.Folder, "content.json");
        var digest = ContentWork.Sha256Hex("1"u8.ToArray());
        // Only the spelling of the digest changes, so the comparison with the computed one must
        // ignore case.
        File.WriteAllText(manifest, File.ReadAllText(manifest).Replace(digest, digest.ToUpperInvariant()));
        world.Start("-vqcontent", server.Address);
        Assert.Equal("1", Read("a"));
    }

    [Fact]
    public void An_update_never_takes_more_of_the_disk_than_the_cap()
    {
        // Each file is filled with its own number. With equal content they would have equal
        // digests and not count as five files.
        for (var i = 0; i < 5; i++) world.Add($"{i}", [.. Enumerable.Repeat((byte)i, 400_000)], "base");
        world.Publish();
        world.Start("-vqcontent", server.Address, "-vqcachecap", "1");
        // The cap is 1 MB. Two files make 800,000 bytes, a third would make 1,200,000, so the
        // start stops after two.
        Assert.Equal(["0", "1", "content.json"], server.Asked.Order());
        server.Asked.Clear();
        world.Start("-vqcontent", server.Address, "-vqcachecap", "1");
        Assert.Equal(["content.json"], server.Asked); // the rest would push these two out

        // The others are downloaded when they are needed, and replace the files that have been unused for longest.
        foreach (var name in (string[])["2", "3", "4"])
        {
            Assert.Equal(400_000, Read(name)!.Length);
            // Each new file pushes out one old file, so the cache stays at two.
            Assert.Equal(2, world.CachedFiles.Length);
        }
    }
}
