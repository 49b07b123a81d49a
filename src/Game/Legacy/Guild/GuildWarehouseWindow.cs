/*
 * Shows one page of stored items at a time and turns drops, double clicks and money buttons into
 * calls to the session's warehouse or to GuildStoreMoves. Begin shows the window only if
 * OpenWarehouse agrees, and Close tells the warehouse. Cells are numbered from 0 within a tab,
 * while the store uses positions that run on across the tabs, so FirstPosition is added wherever
 * the two meet.
 */
using VQ.Game.Systems;
using VQ.Net;
using static VQ.UiKit.LegacyKit;

namespace VQ.Game.Legacy;

/// <summary>One tab of the guild's warehouse and its money, beside the bag.</summary>
internal sealed class GuildWarehouseWindow(LegacyKit kit) : StoreDialog(kit), IBagTaker
{
    private const int Tabs = 2, AskDeposit = 230, AskWithdrawal = 231;

    public bool HoldsItem => false;

    protected override string Document => "GuildWarehouse";

    private static GuildWarehouse Store => LegacyKit.Game!.Guild.Warehouse;

    private string Cells => $"GDW_TABDLG{Tab + 1}";

    /// <summary>
    /// Tab counts from 0, so cell 3 of tab 1 is at WarehouseStart + WarehouseCells + 3.
    /// </summary>
    private int FirstPosition => GuildSession.WarehouseStart + GuildSession.WarehouseCells * Tab;

    public bool Takes(int pos) => Open && ItemTable.Of(pos) == ItemTable.Inventory;

    public void Take(int pos)
    {
        var free = FirstFree();
        // Elsewhere a double click wears or uses the item, so it must not give one away for good.
        if (GuildStoreMoves.OnlyGives) GameMessages.Line("ศิษย์นำของออกจากคลังกิลด์ไม่ได้ ถ้าต้องการฝาก ให้ลากไอเทมไปวางในคลัง");
        else if (free < 0) GameMessages.Line(Txt.StorePageFull);
        else GuildStoreMoves.Put(pos, free);
    }

    public void Begin()
    {
        if (Open || LegacyKit.Game == null || !Store.OpenWarehouse(Tab)) return;
        Show();
        if (GameSystems.I?.ItemUi is { InventoryOpen: false } bag) bag.ToggleInventory();
    }

    /// <summary>
    /// The frame's close action passes true; the session's own events pass false, which closes the
    /// window without ending the NPC deal here.
    /// </summary>
    public void Close(bool endDeal)
    {
        if (!Open) return;
        Hide();
        Store.CloseWarehouse();
        if (endDeal) EndDeal();
    }

    protected override RectNode Build(LegacyLayout layout)
    {
        var win = FrameBesideBag(layout, () => Close(endDeal: true));
        Statics(layout, win, skip: ["GDW_MONEY"]);
        Value(layout, win, "GDW_MONEY", GameText.Num(Store.Balance));
        DrawTabs(layout, win, "GDW_WAREHOUSE", Tabs);
        Btn(layout, win, "GDW_PUTINMONEYBTN", () => AskMoney(deposit: true));
        Btn(layout, win, "GDW_PUTOUTMONEYBTN", () => AskMoney(deposit: false));
        // Laid down before the cells, so that they lie on top of it and receive their own drops.
        DropArea(layout, win, Cells);
        DrawCells(layout, win, Cells, GuildSession.WarehouseCells);
        Disabled(win, Store.StorageLocked || Store.StorageMoving);
        // An answer that never comes must not lock the player in.
        win.Find("CMI_CLOSEBTN")?.ToFront();
        return win;
    }

    protected override ITEMBASE? ItemIn(int cell) => Store.Storage.GetValueOrDefault(FirstPosition + cell);

    protected override void TakeOut(ITEMBASE item) => GuildStoreMoves.TakeOut(item);

    protected override Action<int> PutInto(int cell) => from => GuildStoreMoves.Put(from, FirstPosition + cell);

    protected override void Turn(int tab)
    {
        if (Store.StorageLocked || tab == Tab) return;
        Tab = tab;
        Store.SwitchWarehouseTab(tab);
    }

    /// <summary>What is dropped beside the cells goes into the first free one.</summary>
    private void DropArea(LegacyLayout layout, Node win, string control)
    {
        var place = layout.Point(layout.Control(control));
        var area = Ui.Img(win, "drop area", Color.Clear, raycast: true).Rt;
        // FirstFree runs at the moment of the drop, so it sees items stored since the window was
        // built.
        Ui.Box(area, place.X, place.Y, place.Width, place.Height).Add<StoreCell>().Dropped = from => GuildStoreMoves.Put(from, FirstFree());
    }

    /// <summary>
    /// Searches the current tab alone; -1 marks a full page, since the usual default of 0 could be
    /// read as a position.
    /// </summary>
    private int FirstFree() =>
        Enumerable.Range(FirstPosition, GuildSession.WarehouseCells).FirstOrDefault(position => !Store.Storage.ContainsKey(position), -1);

    private void AskMoney(bool deposit)
    {
        var game = LegacyKit.Game!;
        var most = Math.Max(1, deposit ? game.World?.Money ?? 0 : Store.Balance);
        GameSystems.I?.ItemUi.AskAmount(ItemDb.Msg(deposit ? AskDeposit : AskWithdrawal), most, 0, Send, null);

        void Send(long amount)
        {
            // The window may have closed while the amount was being typed. The cap comes before
            // the cast because 4,294,967,296 would otherwise wrap to 0.
            if (amount > 0 && Open) Store.PutMoney((uint)Math.Min(amount, uint.MaxValue), deposit, game.Npc.Deal);
        }
    }
}
