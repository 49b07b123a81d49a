/*
 * Pairs one stone with one bag item and asks the item session to apply the stone. Toggle stores
 * the stone and opens the dialog, clicks in the bag reach Take, which accepts one item at most,
 * and Ok sends the pair. Both references last until the dialog is hidden.
 */
using VQ.Game.Systems;
using VQ.Net;
using static VQ.UiKit.LegacyKit;

namespace VQ.Game.Legacy;

/// <summary>Takes an item of the bag, and locks it with a lock stone or unlocks it with an unlock stone.</summary>
internal sealed class LockDialog(LegacyKit kit) : ItemTaker(kit)
{
    private const int StackRefused = 2125, NotLocked = 2121, LockedAlready = 2117;

    private ITEMBASE? stone, item;

    /// <summary>The stone, at least.</summary>
    public override bool HoldsItem => Open;

    protected override string Document => Unlocks ? "ItemUnLockEx" : "ItemLockEx";

    private bool Unlocks => stone?.InfoIdx == ItemIds.UnlockStone;

    /// <summary>Opens it for a stone; a second stone closes it. False when the document is missing.</summary>
    public bool Toggle(ITEMBASE used)
    {
        if (Open)
        {
            Hide();
            return true;
        }
        // Must be set before Show, since Document and Build choose the lock or unlock layout by
        // the stone.
        stone = used;
        return Show();
    }

    public void TestOpen(bool unlock)
    {
        // Toggle would only close a dialog that is already open.
        Hide();
        Toggle(TestTool(unlock ? ItemIds.UnlockStone : ItemIds.LockStone));
    }

    public override bool Holds(ITEMBASE held) => held == stone || held == item;

    protected override void Take(ITEMBASE offered)
    {
        if (item != null) return;
        // Stackable items are refused with a message, items outside the bag silently. An unlock
        // stone takes only StaticLocked; a lock stone refuses StaticBound, StaticLocked and
        // StaticWhole.
        if (ItemRules.IsStackable(offered.InfoIdx)) Say(StackRefused);
        else if (!IsInBag(offered)) return;
        else if (Unlocks && offered.ItemStatic != ITEMBASE.StaticLocked) Say(NotLocked);
        else if (!Unlocks && offered.ItemStatic is ITEMBASE.StaticBound or ITEMBASE.StaticLocked or ITEMBASE.StaticWhole)
            Say(LockedAlready);
        else
        {
            item = offered;
            Redraw();
        }
    }

    protected override RectNode Build(LegacyLayout layout)
    {
        var prefix = Unlocks ? "IT_UNLOCK" : "IT_LOCK";
        var win = FrameBesideBag(layout, Hide);
        Statics(layout, win);
        Slot(layout, win, prefix + "ICONEX", item);
        Offer.Of(() => item, _ => Ok()).AcceptOnClick(Btn(layout, win, prefix + "OKBTNEX", null));
        Btn(layout, win, prefix + "CANCERBTNEX", Hide);
        return win;
    }

    protected override void OnHidden() => stone = item = null;

    private bool Ok()
    {
        // False, with the dialog left open, only when ApplyStone returns false. Without an item,
        // or with a test stone at TestPosition, nothing is sent and the dialog just closes.
        if (item != null && stone is { Position: not TestPosition }
            && Items is { } items && !items.ApplyStone(items.Held(stone), items.Held(item))) return false;
        Hide();
        return true;
    }
}
