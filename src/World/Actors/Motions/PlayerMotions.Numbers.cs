/*
 * Fixes the motion numbers that the lookups by weapon and stance return, some as they are and some
 * as the start of a run.
 */
namespace VQ.Actors;

// The numbers under which the players' skeletons store their motions. Those of one stance follow one another by weapon.
public static partial class PlayerMotions
{
    public const int PeaceStand = 1, PeaceWalk = 2, PeaceRun = 3;

    /// <summary>
    /// Each starts a run of six, to which BattleSlot adds 0 to 5: a spear (type 4, slot 3) stands
    /// with 4 + 3 = 7.
    /// </summary>
    public const int BattleStandGum = 4, BattleWalkGum = 10, BattleRunGum = 16;

    public const int DamageLeft = 22, DamageRight = 23, DamageFront = 24, DieFly = 25, DieNormal = 26;

    public const int KyungGong1Start = 27, KyungGong1Move = 28, KyungGong1End = 29;

    public const int UngijosikStart = 36, UngijosikIng = 37, UngijosikEnd = 38, UngijosikDamage = 39;

    public const int StreetStallStart = 40, StreetStallIng = 41, StreetStallEnd = 42;

    public const int DiedNormal = 43, DiedFly = 44;

    /// <summary>
    /// BattleSlot is added here too, so 45 to 50 are all taken.
    /// </summary>
    public const int DefenceGum = 45;

    public const int PeaceStandDo = 51, PeaceStandChang = 52, PeaceWalkDo = 53, PeaceWalkChang = 54, PeaceRunDo = 55, PeaceRunChang = 56;

    public const int ComboGum = 71, ComboGwun = 101, ComboDo = 131, ComboChang = 161, ComboGung = 191, ComboAmgi = 221;

    public const int SocietyBow = 251, SocietyHappy = 252, SocietySad = 253, SocietyYes = 254, SocietyNo = 255, SocietySitStart = 256;

    public const int SocietySitIng = 257, SocietyStand = 258, SocietyBigBow = 259;
}
