using System.Numerics;

namespace VQ.LocalServer.Tests;

public sealed class PetTests : IDisposable
{
    private const int HorseBanner = 56083, QilinSeal = 56084, LionMask = 56086, FoxEgg = 55889;

    private readonly WorldFixture stage = new(SampleTables.ReadGameData());

    public void Dispose() => stage.Dispose();

    [Fact]
    public void Witnesses_see_a_rider_whether_they_were_there_or_come_later()
    {
        var rider = stage.Bring("Rider");
        var witness = stage.Bring("Witness");
        uint mounted = 0;
        witness.On<MSG_DWORD>(MP.PET, PetSession.Mounted, news => mounted = news.dwData);
        var horse = Summon(rider, HorseBanner);

        Mount(rider, horse);
        // Lets the witness take in its messages; the handler above sets mounted only then.
        witness.React();

        Assert.Equal(horse.Id, mounted);
        // Somebody who comes later never gets the message of mounting, so the introduction of the
        // horse has to tell of the ride.
        var record = (SEND_PET_TOTALINFO)horse.AppearanceMessage(stage.World.Now, arriving: false).Item2;
        Assert.Equal([1], record.AddableInfo.Find(AddableInfoKind.Mounted)!.InfoData);
    }

    [Fact]
    public async Task A_ridden_horse_carries_its_rider_into_the_next_map()
    {
        const int Home = 17, Gate = 1032;
        var spot = new Vector2(5_000);
        Atlas.Map home = new(Home, Village: true, spot), field = new(SampleTables.Field, Village: false, spot);
        // Two maps joined by one gate, with the same spot on both sides.
        await using var server = SampleTables.StartServer(new([home, field], [new(Gate, home, spot, field, spot)]));
        var game = server.EnterNewPlayer("Saddler").Game;
        game.Chat.Say($".mock mallitem {HorseBanner} 1");
        server.Until(() => game.Items.All.Any(item => item.InfoIdx == HorseBanner), "the banner");
        var banner = game.Items.All.First(item => item.InfoIdx == HorseBanner);
        game.Items.UseMallPet(banner);
        // Asked again until the request is accepted, since the horse must first have been called
        // by the banner.
        server.Until(() => game.Pets.RequestHorse(banner.Id, true), "the horse");
        server.Until(() => game.Pets.HorseMounted(banner.Id), "the ride");

        game.ChangeMap(Gate, 0, 0, state: 0);

        server.Arrive(SampleTables.Field, game);
        // The same banner's horse must be ridden again without a new request from the client.
        server.Until(() => game.Pets.HorseMounted(banner.Id), "the ride on the other map");
    }

    [Fact]
    public void Nobody_rides_a_fox_or_the_horse_of_another()
    {
        var owner = stage.Bring("Owner");
        var thief = stage.Bring("Thief");
        var horse = Summon(owner, HorseBanner);
        var fox = Summon(thief, FoxEgg);

        // The thief asks for a horse that isn't his, then for his own fox, which is no mount. Both
        // must stay without a rider.
        Mount(thief, horse);
        Mount(thief, fox);

        Assert.False(horse.Ridden || fox.Ridden);
    }

    [Fact]
    public void A_pet_goes_with_its_item_and_its_bag_is_out_of_reach_then()
    {
        var owner = stage.Bring("Owner");
        var hero = owner.Hero!;
        var pet = Summon(owner, HorseBanner);
        Assert.Equal(ItemError.None, Placement.Reach(hero, Slots.PetBag.Start));
        Assert.Equal(ItemError.NotPossible, Placement.Reach(hero, Slots.PetBag.Start + 20)); // a page of the next grade

        hero.Spend(hero.Items.WithId(pet.SummonItem)!);
        // The pet is taken out of the world by the tick, not by the spending itself.
        stage.World.Tick();

        Assert.Null(pet.Place);
        Assert.Equal(ItemError.NotPossible, Placement.Reach(hero, Slots.PetBag.Start));
    }

