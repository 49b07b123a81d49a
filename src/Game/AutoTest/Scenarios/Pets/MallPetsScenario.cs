/*
 * Builds a catalogue of item and pet kind from the mall's goods, checks the tooltips of its items,
 * then borrows the pets one after another from the test server. A pet's trouble is logged and
 * added to a shared counter instead of being checked on the spot, so the loop goes on through the
 * catalogue. Only the last check turns that counter into a failure.
 */
using System.Collections;
using VQ.Actors;
using VQ.Game.Windows;
using VQ.Net;

namespace VQ.Game.AutoTests;

/// <summary>Every pet of the mall comes with a model, and carries its master if it is a mount.</summary>
[Plays("mallpets", Limit = 300)]
internal sealed class MallPetsScenario : PetScenario
{
    private const int HorseItem = 56083, BagPages = 1266;

    private int failed;

    protected override IEnumerator Play()
    {
        yield return EnterForSystems();
        var catalogue = new OrderedDictionary<int, int>();
        // Goods that sell the same item fall together under its index, so it is tried once. No
        // goods list counts as an empty one, which the next check catches.
        foreach (var good in MallDb.Goods() ?? [])
            if (ItemDb.Get(good.ItemIdx) is { Kind: ItemKind.ShopPet } item) catalogue[item.Idx] = item.PlusMugongIdx;
        Check(catalogue.Count > 0, "empty pet catalogue");
        Metric("mall_pet_items", catalogue.Count);
        // Added after the check and the metric, so the horse neither hides an empty mall nor
        // swells the count.
        catalogue[HorseItem] = Horse;
        foreach (var item in catalogue.Keys)
        {
            var tip = ItemTooltip.Build(item, own: null, items: null, hero: null);
            Check(tip.Exists(line => line.Text == ItemDb.Msg(BagPages, 1)), $"item {item} promises more than a newborn pet's bag");
        }
        foreach (var (item, kind) in catalogue) yield return Try(item, kind);
        Check(failed == 0, $"pet checks failed={failed}");
    }

    private IEnumerator Try(int item, int kind)
    {
        var id = Borrow(kind);
        yield return WaitAWhile(() => Shown(id), 5);
        var actor = ActorOf(id);
        var summoned = Pets.IsSummoned(id);
        // A QilinActor that is loaded but has no saddle yet counts as having no mesh.
        var mesh = actor is { Loaded: true, Model: not null } and not QilinActor { Saddle: null };
        var request = Pets.RequestHorse(id, true);
        bool riding = false, dismounted = false;
        if (request)
        {
            yield return WaitAWhile(() => Pets.HorseMounted(id), 2);
            riding = Pets.HorseMounted(id);
            yield return Shot($"mounted-{kind}");
            Pets.RequestHorse(id, false);
            yield return WaitAWhile(() => !Pets.HorseMounted(id), 2);
            dismounted = !Pets.HorseMounted(id);
        }
        // A kind that can be mounted must pass all three steps, so getting on without getting off
        // is a failure; for another kind the request itself must be refused.
        if (!summoned || !mesh || (PetSession.CanMount(kind) ? !(request && riding && dismounted) : request)) failed++;
        Log($"MALLPET item={item} kind={kind} summoned={summoned} mesh={mesh} actor={actor?.GetType().Name} "
            + $"mountRequest={request} mounted={riding} dismounted={dismounted}");
        GiveBack(id);
        yield return Pause(0.15f);
    }
}
