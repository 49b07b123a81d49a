using VQ.Data;
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>Shares what a kill brings with the living party members in sight of the hero.</summary>
public static class KillRewards
{
    private const int ExpRate = 1, DropRate = 2; // rows of the parties' rates

    /// <summary>What the chance of each drop is multiplied by.</summary>
    public static double Luck(Hero hero) => Rate(hero, DropRate) * (100 + hero.Powers.Boost(FormationBonus.Drop)) / 100;

    /// <summary>The heroes who share a kill; the one who made it comes first.</summary>
    public static Hero[] Sharers(Hero hero) => hero.Party() is { } party
        ? [hero, .. hero.InSight.OfType<Hero>().Where(other => party.Has(other.Id) && !other.Dead)]
        : [hero];

    public static void ShareExp(Hero hero, long exp)
    {
        var sharers = Sharers(hero);
        var share = (long)Math.Round(exp * Rate(hero, ExpRate) / sharers.Length);
        foreach (var sharer in sharers)
            sharer.GainExp((long)(share * sharer.Powers.ExpPercent / 100 * GuildPointDesk.Factor(sharer, PlusKind.Experience)));
    }

    public static void ShareMoney(Hero hero, long money)
    {
        var sharers = Sharers(hero);
        foreach (var sharer in sharers)
        {
            var share = money / sharers.Length + (sharer == hero ? money % sharers.Length : 0);
            if (share > 0) sharer.PickUpMoney(share * (100 + sharer.Powers.Boost(FormationBonus.Money)) / 100);
        }
    }

    /// <summary>In a party that shares by turns, what one member has no room for falls to the next.</summary>
    /// <returns>False when no one whom it may fall to has room for it.</returns>
    public static bool Award(Hero hero, Item item)
    {
        var party = hero.Party();
        Hero[] heirs = party?.LootRule == Party.InTurn ? InTurn(hero, party.Turns++) : [hero];
        if (Array.Find(heirs, heir => heir.PickUp(item)) is not { } finder) return false;
        party?.Tell(hero.World, P.MP_PARTY_MONSTER_OBTAIN_NOTIFY, new RawBody(w =>
        {
            w.U32(finder.Id);
            w.U32(finder.Id);
            w.U16(item.Kind);
            w.U16((ushort)(item.Quality ?? 0));
        }), except: finder);
        return true;
    }

    private static Hero[] InTurn(Hero hero, int turn)
    {
        Hero[] sharers = [.. Sharers(hero).OrderBy(one => one.Id)];
        var first = turn % sharers.Length;
        return [.. sharers[first..], .. sharers[..first]];
    }

    // Depends on how many other members are alive on any map, as the hero's buff icon says.
    private static double Rate(Hero hero, int kind)
    {
        var others = hero.Party()?.Heroes(hero.World).Count(member => member != hero && !member.Dead) ?? 0;
        return Math.Max(1, hero.World.GameData.Row("PartyPlustimeInfo", kind)?.Float(others + 1) ?? 1);
    }
}
