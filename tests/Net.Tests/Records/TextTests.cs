/*
 * Checks where fixed text fields end and that a character count outside 0 to 4 is brought back
 * into range.
 */
using Xunit;

namespace VQ.Net.Tests;

public class TextTests
{
    [Fact]
    public void A_trimmed_line_ends_at_its_terminator_and_reads_the_same()
    {
        var chat = new MSG_CHAT { dwObjectID = 5, Name = "abc", Msg = "hi", Trim = true };
        // The name keeps its full 17 bytes, three letters and 14 zeros; only the message is cut
        // after its terminator.
        var hex = "05000000" + "616263" + new string('0', 28) + "686900";
        Assert.Equal(hex, Bytes.Of(chat));

        var (read, _) = Bytes.Read<MSG_CHAT>(hex);
        Assert.Equal(("abc", "hi"), (read.Name, read.Msg));
    }

    /// <summary>
    /// The second field fills all 16 bytes without a terminator, so its last character is dropped.
    /// </summary>
    [Theory]
    [InlineData("31302E302E302E31" + "0000000000000000", "10.0.0.1")]
    [InlineData("31313131313131313131313131313131", "111111111111111")]
    public void The_agents_address_has_at_most_15_characters(string field, string expected) =>
        Assert.Equal(expected, Bytes.Read<MSG_LOGIN_ACK>("00000000" + field).Record.agentip);

    [Theory]
    [InlineData(-1, 0)]
    [InlineData(3, 3)]
    [InlineData(7, 4)]
    public void A_character_list_has_at_most_four(int said, int count) =>
        Assert.Equal(count, new SEND_CHARSELECT_INFO { CharNum = said }.Count);
}
