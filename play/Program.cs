using System.Net.Sockets;
using VQ.Engine;
using VQ.Game;
using VQ.Game.Flow;
using VQ.LocalServer;
using VQ.Play;

// One command to play: makes the sample world when it is missing, starts the local server, opens the client. In a package that
// names other servers it opens the client alone.
// Everything runs in this process, so that all of it ends with the window, however that is closed.
// Nothing here awaits: some systems open windows for the process's first thread only.

const string UnsavedAccounts = "The game could not be saved. The disk may be full, or the folder of the game's data can't be written to. "
    + "Make room, then try again. Otherwise everything since the last save is lost, for all players.";

StartOptions.Arguments = args;
LogFile.Open();
try
{
    Window.CheckDisplay();
    var client = SampleWorld.IsPlayedElsewhere;
    if (!SampleWorld.Prepare(artworkOnly: client)) return 0;
    if (client) return PlayAlone(args);

    return StartOptions.Value("-vqauto")?.ToLowerInvariant() switch
    {
        null or "" => PlayByHand(args),
        "all" => Batch.PlayAll(),
        var names when names.Contains(',') || names.Contains(':') => Batch.PlaySome(names.Split(',')),
        var name => TestStage.Play(StageTable.Find(name), args, Path.Combine(SampleWorld.Folder, "content")),
    };
}
catch (Exception e)
{
    Window.ShowFailure(e);
    return 1;
}

static int PlayAlone(string[] options)
{
    using var signals = new StopSignals(GameLoop.Stop);
    return Client.Run(options);
}

static int PlayByHand(string[] options)
{
    using var signals = new StopSignals(GameLoop.Stop); // until the server has saved its world
    var server = StartServer(out var joinsWindow);
    using var reports = new ReportServer(Path.Combine(new ServerOptions().DataFolder, "bug-reports"));
    SharedServer.Players = server == null ? null : server.CountPlayers;
    SharedServer.IsOfAnotherPlayer = server == null ? JoinedServer.IsOfAnotherPlayer : null;
    SharedServer.IsOwnAccount = JoinedServer.IsOwnAccount;
    SharedServer.Joined = joinsWindow && StartOptions.Value("-vqserver") == null;
    try
    {
        // Of two options with one name, the first holds.
        return Client.Run([.. options, "-vqreporturl", reports.Address]);
    }
    finally
    {
        // While the disk is full, the players' progress exists only in memory.
        while (server?.Stop().Result == false && Window.Ask(UnsavedAccounts, "Try again", "Close anyway")) { }
        server?.DisposeAsync().AsTask().Wait();
    }
}

// A second client on this machine joins the server that runs already.
static LocalGameServer? StartServer(out bool joinsWindow)
{
    joinsWindow = false;
    var master = StartOptions.Value("-vqgm");
    var options = new ServerOptions { InWindow = true, UserLevels = master is { Length: > 0 } ? [(master, 1)] : [] };
    try
    {
        return LocalGameServer.Start(options);
    }
    catch (IOException e) when (e.InnerException is SocketException { SocketErrorCode: SocketError.AddressAlreadyInUse })
    {
        if (!LocalGameServer.AnswersAt(options.GatewayPort, out joinsWindow)) throw;
        Console.WriteLine("Joining the server that runs on this machine already. It keeps the accounts"
            + (joinsWindow ? ", and ends with the window that started it." : "."));
        return null;
    }
}
