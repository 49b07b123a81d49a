/*
 * Builds the friend list, the list of notes, the window for one note, and three small windows that
 * ask for a name. The two lists share `CheckedList`, which paints a table and lays a list control
 * and check boxes over it, and `Pages`, which adds the numbered buttons below. The name windows
 * differ in their words, symbol, id prefix and place, so `AskName` makes them all. Rows are taken
 * from the top down; where two sets of controls must share a place, the code uses one box twice or
 * sets `Y` back.
 */
using VQ.UiKit;

namespace VQ.SampleContent;

/// <summary>Friends, notes, and the small windows that ask for a name.</summary>
internal sealed class FriendDialogs : DialogFamily
{
    private const int Rows = 10, RowHeight = 24, CheckColumn = 28, PageButton = 24;

    protected override IEnumerable<Dialog> Dialogs() =>
    [
        Friends(), Notes(), Note(),
        AskName("MiniFriend", "FRI_", "เพิ่มเพื่อน", MenuSymbol.Shape.Group, "พิมพ์ชื่อผู้เล่นที่อยู่ในเกม", (372, 150)),
        AskName("MiniMarry", "MAR_", "ขอแต่งงาน", MenuSymbol.Shape.Person, "พิมพ์ชื่อเจ้าสาว หรือคลิกที่ตัวเธอ"),
        AskName("MiniShiTu", "MAR_SHITU", "ฝากตัวเป็นศิษย์", MenuSymbol.Shape.Book, "พิมพ์ชื่ออาจารย์ หรือคลิกที่ตัวเขา"),
    ];

    private static Dialog Friends()
    {
        var d = Dialog.Titled("Friend", "เพื่อน", MenuSymbol.Shape.Group, 240);
        // The list ends at 124 + 240 = 364, eight pixels before the windows that open at 372.
        d.At = (124, 150);
        CheckedList(d, "FRI_FRIENDLIST", head: 0);
        Pages(d, "FRI_", 3);
        var upper = d.Row(DialogButtons.ActionHeight).Columns(2);
        d.Button("FRI_SENDWHISPERBTN", upper[0], "กระซิบ", tip: "กระซิบถึงเพื่อนที่เลือก");
        d.Button("FRI_SENDNOTEBTN", upper[1], "เขียนจดหมาย", tip: "เขียนจดหมายถึงเพื่อนที่เลือก");
        var lower = d.Row(DialogButtons.ActionHeight).Columns(2);
        d.Button("FRI_DELFRIENDBTN", lower[0], "ลบที่เลือก");
        d.Button("FRI_ADDFRIENDBTN", lower[1], "เพิ่มเพื่อน", jade: true);
        return d;
    }

    private static Dialog Notes()
    {
        var d = Dialog.Titled("Note", "จดหมาย", MenuSymbol.Shape.Mail, 296);
        d.At = (680, 150);
        d.Tabs(("NOTE_TABBTN1", "จดหมาย"), ("NOTE_TABBTN2", "ของขวัญ"));
        // The heading of 22 pixels adds to the height of the table, and brings the check box
        // numbered 11 with it.
        CheckedList(d, "NOTE_NOTELIST", head: 22, ("ผู้ส่ง", 124), ("วันที่ส่ง", 110));
        Pages(d, "NOTE_", 4);
        var buttons = d.Row(DialogButtons.ActionHeight).Columns(2);
        d.Button("NOTE_DELNOTEBTN", buttons[0], "ลบที่เลือก");
        d.Button("NOTE_WRITENOTEBTN", buttons[1], "เขียนจดหมาย", jade: true);
        return d;
    }

