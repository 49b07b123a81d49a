namespace VQ.Net;

/// <summary>Log output of the network layer that is written even when tracing is off. The game redirects it to its own log.</summary>
public static class NetLog
{
    public static Action<string> Sink = Console.Error.WriteLine;

    /// <summary>Takes the faults of the client itself, such as a handler that threw; without one they go to <see cref="Sink"/>.</summary>
    public static Action<string>? ErrorSink;

    internal static void Write(string line) => Sink("[VQ] net " + line);

    internal static void Error(string line) => (ErrorSink ?? Sink)("[VQ] net " + line);
}
