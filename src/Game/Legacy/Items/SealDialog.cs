/*
 * Seals one bag item with a scroll. Use opens the dialog and gives the scroll to the session, Take
 * puts an item that passes SealCheck into the session's SealItem, and Ok sends the request. The
 * dialog keeps no item of its own, so each redraw reads the session.
 */
using VQ.Game.Systems;
using VQ.Net;
using static VQ.UiKit.LegacyKit;

namespace VQ.Game.Legacy;

/// <summary>Takes a mall item and seals it with a scroll. The session keeps both, since the server's answer needs them.</summary>
internal sealed class SealDialog(LegacyKit kit) : ItemTaker(kit)
{
    public override bool HoldsItem => Open && Items?.SealItem != null;

    protected override string Document => "ItemLock";

    public bool Use(ITEMBASE scroll)
    {
        // Show comes before SealOpen, so the session gets no scroll when the dialog can't be
        // shown.
        if (Items is not { } items || !Show()) return false;
        items.SealOpen(scroll);
        return true;
    }

    public override bool Holds(ITEMBASE item) => item == Items?.SealItem;

    protected override void Take(ITEMBASE item)
    {
        if (Items is not { SealItem: null } items) return;
        var info = ItemDb.Get(item.InfoIdx);
        // An item missing from the table is checked with kind 0 and price 0. A result of 0 accepts
        // the item.
        var refusal = items.SealCheck(item, info?.Kind ?? 0, (uint)(info?.SellPrice ?? 0));
        if (refusal != 0)
        {
            Say(refusal);
            return;
        }
        items.SealItem = item;
        Redraw();
    }

    protected override RectNode Build(LegacyLayout layout)
    {
        var win = FrameBesideBag(layout, Release);
        Statics(layout, win);
        Slot(layout, win, "IT_LOCKICON", Items?.SealItem);
        Offer.Of(() => Items?.SealItem, _ => Ok()).AcceptOnClick(Btn(layout, win, "IT_LOCKOKBTN", null));
        Btn(layout, win, "IT_LOCKCANCERBTN", Release);
        return win;
    }

    private bool Ok()
    {
        if (Items is not { SealItem: not null } items) return true;
        if (!items.SealSyn()) return false;
        // Release would hand the session a null scroll while the answer is still to come, so this
        // only hides.
        Hide();
        return true;
    }

    private void Release()
    {
        Items?.SealOpen(null);
        Hide();
    }
}
