/*
 * Builds the titan windows: summoning, fuel gauge, inventory, repair, and the benches that
 * assemble, upgrade, make and break titans. Dialogs calls the builders, and Bench, Progress and
 * Paper give similar windows a common frame, while Figures and Bill add blocks that two windows
 * share. A builder fills its dialog from the top down: a call to Row takes the next strip below
 * the last, so the order of calls is the order on the screen. Ids are put together from a prefix
 * and a tail in many places, so a changed prefix renames several controls at once.
 */
using SkiaSharp;
using VQ.UiKit;
using static VQ.UiKit.MenuSymbol;

namespace VQ.SampleContent;

/// <summary>The titan's gauge and inventory, and the smith's benches.</summary>
internal sealed class TitanDialogs : DialogFamily
{
    /// <summary>
    /// SheetWidth is for the two windows that hold the Figures block, which needs room for two
    /// halves. Columns goes with two rows in the item grids, which gives ten cells.
    /// </summary>
    private const int Width = 268, SheetWidth = 360, Columns = 5;
    private const string Ok = "ตกลง", Cancel = "ยกเลิก";

    /// <summary>
    /// The Id is the tail of a control id: behind the prefix TITANMIX_ the first entry becomes
    /// TITANMIX_CHARLIFE. The number of entries also sets the height of both halves in Figures.
    /// </summary>
    private static readonly (string Id, string Label)[] values =
    [
        ("CHARLIFE", "น้ำมัน"), ("CHARATTACK", "ประชิด"), ("LONGATTACK", "ระยะไกล"), ("MAGICATTACK", "พลังเวท"), ("CRITICAL", "คริติคอล"),
        ("DISTANCE", "ระยะโจมตี"), ("CHARDEFENSE", "ป้องกัน"),
    ];

    /// <summary>
    /// Figures makes two ids from each entry, such as TITANMIX_DEFENCE_HWA for the bar and
    /// TITANMIX_CHARHWA for the number. The five entries fill the five rows left there; with seven
    /// values, Zip would drop a sixth element without an error.
    /// </summary>
    private static readonly (string Id, string Label, SKColor Color)[] elements =
    [
        ("HWA", "ไฟ", new(0xFFD0583C)), ("SU", "น้ำ", new(0xFF4C8FD0)), ("MOK", "ไม้", Palette.Jade), ("KUM", "ทอง", Palette.Gold),
        ("TO", "ดิน", new(0xFFA67C4E)),
    ];

    /// <summary>
    /// The list is built whole at the call, so each call makes a new set of dialogs.
    /// </summary>
    protected override IEnumerable<Dialog> Dialogs() =>
    [
        Dialog.BelowHero("Titan_recall", "กำลังเรียกไททัน", "TITAN_RECALL_TIME", "TITAN_RECALL_GUAGE", "TITAN_RECALL_CANCEL"),
        Progress("TitanmixProgressBarDlg", "กำลังประกอบไททัน", "TITANMIX_PROGRESSBAR", "GAGE", (196, 290)), // both over their benches
        Progress("TitanPartsProgressBarDlg", "กำลังสร้างชิ้นส่วน", "TITANPARTS_PROGRESSBAR", "GAGE", (160, 290)),
        Gauge(),
        Inventory(),
        Repair(),
        Paper("Titan_use", "ลงชื่อในใบเรียก", "TITAN_USE", closes: false),
        Paper("Titan_Bongin", "ถอนชื่อจากใบเรียก", "TITAN_BONGIN", closes: true),
        Mix(),
        Upgrade(),
        PartsMake(),
        Break(),
    ];

    /// <summary>
    /// The place set here is only a start: a caller may assign At again, as Inventory does.
    /// </summary>
    private static Dialog Bench(string name, string title, Shape symbol, int width = Width, bool closes = true)
    {
        var dialog = Dialog.Titled(name, title, symbol, width, closes: closes);
        dialog.At = (150, 148);
        return dialog;
    }

    /// <summary>
    /// The slot goes into the box that Pane returns, not into the bare row.
    /// </summary>
    private static void Showpiece(Dialog dialog, string id) => dialog.Slot(id, dialog.Pane(dialog.Row(64)));

    /// <summary>
    /// The ids come from two pieces, so TITANMIX_PROGRESSBAR and GAGE give
    /// TITANMIX_PROGRESSBAR_GAGE. The window is built with closes: false and has a cancel button of
    /// its own.
    /// </summary>
    private static Dialog Progress(string name, string title, string prefix, string gauge, (int X, int Y) at)
    {
        var dialog = Dialog.Titled(name, title, Shape.None, Width, closes: false);
        dialog.At = at;
        dialog.Gauge($"{prefix}_{gauge}", dialog.Row(16).Inset(2), Palette.Jade);
        // CutRight gives the remainder first and the piece cut off second, so the time gets
        // whatever the button leaves.
        var (time, cancel) = dialog.Row(DialogButtons.ActionHeight).CutRight(DialogButtons.ActionWidth);
        dialog.Label($"{prefix}_TIME", time);
        dialog.Button($"{prefix}_CANCEL", cancel, Cancel);
        return dialog;
    }

