/*
 * Checks what the report server takes over HTTP and what it turns away. One client posts like a
 * game, another like a web page by its Origin header, and the stored files are counted in a
 * temporary folder. A bare TCP connection then sends a request line without an end.
 */
using System.Net;
using System.Net.Http.Json;
using System.Net.Sockets;

namespace VQ.LocalServer.Tests;

public sealed class ReportServerTests
{
    [Fact]
    public async Task Reports_are_limited_and_not_taken_from_web_pages()
    {
        var folder = Directory.CreateTempSubdirectory("vq-reports");
        using var server = new ReportServer(folder.FullName);
        using var player = new HttpClient();
        using var page = new HttpClient();
        page.DefaultRequestHeaders.Add("Origin", "https://a-web-page.example");

        Assert.Equal(HttpStatusCode.BadRequest, await Send(page));
        Assert.Equal(HttpStatusCode.Created, await Send(player));
        // With the report before the loop these make 101, so the last of them is already over the
        // limit of 100 files.
        for (var i = 0; i < 100; i++) await Send(player);
        Assert.Equal(HttpStatusCode.BadRequest, await Send(player));
        Assert.Equal(100, folder.GetFiles().Length);
        folder.Delete(recursive: true);

        using var program = new TcpClient("127.0.0.1", new Uri(server.Address).Port);
        // Writing fails once the server has closed the connection. Without the time limit, a
        // server that kept reading would hold the test forever.
        await Assert.ThrowsAsync<IOException>(async () =>
        {
            while (true) await program.GetStream().WriteAsync(new byte[1 << 16]); // a line that never ends
        }).WaitAsync(TimeSpan.FromSeconds(20));

        async Task<HttpStatusCode> Send(HttpClient from)
        {
            using var report = JsonContent.Create(new { message = "it hangs", hero = "Willow", map = 17 });
            await report.LoadIntoBufferAsync();     // so that its length is sent before it
            return (await from.PostAsync(server.Address, report)).StatusCode;
        }
    }
}
