/*
 * Checks how positions, paths and facings are forced into the narrow integers that are sent:
 * clamped, cut short or wrapped.
 */
using Xunit;

namespace VQ.Net.Tests;

public class PositionTests
{
    /// <summary>
    /// Fractions are dropped, and NaN becomes 0.
    /// </summary>
    [Theory]
    [InlineData(-5, 70000, "(0,65535)")]
    [InlineData(123.9, 65534.99, "(123,65534)")]
    [InlineData(float.NaN, float.PositiveInfinity, "(0,65535)")]
    public void Centimetres_are_cut_to_the_map(float x, float z, string expected) =>
        Assert.Equal(expected, new COMPRESSEDPOS(x, z).ToString());

    [Fact]
    public void A_path_has_at_most_15_waypoints()
    {
        var path = new COMPRESSEDTARGETPOS { pos = Wire.NewArray(20, () => new COMPRESSEDPOS()) };
        Assert.Equal("0F" + new string('0', 15 * 8), Bytes.Of(path));
        // Hexadecimal 14 announces 20 waypoints.
        Assert.Equal(15, Bytes.Read<COMPRESSEDTARGETPOS>("14" + new string('0', 20 * 8)).Record.Count);

        // Three waypoints are announced and one is there; the other two stay at zero and the
        // overrun is reported.
        var (cut, overrun) = Bytes.Read<COMPRESSEDTARGETPOS>("03" + "01000200");
        Assert.Equal("(1,2) (0,0) (0,0)", string.Join<COMPRESSEDPOS>(' ', cut.pos));
        Assert.True(overrun);
    }

    /// <summary>
    /// A step is 360 / 32 = 11.25 degrees, rounded down: -90 turns to 270 and gives 24. Adding 360
    /// to -0.00001 rounds to 360 as a float, so the result has to wrap to 0 and not reach 32.
    /// </summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(11.24, 0)]
    [InlineData(11.25, 1)]
    [InlineData(359.9, 31)]
    [InlineData(360, 0)]
    [InlineData(382.5, 2)]
    [InlineData(-90, 24)]
    [InlineData(-0.00001, 0)]
    [InlineData(float.NaN, 0)]
    public void Facing_in_32_steps(float degrees, byte step) => Assert.Equal(step, DirIndex.FromDegrees(degrees));

    [Fact]
    public void A_point_on_the_ground_is_packed_into_a_target()
    {
        // The leading 01 marks a position; 300 is 0x012C, sent low byte first.
        var target = new MAINTARGET(new COMPRESSEDPOS(300, 2));
        Assert.Equal("01" + "2C010200", Bytes.Of(target));
        Assert.Equal("(300,2)", target.cpTargetPos.ToString());
    }
}
