/*
 * Serves requests about the castle's tax, its takings and its gate. Each handler asks Objection
 * first, which returns null or the reason for a refusal, and then answers with an acknowledgement
 * or a reason. Holder, money, tax rate and gate level live in the WarBook, which the siege changes
 * too, so they are read afresh for each request. Tell writes the one message that serves arrivals,
 * changes of tax and a look at the takings.
 */
using VQ.Data;
using VQ.Engine;
using VQ.Net;
using static VQ.Net.CastleProfit;

namespace VQ.LocalServer;

/// <summary>What the castle's holder may do between sieges: set the tax, take its money, strengthen the gate.</summary>
public sealed class CastleDesk(World world)
{
    private const uint NotHolder = 1, TooPoor = 3, NotNow = 4, StrongAlready = 5; // why a gate is not strengthened

    private WarBook Book => WarBook.Of(world);

    /// <summary>
    /// SiegeDesk calls this too, after it has written a new holder into the book.
    /// </summary>
    public static void TellTown(World world)
    {
        foreach (var hero in world.Heroes.Where(hero => hero.Map.Number == WarBook.CastleTown)) Tell(hero, P.MP_SIEGEWAR_PROFIT_INFO);
    }

    public void Open(Routes<Hero> routes)
    {
        routes.On<MSGBASE>(MP.SIEGEWAR_PROFIT, P.MP_SIEGEWAR_PROFIT_INFO_SYN, (hero, _) =>
        {
            // Math.Min lowers larger codes, so this reply carries no reason above NotProfitGuild.
            if (Objection(hero) is { } why) hero.Numbers(MP.SIEGEWAR_PROFIT, P.MP_SIEGEWAR_PROFIT_INFO_NACK, Math.Min(why, NotProfitGuild));
            else ShowTakings(hero);
        });
        routes.On<MSG_DWORD>(MP.SIEGEWAR_PROFIT, P.MP_SIEGEWAR_PROFIT_CHANGE_TEXRATE_SYN, (hero, request) => SetTax(hero, request.dwData));
        routes.On<MSG_DWORD>(MP.SIEGEWAR_PROFIT, P.MP_SIEGEWAR_PROFIT_GETMONEY_SYN, (hero, request) => PayOut(hero, request.dwData));
        routes.On<MSG_DWORD>(MP.SIEGEWAR, P.MP_SIEGEWAR_UPGRADE_GATE_SYN, (hero, request) =>
        {
            var why = Strengthen(hero, request.dwData);
            hero.Numbers(MP.SIEGEWAR, why == null ? P.MP_SIEGEWAR_UPGRADE_GATE_ACK : P.MP_SIEGEWAR_UPGRADE_GATE_NACK, why ?? 0);
        });
        // Clients keep the tax from map to map, so they are told where there is none as well.
        world.Events.Entered += hero =>
        {
            if (Book.Castle.Guild != 0) Tell(hero, P.MP_SIEGEWAR_PROFIT_INFO);
        };
    }

    private static void Tell(Hero hero, int protocol)
    {
        var book = WarBook.Of(hero.World);
        // Outside CastleTown this stays null, so the id goes out as 0 there even while a guild
        // holds the castle.
        var holder = hero.Map.Number == WarBook.CastleTown ? book.Castle.Holder(hero.World) : null;
        hero.Write(MP.SIEGEWAR_PROFIT, protocol, w =>
        {
            w.U32(holder?.Id ?? 0);
            w.WriteName(holder?.Name);
            w.I32(book.Castle.Holder(hero.World) == null ? 0 : book.TaxRate);
            w.U32(holder == hero.Guild() ? book.Castle.Money : 0);
        });
    }

    private static void ShowTakings(Hero master)
    {
        Log.Info($"[server] {master.Character.Name} has looked at the castle's takings");
        Tell(master, P.MP_SIEGEWAR_PROFIT_INFO_ACK);
    }

    /// <summary>
    /// The first failed check names the reason: map, then guild, then rank. A hero without a guild
    /// compares as null, which differs even from a castle whose Guild is 0.
    /// </summary>
    private uint? Objection(Hero hero) =>
        Book.Taxing(hero) != Book.Castle ? NotProfit
        : hero.Guild()?.Id != Book.Castle.Guild ? NotProfitGuild
        : hero.GuildRank() != GuildSession.Master ? NotProfitGuildMaster : null;

    private void SetTax(Hero hero, uint rate)
    {
        if ((Objection(hero) ?? (rate > HighestRate ? NoTaxRate : null)) is { } why)
        {
            hero.Numbers(MP.SIEGEWAR_PROFIT, P.MP_SIEGEWAR_PROFIT_CHANGE_TEXRATE_NACK, why, 0);
            return;
        }
        Book.TaxRate = (int)rate;
        hero.Numbers(MP.SIEGEWAR_PROFIT, P.MP_SIEGEWAR_PROFIT_CHANGE_TEXRATE_ACK, rate);
        TellTown(world);
    }

    private void PayOut(Hero hero, uint sum)
    {
        // The castle's money is checked before the exchange commits, and it shrinks only
        // afterwards. With 500 in the castle, a request for 600 stops at the comparison, so the
        // subtraction below can't wrap.
        var why = Objection(hero) ?? (sum <= Book.Castle.Money && hero.Items.Exchange().Earn(sum).Commit() ? null : NoMoney);
        if (why == null) Book.Castle.Money -= sum;
        hero.Numbers(MP.SIEGEWAR_PROFIT, why == null ? P.MP_SIEGEWAR_PROFIT_GETMONEY_ACK : P.MP_SIEGEWAR_PROFIT_GETMONEY_NACK, why ?? sum);
    }

    private uint? Strengthen(Hero hero, uint level)
    {
        if (Objection(hero) != null) return NotHolder;
        if (level > CastleGateRow.HighestLevel || Book.SiegeState == SiegeWarSession.StateSiegeWar) return NotNow;
        if (level <= Book.GateLevel) return StrongAlready;
        // The level was capped above, before it serves as an index here. GateLevel rises only once
        // the payment has committed.
        if (!hero.Items.Exchange().Pay(SiegeWarSession.GatePrice[level]).Commit()) return TooPoor;
        Book.GateLevel = (int)level;
        return null;
    }
}
