namespace VQ.Net;

/// <summary>The number that a text begins with; 0 without one. What follows it doesn't matter.</summary>
public static class LeadingNumber
{
    /// <summary>Parses a number, which may follow white space and a sign.</summary>
    /// <param name="enough">Nothing more is read once the number is above this.</param>
    public static long Of(ReadOnlySpan<char> text, long enough = long.MaxValue)
    {
        text = text.TrimStart();
        var negative = text.StartsWith('-');
        var value = Digits(negative || text.StartsWith('+') ? text[1..] : text, enough);
        return negative ? -value : value;
    }

    /// <inheritdoc cref="Of"/>
    public static long Digits(ReadOnlySpan<char> text, long enough = long.MaxValue)
    {
        long value = 0;
        foreach (var c in text)
        {
            if (!char.IsAsciiDigit(c) || value > enough) break;
            value = unchecked(value * 10 + (c - '0'));
        }
        return value;
    }
}
