/*
 * Kills 2,000 monsters with one blow each and notes how much money every kill adds, then checks
 * the sums, that the bag has no free slot and that it holds at least one piece with quality or a
 * rare option.
 */
namespace VQ.LocalServer.Tests;

public class LootTests
{
    [Fact]
    public void With_chance_on_a_long_hunt_pays_and_finds_fine_gear_until_the_bag_is_full()
    {
        const int Kills = 2_000, ClaySoldier = 9;
        using var stage = new WorldFixture(SampleTables.ReadGameData());
        var hero = stage.Bring("Hunter").Hero!;
        var kind = stage.World.GameData.Monster(ClaySoldier)!;
        // Sorted at the end, when the 100 largest (2,000 / 20) are dropped and the other 1,900
        // must lie between MoneyMin and MoneyMax.
        List<long> gains = [];
        for (var i = 0; i < Kills; i++)
        {
            long before = hero.Character.Money;
            var monster = hero.Place!.Spawn(kind, default);
            monster.TakeDamage(new() { RealDamage = kind.Life }, hero, stage.World.Now);
            hero.Place.Leave(monster);
            gains.Add(hero.Character.Money - before);
        }

        Item[] bag = [.. hero.Items.In(Slots.Bag)];
        // A few kills win the jackpot too.
        Assert.All(gains.Order().SkipLast(Kills / 20), gain => Assert.InRange(gain, kind.MoneyMin, kind.MoneyMax));
        Assert.Equal(Slots.Bag.Count, bag.Length);
        Assert.Contains(bag, item => item.Quality > 0 || item.Rare != null);
    }
}
