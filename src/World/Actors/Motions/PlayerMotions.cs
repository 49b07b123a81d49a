namespace VQ.Actors;

/// <summary>Which motion a player's figure makes, by weapon and stance.</summary>
public static partial class PlayerMotions
{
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
