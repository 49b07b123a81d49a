/*
 * Packs or unpacks one entry of a CTargetList: a fixed head, then a 32-bit value for each flag of
 * DataFlags that is set. Entries lie back to back with no length between them, so TargetFlag alone
 * tells where the next one starts.
 */
namespace VQ.Net;

/// <summary>What a skill did to one target. A value travels only when its flag is set, and not in the order of the bits.</summary>
public sealed class TargetEntry : WireRecord
{
    /// <summary>
    /// 4 bytes of TargetID, 2 of TargetFlag and 1 of TargetKind.
    /// </summary>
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
        // TargetFlag must be known by now, as it decides what follows. With 18 (16 + 2) RealDamage
        // comes first, then HealLife: 15 bytes in all.
        foreach (var flag in CTargetList.DataFlags)
            if (Has(flag)) f.U32(ref ValueOf(flag));
    }

    /// <summary>
    /// Returns a reference, so the same call can fill the field or send it. A flag added to
    /// DataFlags needs a case here, or this throws.
    /// </summary>
    private ref uint ValueOf(ushort flag)
    {
        switch (flag)
        {
            case TARGET_FLAG.LIFEDAMAGE: return ref RealDamage;
            case TARGET_FLAG.SHIELDDAMAGE: return ref ShieldDamage;
            case TARGET_FLAG.COUNTERDAMAGE: return ref CounterDamage;
            case TARGET_FLAG.HEALLIFE: return ref HealLife;
            case TARGET_FLAG.RECHARGE: return ref RechargeNaeryuk;
            case TARGET_FLAG.STUN: return ref StunTime;
            case TARGET_FLAG.VAMPIRIC_LIFE: return ref Vampiric_Life;
            case TARGET_FLAG.VAMPIRIC_NR: return ref Vampiric_Naeryuk;
            case TARGET_FLAG.TITAN_OBSORB_DAMAGE: return ref TitanObsorbDamage;
            default: throw new ArgumentOutOfRangeException(nameof(flag));
        }
    }

    private bool Has(ushort flag) => (TargetFlag & flag) != 0;
}
