using VQ.Engine;
using VQ.Game;
using VQ.LocalServer;
using VQ.Play;
using VQ.SampleContent;

// One command to play: makes the sample world when it is missing, starts the local server, opens the client.
// Everything runs in this process, so that all of it ends with the window, however that is closed.

try
{
    Window.CheckDisplay();
    var sample = Path.Combine(AppContext.BaseDirectory, "sample");
    if (!SampleContentMaker.UpToDate(sample))
    {
        Console.WriteLine("Making the sample world; this happens once.");
        SampleContentMaker.Make(sample, (share, what) => Console.WriteLine($"{share,4:P0} {what}"));
        GC.Collect(2, GCCollectionMode.Aggressive);     // painting a world takes a gigabyte, which the client doesn't need
    }
    AppFolders.Packaged = Path.Combine(sample, "packaged");
    StartOptions.Arguments = args;

    if (StartOptions.Value("-vqauto") is { Length: > 0 } scenario)
    {
        await using var stage = TestStage.For(scenario, Path.Combine(sample, "content"));
        return Client.Run([.. args, .. stage.Options]);
    }
    await using var server = StartServer();
    return Client.Run(args);
}
catch (Exception e) when (e is NoWindowException or IOException or InvalidDataException or UnauthorizedAccessException)
{
    Console.Error.WriteLine(e.Message);
    return 1;
}

// A second player on this machine meets the first one on the server that runs already.
static LocalGameServer? StartServer()
{
    try
    {
        return LocalGameServer.Start(new ServerOptions());
    }
    catch (IOException e)
    {
        Console.WriteLine($"Using the server that is running: {e.Message}");
        return null;
    }
}
