namespace VQ.Net;

/// <summary>Answer to a login: where the player's agent server is.</summary>
public sealed class MSG_LOGIN_ACK : MSGBASE
{
    public string agentip = "";
    public ushort agentport;
    public uint userIdx;
    public byte cbUserLevel;

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.Str(ref agentip, 16);
        f.U16(ref agentport);
        f.U32(ref userIdx);
        f.U8(ref cbUserLevel);
    }

    public override void Read(ByteReader r)
    {
        base.Read(r);
        if (agentip.Length > 15) agentip = agentip[..15]; // a field without its terminator
    }
}
