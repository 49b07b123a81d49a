namespace VQ.Actors;

/// <summary>Which motion a player's figure makes, by weapon and stance.</summary>
public static class PlayerMotions
{
    // The numbers under which the players' skeletons store their motions. Those of one stance follow one another by weapon.
    public const int PeaceStand = 1, PeaceWalk = 2, PeaceRun = 3;

    public const int BattleStandGum = 4, BattleWalkGum = 10, BattleRunGum = 16;

    public const int DamageLeft = 22, DamageRight = 23, DamageFront = 24, DieFly = 25, DieNormal = 26;

    public const int KyungGong1Start = 27, KyungGong1Move = 28, KyungGong1End = 29;

    public const int UngijosikStart = 36, UngijosikIng = 37, UngijosikEnd = 38, UngijosikDamage = 39;

    public const int StreetStallStart = 40, StreetStallIng = 41, StreetStallEnd = 42;

    public const int DiedNormal = 43, DiedFly = 44;

    public const int DefenceGum = 45;

    public const int PeaceStandDo = 51, PeaceStandChang = 52, PeaceWalkDo = 53, PeaceWalkChang = 54, PeaceRunDo = 55, PeaceRunChang = 56;

    public const int ComboGum = 71, ComboGwun = 101, ComboDo = 131, ComboChang = 161, ComboGung = 191, ComboAmgi = 221;

    public const int SocietyBow = 251, SocietyHappy = 252, SocietySad = 253, SocietyYes = 254, SocietyNo = 255, SocietySitStart = 256;

    public const int SocietySitIng = 257, SocietyStand = 258, SocietyBigBow = 259;

    // By weapon type. What is no weapon fights with its fists.
    private static readonly int[] battleSlots = [1, 0, 1, 2, 3, 4, 5, 1, 1, 0, 2, 5];
    private static readonly int[] basicAttacks =
        [ComboGwun, ComboGum, ComboGwun, ComboDo, ComboChang, ComboGung, ComboAmgi, ComboGwun, ComboGwun, ComboGum, ComboDo, ComboAmgi];

    /// <summary>Place among the motions of one battle stance, 0 to 5.</summary>
    public static int BattleSlot(int weaponType) => (uint)weaponType < battleSlots.Length ? battleSlots[weaponType] : 1;

    public static int Stand(int weaponType, bool peace) =>
        peace ? InPeace(weaponType, PeaceStand, PeaceStandDo, PeaceStandChang) : BattleStandGum + BattleSlot(weaponType);

    public static int Walk(int weaponType, bool peace) =>
        peace ? InPeace(weaponType, PeaceWalk, PeaceWalkDo, PeaceWalkChang) : BattleWalkGum + BattleSlot(weaponType);

    public static int Run(int weaponType, bool peace) =>
        peace ? InPeace(weaponType, PeaceRun, PeaceRunDo, PeaceRunChang) : BattleRunGum + BattleSlot(weaponType);

    public static int Defence(int weaponType) => DefenceGum + BattleSlot(weaponType);

    /// <summary>The first step of the weapon's combo.</summary>
    public static int BasicAttack(int weaponType) => (uint)weaponType < basicAttacks.Length ? basicAttacks[weaponType] : ComboGwun;

    /// <param name="side">1 is hit from the left, 2 from the right, anything else from the front.</param>
    public static int Damage(int side) => side switch { 1 => DamageLeft, 2 => DamageRight, _ => DamageFront };

    /// <param name="fly">The hit threw the player off their feet.</param>
    public static int Died(bool fly) => fly ? DiedFly : DiedNormal;

    /// <summary>0 for a name that isn't known.</summary>
    public static int FromName(string? name, int weaponType, bool peace) => name switch
    {
        "stand" => Stand(weaponType, peace),
        "walk" => Walk(weaponType, peace),
        "run" => Run(weaponType, peace),
        "attack" => BasicAttack(weaponType),
        "hit" => DamageFront,
        "die" => DieNormal,
        "dead" => DiedNormal,
        _ => 0,
    };

    // Heavy weapons are carried on the shoulder, long ones upright.
    private static int InPeace(int weaponType, int usual, int heavy, int longOne) => weaponType switch
    {
        WeaponType.Do or WeaponType.Axe => heavy,
        WeaponType.Chang => longOne,
        _ => usual,
    };
}
