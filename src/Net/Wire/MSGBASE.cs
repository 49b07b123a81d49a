namespace VQ.Net;

/// <summary>The base of the message bodies. Each begins with an object id: the sender's, the hero's or the target's.</summary>
public class MSGBASE : WireRecord
{
    public uint dwObjectID;

    public MSGBASE() { }
    public MSGBASE(uint objectId) => dwObjectID = objectId;

    protected override void Fields(WireFields f) => f.U32(ref dwObjectID);
}
