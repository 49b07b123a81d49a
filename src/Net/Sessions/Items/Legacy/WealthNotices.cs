/*
 * Turns the server's money and fame messages into chat lines and boxes, and keeps the hero's fame
 * in step. OnItem checks the protocol and, for several messages, the length, then hands over to a
 * method for coins, gold or fame. Its return value decides who else may act: the first group of
 * cases breaks out to false even after showing a line, while the second group returns true. Gold
 * picked up is passed to the purse, and fame is written directly to the hero.
 */
namespace VQ.Net;

/// <summary>The lines for money, mall coins, gold and fame.</summary>
internal sealed class WealthNotices(ItemSession items, Purse purse) : ItemFeature(items)
{
    private const int RedeemedLength = 121, NameSize = 17;
    private const byte PlatinumShort = 2;

    // Message numbers.
    private const int BoughtForCoins = 2066, BoughtForGold = 2067, BoughtForFame = 2068, CoinsNamed = 2580, CoinsFound = 2095;
    private const int GoldPaid = 2082, GoldCharged = 2840, GoldAdded = 2101, GoldReceived = 2276, GoldRedeemed = 2248, GiftTooSoon = 2640;
    private const int FameWon = 2378, FameLost = 2379, FameNotWon = 2380, FameTaken = 2381, FameEarned = 2428;

    /// <summary>
    /// The server's byte is cast straight to this enum, so the order of the names is part of the
    /// wire format: WonFrom is 0 and BelowLimit is 7.
    /// </summary>
    private enum FameChange
    {
        WonFrom, NoneFrom, TakenBy, Lost, Earned, AllLost, Set, BelowLimit,
    }

    private LegacyNotices Notices => Items.Notices;

    /// <summary>True when the message is done with.</summary>
    public bool OnItem(Packet p, ByteReader r, WorldSession world)
    {
        switch (p.Protocol)
        {
            // A message of the wrong length matches no case and comes back as false.
            case P.MP_ITEM_MALL_MONEY when p.Length == Purse.MoneyLength: OnCoins(p.Read(new MSG_MONEY())); break;
            case P.MP_ITEM_GOLD_MONEY when p.Length == Purse.MoneyLength: OnGold(p.Read(new MSG_MONEY())); break;
            case P.MP_ITEM_PLATINUM_MONEY when p.Length >= Purse.MoneyLength:
                if (p.Read(new MSG_MONEY()).bFlag == PlatinumShort) Notices.SayText("แพลทินัมไม่พอ");
                break;
            // MallScrolls settles its pending request from this same acknowledgement, so this case
            // must not report the message as done with.
            case P.MP_ITEM_GOLDITEMUSE_ACK when p.Length == RedeemedLength:
                Notices.Say(GoldRedeemed, p.Read(new MSG_DWORD3()).dwData3);
                Notices.ClearReported();
                break;

            case P.MP_ITEM_OBTAIN_MONEY:
                if (p.Length >= MSG_DWORD.Length) purse.OnPickedUp(world, r.U32());
                return true;
            case P.MP_ITEM_MALL_GOLD_GET_NACK:
                // The wait arrives in milliseconds. For 5,025,000 it becomes 5025 seconds, shown
                // as 1 hour, 23 minutes and 45 seconds.
                var seconds = r.U32() / 1000;
                Notices.Box(GiftTooSoon, seconds / 3600, seconds / 60 % 60, seconds % 60);
                return true;
            case P.MP_ITEM_SW_MONEY: OnPaidWithFame(p.Read(new MSG_MONEY())); return true;
            case P.MP_ITEM_FAME_ADD:
                // Fame messages about anyone but the hero are ignored, yet still count as done
                // with.
                if (p.ObjectId == HeroId && Hero is { } hero) OnFame(r, hero);
                return true;
        }
        return false;
    }

    /// <summary>
    /// Index 0 gives null, which makes the name patterns in OnCoins and OnGold fail, so no purchase
    /// line appears. An index without a known name is shown in brackets, such as [123].
    /// </summary>
    private string? NameOf(MSG_MONEY m) => m.ItemIdx == 0 ? null : Lookups.ItemNameOf((int)m.ItemIdx) ?? $"[{m.ItemIdx}]";