    private static Dialog Gauge()
    {
        var dialog = Dialog.Plain("Titan_guage", 240);
        dialog.At = (392, 96);
        var (fuel, look) = dialog.Row(36).CutRight(60);
        // Label and number use just the top text line of the strip, which leaves the space below
        // them for the bar.
        var (label, text) = (fuel with { H = DialogTexts.TextLine }).Cut(44);
        dialog.Text(label, "น้ำมัน", color: Palette.Gold);
        dialog.Label("TITAN_GUAGE_HPTEXT", text, LegacyAlign.Right);
        // Starting 13 above the bottom with a height of 11 leaves 2 below the bar, as much as at
        // its sides.
        dialog.Gauge("TITAN_GUAGE_CHARLIFE", new(fuel.X + 2, fuel.Bottom - 13, fuel.W - 4, 11), new(0xFFE08A3C));
        dialog.Button("TITAN_GUAGE_LOOKBTN", look.Centre(look.W, DialogButtons.ActionHeight), "ไททัน");
        return dialog;
    }

    /// <summary>The values at the left, the grade and the resistances at the right.</summary>
    private static void Figures(Dialog dialog, string prefix, string gradeId)
    {
        const int line = 20;
        // Seven rows of 20 with gaps of 3 need 7 * 23 - 3 = 158; the last 3 comes off because no
        // gap follows the last row.
        var halves = dialog.Row(values.Length * (line + 3) - 3).Columns(2, gap: 14);
        foreach (var (value, row) in values.Zip(halves[0].Rows(values.Length, gap: 3)))
        {
            var (label, number) = row.Cut(68);
            dialog.Text(label, value.Label, color: DialogTexts.Quiet);
            dialog.Value(prefix + value.Id, number);
        }
        // Cut into as many rows as the left half, so that both stay level: row 0 has the grade,
        // row 1 the heading, rows 2 to 6 the elements.
        var rows = halves[1].Rows(values.Length, gap: 3);
        dialog.Value(gradeId, rows[0], LegacyAlign.Centre, Palette.Gold);
        dialog.Text(rows[1], "ต้านทานธาตุ", color: Palette.Gold);
        foreach (var (element, row) in elements.Zip(rows[2..]))
        {
            var (label, rest) = row.Cut(40);
            var (bar, number) = rest.CutRight(26);
            dialog.Text(label, element.Label, color: DialogTexts.Quiet);
            dialog.Gauge($"{prefix}DEFENCE_{element.Id}", bar.Centre(bar.W - 4, 8), element.Color);
            dialog.Label($"{prefix}CHAR{element.Id}", number, LegacyAlign.Right);
        }
    }

    private static Dialog Inventory()
    {
        var dialog = Bench("Titan_inventory", "ไททัน", Shape.Person, SheetWidth);
        dialog.At = (90, 170); // clear of the pet's window
        dialog.Slots("TITAN_INVENTORY_WEAREDDLG", dialog.Row(DialogCells.Pitch).Columns(7, gap: 4));
        // Seven cells like the row above, to keep the columns in line. The caption spans the first
        // three with their gaps, and the last four become slots.
        var goods = dialog.Row(DialogCells.Pitch).Columns(7, gap: 4);
        dialog.Text(goods[0] with { W = goods[2].Right - goods[0].X }, "ไอเทมมอลล์ของไททัน", color: DialogTexts.Quiet);
        dialog.Slots("TITAN_INVENTORY_INVEN_SET_DLG", goods[3..]);
        dialog.Rule();
        Figures(dialog, "TITAN_INVENTORY_", "TITAN_INVENTORY_TYPE");
        return dialog;
    }

    // The window writes the line for refuelling itself, at (45, 152).
    private static Dialog Repair()
    {
        // The height is given because the pane at the end is placed by number and not by Row.
        var dialog = Dialog.Titled("Titan_Repair", "ซ่อมไททัน", Shape.Settings, 240, height: 188);
        dialog.At = (458, 170);
        dialog.Button("TITAN_REPAIR_ALL", dialog.Row(28), "ซ่อมทุกชิ้น", jade: true);
        dialog.PushUp("TITAN_REPAIR_PART", dialog.Row(28), "ซ่อมทีละชิ้น");
        dialog.Hint("แล้วคลิกชิ้นส่วนที่จะซ่อม");
        // Reaches from 145 to 175, behind the line written at 152. It must stay there even if the
        // rows above change.
        dialog.Pane(new(Dialog.Margin, 145, 240 - 2 * Dialog.Margin, 30));
        return dialog;
    }

