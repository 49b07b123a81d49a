/*
 * Builds the menu and the windows through which a player deals with another one, and hands all
 * four out through Dialogs. The titled windows take their rows from the top down, so the order of
 * the calls is the order on the screen. Two tables, read by position, feed the menu and the
 * equipment window. The drawing methods at the end are passed to the dialogs as delegates.
 */
using SkiaSharp;
using VQ.UiKit;
using static VQ.UiKit.MenuSymbol;

namespace VQ.SampleContent;

/// <summary>The context menu, and the three windows that show another player.</summary>
internal sealed class PlayerMenuDialogs : DialogFamily
{
    private const int Pitch = DialogCells.Pitch;

    /// <summary>
    /// By button: entry i - 1 is the caption of button i, so the order matters. The number is the
    /// id under which the text is kept and by which the button refers to it. With fewer entries
    /// than Menu has buttons, the index there would run out of range.
    /// </summary>
    private static readonly (int Id, string Text)[] entries =
    [
        (1141, "ดูอุปกรณ์"), (1142, "ดูข้อมูล"), (71, "แลกเปลี่ยน"), (371, "ชวนเข้าปาร์ตี้"), (392, "ชวนเข้ากิลด์"), (70, "ท้าประลอง"),
        (342, "เพิ่มเพื่อน"), (248, "ส่งจดหมาย"), (504, "กระซิบ"), (1451, "เดินตาม"), (1237, "คัดลอกชื่อ"), (1323, "ดูเครื่องราง"),
        (1467, "ขอแต่งงาน"), (1468, "ขอหย่า"),
    ];

    // By worn slot: its name, and its column and row beside the figure.
    private static readonly (string Name, int Column, int Row)[] slots =
    [
        ("หมวก", 0, 0), ("อาวุธ", 1, 0), ("เสื้อ", 0, 1), ("รองเท้า", 0, 4), ("แหวน", 1, 3), ("แหวน", 1, 4), ("ผ้าคลุม", 0, 2),
        ("สร้อยคอ", 1, 1), ("ปลอกแขน", 1, 2), ("เข็มขัด", 0, 3),
    ];

    protected override IEnumerable<Dialog> Dialogs() => [Menu(), Equipment(), Amulets(), Info()];

    // The dialog's own picture is never cut to the menu, so it is the title's row alone.
    private static Dialog Menu()
    {
        const int width = 176, row = 19, buttons = 13;
        var menu = Dialog.Bare("RCMDlg", width, row);
        menu.Paint(new(0, 0, width, row), MenuTitle);
        menu.Add("STATIC", "RCM_STC_NAME", new(0, 0, width, row));
        // Counted from 1, since both id and place need it: RCM_BTN_MENU01 lies at y = 19, right
        // under the title, and RCM_BTN_MENU13 at y = 247.
        for (var i = 1; i <= buttons; i++)
        {
            menu.PictureButton($"RCM_BTN_MENU{i:00}", new(0, i * row, width, row), "entry", MenuEntry)
                .Set("BTNTEXT", entries[i - 1].Id).Set("TEXTALIGN", (int)LegacyAlign.Centre).Set("TEXTXY", 0, 3);
        }
        // Keeps the whole table, which has 14 texts for 13 buttons, so the last is kept without a
        // button that names it.
        foreach (var (id, text) in entries) menu.Keep(text, id);
        return menu;
    }

    private static Dialog Equipment()
    {
        const int rows = 5;
        var dialog = Dialog.Titled("OtherCharacterEquip", "อุปกรณ์ของผู้เล่น", Shape.Person, 300);
        // Five cells and the four gaps between them.
        var body = dialog.Row(rows * (Pitch + Box.Gap) - Box.Gap);
        dialog.Paint(body.Centre(150, 150), Figure);
        var cells = new List<Box>();
        // Cells are collected in the table's order, not from top to bottom, because the list below
        // takes them by position. The fourth entry has column 0 and row 4, for example, and so
        // lands at the bottom left.
        foreach (var (name, column, row) in slots)
        {
            var line = body.Rows(rows)[row];
            var (left, right) = column == 0 ? line.Cut(Pitch) : line.CutRight(Pitch);
            cells.Add(column == 0 ? left : right);
            dialog.Text(column == 0 ? right : left, name, column == 0 ? LegacyAlign.Left : LegacyAlign.Right, DialogTexts.Quiet);
        }
        dialog.Slots("TQ_WEAREDDLG", [.. cells]);
        return dialog;
    }

