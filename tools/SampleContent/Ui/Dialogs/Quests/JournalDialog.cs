/*
 * Builds the quest journal as one window whose four sheets lie in the same box, one for each tab.
 * Three sheets hold only a list that fills them; Events fills the fourth with checks beside its
 * list, a pager and two buttons. The box is made just high enough for the rows that Events takes,
 * so the two must be changed together.
 */
using VQ.UiKit;

namespace VQ.SampleContent;

/// <summary>The quest journal: four tabs, each with a list.</summary>
internal sealed class JournalDialog : DialogFamily
{
    private const int Width = 340, Entries = 5, RowsOfEntry = 4, Check = 16, PageButton = 26, ListPadding = 4;

    protected override IEnumerable<Dialog> Dialogs()
    {
        var dialog = Dialog.Titled("QuestTotal", "สมุดภารกิจ", MenuSymbol.Shape.Book, Width);
        dialog.At = (120, 120);
        dialog.Tabs(("QUE_QUESTBTN", "ภารกิจ"), ("QUE_WANTEDBTN", "ค่าหัว"), ("QUE_JOURNALBTN", "ประวัติ"), ("QUE_INSDGRANKBTN", "ดันเจี้ยน"));
        // The sum of the three rows in Events, the list, the pager and the buttons, with the two
        // gaps between them.
        var page = dialog.Row(DialogLists.ListHeight(Entries * RowsOfEntry) + 2 * Box.Gap + DialogPanel.Line + DialogButtons.ActionHeight);
        // Positions on a sheet count from its own corner, so the list that fills it starts at 0,
        // 0.
        var whole = page with { X = 0, Y = 0 };
        dialog.Sheet("QUE_QUESTDLG", page).List("QUE_QUESTLIST", whole);
        dialog.Sheet("QUE_WANTEDDLG", page).List("QUE_WANTEDLDLG", whole);
        dialog.Sheet("INSDG_RANK_INFO_DLG", page).List("INSDG_RANK_INFO_LIST", whole);
        Events(dialog.Sheet("QUE_JOURNALDLG", page));
        yield return dialog;
    }

    private static void Events(DialogPanel sheet)
    {
        var (checks, list) = sheet.Row(DialogLists.ListHeight(Entries * RowsOfEntry)).Cut(Check);
        sheet.List("QUE_JOURNALLISTDLG", list);
        // One check for each entry, level with its first line. An entry takes four lines, so the
        // second check stands at 4 + 4 line heights and the third at 4 + 8. The line height is cut
        // to a whole number before it is multiplied.
        for (var i = 0; i < Entries; i++)
            sheet.Check($"QUE_JOURNALCHECKBOX{i + 1}BTN",
                checks with { Y = ListPadding + i * RowsOfEntry * (int)LegacyKit.ListLineH, H = Check });

        // Seven places are the five page buttons and an arrow at each end, with six gaps between
        // them. Entries also sets the number of page buttons below, so changing it changes this
        // count too.
        var paging = sheet.Row().Centre(7 * PageButton + 6 * Box.Gap, DialogPanel.Line).Columns(7);
        sheet.Arrow("QUE_JOURNALFRONTBTN", paging[0], Pointing.Left);
        for (var i = 1; i <= Entries; i++) sheet.PictureButton($"QUE_JOURNALPAGE{i}BTN", paging[i], "tab", DialogArt.Tab, "PUSHUPBTN");
        sheet.Arrow("QUE_JOURNALBACKBTN", paging[^1], Pointing.Right);

        var actions = sheet.Row(DialogButtons.ActionHeight).Columns(2);
        sheet.Button("QUE_JOURNALSAVEDLIST", actions[0], "ดูที่บันทึกไว้");
        sheet.Button("QUE_JOURNALSAVE", actions[1], "บันทึกที่เลือก", jade: true);
    }
}
