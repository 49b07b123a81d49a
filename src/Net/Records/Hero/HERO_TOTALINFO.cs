/*
 * Lays out the hero's private stats as one packed run of 90 bytes, which SEND_HERO_TOTALINFO
 * embeds between the record that others see and the movement record.
 */
namespace VQ.Net;

/// <summary>What only the hero knows about itself.</summary>
public sealed class HERO_TOTALINFO : WireRecord
{
    public ushort wGenGol, wMinChub, wCheRyuk, wSimMek;
    public uint wNaeRyuk; // mana
    /// <summary>
    /// Fame also stands in CHARACTER_TOTALINFO; set it through SEND_HERO_TOTALINFO.Fame, which
    /// writes both, or the two copies drift apart.
    /// </summary>
    public uint wMaxNaeRyuk, Fame;
    public ushort wKarma;
    public long ExpPoint;
    public uint MaxMussangPoint;
    public ushort LevelUpPoint; // free points
    public uint Money;
    public uint PartyID; // 0 when in none
    public ushort KyungGongGrade; // lightfoot
    public uint AbilityExp, Playtime, LastPKModeEndTime;
    public ushort MaxLevel; // the highest ever reached
    public string MunpaCanEntryDate = ""; // from when on it may join a guild
    public byte ExpFlag;
    public uint MallMoney, GoldMoney;
    public ushort ReSet; // number of resets
    public ushort ImageName;
    public uint dwKillPlayerTimes;
    public ushort VipLevel;

    /// <summary>
    /// The order and width of these calls are the wire layout, not the field declarations: a
    /// changed width or a missing call shifts everything behind it, in the enclosing message too.
    /// </summary>
    protected override void Fields(WireFields f)
    {
        f.U16(ref wGenGol);
        f.U16(ref wMinChub);
        f.U16(ref wCheRyuk);
        f.U16(ref wSimMek);
        // Four bytes in spite of the prefix it shares with the 16-bit stats above.
        f.U32(ref wNaeRyuk);
        f.U32(ref wMaxNaeRyuk);
        f.U32(ref Fame);
        f.U16(ref wKarma);
        f.I64(ref ExpPoint);
        f.U32(ref MaxMussangPoint);
        f.U16(ref LevelUpPoint);
        f.U32(ref Money);
        f.U32(ref PartyID);
        f.U16(ref KyungGongGrade);
        f.U32(ref AbilityExp);
        f.U32(ref Playtime);
        f.U32(ref LastPKModeEndTime);
        f.U16(ref MaxLevel);
        // Takes 11 bytes whatever the text's length; the last is the NUL, which leaves ten for the
        // text.
        f.Str(ref MunpaCanEntryDate, 11);
        f.U8(ref ExpFlag);
        f.U32(ref MallMoney);
        f.U32(ref GoldMoney);
        f.U16(ref ReSet);
        f.U16(ref ImageName);
        f.U32(ref dwKillPlayerTimes);
        f.U16(ref VipLevel);
    }
}
