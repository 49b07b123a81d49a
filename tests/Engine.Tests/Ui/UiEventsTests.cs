/*
 * Checks how mouse, wheel and touch input becomes clicks, drags and scrolling, and which presses
 * are left to the world behind the pages. Tests build windows from Plate, a plain quad that can be
 * hit, and PlateButton, then feed input and run frames. Press, Move and Release do both for the
 * mouse, and Press leaves the button down until Release. Buttons and Movers write to the shared
 * log, whose order is the order of events, while Counter keeps numbers. UiEvents.PressTaken tells
 * whether a press was meant for the pages.
 */
using System.Numerics;

namespace VQ.Engine.Tests;

public sealed class UiEventsTests : SceneTest
{
    /// <summary>
    /// Static, so that the nested components can write to it without knowing the test. It outlives
    /// a test, which is why the constructor clears it.
    /// </summary>
    private static readonly List<string> log = [];

    public UiEventsTests() => log.Clear();

    private sealed class Plate : Graphic
    {
        protected override void Build(UiMesh mesh) => mesh.AddQuad(Rt.Rect, default, Color.Packed);
    }

    private sealed class Mover : Component, IBeginDrag, IDrag, IEndDrag, IDrop
    {
        public void BeginDrag(PointerEvent e) => log.Add("begin");
        public void Drag(PointerEvent e) => log.Add("drag");
        public void EndDrag(PointerEvent e) => log.Add(e.Cancelled ? "cancelled" : "end");
        public void Drop(PointerEvent e) => log.Add("drop on " + Node.Name);
    }

    /// <summary>
    /// The log entry is the first listener of Clicked. What a test adds runs after it, so a click
    /// is already logged when its window is destroyed.
    /// </summary>
    private static Button PlateButton(RectNode parent, string name, float x, float y, float w, float h)
    {
        var node = Box(parent, name, x, y, w, h);
        node.Add<Plate>();
        var button = node.Add<Button>();
        button.Clicked += () => log.Add("click " + name);
        return button;
    }

    /// <summary>
    /// Tests count y from the top like the boxes do, but input counts from the bottom of a screen
    /// 720 high.
    /// </summary>
    private void Press(float x, float y)
    {
        Input.FeedMouse(new Vector2(x, 720 - y));
        Input.FeedButton(0, true);
        Frames();
    }

    private void Move(float x, float y)
    {
        Input.FeedMouse(new Vector2(x, 720 - y));
        Frames();
    }

    private void Release()
    {
        Input.FeedButton(0, false);
        Frames();
    }

    [Fact]
    public void A_click_presses_what_lies_on_top_and_may_destroy_its_own_window()
    {
        var window = Box(Page(), "window", 0, 0, 400, 300);
        PlateButton(window, "below", 0, 0, 200, 100);
        PlateButton(window, "above", 0, 0, 100, 100).Clicked += window.Destroy;
        Press(50, 50);
        Release();
        Assert.Equal(["click above"], log);
        Assert.False(window.Alive);
        Assert.Null(UiEvents.HitTest(new Vector2(150, 720 - 50)));
    }

    [Fact]
    public void A_click_where_a_window_was_a_moment_ago_is_not_meant_for_the_world()
    {
        var window = Box(Page(), "window", 0, 0, 400, 300);
        PlateButton(window, "close", 0, 0, 100, 100).Clicked += window.Destroy;
        // The first press closes the window. The second comes a frame later at the same place,
        // hits nothing and is still taken, as part of a hasty double click. The third is as quick
        // but 40 pixels away, and the fourth is in place but 20 frames late, so both belong to the
        // world.
        foreach (var (x, pause, taken) in ((float, int, bool)[])[(50, 1, true), (50, 1, true), (90, 1, false), (50, 20, false)])
        {
            Frames(pause);
            Press(x, 50);
            Assert.Equal(taken, UiEvents.PressTaken);
            Release();
        }
    }

    [Fact]
    public void The_second_click_of_a_double_click_leaves_the_keyboard_to_the_field_that_the_first_has_opened()
    {
        var page = Page();
        var field = Box(page, "field", 200, 0, 100, 30).Add<TextField>();
        PlateButton(page, "write", 0, 0, 100, 100).Clicked += () =>
        {
            // The click is logged before this runs, so the count is 1 at the first click only. The
            // second one does not ask for the focus again and must not take it away either.
            if (log.Count == 1) field.Focus();
        };
        PlateButton(page, "other", 0, 200, 100, 100);
        foreach (var (y, writes) in ((float, bool)[])[(50, true), (50, true), (250, false)])
        {
            Press(50, y);
            Release();
            Assert.Equal(writes, field.HasFocus);
        }
        Assert.Equal(["click write", "click write", "click other"], log);
    }

