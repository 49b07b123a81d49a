/*
 * Runs the content store through whole program starts: online, offline, with damaged files, during
 * a half-finished upload and in a browser. A test fills a folder through ContentWorld, writes its
 * manifest with Publish, and calls Start, which resets Content and runs its check to the end. It
 * then looks at the static state of Content and reads files by their content path. Order matters,
 * because Publish and Embed take only what was added before them. Static values that ContentWorld
 * does not save, such as Deployment.Current, are put back by the tests themselves.
 */
using System.Text;
using VQ.Engine;
using VQ.Net;
using static VQ.Data.Tests.ContentWorld;

namespace VQ.Data.Tests;

public sealed class ContentStartTests : IDisposable
{
    private readonly ContentWorld world = new();

    public void Dispose() => world.Dispose();

    [Fact]
    public void A_player_updates_online_and_later_plays_offline()
    {
        using var server = new ContentServer(world.Folder);
        // Embed copies the folder as it is now, so it has to run before the new table overwrites
        // the file.
        world.Add("db/a.json", "old table"u8.ToArray(), "base").Embed("1");
        // The second file is stored encrypted under another name, with a space and a Thai letter
        // that must survive the way through a URL.
        world.Add("db/a.json", "new table"u8.ToArray(), "base")
            .Add("db/ตาราง 1.json", ContentCipher.Encrypt("secret"u8.ToArray()), "base", "stored/ก 1");
        // later.bin has no group, so the start must not fetch it; it is only listed.
        world.Add("later.bin", "later"u8.ToArray()).AddIndexed("i.dxt.json", "dxt", "chars/tex.dxt/b.vtex", "b"u8.ToArray())
            .AddIndexed("i.png.json", "png", "c", []).Publish("2");

        Assert.Equal(ContentState.Ready, world.Start("-vqcontent", server.Address, "-vqvariant", "dxt"));
        // The manifest comes first, then the index of the chosen variant, then the files of the
        // group base. Neither i.png.json nor later.bin is asked for.
        Assert.Equal(["content.json", "i.dxt.json", "db/a.json", "stored/ก 1"], server.Asked);
        // The three cached files are the index and the two base files; CachedFiles leaves out the
        // saved manifest.
        Assert.Equal((Content.PatchBytesTotal, 3), (Content.PatchBytesDone, world.CachedFiles.Length));
        Assert.Equal("new table", Read("db/a.json"));
        Assert.Equal("secret", Read("db/ตาราง 1.json"));
        // The file is listed as chars/tex.dxt/b.vtex; the lookup bridges the variant folder, the
        // extension and the case. It was not part of the start and is fetched by this read.
        Assert.Equal("b", Read("chars/tex/b.PNG"));
        Assert.True(Content.Exists("later.bin"));
        Assert.Null(Read("nowhere"));
        Assert.Empty(world.Warnings);

        // Next start: nothing is downloaded twice.
        server.Asked.Clear();
        Assert.Equal(ContentState.Ready, world.Start("-vqcontent", server.Address, "-vqvariant", "dxt"));
        // The manifest is asked for at each online start, since only it can tell whether something
        // has changed.
        Assert.Equal(["content.json"], server.Asked);

        // Without a server the saved manifest and the cache serve; what was never downloaded is missing, not fatal.
        server.Fail("", ContentFault.Gone);
        Assert.Equal(ContentState.Ready, world.Start("-vqcontent", server.Address, "-vqvariant", "dxt"));
        Assert.Equal((true, "saved", "2"), (Content.Offline, Content.OfflineSource, Content.Version));
        Assert.Equal("new table", Read("db/a.json"));
        // Exists said yes for this file above, but that only looked at the manifest; its bytes
        // were never fetched.
        Assert.Null(Read("later.bin"));
        Assert.Contains("offline: saved", Content.Summary());

        // Without a cache the application's own copy does.
        Directory.Delete(world.Cache, recursive: true);
        Assert.Equal(ContentState.Ready, world.Start("-vqcontent", server.Address));
        // The embedded manifest and table date from the Embed call, before the new table was
        // added.
        Assert.Equal(("embedded", "old table"), (Content.OfflineSource, Read("db/a.json")));
    }

