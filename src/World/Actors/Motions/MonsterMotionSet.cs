namespace VQ.Actors;

/// <summary>The numbers of a monster's motions. Of several for one purpose, the first is the usual one.</summary>
/// <param name="FlyDie">Thrown off its feet.</param>
public sealed record MonsterMotionSet(
    int MotionId, int[] Stand, int[] Walk, int[] Run, int[] Attack, int[] Damage, int Die, int Died, int FlyDie, int FlyDied)
{
    public static readonly MonsterMotionSet Default = new(0, [1], [2], [12], [3, 4], [5, 6, 7], 9, 10, 8, 11);
    public static readonly MonsterMotionSet ShadowGhost =
        new(1, [3, 4], [1, 2], [1, 2], [6, 7, 8, 9, 10, 11, 12, 13, 16], [5, 5, 5], 14, 15, 14, 15);

    public static MonsterMotionSet Get(int motionId) => motionId == ShadowGhost.MotionId ? ShadowGhost : Default;

    public int AttackMotion(int which) => Of(Attack, which);

    public int DamageMotion(int side) => Of(Damage, side);

    /// <summary>0 for a name that isn't known.</summary>
    public int FromName(string? name) => name switch
    {
        "stand" => Stand[0],
        "walk" => Walk[0],
        "run" => Run[0],
        "attack" => Attack[0],
        "hit" => Damage[0],
        "die" => Die,
        "dead" => Died,
        _ => 0,
    };

    private static int Of(int[] motions, int which) => (uint)which < motions.Length ? motions[which] : motions[0];
}