    // Reading and writing share their places; the window draws the controls of one of them.
    private static Dialog Note()
    {
        var d = Dialog.Titled("MiniNote", "จดหมาย", MenuSymbol.Shape.Mail, 300);
        // It stands between the friends, which end at 364, and the notes, which begin at 680: 372
        // + 300 = 672 leaves eight pixels on each side.
        d.At = (372, 290);
        var heading = d.Row(18);
        // `Text` is given no id here, so the id is added as a property afterwards; the two
        // headings lie in the same box and need ids to be told apart.
        d.Text(heading, "จดหมายถึงคุณ", color: Palette.Gold).Set("ID", "NOTE_MRTITLE");
        d.Text(heading, "เขียนจดหมาย", color: Palette.Gold).Set("ID", "NOTE_MWTITLE");
        var (label, name) = d.Row().Cut(56);
        d.Text(label, "ผู้ส่ง", color: DialogTexts.Quiet).Set("ID", "NOTE_MSENDER");
        d.Text(label, "ผู้รับ", color: DialogTexts.Quiet).Set("ID", "NOTE_MRECEIVER");
        d.Value("NOTE_MSENDERSTC", name, LegacyAlign.Left);
        d.Edit("NOTE_MRECEIVEREDIT", name);
        var page = d.Row(174);
        d.Area("NOTE_MRNOTETEXTREA", page, well: true);
        // The field for writing takes the same box as the area for reading; its text is held six
        // pixels inside the left and upper edges.
        d.Edit("NOTE_MWNOTETEXTREA", page).Set("TEXTRECT", 6, 6, page.W - 2, page.H - 6).Set("LIMITBYTES", 254);
        // Remembers where the row of buttons starts. Setting `Y` back to it puts the buttons for
        // writing on those for reading, instead of in a second row below.
        var buttons = d.Y;
        d.Actions(("NOTE_MREPLYBTN", "ตอบกลับ"), ("NOTE_MDELETEBTN", "ลบทิ้ง"));
        d.Y = buttons;
        d.Actions(("NOTE_MSENDOKBTN", "ส่ง"), ("NOTE_MSENDCANCELBTN", "ยกเลิก"));
        return d;
    }

    /// <summary>
    /// The prefix goes directly before the rest of the id, so it must bring its own underscore if
    /// one is wanted: "FRI_" gives FRI_NAMEEDIT, "MAR_SHITU" gives MAR_SHITUNAMEEDIT.
    /// </summary>
    private static Dialog AskName(string name, string prefix, string title, MenuSymbol.Shape symbol, string hint, (int, int)? at = null)
    {
        var d = Dialog.Titled(name, title, symbol, 260);
        d.At = at;
        d.Text(d.Row(18), hint, color: DialogTexts.Quiet);
        d.Edit(prefix + "NAMEEDIT", d.Row());
        d.Actions((prefix + "ADDOKBTN", "ตกลง"), (prefix + "ADDCANCELBTN", "ยกเลิก"));
        return d;
    }

    /// <summary>Ten rows with a check box before each. With headings, an eleventh box stands before those.</summary>
    private static void CheckedList(Dialog d, string id, int head, params (string Title, int Width)[] columns)
    {
        const int Drop = 3; // the client's rows begin this much above the control's place

        var box = d.Row(head + Rows * RowHeight);
        // Widths for the painted table. The first column also covers most of the check boxes'
        // strip: for the notes 28 - 4 + 124 = 148, then 110. Without columns this is empty.
        var lines = columns.Select((column, i) => i == 0 ? CheckColumn - 4 + column.Width : column.Width).ToArray();
        d.Paint(box, (canvas, area) => DialogArt.Table(canvas, area, head, RowHeight, lines));
        // The list control starts to the right of the check boxes and ends one pixel before the
        // table's right edge.
        var rows = new Box(box.X + CheckColumn, box.Y + Drop, box.W - CheckColumn - 1, box.H);
        var list = d.Add("LISTCTRL", id + "LCTL", rows)
            .Set("HEADHEIGHT", head)
            .Set("BODYHEIGHT", RowHeight)
            .Set("LISTOVERIMAGE", d.Pictures.Add("chosen row", rows.W, RowHeight, DialogArt.ChosenRow))
            .Set("LISTSCALE", 1, 1);
        // `Append` rather than `Set`, as this property has several values: the column's index, the
        // number under which its title is kept, and its width.
        for (var i = 0; i < columns.Length; i++) list.Append("INSERTCOLUMN", i, d.Keep(columns[i].Title), columns[i].Width);
        // The boxes must follow the painted rows. With a heading of 22 the first stands at 22 and
        // the tenth at 22 + 9 * 24 = 238, counted from the top of the table. Their ids count from
        // 1.
        for (var row = 0; row < Rows; row++) d.Check($"{id}CHK{row + 1}", new(box.X + 5, box.Y + head + row * RowHeight, 18, RowHeight));
        // Stands in the heading, so it is as high as that; with no heading there is no place for
        // it.
        if (head > 0) d.Check($"{id}CHK{Rows + 1}", new(box.X + 5, box.Y, 18, head));
    }

    private static void Pages(Dialog d, string prefix, int count)
    {
        // The buttons are 24 wide and start 28 apart, so four of them take 3 * 28 + 24 = 108
        // pixels from the left of the row.
        var row = d.Row(20);
        for (var page = 1; page <= count; page++)
            d.Button($"{prefix}PAGE{page}BTN", row with { X = row.X + (page - 1) * (PageButton + 4), W = PageButton }, $"{page}");
    }
}
