/*
 * Picks effect numbers for items and plays them on the hero, or on the hero's summoned pet for pet
 * food. Both entry points look the item up in ItemDb, but treat an unknown item differently: using
 * it shows nothing, while receiving it still plays the general effect.
 */
namespace VQ.Game.Sync;

/// <summary>Effects of items that the hero receives, uses or feeds to a pet.</summary>
internal sealed class ItemFlashes(Visit visit)
{
    private const int PetFood = 513;

    private static readonly HashSet<int> fullPotions = [53032, 53095, 53102, 53103, 53217, 53223, 53232, 53234];
    private static readonly HashSet<int> strongPotions = [53031, 53094, 53109, 53216, 53222];

    /// <summary>The hero has used an item.</summary>
    public void FxItemUsed(int item, int position)
    {
        // This passes every kind that shares a bit with YoungYak. The branches below compare the
        // whole kind, so another kind that passes plays nothing unless it is a full potion.
        if (ItemDb.Get(item) is not { } info || (info.Kind & ItemKind.YoungYak) == 0) return;
        var hero = visit.Session.HeroId;
        if (fullPotions.Contains(item)) visit.Effects.Play(hero, 78, 3318);
        else if (info.Kind == PetFood)
        {
            if (visit.Actors.All.Find(IsSummonedPet) is { } pet) visit.Effects.Play(pet.Id, 3153, 0);
        }
        else if (info.Kind == ItemKind.YoungYak)
        {
            // These three checks are independent: a strong potion that restores both values plays
            // 70, 71 and 77.
            if (info.LifeRecover != 0 || info.LifeRecoverRate != 0) visit.Effects.Play(hero, 70, 3310);
            if (info.NaeRyukRecover != 0 || info.NaeRyukRecoverRate != 0) visit.Effects.Play(hero, 71, 3311);
            if (strongPotions.Contains(item)) visit.Effects.Play(hero, 77, 3317);
        }
    }

    /// <summary>The hero has got an item from a monster or out of a box.</summary>
    public void FxItemDrop(int item)
    {
        var kind = ItemDb.Get(item)?.Kind ?? 0;
        // The first arm must stay first: it also catches kind 0, which stands for an unknown item.
        // The second number of each pair is used when the hero rides a titan.
        var (num, titanNum) = kind switch
        {
            _ when (kind & ItemKind.Equip) == 0 => (75, 3315),
            ItemKind.Dress or ItemKind.Hat or ItemKind.Shoes => (73, 3313),
            ItemKind.Weapon => (72, 3312),
            _ => (30, 3270),
        };
        visit.Effects.Play(visit.Session.HeroId, num, titanNum);
    }

    private bool IsSummonedPet(NetActor a) =>
        a.Obj?.Pet?.TotalInfo is { } pet && pet.PetMasterUserID == visit.Session.HeroId
        && visit.Game.Pets.IsSummoned(pet.PetSummonItemDBIdx);
}
