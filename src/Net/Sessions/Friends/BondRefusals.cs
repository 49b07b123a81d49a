namespace VQ.Net;

/// <summary>The message for each reason why a marriage or a discipleship isn't made or ended, and whether it shows a number.</summary>
internal sealed class BondRefusals(params (long Reason, int Msg, bool WithNumber)[] rows)
{
    /// <summary>Reads a refusal. An unknown reason is passed over.</summary>
    public void Tell(ByteReader body, Action<int, object[]> say)
    {
        var number = body.U32();
        var reason = body.I64();
        if (body.Overrun) return;
        foreach (var row in rows)
            if (row.Reason == reason) say(row.Msg, row.WithNumber ? [number] : []);
    }
}
