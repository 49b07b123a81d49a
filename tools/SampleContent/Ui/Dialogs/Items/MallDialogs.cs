/*
 * Builds the windows of the mall, the draw, the chase and the safe, and two small overlays that
 * carry a button. Dialogs() lists them, and no builder depends on another. The grid windows take
 * their width from the cell pitch, so that a grid fills the inside exactly. A box made by hand
 * instead of by Row leaves the cursor where it is, which lets a text share a line with the title
 * or the buttons.
 */
using SkiaSharp;
using VQ.UiKit;
using static VQ.UiKit.MenuSymbol;

namespace VQ.SampleContent;

/// <summary>The mall's storage, the lucky draw, the chase of a player and the item safe.</summary>
internal sealed class MallDialogs : DialogFamily
{
    private const int Pitch = DialogCells.Pitch;

    protected override IEnumerable<Dialog> Dialogs() => [Storage(), LuckyDraw(), LuckyIcon(), Chase(), ChaseResult(), Safe(), SafeButton()];

    private static Dialog Storage()
    {
        const int columns = 5, rows = 6, tabs = 3;
        var dialog = Dialog.Titled("ItemShop", "คลังมอลล์", Shape.Chest, columns * Pitch + 2 * Dialog.Margin);
        dialog.Tabs(("ITMALL_BTN1", "1"), ("ITMALL_BTN2", "2"), ("ITMALL_BTN3", "3"));
        var cells = dialog.Row(rows * Pitch);
        // The grids lie on one box, so only the first asks for painted cells. The count must match
        // the buttons given to Tabs.
        for (var tab = 1; tab <= tabs; tab++) dialog.Grid($"ITMALL_GRID{tab}", cells, columns, rows, painted: tab == 1);
        dialog.Text(dialog.Row(DialogTexts.TextLine), "คลิกเพื่อรับ ดับเบิลคลิกเพื่อฝากคืน", LegacyAlign.Centre, DialogTexts.Quiet);
        return dialog;
    }

    private static Dialog LuckyDraw()
    {
        const int columns = 12, rows = 7;
        var dialog = Dialog.Titled("LuckerDlg", "เสี่ยงโชค", Shape.Trophy, columns * Pitch + 2 * Dialog.Margin);
        dialog.Grid("LUCKER_GRID_ITEM", dialog.Row(rows * Pitch), columns, rows)
            .Set("ICONCELLBGIMAGE", dialog.Pictures.Add("won", Pitch, Pitch, ItemDialogArt.Won));
        // No control here names this picture. As in JackpotDialogs, the last four numbers are
        // left, top, right and bottom: 173 - 129 = 44 wide, 902 - 858 = 44 high.
        dialog.Pictures.Add("( 0 129 858 173 902 )", ItemDialogArt.Cover);
        var line = dialog.Row(DialogTexts.TextLine).Columns(2);
        dialog.Text(line[0], "ฟรีวันละครั้ง ครั้งต่อไปครั้งละ 2 VQ", color: DialogTexts.Quiet);
        dialog.Label("LUCKER_STATIC_WON", line[1], LegacyAlign.Right, Palette.Gold);
        // Made before Actions moves the cursor, so that the text stands on the row of the buttons,
        // to their left; Box.Gap allows for the space that Actions adds first.
        var foot = new Box(Dialog.Margin + 2, dialog.Y + Box.Gap, 340, DialogButtons.ActionHeight);
        dialog.Text(foot, "แสงหยุดที่ช่องใด รางวัลในช่องนั้นเป็นของคุณ", color: DialogTexts.Quiet);
        dialog.Actions(("LUCKER_BTN_START", "เริ่มหมุน"), ("LUCKER_BTN_EXIT", "ปิด"));
        return dialog;
    }

