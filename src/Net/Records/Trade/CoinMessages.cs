/*
 * Lays out the server's answers about coins: a quote or trade of the pool, a page of market
 * listings and the outcome of a purchase. MarketListing is a bare record without the message base;
 * MarketPage carries a row of them and MarketPurchase a single one.
 */
namespace VQ.Net;

/// <summary>The coin pool's answer to a quote or a trade.</summary>
public sealed class PoolAnswer : MSGBASE
{
    public int Result, Direction;
    public uint Coins, Silver;
    public uint Price; // silver for one coin
    public uint FeeCoins, FeePct, BurnPct;
    public uint DailyLimit, UsedToday; // coins
    public uint MinLevel;

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.I32(ref Result);
        f.I32(ref Direction);
        f.U32(ref Coins);
        f.U32(ref Silver);
        f.U32(ref Price);
        f.U32(ref FeeCoins);
        f.U32(ref FeePct);
        f.U32(ref BurnPct);
        f.U32(ref DailyLimit);
        f.U32(ref UsedToday);
        f.U32(ref MinLevel);
    }
}

/// <summary>An item for sale in the coin market, with the records that describe it.</summary>
public sealed class MarketListing : WireRecord
{
    public uint Id;
    public uint Price; // coins
    public uint NftNo;
    public bool Mine;
    public ITEMBASE Item = new();
    public ITEM_OPTION_INFO Option = new();
    public ITEM_RARE_OPTION_INFO Rare = new();
    public ITEM_STONE_OPTION_INFO Stones = new();

    protected override void Fields(WireFields f)
    {
        f.U32(ref Id);
        f.U32(ref Price);
        f.U32(ref NftNo);
        f.Bool(ref Mine);
        // The item and its three describing records travel with each listing; no flag leaves one
        // out.
        f.Record(Item);
        f.Record(Option);
        f.Record(Rare);
        f.Record(Stones);
    }
}

public sealed class MarketPage : MSGBASE
{
    public MarketListing[] Listings = [];

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        // CountU16 is an argument, so it runs before Array does: the count stands ahead of the
        // listings on the wire and, when reading, is known before the first listing is made.
        f.Array(ref Listings, f.CountU16(Listings.Length, NftMarketSession.PageSize), static () => new MarketListing());
    }
}

public sealed class MarketPurchase : MSGBASE
{
    public uint ListingId, Result;
    public uint Balance; // coins, afterwards
    public MarketListing Bought = new();

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.U32(ref ListingId);
        f.U32(ref Result);
        f.U32(ref Balance);
        // Travels whatever Result says, so check Result before using it.
        f.Record(Bought);
    }
}
