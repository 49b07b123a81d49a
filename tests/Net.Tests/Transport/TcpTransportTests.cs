/*
 * Runs the TCP transport against a real listener on the loopback address. Connected takes the
 * client through connecting and returns the server's socket, with which a test sends, reads,
 * stalls or closes. The client makes progress when it is polled, so waiting goes through Until
 * with Poll in its loop. Covered are buffering, the queue's limit, the order of last bytes and
 * close, failed attempts and use after a close.
 */
using System.Net;
using System.Net.Sockets;
using Xunit;

namespace VQ.Net.Tests;

public sealed class TcpTransportTests : IDisposable
{
    /// <summary>
    /// Port 0 lets the system pick a free one; Port reads it back once the listener has started.
    /// </summary>
    private readonly TcpListener server = new(IPAddress.Loopback, 0);
    private readonly TcpTransport client = new();

    public TcpTransportTests() => server.Start();

    private int Port => ((IPEndPoint)server.LocalEndpoint).Port;

    public void Dispose()
    {
        client.Dispose();
        server.Dispose();
    }

    private Socket Connected(string host = "127.0.0.1")
    {
        client.Connect(host, Port);
        // Connect must return before the attempt is decided, even on loopback. A failed attempt
        // also leaves Connecting, which is why CloseReason is checked after the wait.
        Assert.Equal(TransportState.Connecting, client.State);
        Until.True(() => client.State != TransportState.Connecting, client.Poll);
        Assert.Null(client.CloseReason);
        return server.AcceptSocket();
    }

    /// <summary>
    /// Reads as well as polls, so that a close found by either is noticed. What it reads is thrown
    /// away; take expected bytes before calling it.
    /// </summary>
    private void UntilClosed() => Until.True(() => client.State == TransportState.Closed, () =>
    {
        client.Poll();
        client.Receive(new byte[16], 0, 16);
    });

    [Fact]
    public void Data_for_a_busy_peer_is_buffered_and_arrives_in_order()
    {
        var peer = Connected("localhost");
        var sent = new byte[16 << 20];    // more than the sockets hold
        new Random(1).NextBytes(sent);
        // All 64 pieces of 256 KiB are handed over before the peer reads anything. What the
        // sockets don't take stays queued, and the polls below send it on.
        for (var at = 0; at < sent.Length; at += 1 << 18) client.Send(sent, at, 1 << 18);

        var received = new byte[sent.Length];
        var reading = Task.Run(() => new NetworkStream(peer).ReadExactly(received));
        Until.True(() => reading.IsCompleted, client.Poll);
        Assert.True(sent.AsSpan().SequenceEqual(received));
    }

    [Fact]
    public void A_server_that_never_reads_is_given_up()
    {
        using var peer = Connected();
        var megabyte = new byte[1 << 20];
        // Offers 128 MiB that nobody reads, which must end in a close rather than in a queue that
        // grows without limit.
        for (var i = 0; i < 128; i++) client.Send(megabyte, 0, megabyte.Length);
        Assert.Equal((TransportState.Closed, "send queue is full"), (client.State, client.CloseReason));
    }

    [Fact]
    public void The_last_bytes_of_a_closing_server_are_read_before_the_close_is_seen()
    {
        var peer = Connected();
        peer.Send([1, 2, 3]);
        peer.Shutdown(SocketShutdown.Both);
        Assert.Equal(new byte[] { 1, 2, 3 }, Until.Received(client, 3));
        UntilClosed();
        Assert.Equal("closed by server", client.CloseReason);
    }

    [Fact]
    public void Bytes_offered_before_the_connection_is_up_are_dropped()
    {
        client.Connect("127.0.0.1", Port);
        // A second Connect during an attempt throws and leaves the first attempt running.
        Assert.Throws<InvalidOperationException>(() => client.Connect("127.0.0.1", Port));
        client.Send([1], 0, 1);
        Until.True(() => client.State == TransportState.Connected, client.Poll);
        client.Send([2], 0, 1);
        var peer = server.AcceptSocket();
        var first = new byte[1];
        // The peer's first byte is 2, so the 1 was dropped and not kept for later.
        peer.Receive(first);
        Assert.Equal(2, first[0]);
    }

    [Fact]
    public void A_refused_or_unknown_server_is_named()
    {
        // Read before Stop, because a stopped listener no longer reports the port it was given.
        var port = Port;
        server.Stop();
        client.Connect("127.0.0.1", port);
        UntilClosed();
        Assert.Equal("connection refused (127.0.0.1:" + port + ")", client.CloseReason);

        client.Connect("no such host", 1);
        Assert.Equal(TransportState.Connecting, client.State);    // the name is looked up meanwhile
        UntilClosed();
        Assert.StartsWith("cannot resolve no such host", client.CloseReason);
    }

    [Fact]
    public void An_attempt_that_was_given_up_changes_nothing()
    {
        client.Connect("127.0.0.1", Port);
        client.Close();
        // The second Close must neither fail nor replace the reason.
        client.Close();
        Assert.Equal("closed locally", client.CloseReason);
        Until.True(server.Pending);    // the attempt had reached the server
        // Accepting the abandoned connection also clears it from the listener's queue; otherwise
        // Connected would get it below instead of the new one.
        using (var givenUp = server.AcceptSocket()) Until.True(() => givenUp.Poll(0, SelectMode.SelectRead));    // and has ended there
        client.Poll();
        Assert.Equal(TransportState.Closed, client.State);

        Connected();    // and the transport can be used again
    }
}
