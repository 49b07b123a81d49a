namespace VQ.Net;

/// <summary>Where learned arts lie. The ends are exclusive.</summary>
public static class MugongTable
{
    public const int Start = 600, Page2Start = 625;
    public const int JinbubStart = 650; // formations
    public const int TitanStart = 655;
    public const int End = 680;

    /// <summary>Slots that everybody has, and how many each extension adds.</summary>
    public const int GivenSlots = 10, SlotAddCount = 5;
    public const int MaxSung = 12;

    /// <summary>Arts stay within their range: 0 martial arts, 1 formations, 2 titan arts. -1 for what is no slot.</summary>
    public static int RangeOf(int pos) => pos switch
    {
        < Start or >= End => -1,
        < JinbubStart => 0,
        < TitanStart => 1,
        _ => 2,
    };

    /// <summary>Where the usable slots of the first range end.</summary>
    public static int UsableEnd(int extraSlots) => Math.Min(Start + GivenSlots + SlotAddCount * extraSlots, JinbubStart);
}
