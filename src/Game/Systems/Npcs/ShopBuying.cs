/*
 * Takes a purchase from a click on a good to the server's answer. Begin picks one of three ways:
 * several pieces from a dealer, one piece from a dealer, or the mall. Each asks its questions
 * through callbacks that run later, so every step checks again that the same shop is open before
 * it goes on. The answer comes back through the events hooked up in Bind, and pendingMallBuy tells
 * whether it belongs to the mall or to a dealer.
 */
using VQ.Net;
using static VQ.UiKit.GameText;

namespace VQ.Game.Systems;

/// <summary>Buys an item: asks for the number and for confirmation, sends the request, and reports the server's answer.</summary>
public sealed class ShopBuying(GameSystems hub)
{
    private const int MostInMall = 99;
    private const int TooPoor = 101; // why the server refuses
    private const string BoughtSealed = "ซื้อ {0} x{1} สำเร็จ · ไอเทมยังผนึกอยู่ แกะผนึกในกระเป๋ามอลล์ก่อนใช้";
    private const string InMallBag = "ของอยู่ในกระเป๋า ใต้ปุ่มมอลล์ 1 หรือ 2";

    // Numbered messages
    private const int NoMoney = 117, AskMany = 166, AskOne = 167, HowMany = 187, BoughtOne = 215, BoughtMany = 216, SoldOut = 1641;

    /// <summary>
    /// The mall good whose request has been sent. A sent dealer request, a refusal or the matching
    /// answer clears it.
    /// </summary>
    private DealGood? pendingMallBuy;

    public int Requests { get; private set; }
    public int Bought { get; private set; }
    /// <summary>
    /// MinValue means that nothing has been refused yet; -1 can't serve for that, as it is the code
    /// for no answer.
    /// </summary>
    public int LastError { get; private set; } = int.MinValue;

    private bool InVillage => hub.Game?.World is { IsVillage: true };

    internal void Bind(ItemSession items)
    {
        pendingMallBuy = null;
        items.Bought += OnBought;
        items.BuyRefused += OnBuyRefused;
    }

    internal void Begin(int shopPos)
    {
        if (!hub.Shop.IsOpen || hub.Blocked() || hub.SafeLocked() || hub.Shop.GoodAt(shopPos) is not { } good) return;
        // The mall is tested before the count, so a count of 0 means sold out only at a dealer.
        if (ItemDb.Get(good.ItemIdx) is not { } info) Say(Txt.ItemUnknown);
        else if (hub.Shop.MallOpen) BuyInMall(good, info);
        else if (good.Count == 0) Say(Msg(SoldOut, Txt.ShopEmpty));
        else if (ItemRules.IsStackable(info)) BuyMany(hub.Shop.Dealer, info);
        else BuyOne(hub.Shop.Dealer, info);
    }

    private void BuyMany(int dealer, ItemInfo info)
    {
        var price = ShopRules.BuyPrice(info, InVillage);
        hub.ItemUi.AskCount(Label(HowMany, Txt.ShopBuyCount), ShopRules.MaxBuy, 1, Confirm, null);

        void Confirm(int count)
        {
            // The shop may have closed or changed while the player was typing the number.
            if (hub.Shop.Dealer != dealer) return;
            var question = Fmt(AskMany, Txt.ShopBuyAskN, ItemDb.Name(info.Idx), count, Num(price), Num(price * count));
            hub.Question.Ask(question, () => Send(dealer, info.Idx, count), purchase: true);
        }
    }

    private void BuyOne(int dealer, ItemInfo info)
    {
        if (hub.Game!.World!.Money < info.BuyPrice)
        {
            Say(Msg(NoMoney, Txt.ShopNoMoney));
            return;
        }
        // An ordinary dealer gets an empty list, which passes the check below; null can only come
        // from the merchant and means that the hero has no ticket.
        var ticket = hub.Shop.AtMerchant ? hub.Game.Bobusang.Demand() : [];
        if (ticket == null)
        {
            Say(TravellingMerchant.NoTicket);
            return;
        }
        var question = Fmt(AskOne, Txt.ShopBuyAsk, ItemDb.Name(info.Idx), Num(ShopRules.BuyPrice(info, InVillage)));
        hub.Question.Ask(question, () => Send(dealer, info.Idx, 1, ticket), purchase: true);
    }

