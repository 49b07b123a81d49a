namespace VQ.Net;

/// <summary>A date in 32 bits, as many messages carry it. Its fields need not make a date that exists.</summary>
public readonly record struct PackedDate(uint Bits)
{
    public const int FirstYear = 2000;

    public int Year => FirstYear + (int)(Bits >> 28);
    public int Month => (int)(Bits >> 24 & 15);
    public int Day => (int)(Bits >> 18 & 63);
    public int Hour => (int)(Bits >> 12 & 63);
    public int Minute => (int)(Bits >> 6 & 63);
    public int Second => (int)(Bits & 63);

    /// <summary>Keeps the low bits of each number: four for year and month, six for the others.</summary>
    public static uint Pack(int year, int month, int day, int hour, int minute, int second = 0) =>
        (uint)((year & 15) << 28 | (month & 15) << 24 | (day & 63) << 18 | (hour & 63) << 12 | (minute & 63) << 6 | (second & 63));

    /// <summary>To the minute.</summary>
    public static uint Pack(DateTime time) => Pack(time.Year, time.Month, time.Day, time.Hour, time.Minute);
}
