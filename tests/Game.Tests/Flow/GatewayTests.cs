/*
 * Checks that a gateway counts only if the net.json shipped with the application names it, and not
 * if just the downloaded list does. The nested Server replaces the network and offers a list with
 * a gateway in both cases, while the shipped file varies. Loading changes the HTTP handler, the
 * content, the file backend and the transport for the whole process, so Dispose resets them.
 */
using System.Net;
using System.Security.Cryptography;
using System.Text;
using VQ.Engine.Tests;
using VQ.Net;

namespace VQ.Game.Tests.Flow;

public sealed class GatewayTests : IDisposable
{
    private const string List = """{"gateway": "game.example", "servers": [{"host": "login.example"}]}""";
    private readonly PackagedFolder packaged = new();

    public void Dispose()
    {
        HttpRequest.Use(null);
        Content.OnLoad();
        Files.Backend = null;
        TransportFactory.Create = TransportFactory.DefaultCreate;
        packaged.Dispose();
    }

    [Theory]
    [InlineData("{}", false)]       // or the content's server could send all logins to itself
    [InlineData(List, true)]
    public void Only_the_application_itself_names_a_gateway(string shipped, bool used)
    {
        CleanSlate.Wipe();
        packaged.Write("../data/net.json", Encoding.UTF8.GetBytes(shipped));
        HttpRequest.Use(new Server());
        StartOptions.Arguments = ["-vqcontent", "https://game.example/", "-vqcache", Path.Combine(AppFolders.Packaged, "cache")];
        Content.OnLoad();
        var servers = new ServerChoice(null!);
        using var load = new CoStepper(servers.Load());
        while (load.Step()) Thread.Sleep(1);
        // Holds in both cases. With "{}" shipped the address can only come from the download, so a
        // missing gateway is not due to a failed load. The list names no port, and 14401 is filled
        // in.
        Assert.Equal("login.example:14401", servers.Chosen?.Address);
        Assert.Equal(used, TransportFactory.Create() is MobileGatewayTransport);
    }

    /// <summary>The content, which has nothing but its list of servers.</summary>
    private sealed class Server : HttpMessageHandler
    {
        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken stop)
        {
            var list = Encoding.UTF8.GetBytes(List);
            // Size and hash are computed from the list itself, so the two agree even if the list
            // is edited.
            var manifest = $$"""
                {"format": "vq-content", "formatVersion": 1, "files":
                    [{"path": "net.json", "size": {{list.Length}}, "sha256": "{{Convert.ToHexString(SHA256.HashData(list))}}"}]}
                """;
            // Every path other than /net.json gets the manifest.
            var asked = request.RequestUri!.AbsolutePath == "/net.json" ? list : Encoding.UTF8.GetBytes(manifest);
            return Task.FromResult(new HttpResponseMessage(HttpStatusCode.OK) { Content = new ByteArrayContent(asked) });
        }
    }
}
