namespace VQ.Net;

/// <summary>Another player comes into sight.</summary>
public sealed class SEND_CHARACTER_TOTALINFO : MSGBASE
{
    public BASEOBJECT_INFO BaseObjectInfo = new();
    public CHARACTER_TOTALINFO TotalInfo = new();
    public SEND_MOVEINFO MoveInfo = new();
    public SHOPITEMOPTION ShopItemOption = new(); // for the look of mall items
    public int bInTitan; // rides a titan
    public byte bLogin; // just entered the world, not only came into sight
    public CAddableInfoList AddableInfo = new();

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.Record(BaseObjectInfo);
        f.Record(TotalInfo);
        f.Record(MoveInfo);
        f.Record(ShopItemOption);
        f.I32(ref bInTitan);
        f.U8(ref bLogin);
        f.Record(AddableInfo);
    }
}
