/*
 * Pins the motion numbers that PlayerMotions and MonsterMotionSet give for weapons, blows and
 * names; these are plain lookups, so no stage or animator is needed.
 */
namespace VQ.Game.Tests.Actors;

public sealed class MotionTests
{
    [Theory]
    [InlineData(WeaponType.Without, 1, 5, 11, 17, 46, 101, 2)]
    [InlineData(WeaponType.Gum, 1, 4, 10, 16, 45, 71, 1)]
    [InlineData(WeaponType.Do, 51, 6, 12, 18, 47, 131, 3)]
    [InlineData(WeaponType.Chang, 52, 7, 13, 19, 48, 161, 4)]
    [InlineData(WeaponType.Key, 1, 5, 11, 17, 46, 101, 7)]
    [InlineData(WeaponType.Event, 1, 5, 11, 17, 46, 101, 2)]
    [InlineData(WeaponType.EventHammer, 1, 4, 10, 16, 45, 71, 1)]
    [InlineData(WeaponType.Axe, 51, 6, 12, 18, 47, 131, 10)]
    [InlineData(WeaponType.Dagger, 1, 9, 15, 21, 50, 221, 11)]
    [InlineData(12, 1, 5, 11, 17, 46, 101, 12)]
    [InlineData(-1, 1, 5, 11, 17, 46, 101, -1)]
    public void Players_move_as_their_weapon_asks(int weapon, int peaceStand, int stand, int walk, int run,
        int defence, int attack, int like)
    {
        // Stand has one number for peace (true) and one for battle (false). Weapons 12 and -1 get
        // the numbers of bare hands, yet ForMotion hands them back unchanged.
        Assert.Equal((peaceStand, stand, walk, run),
            (PlayerMotions.Stand(weapon, true), PlayerMotions.Stand(weapon, false), PlayerMotions.Walk(weapon, false),
                PlayerMotions.Run(weapon, false)));
        Assert.Equal((defence, attack, like),
            (PlayerMotions.Defence(weapon), PlayerMotions.BasicAttack(weapon), WeaponType.ForMotion(weapon)));
        // An attack asked for by name gives the blow of the weapon even in peace.
        Assert.Equal(attack, PlayerMotions.FromName("attack", weapon, peace: true));
    }

    [Fact]
    public void Monsters_have_motions_for_every_blow()
    {
        // Blows -1 and 5 both fall back to attack motion 3.
        Assert.Equal((3, 4, 3), (MonsterMotionSet.Default.AttackMotion(-1), MonsterMotionSet.Default.AttackMotion(1),
            MonsterMotionSet.Default.AttackMotion(5)));
        Assert.Equal((5, 14, 0),
            (MonsterMotionSet.Get(1).DamageMotion(2), MonsterMotionSet.Get(1).FromName("die"), MonsterMotionSet.Get(7).FromName("Stand")));
    }
}
