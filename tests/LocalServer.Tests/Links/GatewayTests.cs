/*
 * Checks the gateway port from outside: how another program recognises a running server there, and
 * which WebSocket requests it lets through to a TCP port. Both tests start real servers, whose
 * port numbers are known only at run time.
 */
using System.Net.WebSockets;

namespace VQ.LocalServer.Tests;

public class GatewayTests
{
    [Fact]
    public async Task A_server_is_known_from_other_programs_on_its_port()
    {
        await using var server = new TestServer();
        await using var atPlay = new TestServer(new() { InWindow = true });
        Assert.True(LocalGameServer.AnswersAt(server.Local.GatewayPort, out var inWindow));
        Assert.False(inWindow);
        Assert.True(LocalGameServer.AnswersAt(atPlay.Local.GatewayPort, out inWindow));
        Assert.True(inWindow);
        Assert.False(LocalGameServer.AnswersAt(server.Local.LoginPort, out _)); // it speaks another language
        using var reports = new ReportServer(Path.GetTempPath());
        Assert.False(LocalGameServer.AnswersAt(new Uri(reports.Address).Port, out _));
    }

    [Theory]
    [InlineData("http://127.0.0.1:{gateway}", "{login}", null)]
    [InlineData("http://a-web-page.example", "{login}", "403")]
    [InlineData(null, "{login}", "403")]
    [InlineData("http://127.0.0.1:{gateway}", "22", "404")]
    public async Task The_gateway_serves_only_its_own_clients_and_servers(string? origin, string target, string? refusal)
    {
        await using var server = new TestServer();
        using var socket = new ClientWebSocket();
        if (origin != null) socket.Options.SetRequestHeader("Origin", Fill(origin));
        // Not awaited yet, because a refused handshake throws, and the line that expects the
        // refusal must be the one to see it.
        var connecting = socket.ConnectAsync(new Uri(Fill("ws://127.0.0.1:{gateway}/tcp?to=" + target)), default);

        if (refusal == null) await connecting;
        else Assert.Contains(refusal, (await Assert.ThrowsAsync<WebSocketException>(() => connecting)).Message);

        // Attribute arguments must be constants, so the cases carry placeholders that are replaced
        // by the ports of the running server.
        string Fill(string text) =>
            text.Replace("{gateway}", $"{server.Local.GatewayPort}").Replace("{login}", $"{server.Local.LoginPort}");
    }
}
