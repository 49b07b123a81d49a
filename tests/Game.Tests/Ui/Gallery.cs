/*
 * Builds a root with two or three pages of widgets for GalleryTest to draw and measure. Build has
 * to know the number of pages first, because Place divides the screen by it. Kit and Classic then
 * fill pages of a fixed size with fixed coordinates, and GalleryDialog fills a third one if the
 * Sample layout can be loaded. The buttons get null for their action, as they are there to be
 * looked at.
 */
namespace VQ.Game.Tests;

/// <summary>Every widget of the kit in every state, as one page.</summary>
internal static class Gallery
{
    public static Ui.Root Build()
    {
        var root = Ui.CreateRoot("gallery", 5);
        Ui.Backdrop(root.Rt);
        var dialog = LegacyLayout.Load("Sample");
        // Without the Sample layout its page is dropped, and the other two share the whole screen.
        var pages = dialog == null ? 2 : 3;
        Kit(Place(root, 0, pages, 480, 656));
        Classic(Place(root, 1, pages, 420, 656));
        if (dialog != null) _ = new GalleryDialog(dialog, Place(root, 2, pages, 360, 600));
        return root;
    }

    /// <summary>Side by side on a wide screen, one above the other on a tall one, scaled to fit.</summary>
    private static RectNode Place(Ui.Root root, int index, int pages, float width, float height)
    {
        // Pages split the height of a tall screen and the width of a wide one. Three pages on a
        // root of 1280 by 720 get about 427 by 720 each.
        var share = root.Portrait ? new Vector2(root.Width, root.Height / pages) : new Vector2(root.Width / pages, root.Height);
        var room = Ui.Box(Ui.Node(root.Rt, "room"), root.Portrait ? 0 : index * share.X, root.Portrait ? index * share.Y : 0,
            share.X, share.Y);
        var page = Ui.Node(room, "page");
        Ui.Place(page, new Vector2(0.5f), new Vector2(0.5f), Vector2.Zero, new Vector2(width, height));
        // A page is shrunk but never enlarged, and where it is shrunk 0.96 leaves a margin. A page
        // of 480 by 656 in a room of 427 by 720 gets 0.889 * 0.96, about 0.85.
        page.Scale = new Vector3(Math.Min(1, Math.Min(share.X / width, share.Y / height) * 0.96f));
        return page;
    }

    private static void Kit(RectNode page)
    {
        var window = Ui.Window(page, "window");
        Ui.Stretch(window.Rt);
        Ui.Title(window.Node, "เลือกตัวละคร", page.Width);
        Ui.Box(Ui.CloseButton(window.Node, null).Rt, page.Width - 50, 12, 34, 34);
        // The column hands out places from top to bottom, so the order of the calls below is the
        // order on the screen. Its first space keeps the rows clear of the title and the close
        // button.
        var column = new Ui.Column(window.Rt, page.Width, 24);
        column.Space(36);

        States(column.Row(46), Ui.BtnStyle.Gold, "เข้าสู่ระบบ");
        States(column.Row(46), Ui.BtnStyle.Dark, "ยกเลิก");
        States(column.Row(46), Ui.BtnStyle.Danger, "ลบ");
        var row = column.Row(40);
        Ui.Box(Ui.Tab(row, "อาวุธ", true, 18, null).Rt, 0, 0, 140, 40);
        Ui.Box(Ui.Tab(row, "ชุด", false, 18, null).Rt, 146, 0, 140, 40);

        column.Add(Ui.Input(window.Node, "ชื่อตัวละคร", fontSize: 18), 44);
        // This field has the focus and the one above hasn't, so the picture holds both looks.
        column.Add(Ui.Input(window.Node, "รหัสผ่าน", "secret", password: true, fontSize: 18), 44).Focus();
        row = column.Row(36);
        Ui.Box(Ui.Check(row, "ตกลง", true, 18, null), 0, 0, 200, 36);
        Ui.Box(Ui.Check(row, "ยกเลิก", false, 18, null), 210, 0, 200, 36);

        // One bar is full, one partly filled and one empty. The share isn't taken from the text,
        // so the two must be kept in step by hand: 261 / 580 = 0.45.
        Bar(column.Row(18), Ui.HpColor, 1, "1,240 / 1,240");
        Bar(column.Row(18), Ui.MpColor, 0.45f, "261 / 580");
        Bar(column.Row(18), Ui.ExpColor, 0, "0 %");
        row = column.Row(52);
        for (var i = 0; i < 7; i++)
        {
            var slot = Ui.Box(Ui.Slot(row, "slot").Rt, i * 60, 0, 52, 52);
            // Slots 1 and 4 carry a mark, the latter as locked, and slot 6 alone gets the sparks
            // below.
            if (i is 1 or 4) Ui.SlotMark(slot, locked: i == 4);
            if (i != 6) continue;
            var sparks = Ui.Node(slot, "sparks").Add<SlotFxGraphic>();
            sparks.FrameColor = Ui.Gold;
            sparks.Phase = 0.3f;
            Ui.Stretch(sparks.Rt);
        }
    }

