namespace VQ.LocalServer.Tests;

public class LootTests
{
    [Fact]
    public void With_chance_on_a_long_hunt_pays_and_finds_fine_gear_until_the_bag_is_full()
    {
        const int Kills = 2_000, ClaySoldier = 9;
        using var stage = new Backstage(SampleTables.Lore());
        var hero = stage.Bring("Hunter").Hero!;
        var kind = stage.World.Lore.Monster(ClaySoldier)!;
        for (int i = 0; i < Kills; i++)
        {
            var monster = hero.Place!.Spawn(kind, default);
            monster.Suffer(new() { RealDamage = kind.Life }, hero, stage.World.Now);
            hero.Place.Leave(monster);
        }

        Item[] bag = [.. hero.Items.In(Slots.Bag)];
        Assert.InRange((int)hero.Character.Money - 1_000, Kills * kind.MoneyMin, Kills * kind.MoneyMax);
        Assert.Equal(Slots.Bag.Count, bag.Length);
        Assert.Contains(bag, item => item.Quality > 0 || item.Rare != null);
    }
}
