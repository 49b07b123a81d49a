using VQ.Game.Windows;
using VQ.Net;
using static VQ.Net.FortWarehouse;
using static VQ.UiKit.LegacyKit;

namespace VQ.Game.Legacy;

/// <summary>The warehouse of a fort or of the castle: three tabs, from which things are taken into the bag.</summary>
internal sealed class FortStoreWindow(LegacyKit kit) : ItemDialog(kit)
{
    private const int Tabs = 3, BagCells = 80, AskTake = 1759;

    private int tab, iconsSeen;
    private bool covered;

    public override bool HoldsDeal => true;

    protected override string Document => "FortWarWareHouseDlg";

    private static FortWarehouse Store => LegacyKit.Game!.FortWar.Warehouse;

    private OpenQuestion Question => field ??= new();

    private bool Busy => Store.WareDisabled || Question.Open;

    public void Begin()
    {
        tab = 0;
        Store.WareOpen = Show();
    }

    public void Tick()
    {
        Arrange();
        if (Open && (covered != Busy || iconsSeen != ItemIcons.Version)) Redraw();
    }

    public void Close()
    {
        if (!Open) return;
        Hide();
        LegacyKit.Game?.FortWar.WareLeave();
        EndDeal();
    }

    protected override void Hidden()
    {
        Question.Withdraw();
        LegacyKit.Game?.FortWar.Warehouse.WareOpen = false;
    }

    protected override RectNode Build(LegacyLayout layout)
    {
        var win = FrameBesideBag(layout, Close);
        Statics(layout, win, skip: ["FW_MONEY"]);
        Value(layout, win, "FW_MONEY", GameText.Num(Store.WareMoney));
        foreach (var number in Enumerable.Range(0, Tabs))
            Btn(layout, win, $"FW_WAREHOUSE{number + 1}BTN", () => Turn(number))?.Pushed = number == tab;
        if (layout.Control($"FW_TABDLG{tab + 1}") is >= 0 and int grid) DrawCells(layout, win, grid);
        iconsSeen = ItemIcons.Version;
        covered = Busy;
        Disabled(win, covered);
        return win;
    }

    private void DrawCells(LegacyLayout layout, RectNode win, int control)
    {
        var grid = LegacyGrid.Of(layout, control);
        var side = new Vector2(grid.CellW, grid.CellH);
        var back = layout.Get(control, "ICONCELLBGIMAGE");
        layout.Image(back, out _, out var backSize);
        for (var index = 0; index < Math.Min(WareTabCells, grid.Count); index++)
        {
            var at = grid.Cell(index);
            var corner = at - (backSize - side) / 2;
            layout.Picture(win, back, corner.X, corner.Y, "cell back");
            var cell = Ui.Box(Ui.Img(win, $"cell {index}", Color.Clear, raycast: true).Rt, at.X, at.Y, side.X, side.Y);
            if (!Store.Ware.TryGetValue(WareStart + tab * WareTabCells + index, out var item)) continue;
            IconCell(cell, Vector2.Zero, item.wIconIdx, item);
            cell.Add<GuildStoreCell>().Hold(item, win, Kit.Root.Rt, ToInventory);
        }
    }

    private void Turn(int number)
    {
        tab = number;
        Redraw();
    }

    private void ToInventory(ITEMBASE item)
    {
        var free = Enumerable.Range(0, BagCells).FirstOrDefault(position => Items!.At(position) == null, -1);
        if (Busy) return;
        if (free < 0) GuildText.Say(Txt.BagFull);
        else if (Store.MoveToInventory(item, free, toEmpty: true, toInventory: true) == MustAsk)
            Question.Ask(ItemDb.Msg(AskTake), Store.ItemMoveAnswer);
    }
}
