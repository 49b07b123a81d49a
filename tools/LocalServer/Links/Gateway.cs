using System.Net;
using System.Net.Sockets;
using System.Net.WebSockets;

namespace VQ.LocalServer;

/// <summary>
/// Takes WebSockets from clients that have no plain connections, and passes their bytes on to this
/// server's own ports, both ways and unchanged. Nothing else can be reached through it.
/// </summary>
public sealed class Gateway(string name, int ownPort, int[] targets)
{
    private static readonly TimeSpan handshakeTime = TimeSpan.FromSeconds(5);

    public async Task Serve(Socket client)
    {
        try
        {
            await using var stream = new PatientStream(client);
            using var patience = new CancellationTokenSource(handshakeTime);
            if (await WebSocketHandshake.Accept(stream, name, ownPort, targets, patience.Token) is not { } port) return;

            using var web = WebSocket.CreateFromStream(stream, new WebSocketCreationOptions { IsServer = true });
            using var server = new TcpClient();
            await server.ConnectAsync(IPAddress.Loopback, port);
            server.NoDelay = true;

            // Not on the server's thread, which has better things to do than copying.
            var up = Task.Run(() => ToServer(web, server.GetStream()));
            var down = Task.Run(() => ToClient(server.GetStream(), web));
            if (await Task.WhenAny(up, down) == down) await Task.WhenAny(up, Task.Delay(Peer.CloseTimeout));
        }
        catch (Exception e) when (e is IOException or SocketException or WebSocketException or OperationCanceledException)
        {
            // Either side may hang up at any time; that ends the other one too.
        }
    }

    private static async Task ToServer(WebSocket web, Stream server)
    {
        var chunk = new byte[16384];
        while (await web.ReceiveAsync(chunk.AsMemory(), default) is { MessageType: not WebSocketMessageType.Close } piece)
            await server.WriteAsync(chunk.AsMemory(0, piece.Count));
    }

    private static async Task ToClient(Stream server, WebSocket web)
    {
        var chunk = new byte[16384];
        int count;
        while ((count = await server.ReadAsync(chunk)) > 0)
            await web.SendAsync(chunk.AsMemory(0, count), WebSocketMessageType.Binary, endOfMessage: true, default);
        await web.CloseOutputAsync(WebSocketCloseStatus.NormalClosure, null, default);
    }

    /// <summary>
    /// Gives the thread back before each read. Where bytes lie ready no read ever waits, and a client that sends pings without a
    /// pause would keep its thread for good.
    /// </summary>
    private sealed class PatientStream(Socket client) : NetworkStream(client, ownsSocket: true)
    {
        public override async ValueTask<int> ReadAsync(Memory<byte> buffer, CancellationToken stop = default)
        {
            await Task.Yield();
            return await base.ReadAsync(buffer, stop);
        }
    }
}
