using System.Numerics;

namespace VQ.Net;

/// <summary>The cheat console's report on one visit of the travelling merchant.</summary>
internal static class BobusangReport
{
    /// <summary>The state of a visit that is still to come.</summary>
    public const int NotYet = -1;

    public static readonly string[] States = ["□", "○", "●", "▷", "◁", "◈"];

    /// <param name="apr">The time at which the merchant appears, packed.</param>
    /// <param name="dsapr">The time at which the merchant disappears, packed.</param>
    public static string[] Lines(string title, uint map, uint channel, uint apr, uint dsapr, uint pos, uint sell, int state)
    {
        var word = 32 - BitOperations.LeadingZeroCount((uint)(state + 1));
        var shown = word < States.Length ? States[word] : "";
        return
        [
            $"[{title,4}] {channel + 1,2} Channel BOBUSANG {shown} MAP:{map,2} POS:{pos + 1,2} SELL:{sell + 1,2}",
            "APPEARANCE   : " + Time(apr),
            "DISAPPEARANCE: " + Time(dsapr),
        ];
    }

    /// <summary>A packed time, to the minute. Of its year, only the code is told.</summary>
    public static string Time(uint packed)
    {
        var date = new PackedDate(packed);
        return $"{date.YearCode,2}Y/{date.Month,2}M/{date.Day,2}D/{date.Hour,2}H/{date.Minute,2}N";
    }
}
