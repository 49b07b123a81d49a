namespace VQ.Net;

/// <summary>A pet comes into sight.</summary>
public sealed class SEND_PET_TOTALINFO : MSGBASE
{
    public BASEOBJECT_INFO BaseObjectInfo = new();
    public PET_TOTALINFO TotalInfo = new();
    public SEND_MOVEINFO MoveInfo = new();
    public string MasterName = ""; // its owner
    public uint MasterID;
    public byte bLogin; // just entered the world, not only came into sight
    public CAddableInfoList AddableInfo = new();

    /// <summary>Whether the pet carries its master.</summary>
    public bool HorseMounted { get; set; }

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.Record(BaseObjectInfo);
        f.Record(TotalInfo);
        f.Record(MoveInfo);
        f.Str(ref MasterName, 17);
        f.U32(ref MasterID);
        f.U8(ref bLogin);
        f.Record(AddableInfo);
    }

    public override void Read(ByteReader r)
    {
        base.Read(r);
        HorseMounted = PetSession.CanMount(TotalInfo.PetKind)
            && AddableInfo.Find(AddableInfoKind.Mounted) is { InfoData: [1] };
    }
}

/// <summary>A pet that a player owns.</summary>
public sealed class PET_TOTALINFO : WireRecord
{
    public uint PetMasterUserID, PetDBIdx;
    public uint PetSummonItemDBIdx; // the item that summons it
    public ushort PetKind, PetGrade;
    public uint PetFriendly, PetStamina;
    public byte bAlive, bSummonning, bRest;

    protected override void Fields(WireFields f)
    {
        f.U32(ref PetMasterUserID);
        f.U32(ref PetDBIdx);
        f.U32(ref PetSummonItemDBIdx);
        f.U16(ref PetKind);
        f.U16(ref PetGrade);
        f.U32(ref PetFriendly);
        f.U32(ref PetStamina);
        f.U8(ref bAlive);
        f.U8(ref bSummonning);
        f.U8(ref bRest);
    }
}
