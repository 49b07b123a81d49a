/*
 * Drives the bag with simulated mouse, touch and key input and checks which item events come out.
 * The base class opens a bag with items at 0 to 3 and collects the events in Heard; each test
 * feeds input, runs frames so that the window sees it, and compares the strings. PickUp starts the
 * mouse drags and leaves the button down, so its caller has to end the drag.
 */
namespace VQ.Game.Tests;

public sealed class BagTests : ItemWindowTest
{
    /// <summary>
    /// A point over no window, where a dropped item counts as thrown away.
    /// </summary>
    private static readonly Vector2 world = new(300, 400);

    /// <summary>
    /// With 10 frames between them the clicks make one use and leave nothing selected; with 20 the
    /// second is a fresh click, which leaves cell 1 selected and reports nothing.
    /// </summary>
    [Theory]
    [InlineData(10, "OnItemActivate(1)", -1)]
    [InlineData(20, "", 1)]
    public void Two_clicks_use_an_item_only_when_they_are_quick(int framesBetween, string heard, int selected)
    {
        Click(Cell(1));
        Frames(framesBetween);
        Click(Cell(1));
        Assert.Equal((heard, selected), (string.Concat(Heard), Items.Selected));
    }

    [Fact]
    public void A_second_click_after_the_trade_has_ended_does_not_use_the_item()
    {
        // The recorder returns Meaning as the action key, so the two quick clicks here fall on the
        // same cell but under different meanings and must not be paired.
        Events.Meaning = "offer";
        Click(Cell(1));
        Events.Meaning = "drink";
        Click(Cell(1));
        Assert.Empty(Heard);
    }

    [Fact]
    public void The_bag_hears_clicks_and_drags_while_the_server_owes_an_answer()
    {
        var model = Model();
        model.Busy = true;
        Items.Refresh(model);
        Click(Cell(1));
        Click(Cell(1));
        PickUp(0);
        // The drag began with another id in this slot, so the drop on cell 9 must not move the
        // newcomer. Only the two clicks before it are heard.
        model.Slots[0].Id = 77; // the answer has put another item there
        Items.Refresh(model);
        Input.FeedMouse(Cell(9).ScreenRect.Center);
        Frames();
        Release();
        Assert.Equal(["OnItemActivate(1)"], Heard);
    }

    [Fact]
    public void A_tooltip_button_works_while_a_cooldown_sends_new_models()
    {
        Click(Cell(0));
        Press(Part("use"));
        // The model arrives between press and release. If the refresh replaced the button, the
        // release would find nothing pressed and the click would be lost.
        Items.Refresh(Model(cooldown: 0.5f));
        Release();
        Assert.Equal(["OnItemActivate(0)"], Heard);
    }

    [Fact]
    public void A_tooltip_with_more_lines_than_fit_keeps_its_buttons_on_the_screen()
    {
        Click(Cell(3));
        // The recorder gives the item at 3 sixty lines. The upper bound is the screen height less
        // the tooltip's own, so both of its edges have to be on the screen.
        Assert.InRange(Part("tooltip").ScreenRect.Y, 0, Screen.Height - Part("tooltip").ScreenRect.Height);
        Click(Part("บวก"));
        Assert.Equal(["OnItemMix(3)"], Heard);
    }

