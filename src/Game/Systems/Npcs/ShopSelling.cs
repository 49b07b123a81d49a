using VQ.Net;
using static VQ.UiKit.GameText;

namespace VQ.Game.Systems;

/// <summary>
/// Sells an item to a dealer: asks for the number and for confirmation, sends the request, and reports the server's answer.
/// </summary>
public sealed class ShopSelling(GameSystems hub)
{
    private const int MostAtOnce = 1000, BestQuality = 4;

    // Numbered messages. Equipment of each better quality has the one before.
    private const int AskOne = 164, AskMany = 165, HowMany = 186, SoldOne = 217, SoldMany = 218, SoldPlainEquipment = 2845;

    private long moneyBefore;

    public int Requests { get; private set; }
    public int Sold { get; private set; }
    public int LastError { get; private set; } = int.MinValue;
    public long LastGain { get; private set; }

    private long Money => hub.Game?.World?.Money ?? moneyBefore;

    /// <summary>Sells the whole stacks at these places of the bag, without a question.</summary>
    public void SellMany(IEnumerable<int> positions)
    {
        moneyBefore = Money;
        hub.Items?.SellMany(hub.Shop.Dealer, positions);
    }

    internal void Bind(ItemSession items)
    {
        items.Sold += OnSold;
        items.SellRefused += OnSellRefused;
    }

    internal void Begin(int pos)
    {
        if (!hub.Shop.IsOpen || hub.Shop.MallOpen || hub.Blocked() || hub.Items!.At(pos) is not { } item) return;
        if (ItemTable.Of(pos) != ItemTable.Inventory) Say(ItemTable.IsWear(pos) ? Txt.ShopSellWorn : Txt.ShopSellBagOnly);
        else if (ItemDb.Get(item.InfoIdx) is not { } info) Say(Txt.ItemUnknown);
        else if ((info.Kind & ItemKind.Shop) != 0) Say(Txt.ShopSellMall);
        else if (!hub.LinkLocked(item) && !hub.SafeLocked()) Ask(new(hub.Shop.Dealer, pos, item.Id), info, ItemRules.Pieces(item));
    }

    private void Ask(SaleTerms offer, ItemInfo info, long pieces)
    {
        string name = ItemDb.Name(info.Idx), unit = Num(ShopRules.SellPrice(info, 1));
        if (pieces == 1)
        {
            hub.Question.Ask(Fmt(AskOne, Txt.ShopSellAsk, name, unit), () => Send(offer, 1));
            return;
        }
        var most = (int)Math.Min(pieces, MostAtOnce);
        hub.ItemUi.AskCount(Label(HowMany, Txt.ShopSellCount), most, most, Confirm, null);

        void Confirm(int count) =>
            hub.Question.Ask(Fmt(AskMany, Txt.ShopSellAskN, name, count, unit, Num(ShopRules.SellPrice(info, count))),
                () => Send(offer, count));
    }

    private void Send(SaleTerms offer, int count)
    {
        if (hub.Shop.Dealer != offer.Dealer || hub.Items is not { Busy: false } items || items.At(offer.Pos)?.Id != offer.Id) return;
        moneyBefore = Money;
        if (items.Sell(offer.Dealer, offer.Pos, count)) Requests++;
    }

    private void OnSold(ITEMBASE item, int count, bool emptied)
    {
        Sold++;
        LastGain = Money - moneyBefore;
        moneyBefore = Money; // the next answer of the same batch tells its own gain
        var info = ItemDb.Get(item.InfoIdx);
        var name = ItemDb.Name(item.InfoIdx);
        var message = info is { IsEquip: true } ? SoldPlainEquipment - Math.Clamp(item.ItemQuality, 0, BestQuality) : SoldOne;
        Say(info != null && ItemRules.IsStackable(info)
            ? Fmt(SoldMany, Txt.ShopSoldN, name, count, Num(LastGain))
            : Fmt(message, Txt.ShopSold, name, Num(LastGain)));
        hub.InvalidateItems();
    }

    private void OnSellRefused(int code)
    {
        LastError = code;
        var failed = GameLanguage.Fill(Txt.ShopSellFailed, code);
        Say(code switch
        {
            -1 => Txt.ShopNoAnswer,
            9 => Msg(355, Txt.MoneyFull),
            11 => Msg(1552, failed),
            133 => Txt.ShopSellWorn,
            _ => failed,
        });
        hub.InvalidateItems();
    }

    private void Say(string text) => hub.SystemLine(text);

    /// <summary>
    /// What the open question is about. The answer only counts if the item is still in its place and the dealer is still the same.
    /// </summary>
    private readonly record struct SaleTerms(int Dealer, int Pos, uint Id);
}
