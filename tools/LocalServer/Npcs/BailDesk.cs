/*
 * Lowers a hero's bad fame for payment, at 10,000 money or 2 gold a point; only the money way
 * needs an NPC to serve the hero. Both handlers charge through Pay, then answer with an ACK or
 * NACK that repeats the requested points. SetBadFame stores the new value and announces it, and
 * the "badfame" order calls it without payment.
 */
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>Bad fame is paid off: with money at the bailiff's, or with gold anywhere.</summary>
public sealed class BailDesk(World world)
{
    private const long MoneyForPoint = 10_000, GoldForPoint = 2;

    public void Open(Routes<Hero> routes)
    {
        routes.On<MSG_DWORD>(MP.CHAR, P.MP_CHAR_BADFAME_SYN, (hero, request) =>
        {
            // The job is checked first, so a hero away from the bailiff is refused without being
            // charged.
            var paid = hero.IsServedBy(Job.HuntsKillers) && Pay(hero, request.dwData, MoneyForPoint, Purse.Money);
            Tell(hero, paid ? P.MP_CHAR_BADFAME_ACK : P.MP_CHAR_BADFAME_NACK, request.dwData);
        });
        routes.On<MSG_DWORD>(MP.CHAR, P.MP_CHAR_BADFAME_GOLD_SYN, (hero, request) =>
        {
            var paid = Pay(hero, request.dwData, GoldForPoint, Purse.Gold);
            Tell(hero, paid ? P.MP_CHAR_BADFAME_GOLD_ACK : P.MP_CHAR_BADFAME_GOLD_NACK, request.dwData);
        });
        world.Events.FillingAppearance += (character, record) => record.BadFame = character.BadFame;
        world.Orders.On("badfame", (hero, arguments) => SetBadFame(hero, arguments.Number<uint>(0)));
    }

    public static void SetBadFame(Hero hero, uint points)
    {
        hero.Character.BadFame = points;
        hero.TellAll(MP.CHAR, P.MP_CHAR_BADFAME_NOTIFY, new MSG_DWORD { dwObjectID = hero.Id, dwData = points });
    }

    private static bool Pay(Hero hero, uint points, long price, Purse purse)
    {
        // The upper bound keeps the subtraction below from wrapping under zero, and fame drops
        // only once the payment has committed. With fame 50, 20 points cost 200,000 money and
        // leave 30; 60 are refused uncharged.
        if (points == 0 || points > hero.Character.BadFame || !hero.Items.Exchange().Pay(points * price, purse).Commit()) return false;
        SetBadFame(hero, hero.Character.BadFame - points);
        return true;
    }

    private static void Tell(Hero hero, int protocol, uint points) =>
        hero.Reply(MP.CHAR, protocol, points);
}