    [Fact]
    public void Each_scroll_lets_one_more_pet_out_and_pets_strengthen_their_master_unless_they_rest()
    {
        var owner = stage.Bring("Owner");
        var hero = owner.Hero!;
        var alone = hero.MaxLife;
        var fox = Summon(owner, FoxEgg);
        Summon(owner, HorseBanner);
        // Without a scroll only one pet may be out: calling the horse sends the fox away, and the
        // 60 extra life count once, not twice.
        Assert.Equal((null, alone + 60), (fox.Place, hero.MaxLife));

        hero.Items.Exchange().Give(ItemIds.PetSlotScroll, 3).Commit();
        for (var i = 0; i < 3; i++)
        {
            // Looked up anew each round, because using a scroll changes the stack or removes it.
            var scroll = hero.Items.All.First(item => item.Kind == ItemIds.PetSlotScroll);
            owner.SendRequest(MP.ITEM, P.MP_ITEM_USE_SYN,
                new MSG_ITEM_USE_SYN { TargetPos = scroll.Position, wItemIdx = scroll.Kind, dwItemDBIdx = scroll.Id });
        }
        // Three were given and three uses tried, yet one is left: the third use was refused, so
        // two scrolls are the limit and three pets can be out.
        Assert.Equal(1, hero.Items.All.Where(item => item.Kind == ItemIds.PetSlotScroll).Sum(item => item.Pieces));
        foreach (var kind in (int[])[QilinSeal, LionMask]) Mount(owner, Summon(owner, kind));
        // In order horse, qilin and lion. The qilin was mounted first, but mounting the lion ended
        // that ride, so only the last is ridden.
        Assert.Equal([false, false, true], SummonedPets.Of(hero).Pets.Select(pet => pet.Ridden));

        owner.SendRequest(MP.PET, P.MP_PET_REST_ON, new MSGBASE());
        // The pets' bonus is gone while they rest, so the life is back to what the hero had alone.
        Assert.Equal(alone, hero.MaxLife);
    }

    [Fact]
    public async Task Stones_from_the_bag_raise_a_sealed_pet_and_are_used_up()
    {
        await using var server = SampleTables.StartServer();
        var player = new TestPlayer(server, "Breeder");
        var banner = player.Get(HorseBanner, order: "mallitem").Id;
        // The pet is written into the banner on the server, behind the client's back; the player
        // logs in again so that the client knows it before improving it.
        player.OnServer(hero => hero.Items.Exchange().Replace(hero.Items.WithId(banner)! with { Pet = new(53, 1, 1, 1) }).Commit());
        player.LogInAgain();

        // The first raise takes one stone, the next two of the following kind. Together they leave
        // the pet at grade 3.
        foreach (var (kind, count) in new[] { (ItemIds.FirstPetStone, 1), (ItemIds.FirstPetStone + 1, 2) })
        {
            var stone = player.Get(kind, count);
            player.AssertGranted(player.Game.Pets.Improve(banner, stone.Position, stone.Id));
        }

        Assert.Equal((3, false), (player.Game.Pets.Owned[banner].PetGrade, player.Has(ItemIds.FirstPetStone)));
    }

    /// <summary>
    /// Single throws if the owner already has an item of this kind, so each kind can be summoned
    /// once per owner. The pet is looked up by the item's id because several may be out.
    /// </summary>
    private static Pet Summon(StandIn owner, int kind)
    {
        var hero = owner.Hero!;
        hero.Items.Exchange().Give(kind).Commit();
        var item = hero.Items.All.Single(item => item.Kind == kind);
        owner.SendRequest(MP.ITEM, P.MP_ITEM_SHOPITEM_USE_SYN, new ShopUse { Pos = item.Position, Id = item.Kind });
        return SummonedPets.Of(hero).CalledBy(item.Id)!;
    }

    private static void Mount(StandIn rider, Pet pet) =>
        rider.SendRequest(MP.PET, PetSession.MountHorse, new MSG_DWORD { dwData = pet.Id });
}
