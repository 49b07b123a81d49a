using System.Text;
using VQ.Engine;
using VQ.Game.Flow;
using VQ.LocalServer;
using VQ.UiKit;

namespace VQ.Play;

/// <summary>
/// What a test run finds around the client: a game server of its own, and where its scenario is about content, a content
/// server with the right surprise. Nothing of the player's is touched, and nothing stays.
/// </summary>
internal sealed class TestStage : IAsyncDisposable
{
    private const string NewerApplication = "999", UpdatePage = "https://update.invalid/";
    private const string NewName = "ดาบฝึกหัดใหม่";
    private const int FieldMap = 19;
    private const int DeadlyBlow = 120; // life

    private static readonly TimeSpan timeInWorld = TimeSpan.FromSeconds(3);

    private readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("vq-test");
    private readonly List<string> options = [];
    private LocalGameServer? server;
    private ContentServer? web;

    /// <summary>For the client, after the ones that it was given.</summary>
    public IReadOnlyList<string> Options => options;

    /// <summary>Sets the stage. Whatever the start-up options name already stays as it is.</summary>
    /// <param name="content">The sample content's folder.</param>
    public static TestStage For(string scenario, string content)
    {
        var stage = new TestStage();
        Settings.FileName = "";
        Quality.Samples = 0;
        if (!StartOptions.Has("-vqserver")) stage.StartServer(scenario.ToLowerInvariant());
        if (!StartOptions.Has("-vqcontent")) stage.ServeContent(scenario.ToLowerInvariant(), content);
        return stage;
    }

    public async ValueTask DisposeAsync()
    {
        web?.Dispose();
        if (server != null) await server.DisposeAsync();
        folder.Delete(recursive: true);
    }

    private string Cache => Path.Combine(folder.FullName, "cache");

    private void StartServer(string scenario)
    {
        server = LocalGameServer.Start(new()
        {
            Port = 0,
            GatewayPort = 0,
            DataFolder = Path.Combine(folder.FullName, "server"),
            TestRuns = true,
            MobDamage = scenario == "death" ? DeadlyBlow : null,
        });
        options.AddRange("-vqserver", $"127.0.0.1:{server.LoginPort}");
        if (scenario == "drop") _ = StopInMidGame(server);
    }

    private static async Task StopInMidGame(LocalGameServer server)
    {
        while (GameFlow.I?.State != FlowState.InWorld) await Task.Delay(100);
        await Task.Delay(timeInWorld);
        await server.DisposeAsync();
    }

    private void ServeContent(string scenario, string content)
    {
        var update = new ContentUpdate(content, Path.Combine(folder.FullName, "update"));
        switch (scenario)
        {
            case "patch": // a returning player, who lacks only what has changed
                update.FillCache(Cache);
                update.RenameItem(CharMakeRules.Weapons[0], NewName);
                options.AddRange("-vqexpectdl", "1", "-vqexpectname", Convert.ToHexString(Encoding.UTF8.GetBytes(NewName)));
                break;
            case "update":
                update.NeedApplication(NewerApplication, UpdatePage);
                break;
            case "mapdl":
                if (!StartOptions.Has("-vqmap")) options.AddRange("-vqmap", $"{FieldMap}");
                break;
            default:
                return;
        }
        update.Publish();
        web = new ContentServer(update.Folder, content);
        options.AddRange("-vqcontent", web.Address, "-vqcache", Cache);
    }
}
