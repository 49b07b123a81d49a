using System.Net;
using System.Net.Sockets;

namespace VQ.Engine;

/// <summary>
/// Connects to the first address of a host that answers. .NET itself tries them one after the other, and waits for a silent one,
/// such as an IPv6 address behind a router without IPv6, longer than any request has time.
/// </summary>
internal static class HostConnection
{
    private static readonly TimeSpan headStart = TimeSpan.FromMilliseconds(250);

    public static async ValueTask<Stream> Open(SocketsHttpConnectionContext context, CancellationToken stop)
    {
        var host = context.DnsEndPoint;
        var addresses = await Dns.GetHostAddressesAsync(host.Host, stop);
        var socket = await First(addresses, (address, abandoned) => Connect(address, host.Port, abandoned), stop);
        return new NetworkStream(socket, ownsSocket: true);
    }

    /// <summary>
    /// The first connection that succeeds. The next address is tried when the one before has failed, or has not answered for a
    /// quarter of a second. If all fail, the last failure is thrown.
    /// </summary>
    internal static async Task<T> First<T>(
        IPAddress[] addresses, Func<IPAddress, CancellationToken, Task<T>> connect, CancellationToken stop) where T : IDisposable
    {
        if (addresses.Length == 0) throw new SocketException((int)SocketError.HostNotFound);
        using var abandon = CancellationTokenSource.CreateLinkedTokenSource(stop);
        var running = new List<Task<T>>();
        try
        {
            for (var next = 0; ;)
            {
                if (next < addresses.Length) running.Add(connect(addresses[next++], abandon.Token));
                var ended = Task.WhenAny(running);
                if (next < addresses.Length && await Task.WhenAny(ended, Task.Delay(headStart, stop)) != ended) continue;

                var attempt = await ended;
                running.Remove(attempt);
                if (attempt.IsCompletedSuccessfully || running.Count == 0 && next == addresses.Length) return await attempt;
            }
        }
        finally
        {
            abandon.Cancel();
            foreach (var late in running) _ = Discard(late);
        }
    }

    private static async Task<Socket> Connect(IPAddress address, int port, CancellationToken abandoned)
    {
        var socket = new Socket(address.AddressFamily, SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };
        try
        {
            await socket.ConnectAsync(address, port, abandoned);
            return socket;
        }
        catch
        {
            socket.Dispose();
            throw;
        }
    }

    private static async Task Discard<T>(Task<T> late) where T : IDisposable
    {
        try
        {
            (await late).Dispose();
        }
        catch (Exception)
        {
            // It was abandoned, or has failed by itself.
        }
    }
}
