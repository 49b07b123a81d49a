/*
 * Parses the options, starts the local server, prints its ports and waits for a stop signal or the
 * end of the given seconds. The exit code is 2 for bad options, 1 for a failed start or stop, and
 * 0 otherwise.
 */
using VQ.Engine;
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
    var stopped = new TaskCompletionSource();
    // Declared before the server, so it is disposed after it.
    using var signals = new StopSignals(() => stopped.TrySetResult()); // until the server has saved every hero's position
    if (options.Tables.OtherVersion() is { } warning) Log.Warn(warning);
    await using var server = LocalGameServer.Start(options);
    Console.WriteLine($"login={server.LoginPort} agent={server.AgentPort} gateway={server.GatewayPort}");

    await Task.WhenAny(stopped.Task, Task.Delay(options.Seconds is { } s ? TimeSpan.FromSeconds(s) : Timeout.InfiniteTimeSpan));
    return await server.Stop() ? 0 : 1; // the log tells why
}
catch (Exception e) when (e is IOException or InvalidDataException or UnauthorizedAccessException)
{
    Console.Error.WriteLine(e.Message);
    return 1;
}
