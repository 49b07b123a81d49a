/*
 * Tests requests for chat translations against a handler that takes the place of the network. The
 * requests run as coroutines on a node, and Until advances frames while the answers arrive on
 * other threads. The handler counts the requests that reach it, which shows both the repeated
 * attempts and the limit on those under way.
 */
using System.Net;

namespace VQ.Game.Tests.Chat;

public class ChatTranslationTests : UiTest
{
    private const string Address = "http://127.0.0.1/api/chat-translation";

    private readonly Service service = new();
    private readonly List<string> shown = [];

    public ChatTranslationTests() => HttpRequest.Use(service);

    public override void Dispose()
    {
        // The handler is set for all requests, so it has to be taken out again or it would answer
        // those of later tests.
        HttpRequest.Use(null);
        base.Dispose();
    }

    /// <summary>
    /// A 503 is followed by one more attempt, so "503 429 200" ends after two and never sees the
    /// 200. A 500 isn't tried again. The text is trimmed, and one that equals the line sent, or an
    /// answer that isn't JSON, shows nothing.
    /// </summary>
    [Theory]
    [InlineData("503 200", """{"translation":" สวัสดี "}""", 2, "สวัสดี")]
    [InlineData("503 429 200", """{"translation":"สวัสดี"}""", 2, "")]
    [InlineData("500 200", """{"translation":"สวัสดี"}""", 1, "")]
    [InlineData("200", """{"translation":"hello "}""", 1, "")]
    [InlineData("200", "<html>", 1, "")]
    public void An_overload_is_tried_once_more_and_only_a_real_translation_is_shown(string statuses, string body, int asked, string text)
    {
        service.Statuses = [.. statuses.Split(' ').Select(int.Parse)];
        service.Body = body;
        var done = false;
        new Node("runner").Add<UiTicker>().Start(Translate());
        Until(() => done);
        Assert.Equal((asked, text), (service.Asked, string.Concat(shown)));

        System.Collections.IEnumerator Translate()
        {
            yield return ChatTranslation.Request(Address, "hello", GameLanguage.Current, shown.Add);
            done = true;
        }
    }

    [Fact]
    public void Six_requests_run_at_once_and_abandoned_ones_free_their_places()
    {
        // The handler has no statuses here, so the six requests that get a place hang. Destroying
        // the runner abandons them along with the 34 that wait. The second round can reach 12 only
        // if all six places are free again.
        for (var round = 1; round <= 2; round++)
        {
            var runner = new Node("runner").Add<UiTicker>();
            for (var i = 0; i < 40; i++) runner.Start(ChatTranslation.Request(Address, "hello", GameLanguage.Current, shown.Add));
            Until(() => service.Asked >= 6 * round);
            Frames(5);
            using var last = HttpRequest.Get(Address); // a seventh request would have been sent before it
            Until(() => last.IsDone);
            Assert.Equal(6 * round, service.Asked);
            runner.Node.Destroy();
            Frames();
        }
    }

    private void Until(Func<bool> reached) => Assert.True(SpinWait.SpinUntil(() =>
    {
        Frames();
        return reached();
    }, TimeSpan.FromSeconds(20)));

    /// <summary>Answers with its statuses in turn, and then never. A GET request is answered at once and doesn't count.</summary>
    private sealed class Service : HttpMessageHandler
    {
        /// <summary>
        /// Requests can arrive on several threads at once, hence the interlocked count and the
        /// volatile read.
        /// </summary>
        private int asked;

        public int[] Statuses { get; set; } = [];

        public string Body { get; set; } = "";

        public int Asked => Volatile.Read(ref asked);

        protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken stop)
        {
            if (request.Method == HttpMethod.Get) return new HttpResponseMessage(HttpStatusCode.OK) { Content = new StringContent("") };
            var turn = Interlocked.Increment(ref asked) - 1;
            // The delay ends only by cancellation, which throws, so the line below never reads
            // beyond the statuses.
            if (turn >= Statuses.Length) await Task.Delay(Timeout.Infinite, stop);
            return new HttpResponseMessage((HttpStatusCode)Statuses[turn]) { Content = new StringContent(Body) };
        }
    }
}
