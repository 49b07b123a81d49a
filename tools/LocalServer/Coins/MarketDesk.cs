/*
 * Sells the lots of CoinMarket for coins and, when an order has named a price, takes a deposit as
 * a new lot. Open registers the handlers and must run before players can use the desk; it also
 * returns lots without a price. Requests then go to List, Sell or Deposit, which share the lots in
 * the world's book. A lot is sold only if its exchange could be committed, and is removed after
 * that.
 */
using VQ.Net;
using static VQ.Net.NftMarketSession;

namespace VQ.LocalServer;

/// <summary>
/// Lists the coin market and sells from it. It takes no deposits, because there is no web page on which their owner could
/// price them or take them back; a test order can name the price beforehand.
/// </summary>
public sealed class MarketDesk(World world)
{
    private const int DepositSyn = 238, DepositAck = 239;

    private const string NoDeposits = "เซิร์ฟเวอร์นี้ไม่มีเว็บสำหรับตั้งราคาขาย จึงไม่รับฝากอุปกรณ์ NFT"; // the client has no message for it

    /// <summary>
    /// In coins, for the next deposit only, whoever makes it, and used up by a failed attempt too.
    /// 0 means that no price is set, and the deposit is declined.
    /// </summary>
    private uint nextPrice;

    private CoinMarket Market => CoinMarket.Of(world);

    public void Open(Routes<Hero> routes)
    {
        routes.On<MSG_DWORD2>(MP.ITEMEXT, ListSyn, (hero, request) => List(hero, after: request.dwData1));
        routes.On<MSG_DWORD2>(MP.ITEMEXT, BuySyn, (hero, request) => Sell(hero, request.dwData1, (uint)request.dwData2));
        routes.On<MSG_DWORD2>(MP.ITEMEXT, DepositSyn, (hero, request) => Deposit(hero, request.dwData1, (uint)request.dwData2));
        world.Orders.On("nftprice", (_, arguments) => nextPrice = arguments.Number<uint>(0));
        ReturnUnpriced();
    }

    private void List(Hero hero, uint after)
    {
        // New lots are appended with rising ids, so the last id that the client has seen is enough
        // to find the next page, even if that lot was sold meanwhile.
        var page = Market.Lots.Where(lot => lot.Id > after && lot.Price > 0).Take(PageSize);
        hero.Send(MP.ITEMEXT, ListAck, new MarketPage { dwObjectID = hero.Id, Listings = [.. page.Select(lot => ToWire(lot, hero))] });
    }

    private void Sell(Hero hero, uint id, uint price)
    {
        var answer = new MarketPurchase { dwObjectID = hero.Id, ListingId = id };
        // The price must be the one the client saw; the check against 0 keeps a lot without a
        // price from being bought for nothing.
        var lot = Market.Lots.Find(lot => lot.Id == id && lot.Price == price && price > 0);
        answer.Result = (uint)(lot == null ? Closed : HandOver(lot, hero));
        answer.Balance = hero.Character.Gold;
        if (answer.Result == Ok) answer.Bought = ToWire(lot! with { Item = hero.Items.WithId(lot.Item.Id)! }, hero);
        hero.Send(MP.ITEMEXT, BuyAck, answer);
    }

    private int HandOver(CoinMarket.Lot lot, Hero buyer)
    {
        if (lot.Seller == buyer.Id) return Own;
        if (!buyer.FreeToDeal()) return Busy;
        var buying = buyer.SilentExchange().Pay(lot.Price, Purse.Gold).Give(lot.Item);
        var seller = world.Roster.Find(lot.Seller);
        var sellers = seller == null ? null : new Belongings(world, seller.Account, seller.Character);
        // With no seller in the roster the coins go to nobody; otherwise both sides are committed
        // in one call. Only the buyer's fault is looked at, so trouble on the seller's side comes
        // out as Declined.
        if (!(sellers == null ? buying.Commit() : Exchange.Commit(buying, sellers.Exchange().Earn(lot.Price, Purse.Gold))))
            return buying.Fault switch { ExchangeFault.TooPoor => VqShort, ExchangeFault.NoRoom => BagFull, _ => Declined };
        Market.Lots.Remove(lot);
        seller?.Hero?.TellBalances();
        return Ok;
    }

    private void Deposit(Hero hero, uint position, uint id)
    {
        var item = hero.Tradable(position, id);
        // Spend stands last, so that the item leaves the bag only when a price is set and the item
        // is unstacked and marked for the market.
        var taken = nextPrice > 0 && item is { Count: 0 } && item.ToWire().IsNft && hero.SilentExchange().Spend(item.Position).Commit();
        if (taken) Market.Add(item!, hero.Id, nextPrice);
        if (nextPrice == 0) hero.Signal(NoDeposits);
        nextPrice = 0;
        var code = taken ? 0u : Declined;
        hero.Send(MP.ITEMEXT, DepositAck, new MSG_DWORD2 { dwObjectID = hero.Id, dwData1 = id, dwData2 = code });
    }

    /// <summary>
    /// Earlier versions took deposits without a price, which can't be bought. Returns them to their owners; where a bag is full,
    /// at the next start.
    /// </summary>
    private void ReturnUnpriced() => Market.Lots.RemoveAll(lot => lot.Price == 0
        && world.Roster.Find(lot.Seller) is { } owner
        && new Belongings(world, owner.Account, owner.Character).Exchange().Give(lot.Item).Commit());

    private static MarketListing ToWire(CoinMarket.Lot lot, Hero reader) => new()
    {
        Id = lot.Id,
        Price = lot.Price,
        NftNo = lot.Item.Id,
        Mine = lot.Seller == reader.Id,
        Item = lot.Item.ToWire(),
        Option = lot.Item.OptionRecord(),
        Rare = lot.Item.RareRecord(),
        Stones = lot.Item.StoneRecord(),
    };
}
