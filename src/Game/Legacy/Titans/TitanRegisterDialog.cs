/*
 * Lets the player put a titan paper in a slot and asks the workshop to bind its titan to the hero.
 * The base bench holds the paper and calls back here for the refusal reason and for the add and
 * release messages. Ok sends the request, and OnAnswer hides the window and ends the deal.
 */
using VQ.Net;
using static VQ.UiKit.LegacyKit;

namespace VQ.Game.Legacy;

/// <summary>Binds a paper's titan to the hero.</summary>
internal sealed class TitanRegisterDialog(LegacyKit kit) : OneItemBench(kit)
{
    private const int HasOne = 1508, Taken = 1544; // messages

    protected override string Document => "Titan_use";

    public override bool Takes(int pos) => Open && pos < ItemTable.InventoryEnd;

    public void OnAnswer()
    {
        Hide();
        EndDeal();
    }

    protected override RectNode Build(LegacyLayout layout)
    {
        var win = FrameBesideBag(layout);
        Statics(layout, win);
        var slot = layout.Control("TITAN_USE_SLOT");
        // Uses the first icon cell of the slot control, or the control's own corner if it has
        // none.
        DropCell(win, "TITAN_USE_SLOT cell", IconCells(layout, slot).FirstOrDefault() ?? layout.Point(slot).Min, Held, Take);
        Btn(layout, win, "TITAN_USE_OKBTN", Ok);
        Btn(layout, win, "TITAN_USE_CANCELBTN", Close);
        return win;
    }

    protected override int Refusal(TitanWorkshop workshop, ITEMBASE item, ItemInfo? info) =>
        info?.Kind != ItemKind.TitanPaper ? NotAPaper : WhyNotBind(workshop, item);

    protected override void SendAddItem(TitanWorkshop workshop, ITEMBASE item) => workshop.RegisterAddItem(item);

    protected override void SendReleaseItem(TitanWorkshop workshop, int pos) => workshop.RegisterRelease(pos);

    /// <summary>
    /// A hero who already has a titan is told so first; next comes a paper that is already
    /// registered. Zero means no objection.
    /// </summary>
    private static int WhyNotBind(TitanWorkshop workshop, ITEMBASE paper) =>
        workshop.Registered != null ? HasOne : workshop.IsRegistered(paper.Id) ? Taken : 0;

    private void Ok()
    {
        if (Workshop is not { } workshop) return;
        // The test from the drop is repeated, since the registrations may have changed while the
        // paper lay in the slot.
        if (Held == null) Chat(NoPaper);
        else if (!TellRefusal(WhyNotBind(workshop, Held))) workshop.RegisterSyn(Held);
    }
}