    [Fact]
    public void The_second_tap_on_a_button_that_closes_its_window_reaches_nothing_beneath()
    {
        PlateButton(Page(), "beneath", 0, 0, 100, 100);
        var window = Page();
        PlateButton(window, "close", 0, 0, 100, 100).Clicked += window.Destroy;
        // The first tap closes the upper page, and the second follows at once and is swallowed.
        // After 30 frames a tap counts again and reaches the button beneath.
        foreach (var pause in (int[])[1, 1, 30])
        {
            Frames(pause);
            Input.FeedTouch(1, TouchPhase.Began, new Vector2(50 + pause, 670));
            Frames();
            Input.FeedTouch(1, TouchPhase.Ended, new Vector2(50 + pause, 670));
            Frames();
        }
        Assert.Equal(["click close", "click beneath"], log);
    }

    [Fact]
    public void A_click_close_to_the_edge_of_an_open_window_is_meant_for_the_world()
    {
        PlateButton(Page(), "button", 0, 0, 100, 100);
        // The pointer has just been over the button, and the press misses it by 3 pixels. With
        // nothing closed, being close is not enough for the press to be taken.
        Move(98, 50);
        Press(103, 50);
        Assert.False(UiEvents.PressTaken);
    }

    [Fact]
    public void A_click_where_something_has_just_moved_on_is_meant_for_the_world()
    {
        var title = Box(Page(), "title", 0, 0, 100, 100);
        title.Add<Plate>();
        Move(50, 50);
        title.Anchored += new Vector2(300, 0);
        Frames();
        Press(50, 50);
        Assert.False(UiEvents.PressTaken);
    }

    [Fact]
    public void A_click_right_after_a_key_has_closed_the_window_is_meant_for_the_world()
    {
        var window = Box(Page(), "window", 0, 0, 400, 300);
        PlateButton(window, "button", 0, 0, 100, 100);
        Move(50, 50);
        // A key has come since the pointer last did anything, so the window did not vanish under a
        // click, and the next press is a fresh one.
        Input.FeedKey(Key.Escape, true);
        Frames();
        window.Destroy();
        Frames();
        Press(50, 50);
        Assert.False(UiEvents.PressTaken);
    }

    [Fact]
    public void Leaving_the_button_cancels_the_click_and_a_higher_canvas_covers_it()
    {
        PlateButton(Page(), "button", 0, 0, 100, 100);
        Press(50, 50);
        Move(300, 50);
        Release();
        Assert.Empty(log);
        Box(Page(order: 5), "cover", 0, 0, 1280, 720).Add<Plate>();
        Press(50, 50);
        Release();
        Assert.Empty(log);
    }

    [Fact]
    public void A_drag_that_begins_on_a_button_moves_the_window_around_it()
    {
        var page = Page();
        var window = Box(page, "window", 0, 0, 400, 300);
        window.Add<Mover>();
        PlateButton(window, "button", 0, 0, 100, 100);
        var slot = Box(page, "slot", 600, 0, 100, 100);
        slot.Add<Plate>();
        slot.Add<Mover>();
        Press(50, 50);
        // 5 pixels are still no drag. Further out it begins, and as the button does not handle
        // drags, the Mover on the window around it does. The slot hears of the drop before the
        // window hears of the end, and the button gets no click.
        Move(55, 50);
        Assert.Empty(log);
        Move(650, 50);
        Release();
        Assert.Equal(["begin", "drag", "drop on slot", "end"], log);
    }

    [Fact]
    public void Locked_groups_and_switched_off_buttons_stay_silent()
    {
        var window = Box(Page(), "window", 0, 0, 400, 300);
        var group = window.Add<Group>();
        var button = PlateButton(window, "button", 0, 0, 100, 100);
        group.TakesInput = false;
        Press(50, 50);
        Release();
        Assert.Equal(ControlState.Disabled, button.State);
        group.TakesInput = true;
        button.Interactable = false;
        Press(50, 50);
        Release();
        Assert.Empty(log);
    }

