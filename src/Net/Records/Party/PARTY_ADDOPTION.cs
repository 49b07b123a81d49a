namespace VQ.Net;

/// <summary>Founds a party; the answer is the same record.</summary>
public sealed class PARTY_ADDOPTION : MSGBASE
{
    public uint dwPartyIndex; // in the answer
    public string szTheme = "";
    public ushort wMinLevel, wMaxLevel;
    public byte bPublic; // 0 is private
    public ushort wLimitCount; // members
    public byte bOption; // how loot is shared

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.U32(ref dwPartyIndex);
        f.Str(ref szTheme, 29);
        f.U16(ref wMinLevel);
        f.U16(ref wMaxLevel);
        f.U8(ref bPublic);
        f.U16(ref wLimitCount);
        f.U8(ref bOption);
    }
}
