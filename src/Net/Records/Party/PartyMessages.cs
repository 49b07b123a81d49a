namespace VQ.Net;

/// <summary>A whole party: the hero's own, or the enemy's when a party war's lobby opens.</summary>
public sealed class PARTY_INFO : MSGBASE
{
    /// <summary>Length of the message in bytes. The last ones are unused.</summary>
    public const int Length = 502;

    public uint PartyIdx;
    public PartyMember[] Members = [];
    public PARTY_ADDOPTION Options = new();

    protected override void Fields(WireFields f)
    {
        byte unused = 0;
        byte[] padding = [];
        base.Fields(f);
        f.U32(ref PartyIdx);
        f.U8(ref unused);
        f.Array(ref Members, PartyMember.Slots, () => new PartyMember());
        f.Record(Options);
        f.Bytes(ref padding, 105);
    }
}

/// <summary>A member has joined, or has entered the world.</summary>
public sealed class PARTY_MEMBER_NOTICE : MSGBASE
{
    public const int Length = 147;

    public PartyMember Member = new();
    public uint PartyIdx;

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.Record(Member);
        f.U32(ref PartyIdx);
    }
}

/// <summary>One row of the list of public parties.</summary>
public sealed class PARTY_MATCHING_ENTRY : WireRecord
{
    /// <summary>The list is as long as if each row took <see cref="Room"/> bytes; the rows stand together at its start.</summary>
    public const int Size = 90, Room = 195;

    public uint[] Members = new uint[PartyMember.Slots]; // the master first
    public string MasterName = "";
    public PARTY_ADDOPTION Options = new();

    protected override void Fields(WireFields f)
    {
        f.U32Array(ref Members, PartyMember.Slots);
        f.Str(ref MasterName, 17);
        f.Record(Options);
    }
}
