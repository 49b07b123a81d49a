/*
 * Splits experience and money between the hero and the living party members in his sight, and
 * gives an item to one of them. The three methods share one list that starts with the hero, so it
 * is never empty, and without a party he gets everything.
 */
using VQ.Data;
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>Shares what a kill brings with the living members of the hero's party who see him.</summary>
public static class Spoils
{
    private const int ExpForCompanion = 10; // percent more for each

    public static void ShareExp(Hero hero, long exp)
    {
        var sharers = Sharers(hero);
        // Three sharers split 120 per cent: 1000 * 120 / 100 / 3 = 400 each, before personal
        // bonuses.
        long share = exp * (100 + ExpForCompanion * (sharers.Length - 1)) / 100 / sharers.Length;
        foreach (var sharer in sharers)
            sharer.Earn((long)(share * sharer.Powers.ExpPercent / 100 * GuildPointDesk.Factor(sharer, PlusKind.Experience)));
    }

    public static void ShareMoney(Hero hero, long money)
    {
        var sharers = Sharers(hero);
        foreach (var sharer in sharers)
        {
            // The hero also takes the remainder: 100 among three gives him 34, the others 33.
            long share = money / sharers.Length + (sharer == hero ? money % sharers.Length : 0);
            if (share > 0) sharer.PickUpMoney(share * (100 + sharer.Powers.Boost(FormationBonus.Money)) / 100);
        }
    }

    /// <returns>False when whoever it falls to has no room for it.</returns>
    public static bool Award(Hero hero, Item item)
    {
        var party = hero.Party();
        var finder = party?.LootRule == Party.ByLot ? hero.World.Chance.Pick(Sharers(hero)) : hero;
        // Returns before the notice, so the party hears only of items really taken.
        if (!finder.PickUp(item)) return false;
        party?.Tell(hero.World, P.MP_PARTY_MONSTER_OBTAIN_NOTIFY, new Answer(w =>
        {
            w.U32(finder.Id);
            w.U32(finder.Id);
            w.U16(item.Kind);
            w.U16((ushort)(item.Quality ?? 0));
        }), except: finder);
        return true;
    }

    private static Hero[] Sharers(Hero hero) => hero.Party() is { } party
        ? [hero, .. hero.InSight.OfType<Hero>().Where(other => party.Has(other.Id) && !other.Dead)]
        : [hero];
}
