/*
 * Lays out seven windows and hands them to DialogFamily, which makes a writing job of each. Most
 * methods take rows from the dialog's cursor, so the order of calls is the order from top to
 * bottom; PlayTime places its parts by fixed coordinates instead. The client finds controls, some
 * texts and some pictures by the ids, numbers and values given here, so these can't be changed
 * freely.
 */
using SkiaSharp;
using VQ.UiKit;
using static VQ.UiKit.MenuSymbol;

namespace VQ.SampleContent;

/// <summary>The windows of the server's live events, of the report check, and the guild's note and call for help.</summary>
internal sealed class LiveDialogs : DialogFamily
{
    /// <summary>
    /// 18, for rows of plain text; Row() without a height gives 22, for buttons and fields.
    /// </summary>
    private const int Line = DialogTexts.TextLine;

    // The same four that the local server draws its questions in.
    private static readonly (string Name, SKColor Color)[] colors =
        [("แดง", new(0xFFE0483C)), ("เหลือง", new(0xFFF0D040)), ("เขียว", new(0xFF48C060)), ("น้ำเงิน", new(0xFF4080F0))];

    /// <summary>
    /// All seven are laid out as soon as Jobs asks for them; only the writing waits for the job. A
    /// new window has to be listed here.
    /// </summary>
    protected override IEnumerable<Dialog> Dialogs() => [Notice(), Answer(), Reports(), Instance(), PlayTime(), GuildNote(), Sos()];

    private static Dialog Notice()
    {
        var dialog = Dialog.Plain("GMOpenTalk", 250);
        dialog.Label("GMOT_STC_TITLE", dialog.Row(Line), LegacyAlign.Centre, Palette.Gold);
        dialog.Rule();
        dialog.Area("GMOT_TA_CONTEXT", dialog.Row(4 * Line));
        return dialog;
    }

    // The window puts its picture at (70, 180).
    private static Dialog Answer()
    {
        var dialog = Dialog.Titled("AutoAnswerDlg", "ตรวจสอบผู้เล่น", Shape.Search, 268, closes: false);
        dialog.Area("ASD_TEXTAREA_DESC", dialog.Row(92), well: true);
        dialog.Value("ASD_STC_TIME", dialog.Labelled("เวลาที่เหลือ (วินาที)", 170));
        dialog.Paint(new Box(70, 180, 128, 32).Inset(-4), DialogArt.Well);
        // Paint takes no row, so the cursor is moved by hand: the well runs from 176 to 216, and
        // this leaves 10 below it.
        dialog.Y = 226;
        dialog.Value("ASD_STC_ANSWER", dialog.Labelled("คำตอบ", 46) with { W = 136 }, LegacyAlign.Left);
        foreach (var (i, box) in dialog.Row(26).Columns(colors.Length).Index())
        {
            var (name, color) = colors[i];
            // Ids count from 1, so colors[0] belongs to ASD_BTN_COLOR1; another order in the array
            // would give the ids other colours.
            dialog.Button($"ASD_BTN_COLOR{i + 1}", box, name);
            dialog.Paint(box with { Y = box.Bottom + 3, H = 8 },
                (canvas, area) => DialogArt.Filling(canvas, SKRect.Inflate(area, -3, -1), color));
        }
        // The strips reach 11 below the buttons, outside the row that the cursor has counted, so
        // they need this extra room.
        dialog.Y += 10;
        return dialog;
    }

    private static Dialog Reports()
    {
        var dialog = Dialog.Titled("AutoNoteDlg", "แจ้งผู้เล่นอัตโนมัติ", Shape.Search, 290);
        dialog.At = (90, 200);
        // The well pads 6 above and below, so 84 leaves 72, just four lines.
        dialog.Area("AND_TEXTAREA_MANUAL", dialog.Row(4 * Line + 12), well: true);
        dialog.List("AND_LIST_AUTO", dialog.Row(DialogLists.ListHeight(10)));
        dialog.Actions(("AND_BTN_ASK", "แจ้ง"));
        return dialog;
    }

