/*
 * Exercises the kit that turns legacy dialog documents into windows: scale and place, closing,
 * stacking order, lists, text fields and the fading notice. Most tests build a TestDialog, load
 * it, frame it with a TestKit and then feed input and look up nodes by name. Dialogs are measured
 * against a screen of 1024 x 768 that is scaled to the real one and centred. The touch switch,
 * ItemDb.Ready and InWorld are static, so tests that change them put them back.
 */
namespace VQ.Game.Tests;

public sealed class LegacyKitTests : UiTest
{
    private readonly List<string> log = [];

    /// <summary>
    /// ForceTouch is static and would otherwise reach into the tests that run next.
    /// </summary>
    public override void Dispose()
    {
        HudLayout.ForceTouch = false;
        base.Dispose();
    }

    /// <summary>
    /// Counts its ticks, one for each frame in which the kit is allowed to take news.
    /// </summary>
    private sealed class TestKit() : LegacyKit("Test kit", 9)
    {
        public int Ticks { get; private set; }

        protected override void Tick() => Ticks++;
    }

    [Fact]
    public void A_kit_takes_no_news_while_its_texts_are_being_read()
    {
        var ready = ItemDb.Ready;
        ItemDb.Ready = false;
        var kit = new TestKit();
        var reading = ItemDb.Ensure();
        // The body of an iterator doesn't start before the first MoveNext, so without this call no
        // reading would be under way.
        reading.MoveNext();
        Frames();
        Assert.Equal(0, kit.Ticks);
        ((IDisposable)reading).Dispose();
        Frames();
        Assert.Equal(1, kit.Ticks);
        ItemDb.Ready = ready;
    }

    /// <summary>
    /// A small dialog is scaled by 720 / 768. One of 768 in height is held to 704, which leaves 16
    /// units of the screen free. On the portrait screen 300 * 2.16 = 648, nine tenths of its width.
    /// </summary>
    [Theory]
    [InlineData(1280, 720, 1024, 768, 704f / 768)]
    [InlineData(1280, 720, 300, 200, 720f / 768)]
    [InlineData(720, 1280, 300, 200, 2.16f)]
    public void A_dialog_is_scaled_as_the_screen_is(int width, int height, float w, float h, float scale)
    {
        (Screen.Width, Screen.Height) = (width, height);
        Assert.Equal(scale, new TestKit().Scale(w, h), 0.0001f);
    }

    [Fact]
    public void A_dialog_stands_where_its_document_puts_it_and_never_off_the_screen()
    {
        var kit = new TestKit();
        // With s = 0.9375 the old screen is 960 wide, which leaves 160 at either side: x = 187.5 +
        // 160 = 347.5. The second dialog would lie outside and is pushed back to the top right
        // corner.
        var s = 720f / 768;
        Assert.Equal(new Vector2(200 * s + (1280 - 1024 * s) / 2, -100 * s),
            kit.Frame(new TestDialog("POINT 200 100 300 200").Load(), "there").Anchored);
        Assert.Equal(new Vector2(1280 - 300 * s, 0), kit.Frame(new TestDialog("POINT 2000 -500 300 200").Load(), "off").Anchored);
    }

    [Theory]
    [InlineData(1280, 720)]
    [InlineData(1024, 768)]
    public void Dialogs_that_keep_room_for_each_other_never_overlap(int width, int height)
    {
        (Screen.Width, Screen.Height) = (width, height);
        HudLayout.ForceTouch = true;
        var kit = new TestKit();
        // Each dialog reserves room for its neighbour: the left one 240 for the right dialog and
        // the 490 which that one keeps free at its far side, the right one the 360 of the left.
        var left = kit.FrameAt(new TestDialog("POINT 90 170 360 300").Load(), "left", null, new(90, 170), keepFree: 240 + 490);
        var right = kit.FrameAt(new TestDialog("POINT 458 170 240 200").Load(), "right", null, new(458, 170), 490, keepFreeLeft: 360);
        Assert.InRange(left.Anchored.X + 360 * left.Scale.X, 0, right.Anchored.X + 0.01f);
        Assert.InRange(right.Anchored.X + (240 + 490) * right.Scale.X, 0, width + 0.01f);
    }

