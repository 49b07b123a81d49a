/*
 * Turns the use of a summon item into a pet on the map, or seals the pet if that item's pet is
 * already out. Quest items and mall goods take different routes but meet in Toggle. Sealing starts
 * a pause, kept with the player, during which no pet can be called. When a hero leaves a map, the
 * pets are remembered in Companions, and BringAlong builds them anew on the next one. Test runs
 * also get routes that lend pets without any item.
 */
using VQ.Data;
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>Calls pets out of their items and seals them again, and makes room for more of them.</summary>
public sealed class SummonDesk(World world)
{
    private const int Lend = 250, TakeBack = 251; // test runs only
    private const uint FirstLentId = 730_000;
    private const long Haste = 1_000; // ms by which a client's clock may run ahead

    public void Open(Routes<Hero> routes)
    {
        world.Uses.On(kind => kind.Kind == ItemKind.QuestPet, use =>
        {
            if (use.Hero.Level >= use.Kind.LimitLevel && Toggle(use.Hero, use.Item)) use.Acknowledge();
            else use.Refuse();
        });
        // Only mall goods that are pets are taken over here. UseGood relies on this check when it
        // looks up the good again by position alone.
        routes.Divert<ShopUse>(MP.ITEM, P.MP_ITEM_SHOPITEM_USE_SYN,
            (hero, request) => hero.KindOf(hero.MallItem(request.Pos, request.Id))?.Kind == ItemKind.ShopPet, UseGood);
        world.Uses.On(kind => kind.Idx == ItemIds.PetSlotScroll, MakeRoom);
        // The request names no pet.
        routes.On<MSGBASE>(MP.PET, P.MP_PET_SEAL_SYN, (hero, _) => Seal(hero, [.. SummonedPets.Of(hero).Pets]));
        world.Events.Leaving += hero =>
        {
            // Copied first, because LeaveMap takes the pet out of the hero's list.
            Pet[] pets = [.. SummonedPets.Of(hero).Pets];
            hero.Player.States.Of<Companions>().Pets = [.. pets.Where(pet => !pet.Lent)];
            foreach (var pet in pets) pet.LeaveMap();
        };
        world.Events.Entered += BringAlong;
        // Routes added below this line exist in test runs only.
        if (!world.TestRuns) return;
        routes.On<MSG_DWORD>(MP.PET, Lend, (hero, request) =>
        {
            // A lent pet uses one number as its own id and its item's: kind 5 gives 730005.
            // Lending the same kind again replaces the first pet.
            var id = FirstLentId + request.dwData;
            SummonedPets.Of(hero).WithId(id)?.LeaveMap();
            if (PetValues.Newborn(world.GameData, request.dwData) is { } values) new Pet(id, id, hero, values) { Lent = true }.EnterMap();
        });
        routes.On<MSG_DWORD>(MP.PET, TakeBack, (hero, request) =>
        {
            // Expects the pet's full id, not its kind, and leaves pets with a real item alone.
            if (SummonedPets.Of(hero).WithId(request.dwData) is { Lent: true } pet) pet.LeaveMap();
        });
    }

    private static void MakeRoom(ItemUse use)
    {
        var room = use.Hero.Character.Sections.Of<PetRoom>();
        // Places start at 1 and end at 3, so a character can use two scrolls.
        if (room.Places >= PetRoom.Most)
        {
            use.Refuse();
            return;
        }
        room.Places++;
        use.Accept();
    }

    // A pet that was ridden is ridden again on the new map.
    private static void BringAlong(Hero hero)
    {
        foreach (var left in hero.Player.States.Of<Companions>().Pets)
        {
            // Values come from the item, not from the old pet. If the item is gone or its pet is
            // dead, nothing is summoned.
            if (hero.Items.WithId(left.SummonItem) is not { Pet: { Dead: false } values }) continue;
            var pet = new Pet(hero.Place!.NewId(), left.SummonItem, hero, values) { Resting = left.Resting };
            pet.EnterMap(called: false);
            if (left.Ridden) pet.SetRidden(true);
        }
    }

    private void UseGood(Hero hero, ShopUse request)
    {
        var good = hero.MallItem(request.Pos)!;
        // For pets this column holds the level that the hero needs.
        if (hero.KindOf(good)!.NaeRyukRecoverRate > hero.Level) hero.Refuse(P.MP_ITEM_SHOPITEM_USE_NACK, ItemError.LevelTooLow);
        else if (Toggle(hero, good)) hero.Use(good);
        else hero.Refuse(P.MP_ITEM_SHOPITEM_USE_NACK, ItemError.NotNow);
    }

    internal static bool Toggle(Hero hero, Item item)
    {
        var world = hero.World;
        if (SummonedPets.Of(hero).CalledBy(item.Id) is { } called)
        {
            Seal(hero, [called]);
            return true;
        }
        // A summon item names its pet's kind where a weapon names its skill.
        var values = item.Pet ?? PetValues.Newborn(world.GameData, hero.KindOf(item)!.PlusMugongIdx);
        // With a pause until 10000, calling works from 9000 on, since the client may already show
        // it as over.
        if (values is not { Dead: false } || hero.Hidden || world.Now + Haste < hero.Player.States.Of<Pause>().Until) return false;
        // Saves a newborn's values in its item before the pet appears, so later calls find the
        // same pet.
        if (!hero.Items.Exchange().Replace(item with { Pet = values }).Commit()) return false;
        new Pet(hero.Place!.NewId(), item.Id, hero, values).EnterMap();
        return true;
    }

    private static void Seal(Hero hero, Pet[] pets)
    {
        // Without a pet out, the request must not start a pause.
        if (pets.Length == 0) return;
        foreach (var pet in pets) pet.Seal();
        hero.Player.States.Of<Pause>().Until = hero.World.Now + PetValues.Rule(hero.World.GameData, "#PET_RESUMMON_VALID_TIME");
    }

    /// <summary>The pets that were summoned on the hero's last map.</summary>
    private sealed class Companions
    {
        public Pet[] Pets { get; set; } = [];
    }

    private sealed class Pause
    {
        public long Until { get; set; }
    }
}
