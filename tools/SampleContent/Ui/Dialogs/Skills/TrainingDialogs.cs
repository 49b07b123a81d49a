/*
 * Builds the three windows of training: moving points between abilities, the notice with its start
 * button, and the registration of a skill with its fee. Each method takes rows from its dialog in
 * turn, so the order of the calls sets the layout from top to bottom.
 */
using VQ.UiKit;

namespace VQ.SampleContent;

/// <summary>Moving points between abilities, and entering a skill for the training ground.</summary>
internal sealed class TrainingDialogs : DialogFamily
{
    protected override IEnumerable<Dialog> Dialogs() => [Redistribution(), Notice(), Registration()];

    private static Dialog Redistribution()
    {
        const int Columns = 6, Rows = 4;
        var d = Dialog.Titled("Skillpointagain", "จัดสรรแต้มทักษะ", MenuSymbol.Shape.Book, Columns * DialogCells.Pitch + 2 * Dialog.Margin);
        // One tab fewer than the ability sheet of the skill book, which also has สังคม. The
        // numbers in the ids therefore follow this window's own order.
        d.Tabs(("SK_POINTAGAIN1BTN", "ต่อสู้"), ("SK_POINTAGAIN2BTN", "วิชาตัวเบา"), ("SK_POINTAGAIN3BTN", "อาชีพ"));
        var cells = d.Row(Rows * DialogCells.Pitch);
        // The three grids share one box, and the tab chooses between them.
        for (var tab = 1; tab <= 3; tab++) d.Grid($"SK_ICONGRID{tab}", cells, Columns, Rows, painted: false);
        Points("SK_POINTSTATIC", "แต้มที่ถอนได้");
        Points("SK_USESTATIC", "แต้มที่ถอนแล้ว");
        Points("SK_ORIGINALSTATIC", "ค่าฝึกฝนที่มี");
        d.Actions(("SK_OKBTN", "ตกลง"), ("SK_UPBTN", "เพิ่มขั้น"), ("SK_DOWNBTN", "ลดขั้น"));
        return d;

        // Takes the next row at each call, with 100 for the caption and the rest for the value.
        void Points(string id, string caption)
        {
            var (left, field) = d.Row(18).Cut(100);
            d.Text(left, caption, color: DialogTexts.Quiet);
            d.Value(id, field);
        }
    }

    private static Dialog Notice()
    {
        var d = Dialog.Plain("Skillpointop", 300);
        d.Heading("จัดสรรแต้มทักษะ");
        d.Area("SK_INFOTEXT1", d.Row(2 * DialogTexts.TextLine));
        // Quieter than the text above: the colour is set on the area afterwards.
        d.Area("SK_INFOTEXT2", d.Row(3 * DialogTexts.TextLine)).Set("FGCOLOR", DialogTexts.Rgb(DialogTexts.Quiet));
        d.Actions(("SK_STARTBTN", "เริ่ม"));
        return d;
    }

    private static Dialog Registration()
    {
        var d = Dialog.Titled("MPRegist", "ลงทะเบียนฝึกวิชา", MenuSymbol.Shape.Book, 280);
        d.At = (130, 345); // beside the book; on a tall screen, below its first rows
        // The 4 beyond the pitch keeps the text away from the slot.
        var (icon, skill) = d.Row(3 * DialogTexts.TextLine).Cut(DialogCells.Pitch + 4);
        d.Slot("MP_RMUGONGICON", icon);
        // Starts 8 lower and is 8 less high, so its bottom stays level with the row.
        d.Area("MP_RMUGONGINFO", skill with { Y = skill.Y + 8, H = skill.H - 8 });
        d.Heading("ภารกิจฝึก");
        // Three lines of text, and 16 more for the pane's border and the air inside it. The area
        // lies 2 within the pane, so it does not cover the edge.
        d.Area("MP_RPRACTICEINFO", d.Pane(d.Row(3 * DialogTexts.TextLine + 16)).Inset(2));
        d.Value("MP_RFEE", d.Labelled("ค่าธรรมเนียม", 100), LegacyAlign.Centre);
        d.Actions(("MP_ROKBTN", "ตกลง"), ("MP_RCANCELBTN", "ยกเลิก"));
        return d;
    }
}
