/*
 * Accepts one connection on a free loopback port and answers its WebSocket handshake by hand, so
 * that tests can look at the raw request. The constructor starts Accept, and Client completes when
 * the handshake is done. Request is filled before that, so await Client before reading it.
 */
using System.Net;
using System.Net.Sockets;
using System.Net.WebSockets;
using System.Security.Cryptography;
using System.Text;

namespace VQ.Net.Tests;

/// <summary>A web gateway for one client. The test plays the server behind it.</summary>
internal sealed class TestGateway : IDisposable
{
    private readonly TcpListener listener = new(IPAddress.Loopback, 0);

    public TestGateway()
    {
        listener.Start();
        Client = Accept();
    }

    public Uri Address => new("http://" + listener.LocalEndpoint);

    public Task<WebSocket> Client { get; }

    /// <summary>The request's lines.</summary>
    public string[] Request { get; private set; } = [];

    private async Task<WebSocket> Accept()
    {
        var stream = new NetworkStream(await listener.AcceptSocketAsync(), ownsSocket: true);
        // Reads single bytes up to the blank line, so that nothing behind the header is taken from
        // the WebSocket.
        var text = new StringBuilder();
        while (!text.ToString().EndsWith("\r\n\r\n")) text.Append((char)stream.ReadByte());
        Request = text.ToString().Split("\r\n");

        var key = Request.First(line => line.StartsWith("Sec-WebSocket-Key: "))["Sec-WebSocket-Key: ".Length..];
        // The WebSocket standard fixes this suffix; the client checks the hash of its key and the
        // suffix before it accepts the upgrade.
        var accept = SHA1.HashData(Encoding.ASCII.GetBytes(key + "258EAFA5-E914-47DA-95CA-C5AB0DC85B11"));
        stream.Write(Encoding.ASCII.GetBytes(
            "HTTP/1.1 101 Switching Protocols\r\nUpgrade: websocket\r\nConnection: Upgrade\r\nSec-WebSocket-Accept: "
                + Convert.ToBase64String(accept) + "\r\n\r\n"));
        return WebSocket.CreateFromStream(stream, new WebSocketCreationOptions { IsServer = true });
    }

    public void Dispose() => listener.Dispose();
}
