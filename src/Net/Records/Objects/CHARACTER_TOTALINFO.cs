/*
 * Lays out the part of a player's appearance that sits between the base object and the movement
 * data in SEND_CHARACTER_TOTALINFO. Fields hands the members to WireFields by reference, and the
 * order and width of those calls are the wire layout. As a WireRecord it adds no message base
 * fields of its own; the enclosing message does that. A wrong width here shifts everything behind
 * it, beginning with the position in SEND_MOVEINFO.
 */
namespace VQ.Net;

/// <summary>A player's character as others see it. Its base statistics are not in the usual order.</summary>
public sealed class CHARACTER_TOTALINFO : WireRecord
{
    /// <summary>
    /// Each current value is followed directly by its maximum, all four 32 bits wide.
    /// MONSTER_TOTALINFO sends Life and Shield without maxima, so the two layouts are not
    /// interchangeable.
    /// </summary>
    public uint Life, MaxLife, Shield, MaxShield;
    public byte Gender; // 0 male, 1 female
    public byte FaceType, HairType;
    /// <summary>
    /// Allocated with the same constant that Fields passes to U16Array, so a new record already has
    /// an entry for each slot.
    /// </summary>
    public ushort[] WearedItemIdx = new ushort[eWearedItem.Max]; // by worn slot; 0 for none
    public byte Stage;
    public ushort Level;
    public ushort CurMapNum; // the map it is on
    public ushort LoginMapNum; // the map it logs in on
    public bool bPeace;
    public ushort MapChangePoint_Index, LoginPoint_Index;
    public uint MunpaID; // guild; 0 for none
    public byte PositionInMunpa; // rank in the guild
    public uint MarkName; // guild mark
    public bool bVisible, bPKMode;
    /// <summary>
    /// Goes out as a signed 32-bit number in spite of its prefix, while bVisible and bPKMode beside
    /// it go through Bool.
    /// </summary>
    public int bMussangMode;
    public uint BadFame;
    public float Height; // body scale
    public float Width;
    public string NickName = "";
    public string GuildName = "";
    public string MarryName = ""; // the spouse's name
    public string ShiTuName = ""; // the master's or disciple's name
    public ushort ImageName;
    public uint ShiTuId;
    public ushort FlashNameFlag;
    public string FlashName = "";
    public ushort genGoal, simmak, minchub, cheryuk;
    public uint Fame;
    public ushort defenseRate;
    public uint critical, minAttack, maxAttack, naeryuk, dwGuildUnionIdx;
    public string sGuildUnionName = "";
    public uint dwGuildUnionMarkIdx;
    public bool bRestraint;
    public byte EventIndex;
    public bool bNoAvatarView;
    public ushort ReStage;
    public int SafeStatic;
    public ushort TurnStageOne, TurnStageTwo, TurnStageThree;
    public bool bForbidChat;
    public uint dwKillPlayerTimes;
    public ushort ExtraMugongSlot, VipLevel;
    public int FlgName;
    public string CustomizingName = "";

    protected override void Fields(WireFields f)
    {
        f.U32(ref Life);
        f.U32(ref MaxLife);
        f.U32(ref Shield);
        f.U32(ref MaxShield);
        f.U8(ref Gender);
        f.U8(ref FaceType);
        f.U8(ref HairType);
        // The length is a constant and not read from the data, so a change of eWearedItem.Max
        // moves Stage and all that follows.
        f.U16Array(ref WearedItemIdx, eWearedItem.Max);
        f.U8(ref Stage);
        f.U16(ref Level);
        f.U16(ref CurMapNum);
        f.U16(ref LoginMapNum);
        f.Bool(ref bPeace);
        f.U16(ref MapChangePoint_Index);
        f.U16(ref LoginPoint_Index);
        f.U32(ref MunpaID);
        f.U8(ref PositionInMunpa);
        f.U32(ref MarkName);
        f.Bool(ref bVisible);
        f.Bool(ref bPKMode);
        f.I32(ref bMussangMode);
        f.U32(ref BadFame);
        f.F32(ref Height);
        f.F32(ref Width);
        // The 17 is 16 characters and the terminator, as ProtoConst.MAX_NAME_LENGTH describes; the
        // other names below use the same size.
        f.Str(ref NickName, 17);
        f.Str(ref GuildName, 17);
        f.Str(ref MarryName, 17);
        f.Str(ref ShiTuName, 17);
        f.U16(ref ImageName);
        f.U32(ref ShiTuId);
        f.U16(ref FlashNameFlag);
        f.Str(ref FlashName, 17);
        // Widths alternate from here: four values of 16 bits, Fame with 32, defenseRate with 16,
        // then 32 again from critical on. Grouping them by width or meaning would break the
        // layout.
        f.U16(ref genGoal);
        f.U16(ref simmak);
        f.U16(ref minchub);
        f.U16(ref cheryuk);
        f.U32(ref Fame);
        f.U16(ref defenseRate);
        f.U32(ref critical);
        f.U32(ref minAttack);
        f.U32(ref maxAttack);
        f.U32(ref naeryuk);
        f.U32(ref dwGuildUnionIdx);
        f.Str(ref sGuildUnionName, 17);
        f.U32(ref dwGuildUnionMarkIdx);
        f.Bool(ref bRestraint);
        f.U8(ref EventIndex);
        f.Bool(ref bNoAvatarView);
        f.U16(ref ReStage);
        f.I32(ref SafeStatic);
        f.U16(ref TurnStageOne);
        f.U16(ref TurnStageTwo);
        f.U16(ref TurnStageThree);
        f.Bool(ref bForbidChat);
        f.U32(ref dwKillPlayerTimes);
        f.U16(ref ExtraMugongSlot);
        f.U16(ref VipLevel);
        f.I32(ref FlgName);
        f.Str(ref CustomizingName, 17);
    }
}