    private static Dialog Paper(string name, string title, string prefix, bool closes)
    {
        var dialog = Bench(name, title, Shape.Book, closes: closes);
        Showpiece(dialog, $"{prefix}_SLOT");
        dialog.Hint("ลากใบเรียกไททันมาวางที่นี่");
        dialog.Actions(($"{prefix}_OKBTN", Ok), ($"{prefix}_CANCELBTN", Cancel));
        return dialog;
    }

    private static Dialog Mix()
    {
        var dialog = Bench("Titanmix", "ประกอบไททัน", Shape.Settings, SheetWidth);
        dialog.Slots("TITANMIX_MIXICONDLG", dialog.Pane(dialog.Row(64)).Centre(230, DialogCells.Pitch).Columns(4));
        dialog.Hint("วางชิ้นส่วนทั้งสี่ของไททันตัวเดียวกัน");
        dialog.Rule();
        Figures(dialog, "TITANMIX_", "TITANMIX_CHARTYPE");
        dialog.Rule();
        // The slider gets what two captions of 30 leave. The captions are plain text, so a new
        // range has to be written there as well as in the slider.
        var (least, rest) = dialog.Labelled("ขนาดตัว", 68).Cut(30);
        var (bar, most) = rest.CutRight(30);
        dialog.Text(least, "85%");
        dialog.Slider("TITANMIX_GB_GAMMA", bar, 85, 95);
        dialog.Text(most, "95%", LegacyAlign.Right);
        dialog.Actions(("TITANMIX_STARTBTN", "ประกอบ"), ("TITANMIX_LOOKBTN", "ตรวจดู"));
        return dialog;
    }

    private static Dialog Upgrade()
    {
        var dialog = Bench("TitanUpgrade", "อัปเกรดไททัน", Shape.Gem);
        Showpiece(dialog, "TITANUPGRADE_TITANICONDLG");
        dialog.Value("TITANUPGRADE_NAME_STATIC", dialog.Row(), LegacyAlign.Centre, Palette.Gold);
        Bill(dialog, "วัตถุดิบ", "TITANUPGRADE_ICONGRIDDLG", "TITANUPGRADE");
        return dialog;
    }

    private static Dialog Break()
    {
        var dialog = Bench("TitanBreak", "แยกชิ้นส่วนไททัน", Shape.Settings);
        Showpiece(dialog, "TITANBREAK_TITANICONDLG");
        Bill(dialog, "สิ่งที่จะได้รับ", "TITANBREAK_BREAKICONGRIDDLG", "TITANBREAK");
        return dialog;
    }

    /// <summary>
    /// The grid's id is passed whole because the two callers' ids differ in more than the prefix:
    /// TITANUPGRADE_ICONGRIDDLG but TITANBREAK_BREAKICONGRIDDLG. The fee and the button do follow
    /// the prefix.
    /// </summary>
    private static void Bill(Dialog dialog, string heading, string grid, string prefix)
    {
        dialog.Heading(heading);
        dialog.Grid(grid, dialog.Row(2 * DialogCells.Pitch), Columns, rows: 2);
        dialog.Value($"{prefix}_RFEE", dialog.Labelled("ค่าใช้จ่าย"));
        dialog.Actions(($"{prefix}_BTN_OK", Ok));
    }

    // The window writes the materials into 170 x 140.
    private static Dialog PartsMake()
    {
        const string prefix = "TITAN_TITANPARTSMAKE";
        var dialog = Bench("60", "สร้างชิ้นส่วนไททัน", Shape.Settings, 290);
        // 186 by 156, less the inset of 8 on each side, is exactly the 170 by 140 needed for the
        // materials, so these three numbers must change together.
        var (cells, text) = dialog.Row(156).CutRight(186);
        // The outer two places are slots and the middle one holds the arrow from the upper to the
        // lower.
        var places = dialog.Pane(cells).Rows(3, gap: 2);
        dialog.Slots(prefix + "ICONDLG", places[0], places[2]);
        dialog.Paint(places[1].Centre(20, 14), Downwards);
        dialog.Pane(text);
        dialog.Label(prefix + "MATERIALS", text.Inset(8));
        dialog.Heading("สิ่งที่จะได้รับ");
        dialog.Grid(prefix + "ICONGRIDDLG", dialog.Row(2 * DialogCells.Pitch), Columns, rows: 2);
        dialog.Actions((prefix + "OKBTN", Ok), (prefix + "CANCELBTN", Cancel));
        return dialog;
    }

    private static void Downwards(SKCanvas canvas, SKRect area)
    {
        using var paint = new SKPaint { Color = Palette.OldGold, IsAntialias = true };
        // Three corners make one triangle with its tip at the middle of the lower edge. No colours
        // are given per corner, so the paint's colour fills it.
        SKPoint[] corners = [new(area.Left, area.Top), new(area.Right, area.Top), new(area.MidX, area.Bottom)];
        canvas.DrawVertices(SKVertexMode.Triangles, corners, null, paint);
    }
}
