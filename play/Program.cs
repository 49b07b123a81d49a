using System.Net.Sockets;
using VQ.Engine;
using VQ.Game;
using VQ.LocalServer;
using VQ.Play;
using VQ.SampleContent;

// One command to play: makes the sample world when it is missing, starts the local server, opens the client.
// Everything runs in this process, so that all of it ends with the window, however that is closed.
// Nothing here awaits: some systems open windows for the process's first thread only.

try
{
    Window.CheckDisplay();
    var sample = Path.Combine(AppContext.BaseDirectory, "sample");
    if (!SampleContentMaker.UpToDate(sample))
    {
        Console.WriteLine("Making the sample world; this happens once.");
        using (var progress = new ProgressLine()) SampleContentMaker.Make(sample, progress.Show);
        GC.Collect(2, GCCollectionMode.Aggressive);     // painting a world takes a gigabyte, which the client doesn't need
    }
    AppFolders.Packaged = Path.Combine(sample, "packaged");
    StartOptions.Arguments = args;

    return StartOptions.Value("-vqauto")?.ToLowerInvariant() switch
    {
        null or "" => PlayByHand(args),
        "all" => Batch.PlayAll(),
        var names when names.Contains(',') || names.Contains(':') => Batch.PlaySome(names.Split(',')),
        var name => TestStage.Play(StageTable.Find(name), args, Path.Combine(sample, "content")),
    };
}
catch (Exception e) when (e is NoWindowException or IOException or InvalidDataException or UnauthorizedAccessException)
{
    Console.Error.WriteLine(e.Message);
    return 1;
}

static int PlayByHand(string[] options)
{
    var server = StartServer();
    using var reports = new ReportServer(Path.Combine(new ServerOptions().DataFolder, "bug-reports"));
    try
    {
        // Of two options with one name, the first holds.
        return Client.Run([.. options, "-vqreporturl", reports.Address]);
    }
    finally
    {
        server?.DisposeAsync().AsTask().Wait();
    }
}

// A second player on this machine meets the first one on the server that runs already.
static LocalGameServer? StartServer()
{
    try
    {
        var master = StartOptions.Value("-vqgm");
        return LocalGameServer.Start(new ServerOptions { UserLevels = master is { Length: > 0 } ? [(master, 1)] : [] });
    }
    catch (IOException e) when (e.InnerException is SocketException { SocketErrorCode: SocketError.AddressAlreadyInUse })
    {
        Console.WriteLine("Joining the server that runs on this machine already. It ends with the window that started it.");
        return null;
    }
}
