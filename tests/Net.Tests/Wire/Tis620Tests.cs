/*
 * Checks the Thai code page in both directions, with the bytes at the edges of its ranges.
 */
using Xunit;

namespace VQ.Net.Tests;

public class Tis620Tests
{
    [Fact]
    public void Every_byte_survives()
    {
        // This works only if no two bytes share a character, which is why unassigned bytes such as
        // 0xDB need characters of their own.
        byte[] all = [.. Enumerable.Range(0, 256).Select(i => (byte)i)];
        Assert.Equal(all, Tis620.Encode(Tis620.Decode(all)));
    }

    [Theory]
    [InlineData(0xA1, 'ก')]
    [InlineData(0xDA, '\u0E3A')]
    [InlineData(0xDB, '\uF8C1')]
    [InlineData(0xDF, '฿')]
    [InlineData(0xFB, '\u0E5B')]
    [InlineData(0xFC, '\uF8C5')]
    [InlineData(0x80, '€')]
    [InlineData(0x81, '\u0081')]
    [InlineData(0x96, '–')]
    [InlineData(0xA0, '\u00A0')]
    public void Byte_to_character(byte code, char expected) => Assert.Equal(expected, Tis620.Decode([code])[0]);

    /// <summary>
    /// U+0E3B and U+0E5C lie inside the Thai block but have no byte, so testing for the block alone
    /// would not do.
    /// </summary>
    [Theory]
    [InlineData('é')]
    [InlineData('\u0E3B')]
    [InlineData('\u0E5C')]
    [InlineData('中')]
    [InlineData('\uF8C9')]
    public void Characters_outside_the_code_page_become_question_marks(char c) => Assert.Equal((byte)'?', Tis620.EncodeChar(c));
}
