using VQ.Data;

namespace VQ.LocalServer;

/// <summary>Which slots a hero can reach, and what may lie in them.</summary>
public static class Placement
{
    private static readonly int[] storeScrolls = [55351, 57506, 57507];

    /// <summary>Whether the hero stands at a keeper, or carries a scroll that calls one.</summary>
    public static bool ReachesStore(this Hero hero) =>
        hero.IsServedBy(Job.KeepsGoods) || hero.Items.In(Slots.MallBag).Any(item => !item.Sealed && storeScrolls.Contains(item.Kind));

    public static ItemError Reach(Hero hero, int position)
    {
        if (Slots.Bag.Has(position) || Slots.MallBag.Has(position) || Slots.IsWorn(position)) return ItemError.None;
        if (Slots.Titan.Has(position)) return ItemError.None;
        if (Slots.PetWorn.Has(position) || SummonedPets.Of(hero).Bag(hero.World.GameData).Has(position)) return ItemError.None;
        if (!hero.Items.StorePages.Has(position) && !Slots.MallStorage.Has(position)) return ItemError.NotPossible;
        return hero.ReachesStore() ? ItemError.None : ItemError.KeeperTooFar;
    }

    public static ItemError MayLie(Hero hero, Item item, int position)
    {
        if (hero.World.GameData.Item(item.Kind) is not { } kind) return ItemError.NotPossible;
        if (Slots.Titan.Has(position)) return ItemError.MayNotWear; // titans are closed: their parts only come off
        if (Slots.IsWorn(position)) return MayWear(hero, item, kind, position) ? ItemError.None : ItemError.MayNotWear;
        if (Slots.PetWorn.Has(position)) return kind.Kind == ItemKind.ShopPetEquip && !item.Sealed ? ItemError.None : ItemError.MayNotWear;
        if (Slots.MallStorage.Has(position) && (item.InUse || item.Time != null)) return ItemError.NotNow;
        var forMallGoods = Slots.MallBag.Has(position) || Slots.MallStorage.Has(position);
        return forMallGoods == (Slots.BagFor(kind) == Slots.MallBag) ? ItemError.None : ItemError.NotPossible;
    }

    /// <summary>
    /// Returns the slot for an item that another one displaces. Clients compute the same: gear that would land in the wrong
    /// bag goes into the first free slot of the right one, and anything else to where the other item came from.
    /// </summary>
    public static int AfterSwap(Exchange exchange, ItemInfo? displaced, int from)
    {
        if (displaced?.Kind == ItemKind.ShopEquip && Slots.Bag.Has(from)) return exchange.FirstFree(Slots.MallBag) ?? from;
        if (displaced?.IsEquip == true && Slots.MallBag.Has(from)) return exchange.FirstFree(Slots.Bag) ?? from;
        return from;
    }

    private static bool MayWear(Hero hero, Item item, ItemInfo kind, int position)
    {
        var character = hero.Character;
        var attributes = hero.Powers.Attributes;
        var facts = new HeroFacts
        {
            Level = character.Level,
            Gender = character.Gender,
            Stage = character.Stage,
            GenGol = attributes.GenGol,
            MinChub = attributes.MinChub,
            CheRyuk = attributes.CheRyuk,
            SimMek = attributes.SimMek,
        };
        return !item.Sealed && ItemRules.WearPositions(kind).Contains(position)
            && ItemRules.CanEquip(kind, facts) == ItemRules.Refusal.None;
    }
}
