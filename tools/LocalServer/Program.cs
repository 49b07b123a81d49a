using System.Runtime.InteropServices;
using VQ.LocalServer;

ServerOptions options;
try
{
    options = ServerOptions.Parse(args);
}
catch (FormatException e)
{
    Console.Error.WriteLine($"{e.Message}\n\n{ServerOptions.Usage}");
    return 2;
}

try
{
    await using var server = LocalGameServer.Start(options);
    Console.WriteLine($"login={server.LoginPort} agent={server.AgentPort} gateway={server.GatewayPort}");

    var stopped = new TaskCompletionSource();
    void Stop(PosixSignalContext signal)
    {
        signal.Cancel = true; // the server ends below, and keeps where everybody stood
        stopped.TrySetResult();
    }
    using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, Stop);
    using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Stop);
    await Task.WhenAny(stopped.Task, Task.Delay(options.Seconds is { } s ? TimeSpan.FromSeconds(s) : Timeout.InfiniteTimeSpan));
    return 0;
}
catch (Exception e) when (e is IOException or InvalidDataException or UnauthorizedAccessException)
{
    Console.Error.WriteLine(e.Message);
    return 1;
}
