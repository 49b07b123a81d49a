/*
 * Keeps the three balances of the WorldSession in step with the server's messages. Receive checks
 * protocol and length, then passes the message to the handler of its currency, which uses the flag
 * to decide how the amount counts and whether the coin effect plays. OnPickedUp is a second way
 * in, for a new total after a pickup.
 */
namespace VQ.Net;

/// <summary>The hero's money, mall coins and gold, as the server reports them.</summary>
internal sealed class Purse(ItemSession items) : ItemFeature(items)
{
    public const int MoneyLength = 122;
    private const int CoinEffect = 28, TitanCoinEffect = 3268;
    private const int PickedUp = 120; // message number

    /// <summary>
    /// True means that the message is consumed, which includes one of the wrong length; its content
    /// is then ignored.
    /// </summary>
    public bool Receive(Packet p, WorldSession world)
    {
        if (p.Protocol == P.MP_ITEM_MONEY_ERROR)
        {
            Items.RaiseMoneyFull();
            return true;
        }
        if (p.Protocol is not (P.MP_ITEM_MONEY or P.MP_ITEM_MALL_MONEY or P.MP_ITEM_GOLD_MONEY)) return false;
        if (!Items.Counters.CheckAndCount(p.Length == MoneyLength)) return true;

        var m = p.Read(new MSG_MONEY());
        if (p.Protocol == P.MP_ITEM_MONEY) OnMoney(world, m);
        else if (p.Protocol == P.MP_ITEM_MALL_MONEY) OnMallMoney(world, m);
        else OnGold(world, m);
        return true;
    }

    public void OnPickedUp(WorldSession world, uint total)
    {
        // Compare before the balance is overwritten: going from 500 to 650 announces 150. A total
        // that is not higher is stored without a notice.
        if (total > world.Money)
        {
            Items.Notices.SayAs(ItemSession.ClsGetMoney, PickedUp, total - world.Money);
            ShowCoins();
        }
        world.Money = total;
        Items.Touch();
    }

    private void OnMoney(WorldSession world, MSG_MONEY m)
    {
        var old = world.Money;
        // The pattern covers both flags before && applies, so neither shows coins when the total
        // is unchanged.
        if (m.bFlag is MoneyChangeReason.Gained or MoneyChangeReason.Looted && m.dwTotalMoney != old) ShowCoins();
        world.Money = m.dwTotalMoney;
        Items.Touch();
        Items.RaiseMoneyChanged(old, m.dwTotalMoney, m.bFlag);
    }

    private void OnMallMoney(WorldSession world, MSG_MONEY m)
    {
        // The amount is a difference here. Plus stops at zero: spending 30 of 20 leaves 0 instead
        // of wrapping round. Other flags leave the balance alone.
        world.MallMoney = m.bFlag switch
        {
            MoneyChangeReason.Mall.Added or MoneyChangeReason.Mall.Found => Plus(world.MallMoney, m.dwTotalMoney),
            MoneyChangeReason.Mall.Spent => Plus(world.MallMoney, -m.dwTotalMoney),
            _ => world.MallMoney,
        };
        if (m.bFlag == MoneyChangeReason.Mall.Found) ShowCoins();
        Items.Touch();
    }

    private void OnGold(WorldSession world, MSG_MONEY m)
    {
        var old = world.GoldMoney;
        // Two fields are in play: with a balance of 20, Added with dwTotalMoney 5 gives 25, while
        // Balance with dwRealMoney 75 gives 75 whatever was there before.
        world.GoldMoney = m.bFlag switch
        {
            MoneyChangeReason.Gold.Spent or MoneyChangeReason.Gold.Paid or MoneyChangeReason.Gold.Charged => Plus(old, -m.dwTotalMoney),
            MoneyChangeReason.Gold.Added => Plus(old, m.dwTotalMoney),
            MoneyChangeReason.Gold.Rewarded or MoneyChangeReason.Gold.Received or MoneyChangeReason.Gold.Balance => m.dwRealMoney,
            _ => old,
        };
        if (m.bFlag == MoneyChangeReason.Gold.Rewarded) ShowCoins();
        if (world.GoldMoney != old)
            Game.Connection.Trace?.Invoke($"GOLD wallet map={world.MapNum} flag={m.bFlag} gold={old}->{world.GoldMoney}");
        Items.Touch();
    }

    private void ShowCoins() => FxQueue.Play(HeroId, CoinEffect, TitanCoinEffect);

    /// <summary>A sum that stops at both ends of its range.</summary>
    public static uint Plus(uint amount, long change) => (uint)Math.Clamp(amount + change, 0, uint.MaxValue);
}
