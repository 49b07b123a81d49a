/*
 * Pins down how several parsers read a number at the start of a text, and how they differ once it
 * grows too large.
 */
using Xunit;

namespace VQ.Net.Tests;

public sealed class LeadingNumberTests
{
    /// <summary>
    /// Blanks and one sign may come first, but no blank after the sign. Digits are read until the
    /// value passes the limit: 12,345,678,901 is still below it, so a twelfth digit is taken and
    /// the rest ignored.
    /// </summary>
    [Theory]
    [InlineData("  +42 gold", 42)]
    [InlineData("-7", -7)]
    [InlineData("gold", 0)]
    [InlineData("- 7", 0)]
    [InlineData(null, 0)]
    [InlineData("123456789012345", 123456789012)]
    public void A_number_is_read_up_to_its_last_digit_and_its_limit(string? text, long expected) =>
        Assert.Equal(expected, LeadingNumber.Of(text, enough: 99_999_999_999));

    /// <summary>What a reader does with numbers that are too large for it.</summary>
    [Fact]
    public void Each_parser_limits_large_numbers_in_its_own_way()
    {
        // Atoi reads past the commas and limits the size before it applies the sign, hence
        // -int.MaxValue. LeadingInt instead stops after nine digits and takes no plus sign.
        const string sum = "99,999,999,999";
        Assert.Equal(int.MaxValue, (int)GuildFieldWarSession.Atoi(sum));
        Assert.Equal(-int.MaxValue, (int)GuildFieldWarSession.Atoi("-" + sum));
        Assert.Equal(int.MaxValue, SiegeTimes.AtoiInt("99999999999"));
        Assert.Equal(123_456_789, ChatSession.LeadingInt("  1234567890"));
        Assert.Equal(0, ChatSession.LeadingInt("+10265"));
    }
}
