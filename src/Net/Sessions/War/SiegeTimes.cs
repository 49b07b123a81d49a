namespace VQ.Net;

/// <summary>Calculates with the packed times of sieges, and reads the numbers that a player types for them.</summary>
public static class SiegeTimes
{
    public static uint StTime(uint year, uint month, uint day, uint hour, uint minute, uint second) =>
        year << 28 | month << 24 | day << 18 | hour << 12 | minute << 6 | second;

    public static uint TYear(uint time) => time >> 28;
    public static uint TMonth(uint time) => time >> 24 & 15;
    public static uint TDay(uint time) => time >> 18 & 63;
    public static uint THour(uint time) => time >> 12 & 63;
    public static uint TMinute(uint time) => time >> 6 & 63;
    public static uint TSecond(uint time) => time & 63;

    public static uint DaysIn(uint month, long year) => month switch
    {
        2 => year % 4 == 0 ? 29u : 28u,
        4 or 6 or 9 or 11 => 30,
        _ => 31,
    };

    /// <summary>February is as long as in the device's present year.</summary>
    public static uint StTimeAdd(uint a, uint b)
    {
        if (TMonth(a) == 0) return a;
        uint carry = 0;
        var second = Sum(TSecond(a) + TSecond(b), 0, 60);
        var minute = Sum(TMinute(a) + TMinute(b), 0, 60);
        var hour = Sum(THour(a) + THour(b), 0, 24);
        var day = Sum(TDay(a) + TDay(b), 1, DaysIn(TMonth(a), DateTime.Now.Year));
        var month = Sum(TMonth(a) + TMonth(b), 1, 12);
        return StTime(TYear(a) + TYear(b) + carry, month, day, hour, minute, second);

        uint Sum(uint both, uint first, uint count)
        {
            var sum = both + carry;
            carry = sum >= first + count ? 1u : 0;
            return sum - carry * count;
        }
    }

    /// <summary>An end is written on the day before it: midnight of the 5th is the 4th at 24.</summary>
    public static (uint Month, uint Day, uint Hour) AsEnd(uint time)
    {
        if (TDay(time) > 1) return (TMonth(time), TDay(time) - 1, THour(time) + 24);
        var month = TMonth(time) > 1 ? TMonth(time) - 1 : 12;
        return (month, DaysIn(month, DateTime.Now.Year), THour(time) + 24);
    }

    public static uint Atoi(string? text) => (uint)Leading(text);

    public static int AtoiInt(string? text) => (int)Math.Clamp(Leading(text), int.MinValue, int.MaxValue);

    private static long Leading(string? text) => LeadingNumber.Of(text, enough: int.MaxValue);
}
