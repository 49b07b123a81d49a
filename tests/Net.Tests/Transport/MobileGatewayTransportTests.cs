/*
 * Tests the WebSocket transport over a real loopback connection to a TestGateway, where the test
 * itself plays the server. Connected polls the client until the handshake is through and returns
 * the server's end. From there the tests check the request, the limits on both directions and what
 * remains readable when the gateway closes. Network work goes on in the background, so conditions
 * are awaited with Until instead of being checked once.
 */
using System.Net.WebSockets;
using Xunit;

namespace VQ.Net.Tests;

public sealed class MobileGatewayTransportTests : IDisposable
{
    private readonly TestGateway gateway = new();
    private readonly MobileGatewayTransport client;

    public MobileGatewayTransportTests() => client = new(gateway.Address);

    public void Dispose()
    {
        client.Dispose();
        gateway.Dispose();
    }

    private async Task<WebSocket> Connected()
    {
        // The host has no effect on where the connection goes; the gateway's address was given to
        // the constructor, and only the port is passed on.
        client.Connect("any host", 14401);
        Until.True(() => client.State == TransportState.Connected, client.Poll);
        return await gateway.Client;
    }

    [Fact]
    public async Task The_gateway_learns_the_port_and_where_the_client_comes_from()
    {
        await Connected();
        Assert.Equal("GET /tcp?to=14401 HTTP/1.1", gateway.Request[0]);
        Assert.Contains("Origin: http://" + gateway.Address.Authority, gateway.Request);
        Assert.Equal("wss://play.example:1/tcp?to=2", WebSocketBridge.Url("play.example", 1, 2, secure: true));
    }

    [Fact]
    public async Task A_gateway_that_sends_faster_than_the_game_reads_has_to_wait()
    {
        var server = await Connected();
        var sent = new byte[8 << 20];    // more than the ring and the sockets hold
        new Random(1).NextBytes(sent);
        var sending = server.SendAsync(sent, WebSocketMessageType.Binary, true, default);
        // Nothing is read up to here, so the client stops taking data and the 8 MiB send cannot
        // finish. Reading it all lets the send complete, with no byte lost or out of order.
        Until.True(() => client.ReadingPaused);
        Assert.False(sending.IsCompleted);

        Assert.True(sent.AsSpan().SequenceEqual(Until.Received(client, sent.Length)));
        await sending;
    }

    [Fact]
    public async Task Each_frame_travels_as_one_message_and_the_last_bytes_are_read_before_the_close()
    {
        var server = await Connected();
        client.Send([1, 2], 0, 2);
        // Starts at offset 1, so 4 and 5 travel. Two receives of two bytes each show that the
        // frames were not joined.
        client.Send([3, 4, 5], 1, 2);
        var buffer = new byte[16];
        Assert.Equal(2, (await server.ReceiveAsync(buffer, default)).Count);
        Assert.Equal(2, (await server.ReceiveAsync(buffer, default)).Count);
        Assert.Equal(new byte[] { 4, 5 }, buffer[..2]);

        await server.SendAsync(new byte[] { 7, 8, 9 }, WebSocketMessageType.Binary, true, default);
        await server.CloseOutputAsync(WebSocketCloseStatus.NormalClosure, null, default);
        Until.True(() => client.ReadingPaused);
        // This poll may already meet the close, but must not discard the three bytes that are
        // still unread.
        client.Poll();
        Assert.Equal(new byte[] { 7, 8, 9 }, Until.Received(client, 3));
        Until.True(() => client.State == TransportState.Closed, client.Poll);
        Assert.Equal("Gateway closed the binary stream", client.CloseReason);
    }

    [Fact]
    public async Task A_gateway_that_takes_nothing_fills_the_queue()
    {
        await Connected();
        var chunk = new byte[1 << 18];
        // Offers 256 KiB per pass while the server's end never receives, until the queue's limit
        // closes the connection.
        Until.True(() => client.State == TransportState.Closed, () => client.Send(chunk, 0, chunk.Length));
        Assert.Equal("Gateway send queue is full", client.CloseReason);
    }

    [Fact]
    public void A_refused_connection_tells_why()
    {
        // With the listener gone its port refuses connections, and the reason has to reach
        // CloseReason.
        gateway.Dispose();
        client.Connect("", 1);
        Until.True(() => client.State == TransportState.Closed, client.Poll);
        Assert.Contains("refused", client.CloseReason);
    }
}
