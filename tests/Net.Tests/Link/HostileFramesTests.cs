/*
 * Feeds a connection 20,000 frames of random content, some damaged, each delivered in two pieces,
 * with and without a cipher. Each frame must be handled, be dropped or end the link with a reason
 * that blames the server; an exception would fail the test. Whenever the link has ended, the loop
 * connects again and goes on.
 */
using Xunit;

namespace VQ.Net.Tests;

public class HostileFramesTests : LinkTest
{
    /// <summary>
    /// The fixed seed makes each run repeat the same frames and cuts.
    /// </summary>
    private readonly Random random = new(3);

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Damaged_frames_cut_anywhere_end_the_link_or_are_dropped(bool enciphered)
    {
        int handled = 0, dropped = 0;
        var ends = new HashSet<string>();
        var link = new NetConnection("AGENT") { Disconnected = reason => ends.Add(reason) };
        link.PacketReceived = p =>
        {
            handled++;
            return p.ToString().Length > 0 && p.ObjectId == p.Body().U32() && p.CyptKey >= 0;
        };

        HselStream? server = null;
        long sent = 0, spent = 0;
        for (var i = 0; i < 20000; i++)
        {
            if (!link.IsConnected)
            {
                link.Connect("host", 1);
                Server.State = TransportState.Connected;
                // Both ends need new streams here, because the old ones have advanced by different
                // amounts once a link breaks.
                server = enciphered ? new(1, new()) : null;
                if (enciphered) link.Codec.SetCipher(new(1, new()), new(1, new()));
            }

            var frame = Frame(server);
            var cut = random.Next(frame.Length);
            sent += frame.Length;
            // Frame runs before this reading, so its own arrays are not counted against the link.
            var before = GC.GetAllocatedBytesForCurrentThread();
            Server.Deliver(frame[..cut]);
            link.Poll();
            Server.Deliver(frame[cut..]);
            link.Poll();
            spent += GC.GetAllocatedBytesForCurrentThread() - before;
            dropped = Math.Max(dropped, link.Stats.Dropped);
        }

        Assert.True(handled > 5000, handled + " handled");
        Assert.True(dropped > 0);
        Assert.Contains("the server sent data that cannot be read", ends);
        Assert.All(ends, reason => Assert.StartsWith("the server", reason));
        Assert.True(spent < 20 * sent, spent + " bytes allocated for " + sent);
    }

    private byte[] Frame(HselStream? server)
    {
        // 109 bytes hold the header and a four-byte id. A third of the messages have 0 to 109
        // bytes and are mostly too short; the others have 109 to 399.
        var message = new byte[random.Next(3) == 0 ? random.Next(110) : random.Next(109, 400)];
        random.NextBytes(message);
        if (server != null && message.Length > MsgHeader.Size)
        {
            server.Encrypt(message, MsgHeader.Size, message.Length - MsgHeader.Size, out var code);
            message[MsgHeader.Code] = code;
        }
        var frame = Framing.Wrap(message, message.Length);
        // About one frame in 200 is damaged, half of the time in the high byte of its length,
        // which can push the length past the limit.
        if (random.Next(200) == 0) frame[random.Next(2) == 0 ? 1 : random.Next(frame.Length)] = (byte)random.Next(256);
        return frame;
    }
}
