/*
 * Builds one window with four tabs, and a sheet for each of them. Dialogs makes the tabs, gives
 * every sheet the same box and lets one method fill each sheet; the small helpers at the end turn
 * short ids into full control ids and split rows into columns. Most rows follow one another by
 * themselves, but the third sheet sets its heights by hand to leave room for controls that the
 * window adds.
 */
using static VQ.UiKit.MenuSymbol;

namespace VQ.SampleContent;

/// <summary>The options window. Its tabs and its sheets belong together by their order.</summary>
internal sealed class OptionDialogs : DialogFamily
{
    /// <summary>
    /// RowPitch is a row together with the gap below it, which is why Columns asks for a row that
    /// is smaller by Box.Gap.
    /// </summary>
    private const int SheetHeight = 312, RowPitch = 30;

    // The window adds two check boxes to the third sheet: in this column, at this height and two rows below it.
    private const int SecondColumn = 148, ExtraRow = 229;

    protected override IEnumerable<Dialog> Dialogs()
    {
        var dialog = Dialog.Titled("21", "ตัวเลือก", Shape.Settings, 348);
        dialog.Tabs(("OTI_SHEETBTN1", "เกม"), ("OTI_SHEETBTN2", "แชท"), ("OTI_SHEETBTN3", "กราฟิก"), ("OTI_SHEETBTN4", "เสียง"));
        // Taken once and shared, so the sheets lie on top of one another and the window keeps its
        // height whichever is shown.
        var page = dialog.Row(SheetHeight);
        Game(dialog.Sheet("OTI_SHEET1", page));
        Chat(dialog.Sheet("OTI_SHEET2", page));
        Picture(dialog.Sheet("OTI_SHEET3", page));
        Sound(dialog.Sheet("OTI_SHEET4", page));
        dialog.Rule();
        // Placed by hand from the current Y, so it takes up no row and can stand at the left on
        // the line of the action buttons. It has to come before Actions, while Y still points
        // there.
        dialog.Button("OTI_BTN_RESET", new(Dialog.Margin, dialog.Y + Box.Gap, 90, DialogButtons.ActionHeight), "ค่าเริ่มต้น");
        dialog.Actions(("OTI_BTN_OK", "ตกลง"), ("OTI_BTN_CANCEL", "ยกเลิก"));
        yield return dialog;
    }

    private static void Game(DialogPanel sheet)
    {
        sheet.Heading("คำขอจากผู้เล่นอื่น");
        Checks(sheet, ("NODEAL", "ไม่รับคำขอแลกเปลี่ยน"), ("NOPARTY", "ไม่รับคำชวนเข้าปาร์ตี้"), ("NOFRIEND", "ไม่รับคำขอเป็นเพื่อน"),
            ("NOFIGHT", "ไม่รับคำท้าประลอง"));
        sheet.Space();
        sheet.Heading("การแสดงผล");
        Checks(sheet, ("OTHERSNAME", "แสดงชื่อผู้เล่นอื่น"), ("GAMETIP", "คำแนะนำเกม"), ("AVATA", "ซ่อนชุดแฟชั่นของฉันจากผู้อื่น"));
        Unused(sheet, "MEMBERDAMAGE", "MUNPAPR");
    }

    private static void Chat(DialogPanel sheet)
    {
        sheet.Heading("ซ่อนข้อความ");
        CheckPair(sheet, ("NOCHATTING", "แชททั่วไป"), ("NOWHISPER", "ข้อความกระซิบ"));
        CheckPair(sheet, ("WORLDHIDE", "ช่องตะโกน"), ("NOBALLOON", "ข้อความเหนือศีรษะ"));
        CheckPair(sheet, ("MUNPAHIDE", "ช่องกิลด์"), ("ALLMUNPAHIDE", "ช่องพันธมิตร"));
        sheet.Space();
        sheet.Heading("ซ่อนการแจ้งเตือน");
        Checks(sheet, ("NOSYSTEMMSG", "ข้อความระบบ"), ("NOACQUIREMSG", "ค่าประสบการณ์ที่ได้รับ"), ("NOITEMMSG", "ไอเทมที่ได้รับ"));
        Unused(sheet, "AUTOHIDE");
    }

