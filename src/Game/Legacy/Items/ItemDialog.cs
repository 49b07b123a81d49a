using VQ.Game.Systems;
using VQ.Game.Windows;
using VQ.Net;

namespace VQ.Game.Legacy;

/// <summary>What the item dialogs share: the session, their lines in the chat, and cells that show an item.</summary>
internal abstract class ItemDialog(LegacyKit kit) : LegacyWindow(kit)
{
    /// <summary>The share of an upright screen's height that is above the bag's cells. These dialogs stay within it.</summary>
    public const float AboveCells = 0.38f;

    /// <summary>The position of items that exist only in test runs. No real item has it.</summary>
    protected const int TestPosition = 9999;

    private const float CellSide = 40;
    private const float BagsWidth = 490; // the bag with the mall bag beside it, in pixels of a dialog
    private const float WidestHalf = 240; // pixels of a dialog
    private const float UprightEdge = 4;

    protected static ItemSession? Items => LegacyKit.Game?.Items;

    /// <summary>The open bag fills an upright screen. What is used beside it comes to the front with it.</summary>
    /// <param name="open">Whether such a window is open on this root.</param>
    public static void KeepAboveBag(Ui.Root root, bool open = true)
    {
        if (open && root.Portrait && GameSystems.I is { ItemUi: { InventoryOpen: true } bag, Shop.MallOpen: false }
            && bag.Root.Canvas.LiesAbove(root.Canvas)) root.Canvas.ToFront();
    }

    protected static void Say(int message) => GameMessages.Line(ItemDb.Msg(message));

    protected static ITEMBASE TestTool(int index) => new() { InfoIdx = (ushort)index, Position = TestPosition };

    /// <summary>The item hasn't been used up, thrown away or replaced. Its record is updated when it is moved.</summary>
    protected static bool StillThere(ITEMBASE item) => Items?.At(item.Position)?.Id == item.Id;

    protected static bool IsInBag(ITEMBASE item) => ItemTable.Of(item.Position) is ItemTable.Inventory or ItemTable.ShopInven;

    /// <summary>For a dialog that an NPC opened: ends the deal, so that the hero can walk, unless the talk is open again.</summary>
    protected static void EndDeal()
    {
        if (GameSystems.I is { Talk.TalkOpen: false }) LegacyKit.Game?.Npc.EndDeal();
    }

    /// <summary>Only the item's picture, in a control's place.</summary>
    protected static void Slot(LegacyLayout layout, Node win, string id, ITEMBASE? item)
    {
        var node = layout.Control(id);
        if (node < 0) return;
        var place = layout.Point(node);
        var shown = item != null ? ItemPicture.Of(win, "slot item", item.InfoIdx) : Ui.Img(win, "empty slot", Color.Clear, raycast: true);
        Ui.Box(shown.Rt, place.X, place.Y, CellSide, CellSide);
        if (item == null) shown.Rt.Add<LegacyKit.Click>().OnClick = _ => GameSystems.I?.Bag.Takers.AskForItem();
    }

    /// <summary>The frame of a dialog that is used while the bag is open: it leaves the bag's cells free.</summary>
    /// <param name="centred">Puts the dialog in the middle of the screen, whatever its document says.</param>
    /// <param name="left">Width to leave free for another dialog on its left, in pixels.</param>
    /// <param name="right">Width to leave free for another dialog between this one and the bag, in pixels.</param>
    protected RectNode FrameBesideBag(LegacyLayout layout, Action? close = null, bool centred = false, float left = 0, float right = 0)
    {
        var win = FrameLeftOfBag(layout, close, centred, left, right);
        win.Get<WindowMover>()?.TakesClicks = true;
        return win;
    }

    private RectNode FrameLeftOfBag(LegacyLayout layout, Action? close, bool centred, float left, float right)
    {
        var place = layout.Point(0);
        if (!Kit.Root.Portrait)
            return Kit.FrameAt(layout, Document, close, centred ? LegacyKit.Centred(layout) : place.Min, BagsWidth + right, left);
        // Half the screen's width, but a wide one takes more: its texts would be too small.
        var room = new Vector2(Kit.Root.Width - 2 * UprightEdge, Kit.Root.Height * AboveCells);
        var scale = Kit.Root.Width / 2 / Math.Min(place.Width, WidestHalf);
        scale = Math.Min(scale, Math.Min(room.X / (left + place.Width + right), room.Y / place.Height));
        return Kit.FrameOnRoot(layout, Document, close, new Vector2(UprightEdge + left * scale, UprightEdge), scale);
    }

    /// <summary>An owned item, if there is one, in a control's place.</summary>
    protected void IconCell(LegacyLayout layout, Node win, string id, ITEMBASE? item)
    {
        var place = layout.Point(layout.Control(id));
        if (item != null) IconCell(win, place.Min, item.InfoIdx, item);
    }

    /// <summary>An item's picture with its count and its tooltip.</summary>
    /// <param name="own">Null for an item that the hero doesn't have.</param>
    protected RectNode IconCell(Node win, Vector2 at, int index, ITEMBASE? own = null, Action? click = null)
    {
        var cell = Ui.Box(Ui.Img(win, "icon " + index, Color.Clear, raycast: true).Rt, at.X, at.Y, CellSide, CellSide);
        Ui.Stretch(ItemPicture.Of(cell, "icon", index).Rt);
        var pieces = own == null ? 1 : ItemRules.Pieces(own);
        if (pieces > 1)
            LegacyLayout.Label(cell, $"{pieces}", 0, 26, 38, 14, Color.White, LegacyAlign.Right).Align = TextAlign.MiddleRight;
        var tip = cell.Add<TipCell>();
        tip.TipParent = Kit.Root.Rt;
        tip.Tip = () => ItemTooltip.Build(index, own, Items, GameSystems.I?.Bag.Window.Facts);
        if (click != null) cell.Add<LegacyKit.Click>().OnClick = _ => click();
        return cell;
    }

    /// <summary>One cell of a control that has several: its background, and the item if there is one.</summary>
    protected void GridCell(LegacyLayout layout, Node win, int control, Rect cell, ITEMBASE? item)
    {
        var back = layout.Get(control, "ICONCELLBGIMAGE");
        if (layout.Image(back, out _, out var size))
            layout.Picture(win, back, cell.Center.X - size.X / 2, cell.Center.Y - size.Y / 2, "cell back");
        if (item == null) return;
        var shown = Ui.Img(win, $"item {item.Position}", Color.Clear, raycast: true).Rt;
        StallCells.Fill(Ui.Box(shown, cell.X, cell.Y, cell.Width, cell.Height), item, Kit.Root.Rt);
    }
}