    private void SayGain(int message, params object[] args) => Notices.SayAs(ItemSession.ClsGetItem, message, args);

    private void OnCoins(MSG_MONEY m)
    {
        var amount = LiveMiscSession.Comma(m.dwTotalMoney);
        switch (m.bFlag)
        {
            case MoneyChangeReason.Mall.Spent when NameOf(m) is { } name: SayGain(BoughtForCoins, name, amount); break;
            case MoneyChangeReason.Mall.Named when NameOf(m) is { } name: SayGain(CoinsNamed, name, amount); break;
            case MoneyChangeReason.Mall.Found when m.dwTotalMoney != 0: Notices.SayAs(ItemSession.ClsGetMoney, CoinsFound, amount); break;
        }
        // Runs for every coin message, including those that matched no case and printed nothing.
        Notices.ClearReported();
    }

    private void OnGold(MSG_MONEY m)
    {
        var amount = LiveMiscSession.Comma(m.dwTotalMoney);
        switch (m.bFlag)
        {
            case MoneyChangeReason.Gold.Spent when NameOf(m) is { } name: SayGain(BoughtForGold, name, amount); break;
            case MoneyChangeReason.Gold.Paid: SayGain(GoldPaid, amount); break;
            case MoneyChangeReason.Gold.Charged: SayGain(GoldCharged, amount); break;
            case MoneyChangeReason.Gold.Added: SayGain(GoldAdded, amount); break;
            // Uses the same message number as Added, but goes through the general chat under the
            // quest class.
            case MoneyChangeReason.Gold.Rewarded: Game.LiveMisc.SayChat(ItemSession.ClsQuest, GoldAdded, amount); break;
            case MoneyChangeReason.Gold.Received: SayGain(GoldReceived, amount); break;
        }
        Notices.ClearReported();
    }

    private void OnPaidWithFame(MSG_MONEY m)
    {
        // The flag decides only whether a line is shown; the fame below is deducted in either
        // case.
        if (m.bFlag == 1) SayGain(BoughtForFame, new ItemName((int)m.ItemIdx), m.dwTotalMoney);
        Hero?.Fame = Purse.Plus(Hero.Fame, -m.dwTotalMoney);
        Items.Touch();
    }

    private void OnFame(ByteReader r, SEND_HERO_TOTALINFO hero)
    {
        // Held as a uint because unary minus on a uint yields a long in C#: an amount of 40 is
        // passed on as -40 and does not wrap round.
        uint amount = r.U16();
        var change = (FameChange)r.U8();
        // The amount and the kind of change must both have arrived before the hero's fame is
        // touched.
        if (r.Overrun) return;
        string winner = r.Str(NameSize), loser = r.Str(NameSize);
        // Set before the lines are written because the Earned line prints the new total. Lost
        // shares its line with AllLost but leaves the fame as it is; only AllLost sets it to zero.
        hero.Fame = change switch
        {
            FameChange.WonFrom or FameChange.Earned => Purse.Plus(hero.Fame, amount),
            FameChange.TakenBy => Purse.Plus(hero.Fame, -amount),
            FameChange.AllLost => 0,
            FameChange.Set => amount,
            _ => hero.Fame,
        };
        switch (change)
        {
            case FameChange.WonFrom: Notices.Say(FameWon, loser, amount); break;
            case FameChange.NoneFrom: Notices.Say(FameNotWon, loser); break;
            case FameChange.TakenBy: Notices.Say(FameTaken, winner, amount); break;
            case FameChange.Lost or FameChange.AllLost: Notices.Say(FameLost, amount); break;
            case FameChange.Earned: Notices.Say(FameEarned, hero.Fame, amount); break;
            case FameChange.Set: Notices.SayText($"{amount}"); break;
            case FameChange.BelowLimit: Notices.SayText($"testing fame below limit [{amount}]"); break;
            default: Notices.SayText(""); break;
        }
        Items.Touch();
    }
}
