/*
 * Describes two dialogs, a bare strip for notices and a sample holding one of each common control.
 * Sample takes its rows from the dialog one after another, so the order of the calls is the layout
 * from top to bottom.
 */
using VQ.UiKit;

namespace VQ.SampleContent;

/// <summary>The dialogs that belong to no window in particular: the short notice, and one that shows every control.</summary>
internal sealed class CommonDialogs : DialogFamily
{
    protected override IEnumerable<Dialog> Dialogs() => [Notice(), Sample()];

    private static Dialog Notice()
    {
        var dialog = Dialog.Bare("JackFlash", 223, 32);
        // The last four numbers differ by 223 and 32, the dialog's own size, so keep them in step
        // with it. The band leaves the top 6 pixels clear.
        dialog.Pictures.Add("( 0 522 988 745 1020 )", (canvas, area) => KitPieces.TitleBand(canvas, area with { Top = 6 }, 1));
        return dialog;
    }

    private static Dialog Sample()
    {
        var dialog = Dialog.Titled("Sample", "ตัวอย่างหน้าต่าง", MenuSymbol.Shape.Search, 360);
        dialog.Tabs(("SAMPLE_TAB1", "อาวุธ"), ("SAMPLE_TAB2", "ชุด"));
        // The button's width is cut from the right first, and the name field gets what is left.
        var (name, find) = dialog.Labelled("ชื่อ", 50).CutRight(DialogButtons.ActionWidth);
        dialog.Edit("SAMPLE_NAME", name);
        dialog.Button("SAMPLE_FIND", find, "ค้นหา", tip: "ค้นหาตามชื่อ");

        var lists = dialog.Row(DialogLists.ListHeight(5)).Columns(2);
        dialog.List("SAMPLE_LIST", lists[0]);
        dialog.Table("SAMPLE_TABLE", lists[1], head: 20, row: 21, ("ชื่อ", 100), ("เงิน", 63));
        var choices = dialog.Row().Columns(2);
        dialog.Check("SAMPLE_ONLY", choices[0], "แสดงเฉพาะผู้ที่ออนไลน์");
        var amounts = choices[1].Cut(60);
        dialog.Spinner("SAMPLE_COUNT", amounts.Left);
        dialog.Combo("SAMPLE_KIND", amounts.Right, ["อาวุธ", "ชุด"]);
        var bars = dialog.Row(14).Columns(2);
        dialog.Slider("SAMPLE_SLIDER", bars[0]);
        dialog.Gauge("SAMPLE_GAUGE", bars[1].Inset(2), Palette.Jade);

        dialog.Heading("เงิน");
        // Five pitches make room for the grid's five columns, and the rest of the row goes to the
        // money; change both fives together.
        var (cells, money) = dialog.Row(DialogCells.Pitch).Cut(5 * DialogCells.Pitch);
        dialog.Grid("SAMPLE_ITEMS", cells, 5, 1);
        dialog.Value("SAMPLE_MONEY", money.Centre(money.W, Dialog.Line));
        dialog.Actions(("SAMPLE_OK", "ตกลง"), ("SAMPLE_CANCEL", "ยกเลิก"));
        return dialog;
    }
}