    /// <summary>
    /// A null target stands for the open world, the one place that discards. The item's own cell
    /// and the balance swallow the drop without a report.
    /// </summary>
    [Theory]
    [InlineData("cell 9", false, "OnItemMove(0, 9, False)")]
    [InlineData("cell 9", true, "OnItemMove(0, 9, True)")]
    [InlineData("cell 0", false, "")]
    [InlineData("balance", false, "")]
    [InlineData("window shop", false, "OnItemMove(0, 23999, False)")]
    [InlineData(null, false, "OnItemDiscard(0)")]
    public void The_target_of_a_drag_decides_the_action(string? over, bool alt, string heard)
    {
        var model = Model();
        model.Shop = new ShopView { Title = "shop", Tabs = [0] };
        Items.Refresh(model);
        PickUp(0);
        Input.FeedKey(Key.LeftAlt, alt);
        var place = over == null ? default : Part(over).ScreenRect;
        // Aims 12 units inside the target's Y edge, not at its centre.
        Input.FeedMouse(over == null ? world : new Vector2(place.Center.X, place.Y + 12));
        Frames();
        Release();
        Assert.Equal((heard, UiDrag.None), (string.Concat(Heard), UiDrag.Kind));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_drag_that_is_cut_short_throws_nothing_away(bool byResize)
    {
        PickUp(0);
        if (byResize) Resize(1400, 800);
        else UiEvents.Cancel();
        // The drag is already over, so this release must not count as a drop on the world, which
        // would discard the item.
        Release();
        Assert.Empty(Heard);
        Assert.Equal(UiDrag.None, UiDrag.Kind);
        // Hovering has to work again, which shows that no trace of the drag still holds back the
        // tooltip.
        Point(Cell(1));
        Assert.True(Items.TooltipShown);
    }

    [Fact]
    public void A_finger_moves_an_item_by_two_taps()
    {
        foreach (var pos in (int[])[0, 9])
        {
            foreach (var phase in (TouchPhase[])[TouchPhase.Began, TouchPhase.Ended])
            {
                // Runs before each phase, so that a touch's begin and end fall into different
                // frames; the call after the loops handles the last end.
                Frames();
                Input.FeedTouch(0, phase, Cell(pos).ScreenRect.Center);
            }
        }
        Frames();
        Assert.Equal(["OnItemMove(0, 9, False)"], Heard);
    }

    [Theory]
    [InlineData(10, -1, 2)]
    [InlineData(30, 2, -1)]
    public void A_finger_that_rests_on_an_item_opens_its_menu(int frames, int menuOf, int selected)
    {
        var asked = -1;
        // Notes the cell and returns true for any real position, which tells the window that a
        // menu was opened. After 10 frames it hasn't been asked and the tap selects cell 2; after
        // 30 it has, and nothing is selected.
        Items.RightMenu = (pos, _) => (asked = pos) >= 0;
        Input.FeedTouch(0, TouchPhase.Began, Cell(2).ScreenRect.Center);
        Frames(frames);
        Input.FeedTouch(0, TouchPhase.Ended, Cell(2).ScreenRect.Center);
        Frames();
        Assert.Equal((menuOf, selected), (asked, Items.Selected));
        Assert.Empty(Heard);
    }

    [Fact]
    public void Escape_drops_the_selection_first_and_then_closes_the_bag()
    {
        Items.Selected = 2;
        Tap(Key.Escape);
        Assert.Equal((-1, true), (Items.Selected, Items.InventoryOpen));
        Tap(Key.Escape);
        Assert.Equal(["OnInventoryClosed()"], Heard);
    }

    [Fact]
    public void A_warehouse_opens_the_bag_and_keeps_the_sheet_shut()
    {
        Items.Selected = 0;
        Items.ToggleEquipment();
        // The bag was open, so the sheet has taken its place and the selection went with it.
        Assert.Equal((false, true, -1), (Items.InventoryOpen, Items.EquipmentOpen, Items.Selected));
        Items.Refresh(new ItemWindowModel { Store = new StoreView { Pages = 2, Page = 1 } });
        Items.ToggleEquipment();
        Assert.Equal((true, false), (Items.InventoryOpen, Items.EquipmentOpen));
        Assert.True(Has(Boot.Root!, "cell 149"));
    }

    [Fact]
    public void Marks_follow_control_and_shift_and_end_with_a_plain_click_or_a_logout()
    {
        Assert.False(Items.TestBagClick(1, 0));
        Assert.True(Items.TestBagClick(3, 2));
        Items.TestBagClick(2, 1);
        // This is what remains when the second call marks 1 to 3 and the third takes 2 out again.
        Assert.Equal([1, 3], Items.BagLocked);
        Click(Cell(0));
        Assert.Empty(Items.BagLocked);

        Items.BagLockAll();
        // All four items are marked, yet BagHasSelection is false, so it can't be read as
        // "something is marked".
        Assert.Equal((4, false), (Items.BagLocked.Count, Items.BagHasSelection));
        Items.Show(false);
        Assert.Empty(Items.BagLocked);
    }

    [Fact]
    public void A_mark_belongs_to_its_item_and_ends_with_the_bag()
    {
        Items.BagLockAll();
        var tidied = Model();
        // A new id in slot 1 and an empty slot 3 both end their marks; 0 and 2 are unchanged and
        // keep theirs.
        tidied.Slots[1].Id = 77;
        tidied.Slots.Remove(3);
        Items.Refresh(tidied);
        Assert.Equal([0, 2], Items.BagLocked);
        // The old items are back in 1 and 3, but a mark once lost doesn't return with them.
        Items.Refresh(Model());
        Assert.Equal([0, 2], Items.BagLocked);

        Items.ToggleInventory();
        Assert.Empty(Items.BagLocked);
    }

    /// <summary>
    /// Presses on a cell and moves off it, which turns the press into a drag. The check at the end
    /// makes a test fail here if no drag began.
    /// </summary>
    private void PickUp(int pos)
    {
        Press(Cell(pos));
        Input.FeedMouse(world);
        Frames();
        Assert.Equal((UiDrag.Item, pos), (UiDrag.Kind, UiDrag.Pos));
    }
}
