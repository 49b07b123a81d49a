namespace VQ.Net;

/// <summary>A date in 32 bits, as the guild and war messages carry it. Its fields need not make a date that exists.</summary>
public readonly record struct PackedDate(uint Bits)
{
    public const int FirstYear = 2000;

    public int Year => FirstYear + (int)(Bits >> 28);
    public int Month => (int)(Bits >> 24 & 15);
    public int Day => (int)(Bits >> 18 & 63);
    public int Hour => (int)(Bits >> 12 & 63);
    public int Minute => (int)(Bits >> 6 & 63);
    public int Second => (int)(Bits & 63);
}
