/*
 * Lets attackers in a siege fight one another once one of them turns restraint on. Toggle flips
 * the flag kept in the hero's states, and the attack rule and the character record read it from
 * there.
 */
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>Only one guild can take the castle: an attacker under restraint fights the other attacking guilds as well.</summary>
/// <param name="besieges">Whether a hero stands in a siege that is being fought.</param>
public sealed class RestraintDesk(World world, Func<Hero, bool> besieges)
{
    private const uint NoAttacker = 1, Observer = 3;

    public void Open(Routes<Hero> routes)
    {
        routes.On<MSGBASE>(MP.SIEGEWAR, P.MP_SIEGEWAR_RESTRAINT_SYN, (hero, _) => Toggle(hero));
        world.Events.FillingCharacterRecord += (hero, record) => record.TotalInfo.bRestraint = Of(hero).On;
        // One flag is enough, whichever of the two has it, but comrades stay exempt. Other pairs
        // get NotApplicable, so this rule decides nothing about them.
        world.AttackRules.Add((striker, target) =>
            Attacks(striker) && Attacks(target) && (Of(striker).On || Of(target).On) && !striker.IsComradeOf(target)
                ? Verdict.AllowedInContest
                : Verdict.NotApplicable);
    }

    private static Restraint Of(Hero hero) => hero.States.Of<Restraint>();

    private bool Attacks(Hero hero) => besieges(hero) && BattleSide.Of(hero) == SiegeWarSession.Attackers;

    private void Toggle(Hero hero)
    {
        if (!Attacks(hero))
        {
            hero.Numbers(MP.SIEGEWAR, P.MP_SIEGEWAR_RESTRAINT_NACK, BattleSide.Of(hero) == BattleSide.Watching ? Observer : NoAttacker);
            return;
        }
        var on = Of(hero).On = !Of(hero).On;
        if (on) hero.Numbers(MP.SIEGEWAR, P.MP_SIEGEWAR_RESTRAINT_ACK, hero.Id);
        // Place can't be null here: Attacks has passed, and the check that SiegeDesk hands in
        // holds only for a hero on the siege's ground.
        hero.Place!.Heroes.Numbers(MP.SIEGEWAR, on ? P.MP_SIEGEWAR_RESTRAINT_ON : P.MP_SIEGEWAR_RESTRAINT_OFF, hero.Id);
    }

    private sealed class Restraint
    {
        public bool On { get; set; }
    }
}
