using System.Collections;
using VQ.Data;
using VQ.Engine;
using VQ.Game;
using VQ.Game.AutoTests;
using VQ.Game.Flow;
using VQ.LocalServer;
using VQ.UiKit;

namespace VQ.Play;

/// <summary>
/// The environment of a test run, as its row in the stage table describes it: a separate game server, if needed a content server
/// and a second client. It doesn't touch the player's data, and is deleted at the end.
/// </summary>
internal sealed class TestStage : IStage, IDisposable
{
    private const double DrawInterval = 1; // s; drawing in software is nearly all that a run costs

    private readonly Run run;
    private readonly string sampleContent;
    private readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("vq-test");
    private readonly List<string> options;
    private readonly LogWatch log;
    private readonly bool usesGivenServer; // kept, since the run's own server will stand in the options too
    private readonly LogExpectations? expectations;
    private readonly TextWatch? texts;
    private readonly SecretSearch secrets = new();
    private LocalGameServer? server;
    private ContentUpdate? update;
    private ContentServer? web;
    private ReportServer? reports;

    private TestStage(Run run, string[] given, string sampleContent)
    {
        this.run = run;
        this.sampleContent = sampleContent;
        options = [.. given, .. Run.Words(run.Options)];
        log = new LogWatch([.. run.ExpectedWarnings, .. run.Withheld]);
        usesGivenServer = run.UsesGivenServer;
        expectations = usesGivenServer ? null : new LogExpectations(run);
        texts = usesGivenServer || run.Garbled ? null : new TextWatch(); // the people there write what they like
    }

    public bool OwnsServer { get; private set; }

    /// <summary>The next version of the content. Once a row has touched it, the client takes its content from a web server.</summary>
    public ContentUpdate Content => ServeContent();

    /// <summary>The client's folder for what it downloads.</summary>
    public string Cache => Path.Combine(folder.FullName, "cache");

    /// <summary>Prepares the stage and plays the client on it. Whatever the start-up options name already stays as it is.</summary>
    /// <returns>The exit code.</returns>
    public static int Play(Run run, string[] given, string sampleContent)
    {
        using var stage = new TestStage(run, given, sampleContent);
        return stage.Play();
    }

    public void AddOptions(params string[] more) => options.AddRange(more);

    public ContentUpdate ServeContent() => update ??= new ContentUpdate(sampleContent, Path.Combine(folder.FullName, "update"));

    /// <summary>The client's bug reports are kept beside the run's pictures. The run fails unless one with a picture comes.</summary>
    public void TakeReports()
    {
        if (StartOptions.Has("-vqreporturl")) return;
        reports = new(Path.Combine(DesktopFiles.OutputDirectory() ?? folder.FullName, "bug-reports"));
        AddOptions("-vqreporturl", reports.Address);
    }

    /// <summary>Looks at the server's world, or changes it, between two of its steps.</summary>
    public T Invoke<T>(Func<LocalServer.World, T> question) =>
        (server ?? throw new InvalidOperationException("This run needs a server of its own: leave out -vqserver.")).Invoke(question).Result;

    public void StopServer()
    {
        server?.DisposeAsync().AsTask().Wait();
        server = null;
    }

    // On a server that is not the run's own, a live check does only what its family does: a driver could cost a player's items.
    public IEnumerator? Driver() => usesGivenServer ? null : run.Driver?.Invoke(this);

    public void MarkTyped(string text) => texts?.MarkTyped(text);

    public void AddSecret(string kind, string text) => secrets.Add(kind, text);

    public string? FailureReason()
    {
        string?[] reasons = [log.FailureReason(), texts?.FailureReason(), MissingReport(), UnhandledMessages()];
        var objections = reasons.OfType<string>().ToArray();
        return objections.Length == 0 ? null : string.Join("; ", objections);
    }

    public void Dispose()
    {
        web?.Dispose();
        reports?.Dispose();
        StopServer();
        try
        {
            folder.Delete(recursive: true);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Console.Error.WriteLine($"The run's folder {folder.FullName} stays: {e.Message}");
        }
    }

    private string? MissingReport() =>
        reports == null || reports.LastPicture is [0xFF, 0xD8, ..] jpeg && Picture.Decode(jpeg) != null ? null
        : "no bug report with a JPEG picture has reached the receiver";

