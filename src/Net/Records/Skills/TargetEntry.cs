namespace VQ.Net;

/// <summary>What a skill did to one target. A value travels only when its flag is set, and not in the order of the bits.</summary>
public sealed class TargetEntry : WireRecord
{
    public const int MinSize = 7;

    public uint TargetID;
    public ushort TargetFlag; // see TARGET_FLAG
    public byte TargetKind;
    public uint RealDamage, ShieldDamage, CounterDamage, HealLife, RechargeNaeryuk;
    public uint StunTime, Vampiric_Life, Vampiric_Naeryuk, TitanObsorbDamage;

    public bool Critical => Has(TARGET_FLAG.CRITICAL);
    public bool Dodge => Has(TARGET_FLAG.DODGE);
    public bool DispelFromEvil => Has(TARGET_FLAG.DISPELFROMEVIL);
    public bool Decisive => Has(TARGET_FLAG.DECISIVE);

    protected override void Fields(WireFields f)
    {
        f.U32(ref TargetID);
        f.U16(ref TargetFlag);
        f.U8(ref TargetKind);
        if (Has(TARGET_FLAG.LIFEDAMAGE)) f.U32(ref RealDamage);
        if (Has(TARGET_FLAG.SHIELDDAMAGE)) f.U32(ref ShieldDamage);
        if (Has(TARGET_FLAG.COUNTERDAMAGE)) f.U32(ref CounterDamage);
        if (Has(TARGET_FLAG.HEALLIFE)) f.U32(ref HealLife);
        if (Has(TARGET_FLAG.RECHARGE)) f.U32(ref RechargeNaeryuk);
        if (Has(TARGET_FLAG.STUN)) f.U32(ref StunTime);
        if (Has(TARGET_FLAG.VAMPIRIC_LIFE)) f.U32(ref Vampiric_Life);
        if (Has(TARGET_FLAG.VAMPIRIC_NR)) f.U32(ref Vampiric_Naeryuk);
        if (Has(TARGET_FLAG.TITAN_OBSORB_DAMAGE)) f.U32(ref TitanObsorbDamage);
    }

    private bool Has(ushort flag) => (TargetFlag & flag) != 0;
}
