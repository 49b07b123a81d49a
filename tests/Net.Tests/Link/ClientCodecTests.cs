/*
 * Checks how the client's codec prepares outgoing messages and reads incoming ones, before and
 * after a cipher is set. Where deciphering matters, a second stream with the same keys stands for
 * the server, and both must advance together.
 */
using Xunit;

namespace VQ.Net.Tests;

public class ClientCodecTests
{
    private static HselStream Stream() => new(2, new() { iLeftKey = 5, iLeftMultiGab = 3, iLeftPlusGab = 1 });

    [Fact]
    public void The_first_message_to_a_login_server()
    {
        var message = PacketBuilder.Build(7, 72, new MSGBASE(5));
        Assert.True(new ClientCodec().EncodeOutgoing(message, message.Length));
        var frame = Convert.ToHexString(Framing.Wrap(message, message.Length));
        // 222 digits are 111 bytes: two for the length and 109 (6D) for the message, whose last
        // four are the body.
        Assert.Equal(222, frame.Length);
        Assert.StartsWith("6D0000000C430000", frame);
        Assert.EndsWith("0005000000", frame);
    }

    [Fact]
    public void The_cipher_starts_once_and_refuses_a_message_without_a_body()
    {
        var codec = new ClientCodec();
        Assert.True(codec.SetCipher(Stream(), Stream()));
        Assert.False(codec.SetCipher(Stream(), Stream()));

        var empty = PacketBuilder.Build(5, 300, null);
        Assert.False(codec.EncodeOutgoing(empty, empty.Length));
        // A refused message keeps its header and uses up no checksum. The protocol is a single
        // byte, so 300 is stored as 300 - 256 = 44.
        Assert.Equal((5, 44), (empty[MsgHeader.Category], empty[MsgHeader.Protocol]));
        Assert.Equal(0, codec.NextCheckSum);
        Assert.Equal(DecodeResult.NoBody, codec.DecodeIncoming(empty, empty.Length));
        Assert.Equal(DecodeResult.TooShort, codec.DecodeIncoming([1, 2, 3], 3));
    }

    [Fact]
    public void A_wrong_check_byte_is_told_and_keeps_the_keys_in_step()
    {
        var codec = new ClientCodec();
        var server = Stream();
        codec.SetCipher(Stream(), Stream());
        // The damaged message comes first. It must be deciphered all the same, since skipping it
        // would leave the client's keys one message behind and spoil the sound one after it.
        foreach (var (damage, expected) in new[] { (1, DecodeResult.BadCode), (0, DecodeResult.Ok) })
        {
            var message = PacketBuilder.Build(7, 63, new MSGBASE(9));
            server.Encrypt(message, MsgHeader.Size, 4, out var code);
            message[MsgHeader.Code] = (byte)(code + damage);
            Assert.Equal(expected, codec.DecodeIncoming(message, message.Length));
            Assert.Equal(9u, new Packet(message).ObjectId);
        }
        Assert.Equal(1, codec.BadCodeCount);
    }

    [Fact]
    public void Scrambling_twice_restores()
    {
        byte[] value = [.. Enumerable.Range(0, 40).Select(i => (byte)i)];
        Assert.NotEqual(value, JackJack.Decode(value));
        // Decoding is its own inverse, so one method serves both directions.
        Assert.Equal(value, JackJack.Decode(JackJack.Decode(value)));
        Assert.Equal(16, JackJack.BuildPassword().Length);
    }
}
