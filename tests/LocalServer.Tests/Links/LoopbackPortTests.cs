/*
 * Overruns a LoopbackPort with 400 clients to show that it serves at most 250 at once, still gets
 * round to a late one, and lets Serve finish once the port is disposed.
 */
using System.Net.Sockets;

namespace VQ.LocalServer.Tests;

public class LoopbackPortTests
{
    [Fact]
    public async Task Connections_over_the_limit_wait_until_another_ends()
    {
        int inside = 0, most = 0;
        var port = new LoopbackPort(0, "test");
        var thread = new ServerThread();
        var running = thread.Run(() => port.Serve(async socket =>
        {
            most = Math.Max(most, ++inside);
            // Waits until the client sends or closes; the clients here only close, so each holds
            // its place until it is disposed.
            await socket.ReceiveAsync(new byte[1]);
            inside--;
        }));

        var crowd = Enumerable.Range(0, 400).Select(_ => new TcpClient("127.0.0.1", port.Number)).ToArray();
        foreach (var client in crowd) client.Dispose();
        using var late = new TcpClient("127.0.0.1", port.Number);
        Assert.True(SpinWait.SpinUntil(() => inside == 1, TimeSpan.FromSeconds(20)));
        Assert.InRange(most, 1, 250);

        // Occupying the server's thread keeps it from accepting this client before the port is
        // closed.
        using var last = await thread.Invoke(() =>
        {
            var client = new TcpClient("127.0.0.1", port.Number);
            Thread.Sleep(200); // until the system has taken it in; the server hears of it only after the port has closed
            port.Dispose();
            return client;
        });
        await running.WaitAsync(TimeSpan.FromSeconds(20));
    }
}
