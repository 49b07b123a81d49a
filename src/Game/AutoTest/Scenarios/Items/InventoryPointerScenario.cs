/*
 * Works the bag with the pointer and compares each step with the items and with
 * Bag.Counters.MoveRequests. Play opens the windows in both orders, tests the tooltip on the
 * weapon's cell, and then tells clicks from drags: three selections must send no move, and two
 * drags must send exactly two. The positions are fixed, so the drags depend on each other, the
 * second starting where the first has put the weapon.
 */
using System.Collections;
using VQ.Game.Windows;

namespace VQ.Game.AutoTests;

/// <summary>The pointer on the bag: the tooltip follows it, clicks only select, and drags move and swap.</summary>
[Plays("inventoryui")]
internal sealed class InventoryPointerScenario : ItemScenario
{
    private const int Weapon = 4, Other = 3, Empty = 19, Worn = 81; // positions

    protected override IEnumerator Play()
    {
        yield return EnterForSystems();
        yield return OpenInBothOrders();
        yield return HoverOver(BagCell(Weapon).Get<ItemCell>()!);

        var requests = Bag.Counters.MoveRequests;
        // The ids are kept from before the drags, because afterwards the positions hold other
        // items. An empty position gives null.
        uint? weapon = IdAt(Weapon), displaced = IdAt(Other);
        foreach (var position in (int[])[Weapon, Other, Empty]) yield return Select(position);
        Check(Bag.Counters.MoveRequests == requests && IdAt(Weapon) == weapon, "mouse selection moved inventory");

        yield return Hand.Drag(BagCell(Weapon), BagCell(Empty));
        yield return Wait(() => IdAt(Empty) == weapon && IdAt(Weapon) == null, 5, "drag into empty slot acknowledged");
        // The weapon goes from 19 to 3, and the item that lay at 3 must come back to 19. Waiting
        // for the first drag keeps this one from picking up an empty cell.
        yield return Hand.Drag(BagCell(Empty), BagCell(Other));
        yield return Wait(() => IdAt(Other) == weapon && IdAt(Empty) == displaced, 5, "intentional drag-swap acknowledged");

        Check(Bag.Counters.MoveRequests == requests + 2, "drag request count");
        Metric("equipment_views_in_each_order", 2);
        Metric("mouse_click_move_requests", 0);
        Metric("acknowledged_drag_moves", Bag.Counters.MoveRequests - requests);
    }

    // Each of the two closes the other. The bag stays open.
    private static IEnumerator OpenInBothOrders()
    {
        ItemUi.ToggleInventory();
        ItemUi.ToggleEquipment();
        yield return Wait(() => ItemUi.EquipmentOpen && ShowsWornWeapon(), 12, "the character sheet shows the equipped weapon");
        ItemUi.ToggleEquipment();
        ItemUi.ToggleEquipment();
        ItemUi.ToggleInventory();
        yield return Wait(() => ItemUi.InventoryOpen && ShowsWornWeapon(), 5, "the equipped icon after reversing window order");
        yield return Pause(0.3f);
    }

    /// <summary>
    /// Tests that the tooltip appears, moves with the pointer and stays on the screen, in that
    /// order, since the later steps read the rectangle of a tooltip already shown.
    /// </summary>
    private IEnumerator HoverOver(ItemCell cell)
    {
        var middle = Hand.ScreenOf(cell.Node);
        yield return Hand.Hover(middle);
        Check(Tooltip != null, "no hover tooltip");
        var before = Tooltip.ScreenRect.Center;
        yield return Hand.Hover(middle + new Vector2(6, 3));
        Check(Vector2.Distance(before, Tooltip.ScreenRect.Center) >= 1, "hover tooltip did not follow pointer");

        // No real pointer is over the cell and in a corner at once.
        foreach (var corner in (Vector2[])[Vector2.One, new(Screen.Width - 1, Screen.Height - 1)])
        {
            cell.PointerMove(PointerEvent.At(corner));
            var tip = Tooltip.ScreenRect;
            // Allows one pixel beyond each edge, so that rounding does not fail the check.
            Check(tip.X >= -1 && tip.Y >= -1 && tip.Right <= Screen.Width + 1 && tip.Top <= Screen.Height + 1,
                "tooltip outside viewport");
        }
    }

    private IEnumerator Select(int position)
    {
        var cell = BagCell(position).Get<ItemCell>()!;
        // The topmost node under the cell's middle must lead to this very cell, or the click below
        // would test something else.
        Check(UiEvents.Handler<ItemCell>(Hand.TopAt(Hand.ScreenOf(cell.Node))) == cell.Node, $"item raycast missed {position}");
        yield return Hand.Click(cell.Node);
        // A click on an empty position selects nothing, so position 19 must give -1, while 4 and 3
        // give themselves.
        Check(ItemUi.Selected == (IdAt(position) == null ? -1 : position), $"selection {position}");
    }

    private static RectNode? Tooltip => Find("Items/tip/tooltip") as RectNode;

    private static uint? IdAt(int position) => Items.At(position)?.Id;

    /// <summary>
    /// Gives false until exactly one cell for the worn position is found, its picture is loaded,
    /// and the visible icon shows that same picture. That lets it serve as a condition to wait for.
    /// </summary>
    private static bool ShowsWornWeapon() =>
        ItemCells(Worn) is [var cell]
        && ItemIcons.ForItem(Items.At(Worn)!.InfoIdx) is { } picture
        && cell.Node.Find("icon")?.Get<Image>() is { Enabled: true, Node.ActiveInHierarchy: true } icon
        && icon.Sprite == picture;
}