    private void Send(int dealer, int itemIdx, int count, DEMAND_ITEM[]? demand = null)
    {
        // Buy is reached only if the dealer is still the same, and nothing is counted unless it
        // returns true.
        if (hub.Shop.Dealer != dealer || hub.Items?.Buy(dealer, itemIdx, count, demand) != true) return;
        pendingMallBuy = null;
        Requests++;
    }

    // Whether the hero can pay is for the server to say.
    private void BuyInMall(DealGood good, ItemInfo info)
    {
        if (ItemRules.IsStackable(info)) hub.ItemUi.AskCount(Txt.MallBuyCount, MostInMall, 1, Confirm, null);
        else Confirm(1);

        void Confirm(int count)
        {
            if (!hub.Shop.MallOpen) return;
            // The cast makes the product 64 bits wide: 99 pieces at 30,000,000 make 2,970,000,000,
            // which is more than an int holds.
            string name = GameText.ItemName(good.ItemIdx), total = Num((long)count * good.Price);
            var currency = GameLanguage.Name(MallDb.CurrencyName(good.BuyType));
            var question = count == 1
                ? GameLanguage.Fill(Txt.MallBuyAsk, name, total, currency)
                : GameLanguage.Fill(Txt.MallBuyAskN, name, count, total, currency);
            hub.Question.Ask(question, () => SendToMall(good, count));
        }
    }

    private void SendToMall(DealGood good, int count)
    {
        // The request is the last operand, so it goes out only after the other checks have passed.
        // The good is remembered only if it was sent.
        if (!hub.Shop.MallOpen || hub.Blocked() || !hub.Items!.MallBuy(good.ItemIdx, count, good.CatalogueKey, good.BuyType)) return;
        pendingMallBuy = good;
        Requests++;
    }

    private void OnBought(int itemIdx, int count)
    {
        // Counts answers, not pieces.
        Bought++;
        var name = ItemDb.Name(itemIdx);
        // With nothing pending the left side is null and never equal, so the answer is treated as
        // a dealer's.
        if (pendingMallBuy?.ItemIdx == itemIdx)
        {
            pendingMallBuy = null;
            Say(GameLanguage.Fill(hub.Items!.LastPurchaseSealed ? BoughtSealed : Txt.MallBought, name, count));
            if (GoesToMallBag(itemIdx)) hub.SystemLine(InMallBag, keep: true);
        }
        else
        {
            // The answer carries no price, so it is worked out again from the item and from where
            // the hero is now.
            var price = ShopRules.BuyPrice(ItemDb.Get(itemIdx), InVillage);
            Say(count < 2
                ? Fmt(BoughtOne, Txt.ShopBought, name, Num(price))
                : Fmt(BoughtMany, Txt.ShopBoughtN, name, count, Num(count * price)));
        }
        hub.InvalidateItems();
    }

    /// <summary>
    /// Kind is a set of flags, so only the Shop bit is tested; an unknown item gives false.
    /// </summary>
    private static bool GoesToMallBag(int itemIdx) => ItemDb.Get(itemIdx) is { } info && (info.Kind & ItemKind.Shop) != 0;

    private void OnBuyRefused(int code)
    {
        // The currency has to be read before the pending good is cleared, as the message below
        // depends on it.
        var currency = pendingMallBuy?.BuyType;
        pendingMallBuy = null;
        LastError = code;
        Say(code == TooPoor && currency == MallDb.Rada ? "VQ ไม่พอ" : Refusal(code));
        hub.InvalidateItems();
    }

    /// <summary>
    /// Codes without a case of their own get the general failure message: 105, for example, leads
    /// to message 358.
    /// </summary>
    private static string Refusal(int code) => code switch
    {
        -1 => Txt.ShopNoAnswer,
        TooPoor => Msg(NoMoney, Txt.ShopNoMoney),
        102 => Msg(354, Txt.ShopNoSpace),
        103 => Msg(356, Txt.ShopBuyFailed),
        104 => Msg(357, Txt.ShopBuyFailed),
        108 => Msg(1639, Txt.ShopBuyFailed),
        109 => Msg(1632, Txt.ShopBuyFailed),
        110 => Msg(2646, Txt.ShopBuyFailed),
        >= 201 and <= 209 => Msg(2725, Txt.ShopBuyFailed),
        210 => Msg(2726, Txt.ShopBuyFailed),
        _ => Msg(358, Txt.ShopBuyFailed),
    };

    private void Say(string text) => hub.SystemLine(text);
}
