/*
 * Swaps money for the pool's coins, or coins for money, in two steps. RequestQuote asks for terms
 * and OnQuote stores them in Quote; Trade then sends that quote's direction, coins and silver back
 * unchanged. OnTrade puts the outcome in Done and drops the quote, so each swap needs a fresh one.
 * Both requests pass through Ask, and each has its own wait, whose timeout produces a local answer
 * with NoAnswer.
 */
namespace VQ.Net;

/// <summary>Swaps of money for coins from the server's pool: first a quote, then a trade of exactly that quote.</summary>
public sealed class PoolSwapSession(GameClient game) : GameSession(game)
{
    public const int QuoteSyn = 220, TradeSyn = 221, QuoteAck = 222, TradeAck = 223;
    public const int Buy = 1, Sell = 2;
    public const int AnswerLength = 153, QuoteWaitMs = 5000, TradeWaitMs = 20_000;

    // Results. NoAnswer is never sent by the server: it is set when the request times out.
    public const int Ok = 0, Retry = 1, Amount = 2, NoCharacter = 3, SilverShort = 6, Level = 7, Daily = 8, PurseChanged = 9, Pool = 10,
        Ledger = 11, PriceMoved = 12, PurseFull = 13, VqShort = 14, Move = 15, Far = 20, Busy = 21, Unknown = 22, NoAnswer = -1;

    private readonly PendingRequest<MSG_DWORD3> quote = new(game.PendingRequests, "the coin pool's quote");
    private readonly PendingRequest<MSG_DWORD3> trade = new(game.PendingRequests, "a swap with the coin pool");
    private PoolAnswer? terms; // the last quote that told the pool's figures

    public PoolAnswer? Quote { get; private set; }
    /// <summary>How the last trade ended.</summary>
    public PoolAnswer? Done { get; private set; }
    public int Version { get; private set; }

    /// <summary>
    /// False until a quote with a daily limit has come; until then the figures below read 0.
    /// </summary>
    public bool Known => terms != null;
    public uint DailyLimit => terms?.DailyLimit ?? 0;
    public uint Price => terms?.Price ?? 0;
    public uint FeePct => terms?.FeePct ?? 0;
    public uint BurnPct => terms?.BurnPct ?? 0;
    public uint UsedToday { get; private set; }
    public uint MinLevel { get; private set; }

    public bool QuotePending => quote.Waiting;
    public bool TradePending => trade.Waiting;

    /// <summary>
    /// A new quote may be asked for while another is pending, but not during a trade.
    /// </summary>
    public bool RequestQuote(int direction, uint coins) =>
        !TradePending && Ask(quote, QuoteSyn, direction, coins, 0, QuoteWaitMs, OnQuoteTimeout);

    public bool Trade()
    {
        // Quote keeps the old terms while new ones are pending, so QuotePending must be tested
        // too. Inside this method quote is the stored answer and hides the field of that name.
        if (Quote is not { Result: Ok, Coins: > 0, Silver: > 0 } quote || QuotePending || TradePending) return false;
        if (!Ask(trade, TradeSyn, quote.Direction, quote.Coins, quote.Silver, TradeWaitMs, OnTradeTimeout)) return false;
        Done = null;
        return true;
    }

    public void ClearDone()
    {
        if (Done == null) return;
        Done = null;
        Version++;
    }

    public void Reset()
    {
        Quote = Done = terms = null;
        UsedToday = MinLevel = 0;
        quote.Complete();
        trade.Complete();
        Version++;
    }

    public bool Receive(Packet p)
    {
        if (p.Protocol is not (QuoteAck or TradeAck)) return false;
        // The packet is claimed but ignored if it comes outside the world or with the wrong
        // length.
        if (!InWorld || p.Length != AnswerLength) return true;
        var answer = p.Read(new PoolAnswer());
        // A 0 leaves the level learnt earlier in place.
        if (answer.MinLevel != 0) MinLevel = answer.MinLevel;
        if (p.Protocol == QuoteAck) OnQuote(answer);
        else OnTrade(answer);
        return true;
    }

    protected internal override void EnterWorld(SEND_HERO_TOTALINFO hero) => Reset();

    private void OnQuoteTimeout(MSG_DWORD3 asked)
    {
        // Keeps what was asked for beside the failure. Trade refuses this quote, since its result
        // isn't Ok.
        Quote = new() { Result = NoAnswer, Direction = (int)asked.dwData1, Coins = asked.dwData2 };
        Version++;
    }

    private void OnTradeTimeout(MSG_DWORD3 asked) => OnTrade(new() { Result = NoAnswer });

    private void OnQuote(PoolAnswer answer)
    {
        // Drops an answer to an earlier question: if 50 coins were asked for, a quote for 40 is
        // ignored and the wait goes on. If no question is open, the answer is taken.
        if (quote.Request is { } asked && (asked.dwData1 != answer.Direction || asked.dwData2 != answer.Coins)) return;
        quote.Complete();
        Quote = answer;
        // Without a daily limit the answer carries no pool figures, so the last known terms and
        // usage stay.
        if (answer.DailyLimit != 0)
        {
            terms = answer;
            UsedToday = answer.UsedToday;
        }
        Version++;
    }

    private void OnTrade(PoolAnswer answer)
    {
        trade.Complete();
        Done = answer;
        // A quote is used up by success, refusal and timeout alike.
        Quote = null;
        // Only a successful trade updates the usage; a timeout's local answer would set it to 0.
        if (answer.Result == Ok) UsedToday = answer.UsedToday;
        Version++;
    }

    private bool Ask(PendingRequest<MSG_DWORD3> wait, int protocol, int direction, uint coins, uint silver, int waitMs,
        Action<MSG_DWORD3> onTimeout)
    {
        var request = new MSG_DWORD3 { dwObjectID = HeroId, dwData1 = (uint)direction, dwData2 = coins, dwData3 = silver };
        // The wait begins only after a successful send, so a refused call leaves nothing pending.
        if (!InWorld || direction is not (Buy or Sell) || !Game.Send(MP.EXCHANGE, protocol, request)) return false;
        wait.Begin(request, waitMs, onTimeout);
        Version++;
        return true;
    }
}
