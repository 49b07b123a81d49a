/*
 * Quotes and carries out swaps between silver and coins near one spot on one map. A quote and a
 * trade take the same path: Quote works out fee and silver, and Verdict tries the conditions, the
 * last by building the exchange without committing it. Trade then compares the client's silver
 * with its own, commits, and adds the coins to the character's PoolQuota, which purchases and
 * sales share.
 */
using System.Numerics;
using VQ.Net;
using static VQ.Net.PoolSwapSession;

namespace VQ.LocalServer;

/// <summary>The coin exchanger's pool: it buys and sells coins at one price, for a fee, up to a quota each day.</summary>
public static class PoolDesk
{
    /// <summary>Silver for one coin.</summary>
    public const uint Price = 100;

    private const uint FeePct = 5, BurnPct = 2, DailyLimit = 1_000, MinLevel = 10, MostAtOnce = 10_000;
    private const int ExchangerMap = 17;
    private const float Reach = 1_200; // cm
    private static readonly Vector2 exchanger = new(9_150, 9_750);

    public static void Open(Routes<Hero> routes)
    {
        routes.On<MSG_DWORD3>(MP.EXCHANGE, QuoteSyn, (hero, request) => hero.Send(MP.EXCHANGE, QuoteAck, Quote(hero, request)));
        routes.On<MSG_DWORD3>(MP.EXCHANGE, TradeSyn, Trade);
    }

    private static void Trade(Hero hero, MSG_DWORD3 request)
    {
        var deal = Quote(hero, request);
        // Zero coins pass as a quote, which just shows the terms, but not as a trade.
        if (deal.Result == Ok && deal.Coins == 0) deal.Result = Amount;
        if (deal.Result == Ok && deal.Silver != request.dwData3) deal.Result = PriceMoved;
        // Quote has already ruled out a shortage, so a failure here is put down to a full purse.
        if (deal.Result == Ok && !Swap(hero, deal).Commit()) deal.Result = PurseFull;
        if (deal.Result == Ok)
        {
            deal.UsedToday = PoolQuota.Today(hero).Used += deal.Coins;
            hero.TellBalances();
        }
        hero.Send(MP.EXCHANGE, TradeAck, deal);
    }

    private static PoolAnswer Quote(Hero hero, MSG_DWORD3 request)
    {
        var quote = new PoolAnswer
        {
            dwObjectID = hero.Id,
            Direction = (int)request.dwData1,
            Coins = request.dwData2,
            Price = Price,
            FeePct = FeePct,
            BurnPct = BurnPct,
            DailyLimit = DailyLimit,
            UsedToday = PoolQuota.Today(hero).Used,
            MinLevel = MinLevel,
        };
        // Larger amounts stay without fee and silver, and Verdict refuses them. Within the limit
        // the largest product, 10,500 * 100 * 102, fits into 32 bits.
        if (quote.Coins <= MostAtOnce)
        {
            // Rounded up: 100 coins bear a fee of 5, and 1 coin a fee of 1. Buying 100 costs 105 *
            // 100 * 102 / 100 = 10,710 silver, and selling them brings 95 * 100 = 9,500.
            quote.FeeCoins = (quote.Coins * FeePct + 99) / 100;
            quote.Silver = quote.Direction == Buy
                ? (quote.Coins + quote.FeeCoins) * Price * (100 + BurnPct) / 100
                : (quote.Coins - quote.FeeCoins) * Price;
        }
        quote.Result = Verdict(hero, quote);
        return quote;
    }

    private static int Verdict(Hero hero, PoolAnswer quote)
    {
        if (quote.Direction is not (Buy or Sell)) return Amount;
        if (hero.Map.Number != ExchangerMap || Vector2.Distance(hero.Walk.At(hero.World.Now), exchanger) > Reach) return Far;
        if (quote.Coins > MostAtOnce) return Pool;
        // Selling 1 coin ends here, because the fee eats it up.
        if (quote.Coins > 0 && quote.Silver == 0) return Amount;
        if (hero.Character.Level < MinLevel) return Level;
        if (!hero.FreeToDeal()) return Busy;
        if (quote.UsedToday + quote.Coins > DailyLimit) return Daily;
        if (Swap(hero, quote).Fault == ExchangeFault.None) return Ok;
        return quote.Direction == Buy ? SilverShort : VqShort;
    }

    private static Exchange Swap(Hero hero, PoolAnswer deal) => deal.Direction == Buy
        ? hero.SilentExchange().Pay(deal.Silver).Earn(deal.Coins, Purse.Gold)
        : hero.SilentExchange().Pay(deal.Coins, Purse.Gold).Earn(deal.Silver);
}

/// <summary>How many coins a character has swapped on one day.</summary>
public sealed class PoolQuota
{
    public DateOnly Day { get; set; }
    public uint Used { get; set; }

    public static PoolQuota Today(Hero hero)
    {
        var quota = hero.Character.Sections.Of<PoolQuota>();
        var today = DateOnly.FromDateTime(DateTime.UtcNow);
        // The count starts afresh with the first look on a new day in UTC; no timer is needed.
        if (quota.Day != today) quota.Used = 0;
        quota.Day = today;
        return quota;
    }
}