    private string? UnhandledMessages()
    {
        if (usesGivenServer || run.Garbled || GameFlow.I?.Net?.Game.Stats.Unhandled() is not { Count: > 0 } messages) return null;
        return $"nobody in the client takes {string.Join(", ", messages.Select(message => message.Name))}";
    }

    private int Play()
    {
        StartOptions.Arguments = [.. options];
        SetUpDevice();
        if (!StartOptions.Has("-vqserver")) StartServer();
        if (!StartOptions.Has("-vqcontent")) PrepareContent();
        StartOptions.Arguments = [.. options];
        AutoTest.Stage = this;

        var partner = run.Partner == null ? null : PlayPartner(run.Partner);
        var (width, height) = ScreenSize();
        var code = Client.Run([.. options], width, height);

        // The client may have ended by itself, or gone wrong after its result.
        var failure = partner?.Result.Failure is { } theirs ? $"the partner {run.Partner} failed: {theirs}" : StopAndFindFailure();
        if (code != 0 || failure == null) return code;
        AutoTest.Overrule(failure);
        return 1;
    }

    // The result file is complete only now, and the server's files only after the server has stopped.
    private string? StopAndFindFailure()
    {
        if ((FailureReason() ?? expectations?.FailureReason()) is { } failure) return failure;
        if (!secrets.Any) return null;
        StopServer();
        return secrets.FindLeak(DesktopFiles.OutputDirectory(), AppFolders.Persistent, folder.FullName);
    }

    private void SetUpDevice()
    {
        // Of the player's settings a run sees none, but for the login with which the live check enters a named server.
        var login = new LoginForm();
        var server = StartOptions.Value("-vqserver") ?? "";
        if (usesGivenServer) RememberedLogin.Fill(login, server);
        Settings.FileName = "";
        if (login.Remember) RememberedLogin.Save(login, server);
        AppFolders.Videos = AppFolders.Pictures = DesktopFiles.OutputDirectory();
        if (StartOptions.Value("-vqlanguage") is { } language) Settings.Set(GameLanguage.Preference, language);
        AppInfo.Mobile = StartOptions.Has("-vqtestmobile");
        Resources.Withheld.UnionWith(run.Withheld);
        Quality.Samples = 0;
        Precompiler.Enabled = false;
        var watched = Environment.GetEnvironmentVariable("SDL_VIDEO_DRIVER") != "offscreen";
        GameLoop.DrawInterval = run.Timed || watched ? 0 : DrawInterval;
    }

    private void StartServer()
    {
        var data = Path.Combine(folder.FullName, "server");
        var plain = new ServerOptions { Port = 0, GatewayPort = 0, DataFolder = data, TestRuns = true, QuirksMode = run.QuirksMode };
        server = LocalGameServer.Start(run.Server(plain));
        var address = $"127.0.0.1:{server.LoginPort}";
        AddOptions("-vqserver", address);
        OwnsServer = true;
        if (run.Scenario != LiveCheck.Scenario && !run.WithVeteran) return;
        var veteran = Invoke(world => Veteran.Make(world, run.SetupOrders));
        RememberedLogin.Save(new() { Id = veteran.Login, Password = veteran.Password, Remember = true }, address);
        foreach (var friend in FriendOrders.Names) MarkTyped(friend);
    }

    private void PrepareContent()
    {
        run.Prepare?.Invoke(this);
        if (update == null) return;
        update.Publish();
        web = new ContentServer(update.Folder, sampleContent);
        AddOptions("-vqcontent", web.Address, "-vqcache", Cache);
    }

    private static Task<Outcome> PlayPartner(string scenario)
    {
        var beside = Path.Combine(DesktopFiles.OutputDirectory() ?? Path.GetTempPath(), scenario);
        return ChildRun.Play(new Run(scenario), beside, "-vqserver", StartOptions.Value("-vqserver")!);
    }

    private (int Width, int Height) ScreenSize()
    {
        if (StartOptions.Value("-vqscreen") is not { } size) return run.Screen;
        if (size.Split('x') is [var x, var y] && int.TryParse(x, out var width) && int.TryParse(y, out var height)) return (width, height);
        throw new InvalidDataException($"-vqscreen takes a size such as 720x1280, not \"{size}\".");
    }
}
