/*
 * Tests the automatic run and its helpers: the result file, simulated pointer gestures, node
 * paths, JSON quoting and the server's state sent in parts. Run sets the start options, starts the
 * run as the client would and advances a number of frames. Result then reads the file that the run
 * has left beside its log.
 */
using VQ.Engine.Tests;

namespace VQ.Game.Tests.Scenarios;

/// <summary>How a run ends, without a client around it.</summary>
public sealed class RunTests : SceneTest
{
    private readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("vq-run");

    [Fact]
    public void The_result_file_has_one_line_per_entry()
    {
        // The name is given with capitals and reported in small letters. A shot scale of 3 gives
        // 3840x2160, three times 1280x720.
        Run("NativeSale", frames: 2, "-vqshotscale", "3");
        var lines = Result;
        Assert.Equal(
        [
            "{",
            "  \"scenario\": \"nativesale\",",
            "  \"ok\": false,",
            "  \"error\": \"unknown scenario 'nativesale' (front, world, portal, death, drop, nomap, patch, mapdl, update, chat, items, skills, quick, npc, shop, store, stage, dungeon, bossroom, uiskin)\",",
            "  \"seconds\": 0.0,",
            "  \"screen\": \"3840x2160\",",
            "  \"server\": \"native MapServer via game gateway\",",
            "  \"steps\": [],",
            "  \"metrics\": {",
            "    \"content_state\": \"NotStarted\",",
        ], lines[..10]);
        // The metrics between the first ten and the last five lines aren't compared. The last
        // entry is empty because the file ends with a line break.
        Assert.Equal(["    \"thai_texts_not_matched\": \"0\"", "  },", "  \"screenshots\": []", "}", ""], lines[^5..]);
    }

    [Fact]
    public void A_run_fails_when_a_wait_times_out()
    {
        // The frames have to last longer than the 60 seconds of the wait. At 50 frames a second
        // they make 61.
        Run("update", frames: 61 * 50);
        Assert.Contains("  \"error\": \"timeout (60 s) waiting for: update screen\",", Result);
    }

    [Fact]
    public void A_client_that_ends_in_the_middle_has_failed()
    {
        Run("patch", frames: 2);
        // Clearing the scene takes the run away while it still waits, and even then it has to
        // leave a result that names the step.
        Scene.Clear();
        Assert.Contains("  \"error\": \"the client ended in step: wait for direct login\",", Result);
    }

    [Fact]
    public void Simulated_clicks_and_drags_work_like_a_players()
    {
        var page = Page();
        var bag = Box(page, "bag", 100, 100, 80, 40);
        var ground = Box(page, "ground", 600, 300, 80, 40);
        // The pictures take the hits while the handlers sit on their parents, so an event has to
        // find its way up from the node that was hit. The reports therefore name both, as in "top
        // picture, click on bag".
        foreach (var box in new[] { bag, ground }) Box(box, "picture", 0, 0, 80, 40).Add<Image>().TakesHits = true;
        var (source, target) = (bag.Add<Touched>(), ground.Add<Touched>());
        Run("update", frames: 2);
        var hand = Scene.All<AutoTest>()[0].Hand;

        // The middle of the bag: 100 + 80 / 2 = 140 and 100 + 40 / 2 = 120.
        Assert.Equal("140 120", Hand.TouchPoint(bag));
        Assert.Equal("top picture, click on bag", hand.FakeClick(Hand.ScreenOf(bag), 2));
        Assert.Equal("top picture, drop on ground", hand.FakeDrag(bag, Hand.ScreenOf(ground)));
        Assert.Equal("top none, click on none", hand.FakeClick(new Vector2(5), 1));
        Frames(16);
        Assert.Equal(["click 1", "click 2", "begin", "drag", "end"], source.Seen);
        Assert.Equal(["drop"], target.Seen);
    }

    [Theory]
    [InlineData("menu/panel", "shown")]
    [InlineData("hud/menu/panel/button 1/2", "shown")]
    [InlineData("hud/panel", null)]
    [InlineData("menu/pan", null)]
    [InlineData("menu/panel/gone", null)]
    public void Paths_begin_anywhere_and_lead_over_active_nodes_only(string path, string? below)
    {
        // Both trees have the same nodes below their root, but the first root is inactive. The
        // first part of the found path therefore tells which tree was searched. One node has a
        // slash in its own name, so a path can't simply be split at slashes.
        foreach (var name in new[] { "hidden", "shown" })
        {
            var panel = new Node("panel", new Node("menu", new Node("hud", new Node(name) { Active = name == "shown" })));
            _ = new Node("button 1/2", panel);
            new Node("gone", panel).Destroy();
        }
        Assert.Equal(below, NodePath.Find(path)?.Path.Split('/')[0]);
    }

    /// <summary>
    /// The quotes, the backslash and the line break are escaped, while the tab becomes a plain
    /// blank.
    /// </summary>
    [Theory]
    [InlineData("รอ \"x\"\\\t\n", "\"รอ \\\"x\\\"\\\\ \\n\"")]
    public void Texts_are_quoted_as_json(string text, string quoted) => Assert.Equal(quoted, RunRecord.Quote(text));

    /// <summary>
    /// Each line has a prefix, the part's number, the count of parts and the text after a bar. Only
    /// the first bar separates, so "a|" and "b/c" give "a|b/c". A new first part discards what was
    /// begun, and a whole state stays until the next one is complete. In the last case no line
    /// completes a state: some are malformed, one has another prefix, and part 3 of 3 never comes.
    /// </summary>
    [Theory]
    [InlineData("whole", "@S@1/1|whole")]
    [InlineData("a|b/c", "@S@1/2|a|", "@S@2/2|b/c")]
    [InlineData("new", "@S@1/2|lost", "@S@1/1|new")]
    [InlineData("old", "@S@1/1|old", "@S@1/2|begun")]
    [InlineData(null, "@S@2/2", "@S@1|2/1", "@T@1/1|other", "@S@1/3|a", "@S@2/3|b")]
    public void The_servers_state_is_put_together_from_its_parts(string? whole, params string[] lines)
    {
        var snapshot = new ServerSnapshot("@S@");
        foreach (var line in lines) snapshot.Read(line);
        Assert.Equal(whole, snapshot.Text);
    }

    public override void Dispose()
    {
        base.Dispose();
        AutoTest.Active = false; // for tests without a stage
        folder.Delete(recursive: true);
    }

    /// <summary>
    /// The test doesn't make the folder "new", so the run has to. The file is read again at each
    /// use.
    /// </summary>
    private string[] Result => File.ReadAllText(Path.Combine(folder.FullName, "new", "vqauto_result.json")).Split('\n');

    private void Run(string scenario, int frames, params string[] options)
    {
        StartOptions.Arguments = ["-vqauto", scenario, "-logFile", Path.Combine(folder.FullName, "new", "log.txt"), .. options];
        AutoTest.StartIfRequested();
        Frames(frames);
    }

    private sealed class Touched : Component, IPointerClick, IBeginDrag, IDrag, IEndDrag, IDrop
    {
        public List<string> Seen { get; } = [];

        public void PointerClick(PointerEvent e) => Seen.Add($"click {e.ClickCount}");

        public void BeginDrag(PointerEvent e) => Seen.Add("begin");

        public void Drag(PointerEvent e) => Seen.Add("drag");

        public void EndDrag(PointerEvent e) => Seen.Add("end");

        public void Drop(PointerEvent e) => Seen.Add("drop");
    }
}
