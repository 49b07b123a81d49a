using System.Net;
using System.Net.Sockets;
using System.Text;

namespace VQ.LocalServer;

/// <summary>The least of a web server, for this machine only: one request on each connection.</summary>
internal sealed class LoopbackWeb : IDisposable
{
    private const int LongestBody = 8 << 20;

    private readonly TcpListener listener = new(IPAddress.Loopback, 0);
    private readonly CancellationTokenSource stop = new();
    private readonly Func<Request, Task> answer;

    public LoopbackWeb(Func<Request, Task> answer)
    {
        this.answer = answer;
        listener.Start();
        Address = $"http://127.0.0.1:{((IPEndPoint)listener.LocalEndpoint).Port}/";
        _ = Accept();
    }

    public string Address { get; }

    public void Dispose()
    {
        stop.Cancel();
        listener.Dispose();
    }

    private async Task Accept()
    {
        try
        {
            while (true) _ = Serve(await listener.AcceptTcpClientAsync(stop.Token));
        }
        catch (Exception e) when (e is OperationCanceledException or SocketException or ObjectDisposedException)
        {
            // The server was stopped.
        }
    }

    private async Task Serve(TcpClient client)
    {
        using var _ = client;
        try
        {
            var stream = client.GetStream();
            using var reader = new StreamReader(stream, Encoding.Latin1, leaveOpen: true); // one character for each byte
            if ((await reader.ReadLineAsync(stop.Token))?.Split(' ') is not [var method, ['/', .. var target], ..]) return;
            var path = Uri.UnescapeDataString(target.Split('?')[0]);
            var (length, fromWebPage) = await ReadHeaders(reader);
            await answer(new(method, path, await ReadBody(reader, length), fromWebPage, stream, stop.Token));
        }
        catch (Exception e) when (e is OperationCanceledException or IOException)
        {
            // The client has left, or the server was stopped.
        }
    }

    private async Task<(uint Length, bool FromWebPage)> ReadHeaders(StreamReader reader)
    {
        const string LengthHeader = "Content-Length:", OriginHeader = "Origin:"; // browsers name the page that sends
        uint length = 0;
        var fromWebPage = false;
        while (await reader.ReadLineAsync(stop.Token) is { Length: > 0 } header)
        {
            if (header.StartsWith(LengthHeader, StringComparison.OrdinalIgnoreCase))
                _ = uint.TryParse(header[LengthHeader.Length..], out length);
            fromWebPage |= header.StartsWith(OriginHeader, StringComparison.OrdinalIgnoreCase);
        }
        return (length, fromWebPage);
    }

    /// <summary>An empty body if the request is longer than allowed.</summary>
    private async Task<byte[]> ReadBody(StreamReader reader, uint length)
    {
        if (length is 0 or > LongestBody) return [];
        var body = new char[length];
        await reader.ReadBlockAsync(body, stop.Token);
        return Encoding.Latin1.GetBytes(body);
    }

    /// <param name="Path">Without its first slash, and without the query.</param>
    public sealed record Request(string Method, string Path, byte[] Body, bool FromWebPage, NetworkStream Stream, CancellationToken Stopped)
    {
        public ValueTask Write(ReadOnlyMemory<byte> bytes) => Stream.WriteAsync(bytes, Stopped);

        /// <param name="json">Null refuses the request.</param>
        public async Task Answer(string status, byte[]? json)
        {
            var head = $"HTTP/1.1 {(json == null ? "400 Bad Request" : status)}\r\nContent-Type: application/json\r\n"
                + $"Content-Length: {json?.Length ?? 0}\r\nConnection: close\r\n\r\n";
            await Write(Encoding.ASCII.GetBytes(head));
            await Write(json);
        }
    }
}
