/*
 * Tests the rules for stacking, wearing and pricing items. Stacking looks items up in ItemDb, so
 * that test builds a one-item table first, while the other rules take plain ItemInfo objects. Shop
 * prices also depend on the static ShopRules.Game, through which the taxes of the current game are
 * reached.
 */
using VQ.Net;
using VQ.Net.Tests;
using static VQ.Data.ItemRules;

namespace VQ.Data.Tests;

public sealed class ItemRulesTests : IDisposable
{
    /// <summary>
    /// The hook is static, so a game left in it would tax prices in later tests.
    /// </summary>
    public void Dispose() => ShopRules.Game = null;

    /// <summary>
    /// The text gives the kind first, then named extras. For kind 260 a level limit alone does not
    /// prevent stacking, but together with a sell price it does. Items 55303 and 55631 are refused
    /// by number, although their kinds stack otherwise.
    /// </summary>
    [Theory]
    [InlineData(1, "258", true)]
    [InlineData(1, "260", true)]
    [InlineData(1, "260,level 5,sell 10", false)]
    [InlineData(1, "260,level 5", true)]
    [InlineData(55303, "260", false)]
    [InlineData(1, "263", true)]
    [InlineData(1, "263,cheryuk 5", false)]
    [InlineData(55631, "263", false)]
    [InlineData(1, "555", true)]
    [InlineData(1, "4103", false)]
    [InlineData(1, "2049", false)]
    [InlineData(2, "258", false)] // not in the list
    public void Pieces_share_a_slot_by_kind_and_price(int idx, string item, bool stackable)
    {
        var cells = Enumerable.Repeat("", 64).ToArray();
        // Case 2 stores its row under number 3, so item 2 is unknown.
        cells[0] = $"{(idx == 2 ? 3 : idx)}";
        // A part without a known name is the kind and goes to column 4. A named part puts its last
        // word into its own column, so "level 5" writes 5 to column 23.
        foreach (var part in item.Split(','))
            cells[part.Split(' ')[0] switch { "level" => 23, "sell" => 6, "cheryuk" => 11, _ => 4 }] = part.Split(' ')[^1];
        Db.Clear();
        TableFiles.Store("itemlist", string.Join('|', cells));
        ItemDb.Build();
        Assert.Equal(stackable, IsStackable(idx));
    }

    /// <summary>
    /// Some kinds can be worn in two places. The equip kind has a meaning only together with the
    /// kind: 10 gives 950 and 951 for kind 2049 but nothing for 264.
    /// </summary>
    [Theory]
    [InlineData(2062, 4, "84,85")]
    [InlineData(2049, 1, "81")]
    [InlineData(2049, 10, "950,951")]
    [InlineData(2049, 11, "952")]
    [InlineData(2049, 12, "")]
    [InlineData(264, 10, "")]
    [InlineData(264, 3, "83")]
    [InlineData(16386, 0, "80")]
    [InlineData(512, 1, "")]
    public void Items_are_worn_where_their_kind_says(int kind, int equipKind, string positions)
    {
        var item = new ItemInfo { Kind = kind, EquipKind = equipKind };
        Assert.Equal(positions, string.Join(',', WearPositions(item)));
        // The two rules must agree: each position offered for wearing has to be accepted as a
        // place for the item.
        foreach (var position in WearPositions(item)) Assert.True(MayLiveAt(item, position));
        // At position 5 only the Shop bit of the kind matters.
        Assert.Equal((kind & ItemKind.Shop) == 0, MayLiveAt(item, 5));
        Assert.False(MayLiveAt(item, 100));
    }

    [Fact]
    public void The_first_limit_that_fails_is_the_reason()
    {
        // Each case changes a new weapon and hero, so a refusal comes from the fields set in that
        // case.
        static Refusal Try(Action<ItemInfo, HeroFacts> change)
        {
            var item = new ItemInfo { Kind = ItemKind.Weapon, EquipKind = 1 };
            var hero = new HeroFacts { Level = 45, Gender = 1, EquipLevelFree = 5 };
            change(item, hero);
            return CanEquip(item, hero);
        }
        // Level 45 plus the 5 free levels just reaches the limit of 50. With 4 free levels the
        // next case falls one short.
        Assert.Equal(Refusal.None, Try((item, _) => (item.LimitLevel, item.LimitGender) = (50, 2)));
        Assert.Equal(Refusal.Level, Try((item, hero) => (item.LimitLevel, hero.EquipLevelFree) = (50, 4)));
        // Both limits fail here, and Gender is reported, so it is checked before Level.
        Assert.Equal(Refusal.Gender, Try((item, _) => (item.LimitLevel, item.LimitGender) = (99, 1)));
        Assert.Equal(Refusal.SimMek, Try((item, _) => (item.LimitSimMek, item.LimitCheRyuk, item.LimitJob) = (1, 1, 64)));
        Assert.Equal(Refusal.Stage, Try((item, _) => item.LimitJob = 32));
        Assert.Equal(Refusal.NotWearable, Try((item, _) => item.Kind = ItemKind.YoungYak));
        Assert.Equal(Refusal.NotWearable, CanEquip(null, new HeroFacts()));
    }

    /// <summary>
    /// This is no plain comparison of numbers: an item of stage 64 is allowed at 65 but not at 128,
    /// and 65 is refused at 65 itself.
    /// </summary>
    [Theory]
    [InlineData(0, 0, true)]
    [InlineData(32, 0, false)]
    [InlineData(32, 7, true)]
    [InlineData(64, 65, true)]
    [InlineData(65, 65, false)]
    [InlineData(33, 129, true)]
    [InlineData(64, 128, false)]
    public void Stages_admit_their_own_items(int itemStage, int stage, bool allowed) =>
        Assert.Equal(allowed, StageAllows(itemStage, stage));

    [Fact]
    public void Shops_charge_more_outside_villages_and_add_both_taxes()
    {
        var sword = new ItemInfo { Kind = ItemKind.Weapon, BuyPrice = 999, SellPrice = 1001 };
        var herb = new ItemInfo { Kind = ItemKind.YoungYak, SellPrice = 1001 };
        // Outside a village the price rises by a fifth and the fraction is dropped: 999 * 1.2 =
        // 1198.8 becomes 1198.
        Assert.Equal((999, 1198, 750, 3),
            (ShopRules.BuyPrice(sword, true), ShopRules.BuyPrice(sword, false), ShopRules.SellPrice(sword, 3),
                ShopRules.SellPrice(herb, 3)));

        var game = new GameClient(new FakeLookups());
        game.Siege.TaxRate = 10;
        game.FortWar.RelationFortIdx = 1;
        game.FortWar.TaxRate = 500;
        ShopRules.Game = () => game;
        // The taxes of 10% and 5% (500) build on each other, with fractions dropped. Buying adds
        // 99 to 999 and then 54 to 1098, giving 1152. Selling takes 75 from 750 and then 33 from
        // 675, giving 642.
        Assert.Equal((1152, 642), (ShopRules.BuyPrice(sword, true), ShopRules.SellPrice(sword, 3)));
        // A hook that returns no game means no tax, so the plain price comes back.
        ShopRules.Game = () => null;
        Assert.Equal(999, ShopRules.BuyPrice(sword, true));
    }
}
