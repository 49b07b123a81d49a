/*
 * Lays out three narrow windows in which the player enters a value and confirms or cancels. Each
 * builder takes its rows from the top down and ends with the action buttons, so the order of the
 * calls is the order on the screen.
 */
using static VQ.UiKit.MenuSymbol;

namespace VQ.SampleContent;

/// <summary>Bail, the gift code, and clearing one's name for gold.</summary>
internal sealed class NpcSmallDialogs : DialogFamily
{
    /// <summary>
    /// Bail and Fame share LabelWidth, so their fields begin at the same distance from the left.
    /// </summary>
    private const int Width = 280, LabelWidth = 126;

    protected override IEnumerable<Dialog> Dialogs() => [Bail(), Code(), Fame()];

    private static Dialog Bail()
    {
        var dialog = Dialog.Titled("bail", "ประกันตัว", Shape.Person, Width);
        dialog.Area("BAIL_TEXTAREA", dialog.Row(3 * DialogTexts.TextLine + 12), well: true);
        dialog.Edit("BAIL_BAILEDITBOX", dialog.Labelled("แต้มความผิดที่จะลด", LabelWidth));
        dialog.Actions(("BAIL_OK", "ตกลง"), ("BAIL_CANCEL", "ยกเลิก"));
        return dialog;
    }

    private static Dialog Code()
    {
        var dialog = Dialog.Titled("CodeDlg", "แลกรหัสรางวัล", Shape.Chest, Width);
        dialog.Text(dialog.Row(DialogTexts.TextLine), "พิมพ์รหัสที่ได้รับ ไม่เกิน 16 ตัว", color: DialogTexts.Quiet);
        dialog.Edit("CD_EDT_CODE", dialog.Row());
        dialog.Actions(("CD_BTN_OK", "ตกลง"), ("CD_BTN_CANCEL", "ยกเลิก"));
        return dialog;
    }

    private static Dialog Fame()
    {
        var dialog = Dialog.Titled("FameGoldDialog", "ล้างชื่อเสีย", Shape.Person, Width);
        dialog.Value("FAME_STATIC_LAB", dialog.Labelled("ความผิดติดตัว", LabelWidth));
        // The largest number of nine digits, which still fits a 32-bit int.
        dialog.Spinner("FAME_STATIC_SPIN", dialog.Labelled("แต้มความผิดที่จะลด", LabelWidth), max: 999_999_999);
        dialog.Rule();
        dialog.Text(dialog.Row(DialogTexts.TextLine), "ราคาแต้มละ 2 VQ", color: DialogTexts.Quiet);
        dialog.Actions(("FAME_FLASH_OK", "ตกลง"), ("FAME_FLASH_EXIT", "ปิด"));
        return dialog;
    }
}
