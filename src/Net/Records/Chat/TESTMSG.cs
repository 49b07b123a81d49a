namespace VQ.Net;

/// <summary>One line of text: a system notice, or what the hero says to everyone near.</summary>
public sealed class TESTMSG : TextMessage
{
    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        Text(f);
    }
}