    [Fact]
    public void Escape_closes_the_dialogs_that_ask_for_it()
    {
        var kit = new TestKit();
        var closing = new TestDialog("POINT 0 0 300 200", "AUTOCLOSE 1");
        closing.Add("BTN", 0, "ID CMI_CLOSEBTN", "POINT 280 2 16 16");
        var layout = closing.Load();
        Open(layout, "first");
        Open(layout, "second");
        // Dialogs that are hidden or destroyed must not be asked to close, so neither name may
        // turn up in the log.
        Open(layout, "hidden").Active = false;
        Open(layout, "gone").Destroy();
        Open(new TestDialog("POINT 0 0 300 200").Load(), "staying");
        Frames();
        Assert.Contains("staying", WindowMover.NotAutoClose);

        Assert.True(LegacyKit.CloseAllAutoClose());
        // The newest is closed first. The callbacks only write to the log and destroy nothing, so
        // the false that follows shows that a dialog is asked just once.
        Assert.Equal(["second", "first"], log);
        Assert.False(LegacyKit.CloseAllAutoClose());
        // Frame itself ties the button with this ID to the closing callback.
        Click(Named(Open(layout, "again"), "CMI_CLOSEBTN"));
        Assert.Equal("again", log[^1]);

        RectNode Open(LegacyLayout of, string name) => kit.Frame(of, name, () => log.Add(name));
    }

    [Fact]
    public void A_window_comes_to_the_front_of_its_order()
    {
        var layout = new TestDialog("POINT 0 0 300 200", "BASICIMAGE " + TestDialog.Square(0)).Load();
        var kits = new[] { new TestKit(), new TestKit() };
        var wins = Array.ConvertAll(kits, kit => kit.Frame(layout, "front"));
        // Both kits have order 9, so the one made last is on top. The point lies 5 units inside
        // the windows' top left corner, as they start at x = 160 and screen Y counts from the
        // bottom.
        Assert.True(IsBelow(UiEvents.HitTest(new Vector2(165, 715)), wins[1]));
        kits[0].ToFront();
        Assert.True(IsBelow(UiEvents.HitTest(new Vector2(165, 715)), wins[0]));

        // The hit node may be any descendant of the window, so its parents are searched upwards.
        static bool IsBelow(Node? node, Node above) => node != null && (node == above || IsBelow(node.Parent, above));
    }

    [Fact]
    public void A_list_scrolls_by_wheel_and_buttons_within_its_rows()
    {
        var dialog = new TestDialog("POINT 0 0 300 200");
        var control = dialog.Add("LIST", 0, "ID LIST", "POINT 10 40 200 60", "TEXTRECT 2 3 100 100",
            "LISTOVERIMAGE " + TestDialog.Square(3));
        dialog.Add("BTN", control, "ID UP", "POINT 184 0 16 10");
        dialog.Add("BTN", control, "ID DOWN", "POINT 184 50 16 10");
        var bar = dialog.Add("GUAGEBAR", control, "POINT 184 10 16 40");
        dialog.Add("BTN", bar, "POINT 0 0 16 16", "BASICIMAGE " + TestDialog.Square(4));
        var layout = dialog.Load();
        var rows = Enumerable.Range(0, 7).Select(static n => $"แถว {n}").ToList();
        var kit = new TestKit();
        RectNode? win = null;
        var picked = -1;
        Build();

        // 57 units hold three lines; the thumb has 24 to go.
        Assert.Equal((0, 0), Shown());
        // Seven rows less three shown leave four steps, and 24 / 4 moves the thumb by 6 for each.
        // Wheel and buttons stop at the ends, so -9 leads to row 4 and thumb 24.
        Click(Named(win!, "DOWN"));
        Assert.Equal((1, 6), Shown());
        // The wheel goes to what is under the pointer, so the pointer has to be over a row first.
        Input.FeedMouse(Named(win!, "row 2").ScreenRect.Center);
        Input.FeedWheel(-9);
        Frames(2);
        Assert.Equal((4, 24), Shown());
        Click(Named(win!, "DOWN"));
        Assert.Equal((4, 24), Shown());
        Click(Named(win!, "UP"));
        Assert.Equal((3, 18), Shown());
        Click(Named(win!, "row 4"));
        Assert.Equal(4, picked);
        Assert.True(Has(Named(win!, "row 4"), "selected"));

        // Two rows fit without scrolling, so the list returns to its start, even though the picked
        // index 4 is now past the end.
        rows.RemoveRange(2, 5);
        Build();
        Assert.Equal((0, 0), Shown());

        // Replaces the whole window, on scrolling as well as on a pick. Nodes found earlier are
        // dead afterwards, so each step looks them up in win again.
        void Build()
        {
            LegacyKit.Destroy(ref win);
            win = kit.Frame(layout, "lists");
            kit.ListBox(layout, win, "LIST", rows, Build, selected: picked, pick: row =>
            {
                picked = row;
                Build();
            });
        }

        (int First, int Thumb) Shown() =>
            (Enumerable.Range(0, 7).First(n => Has(win!, "row " + n)), (int)-Named(win!, "thumb").Anchored.Y - 10);
    }

