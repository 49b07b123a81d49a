/*
 * Checks mixing, reinforcing, dissolving and depositing through the client's craft session. A test
 * first gives the hero items and, by Train, the ability on the server, then makes the request and
 * compares money, stacks and gear with worked numbers. The stack size and the reinforcement of
 * gear are both read from Durability. The test framework makes a new instance for each test, so
 * server and player are not shared between them.
 */
namespace VQ.LocalServer.Tests;

/// <summary>Each craft goes through the real session; after each, <see cref="TestPlayer"/> compares the bags of both sides.</summary>
public sealed class CraftTests : IAsyncLifetime
{
    private const int Silver = 50071, Jade = 50402, BladeJade = 50000, WaterJade = 50001, Sword = 11020;

    private readonly TestServer server = SampleTables.StartServer();
    private readonly TestPlayer player;

    /// <summary>
    /// Set here because a field initializer can't use another instance field, and the player needs
    /// the server.
    /// </summary>
    public CraftTests() => player = new(server, "Blacksmith");

    private CraftSession Craft => player.Game.Craft;

    public Task InitializeAsync() => Task.CompletedTask;

    public async Task DisposeAsync() => await server.DisposeAsync();

    [Fact]
    public void A_stack_is_mixed_whole_and_only_by_its_recipe()
    {
        var ore = player.Get(Silver, 5);
        var jade = player.Get(Jade, 7);
        var stone = player.Get(55636);
        var money = player.World.Money;
        // This and the next two requests must leave everything as it was, which the comparison
        // after them shows.
        player.AssertGranted(Craft.Recipe(ore, [new(jade, 5)], WaterJade, 1)); // untrained
        Train(408);
        player.AssertGranted(Craft.Recipe(ore, [new(jade, 1)], WaterJade, 1)); // enough for one piece only
        player.AssertGranted(Craft.Recipe(ore, [new(jade, 5)], WaterJade, 0)); // another recipe's number
        Assert.Equal((money, 7u, false), (player.World.Money, jade.Durability, player.Has(WaterJade)));

        player.AssertGranted(Craft.Recipe(ore, [new(jade, 5)], WaterJade, 1, stone));
        // Five ore take five of the seven jades, which leaves 2, and give five water jades in one
        // stack for 150 of the money.
        Assert.Equal((money - 150, 2u, 5u), (player.World.Money, jade.Durability, player.Find(WaterJade).Durability));
        Assert.False(player.Has(55636));
    }

    [Fact]
    public void Only_fitting_gems_within_the_limit_reinforce_and_the_option_is_kept()
    {
        Train(409);
        var sword = player.Get(Sword);
        var wrong = player.Get(WaterJade, 10);
        var gems = player.Get(BladeJade, 101);
        player.AssertGranted(Craft.Recipe(sword, [new(wrong, 10)], 0, 0));
        // The kind is right this time, but 101 gems are over the limit. Both refusals leave the
        // sword at 0 and the gems in the bag, or the count below would not come out.
        player.AssertGranted(Craft.Recipe(sword, [new(gems, 101)], 0, 0));
        Assert.Equal(("เซิร์ฟเวอร์ปฏิเสธการตีบวก", 0u), (Craft.Notice, sword.Durability));

        player.AssertGranted(Craft.Recipe(sword, [new(gems, 50)], 0, 0));
        player.AssertGranted(Craft.Recipe(sword, [new(gems, 25)], 0, 0, player.Get(55633)));
        // Entering anew shows that the option is stored on the server and not just remembered by
        // the client. The items are looked up again afterwards.
        player.LogInAgain();
        // 50 and 25 gems are gone from the 101, which leaves 26.
        Assert.Equal((15, 26u), (player.Items.OptionOf(player.Find(Sword))!.PhyAttack, player.Find(BladeJade).Durability));
        Assert.False(player.Has(55633));
    }

    [Fact]
    public void A_reinforcement_that_fails_takes_the_gems_and_the_stone_and_leaves_the_gear()
    {
        Train(409);
        var sword = player.Get(Sword);
        var gems = player.Get(BladeJade, 30);
        var stone = player.Get(55633);
        // The draw decides on failure here, so a chance that always hits makes both attempts fail.
        server.Invoke(world => world.Chance.AlwaysHits = true);

        player.AssertGranted(Craft.Recipe(sword, [new(gems, 10)], 0, 0));
        Assert.Equal(("ตีบวกไม่สำเร็จ", 20u), (Craft.Notice, gems.Durability));
        // The remaining 20 gems go with the stone, so neither is found afterwards, and the notice
        // names the stone's protection.
        player.AssertGranted(Craft.Recipe(sword, [new(gems, 20)], 0, 0, stone));
        Assert.Equal("ตีบวกไม่สำเร็จ แต่หินแห่งการเสริมป้องกันไอเทมไว้", Craft.Notice);
        Assert.Equal((0u, false, false), (player.Find(Sword).Durability, player.Has(BladeJade), player.Has(55633)));
    }

    [Fact]
    public void Gear_dissolves_into_its_materials_and_a_stamped_piece_goes_to_the_market()
    {
        Train(410);
        player.AssertGranted(Craft.Dissolve(player.Get(Sword)));
        Assert.Equal((false, 2u), (player.Has(Sword), player.Find(Silver).Durability));

        // Without a stamp the session itself answers false, and the sword stays in the bag for the
        // next step.
        Assert.False(Craft.NftDeposit(player.Get(Sword)));
        player.AssertGranted(Craft.Quality(player.Get(51513), player.Find(Sword), null));
        player.Order("nftprice 70");
        player.AssertGranted(Craft.NftDeposit(player.Find(Sword)));
        Assert.False(player.Has(Sword) || player.Has(51513));
    }

    /// <summary>
    /// Writes level 1 for the ability straight into the server's hero, so no training has to be
    /// played through.
    /// </summary>
    private void Train(int ability) => player.OnServer(hero => Abilities.Of(hero.Character).Levels[ability] = 1);
}
