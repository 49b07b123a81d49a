/*
 * The bench where a titan paper is put in to have its registration dissolved. The base class holds
 * the one item and calls Refusal before accepting it; Ok checks the paper against the workshop's
 * registered titan and sends the request. OnCraftStep then either empties the cell or closes the
 * whole window.
 */
using VQ.Net;
using static VQ.UiKit.LegacyKit;

namespace VQ.Game.Legacy;

/// <summary>Takes the hero's name off a paper.</summary>
internal sealed class TitanDissolutionDialog(LegacyKit kit) : OneItemBench(kit)
{
    private const int NoTitan = 1513, StillDressed = 1514, NotRegistered = 1536, CoolsDown = 1553; // messages

    protected override string Document => "Titan_Bongin";

    public override void OnCraftStep(int step, object[] args)
    {
        // The closing step shuts the window through Close, which also ends the deal; if the window
        // is already closed, nothing happens. Other steps just empty the cell.
        if (step != TitanWorkshop.CraftDissolutionClose) base.OnCraftStep(step, args);
        else if (Open) Close();
    }

    protected override RectNode Build(LegacyLayout layout)
    {
        var win = FrameBesideBag(layout, Close);
        Statics(layout, win);
        HeldCell(layout, win, "TITAN_BONGIN_SLOT", "bongin paper");
        Btn(layout, win, "TITAN_BONGIN_OKBTN", Ok);
        Btn(layout, win, "TITAN_BONGIN_CANCELBTN", Close);
        return win;
    }

    /// <summary>
    /// The first reason found is the one told: wrong item, then the recall time, then anything
    /// still worn by the titan. Items can't be null here, because the base class has just taken the
    /// item from it.
    /// </summary>
    protected override int Refusal(TitanWorkshop workshop, ITEMBASE item, ItemInfo? info) =>
        OptionItem(item, info) || info?.Kind != ItemKind.TitanPaper ? NotAPaper
        : !workshop.RecallTimeOver ? CoolsDown
        : Items!.All.Any(worn => ItemTable.Of(worn.Position) == ItemTable.Titan) ? StillDressed
        : 0;

    protected override void SendAddItem(TitanWorkshop workshop, ITEMBASE item) => workshop.DissolutionAddItem(item);

    protected override void SendReleaseItem(TitanWorkshop workshop, int pos) => workshop.DissolutionRelease(pos);

    private void Ok()
    {
        if (Workshop is not { } workshop) return;
        if (Held == null) Chat(NoPaper);
        else if (workshop.Registered == null) Chat(NoTitan);
        else if (!workshop.IsRegistered(Held.Id)) Chat(NotRegistered);
        else workshop.DissolutionSyn(Held);
    }
}
