/*
 * Builds the windows around the killing of players: looting the fallen, the list of wanted players
 * with its three pagers, and the setting of a bounty. Each method takes rows from its dialog from
 * top to bottom, so the order of the calls is the order on the screen. Controls that belong to
 * different modes are put into the same box on purpose and told apart by their ids. The looting
 * window also adds the pictures of its cells, which go through Cell to undo the client's
 * squeezing. The wanted list takes its page sizes from WantedSession.
 */
using SkiaSharp;
using VQ.Net;
using VQ.UiKit;
using Shape = VQ.UiKit.MenuSymbol.Shape;

namespace VQ.SampleContent;

/// <summary>The looting of a killed player, the wanted list, and the bounty on a killer.</summary>
internal sealed class PkDialogs : DialogFamily
{
    private const int CellColumns = 5, CellRows = 4;
    private const int Head = 26, RowHeight = 24, OrderWidth = 107, PageButton = 24;

    protected override IEnumerable<Dialog> Dialogs() => [Looting(), WantedList(), Bounty()];

    private static Dialog Looting()
    {
        var d = Dialog.Titled("looting", "ปล้นผู้ที่ล้มลง", Shape.Chest, CellColumns * DialogCells.Pitch + 2 * Dialog.Margin);
        d.At = (620, 150); // beside the hero and the body
        d.Value("PLI_STC_TARGETNAME", d.Labelled("ผู้ที่ล้มลง"), LegacyAlign.Left, Palette.Parchment);
        d.Value("PLI_STC_BADFAME", d.Labelled("ค่าชื่อเสีย"));
        // A row is followed by a gap, so taking the gap off the height puts the figures exactly
        // one text line below the top of their labels.
        var labels = d.Row(DialogTexts.TextLine - Box.Gap).Columns(3);
        var values = d.Row().Columns(3);
        (string Id, string Label)[] figures =
            [("PLI_STC_TIME", "วินาทีที่เหลือ"), ("PLI_STC_CHANCE", "เปิดได้อีก"), ("PLI_STC_ITEM", "เก็บได้อีก")];
        foreach (var (i, figure) in figures.Index())
        {
            d.Text(labels[i], figure.Label, LegacyAlign.Centre, DialogTexts.Quiet);
            d.Value(figure.Id, values[i], LegacyAlign.Centre);
        }
        d.Grid("PLI_IGD_ITEM", d.Row(CellRows * DialogCells.Pitch), CellColumns, CellRows);
        var (hint, close) = d.Row(DialogButtons.ActionHeight).CutRight(60);
        d.Label("PLI_STC_END", hint, color: Palette.Gold);
        // Shares its box with the label above. The ID is set afterwards, since a plain text is
        // made without one.
        d.Text(hint, "เลือกช่องเพื่อเปิด", color: DialogTexts.Quiet).Set("ID", "PLI_STC_NONE");
        d.Button("PLI_BTN_CLOSE", close, "ปิด");

        // The last four numbers of a picture's key are its left, top, right and bottom edges, so
        // each of these is 40 wide and 50 high. Every key needs a drawing of its own, even where
        // the drawings differ only in a symbol.
        Cell(d, "( 21 335 840 375 890 )", GuildArt.Coin);
        Cell(d, "( 21 295 840 335 890 )", (canvas, area) => IconMaker.Draw(canvas, area, pen => ThingIcons.Orb(pen, new IconStep(0))));
        Cell(d, "( 21 415 840 455 890 )", Empty);
        Cell(d, "( 21 375 840 415 890 )", Covered);
        return d;
    }

    // The client squeezes these pictures into square cells.
    private static void Cell(Dialog d, string picture, DialogDrawing draw) => d.Pictures.Add(picture, (canvas, area) =>
    {
        // For a picture of 40 by 50 the scale is 50 / 40 = 1.25 downwards, and the drawing gets a
        // square of 40 by 40. It fills the whole picture and has its right proportions again once
        // squeezed into a square cell.
        canvas.Scale(1, area.Height / area.Width);
        draw(canvas, SKRect.Create(area.Width, area.Width));
    });

    private static void Covered(SKCanvas canvas, SKRect area)
    {
        // The plate follows the area, but the outline and the dot have fixed coordinates around x
        // = 20, the middle of a square of 40. Another size of picture would need other outlines.
        Lacquer.Night.Plate(canvas, area, 0.8f, 0.2f, 0.2f);
        using var gold = Drawing.Pen(Palette.OldGold, 2.2f);
        using var dot = Drawing.Brush(Palette.OldGold);
        canvas.DrawOutline("M 14.5 15.5 C 14.5 8.5 25.5 8.5 25.5 15.5 C 25.5 20 20 19.5 20 24.5", gold);
        canvas.DrawCircle(20, 29.5f, 1.6f, dot);
    }

    private static void Empty(SKCanvas canvas, SKRect area)
    {
        // The cross runs from 13 to 27 both ways, so it too is centred on 20, 20.
        using var mist = Drawing.Pen(Palette.Mist.Fade(0.55f), 2);
        canvas.DrawOutline("M 13 13 L 27 27 M 27 13 L 13 27", mist);
    }

