/*
 * Serves two requests that each use up a ticket: one sets an ability back to level 0 and refunds
 * its cost, the other clears a skill's option. The method behind each request finishes its checks
 * before it spends the ticket, so a refusal changes nothing. Its result decides between ACK and
 * NACK.
 */
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>Tickets that undo what a hero has learned: one ability, for what it has cost, or one skill's option.</summary>
public sealed class SkillTicketDesk(World world)
{
    private const int Resettable = 48; // column of the abilities

    public void Open(Routes<Hero> routes)
    {
        routes.On<MSG_WORD2>(MP.CHAR, P.MP_CHAR_ABILITY_RESET_SKPOINT_SYN, (hero, request) =>
        {
            var done = ResetAbility(hero, request.wData1, hero.MallItem(request.wData2, ItemIds.TrainingTicket));
            var answer = done ? P.MP_CHAR_ABILITY_RESET_SKPOINT_ACK : P.MP_CHAR_ABILITY_RESET_SKPOINT_NACK;
            hero.Send(MP.CHAR, answer, new MSG_WORD { dwObjectID = hero.Id, wData = request.wData1 });
        });
        routes.On<MSG_WORD4>(MP.MUGONG, P.MP_MUGONG_OPTION_CLEAR_SYN, (hero, request) =>
            hero.Send(MP.MUGONG, ClearOption(hero, request) ? P.MP_MUGONG_OPTION_CLEAR_ACK : P.MP_MUGONG_OPTION_CLEAR_NACK, request));
    }

    // The client adds the refund by itself.
    private bool ResetAbility(Hero hero, int id, Item? ticket)
    {
        var abilities = Abilities.Of(hero.Character);
        if (ticket == null || abilities.Level(id) == 0
            || world.GameData.Row(AbilityDesk.Table, id)?.Int(Resettable) is null or 0) return false;
        hero.Spend(ticket);
        // Adds up the cost of each level reached: at level 3, those of levels 1, 2 and 3. This
        // must come before the level is set to 0, as the loop reads its bound from it.
        for (var level = 1; level <= abilities.Level(id); level++) abilities.Exp += AbilityDesk.Cost(world.GameData, id, level);
        abilities.Set(id, 0);
        hero.RecalculatePowers();
        return true;
    }

    private static bool ClearOption(Hero hero, MSG_WORD4 request)
    {
        var skill = hero.Character.Skills.Find(skill => skill.Kind == request.wData1 && skill.Position == request.wData2);
        // A skill that isn't found fails the pattern just as one without an option does.
        if (skill is not { Option: not 0 } || hero.MallItem(request.wData4, ItemIds.SkillOptionTicket) is not { } ticket) return false;
        hero.Spend(ticket);
        hero.Character.Keep(skill with { Option = 0 });
        return true;
    }
}