    private static void Classic(RectNode page)
    {
        var panel = Ui.ClassicPanel(page, "panel");
        Ui.Stretch(panel.Rt);
        Ui.Box(Ui.WindowClose(panel.Node, null).Rt, page.Width - 54, 20, 32, 32);
        Ui.Box(Ui.Label(panel.Node, "สร้างตัวละคร", 24, Ui.Gold, TextAlign.MiddleCenter).Rt, 60, 18, page.Width - 120, 36);
        Ui.ArtBox(panel.Node, "pane", "pane", 26, 66, page.Width - 52, 150);
        var words = "ผู้กล้าแห่งหุบเขาหมอกเดินทางมาถึงเมืองโบราณยามพลบค่ำ โคมไฟส่องสว่างเหนือหลังคากระเบื้อง";
        // The words have to wrap within 336 by 120, which lies inside the pane drawn above: 16 in
        // from each side, 14 from its top and 16 from its bottom.
        Ui.Box(Ui.Label(panel.Node, words, 18, Ui.TextMain, wrap: true).Rt, 42, 80, page.Width - 84, 120);

        // The right edge is the same for the rows below: 216 + 178 and 200 + 194 both give 394,
        // which leaves 26 of the page's 420, as on the left.
        Ui.Box(Ui.ClassicButton(panel.Node, "ตกลง", null, 20, jade: true).Rt, 26, 230, 178, 48);
        Ui.Box(Ui.ClassicButton(panel.Node, "ยกเลิก", null, 20).Rt, 216, 230, 178, 48);
        Ui.Box(Ui.WindowTab(panel.Node, "อาวุธ", true, 18, null).Rt, 26, 290, 118, 40);
        Ui.Box(Ui.WindowTab(panel.Node, "ชุด", false, 18, null).Rt, 150, 290, 118, 40);
        Ui.ArtBox(panel.Node, "on", "switchOn", 282, 292, 52, 30);
        Ui.ArtBox(panel.Node, "off", "switchOff", 342, 292, 52, 30);

        var web = Ui.Node(panel.Node, "web").Add<RadarGraphic>();
        web.Values = [0.8f, 0.6f, 0.9f, 0.4f, 0.7f, 0.5f];
        Ui.Box(web.Rt, 26, 344, 160, 160);
        var fitted = Ui.Label(panel.Node, "บัญชีนี้กำลังออนไลน์อยู่ที่เครื่องอื่น", 20, Ui.Good);
        Ui.Box(fitted.Rt, 200, 360, 194, 30);
        // FitText may bring the size down from 20 to 9 to keep the line within its 194.
        // GalleryTest fails for a label that is wider than its place and doesn't wrap.
        FitText.On(fitted, 20, 9);
        Ui.Box(Ui.Outline(Ui.Label(panel.Node, "+1,240", 34, Ui.Bad), 1.5f).Rt, 200, 410, 194, 48);
        Ui.Box(Ui.BareButton(panel.Node, "เปลี่ยนรหัสผ่าน", Ui.TextDim, 17, null).Rt, 200, 462, 194, 36);
    }

    /// <summary>One button in each state that a player sees, told apart by pictures alone.</summary>
    private static void States(RectNode row, Ui.BtnStyle style, string text)
    {
        // From left to right: at rest, under the pointer, pressed, disabled. Four buttons of 104,
        // placed 109 apart, end at 431.
        for (var i = 0; i < 4; i++)
        {
            var made = Ui.Button(row, text, style, Ui.TextMain, 17, null);
            Ui.Box(made.Rt, i * 109, 0, 104, 46);
            if (i == 1) made.Button.PointerEnter(new PointerEvent());
            if (i != 2) made.Button.Interactable = i != 3;
            else
            {
                // The pointer enters before it presses, as a real one does.
                made.Button.PointerEnter(new PointerEvent());
                made.Button.PointerDown(new PointerEvent());
            }
        }
    }

    private static void Bar(RectNode row, Color color, float share, string text)
    {
        var bar = Ui.MakeBar(row, color, 12);
        Ui.Stretch(bar.Rt, 24, 0, 24);
        bar.Set(share, text);
    }
}
