using VQ.Data;
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>Rules that trades, stalls and the coin desks share.</summary>
public static class DealRules
{
    private const int UniqueMayBeTraded = 3; // column

    public static bool FreeToDeal(this Hero hero) => !hero.Dead && !Dealings.Of(hero).Busy;

    /// <summary>The item that a request names, if its owner may part with it.</summary>
    public static Item? Tradable(this Hero hero, long position, uint id)
    {
        var gameData = hero.World.GameData;
        if (hero.Items.WithId(id) is not { Locked: false, InUse: false, Time: null, Quick: 0 } item) return null;
        if (item.Titan is { Owner: not 0 }) return null;
        if (item.Position != position || !ExchangeSession.Tradable(item.Position) || hero.Items.IsBound(item)) return null;
        if (gameData.Item(item.Kind) is not { Kind: not ItemKind.ChangeLock } kind || ItemRules.MallBound(kind, item.Sealed)) return null;
        return kind.Kind == ItemKind.Unique && gameData.Row("UniqueItemOptionList", item.Kind)?.Int(UniqueMayBeTraded) == 0 ? null : item;
    }

    /// <summary>An exchange that sends no notice of money by itself.</summary>
    public static Exchange SilentExchange(this Hero hero)
    {
        var exchange = hero.Items.Exchange();
        exchange.Notice = MoneyNotice.None;
        return exchange;
    }

    /// <summary>Sends the hero's money and coins, without a line in the chat.</summary>
    public static void TellBalances(this Hero hero)
    {
        Tell(P.MP_ITEM_MONEY, hero.Character.Money, (byte)MoneyNotice.Silent);
        Tell(P.MP_ITEM_GOLD_MONEY, hero.Character.Gold, MoneyChangeReason.Gold.Balance);

        void Tell(int protocol, uint balance, byte flag) => hero.Send(MP.ITEM, protocol,
            new MSG_MONEY { dwObjectID = hero.Id, dwTotalMoney = balance, dwRealMoney = balance, bFlag = flag });
    }

    /// <summary>The records that describe these items to a player who doesn't own them.</summary>
    public static CAddableInfoList Records(IEnumerable<Item> items)
    {
        var records = new CAddableInfoList();
        records.AddRecords(items);
        records.AddTitanRecords(items);
        return records;
    }

    /// <summary>A message, and behind a gap the records that describe these items.</summary>
    public static RawBody WithRecords(this IWireStruct message, int gap, IEnumerable<Item> items) => new(body =>
    {
        message.Write(body);
        body.Zero(gap);
        Records(items).Write(body);
    });
}
