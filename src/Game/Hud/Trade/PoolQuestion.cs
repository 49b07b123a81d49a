using VQ.Net;

namespace VQ.Game.Hud;

/// <summary>The quote to request from the coin pool, and when: shortly after the player stops typing, and at most once a second.</summary>
internal sealed class PoolQuestion
{
    private const uint MostCoins = 100_000_000;
    private const double TypingDelay = 0.45, Interval = 1, AgainAfter = 0.8, RefusedAgainAfter = 3; // seconds

    private (int Direction, uint Coins)? asked;
    private double askAt;

    public int Direction { get; private set; } = PoolSwapSession.Buy;

    public string Typed { get; private set; } = "";

    /// <summary>0 when the typed text is not a valid amount.</summary>
    public uint Coins { get; private set; }

    public void Begin(string typed)
    {
        Type(typed, double.NegativeInfinity);
        Direction = PoolSwapSession.Buy;
        asked = null;
    }

    public void Turn(int direction)
    {
        Direction = direction;
        askAt = 0;
    }

    public void Type(string text, double now)
    {
        Typed = text;
        Coins = ExchangePage.Number(text) is { } coins and <= MostCoins ? coins : 0;
        askAt = now + TypingDelay;
    }

    /// <summary>A quote for 0 coins is asked for too: it brings the price and the limits.</summary>
    public void Step(PoolSwapSession pool, double now)
    {
        if (pool.TradePending || pool.QuotePending) return;
        if (asked != (Direction, Coins) && now >= askAt)
        {
            if (pool.RequestQuote(Direction, Coins)) asked = (Direction, Coins);
            askAt = now + Interval;
        }
        else if (pool.Quote == null && asked?.Coins == Coins)
        {
            asked = null; // a trade has used the quote up
            askAt = Math.Max(askAt, now + AgainAfter);
        }
        else if (pool.Quote is { Result: not PoolSwapSession.Ok } && now >= askAt - Interval + RefusedAgainAfter)
            asked = null; // the reason may be gone: a stall that was open, a quota that is new at midnight, a slow server
    }

    /// <summary>The pool's quote, if it is for the amount in the window. A refusal is shown until the next answer.</summary>
    public PoolAnswer? Answer(PoolSwapSession pool) =>
        pool.Quote is { } quote && (quote.Direction, quote.Coins) == (Direction, Coins) && asked?.Coins == Coins
        && !(pool.QuotePending && quote.Result == PoolSwapSession.Ok)
            ? quote
            : null;
}