    /// <summary>
    /// A net.json that breaks off counts like a missing one. The relative name "content" reaches
    /// the world's folder, which lies beside the packaged one.
    /// </summary>
    [Theory]
    [InlineData(null, ContentState.Failed, "no content location configured (net.json \"content\")")]
    [InlineData("""{"content":"nowhere"}""", ContentState.Failed, "content.json could not be loaded")]
    [InlineData("""{"content":"content"}""", ContentState.Ready, null)]
    [InlineData("""{"content":""", ContentState.Failed, "no content location configured (net.json \"content\")")]
    public void The_server_list_names_the_location(string? serverList, ContentState state, string? error)
    {
        world.Add("a", "1"u8.ToArray()).Publish();
        if (serverList != null) Write(Path.Combine(AppFolders.PackagedData, "net.json"), Encoding.UTF8.GetBytes(serverList));
        // Without arguments, net.json is the only source of the location.
        Assert.Equal(state, world.Start());
        Assert.Equal(error, Content.LastError);
        Assert.Equal(state == ContentState.Ready ? "1" : null, Read("a"));
    }

    [Fact]
    public void Damaged_content_names_file_and_fault()
    {
        // The format is a number here, which must give the normal message and not a failed
        // conversion.
        Write(Path.Combine(world.Folder, "content.json"), "{\"format\":1}"u8.ToArray());
        Assert.Equal(ContentState.Failed, world.Start("-vqcontent", world.Folder));
        Assert.Equal("content.json: not a vq-content manifest", Content.LastError);

        world.AddIndexed("i.json", "", "a", "1"u8.ToArray()).Publish();
        // The index is overwritten after its hash went into the manifest, yet the expected warning
        // is about its JSON. A broken index costs only its own files, so the start still succeeds.
        Write(Path.Combine(world.Folder, "i.json"), "[7"u8.ToArray());
        Assert.Equal(ContentState.Ready, world.Start("-vqcontent", world.Folder));
        Assert.Contains(world.Warnings, line => line.Contains("index i.json: JSON: unexpected end"));
    }

    [Fact]
    public void While_an_update_is_uploaded_the_old_content_stays_as_a_whole()
    {
        using var server = new ContentServer(world.Folder);
        world.Add("db/a.json", "old"u8.ToArray(), "base").AddIndexed("i.json", "", "chars/a", "a"u8.ToArray()).Publish("1");
        world.Start("-vqcontent", server.Address);
        Assert.Equal("a", Read("chars/a"));

        // The lists grow: version 2 names both i.json and new.json, and the server's db/a.json is
        // already the new one.
        world.Add("db/a.json", "new"u8.ToArray(), "base").AddIndexed("new.json", "", "chars/b", "b"u8.ToArray()).Publish("2");
        server.Fail("new.json", ContentFault.Missing);
        for (var start = 0; start < 2; start++) // the first one must not have lost the saved manifest
        {
            Assert.Equal(ContentState.Ready, world.Start("-vqcontent", server.Address));
            Assert.Equal(("1", true), (Content.Version, Content.UpdateIncomplete));
            // The server no longer has the old table, so "old" can only come from the cache.
            Assert.Equal(("old", "a"), (Read("db/a.json"), Read("chars/a")));
        }

        // Who has no old content starts with what is there of the new one.
        Directory.Delete(world.Cache, recursive: true);
        Assert.Equal(ContentState.Ready, world.Start("-vqcontent", server.Address));
        // UpdateIncomplete means that older content is held on to. It is false here although
        // new.json is still missing, because version 2 is in use.
        Assert.Equal(("2", false, false), (Content.Version, Content.Offline, Content.UpdateIncomplete));
        Assert.Equal(("new", "a", null), (Read("db/a.json"), Read("chars/a"), Read("chars/b")));
        Assert.Contains(world.Warnings, line => line.Contains("index new.json is not available"));

        // The version number is still 2, so the start must notice the missing index by itself and
        // not by a changed version.
        server.Fail("new.json", ContentFault.None);
        Assert.Equal(ContentState.Ready, world.Start("-vqcontent", server.Address));
        Assert.Equal(("2", false, "new", "b"), (Content.Version, Content.UpdateIncomplete, Read("db/a.json"), Read("chars/b")));
    }

    [Fact]
    public void A_wrong_or_missing_content_key_is_reported()
    {
        // Leading spaces make the text 302 characters long; it must come back in full.
        var (own, text) = (Deployment.Current, new string(' ', 300) + "{}");
        world.Add("net.json", ContentCipher.Encrypt(Encoding.UTF8.GetBytes(text))).Publish();
        world.Start("-vqcontent", world.Folder);
        Assert.Equal((text, null), (Read("net.json"), Content.KeyFault));
        try
        {
            // A key that does not fit and a key that is absent give different messages, and in
            // both cases the read gives null instead of garbled bytes.
            foreach (var (key, told) in new[] { (new byte[32], "another \"contentKey\""), ([], "no \"contentKey\"") })
            {
                Deployment.Current = new()
                {
                    MaskKey = own.MaskKey,
                    ClientVersion = own.ClientVersion,
                    Cipher = own.Cipher,
                    ProtectionNumber = "",
                    ContentKey = key,
                };
                world.Start("-vqcontent", world.Folder);
                Assert.Null(Read("net.json"));
                Assert.Contains(told, Content.KeyFault);
            }
        }
        finally
        {
            // The deployment is shared by the whole process and ContentWorld does not restore it,
            // so later tests would run with the wrong key.
            Deployment.Current = own;
        }
    }

