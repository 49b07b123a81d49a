/*
 * Builds four guild dialogs: the warehouse, the timed blessings, the trainee applicants and the
 * list of guilds that take trainees. Each method makes a titled dialog, takes rows from it one
 * after another and puts controls into the boxes it gets back, so the order of the Row calls is
 * the order on screen. The string ids name the controls, and numbered ones count from 1. The
 * methods share no state; Dialogs runs them and gathers the results.
 */
using VQ.Net;
using VQ.UiKit;
using static VQ.SampleContent.DialogTexts;
using static VQ.UiKit.MenuSymbol;

namespace VQ.SampleContent;

/// <summary>What a guild has: its warehouse, its points and its trainees.</summary>
internal sealed class GuildEstateDialogs : DialogFamily
{
    protected override IEnumerable<Dialog> Dialogs() => [Warehouse(), PlusTime(), Applicants(), Catalogue()];

    private static Dialog Warehouse()
    {
        // Rows come from an integer division, so the cell count has to be a multiple of six or the
        // remainder gets no cell. The dialog is as wide as the six columns plus a margin at both
        // sides.
        const int columns = 6, rows = GuildSession.WarehouseCells / columns;
        var dialog = Dialog.Titled("GuildWarehouse", "คลังกิลด์", Shape.Chest, columns * DialogCells.Pitch + 2 * Dialog.Margin);
        dialog.At = (260, 130);
        dialog.Tabs(("GDW_WAREHOUSE1BTN", "คลังที่ 1"), ("GDW_WAREHOUSE2BTN", "คลังที่ 2"));
        // Both tabs' grids get this one box and lie over each other, so a change to its size or
        // place holds for both warehouses.
        var cells = dialog.Row(rows * DialogCells.Pitch);
        dialog.Grid("GDW_TABDLG1", cells, columns, rows, painted: false);
        dialog.Grid("GDW_TABDLG2", cells, columns, rows, painted: false);
        var (coin, money) = dialog.Row().Cut(DialogPanel.Line);
        dialog.Paint(coin, GuildArt.Coin);
        dialog.Value("GDW_MONEY", money);
        dialog.Actions(("GDW_PUTINMONEYBTN", "เงินเข้าคลัง"), ("GDW_PUTOUTMONEYBTN", "เบิกจากคลัง"));
        return dialog;
    }

    private static Dialog PlusTime()
    {
        var dialog = Dialog.Titled("GuildPlusTime", "พรกิลด์", Shape.Gem, 320);
        dialog.At = (640, 130);
        dialog.Value("GD_POINT", dialog.Labelled("คะแนนกิลด์", 120));
        dialog.List("GD_PLUSTIMELIST", dialog.Row(DialogLists.ListHeight(5)));
        dialog.Text(dialog.Row(TextLine), "พรมีผลกับสมาชิกทุกคนหนึ่งชั่วโมง", color: Quiet);
        dialog.Actions(("GD_PLUSTIMESTART", "เริ่มพร"), ("CMI_CLOSEBTN", "ปิด"));
        return dialog;
    }

    private static Dialog Applicants()
    {
        var dialog = Dialog.Titled("GuildTraineeInfo", "รับศิษย์", Shape.Group, 360);
        dialog.At = (640, 200);
        // Headings and lists are split by the same Columns(2), which keeps each heading above its
        // own list.
        var heads = dialog.Row(TextLine).Columns(2);
        dialog.Text(heads[0], "ผู้สมัครเป็นศิษย์", color: Palette.Gold);
        dialog.Text(heads[1], "ศิษย์ของกิลด์", color: Palette.Gold);
        var lists = dialog.Row(DialogLists.ListHeight(10)).Columns(2);
        dialog.List("GT_MUNHALIST", lists[0]);
        dialog.List("GT_MUNHA_NUMBERLIST", lists[1]);
        dialog.Actions(("GT_OKBTN", "รับไว้"), ("GT_CANCERBTN", "ปฏิเสธ"), ("GT_INFOCLOSEBTN", "ปิด"));
        return dialog;
    }

    private static Dialog Catalogue()
    {
        // The pager has seven slots: an arrow, five pages, an arrow. At 26 pixels a slot, the last
        // one starts at 156 and ends at 180, which must fit to the left of the apply button.
        const int step = 24, pages = 5;
        var dialog = Dialog.Titled("GuildTrainee", "กิลด์ที่รับศิษย์", Shape.Group, 400);
        for (var number = 1; number <= TraineeRegistry.PageSize; number++)
        {
            // One guild's entry: a strip of 22 pixels at the left for choosing it, and three lines
            // of text beside it.
            var (choice, entry) = dialog.Pane(dialog.Row(3 * TextLine + 12)).Cut(22);
            dialog.Check($"GU_CHK{number}", choice.Centre(18, 18));
            // The lock shares its centre with the check box and is four pixels larger, so it
            // covers the box where it shows.
            dialog.Picture($"GU_lock{number}", choice.Centre(22, 22), GuildArt.Lock);
            // Only the first line is cut up here: 60 pixels at the right for the number, 16 at the
            // left for the mark, the rest for the name. The text area below takes the other two
            // lines.
            var (title, count) = (entry with { H = TextLine }).CutRight(60);
            var (mark, name) = title.Cut(16);
            dialog.Add("STATIC", $"GU_MARK{number}", mark.Centre(16, 12));
            dialog.Label($"GU_NAME{number}", name, color: Palette.Gold);
            dialog.Label($"GU_NUMBER{number}", count, LegacyAlign.Right);
            dialog.Area($"GU_BOOK{number}", entry with { Y = entry.Y + TextLine, H = 2 * TextLine });
        }
        dialog.Space();
        var (pager, apply) = dialog.Row(DialogButtons.ActionHeight).CutRight(DialogButtons.ActionWidth);
        dialog.Arrow("GU_SEARCHFRONTLISTBTN", Place(0), Pointing.Left);
        for (var page = 1; page <= pages; page++)
            dialog.PictureButton($"GU_SEARCH{page}LISTBTN", Place(page), "tab", DialogArt.Tab, "PUSHUPBTN");
        dialog.Arrow("GU_SEARCHBACKLISTBTN", Place(pages + 1), Pointing.Right);
        dialog.Button("GU_OKBTN", apply, "ฝากตัว", jade: true);
        return dialog;

        // Slots are counted from the pager's left edge: index 2 starts 2 * 26 = 52 pixels in and
        // is 24 wide, which leaves 2 pixels between neighbours.
        Box Place(int index) => pager with { X = pager.X + index * (step + 2), W = step };
    }
}
