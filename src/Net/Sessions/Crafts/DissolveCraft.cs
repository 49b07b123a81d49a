/*
 * Sends the whole item to the server, removes it from the bag on acceptance and leaves it there on
 * refusal; either answer ends the craft.
 */
namespace VQ.Net;

/// <summary>Takes an item apart. Its materials come like any other gain.</summary>
internal sealed class DissolveCraft(CraftSession session, ITEMBASE target) : Craft(session, CraftSession.Mode.Dissolve, target)
{
    public override bool Start() => Send(MP.ITEM, P.MP_ITEM_DISSOLUTION_SYN, new ItemMsg { Item = Target });

    public override Answer Receive(Packet p)
    {
        var done = p.Is(MP.ITEM, P.MP_ITEM_DISSOLUTION_ACK);
        if (!done && !p.Is(MP.ITEM, P.MP_ITEM_DISSOLUTION_NACK)) return Answer.None;
        // Items are compared only while some timed-out craft is still listening; otherwise the
        // answer counts as this craft's.
        if (IsAboutAnother(p)) return Answer.Foreign;
        if (done) Consume(Target);
        return Finish(done ? "แยกไอเทมสำเร็จ" : "เซิร์ฟเวอร์ปฏิเสธการแยกไอเทม", always: !done);
    }
}
