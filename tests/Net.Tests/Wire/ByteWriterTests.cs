/*
 * Compares the bytes that a ByteWriter produces, as hex, with the layout the protocol expects:
 * fixed text fields, trimmed tails, numbers and a growing buffer.
 */
using Xunit;

namespace VQ.Net.Tests;

public class ByteWriterTests
{
    /// <summary>
    /// A field keeps its last byte for the terminator, so four bytes hold three letters of
    /// "abcdef". Thai takes one byte per letter, and é, which has none, becomes 3F.
    /// </summary>
    [Theory]
    [InlineData("", 4, "00000000")]
    [InlineData("abcdef", 4, "61626300")]
    [InlineData("กé", 4, "A13F0000")]
    [InlineData("a", 0, "")]
    public void Text_field(string text, int size, string expected)
    {
        var w = new ByteWriter();
        w.Str(text, size);
        Assert.Equal(expected, Convert.ToHexString(w.ToArray()));
    }

    [Theory]
    [InlineData("hi", 128, "686900")]
    [InlineData("", 128, "00")]
    [InlineData("hello", 4, "68656C00")]
    public void Trimmed_tail_ends_after_its_terminator(string text, int size, string expected)
    {
        var w = new ByteWriter();
        w.StrTail(text, size, true);
        Assert.Equal(expected, Convert.ToHexString(w.ToArray()));
        w.StrTail(text, size, false);
        // Two hex digits make a byte, so the first term is the trimmed length. Untrimmed, the same
        // text takes its whole size: 3 + 128 = 131 for "hi".
        Assert.Equal(expected.Length / 2 + size, w.Position);
    }

    [Fact]
    public void Numbers_are_little_endian()
    {
        var w = new ByteWriter();
        w.U64(0x0102030405060708);
        w.I16(-2);
        w.F32(1);
        w.Bool(true);
        // Longer input is cut to the size given; null or shorter input is filled up with zeros.
        w.FixedBytes([1, 2, 3], 2);
        w.FixedBytes(null, 2);
        w.U16Array([7], 2);
        Assert.Equal("0807060504030201" + "FEFF" + "0000803F" + "01" + "0102" + "0000" + "07000000", Convert.ToHexString(w.ToArray()));
    }

    [Fact]
    public void The_buffer_grows_at_any_byte()
    {
        // Starting without capacity makes the first write grow the buffer too.
        var w = new ByteWriter(0);
        for (var i = 0; i < 1000; i++) w.U8((byte)i);
        Assert.Equal([.. Enumerable.Range(0, 1000).Select(i => (byte)i)], w.ToArray());
    }
}
