using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace VQ.LocalServer;

/// <summary>
/// Serves content folders to this machine, as a plain web server would, with faults that can be switched on. Each file
/// comes from the first folder that has it.
/// </summary>
public sealed class ContentServer : IDisposable
{
    private readonly string[] folders;
    private readonly TcpListener listener = new(IPAddress.Loopback, 0);
    private readonly CancellationTokenSource stop = new();
    private readonly Dictionary<string, (ContentFault Fault, int Times)> faults = [];

    public ContentServer(params string[] folders)
    {
        this.folders = Array.ConvertAll(folders, folder => Path.GetFullPath(folder + Path.DirectorySeparatorChar));
        listener.Start();
        Address = $"http://127.0.0.1:{((IPEndPoint)listener.LocalEndpoint).Port}/";
        _ = Accept();
    }

    public string Address { get; }

    /// <summary>Paths in the order of their requests, without the query.</summary>
    public ConcurrentQueue<string> Asked { get; } = [];

    /// <summary>Answers a path wrongly from now on, or some times only. The empty path stands for every other file.</summary>
    public void Fail(string path, ContentFault fault, int times = int.MaxValue)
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
            using var reader = new StreamReader(stream, Encoding.Latin1, leaveOpen: true); // one character for each byte
            if ((await reader.ReadLineAsync(stop.Token))?.Split(' ') is not [var method, ['/', .. var target], ..]) return;
            var path = Uri.UnescapeDataString(target.Split('?')[0]);
            var body = await ReadBody(reader);
            Asked.Enqueue(path);
            if (method == "POST" && path == PhraseBook.Path) await SendJson(stream, PhraseBook.Answer(body));
            else await Send(stream, path, FaultOf(path));
        }
        catch (Exception e) when (e is OperationCanceledException or IOException)
        {
            // The client has left, or the server was stopped.
        }
    }

    private async Task<byte[]> ReadBody(StreamReader reader)
    {
        const string LengthHeader = "Content-Length:";
        ushort length = 0; // no request to this server is longer
        while (await reader.ReadLineAsync(stop.Token) is { Length: > 0 } header)
            if (header.StartsWith(LengthHeader, StringComparison.OrdinalIgnoreCase))
                _ = ushort.TryParse(header[LengthHeader.Length..], out length);
        var body = new char[length];
        if (length > 0) await reader.ReadBlockAsync(body, stop.Token);
        return Encoding.Latin1.GetBytes(body);
    }

    private async Task SendJson(NetworkStream stream, byte[]? json)
    {
        var status = json == null ? "400 Bad Request" : "200 OK";
        var head = $"HTTP/1.1 {status}\r\nContent-Type: application/json\r\n"
            + $"Content-Length: {json?.Length ?? 0}\r\nConnection: close\r\n\r\n";
        await stream.WriteAsync(Encoding.ASCII.GetBytes(head), stop.Token);
        await stream.WriteAsync(json, stop.Token);
    }

    private ContentFault FaultOf(string path)
    {
        lock (faults)
        {
            if (!faults.TryGetValue(path, out var entry)) return faults.GetValueOrDefault("").Fault;
            if (entry.Times == 1) faults.Remove(path);
            else faults[path] = entry with { Times = entry.Times - 1 };
            return entry.Fault;
        }
    }

    private async Task Send(NetworkStream stream, string path, ContentFault fault)
    {
        if (fault == ContentFault.Gone) return;
        var file = fault is ContentFault.Missing or ContentFault.EndlessRefusal ? null : Find(path);
        var status = fault == ContentFault.Forbidden ? "403 Forbidden" : file == null ? "404 Not Found" : "200 OK";
        var body = status == "200 OK" ? await File.ReadAllBytesAsync(file!, stop.Token) : Encoding.UTF8.GetBytes(new string('x', 500));
        if (fault == ContentFault.WrongBytes) body[^1] ^= 1;

        var endless = fault is ContentFault.Endless or ContentFault.EndlessRefusal;
        var length = endless ? "" : $"Content-Length: {body.Length}\r\n";
        await stream.WriteAsync(Encoding.ASCII.GetBytes($"HTTP/1.1 {status}\r\n{length}Connection: close\r\n\r\n"), stop.Token);
        var whole = fault is not (ContentFault.Cut or ContentFault.Slow);
        await stream.WriteAsync(body.AsMemory(0, whole ? body.Length : body.Length / 2), stop.Token);
        while (endless) await stream.WriteAsync(new byte[1 << 16], stop.Token);
        if (fault == ContentFault.Slow) await Task.Delay(Timeout.Infinite, stop.Token);
    }

    private string? Find(string path)
    {
        foreach (var folder in folders)
        {
            var file = Path.GetFullPath(Path.Combine(folder, path));
            if (file.StartsWith(folder, StringComparison.Ordinal) && File.Exists(file)) return file;
        }
        return null;
    }
}
