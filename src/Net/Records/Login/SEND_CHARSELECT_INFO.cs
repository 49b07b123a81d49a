namespace VQ.Net;

/// <summary>The account's characters, and the keys that the connection is enciphered with from then on.</summary>
public sealed class SEND_CHARSELECT_INFO : MSGBASE
{
    public HSEL_INITIAL eninit = new(); // what the server enciphers with
    public HSEL_INITIAL deinit = new(); // what it deciphers with
    public int CharNum; // as the server says it; see Count
    public ushort[] StandingArrayNum = new ushort[ProtoConst.MAX_CHARACTER_NUM]; // the place of each character
    public BASEOBJECT_INFO[] BaseObjectInfo = Wire.NewArray(ProtoConst.MAX_CHARACTER_NUM, () => new BASEOBJECT_INFO());
    public CHARACTER_TOTALINFO[] ChrTotalInfo = Wire.NewArray(ProtoConst.MAX_CHARACTER_NUM, () => new CHARACTER_TOTALINFO());

    /// <summary>The characters listed: the first entries of each array.</summary>
    public int Count => Math.Clamp(CharNum, 0, ProtoConst.MAX_CHARACTER_NUM);

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.Record(eninit);
        f.Record(deinit);
        f.I32(ref CharNum);
        f.U16Array(ref StandingArrayNum, ProtoConst.MAX_CHARACTER_NUM);
        f.Array(ref BaseObjectInfo, ProtoConst.MAX_CHARACTER_NUM, () => new BASEOBJECT_INFO());
        f.Array(ref ChrTotalInfo, ProtoConst.MAX_CHARACTER_NUM, () => new CHARACTER_TOTALINFO());
    }
}