    private static Dialog WantedList()
    {
        const int name = 180, prize = 120, hunters = 80;
        // The window is as wide as its table: 180 + 120 + 80 = 380, and a margin on each side.
        var d = Dialog.Titled("WantNpc", "ป้ายประกาศจับ", Shape.Person, name + prize + hunters + 2 * Dialog.Margin);
        var (left, right) = d.Row().CutRight(OrderWidth);
        // The charge, the caption and the search field all take the left box. Their ids let the
        // client show the one that suits the mode.
        d.Text(left, $"ค่าสิทธิ์ล่า {WantedSession.Charge} วอน", color: DialogTexts.Quiet).Set("ID", "WANTNPC_BUYPRICE");
        d.Text(left, "ผู้ที่คุณมีสิทธิ์ล่า", color: Palette.Gold).Set("ID", "WANTNPC_MYSTC");
        d.Edit("WANTNPC_SEARCHEDIT", left);
        d.Button("WANTNPC_SEARCHBTN", right, "ค้นหา");
        d.Combo("WANTNPC_LISTORDERCOMBOBOX", right.Centre(OrderWidth, 20), ["ประกาศล่าสุด", "ค่าหัวสูงสุด", "เรียงตามชื่อ"],
            button: "WANTNPC_PMLISTORDERCOMBOBOX");
        // The pictures of the open order list. Each is 937 - 830 = 107 wide, the same as
        // OrderWidth, so the two have to change together.
        d.Pictures.Add("( 0 830 399 937 419 )", DialogArt.Well);
        d.Pictures.Add("( 0 830 421 937 440 )", DialogArt.ComboRow);
        d.Pictures.Add("( 0 830 442 937 462 )", DialogArt.ComboRow);

        // The height is the head and one row for each entry of a page, so a full page fits without
        // scrolling.
        d.Table("WANTNPC_WANTLCTRL", d.Row(Head + WantedSession.PerPage * RowHeight), Head, RowHeight,
            ("ชื่อ", name), ("ค่าหัว", prize), ("จำนวนผู้ล่า", hunters));
        var pages = d.Row();
        // Three pagers lie on one row, one for each mode. The prefix goes straight before the rest
        // of the id, as in WANTNPC_1LISTBTN, WANTNPC_MY1LISTBTN and WANTNPC_SEARCH1LISTBTN.
        foreach (var prefix in (string[])["WANTNPC_", "WANTNPC_MY", "WANTNPC_SEARCH"]) Pages(d, prefix, pages);

        // Each mode shows its own buttons in these three places.
        d.Space();
        var places = d.Row(DialogButtons.ActionHeight).Columns(3);
        d.Button("WANTNPC_SEARCHMODEBTN", places[0], "ค้นหา");
        d.Button("WANTNPC_SORTBTN", places[0], "ประกาศทั้งหมด");
        d.Button("WANTNPC_MYWANTBTN", places[1], "สิทธิ์ล่าของฉัน");
        d.Button("WANTNPC_MYWANTSEARCHBTN", places[1], "สิทธิ์ล่าของฉัน");
        d.Button("WANTNPC_BUYNPCBTN", places[2], "ซื้อสิทธิ์ล่า", jade: true);
        d.Button("WANTNPC_BUYSEARCHBTN", places[2], "ซื้อสิทธิ์ล่า", jade: true);
        d.Button("WANTNPC_GIVEUPBTN", places[2], "สละสิทธิ์นี้", jade: true);
        return d;
    }

    /// <summary>
    /// Places an arrow, the numbered buttons of one unit of pages and another arrow, centred in the
    /// row.
    /// </summary>
    private static void Pages(Dialog d, string prefix, Box row)
    {
        const int buttons = WantedSession.PageUnit + 2, gap = 3;
        // There is one gap fewer than there are buttons, hence the last subtraction: seven buttons
        // would take 7 * 27 - 3 = 186.
        var places = row.Centre(buttons * (PageButton + gap) - gap, row.H).Columns(buttons, gap);
        d.Arrow(prefix + "FRONTLISTBTN", places[0], Pointing.Left);
        // Counting from 1 fits both the ids and the places, since place 0 holds the left arrow and
        // the last place the right one.
        for (var i = 1; i <= WantedSession.PageUnit; i++) d.PictureButton($"{prefix}{i}LISTBTN", places[i], "tab", DialogArt.Tab);
        d.Arrow(prefix + "BACKLISTBTN", places[^1], Pointing.Right);
    }

    private static Dialog Bounty()
    {
        var d = Dialog.Titled("WantRegist", "ตั้งค่าหัว", Shape.Sword, 300);
        d.At = (362, 120); // above the fallen hero
        d.Value("WANTREG_WANTEDNAME", d.Labelled("ผู้ที่ฆ่าคุณ"), LegacyAlign.Left);
        d.Edit("WANTREG_PRIZEEDIT", d.Labelled("ค่าหัว"));
        // The bounds are written out as text and do not come from a constant.
        d.Text(d.Row(DialogTexts.TextLine), "ตั้งได้ 1,000 - 1,000,000 วอน", LegacyAlign.Right, DialogTexts.Quiet);
        d.Actions(("WANTREG_OK", "ตกลง"), ("WANTREG_CANCEL", "ยกเลิก"));
        return d;
    }
}