    private static void Picture(DialogPanel sheet)
    {
        sheet.Heading("มุมมอง");
        var (label, slider) = Columns(sheet);
        sheet.Text(label, "ระยะการมองเห็น");
        // The one slider here without a switch beside it, so it can't go through Dial.
        sheet.Slider("OTI_GB_SIGHT", slider, 50, 100);
        Dial(sheet, "GAMMA", "มุมกล้องกว้าง", 50, 100);
        var (sync, full) = Columns(sheet);
        sheet.Check("OTI_CB_VSYNC", sync, "ซิงก์กับจอภาพ");
        sheet.Text(full, "เต็มจอ: Alt + Enter");

        // From here the heights count back from ExtraRow: the heading is set at 229 - 90 + 2 =
        // 141, and the two pairs at 169 and 199. The row at 229 stays free for the window's first
        // check box.
        sheet.Y = ExtraRow - 3 * RowPitch + 2;
        sheet.Heading("สิ่งที่ซ่อน");
        sheet.Y = ExtraRow - 2 * RowPitch;
        CheckPair(sheet, ("HIDEMONSTER", "ซ่อนมอนสเตอร์"), ("HIDENPC", "ซ่อน NPC"));
        CheckPair(sheet, ("SNOWEFFECT", "ซ่อนหิมะ"), ("HIDEPET", "ซ่อนสัตว์เลี้ยง"));

        sheet.Y = ExtraRow + RowPitch + 2;
        sheet.Heading("ความลื่นไหล");
        // Comes to 289, the height of the window's second check box. That one takes the second
        // column, so only the left part of the row is used here.
        sheet.Y = ExtraRow + 2 * RowPitch;
        sheet.Check("OTI_CB_FPS", Columns(sheet).Left, "60 เฟรมต่อวินาที");
        Unused(sheet, "HEROSHADOW", "MONSTERSHADOW", "OTHERSSHADOW");
    }

    private static void Sound(DialogPanel sheet)
    {
        sheet.Heading("ความดัง");
        Dial(sheet, "BGMSOUND", "ดนตรีประกอบ", 0, 100);
        Dial(sheet, "ENVSOUND", "เสียงเอฟเฟกต์", 0, 100);
    }

    private static void Checks(DialogPanel sheet, params (string Id, string Text)[] checks)
    {
        foreach (var (id, text) in checks) sheet.Check("OTI_CB_" + id, sheet.Row(), text);
    }

    // These are stored, but nothing in the game follows them. Without a width the window leaves them out.
    private static void Unused(DialogPanel sheet, params string[] ids)
    {
        foreach (var id in ids) sheet.Add("CHECKBOX", "OTI_CB_" + id, default);
    }

    private static void CheckPair(DialogPanel sheet, (string Id, string Text) first, (string Id, string Text) second)
    {
        var (left, right) = Columns(sheet);
        sheet.Check("OTI_CB_" + first.Id, left, first.Text);
        sheet.Check("OTI_CB_" + second.Id, right, second.Text);
    }

    /// <summary>A switch, and how much.</summary>
    private static void Dial(DialogPanel sheet, string id, string text, int min, int max)
    {
        // Switch and slider share the short id and differ in the prefix: GAMMA gives OTI_CB_GAMMA
        // and OTI_GB_GAMMA.
        var (left, right) = Columns(sheet);
        sheet.Check("OTI_CB_" + id, left, text);
        sheet.Slider("OTI_GB_" + id, right, min, max);
    }

    /// <summary>The next row, in two parts.</summary>
    private static (Box Left, Box Right) Columns(DialogPanel sheet) =>
        (sheet.Row(RowPitch - Box.Gap) with { H = DialogTexts.TextLine }).Cut(SecondColumn - Box.Gap);
}