    [Fact]
    public void Two_quick_taps_make_a_double_click_though_each_finger_has_a_new_number()
    {
        var button = PlateButton(Page(), "button", 0, 0, 100, 100).Node.Add<Counter>();
        // Number 7 taps first and 8 second, so the count may not hang on the finger's number.
        for (var finger = 7; finger < 9; finger++)
        {
            Input.FeedTouch(finger, TouchPhase.Began, new Vector2(50, 700));
            Frames();
            Input.FeedTouch(finger, TouchPhase.Ended, new Vector2(50, 700));
            Frames(2);
        }
        Assert.Equal(2, button.Clicks);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_double_click_survives_the_rebuild_that_its_first_click_causes(bool whilePressedAgain)
    {
        var page = Page();
        var row = PlateButton(page, "row", 0, 0, 100, 100);
        Press(50, 50);
        Release();
        // In this case the button goes down on the old row and up on the rebuilt one, which must
        // still get the click. In the other case both happen on the new row, a pixel further on.
        // Either way it has to be the second click.
        if (whilePressedAgain) Press(50, 50);
        row.Node.Destroy();
        var rebuilt = PlateButton(page, "row", 0, 0, 100, 100).Node.Add<Counter>();
        if (!whilePressedAgain) Press(51, 50);
        Release();
        Assert.Equal(2, rebuilt.Clicks);
    }

    [Fact]
    public void Losing_the_focus_cancels_a_drag_without_a_drop()
    {
        var cell = Box(Page(), "cell", 0, 0, 400, 300);
        cell.Add<Plate>();
        cell.Add<Mover>();
        Press(50, 50);
        // Added after the press, so it counts the one move below; the three frames in which the
        // pointer rests must add nothing.
        var counter = cell.Add<Counter>();
        Move(150, 50);
        Frames(3);
        UiEvents.Cancel();
        // The drag is over already, so letting go may add neither a drop nor a second end.
        Release();
        Assert.Equal(["begin", "drag", "cancelled"], log);
        Assert.Equal(1, counter.Moves);
    }

    [Fact]
    public void A_list_scrolls_by_wheel_and_by_dragging_its_rows_and_stops_at_its_ends()
    {
        var view = Box(Page(), "view", 0, 0, 200, 100);
        view.Add<RectMask>();
        var scroll = view.Add<ScrollView>();
        scroll.Content = Box(view, "content", 0, 0, 200, 300);
        for (var row = 0; row < 6; row++) PlateButton(scroll.Content, $"row {row}", 0, row * 50, 200, 50);
        Input.FeedWheel(-2);
        Move(50, 20);
        // Two notches make 60 units, 30 for each.
        Assert.Equal(60, scroll.Top, 0.01f);
        Press(50, 90);
        Move(50, 70);
        // The rows are 300 high and the view 100, so the scroll stops at 200 however far the drag
        // goes, and Position is 0 there. Row 5 then fills the view from 50 to 100, where the press
        // below finds it. The row that was dragged gets no click.
        Move(50, -400);
        Release();
        Assert.Equal(0, scroll.Position, 0.01f);
        Assert.Null(UiEvents.HitTest(new Vector2(50, 720 - 120)));
        Press(50, 90);
        Release();
        Assert.Equal(["click row 5"], log);
        // Content shorter than the view has nowhere to scroll and must go back to the top.
        scroll.Content.SizeDelta = new Vector2(200, 80);
        Frames();
        Assert.Equal(view.ScreenRect.Top, scroll.Content.ScreenRect.Top, 0.01f);
    }

    private sealed class Counter : Component, IPointerClick, IPointerMove
    {
        public int Clicks;
        public int Moves;

        public void PointerMove(PointerEvent e) => Moves++;

        /// <summary>
        /// Keeps the count of the latest click, not a sum: 2 means that it was taken as the second
        /// of a double click.
        /// </summary>
        public void PointerClick(PointerEvent e) => Clicks = e.ClickCount;
    }

    [Fact]
    public void A_fading_mask_keeps_its_shape_and_lets_no_hit_through_beside_it()
    {
        var page = Page();
        var mask = Box(page, "mask", 0, 0, 100, 100);
        mask.Add<Plate>();
        mask.Add<ShapeMask>();
        Box(mask, "inside", 0, 0, 300, 100).Add<Plate>();
        mask.Add<Group>().Alpha = 0.2f;
        var batch = page.Get<Canvas>()!.Batch();
        var shape = batch.Draws.ToArray().Single(draw => draw.Step == StencilStep.Enter);
        // The group's alpha of 0.2 may not reach the quad that cuts the shape, so its highest byte
        // stays 255.
        Assert.Equal(255u, batch.Vertices[batch.Indices[shape.FirstIndex]].Color >> 24);
        Assert.Equal("inside", UiEvents.HitTest(new Vector2(50, 700))!.Name);
        // The plate inside is 300 wide and does lie here, but the mask ends at 100.
        Assert.Null(UiEvents.HitTest(new Vector2(150, 700)));
    }

    [Fact]
    public void Two_fingers_press_two_buttons()
    {
        var page = Page();
        PlateButton(page, "left", 0, 0, 100, 100);
        PlateButton(page, "right", 200, 0, 100, 100);
        Input.FeedTouch(1, TouchPhase.Began, new Vector2(50, 700));
        Input.FeedTouch(2, TouchPhase.Began, new Vector2(250, 700));
        Frames();
        Input.FeedTouch(2, TouchPhase.Ended, new Vector2(250, 700));
        Input.FeedTouch(1, TouchPhase.Ended, new Vector2(50, 700));
        Frames();
        // The fingers leave in the other order than they came. The log is sorted because which
        // click is told first does not matter.
        Assert.Equal(["click left", "click right"], log.Order());
    }

    [Fact]
    public void A_new_finger_may_take_the_number_of_one_that_leaves_in_the_same_frame()
    {
        var page = Page();
        PlateButton(page, "stick", 0, 0, 100, 100);
        PlateButton(page, "attack", 200, 0, 100, 100);
        Input.FeedTouch(0, TouchPhase.Began, new Vector2(50, 700));
        Frames(10);
        // One finger's end and the next one's start wait in the same queue under number 0. If they
        // were merged, the stick would lose its click or the attack would never be pressed.
        Input.FeedTouch(0, TouchPhase.Ended, new Vector2(50, 700));
        Input.FeedTouch(0, TouchPhase.Began, new Vector2(250, 700));
        Frames(2);
        Input.FeedTouch(0, TouchPhase.Ended, new Vector2(250, 700));
        Frames();
        Assert.Equal(["click stick", "click attack"], log);
    }
}
