/*
 * Checks that a ByteReader never throws on short, missing or absurdly sized input: it yields zeros
 * or the part that is there, sets Overrun and stays usable.
 */
using Xunit;

namespace VQ.Net.Tests;

public class ByteReaderTests
{
    [Fact]
    public void Short_input_yields_zeros_and_moves_on()
    {
        var r = new ByteReader([1, 2, 3]);
        Assert.Equal(0u, r.U32());
        Assert.True(r.Overrun);
        // The position moves by the four bytes asked for, not the three present, while Remaining
        // stops at 0 instead of going negative.
        Assert.Equal((4, 0), (r.Position, r.Remaining));
        Assert.Equal(0, r.U8());
        Assert.Equal(0, r.F32());
        Assert.Equal("", r.Str(5));
        Assert.Equal(new byte[2], r.Bytes(2));
    }

    [Fact]
    public void Half_a_long_keeps_its_low_half()
    {
        var r = new ByteReader([1, 0, 0, 0x80]);
        // The missing upper half counts as zero, so the top bit of 0x80 doesn't make the value
        // negative.
        Assert.Equal(0x80000001, r.I64());
        Assert.True(r.Overrun);
    }

    [Fact]
    public void Text_ends_at_the_first_zero_or_with_its_field()
    {
        byte[] bytes = [0x41, 0x42, 0, 0x43, 0x44, 0x45, 0x46];
        var r = new ByteReader(bytes);
        Assert.Equal("AB", r.Str(4));
        // The first field used up all four bytes, including the 0x43 behind its zero, so this one
        // starts at 0x44.
        Assert.Equal("DE", r.Str(2));
        Assert.False(r.Overrun);
        Assert.Equal("F", r.Str(17));
        Assert.True(r.Overrun);
        // 4 + 2 + 17 = 23, though the array has 7 bytes.
        Assert.Equal(23, r.Position);
    }

    [Fact]
    public void No_length_or_position_makes_it_throw()
    {
        var r = new ByteReader(new byte[8], 4, 1000);
        // A length of 1000 from offset 4 is cut to the end of the array.
        Assert.Equal(8, r.End);
        Assert.True(r.Need(4));
        Assert.False(r.Overrun);
        Assert.False(r.Need(int.MaxValue));
        Assert.False(r.Need(-1));
        // Repeated skips would overflow an int position that was simply added to.
        for (var i = 0; i < 3; i++)
        {
            r.Skip(int.MaxValue);
            Assert.Equal(0ul, r.U64());
            Assert.Equal(0, r.Remaining);
        }
        Assert.Equal(0u, new ByteReader(null, 105, 0).U32());
    }
}
