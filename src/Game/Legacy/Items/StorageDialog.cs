/*
 * Shows the mall storage one tab at a time and moves items between it and the mall bag. OnContents
 * opens the window and switches the bag to its mall side, which Fetch requires before it can place
 * anything. Take puts a bag item in and Fetch brings a stored one out; both do nothing while the
 * item session is busy, and both search with MoveToFirstFree. The field tab decides which cells
 * are drawn and where Take looks for room.
 */
using VQ.Game.Systems;
using VQ.Net;
using static VQ.UiKit.LegacyKit;

namespace VQ.Game.Legacy;

/// <summary>What waits in the mall's storage. A click moves an item to the mall bag, and a click there moves it back.</summary>
internal sealed class StorageDialog(LegacyKit kit) : ItemTaker(kit)
{
    public const string Name = "ItemShop";

    /// <summary>
    /// End is exclusive, so positions run from 240 to 389. Cell i of tab t lies at 240 + 30 * t +
    /// i: the first cell of tab 1 is 270.
    /// </summary>
    private const int Start = 240, End = 390, Tabs = 3, TabCells = 30, BagPageCells = 40;
    private const int PresentWaits = 733, InUse = 748, MustStay = 2657, TabFull = 2348, BagFull = 2632;

    private int tab;

    public override bool HoldsDeal => true;

    public static int Count => Enumerable.Range(Start, End - Start).Count(pos => Items?.At(pos) != null);

    protected override string Document => Name;

    public static void TellOfPresent(Action? open) => GameMessages.Box(ItemDb.Msg(PresentWaits), open);

    public void OnContents(bool present)
    {
        Show();
        if (GameSystems.I?.ItemUi is not { } bag) return;
        if (!bag.InventoryOpen) bag.ToggleInventory();
        bag.MallBag = true;
        if (present) TellOfPresent(LegacyNote.OpenPresent);
    }

    public void ShowTab(int number)
    {
        tab = number;
        Show();
    }

    public override bool HoldsItem => false;

    public override bool Takes(int pos) => Open && ItemTable.Of(pos) == ItemTable.ShopInven && Items?.At(pos) != null;

    public override bool Holds(ITEMBASE item) => false;

    /// <summary>
    /// Only the open tab is searched, so TabFull can be said while another tab still has room.
    /// </summary>
    protected override void Take(ITEMBASE item)
    {
        if (Items is not { Busy: false } items) return;
        if (items.ActiveCopy(item)) Say(InUse);
        else if (item.ItemStatic == ITEMBASE.StaticWhole) Say(MustStay);
        else if (!MoveToFirstFree(items, item, Start + TabCells * tab, TabCells)) Say(TabFull);
    }

    protected override RectNode Build(LegacyLayout layout)
    {
        var win = FrameBesideBag(layout, Close, centred: true);
        Statics(layout, win);
        // Looping over a range gives each handler its own number; a for variable would be shared,
        // and every button would open the same tab.
        foreach (var number in Enumerable.Range(0, Tabs))
            if (Btn(layout, win, $"ITMALL_BTN{number + 1}", () => ShowTab(number)) is { } button) button.Pushed = number == tab;
        var grid = LegacyGrid.Of(layout, layout.Control($"ITMALL_GRID{tab + 1}"));
        for (var i = 0; i < TabCells; i++)
            if (Items?.At(Start + TabCells * tab + i) is { } item) IconCell(win, grid.Cell(i), item.InfoIdx, item, () => Fetch(item));
        return win;
    }

    private static void Fetch(ITEMBASE item)
    {
        if (Items is not { Busy: false } items) return;
        var moved = GameSystems.I?.ItemUi is { InventoryOpen: true, MallBag: true, MallPage: { } page }
            && MoveToFirstFree(items, item, ItemTable.ShopInvenStart + BagPageCells * page, BagPageCells);
        if (!moved) Say(BagFull);
    }

    private static bool MoveToFirstFree(ItemSession items, ITEMBASE item, int first, int cells)
    {
        // The default of -1 marks a full range, since 0 could be mistaken for a position.
        var free = Enumerable.Range(first, cells).FirstOrDefault(pos => items.At(pos) == null, -1);
        if (free >= 0) items.Move(item.Position, free);
        return free >= 0;
    }

    private void Close()
    {
        Hide();
        EndDeal();
    }
}
