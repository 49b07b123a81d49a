/*
 * Draws the goods of a selling stall and passes pricing to StallPricing and buying to
 * StallPurchase. A click stores the item's id in SelectedDb, and OnSale looks that id up in the
 * session at each use, so Buy and Reprice act on the listing as it stands or do nothing. The owner
 * adds goods by dropping them in and removes them by dragging them out; a guest buys by button or
 * double click.
 */
using VQ.Game.Systems;
using VQ.Net;
using static VQ.Game.Legacy.StallKit;
using static VQ.UiKit.LegacyKit;

namespace VQ.Game.Legacy;

/// <summary>A stall that sells: its owner drops items into it and prices them, a visitor buys them.</summary>
internal sealed class SellStallWindow : StallWindow, IBagTaker
{
    private readonly StallPurchase purchase;

    public SellStallWindow(LegacyKit kit, OwnTitle title) : base(kit, title, "STREETSTALL", "SSI_")
    {
        Pricing = new StallPricing(this);
        purchase = new StallPurchase(this);
    }

    public StallPricing Pricing { get; }

    /// <summary>Id of the selected item, 0 for none. Its cell would not do: cells move up when one is sold.</summary>
    public uint SelectedDb { get; private set; }

    public bool HoldsItem => false; // it knows its goods by their identity

    protected override string Document => "27";

    protected override bool Asking => Pricing.Asking;

    /// <summary>
    /// Null when nothing is selected, when the item has left the stall, and while it is not
    /// published.
    /// </summary>
    private StallListing? OnSale => Session?.SellByDb(SelectedDb) is { Published: true } listing ? listing : null;

    public bool Takes(int pos) => Session is { Mine: true } && ExchangeSession.Tradable(pos);

    public void Take(int pos) => Pricing.Drop(pos);

    public void Select(uint db)
    {
        SelectedDb = db;
        Redraw();
    }

    protected override IEnumerable<(StallListing Listing, long Pieces)> Lots(StallSession stall) =>
        stall.Sell.Select(listing => (listing, ItemRules.Pieces(listing.Item)));

    protected override void DrawGoods(LegacyLayout layout, RectNode win, LegacyGrid grid, StallSession stall)
    {
        // Sits on the whole window, so the owner needn't aim at a cell.
        if (stall.Mine) win.Add<LegacyDropSlot>().Dropped = Pricing.Drop;
        foreach (var listing in stall.Sell)
        {
            var cell = StallCells.Cell(win, grid, listing.Slot);
            StallCells.Fill(cell, listing.Item.InfoIdx, grey: !listing.Published);
            StallCells.Marks(cell, listing.Item);
            StallCells.Tip(cell, Kit.Root.Rt, () => StallTips.Sold(listing));
            if (listing.Item.Id == SelectedDb) StallCells.Select(cell);
            cell.Add<Click>().OnClick = clicks => OnClick(listing, clicks);
            if (!stall.Mine) continue;
            var drag = cell.Add<DragOut>();
            // Measured against the window and not the cell: letting go elsewhere inside the window
            // keeps the item, and only a drop outside deletes it.
            drag.From = win;
            drag.Left = () => stall.Delete(listing);
        }
        if (stall.Sell.Count == 0) Hint(layout, win, stall.Mine ? "ลากไอเทมจากกระเป๋ามาวางที่นี่" : "แผงนี้ยังไม่มีสินค้า");
        if (stall.Mine) Btn(layout, win, "SSI_EDITBTN", Reprice);
        else Btn(layout, win, "SSI_BUYBTN", Buy);
    }

    protected override void OnHidden()
    {
        base.OnHidden();
        SelectedDb = 0;
        // An unfinished pricing must not carry over to the next time the window is shown.
        Pricing.Forget();
    }

    private void OnClick(StallListing listing, int clicks)
    {
        // Has to precede Buy, which finds its listing through the selection.
        Select(listing.Item.Id);
        if (clicks > 1 && Session is { Guest: true }) Buy();
    }

    private void Buy()
    {
        if (OnSale is { } listing) purchase.Start(listing);
    }

    // When the server has answered, the player is asked for the price again.
    private void Reprice()
    {
        // Takes the item off sale but keeps its price. A second press does nothing once it is
        // unpublished, because OnSale is then null.
        if (OnSale is { } listing) Session!.SetStatus(listing, publish: false, listing.Price);
    }
}