    [Fact]
    public void A_drives_root_may_hold_the_content()
    {
        // A drive's root already ends with a separator, so a check that appends one more would
        // find nothing below it.
        var root = Path.GetPathRoot(world.Folder)!;
        Assert.True(Content.IsUnder(root, Path.Combine(root, "content.json")) && Content.IsUnder(world.Folder, Path.Combine(world.Folder, "a")));
        // A sibling such as content2 shares the beginning of the name but is not inside, and ..
        // must be resolved before comparing.
        Assert.False(Content.IsUnder(world.Folder, world.Folder + "2/a") || Content.IsUnder(world.Folder, Path.Combine(world.Folder, "../a")));
    }

    [Fact]
    public void An_old_application_gets_no_content_unless_it_is_offline()
    {
        // Embed writes its manifest without a minimum version, so the packaged copy stays usable
        // for this application.
        world.Add("a", "1"u8.ToArray(), "base").Embed("1").Publish(minVersion: "9999.1");
        Assert.Equal(ContentState.AppUpdateRequired, world.Start("-vqcontent", world.Folder));
        // The read gives null even though the packaged copy holds the file: an outdated
        // application must not quietly fall back to it while the server can be reached.
        Assert.Equal(("9999.1", "https://example.org/app", null), (Content.AppMinVersion, Content.AppUrl, Read("a")));
        Assert.Equal(ContentState.Ready, world.Start("-vqcontent", "/nowhere"));
        Assert.Equal("1", Read("a"));
    }

    /// <summary>
    /// 512 MiB are 536,870,912 bytes. Negative numbers and words give 4 GiB, the same as 4096, and
    /// a value whose bytes do not fit into a long ends at long.MaxValue instead of wrapping around.
    /// </summary>
    [Theory]
    [InlineData("512", 512L << 20)]
    [InlineData("-1", 4L << 30)]
    [InlineData("much", 4L << 30)]
    [InlineData("99999999999999", long.MaxValue)]
    [InlineData("4096", 4L << 30)]
    public void The_cap_of_the_cache_comes_in_MiB(string value, long bytes)
    {
        world.Start("-vqcachecap", value);
        Assert.Equal(bytes, Content.CacheCapBytes);
    }

    [Fact]
    public void A_check_that_is_stopped_half_way_is_done_by_the_next_one()
    {
        world.Add("a", "1"u8.ToArray()).Publish();
        // The arguments are set without calling Start, so no check has run yet and the first read
        // has to begin it.
        StartOptions.Arguments = ["-vqcontent", world.Folder];
        var window = new CoStepper(Content.Read("a", _ => Assert.Fail("it was stopped")));
        window.Step();
        string? other = null;
        var loader = new CoStepper(Files.ReadText("a", text => other = text));
        // The second reader has to be waiting for the running check before the first is dropped;
        // otherwise it would merely start its own.
        loader.Step();
        Assert.Equal(ContentState.Checking, Content.State);
        window.Dispose();
        while (loader.Step()) Thread.Sleep(1);
        Assert.Equal("1", other);
    }

    [Fact]
    public void In_a_browser_the_content_lies_beside_the_page_and_nothing_leaves_the_main_loop()
    {
        // The server's root is the parent of the content folder, so that page and content lie side
        // by side under one address.
        using var server = new ContentServer(Path.GetDirectoryName(world.Folder)!);
        var big = new byte[300_000];
        world.Add("big", ContentCipher.Encrypt(big), "base").Publish();
        // In a browser contentWeb wins over content and is resolved against the page: from
        // game/index.html, ../content leads to /content/.
        Write(Path.Combine(AppFolders.PackagedData, "net.json"), """{"content":"else","contentWeb":"../content"}"""u8.ToArray());
        StartOptions.PageAddress = server.Address + "game/index.html?vqvariant=png#top";
        try
        {
            Assert.Equal(ContentState.Ready, world.Start());
            // The variant comes from the page's query, which serves as the command line here.
            // There is no cache folder.
            Assert.Equal((server.Address + "content/", null, "png"), (Content.BaseUrl, Content.CacheDir, Content.Variant));
            Assert.Equal(big.Length, Read("big")!.Length);
        }
        finally
        {
            // ContentWorld does not save the page address; left set, it would make later tests run
            // as in a browser.
            StartOptions.PageAddress = "";
        }
    }
}
