using VQ.Engine;
using VQ.Game;
using VQ.Game.AutoTests;
using VQ.LocalServer;
using VQ.Net;

/// <summary>The whole client on the sample world, against a local server in this process.</summary>
internal static class ClientRun
{
    private const string Name = "bench";

    private static double skipped;

    public static LocalGameServer Server { get; private set; } = null!;

    /// <param name="limit">Seconds after which the scenario gives up.</param>
    /// <returns>The client's exit code.</returns>
    public static int Play<T>(float limit) where T : Scenario
    {
        Settings.FileName = "";
        Quality.Samples = 0;
        ScenarioTable.Add(Name, typeof(T), limit);
        var clock = Clock.Source;
        Clock.Source = () => clock() + skipped;
        NetClock.Now = () => NetClock.DefaultNow() + (long)(Volatile.Read(ref skipped) * 1000);
        var folder = Directory.CreateTempSubdirectory("vq-bench");
        Server = LocalGameServer.Start(new() { Port = 0, GatewayPort = 0, DataFolder = folder.FullName, TestRuns = true });
        try
        {
            return Client.Run(["-vqauto", Name, "-vqserver", $"127.0.0.1:{Server.LoginPort}"]);
        }
        finally
        {
            Server.DisposeAsync().AsTask().Wait();
            folder.Delete(recursive: true);
        }
    }

    /// <summary>Moves the clocks of client and server forward.</summary>
    public static void Skip(double seconds)
    {
        Volatile.Write(ref skipped, skipped + seconds);
        Server.Tick().Wait();
    }
}
