/*
 * Draws the slots of a buying stall and turns clicks into edits for its owner or sales for a
 * guest. Register opens the dialog at once for an empty slot; for a filled one it asks the session
 * first, and AskUpdate continues when the session's event arrives. Guests sell through
 * StallSelling, by button, double click or an item from the bag. Wanted has to be set before the
 * window is used, since Asking, Close and Register all rely on it.
 */
using VQ.Game.Systems;
using VQ.Net;
using static VQ.Game.Legacy.StallKit;
using static VQ.UiKit.LegacyKit;

namespace VQ.Game.Legacy;

/// <summary>A stall that buys: its owner lists the wanted items in five slots, and visitors sell them.</summary>
internal sealed class BuyStallWindow(LegacyKit kit, OwnTitle title) : StallWindow(kit, title, "BUYSTALL", "BS_"), IBagTaker
{
    private const int ChangeOneMsg = 1211, ChangeManyMsg = 1212;
    private const int None = -1;

    private int selected = None;

    /// <summary>Made after this window, so that it lies above it.</summary>
    public WantedDialog Wanted { get; set; } = null!;

    public bool HoldsItem => false; // a sale names its item

    protected override string Document => "30";

    protected override bool Asking => Wanted.Open;

    public bool Takes(int pos) => Session is { Guest: true } && ExchangeSession.Tradable(pos);

    public void Take(int pos)
    {
        if (LegacyKit.Game?.Items.At(pos) is { } item) StallSelling.Sell(item);
    }

    public override void Close()
    {
        Wanted.Hide();
        base.Close();
    }

    /// <summary>Fills the selected slot; the server must allow the change of one that is filled.</summary>
    public void Register()
    {
        if (Session is not { Mine: true } stall) return;
        // With nothing selected, -1 becomes 0 and the first slot is edited; a selected slot 3
        // stays 3.
        selected = Math.Max(0, selected);
        Redraw();
        if (stall.Buy[selected] != null) stall.UpdateCell(selected);
        else Wanted.Edit(selected, null);
    }

    public void AskUpdate(int slot)
    {
        // A slot out of range and an empty one both end here, without a question.
        if (Session?.Buy.ElementAtOrDefault(slot) is not { } listing) return;
        // The total is multiplied as long: 2,000,000 each for 2,000 pieces is 4,000,000,000, more
        // than an int holds.
        var question = ItemDb.Msg(listing.Volume < 2 ? ChangeOneMsg : ChangeManyMsg, NameOf(listing.Item.InfoIdx), listing.Volume,
            GameText.Num(listing.Price), GameText.Num((long)listing.Price * listing.Volume));
        // Declining tells the session that the update is over; accepting goes on to the dialog.
        GameMessages.Ask(question, Change, () => Session?.UpdateEnd());

        void Change()
        {
            // Reads the slot again, because the window may have closed or the listing changed
            // while the question stood open.
            if (!Open || Session?.Buy[slot] is not { } current) return;
            selected = slot;
            Wanted.Edit(slot, current);
        }
    }

    /// <summary>
    /// Empty slots are left out, and a listing with volume 0 still counts as one piece.
    /// </summary>
    protected override IEnumerable<(StallListing Listing, long Pieces)> Lots(StallSession stall) =>
        stall.Buy.OfType<StallListing>().Select(listing => (listing, Math.Max(1L, listing.Volume)));

    protected override void DrawGoods(LegacyLayout layout, RectNode win, LegacyGrid grid, StallSession stall)
    {
        foreach (var (slot, listing) in stall.Buy.Index())
        {
            var cell = StallCells.Cell(win, grid, slot);
            cell.Add<Click>().OnClick = clicks => OnClick(slot, clicks);
            // A hidden listing is drawn for the owner only; a guest sees an empty cell, which can
            // still be clicked.
            if (listing != null && (stall.Mine || !listing.Hidden))
            {
                StallCells.Fill(cell, listing.Item.InfoIdx);
                StallCells.Count(cell, listing.Volume);
                StallCells.Tip(cell, Kit.Root.Rt, () => StallTips.Wanted(listing));
            }
            if (slot == selected) StallCells.Select(cell);
        }
        if (stall.Mine && stall.Buy.All(listing => listing == null)) Hint(layout, win, "กดลงรายการเพื่อบอกของที่ต้องการ");
        else if (stall.Buy.All(listing => listing is null or { Hidden: true })) Hint(layout, win, "แผงนี้ยังไม่รับซื้ออะไร");
        if (stall.Mine) Btn(layout, win, "BS_REGBTN", Register);
        else Btn(layout, win, "BS_SELLBTN", () => StallSelling.Start(selected));
    }

    protected override void OnHidden()
    {
        base.OnHidden();
        selected = None;
    }

    private void OnClick(int slot, int clicks)
    {
        // Set before the redraw, which draws the mark, and before Register, which edits the
        // selected slot.
        selected = slot;
        Redraw();
        if (clicks < 2) return;
        if (Session is { Mine: true }) Register();
        else StallSelling.Start(slot);
    }
}
