namespace VQ.Net;

/// <summary>A line of the guild, or what a game master lets a monster say.</summary>
public sealed class TESTMSGID : TextMessage
{
    public uint dwSenderID; // the guild when sent, its member when received

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.U32(ref dwSenderID);
        Text(f);
    }
}

/// <summary>A whisper.</summary>
public sealed class MSG_CHAT : TextMessage
{
    public string Name = ""; // the other one

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.Str(ref Name, 17);
        Text(f);
    }
}

/// <summary>A line of the party or the union, or a shout.</summary>
public sealed class MSG_CHAT_WITH_SENDERID : TextMessage
{
    public uint dwSenderID; // the speaker; the union when sent to one
    public string Name = "";

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.U32(ref dwSenderID);
        f.Str(ref Name, 17);
        Text(f);
    }
}

/// <summary>Says a line to the party.</summary>
public sealed class SEND_PARTY_CHAT : TextMessage
{
    public uint[] MemberID = new uint[7]; // whom to deliver it to
    public byte MemberNum;
    public string Name = ""; // the hero's

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.U32Array(ref MemberID, 7);
        f.U8(ref MemberNum);
        f.Str(ref Name, 17);
        Text(f);
    }
}