    // The window puts its page buttons below the grid.
    private static Dialog Amulets()
    {
        var dialog = Dialog.Titled("OtherCharacterAmuletDlg", "เครื่องรางที่ใช้อยู่", Shape.Gem, 255, 398);
        dialog.At = (110, 150);
        dialog.Grid("OTHER_AMULET_GRID", dialog.Row(320), columns: 5, rows: 7, painted: false);
        return dialog;
    }

    private static Dialog Info()
    {
        var dialog = Dialog.Titled("OtherCharacterInfo", "ข้อมูลผู้เล่น", Shape.Person, 424);
        Pair(("CHARNAME", "ชื่อ"), ("CHARIDX", "ไอดี"));
        Pair(("CHARLEVEL", "เลเวล"), ("CHARSTAGE", "ขั้น"));
        Pair(("CHARMUNPA", "กิลด์"), ("CHARJIKWE", "ตำแหน่ง"));
        Pair(("CHARFAME", "ชื่อเสียง"), ("CHARBADFAME", "ชื่อเสีย"));
        Pair(("CHARLIFE", "พลังชีวิต"), ("CHARRESTAGE", "เกิดใหม่"));
        Pair(("CHARNAERYUK", "ลมปราณ"), ("HOSINDEFENSE", "เกราะ"));
        dialog.Heading("สถานะตัวละคร");
        Pair(("CHARGENGOAL", "กำลัง"), ("CHARATTACK", "โจมตี"));
        Pair(("CHARDEX", "ว่องไว"), ("CHARDEFENSE", "ป้องกัน"));
        Pair(("CHARSTA", "กาย"), ("CRITICAL", "คริติคอล"));
        Pair(("CHARSIMMAK", "ชีพจร"));
        dialog.Heading("ต้านธาตุ");
        string[] elements = ["HWA", "SU", "MOK", "KUM", "TO"];
        // The sign is a square, as wide as the column is high. Elements go by place: HWA is drawn
        // as element 1 and TO as element 5, so a new order of ids would give them other signs.
        foreach (var (i, column) in dialog.Row().Columns(elements.Length).Index())
        {
            var (sign, value) = column.Cut(column.H);
            dialog.Picture("CI_TARGET_DEFENCE_" + elements[i], sign,
                (canvas, area) => IconMaker.Draw(canvas, area, pen => Motifs.Element(pen, i + 1)));
            dialog.Value("CI_TARGETCHAR" + elements[i], value);
        }
        return dialog;

        // Zip stops at the shorter side: a single field leaves the right half of the row empty,
        // and a third would be dropped without an error.
        void Pair(params (string Id, string Label)[] fields)
        {
            foreach (var (column, field) in dialog.Row().Columns(2, gap: 14).Zip(fields))
            {
                var (label, value) = column.Cut(80);
                dialog.Text(label, field.Label, color: DialogTexts.Quiet);
                dialog.Value("CI_TARGET" + field.Id, value, color: Palette.Parchment);
            }
        }
    }

    private static void MenuTitle(SKCanvas canvas, SKRect area)
    {
        using var lacquer = Drawing.Gradient(area.Location, new(0, area.Bottom), Lacquer.Night.Lit, Lacquer.Night.Shaded);
        canvas.DrawPaint(lacquer);
        using var gold = Drawing.Pen(Palette.OldGold, 1);
        canvas.DrawRect(SKRect.Inflate(area, -0.5f, -0.5f), gold);
    }

    // Any row may be the last, so each has a line below it.
    private static void MenuEntry(SKCanvas canvas, SKRect area, ButtonState state)
    {
        var night = Palette.Night.Mix(Palette.NightBlue, 0.35f);
        canvas.DrawColor(state == ButtonState.Resting ? night : night.Mix(Palette.Jade, state == ButtonState.Over ? 0.42f : 0.25f));
        using var gold = Drawing.Brush(Palette.OldGold.Mix(night, 0.2f));
        // Bars and line reach past the area, so that 1 unit of them stays visible at each side and
        // 0.8 at the bottom.
        canvas.DrawRect(-1, -1, 2, area.Height + 2, gold);
        canvas.DrawRect(area.Right - 1, -1, 2, area.Height + 2, gold);
        using var line = Drawing.Brush(Palette.OldGold.Fade(0.28f));
        canvas.DrawRect(0, area.Bottom - 0.8f, area.Width, 2, line);
    }

    private static void Figure(SKCanvas canvas, SKRect area)
    {
        using var faint = Drawing.Brush(SKColors.White.Fade(0.1f));
        // The layer fades the finished figure as a whole. Fading each shape by itself would let
        // those beneath show through.
        canvas.SaveLayer(faint);
        IconMaker.Draw(canvas, area, pen => ItemPictures.Draw(pen, (int)ItemIcon.Robe), Palette.Mist);
        canvas.Restore();
    }
}
