using System.Numerics;

namespace VQ.Net;

// The console's report on the travelling merchant: where it is now, and where it comes next.
public sealed partial class GameClient
{
    public static readonly string[] BobusangState = ["□", "○", "●", "▷", "◁", "◈"];

    private void SayBobusang(ByteReader body)
    {
        body.Skip(24);
        int state = body.I32();
        SayBobusang("CUR", body, state);
        SayBobusang("NEXT", body, -1);
    }

    private void SayBobusang(string title, ByteReader body, int state) =>
        BobusangPrint(title, map: body.U32(), channel: body.U32(), apr: body.U32(), dsapr: body.U32(),
            pos: body.U32(), sell: body.U32(), state);

    /// <inheritdoc cref="BobusangLines"/>
    public void BobusangPrint(string title, uint map, uint channel, uint apr, uint dsapr, uint pos, uint sell, int state)
    {
        foreach (string line in BobusangLines(title, map, channel, apr, dsapr, pos, sell, state)) CheatText(CheatReplies.Merchant, line);
    }

    /// <param name="apr">When it appears, packed.</param>
    /// <param name="dsapr">When it disappears, packed.</param>
    /// <param name="state">-1 for a merchant that has not come yet.</param>
    public static string[] BobusangLines(string title, uint map, uint channel, uint apr, uint dsapr, uint pos, uint sell, int state)
    {
        int word = 32 - BitOperations.LeadingZeroCount((uint)(state + 1));
        string shown = word < BobusangState.Length ? BobusangState[word] : "";
        return
        [
            $"[{title,4}] {channel + 1,2} Channel BOBUSANG {shown} MAP:{map,2} POS:{pos + 1,2} SELL:{sell + 1,2}",
            "APPEARANCE   : " + StTime(apr),
            "DISAPPEARANCE: " + StTime(dsapr),
        ];
    }

    /// <summary>A packed time to the minute: 4 bits each for year and month, 6 each for day, hour, minute and second.</summary>
    public static string StTime(uint v) =>
        $"{v >> 28,2}Y/{v >> 24 & 15,2}M/{v >> 18 & 63,2}D/{v >> 12 & 63,2}H/{v >> 6 & 63,2}N";
}
