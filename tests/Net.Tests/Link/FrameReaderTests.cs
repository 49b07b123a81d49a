/*
 * Checks how a byte stream is cut into messages and how a message is wrapped for sending. A frame
 * is a two-byte length, low byte first, followed by that many bytes; the reader keeps incomplete
 * frames until the rest arrives.
 */
using Xunit;

namespace VQ.Net.Tests;

public class FrameReaderTests
{
    private static FrameReader Filled(params byte[] data)
    {
        var reader = new FrameReader();
        reader.Append(data, 0, data.Length);
        return reader;
    }

    [Fact]
    public void A_stream_cut_anywhere_gives_the_same_messages()
    {
        byte[] stream = [3, 0, 1, 2, 3, 0, 0, 1, 0, 4, 2, 0, 5, 6];    // the second frame is empty and skipped
        // Runs through both ends, so one of the two pieces is empty at the first and last cut.
        // Draining after each piece also tries a half-received length.
        for (var cut = 0; cut <= stream.Length; cut++)
        {
            var reader = new FrameReader();
            var got = new List<string>();
            foreach (var (from, count) in new[] { (0, cut), (cut, stream.Length - cut) })
            {
                reader.Append(stream, from, count);
                while (reader.TryRead(out var message)) got.Add(Convert.ToHexString(message));
            }
            Assert.Equal(["010203", "04", "0506"], got);
            Assert.Equal(0, reader.Buffered);
        }
    }

    [Fact]
    public void Two_bytes_are_enough_to_tell_a_corrupt_stream()
    {
        // 0xC8 is 200, and 200 * 256 = 51200, the largest length allowed; the reader merely waits
        // for more. One more is corrupt at once, without any body.
        var longest = Filled(0x00, 0xC8);    // 51200
        Assert.False(longest.TryRead(out _));
        Assert.False(longest.Corrupt);

        var reader = Filled(0x01, 0xC8);    // 51201
        Assert.False(reader.TryRead(out _));
        Assert.True(reader.Corrupt);
        Assert.Equal(51201, reader.CorruptLength);

        // Clearing also lifts the corrupt state, so the reader can serve a new stream.
        reader.Clear();
        reader.Append([1, 0, 7], 0, 3);
        Assert.True(reader.TryRead(out _));
    }

    [Fact]
    public void A_frame_is_its_length_and_the_message()
    {
        // The count decides, not the array: the 9 stays out.
        Assert.Equal(new byte[] { 2, 0, 7, 8 }, Framing.Wrap([7, 8, 9], 2));
        var longest = Framing.Wrap(new byte[60000], Framing.MaxMessage);
        Assert.Equal(51202, longest.Length);
        var e = Assert.Throws<ArgumentException>(() => Framing.Wrap(new byte[60000], 51201));
        Assert.Equal("message of 51201 bytes exceeds MAX_PACKET_SIZE 51200", e.Message);
    }
}
