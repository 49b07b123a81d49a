/*
 * Carries the summed-up effects of mall items as one flat record, framed by two arrays of item
 * numbers: avatar slots near the start, skin slots near the end. Fields walks the members in the
 * order of their declaration, and nothing on the wire names them. A member that is moved, added or
 * given another width therefore shifts whatever follows it.
 */
namespace VQ.Net;

/// <summary>What a character's mall items do for it.</summary>
public sealed class SHOPITEMOPTION : WireRecord
{
    public ushort[] Avatar = new ushort[ProtoConst.eAvatar_Max]; // the item worn in each avatar slot
    public ushort Gengol, Minchub, Cheryuk, Simmek;
    /// <summary>
    /// Signed 32-bit here, while ITEM_OPTION_INFO has Life and Shield unsigned and NaeRyuk in 16
    /// bits, so adding the two up needs casts.
    /// </summary>
    public int Life, Shield, Naeryuk;
    public ushort AddExp, AddItemDrop;
    /// <summary>
    /// One signed byte, so the range is -128 to 127 and a value can be negative.
    /// </summary>
    public sbyte ExpPeneltyPoint, MoneyPeneltyPoint;
    public ushort AddSung;
    public sbyte NeagongDamage, WoigongDamage, ComboDamage, RecoverRate;
    public ushort Critical;
    public sbyte StunByCri;
    public ushort Decisive;
    public sbyte ItemMixSuccess;
    public ushort StatePoint, UseStatePoint;
    public sbyte RegistPhys, RegistAttr, NeaRyukSpend;
    public uint SkillPoint, UseSkillPoint;
    public sbyte ProtectCount;
    public ushort AddAbility, AddMugongExp;
    public sbyte PlustimeExp, PlustimeAbil, PlustimeNaeruyk;
    /// <summary>
    /// Kept as raw bytes, even those that look like flags, so a value other than 0 or 1 survives
    /// reading and writing.
    /// </summary>
    public byte bKyungGong, KyungGongSpeed, EquipLevelFree, ReinforceAmp, bStreetStall;
    public ushort[] wSkinItem = new ushort[ProtoConst.eSkinItem_Max]; // the item in each skin slot
    public uint dwStreetStallDecoration;

    protected override void Fields(WireFields f)
    {
        f.U16Array(ref Avatar, ProtoConst.eAvatar_Max);
        f.U16(ref Gengol);
        f.U16(ref Minchub);
        f.U16(ref Cheryuk);
        f.U16(ref Simmek);
        f.I32(ref Life);
        f.I32(ref Shield);
        f.I32(ref Naeryuk);
        f.U16(ref AddExp);
        f.U16(ref AddItemDrop);
        f.I8(ref ExpPeneltyPoint);
        f.I8(ref MoneyPeneltyPoint);
        f.U16(ref AddSung);
        f.I8(ref NeagongDamage);
        f.I8(ref WoigongDamage);
        f.I8(ref ComboDamage);
        f.I8(ref RecoverRate);
        f.U16(ref Critical);
        // A single byte between 16-bit values: no padding follows it, so Decisive starts right
        // behind.
        f.I8(ref StunByCri);
        f.U16(ref Decisive);
        f.I8(ref ItemMixSuccess);
        f.U16(ref StatePoint);
        f.U16(ref UseStatePoint);
        f.I8(ref RegistPhys);
        f.I8(ref RegistAttr);
        f.I8(ref NeaRyukSpend);
        f.U32(ref SkillPoint);
        f.U32(ref UseSkillPoint);
        f.I8(ref ProtectCount);
        f.U16(ref AddAbility);
        f.U16(ref AddMugongExp);
        f.I8(ref PlustimeExp);
        f.I8(ref PlustimeAbil);
        f.I8(ref PlustimeNaeruyk);
        f.U8(ref bKyungGong);
        f.U8(ref KyungGongSpeed);
        f.U8(ref EquipLevelFree);
        f.U8(ref ReinforceAmp);
        f.U8(ref bStreetStall);
        f.U16Array(ref wSkinItem, ProtoConst.eSkinItem_Max);
        f.U32(ref dwStreetStallDecoration);
    }
}
