/*
 * Fixes the output of the stream cipher for its four types, so that a change which still deciphers
 * its own messages but no longer matches these known bytes is noticed. A sender and a receiver
 * start with equal keys, and each message moves them on, so both must process the same messages in
 * the same order. The remaining tests cover odd lengths, the check byte and refused parameters.
 */
using Xunit;

namespace VQ.Net.Tests;

public class HselStreamTests
{
    /// <summary>
    /// The error text is discarded, so refused parameters would show up only as a null reference at
    /// first use.
    /// </summary>
    private static HselStream Stream(int type) => HselStream.Create(new()
    {
        iDesCount = 1,
        iEncryptType = HselStream.EncryptTypeFlag(type),
        Keys = new()
        {
            iLeftKey = 0x01234567,
            iRightKey = unchecked((int)0x89ABCDEF),
            iMiddleKey = 0x13579BDF,
            iTotalKey = 0x2468ACE0,
            iLeftMultiGab = 3,
            iRightMultiGab = 5,
            iMiddleMultiGab = 7,
            iTotalMultiGab = 9,
            iLeftPlusGab = 0x11,
            iRightPlusGab = 0x22,
            iMiddlePlusGab = 0x33,
            iTotalPlusGab = 0x44,
        },
    }, out _)!;

    /// <summary>
    /// The lengths 23 and 3 both leave a rest after whole groups of four bytes. Types 3 and 4 agree
    /// in the first 20 bytes, and the last three of type 4 equal those of type 1.
    /// </summary>
    [Theory]
    [InlineData(1, "67442102634127056b482d0e6745230177543112153653", 0x70, "83e852", 0x39)]
    [InlineData(2, "674625046b4b2b0b735435167f6143258f72553815385b", 0x9a, "83ea52", 0x3b)]
    [InlineData(3, "99bbde016b4927059dbfe2056f4d2b09a1c3e60913f2d1", 0x85, "7d18b2", 0x28)]
    [InlineData(4, "99bbde016b4927059dbfe2056f4d2b09a1c3e609153653", 0xc5, "83e852", 0x39)]
    public void Two_known_messages(int type, string first, byte firstCode, string second, byte secondCode)
    {
        var sender = Stream(type);
        var receiver = Stream(type);
        foreach (var (plain, enciphered, code) in new[]
        {
            (Enumerable.Range(0, 23).Select(i => (byte)i).ToArray(), first, firstCode),
            (new byte[] { 0x80, 0x81, 0x82 }, second, secondCode),
        })
        {
            // The cipher works in place, so a copy keeps the plain bytes for the comparison.
            var body = plain.ToArray();
            Assert.True(sender.Encrypt(body, 0, body.Length, out var sent));
            Assert.Equal(enciphered, Convert.ToHexStringLower(body));
            Assert.Equal(code, sent);

            Assert.True(receiver.Decrypt(body, 0, body.Length, out var received));
            Assert.Equal(plain, body);
            Assert.Equal(code, received);
        }
        // One set of values serves all four rows: the way the keys move on does not depend on the
        // type.
        Assert.Equal((0x0a3d70e3u, 0x71c71d23u, 0xb3c4d747u, 0x851eb588u), sender.Keys);
        Assert.Equal(sender.Keys, receiver.Keys);
    }

    [Fact]
    public void Every_length_survives_in_the_middle_of_a_buffer()
    {
        var random = new Random(1);
        for (var type = 1; type <= 4; type++)
        {
            var sender = Stream(type);
            var receiver = Stream(type);
            // The same pair of streams serves all 89 lengths, so a slip at one length also spoils
            // the following ones.
            for (var length = 1; length < 90; length++)
            {
                var buffer = new byte[length + 8];
                random.NextBytes(buffer);
                var before = buffer.ToArray();
                sender.Encrypt(buffer, 5, length, out var sent);
                receiver.Decrypt(buffer, 5, length, out var received);
                // Comparing the whole buffer includes the 5 bytes before the message and the 3
                // after it.
                Assert.Equal(before, buffer);
                Assert.Equal(sent, received);
            }
        }
    }

    /// <summary>
    /// For small bytes the result matches a plain exclusive or, 1 ^ 2 ^ 3 ^ 4 = 4. A byte with its
    /// top bit set behaves differently: 80 gives 7F.
    /// </summary>
    [Theory]
    [InlineData("01020304", 0x04)]
    [InlineData("80", 0x7F)]
    public void Check_byte(string body, byte code) =>
        Assert.Equal(code, HselStream.Crc(Convert.FromHexString(body), 0, body.Length / 2));

    /// <summary>
    /// Each row has one unsupported value, and the error names that field. The flags are reported
    /// in hexadecimal, the number of passes in decimal.
    /// </summary>
    [Theory]
    [InlineData(3, 0x10, 0, "unsupported HSEL iDesCount 3 (only single pass is implemented)")]
    [InlineData(1, 0x10, 0x100, "unsupported HSEL iSwapFlag 0x100 (only swap-on is implemented)")]
    [InlineData(1, 0x30, 0, "unsupported HSEL iEncryptType 0x30")]
    public void Unknown_parameters_are_refused(int passes, int type, int swap, string error)
    {
        var init = new HSEL_INITIAL { iDesCount = passes, iEncryptType = type, iSwapFlag = swap };
        Assert.Null(HselStream.Create(init, out var said));
        Assert.Equal(error, said);
    }
}
