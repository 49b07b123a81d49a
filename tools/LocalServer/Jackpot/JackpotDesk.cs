/*
 * Keeps a shared pot that grows with kills and pays out percentages of itself. A kill raises the
 * total and then draws for a prize; orders and game masters can award one directly, even while the
 * jackpot is off. Settings and total live in a section of the world's book, while the desk itself
 * only remembers what players were last told. Ticks use that to announce a changed total, no more
 * often than the set interval.
 */
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>Every kill adds to the jackpot, and may win a share of it.</summary>
public sealed class JackpotDesk(World world)
{
    private const uint Most = 999_999_999, Certain = 100_000_000;
    private const int NameSize = 17;

    private uint told; // the total that the players know
    private long nextNews;

    private Jackpot Pot => world.Book.Sections.Of<Jackpot>();

    public void Open()
    {
        world.Events.Entered += TellTotal;
        world.Events.Killed += (hero, _) => OnKill(hero);
        world.Events.Ticked += TellRise;
        world.Orders.On("jackpot", (hero, kind) => Award(hero, kind.Number<uint>(0)));
        world.GameMasters.OnBody(P.MP_CHEAT_JACKPOT_GETPRIZE, 4, (hero, word) => Award(hero, word.U32()));
        world.GameMasters.OnBody(P.MP_CHEAT_JACKPOT_ONOFF, 4, (_, word) => Pot.On = word.U32() != 0);
        world.GameMasters.OnBody(P.MP_CHEAT_JACKPOT_MONEYPERMONSTER, 4, (_, word) => Pot.ForKill = Math.Min(word.U32(), 1_000));
        // The three words are read in the order kind, odds, percent.
        world.GameMasters.OnBody(P.MP_CHEAT_JACKPOT_PROBABILITY, 12, (_, word) => SetPrize(word.U32(), new(word.U32(), word.U32())));
        world.GameMasters.OnBody(P.MP_CHEAT_JACKPOT_CONTROL, 8, (_, word) =>
        {
            if (word.U32() == 0) Pot.NewsEvery = word.U32(); // the console sends no other setting than 0
        });
    }

    private void OnKill(Hero hero)
    {
        if (!Pot.On) return;
        Pot.Total = Math.Min(Most, Pot.Total + Pot.ForKill);
        // Draws for the prizes in turn and stops at the first hit, so a kill wins one at most.
        // Odds of 10,000 give 10,000 / 100,000,000, or one win in 10,000 kills on average.
        var kind = Array.FindIndex(Pot.Prizes, prize => world.Chance.Hits((double)prize.Odds / Certain));
        if (kind >= 0) Award(hero, (uint)kind);
    }

    private void Award(Hero winner, uint kind)
    {
        if (kind >= Pot.Prizes.Length) return;
        // Multiplied as long, since 999,999,999 * 50 doesn't fit in a uint. The division rounds
        // down: 2 percent of 100,000 is 2,000, but 2 percent of 49 is 0 and pays nothing.
        var money = (uint)((long)Pot.Total * Pot.Prizes[kind].Percent / 100);
        // The pot shrinks only after the winner's money is committed; if that fails, the total
        // stays and nobody is told.
        if (money == 0 || !winner.Items.Exchange().Earn(money).Commit()) return;
        Pot.Total -= money;
        // The prize message carries the new total, so the next tick needn't announce it again.
        told = Pot.Total;
        foreach (var hero in world.Heroes)
        {
            hero.Send(MP.JACKPOT, P.MP_JACKPOT_PRIZE_NOTIFY, new RawBody(body =>
            {
                body.U32Array([hero.Id, kind, winner.Id, money, Pot.Total], 5);
                body.Str(winner.Character.Name, NameSize);
            }));
        }
    }

    private void SetPrize(uint kind, Prize prize)
    {
        // A share of at most 100 percent keeps the subtraction in Award from going below zero.
        if (kind < Pot.Prizes.Length && prize is { Odds: <= Certain, Percent: <= 100 }) Pot.Prizes[kind] = prize;
    }

    private void TellRise(long now)
    {
        if (told == Pot.Total || now < nextNews) return;
        told = Pot.Total;
        nextNews = now + Pot.NewsEvery;
        foreach (var hero in world.Heroes) TellTotal(hero);
    }

    private void TellTotal(Hero hero) =>
        hero.Reply(MP.JACKPOT, P.MP_JACKPOT_TOTALMONEY_NOTIFY, Pot.Total);

    /// <param name="Odds">Average number of wins in a hundred million kills.</param>
    /// <param name="Percent">Share of the total in percent.</param>
    private sealed record Prize(uint Odds, uint Percent);

    private sealed class Jackpot
    {
        public bool On { get; set; } = true;
        public uint Total { get; set; } = 100_000;
        public uint ForKill { get; set; } = 100;
        public uint NewsEvery { get; set; } = 1_000; // ms
        public Prize[] Prizes { get; init; } = [new(10_000, 50), new(50_000, 10), new(300_000, 2)];
    }
}
