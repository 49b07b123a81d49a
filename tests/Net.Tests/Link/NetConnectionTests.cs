/*
 * Drives one NetConnection over the scripted transport that the base class exposes as Server, with
 * the time read from the settable Now. The constructor turns the three callbacks into lines of one
 * list, so a test can check what was reported and in which order. State changes and incoming
 * messages reach the callbacks through Poll, so a test sets up the server's side first, polls, and
 * then compares. Connect brings a new transport, so Server has to be read after it.
 */
using Xunit;

namespace VQ.Net.Tests;

public class NetConnectionTests : LinkTest
{
    private readonly NetConnection link = new("DIST");
    private readonly List<string> events = [];

    public NetConnectionTests()
    {
        link.Connected = () => events.Add("connected");
        link.Disconnected = reason => events.Add("disconnected: " + reason);
        link.PacketReceived = p =>
        {
            events.Add(p.Category + "/" + p.Protocol);
            return true;
        };
    }

    /// <summary>
    /// Clearing the list drops what the connecting itself reported, so the tests that start here
    /// compare just what follows.
    /// </summary>
    private void Open()
    {
        link.Connect("host", 1);
        Server.State = TransportState.Connected;
        link.Poll();
        events.Clear();
    }

    [Fact]
    public void A_failed_attempt_is_reported_once_as_a_disconnection()
    {
        link.Connect("host", 1);
        // Send is refused with false while the attempt is still under way, and the refusal adds no
        // event.
        Assert.False(link.Send(7, 1, new MSGBASE()));
        Server.Drop("connection refused");
        link.Poll();
        link.Poll();
        Assert.Equal(["disconnected: connection refused"], events);
    }

    [Fact]
    public void Messages_are_handed_on_up_to_the_close()
    {
        Open();
        Server.Deliver(7, 0, new MSGBASE(1));
        Server.Deliver(8, 1, null);
        link.Poll();
        Server.Drop("closed by server");
        link.Poll();
        Assert.Equal(["7/0", "8/1", "disconnected: closed by server"], events);
        Assert.Equal(2, link.Stats.MessagesReceived);
    }

    [Fact]
    public void A_quiet_server_is_fine_but_a_frame_must_end_within_30_seconds()
    {
        Open();
        Now += 100_000;
        link.Poll();
        // The length comes first, low byte first: 0, 40 announces 40 * 256 = 10240 bytes, and one
        // of them is here.
        Server.Deliver([0, 40, 1]);
        link.Poll();
        Now += 29_000;
        Server.Deliver(8, 1, null); // read as a part of the long frame
        link.Poll();
        Assert.Empty(events);

        // The 30 seconds run from the start of the frame. The bytes that came at 29,000 ms did not
        // restart them, or the link would still be open now.
        Now += 1_000;
        link.Poll();
        Assert.Equal(["disconnected: the server stopped in the middle of a message"], events);
    }

    [Fact]
    public void A_handler_that_throws_is_logged_and_the_next_message_still_arrives()
    {
        Open();
        link.PacketReceived = p => p.Is(8, 1) ? true : throw new FormatException("no map");
        Server.Deliver(7, 0, null);
        Server.Deliver(8, 1, null);
        link.Poll();
        Assert.Equal(1, link.Stats.UnhandledTotal);
        Assert.Equal("MP_USERCONN_DIST_CONNECTSUCCESS", Assert.Single(link.Stats.Unhandled()).Name);
        Assert.StartsWith("[VQ] net DIST handler for MP_USERCONN_DIST_CONNECTSUCCESS (7/0) len=105 threw FormatException: no map",
            Assert.Single(Log));
    }

    [Fact]
    public void A_handler_may_connect_again()
    {
        Open();
        var first = Server;
        link.PacketReceived = p =>
        {
            events.Add(p.Category + "/" + p.Protocol);
            // This runs in the middle of Poll's delivery, with the 8/1 message still waiting, so
            // Poll must notice the change and stop.
            link.Connect("other", 2);
            return true;
        };
        Server.Deliver(7, 67, null);
        Server.Deliver(8, 1, null);
        link.Poll();
        Assert.NotSame(first, Server);
        Assert.Equal(["7/67"], events);    // nothing more of the old connection, not even its end
        Assert.Equal(TransportState.Connecting, link.State);
    }

    [Fact]
    public void A_damaged_stream_ends_the_link_with_a_reason_to_read()
    {
        Open();
        // Low byte first, 0x01 and 0xC8 read as 0xC801 = 51201, one above the limit.
        Server.Deliver(0x01, 0xC8, 1, 2, 3);
        link.Poll();
        Assert.Equal(["disconnected: the server sent data that cannot be read"], events);
        Assert.Contains("frame length 51201 exceeds 51200: stream corrupt, closing", Assert.Single(Log));
    }

    [Fact]
    public void A_cipher_out_of_step_ends_the_link_after_a_short_run()
    {
        Open();
        var key = new HSEL_KEY { iLeftKey = 5 };
        link.Codec.SetCipher(new(1, key), new(1, key));
        // Seven bad messages in a row are dropped without an event and the eighth ends the link,
        // so Dropped is 8 at the end.
        for (var i = 0; i < 7; i++) Server.Deliver(8, 1, new MSGBASE(1));    // its check byte is 1, not 0
        link.Poll();
        Assert.Empty(events);
        Server.Deliver(8, 1, new MSGBASE(1));
        link.Poll();
        Assert.Equal(["disconnected: the server's messages can no longer be deciphered"], events);
        Assert.Equal(8, link.Stats.Dropped);
    }

    [Fact]
    public void A_message_that_is_too_long_is_refused()
    {
        Open();
        link.MaxSendSize = 2048;
        // Header and body together make exactly 2048 bytes, which is still allowed. Protocol 257
        // goes out as its low byte, 257 - 256 = 1.
        Assert.True(link.Send(7, 257, new Zeros(2048 - MsgHeader.Size), 0x0102));
        var sent = Server.NextPacket()!;
        Assert.Equal((2048, (byte)1, (ushort)0x0102), (sent.Length, sent.Protocol, sent.CyptKey));
        // The two bytes above 2048 are the length in front of the frame.
        Assert.Equal(2050, link.Stats.BytesSent);

        Assert.False(link.Send(7, 1, new Zeros(2049 - MsgHeader.Size)));
        Assert.Contains("send MP_USERCONN_LOGIN_SYN refused: 2049 bytes > limit 2048", Assert.Single(Log));
    }

    [Fact]
    public void A_dump_is_cut_at_512_bytes()
    {
        // From 105 to 700 there are 595 bytes: 16 lines of 32 show 512 of them, and the 17th
        // counts the other 83.
        var lines = NetConnection.Hex(new byte[700], 105, 700).Split('\n');
        Assert.Equal(17, lines.Length);
        Assert.StartsWith("   00105: 00 00 ", lines[0]);
        Assert.Equal("   ... 83 more bytes", lines[16]);
    }

    private sealed class Zeros(int count) : IWireStruct
    {
        public void Write(ByteWriter w) => w.Zero(count);
        public void Read(ByteReader r) { }
    }
}
