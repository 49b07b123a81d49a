namespace VQ.Net;

/// <summary>
/// A date in 32 bits, as many messages carry it. Its year is a code of four bits, which comes round every 16 years: 0 stands for
/// 2015 and 2031. Its fields need not make a date that exists.
/// </summary>
public readonly record struct PackedDate(uint Bits)
{
    private const int FirstYear = 2015, Round = 16;

    public int YearCode => (int)(Bits >> 28);

    /// <summary>The one nearest to today.</summary>
    public int Year => YearNear(DateTime.Now.Year);

    public int Month => (int)(Bits >> 24 & 15);
    public int Day => (int)(Bits >> 18 & 63);
    public int Hour => (int)(Bits >> 12 & 63);
    public int Minute => (int)(Bits >> 6 & 63);
    public int Second => (int)(Bits & 63);

    /// <summary>The date as the servers pack it.</summary>
    public static PackedDate Of(DateTime time) =>
        new(Pack(time.Year - FirstYear, time.Month, time.Day, time.Hour, time.Minute, time.Second));

    /// <summary>The year with this code that is nearest to another.</summary>
    public int YearNear(int year)
    {
        var first = year - Round / 2;
        return first + (FirstYear + YearCode - first & Round - 1);
    }

    /// <summary>Keeps the low bits of each number: four for year and month, six for the others.</summary>
    public static uint Pack(int year, int month, int day, int hour, int minute, int second = 0) =>
        (uint)((year & 15) << 28 | (month & 15) << 24 | (day & 63) << 18 | (hour & 63) << 12 | (minute & 63) << 6 | (second & 63));

    /// <summary>To the minute, as a game master's console sends it: with the year's own low bits in place of the code.</summary>
    public static uint Pack(DateTime time) => Pack(time.Year, time.Month, time.Day, time.Hour, time.Minute);
}
