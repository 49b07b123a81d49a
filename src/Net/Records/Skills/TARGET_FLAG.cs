namespace VQ.Net;

/// <summary>What a skill did to a target. Most flags bring a value along.</summary>
public static class TARGET_FLAG
{
    public const ushort RECHARGE = 1;
    public const ushort HEALLIFE = 2;
    public const ushort COUNTERDAMAGE = 4;
    public const ushort SHIELDDAMAGE = 8;
    public const ushort LIFEDAMAGE = 16;
    public const ushort CRITICAL = 32;
    public const ushort DODGE = 64;
    public const ushort STUN = 128;
    public const ushort VAMPIRIC_LIFE = 256;
    public const ushort VAMPIRIC_NR = 512;
    public const ushort DISPELFROMEVIL = 1024;
    public const ushort DECISIVE = 2048;
    public const ushort TITAN_OBSORB_DAMAGE = 4096;
}
