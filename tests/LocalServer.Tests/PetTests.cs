using VQ.Net;

namespace VQ.LocalServer.Tests;

public sealed class PetTests : IDisposable
{
    private const int HorseBanner = 56083, FoxEgg = 55889;

    private readonly Backstage stage = new(SampleTables.Lore());

    public void Dispose() => stage.Dispose();

    [Fact]
    public void Witnesses_see_a_rider_whether_they_were_there_or_come_later()
    {
        var (rider, witness) = (stage.Bring("Rider"), stage.Bring("Witness"));
        uint mounted = 0;
        witness.On<MSG_DWORD>(MP.PET, PetSession.Mounted, news => mounted = news.dwData);
        var horse = Summon(rider, HorseBanner);

        Mount(rider, horse);
        witness.React();

        Assert.Equal(horse.Id, mounted);
        // The first half covers a witness who was there; this is the record for somebody who comes
        // later, and it must carry the ride as well.
        var record = (SEND_PET_TOTALINFO)horse.Introduce(stage.World.Now, arriving: false).Item2;
        Assert.Equal([1], record.AddableInfo.Find(AddableInfoKind.Mounted)!.InfoData);
    }

    [Fact]
    public void Nobody_rides_a_fox_or_the_horse_of_another()
    {
        var (owner, thief) = (stage.Bring("Owner"), stage.Bring("Thief"));
        var (horse, fox) = (Summon(owner, HorseBanner), Summon(thief, FoxEgg));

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

        // Spending the item alone isn't checked: the pet leaves with the next beat, and its bag
        // closes with it.
        hero.Spend(hero.Items.WithId(pet.SummonItem)!);
        stage.World.Beat();

        Assert.Null(pet.Place);
        Assert.Equal(ItemError.NotPossible, Placement.Reach(hero, Slots.PetBag.Start));
    }

    private static Pet Summon(StandIn owner, int kind)
    {
        var hero = owner.Hero!;
        hero.Items.Exchange().Give(kind).Commit();
        var item = hero.Items.All.Single(item => item.Kind == kind);
        // Id carries the item's kind here, not its own id; the position tells which piece is
        // meant.
        owner.Ask(MP.ITEM, P.MP_ITEM_SHOPITEM_USE_SYN, new ShopUse { Pos = item.Position, Id = item.Kind });
        return Pet.Of(hero)!;
    }

    private static void Mount(StandIn rider, Pet pet) => rider.Ask(MP.PET, PetSession.MountHorse, new MSG_DWORD { dwData = pet.Id });
}
