/*
 * Shows a fort or castle warehouse in three tabs and moves clicked items to the first free place
 * in the bag. Items and money are read from the session's warehouse, and the window's open state
 * is written back to it. While the warehouse is disabled or a question is open, the window is
 * covered and takes nothing; Tick redraws it when that changes.
 */
using VQ.Game.Systems;
using VQ.Net;
using static VQ.Net.FortWarehouse;
using static VQ.UiKit.LegacyKit;

namespace VQ.Game.Legacy;

/// <summary>The warehouse of a fort or of the castle: three tabs, from which items are taken into the bag.</summary>
internal sealed class FortStoreWindow(LegacyKit kit) : StoreDialog(kit)
{
    private const int Tabs = 3, AskTake = 1759;

    private bool covered;

    protected override string Document => "FortWarWareHouseDlg";

    private static FortWarehouse Store => LegacyKit.Game!.FortWar.Warehouse;

    private OpenQuestion Question => field ??= new();

    private bool Busy => Store.WareDisabled || Question.Open;

    public void Begin()
    {
        Tab = 0;
        // Stores whether the window really opened.
        Store.WareOpen = Show();
    }

    public void Tick()
    {
        KeepAboveBag(Kit.Root, Open);
        if (Open && covered != Busy) Redraw();
    }

    public void Close()
    {
        // The guard keeps a second call from leaving the warehouse and ending the deal again.
        if (!Open) return;
        Hide();
        LegacyKit.Game?.FortWar.WareLeave();
        EndDeal();
    }

    protected override void OnHidden()
    {
        // An open question must not outlive the window.
        Question.Withdraw();
        LegacyKit.Game?.FortWar.Warehouse.WareOpen = false;
    }

    protected override RectNode Build(LegacyLayout layout)
    {
        var win = FrameBesideBag(layout, Close);
        Statics(layout, win, skip: ["FW_MONEY"]);
        Value(layout, win, "FW_MONEY", GameText.Num(Store.WareMoney));
        DrawTabs(layout, win, "FW_WAREHOUSE", Tabs);
        DrawCells(layout, win, $"FW_TABDLG{Tab + 1}", WareTabCells);
        covered = Busy;
        Disabled(win, covered);
        return win;
    }

    /// <summary>
    /// The tabs lie one after another: tab 1, cell 3 is WareStart + WareTabCells + 3. A missing key
    /// gives an empty cell.
    /// </summary>
    protected override ITEMBASE? ItemIn(int cell) => Store.Ware.GetValueOrDefault(WareStart + Tab * WareTabCells + cell);

    protected override void Turn(int tab)
    {
        Tab = tab;
        Redraw();
    }

    protected override void TakeOut(ITEMBASE item)
    {
        var free = Items!.FreeInBag;
        if (Busy) return;
        // A negative number means that the bag has no free place.
        if (free < 0) GameMessages.Line(Txt.BagFull, keep: true);
        else if (Store.MoveToInventory(item, free, toEmpty: true, toInventory: true) == MustAsk)
            Question.Ask(ItemDb.Msg(AskTake), Store.ItemMoveAnswer);
    }
}
