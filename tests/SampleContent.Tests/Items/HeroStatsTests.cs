/*
 * Checks the hero's calculated values with sample gear: growth by grade, attack power, weapons
 * above the hero's level, sets, qualities and charms. Most tests dress a DressedHero and read its
 * Stats, while the plain formulas are called directly.
 */
using VQ.Game.Sync;
using VQ.Net;

namespace VQ.SampleContent.Tests;

[Collection(SampleWorld.Shared)]
public sealed class HeroStatsTests
{
    [Theory]
    [InlineData(0, 100)]
    [InlineData(1, 102)]
    [InlineData(10, 131)]
    [InlineData(150, 1582)]
    public void A_value_grows_with_each_grade_up_to_the_hundredth(uint grade, int grown) =>
        Assert.Equal(grown, HeroStats.Grade(100, grade));

    [Theory]
    [InlineData(0, 0, 0)]
    [InlineData(100, 10, 123)]
    public void Attack_comes_from_attribute_and_weapon(int stat, int weapon, uint power) =>
        Assert.Equal(power, HeroStats.AttackPower(stat, weapon));

    /// <summary>
    /// Weapon 0 leaves the hand empty. The last two columns are the weapon's share before attack
    /// power is applied, rounded down: a twentieth of 78 is 3.9 and counts as 3.
    /// </summary>
    [Theory]
    [InlineData(0, 20, 0, 5, 5)]            // bare hands
    [InlineData(11_000, 20, 0, 20, 26)]
    [InlineData(13_000, 20, 0, 19, 26)]     // fists add a tenth of the body
    [InlineData(11_020, 7, 0, 21, 27)]      // 42 to 54 at a half, three levels early
    [InlineData(11_020, 7, 1, 23, 29)]
    [InlineData(11_040, 1, 0, 3, 5)]        // 78 to 101 at a twentieth
    public void A_weapon_above_the_heros_level_counts_in_part(int weapon, int level, byte levelsFree, int min, int max)
    {
        var hero = new DressedHero { Level = level, Shop = { EquipLevelFree = levelsFree } };
        if (weapon != 0) hero.Wear(81, weapon);
        // The hero has 12 in every attribute, so both bounds go through the same formula with 12.
        Assert.Equal((HeroStats.AttackPower(12, min), HeroStats.AttackPower(12, max)),
            ((uint)hero.Stats.AttackMin, (uint)hero.Stats.AttackMax));
    }

    [Fact]
    public void Sets_and_qualities_add_and_qualities_have_a_cap()
    {
        var hero = new DressedHero();
        hero.Wear(82, 23_030);
        Assert.Equal((12, 17 + 5), (hero.Stats.MinChub, hero.Stats.Defence));
        hero.Wear(83, 27_030);
        // What the first piece gave stays in the sums: defence goes from 22 to 36.
        Assert.Equal((12 + 1 + 2, 17 + 8 + 6 + 5), (hero.Stats.MinChub, hero.Stats.Defence));

        // Five pieces of 12 strength each, and the option of four such pieces.
        for (var pos = 84; pos < 89; pos++)
        {
            var piece = hero.Wear(pos, 34_000);
            // Set after the piece was put on; it still counts, because Stats is calculated when it
            // is read.
            piece.ItemQuality = 4;
            piece.ItemEntry1 = 1;
        }
        // Five times 12 would be 60, but qualities stop at 40.
        Assert.Equal((12 + 40, 20), (hero.Stats.GenGol, hero.Stats.QualityKyunggongSpeed));
    }

    [Fact]
    public void A_charm_adds_once_and_takes_back_what_it_gave()
    {
        var options = new SHOPITEMOPTION();
        // For a charm, NaeRyukRecover feeds Decisive and RangeMax feeds KyungGongSpeed, whatever
        // the names suggest.
        var charm = new ItemInfo { Kind = ItemKind.ShopCharm, GenGol = 5, NaeRyukRecover = 7, RangeMax = 30 };
        HeroStats.ApplyShopItem(options, charm, add: true);
        Assert.Equal((5, 7, 30), (options.Gengol, options.Decisive, options.KyungGongSpeed));
        // The options are changed in place, so the same charm must be passed again to bring each
        // value back to 0.
        HeroStats.ApplyShopItem(options, charm, add: false);
        Assert.Equal((0, 0, 0), (options.Gengol, options.Decisive, options.KyungGongSpeed));
    }
}
