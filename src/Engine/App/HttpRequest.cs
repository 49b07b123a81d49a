using System.Net;
using System.Net.Http.Headers;

namespace VQ.Engine;

/// <summary>
/// One HTTP exchange as an object to look at once a frame. It never throws into the loop: a failure is
/// <see cref="IsDone"/> with an <see cref="Error"/>. Addresses of the form "file:///…" read local files.
/// </summary>
public sealed class HttpRequest : IAsyncOp, IDisposable
{
    private const int LongestErrorPage = 1 << 20;
    private const int LongestReply = 64 * 1024;
    private const int LongestBody = 1 << 30;
    private const int ChunkBytes = 64 * 1024;

    private static readonly HttpMessageInvoker following = NewClient(followsRedirects: true);
    private static HttpMessageInvoker? replacement;

    private readonly HttpMessageInvoker client;
    private readonly TimeSpan pieceTimeout;
    private readonly CancellationTokenSource stop = new();
    private long received;
    private volatile bool done;

    private HttpRequest(HttpMessageInvoker client, double pieceTimeout)
    {
        this.client = client;
        this.pieceTimeout = TimeSpan.FromSeconds(pieceTimeout);
    }

    /// <summary>Sends a request to its own address only. Web sockets can be opened with it too.</summary>
    public static HttpMessageInvoker Direct { get; } = NewClient(followsRedirects: false);

    public bool IsDone => done;

    public bool Succeeded => done && Error == null;

    /// <summary>Bytes of the body that have come so far.</summary>
    public long BytesReceived => Interlocked.Read(ref received);

    /// <summary>Length that the server announced, -1 while unknown.</summary>
    public long BytesExpected { get; private set; } = -1;

    /// <summary>HTTP status, 0 when no answer came.</summary>
    public int Status { get; private set; }

    public byte[]? Body { get; private set; }

    public string? Error { get; private set; }

    /// <summary>More came than was asked for, and nothing was kept.</summary>
    public bool TooLong { get; private set; }

    /// <summary>Sends everything through this handler. A test puts its own here, and null takes it away.</summary>
    public static void Use(HttpMessageHandler? handler) => replacement = handler == null ? null : new HttpMessageInvoker(handler);

    /// <param name="timeoutSeconds">Longest wait for the answer, and then for each piece of it; 0 sets no limit.</param>
    /// <param name="longest">Bytes of the unpacked body: an answer that is longer is an error, and no more of it is read.</param>
    public static HttpRequest Get(string address, double timeoutSeconds = 0, long longest = LongestBody) =>
        Start(following, HttpMethod.Get, address, null, null, timeoutSeconds, [], longest);

    /// <summary>The answer may have 64 KB.</summary>
    public static HttpRequest Post(string address, byte[] body, string contentType, double timeoutSeconds = 0,
        params (string Name, string Value)[] headers) =>
            Start(following, HttpMethod.Post, address, body, contentType, timeoutSeconds, headers, LongestReply);

    /// <summary>Posts to this address and no other: a redirect is not followed but ends the request with its status.</summary>
    public static HttpRequest PostDirect(
        string address, byte[] body, string contentType, double timeoutSeconds = 0, params (string Name, string Value)[] headers) =>
        Start(Direct, HttpMethod.Post, address, body, contentType, timeoutSeconds, headers, LongestReply);

    /// <summary>Stops an exchange that is under way.</summary>
    public void Dispose() => stop.Cancel();

    private static HttpMessageInvoker NewClient(bool followsRedirects) => new(new SocketsHttpHandler
    {
        AllowAutoRedirect = followsRedirects,
        ConnectTimeout = TimeSpan.FromSeconds(15),
        ConnectCallback = HostConnection.Open,
        PooledConnectionLifetime = TimeSpan.FromMinutes(5),
        AutomaticDecompression = DecompressionMethods.All,
    });

    private static HttpRequest Start(
        HttpMessageInvoker client, HttpMethod method, string address, byte[]? body, string? contentType, double timeoutSeconds,
        (string Name, string Value)[] headers, long longest)
    {
        var request = new HttpRequest(replacement ?? client, method == HttpMethod.Get ? timeoutSeconds : 0);
        if (timeoutSeconds > 0) request.stop.CancelAfter(TimeSpan.FromSeconds(timeoutSeconds));
        Task.Run(async () =>
        {
            try
            {
                if (!Uri.TryCreate(address, UriKind.Absolute, out var uri))
                    throw new HttpRequestException($"\"{address}\" is not an address");
                if (uri.IsFile) await request.ReadFile(uri.LocalPath);
                else await request.Exchange(method, uri, body, contentType, headers, longest);
            }
            catch (Exception e)
            {
                request.Error = e is OperationCanceledException ? "the request was stopped or took too long" : e.GetBaseException().Message;
            }
            request.done = true;
        });
        return request;
    }

    private async Task ReadFile(string path)
    {
        Body = await File.ReadAllBytesAsync(path, stop.Token);
        BytesExpected = Body.Length;
        Interlocked.Exchange(ref received, Body.Length);
        Status = 200;
    }

    private async Task Exchange(
        HttpMethod method, Uri uri, byte[]? body, string? contentType, (string Name, string Value)[] headers, long longest)
    {
        using var message = new HttpRequestMessage(method, uri);
        if (body != null)
        {
            message.Content = new ByteArrayContent(body);
            message.Content.Headers.ContentType = MediaTypeHeaderValue.Parse(contentType ?? "application/octet-stream");
        }
        foreach (var (name, value) in headers) message.Headers.TryAddWithoutValidation(name, value);

        using var answer = await client.SendAsync(message, stop.Token);
        Status = (int)answer.StatusCode;
        BytesExpected = answer.Content.Headers.ContentLength ?? -1;
        await using var stream = await answer.Content.ReadAsStreamAsync(stop.Token);
        Body = await ReadBody(stream, answer.IsSuccessStatusCode ? longest : LongestErrorPage);
        TooLong = Body == null && answer.IsSuccessStatusCode;
        if (!answer.IsSuccessStatusCode) Error = $"HTTP {Status} {answer.ReasonPhrase}".TrimEnd();
        else if (TooLong) Error = $"it is longer than {longest} bytes";
    }

    /// <summary>Null when it is too long: a few packed bytes may unpack to gigabytes, and no more is kept than was asked for.</summary>
    private async Task<byte[]?> ReadBody(Stream stream, long longest)
    {
        // If the caller sets a limit, it usually knows the size, so allocate all of it. Untouched memory costs nothing.
        var body = GC.AllocateUninitializedArray<byte>((int)(longest < LongestBody ? longest : ChunkBytes));
        var chunk = new byte[ChunkBytes];
        int length = 0, n;
        while ((n = await stream.ReadAsync(chunk, stop.Token)) > 0)
        {
            Interlocked.Add(ref received, n);
            if (pieceTimeout > TimeSpan.Zero) stop.CancelAfter(pieceTimeout);
            if (length + n > longest) return null;
            if (length + n > body.Length) Array.Resize(ref body, (int)Math.Min(longest, Math.Max(length + n, 2L * body.Length)));
            chunk.AsSpan(0, n).CopyTo(body.AsSpan(length));
            length += n;
        }
        return length == body.Length ? body : body[..length];
    }
}
