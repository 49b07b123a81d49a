/*
 * Listens on a loopback port and passes each request to the function given to the constructor.
 * Accept takes a slot and then a connection, and starts Serve without waiting for it; Serve reads
 * the request, awaits the function, closes the connection and gives the slot back. The function
 * answers through Request.Write or Request.Answer, or leaves the client without an answer. Dispose
 * cancels one token that accepting, reading and writing all observe.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace VQ.LocalServer;

/// <summary>The least of a web server, for this machine only: one request on each connection.</summary>
internal sealed class LoopbackWeb : IDisposable
{
    private const int LongestBody = 8 << 20, LongestLine = 8_192, MostHeaders = 100;
    /// <summary>
    /// For reading the request only; an answer may take longer, until the server stops.
    /// </summary>
    private static readonly TimeSpan requestTime = TimeSpan.FromSeconds(30);

    private readonly SemaphoreSlim freeSlots;
    /// <summary>
    /// Port 0 lets the system choose a free one, which can be read only after Start.
    /// </summary>
    private readonly TcpListener listener = new(IPAddress.Loopback, 0);
    private readonly CancellationTokenSource stop = new();
    private readonly Func<Request, Task> answer;

    /// <param name="mostClients">Further ones wait until a client leaves.</param>
    public LoopbackWeb(Func<Request, Task> answer, int mostClients = int.MaxValue)
    {
        this.answer = answer;
        freeSlots = new(mostClients);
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
            while (true)
            {
                // Taken before accepting, so that a client beyond the limit stays in the
                // listener's queue. Serve releases it.
                await freeSlots.WaitAsync(stop.Token);
                _ = Serve(await listener.AcceptTcpClientAsync(stop.Token));
            }
        }
        catch (Exception e) when (e is OperationCanceledException or SocketException or ObjectDisposedException)
        {
            // The server was stopped.
        }
    }

    private async Task Serve(TcpClient client)
    {
        using var _ = client;
        await Task.Yield(); // so that the next client needn't wait for this one
        try
        {
            var stream = client.GetStream();
            using var late = CancellationTokenSource.CreateLinkedTokenSource(stop.Token);
            late.CancelAfter(requestTime);
            // A first line that can't be read gives null, and the connection closes without an
            // answer.
            if (await ReadRequest(stream, late.Token) is { } request) await answer(request);
        }
        catch (Exception e) when (e is OperationCanceledException or IOException)
        {
            // The client has left or is no web client, or the server was stopped.
        }
        finally
        {
            freeSlots.Release();
        }
    }

    private async Task<Request?> ReadRequest(NetworkStream stream, CancellationToken late)
    {
        // Headers and body must come through the same reader, because it buffers ahead. The stream
        // stays open for the answer.
        using var reader = new StreamReader(stream, Encoding.Latin1, leaveOpen: true); // one character for each byte
        // "GET /a/b?x=1 HTTP/1.1" gives the method GET and the path a/b. The query is cut off
        // before unescaping, so an escaped question mark stays in the path.
        if ((await ReadLine(reader, late)).Split(' ') is not [var method, ['/', .. var target], ..]) return null;
        var path = Uri.UnescapeDataString(target.Split('?')[0]);
        var (length, fromWebPage) = await ReadHeaders(reader, late);
        return new(method, path, await ReadBody(reader, length, late), fromWebPage, stream, stop.Token);
    }

    /// <summary>
    /// Empty for a blank line and at the end of the stream alike, so either ends the headers.
    /// </summary>
    private static async Task<string> ReadLine(StreamReader reader, CancellationToken late)
    {
        var line = new StringBuilder();
        var next = new char[1];
        while (await reader.ReadAsync(next, late) > 0 && next[0] != '\n')
        {
            if (line.Length == LongestLine) throw new IOException("a line is too long");
            line.Append(next[0]);
        }
        return line.ToString().TrimEnd('\r');
    }

    private static async Task<(uint Length, bool FromWebPage)> ReadHeaders(StreamReader reader, CancellationToken late)
    {
        const string LengthHeader = "Content-Length:", OriginHeader = "Origin:"; // browsers name the page that sends
        uint length = 0;
        var fromWebPage = false;
        for (var headers = 0; await ReadLine(reader, late) is { Length: > 0 } header; headers++)
        {
            if (headers == MostHeaders) throw new IOException("there are too many headers");
            // A length that is no number, or is negative, becomes 0, which means no body.
            if (header.StartsWith(LengthHeader, StringComparison.OrdinalIgnoreCase))
                _ = uint.TryParse(header[LengthHeader.Length..], out length);
            fromWebPage |= header.StartsWith(OriginHeader, StringComparison.OrdinalIgnoreCase);
        }
        return (length, fromWebPage);
    }

    /// <summary>An empty body if the request is longer than allowed.</summary>
    private static async Task<byte[]> ReadBody(StreamReader reader, uint length, CancellationToken late)
    {
        if (length is 0 or > LongestBody) return [];
        var body = new char[length];
        // A single read may bring only part of the body; this one goes on until the array is full
        // or the stream ends.
        await reader.ReadBlockAsync(body, late);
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
            // Null turns into an empty block, so a refusal is sent as headers only.
            await Write(json);
        }
    }
}