    private static Dialog Instance()
    {
        var dialog = Dialog.Plain("InsFUBENInfoDlg", 180);
        // No control here refers to this text: the client asks for it as number 37. Keep throws if
        // that number already holds other words.
        dialog.Keep("เป้าหมาย:", 37);
        dialog.Value("INSFUBENINFO_PROGRESS_TIME", dialog.Labelled("เวลา", 70), LegacyAlign.Centre);
        var row = dialog.Row();
        dialog.Paint(row, DialogArt.Well);
        dialog.Add("BTN", "INSFUBENINFO_MISSION_BTN", row);
        dialog.Add("STATIC", "INSFUBENINFO_MISSION_COUNT", row with { X = row.X + row.W / 2 });
        return dialog;
    }

    // Larger than its panel: that keeps the panel clear of the dock and the right bar, and the rest lets the pointer through.
    private static Dialog PlayTime()
    {
        const int width = 236, height = 78, left = 56;
        var dialog = Dialog.Bare("EventPlayTime", width + 62, height + 28);
        dialog.Picture("", new(0, 0, width, height), (canvas, area) => Surfaces.Pane(canvas, area, 1));
        dialog.Picture("", new Box(7, 29, 40, 40).Inset(-2), DialogArt.Cell);
        dialog.Text(new(9, 6, 110, Line), "กิจกรรมออนไลน์", color: Palette.Gold);
        dialog.Label("EVENT_PLAY_TIME_STATIC_PERIOD", new(120, 6, width - 130, Line), LegacyAlign.Right);
        dialog.Label("EVENT_PLAY_TIME_STATIC_TIME", new(left - 1, 30, width - left, Line));
        // Two to the right of left, because the rim painted around it is 2 wide and so starts at
        // 56 itself.
        var gauge = new Box(left + 2, 55, 120, 10);
        dialog.Picture("", gauge.Inset(-2), DialogArt.Track);
        dialog.Add("GUAGENE", "EVENT_PLAY_TIME_GUAGE_TIME", gauge);
        foreach (var (y, color) in ((int, SKColor)[])[(186, Palette.Cinnabar.Lighter(0.15f)), (216, Palette.Jade)])
        {
            // Added by value, not by name, because the client asks for exactly these corners. For
            // y = 186 the value is ( 0 1006 186 1007 196 ): 1 wide and 10 high, like the gauge.
            dialog.Pictures.Add($"( 0 1006 {y} 1007 {y + 10} )", (canvas, area) => DialogArt.Filling(canvas, area, color));
            dialog.Pictures.Add($"( 0 1001 {y} 1002 {y + 10} )", (canvas, _) => canvas.DrawColor(color.Lighter(0.7f)));
        }
        return dialog;
    }

    private static Dialog GuildNote()
    {
        var dialog = Dialog.Titled("GuildNote", "จดหมายถึงทั้งกิลด์", Shape.Mail, 300);
        // Edit keeps 3 free above and below, so 132 leaves 126, just seven lines.
        dialog.Edit("GN_TEXTREA", dialog.Row(7 * Line + 6));
        dialog.Actions(("GN_SENDOKBTN", "ส่ง"), ("GN_CANCELBTN", "ยกเลิก"));
        return dialog;
    }

    private static Dialog Sos()
    {
        var dialog = Dialog.Titled("SOScall", "ขอความช่วยเหลือ", Shape.Banner, 300);
        dialog.Area("", dialog.Row(2 * Line), "เลือกสมาชิกกิลด์ที่จะเรียกมาช่วย");
        // One row of headings for the list below: 116 for the name, 88 for the rank, and the level
        // gets what remains.
        var (name, rest) = dialog.Row(Line).Cut(116);
        var (rank, level) = rest.Cut(88);
        dialog.Text(name with { X = name.X + 6 }, "ชื่อ", color: Palette.Gold);
        dialog.PushUp("SOS_POSITION", rank, "ตำแหน่ง");
        dialog.PushUp("SOS_RANK", level, "เลเวล");
        dialog.List("SOS_MEMBERLIST", dialog.Row(DialogLists.ListHeight(10)));
        dialog.Actions(("SOS_OKBTN", "เรียก"));
        return dialog;
    }
}
