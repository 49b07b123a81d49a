/*
 * Aims a stone at one bag item that takes sockets and still has a NoSocket value among them. The
 * OK button then sends the work through Apply, without gems.
 */
using VQ.Net;
using static VQ.UiKit.LegacyKit;

namespace VQ.Game.Legacy;

/// <summary>Opens one more socket in a piece of equipment.</summary>
internal sealed class PunchDialog(LegacyKit kit) : StoneDialog(kit)
{
    private const int TakesNone = 1911, AllOpen = 1918, Rate = 2113;

    protected override string Document => "ItemStoneDk";

    protected override void Take(ITEMBASE item)
    {
        // The first failed test decides the message; an item outside the bag is passed over
        // silently.
        if (!TakesSockets(item)) Say(TakesNone);
        else if (!IsInBag(item)) return;
        else if (!Items!.SocketValues(item).Contains(NoSocket)) Say(AllOpen);
        else Aim(item);
    }

    protected override RectNode Build(LegacyLayout layout)
    {
        var win = FrameBesideBag(layout, centred: true);
        Statics(layout, win, skip: ["ITEMSTONEDK_RATE"]);
        // Build needs a stone. One that the item table lacks shows grade 0.
        Value(layout, win, "ITEMSTONEDK_RATE", ItemDb.Msg(Rate, ItemDb.Get(Stone!.InfoIdx)?.ItemGrade ?? 0));
        IconCell(layout, win, "ITEMSTONEDK_ICON", Target);
        OfferWork(Btn(layout, win, "ITEMSTONEDK_BTOK", null), () => Apply(gems: null));
        Btn(layout, win, "ITEMSTONEDK_BTCANCER", Hide);
        return win;
    }
}
