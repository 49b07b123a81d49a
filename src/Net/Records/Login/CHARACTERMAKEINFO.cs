namespace VQ.Net;

/// <summary>Asks for a new character.</summary>
public sealed class CHARACTERMAKEINFO : MSGBASE
{
    public string Name = "";
    public uint UserID;
    public byte SexType; // 0 male, 1 female
    public byte BodyType, HairType, FaceType;
    public byte StartArea; // the start map
    public int bDuplCheck;
    public ushort[] WearedItemIdx = new ushort[eWearedItem.Max]; // the start items, by worn slot
    public byte StandingArrayNum = 255; // the place in the list; 255 leaves it to the server
    public float Height = 1; // body scale
    public float Width = 1;

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.Str(ref Name, 17);
        f.U32(ref UserID);
        f.U8(ref SexType);
        f.U8(ref BodyType);
        f.U8(ref HairType);
        f.U8(ref FaceType);
        f.U8(ref StartArea);
        f.I32(ref bDuplCheck);
        f.U16Array(ref WearedItemIdx, eWearedItem.Max);
        f.U8(ref StandingArrayNum);
        f.F32(ref Height);
        f.F32(ref Width);
    }
}