    // The window draws the button itself.
    private static Dialog LuckyIcon()
    {
        var dialog = Dialog.Bare("LuckyDrawIcon", 118, 32);
        dialog.At = (716, 16);
        // The coin takes 32 pixels and the gap 6, which leaves 118 - 32 - 6 = 80 for the button.
        var (coin, button) = dialog.Row(32).Cut(32);
        dialog.Paint(coin, ItemDialogArt.LuckyCoin);
        dialog.Add("BTN", "LUCKY_ICON_BTN", button.Centre(button.W, 28));
        return dialog;
    }

    private static Dialog Chase()
    {
        var dialog = Dialog.Titled("chase", "ติดตามผู้เล่น", Shape.Search, 264);
        dialog.Area("", dialog.Row(2 * DialogTexts.TextLine), "พิมพ์ชื่อของผู้เล่นที่ต้องการตามหา^nใช้ได้ทุก 30 วินาที");
        dialog.Edit("CHASE_EDITBOX", dialog.Labelled("ชื่อ", 64));
        dialog.Actions(("CHASE_OKBTN", "ค้นหา"), ("CHASE_CANCELBTN", "ยกเลิก"));
        return dialog;
    }

    private static Dialog ChaseResult()
    {
        // The mark stands in the upper left corner of a ninth of the map, so the map is little more than three marks wide.
        const int mapSide = 96;
        var dialog = Dialog.Titled("seechase", "ผลการติดตาม", Shape.Search, 320);
        // Cutting the row at its own height makes a square of 102; the inset of 3 then leaves 96
        // for the map, with the rim of the well around it.
        var (map, words) = dialog.Row(mapSide + 6).Cut(mapSide + 6);
        dialog.Paint(map, DialogArt.Well);
        dialog.Add("STATIC", "SEE_CHASE_MAP", map.Inset(3));
        dialog.Area("SEE_CHASE_MSG", words, well: true);
        dialog.Pictures.Add("( 0 236 648 261 678 )", ItemDialogArt.MapPin);
        dialog.Actions(("CHASE_SEEOKBTN", "ตกลง"));
        return dialog;
    }

    // The title changes with what the safe asks for.
    private static Dialog Safe()
    {
        var dialog = Dialog.Titled("SafeInfoDlg", "", Shape.None, 300);
        // No control here shows these three titles; they are only kept, under fixed ids.
        dialog.Keep("ปลดล็อกตู้นิรภัย", 1333);
        dialog.Keep("เปลี่ยนรหัสตู้นิรภัย", 1476);
        dialog.Keep("ตั้งรหัสตู้นิรภัย", 1478);
        // Lies over the title that was left empty, and ends at 16 + 240 = 256, short of the close
        // button at 300 - 14 - 18 = 268.
        dialog.Label("SAFELOCK_TITLE", new(Dialog.Margin + 2, 9, 240, DialogTexts.TextLine), color: Palette.Gold);
        dialog.Label("SAFE_STATIC_LAB", dialog.Row(DialogTexts.TextLine));
        dialog.Edit("SAFELOCK_EDITBOX1", dialog.Row());
        dialog.Edit("SAFELOCK_EDITBOX2", dialog.Row());
        dialog.Space();
        var action = dialog.Row(DialogButtons.ActionHeight).CutRight(100).Right;
        dialog.Button("SAFELOCK_CONFIRM_BTN", action, "ยืนยัน", jade: true);
        dialog.Button("SAFE_CHANGE_BTN", action, "เปลี่ยนรหัส");
        return dialog;
    }

    // It shares its lower right corner with the safe's dialog, so the button stands to the right of both.
    private static Dialog SafeButton()
    {
        const int side = 32;
        var dialog = Dialog.Bare("SafeFloatBtn", 1, side);
        // The button starts at x = 6, outside its dialog, which is 1 pixel wide. The drawing
        // serves all three states: the plate changes, the padlock stays 13 x 17.
        dialog.PictureButton("SAFE_FLOAT_BTN", new(Box.Gap, 0, side, side), "safe", (canvas, area, state) =>
        {
            DialogArt.Button(canvas, area, state);
            KitPieces.Padlock(canvas, SKRect.Inflate(area, -9.5f, -7.5f), Palette.Gold);
        });
        return dialog;
    }
}
