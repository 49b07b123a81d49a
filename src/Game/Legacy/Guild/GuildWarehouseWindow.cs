using VQ.Game.Systems;
using VQ.Game.Windows;
using VQ.Net;
using static VQ.UiKit.LegacyKit;

namespace VQ.Game.Legacy;

/// <summary>One tab of the guild's warehouse and its money, beside the bag.</summary>
internal sealed class GuildWarehouseWindow(LegacyKit kit) : ItemDialog(kit)
{
    private const int Tabs = 2, AskDeposit = 230, AskWithdrawal = 231;

    private int tab, iconVersion;

    public override bool HoldsDeal => true;

    protected override string Document => "GuildWarehouse";

    private static GuildWarehouse Store => LegacyKit.Game!.Guild.Warehouse;

    private int FirstPosition => GuildSession.WarehouseStart + GuildSession.WarehouseCells * tab;

    public void Begin()
    {
        if (Open || LegacyKit.Game == null || !Store.OpenWarehouse(tab)) return;
        Show();
        if (GameSystems.I?.ItemUi is { InventoryOpen: false } bag) bag.ToggleInventory();
    }

    public void Tick()
    {
        Arrange();
        if (iconVersion != ItemIcons.Version) Redraw(); // pictures that came late
    }

    public void Close(bool endDeal)
    {
        if (!Open) return;
        Hide();
        Store.CloseWarehouse();
        if (endDeal) EndDeal();
    }

    protected override RectNode Build(LegacyLayout layout)
    {
        iconVersion = ItemIcons.Version;
        var win = FrameBesideBag(layout, () => Close(endDeal: true));
        Statics(layout, win, skip: ["GDW_MONEY"]);
        Value(layout, win, "GDW_MONEY", GameText.Num(Store.Balance));
        foreach (var number in Enumerable.Range(0, Tabs))
            Btn(layout, win, $"GDW_WAREHOUSE{number + 1}BTN", () => Turn(number))?.Pushed = number == tab;
        Btn(layout, win, "GDW_PUTINMONEYBTN", () => AskMoney(deposit: true));
        Btn(layout, win, "GDW_PUTOUTMONEYBTN", () => AskMoney(deposit: false));
        DrawCells(layout, win, $"GDW_TABDLG{tab + 1}");
        Disabled(win, Store.StorageLocked || Store.StorageMoving);
        // An answer that never comes must not lock the player in.
        win.Find("CMI_CLOSEBTN")?.ToFront();
        return win;
    }

    private void DrawCells(LegacyLayout layout, RectNode win, string id)
    {
        var control = layout.Control(id);
        if (control < 0) return;
        var grid = LegacyGrid.Of(layout, control);
        var side = new Vector2(grid.CellW, grid.CellH);
        var back = layout.Get(control, "ICONCELLBGIMAGE");
        layout.Image(back, out _, out var backSize);
        Cell(id, layout.Point(control).Min, layout.Point(control).Size).Dropped = from => GuildStoreMoves.Put(from, FirstFree());

        for (var index = 0; index < GuildSession.WarehouseCells; index++)
        {
            var position = FirstPosition + index;
            var corner = grid.Cell(index) - (backSize - side) / 2;
            layout.Picture(win, back, corner.X, corner.Y, "cell back");
            var cell = Cell($"cell {index}", grid.Cell(index), side);
            cell.Dropped = from => GuildStoreMoves.Put(from, position);
            if (!Store.Storage.TryGetValue(position, out var item)) continue;
            IconCell(cell.Node, Vector2.Zero, item.wIconIdx, item);
            cell.Hold(item, win, Kit.Root.Rt, GuildStoreMoves.TakeOut);
        }

        GuildStoreCell Cell(string name, Vector2 at, Vector2 size) =>
            Ui.Box(Ui.Img(win, name, Color.Clear, raycast: true).Rt, at.X, at.Y, size.X, size.Y).Add<GuildStoreCell>();
    }

    private int FirstFree() =>
        Enumerable.Range(FirstPosition, GuildSession.WarehouseCells).FirstOrDefault(position => !Store.Storage.ContainsKey(position), -1);

    private void Turn(int number)
    {
        if (Store.StorageLocked || number == tab) return;
        tab = number;
        Store.SwitchWarehouseTab(tab);
    }

    private void AskMoney(bool deposit)
    {
        var game = LegacyKit.Game!;
        var most = Math.Max(1, deposit ? game.World?.Money ?? 0 : Store.Balance);
        GameSystems.I?.ItemUi.AskAmount(ItemDb.Msg(deposit ? AskDeposit : AskWithdrawal), most, 0, Send, null);

        void Send(long amount)
        {
            if (amount > 0 && Open) Store.PutMoney((uint)Math.Min(amount, uint.MaxValue), deposit, game.Npc.Deal);
        }
    }
}