    [Fact]
    public void Texts_are_written_shown_and_kept_inside_the_dialog()
    {
        var dialog = new TestDialog("POINT 0 0 300 200");
        dialog.Add("EDITBOX", 0, "ID NAME", "POINT 10 20 100 20");
        dialog.Add("TEXTAREA", 0, "ID NOTE", "POINT 100 50 150 80", "TEXTRECT 5 5 400 60");
        dialog.Add("STATIC", 0, "ID GOLD", "POINT 10 150 0 0", "TEXTALIGN 1", "FGCOLOR 1 2 3");
        dialog.Add("CHECKBOX", 0, "ID SOUND", "POINT 10 170 10 10", "CHECKBOXIMAGE " + TestDialog.Square(5),
            "CHECKIMAGE " + TestDialog.Square(6));
        var layout = dialog.Load();
        var win = new TestKit().Frame(layout, "texts");
        var name = LegacyKit.Edit(layout, win, "NAME", "ก", limit: 3, changed: log.Add)!;
        Click(name.Node);
        // One letter is there already and the limit is 3, so the last of these is dropped. The
        // whole input of a frame is reported once.
        Input.FeedText("ขคง");
        Frames();
        Assert.Equal(["กขค"], log);

        // The text area asks for 400 units from x = 100 + 5, but is cut 6 short of the dialog's
        // right edge at 300, which leaves 189.
        Assert.Equal(300 - 6 - 105, LegacyKit.Edit(layout, win, "NOTE", "", multiLine: true)!.Rt.Width);
        // "^n" breaks the line.
        var page = LegacyKit.Area(layout, win, layout.Find("NOTE"), "หนึ่ง^nสอง")!;
        Assert.Equal((189, 2), (page.Rt.Width, page.Lines.Length));
        // A control without a size still gets a label, 220 wide; an ID that isn't in the document
        // gives null.
        var gold = LegacyKit.Value(layout, win, "GOLD", "100")!;
        Assert.Equal((220, TextAlign.UpperRight, Color.Bytes(1, 2, 3)), (gold.Rt.Width, gold.Align, gold.Color));
        Assert.Null(LegacyKit.Value(layout, win, "SILVER", "100"));

        LegacyKit.CheckBox(layout, win, layout.Find("SOUND"), on: true, () => log.Add("check"));
        Assert.True(Has(win, "check"));
        Click(Named(win, "SOUND"));
        LegacyKit.Disabled(win, true);
        Click(Named(win, "SOUND"));
        Assert.Equal(["กขค", "check"], log);
    }

    [Fact]
    public void A_notice_fades_in_and_out_and_others_are_dropped_meanwhile()
    {
        var inWorld = LegacyKit.InWorld;
        TestDialog.Write("JackFlash", """{"nodes":[{"kind":"DLG"}]}""");
        try
        {
            LegacyKit.InWorld = static () => true;
            LegacyFade.Add("เลเวลเพิ่มขึ้น");
            LegacyFade.Add("อีกข้อความ");
            // 11 frames are 0.22 s of a fade-in of 0.45 s, so alpha is near 0.49. After 51 frames,
            // 1.02 s, the notice is over.
            Frames(11);
            Assert.Equal("เลเวลเพิ่มขึ้น", LegacyFade.ShownText);
            Assert.Equal(0.22f / 0.45f, Named(LegacyFade.Get().Root.Rt, "JACKFLASH").Get<Group>()!.Alpha, 0.01f);
            Frames(40);
            Assert.False(LegacyFade.Showing);

            LegacyFade.Add("ลาก่อน");
            // Outside the world the notice is not shown, and its text is empty after a frame.
            LegacyKit.InWorld = static () => false;
            Frames();
            Assert.Equal("", LegacyFade.ShownText);
        }
        finally
        {
            LegacyKit.InWorld = inWorld;
        }
    }
}
