namespace VQ.Net;

/// <summary>Where the network layer writes what must be seen without a trace. The game points it at its own log.</summary>
public static class NetLog
{
    public static Action<string> Sink = Console.Error.WriteLine;

    internal static void Write(string line) => Sink("[VQ] net " + line);
}
