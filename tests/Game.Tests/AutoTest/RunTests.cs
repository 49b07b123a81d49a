using VQ.Engine.Tests;

namespace VQ.Game.Tests.Scenarios;

/// <summary>How a run ends, without a client around it.</summary>
public sealed class RunTests : SceneTest
{
    private readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("vq-run");

    [Fact]
    public void Its_result_file_has_one_line_for_each_thing()
    {
        var lines = Run("NativeSale", frames: 2, "-vqshotscale", "3");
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
        Assert.Equal(["    \"thai_texts_not_matched\": \"0\"", "  },", "  \"screenshots\": []", "}", ""], lines[^5..]);
    }

    [Fact]
    public void What_never_comes_true_ends_it_in_time()
    {
        Assert.Contains("  \"error\": \"timeout (60 s) waiting for: update screen\",", Run("update", frames: 61 * 50));
    }

    [Theory]
    [InlineData("รอ \"x\"\\\t\n", "\"รอ \\\"x\\\"\\\\ \\n\"")]
    public void Texts_are_quoted_as_json(string text, string quoted) => Assert.Equal(quoted, AutoTest.Quote(text));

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
        AutoTest.Active = false;
        (Boot.Root, StartOptions.Arguments) = (null, []);
        folder.Delete(recursive: true);
    }

    private string[] Run(string scenario, int frames, params string[] options)
    {
        StartOptions.Arguments = ["-vqauto", scenario, "-logFile", Path.Combine(folder.FullName, "new", "log.txt"), .. options];
        AutoTest.StartIfRequested();
        Frames(frames);
        return File.ReadAllText(Path.Combine(folder.FullName, "new", "vqauto_result.json")).Split('\n');
    }
}
