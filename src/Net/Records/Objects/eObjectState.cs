/*
 * Numbers the states that BASEOBJECT_INFO carries in its ObjectState byte. The values are byte
 * constants and not an enum, so they compare with that field and assign to it without a cast. They
 * are part of the protocol: inserting one in the middle would renumber those after it and change
 * the meaning of received bytes.
 */
namespace VQ.Net;

/// <summary>What an object is doing.</summary>
public static class eObjectState
{
    public const byte None = 0;
    public const byte Enter = 1;
    public const byte Move = 2;
    public const byte Ungijosik = 3;
    public const byte Tactic = 4;
    public const byte Rest = 5;
    public const byte Deal = 6;
    public const byte Exchange = 7;
    public const byte StreetStall_Owner = 8;
    public const byte StreetStall_Guest = 9;
    public const byte PrivateWarehouse = 10;
    public const byte Munpa = 11;
    public const byte SkillStart = 12;
    public const byte SkillSyn = 13;
    public const byte SkillBinding = 14;
    public const byte SkillUsing = 15;
    public const byte SkillDelay = 16;
    public const byte TiedUp_CanMove = 17;
    public const byte TiedUp_CanSkill = 18;
    public const byte TiedUp = 19;
    public const byte Die = 20;
    public const byte BattleReady = 21;
    public const byte Exit = 22;
    public const byte Immortal = 23;
    public const byte Society = 24;
    public const byte ItemUse = 25;
    public const byte TournamentReady = 26;
    public const byte TournamentProcess = 27;
    public const byte TournamentEnd = 28;
    public const byte TournamentDead = 29;
    public const byte Engrave = 30;
    public const byte TitanRecall = 31;
    /// <summary>
    /// Not a state but the number of them: the values run from 0 to 31 without a gap, so a valid
    /// state is below 32.
    /// </summary>
    public const byte MAX = 32;
}
