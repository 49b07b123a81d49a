using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace VQ.Data.Tests;

public enum Fault
{
    None,

    /// <summary>Half of the file, then silence.</summary>
    Slow,

    /// <summary>Half of the file, then the line is cut.</summary>
    Cut,

    /// <summary>As many bytes as announced, but one of them is wrong.</summary>
    WrongBytes,

    /// <summary>A file that never ends.</summary>
    Endless,
    Forbidden,
    Missing,

    /// <summary>The line is cut before any answer.</summary>
    Gone,
}

/// <summary>A plain static file server on this machine, over real sockets, with faults that can be switched on.</summary>
internal sealed class ContentServer : IDisposable
{
    private readonly string root;
    private readonly TcpListener listener = new(IPAddress.Loopback, 0);
    private readonly CancellationTokenSource stop = new();
    private readonly Dictionary<string, (Fault Fault, int Times)> faults = [];

    public ContentServer(string root)
    {
        this.root = root;
        listener.Start();
        Address = $"http://127.0.0.1:{((IPEndPoint)listener.LocalEndpoint).Port}/";
        _ = Accept();
    }

    public string Address { get; }

    /// <summary>Paths in the order of their requests, without the query.</summary>
    public ConcurrentQueue<string> Asked { get; } = [];

    /// <summary>Answers a path wrongly from now on, or some times only. The empty path stands for every other file.</summary>
    public void Fail(string path, Fault fault, int times = int.MaxValue)
    {
        lock (faults) faults[path] = (fault, times);
    }

    public void Dispose()
    {
        stop.Cancel();
        listener.Dispose();
    }

    private async Task Accept()
    {
        try
        {
            while (true) _ = Answer(await listener.AcceptTcpClientAsync(stop.Token));
        }
        catch (Exception e) when (e is OperationCanceledException or SocketException or ObjectDisposedException)
        {
            // The server was stopped.
        }
    }

    private async Task Answer(TcpClient client)
    {
        using var _ = client;
        try
        {
            var stream = client.GetStream();
            using var reader = new StreamReader(stream, leaveOpen: true);
            var path = Uri.UnescapeDataString((await reader.ReadLineAsync(stop.Token))!.Split(' ')[1].Split('?')[0][1..]);
            while (await reader.ReadLineAsync(stop.Token) is { Length: > 0 }) { }
            Asked.Enqueue(path);
            await Send(stream, path, FaultOf(path));
        }
        catch (Exception e) when (e is OperationCanceledException or IOException)
        {
            // The client has left, or the server was stopped.
        }
    }

    private Fault FaultOf(string path)
    {
        lock (faults)
        {
            if (!faults.TryGetValue(path, out var entry)) return faults.GetValueOrDefault("").Fault;
            if (entry.Times == 1) faults.Remove(path);
            else faults[path] = entry with { Times = entry.Times - 1 };
            return entry.Fault;
        }
    }

    private async Task Send(NetworkStream stream, string path, Fault fault)
    {
        if (fault == Fault.Gone) return;
        var file = Path.Combine(root, path);
        var status = fault == Fault.Forbidden ? "403 Forbidden" : fault == Fault.Missing || !File.Exists(file) ? "404 Not Found" : "200 OK";
        var body = status == "200 OK" ? await File.ReadAllBytesAsync(file, stop.Token) : Encoding.UTF8.GetBytes(new string('x', 500));
        if (fault == Fault.WrongBytes) body[^1] ^= 1;

        var length = fault == Fault.Endless ? "" : $"Content-Length: {body.Length}\r\n";
        await stream.WriteAsync(Encoding.ASCII.GetBytes($"HTTP/1.1 {status}\r\n{length}Connection: close\r\n\r\n"), stop.Token);
        var whole = fault is not (Fault.Cut or Fault.Slow);
        await stream.WriteAsync(body.AsMemory(0, whole ? body.Length : body.Length / 2), stop.Token);
        while (fault == Fault.Endless) await stream.WriteAsync(body, stop.Token);
        if (fault == Fault.Slow) await Task.Delay(Timeout.Infinite, stop.Token);
    }
}
