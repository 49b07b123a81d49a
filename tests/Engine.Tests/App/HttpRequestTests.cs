/*
 * Checks HttpRequest and HostConnection without a network. The constructor puts an in-memory
 * server behind HttpRequest and Dispose takes it out again, since that handler is shared by all
 * requests. Requests run in the background, so a test waits for IsDone, with 30 seconds as a limit
 * against hanging, before it reads the outcome.
 */
using System.Net;

namespace VQ.Engine.Tests;

public sealed class HttpRequestTests : IDisposable
{
    /// <summary>A server in memory: the path says what it does.</summary>
    private sealed class Server : HttpMessageHandler
    {
        protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken stop)
        {
            var path = request.RequestUri!.AbsolutePath;
            // Never answers by itself: the wait ends when the token is cancelled, by the timeout
            // or by disposing the request.
            if (path == "/silent") await Task.Delay(Timeout.Infinite, stop);
            if (path == "/unreachable") throw new HttpRequestException("connection refused");
            var status = path == "/missing" ? HttpStatusCode.NotFound : HttpStatusCode.OK;
            var body = path == "/long" ? new byte[70_000] : [1, 2, 3];
            return new HttpResponseMessage(status) { Content = new ByteArrayContent(body) };
        }
    }

    public HttpRequestTests() => HttpRequest.Use(new Server());

    public void Dispose() => HttpRequest.Use(null);

    [Theory]
    [InlineData("http://game/file", 200, 3, null)]
    [InlineData("http://game/missing", 404, 3, "HTTP 404 Not Found")]
    [InlineData("http://game/unreachable", 0, null, "connection refused")]
    [InlineData("http://game/silent", 0, null, "the request was stopped or took too long")]
    [InlineData("not an address", 0, null, "\"not an address\" is not an address")]
    public void A_request_ends_with_what_came_or_with_what_went_wrong(string address, int status, int? bytes, string? error)
    {
        // The silent path gets a short limit so that the test is quick. The others pass 0, which
        // must not mean that time is up at once.
        using var request = HttpRequest.Get(address, timeoutSeconds: address.EndsWith("silent") ? 0.05 : 0);
        Assert.True(SpinWait.SpinUntil(() => request.IsDone, TimeSpan.FromSeconds(30)));
        Assert.Equal((status, bytes, error), (request.Status, request.Body?.Length, request.Error));
        // A 404 keeps its status and its three bytes but still counts as failed, since it has an
        // error.
        Assert.Equal((error == null, bytes ?? 0), (request.Succeeded, request.BytesReceived));
    }

    /// <summary>
    /// The body has three bytes, so a limit of exactly 3 lets it through and 2 throws it away.
    /// </summary>
    [Theory]
    [InlineData(3, 3)]
    [InlineData(2, null)]
    public void A_response_over_the_limit_is_discarded(long longest, int? bytes)
    {
        using var request = HttpRequest.Get("http://game/file", longest: longest);
        Assert.True(SpinWait.SpinUntil(() => request.IsDone, TimeSpan.FromSeconds(30)));
        Assert.Equal((bytes, bytes == null, bytes == null ? "it is longer than 2 bytes" : null),
            (request.Body?.Length, request.TooLong, request.Error));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_long_answer_to_a_post_is_refused(bool direct)
    {
        const string address = "http://game/long";
        // No limit is passed here, so both kinds of post must have one of their own below the
        // 70000 bytes of this answer.
        using var request = direct ? HttpRequest.PostDirect(address, [], "text/plain") : HttpRequest.Post(address, [], "text/plain");
        Assert.True(SpinWait.SpinUntil(() => request.IsDone, TimeSpan.FromSeconds(30)));
        Assert.Equal((true, false), (request.TooLong, request.Succeeded));
    }

    /// <summary>
    /// A silent address must not hold up the next one, and a refused one must not end the search.
    /// When all fail, the error of the last address is the one reported.
    /// </summary>
    [Theory]
    [InlineData("silent works", "works")]
    [InlineData("refused works silent", "works")]
    [InlineData("silent refused silent works", "works")]
    [InlineData("refused gone", "gone")]
    public async Task The_first_address_of_a_host_that_answers_is_taken(string addresses, string result)
    {
        var each = addresses.Split(' ');
        // The last byte of each address is its position, by which Connect finds how it should
        // behave.
        IPAddress[] all = [.. each.Select((_, i) => new IPAddress([10, 0, 0, (byte)i]))];
        var first = HostConnection.First(all, Connect, default).WaitAsync(TimeSpan.FromSeconds(30));
        if (result == "works") Assert.NotNull(await first);
        else Assert.Equal(result, (await Assert.ThrowsAsync<IOException>(() => first)).Message);

        async Task<MemoryStream> Connect(IPAddress address, CancellationToken abandoned)
        {
            var behaviour = each[address.GetAddressBytes()[3]];
            if (behaviour == "silent") await Task.Delay(Timeout.Infinite, abandoned);
            return behaviour == "works" ? new MemoryStream() : throw new IOException(behaviour);
        }
    }

    [Fact]
    public void A_stopped_request_ends_at_once()
    {
        var request = HttpRequest.Get("http://game/silent");
        // The server stays silent, so the request can't have ended before it is disposed.
        Assert.False(request.IsDone);
        request.Dispose();
        Assert.True(SpinWait.SpinUntil(() => request.IsDone, TimeSpan.FromSeconds(30)));
        Assert.False(request.Succeeded);
    }
}
