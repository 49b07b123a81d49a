/*
 * Builds the windows that work on one bag item, and the progress panel that lies over the mix.
 * Dialogs() runs the builders and hands the finished documents to the base class. A builder picks
 * its frame with Titled or Plain and then adds rows downwards; taking a row moves the dialog's
 * cursor, so the order of the calls is the order on screen.
 */
using VQ.UiKit;
using static VQ.UiKit.MenuSymbol;

namespace VQ.SampleContent;

/// <summary>The dialogs that work on an item of the bag: splitting, sealing, locking, sockets and the mix of old pieces.</summary>
internal sealed class ItemToolDialogs : DialogFamily
{
    private const int Width = 256, Sockets = 5;

    protected override IEnumerable<Dialog> Dialogs() =>
    [
        Divide(),
        OneItem("ItemLock", "ผนึกไอเทม", "ดับเบิลคลิกไอเทมมอลล์ที่จะผนึก", "IT_LOCK", ""),
        OneItem("ItemLockEx", "ล็อกไอเทม", "ดับเบิลคลิกไอเทมที่จะล็อก", "IT_LOCK", "EX"),
        OneItem("ItemUnLockEx", "ปลดล็อกไอเทม", "ดับเบิลคลิกไอเทมที่จะปลดล็อก", "IT_UNLOCK", "EX"),
        Punch(),
        Inlay(),
        UniqueMix(),
        UniqueProgress(),
    ];

    // The window writes the title itself, closer to the corner than the gold frame would allow.
    private static Dialog Divide()
    {
        var dialog = Dialog.Plain("DivideBox", 194);
        // Plain leaves this false, and Write sets AUTOCLOSE only when it is true, so without this
        // line Escape would not close the box.
        dialog.AutoClose = true;
        dialog.Paint(new(8, 6, 178, 21), DialogArt.Underline);
        // Plain starts its rows at 14, inside the title strip, which ends at 6 + 21 = 27; a cursor
        // at 36 clears it.
        dialog.Y = 36;
        dialog.Spinner("CMI_MONEYSPIN", dialog.Labelled("จำนวนชิ้น", 80), max: 1000);
        dialog.Actions(("CMI_MONEYOK", "ตกลง"), ("CMI_MONEYCANCEL", "ยกเลิก"));
        return dialog;
    }

    /// <summary>
    /// Ids are prefix, part and suffix: IT_LOCK and EX give IT_LOCKICONEX. Only the suffix keeps
    /// the ids of the two IT_LOCK dialogs apart.
    /// </summary>
    private static Dialog OneItem(string name, string title, string hint, string prefix, string suffix)
    {
        var dialog = Dialog.Titled(name, title, Shape.Lock, Width);
        Showpiece(dialog, $"{prefix}ICON{suffix}");
        dialog.Hint(hint);
        dialog.Actions(($"{prefix}OKBTN{suffix}", "ตกลง"), ($"{prefix}CANCERBTN{suffix}", "ยกเลิก"));
        return dialog;
    }

    private static Dialog Punch()
    {
        var dialog = Dialog.Titled("ItemStoneDk", "เจาะช่องอัญมณี", Shape.Gem, Width);
        // Titled has already added the close button, so this takes away only Escape; passing
        // closes: false would drop the button too.
        dialog.AutoClose = false;
        Showpiece(dialog, "ITEMSTONEDK_ICON");
        dialog.Hint("ดับเบิลคลิกอุปกรณ์ที่จะเจาะช่อง");
        dialog.Value("ITEMSTONEDK_RATE", dialog.Row(), LegacyAlign.Centre);
        dialog.Actions(("ITEMSTONEDK_BTOK", "ตกลง"), ("ITEMSTONEDK_BTCANCER", "ยกเลิก"));
        return dialog;
    }

    private static Dialog Inlay()
    {
        var dialog = Dialog.Titled("ItemStoneXq", "ฝังอัญมณี", Shape.Gem, Width);
        dialog.AutoClose = false;
        Showpiece(dialog, "ITEMSTONEXQ_ICON");
        // The inside is 256 - 28 = 228 wide, so a socket gets (228 + 2) / 5 - 2 = 44 pixels, with
        // no remainder.
        var sockets = dialog.Row(DialogCells.Pitch).Columns(Sockets, gap: 2);
        for (var i = 0; i < Sockets; i++)
        {
            dialog.Slot($"ITEMSTONEXQ_ICON{i}", sockets[i]);
            dialog.Paint(sockets[i], ItemDialogArt.Socket);
        }
        dialog.Hint("ดับเบิลคลิกอุปกรณ์ แล้วอัญมณีทีละเม็ด");
        dialog.Actions(("ITEMSTONEXQ_BTOK", "ตกลง"), ("ITEMSTONEXQ_BTCANCER", "ยกเลิก"));
        return dialog;
    }

    private static Dialog UniqueMix()
    {
        var dialog = Dialog.Titled("UniqueItemMixDlg", "หลอมอุปกรณ์เก่าแก่", Shape.Sword, Width);
        Showpiece(dialog, "UNIQUEITEMMIX_ICON");
        dialog.Hint("ดับเบิลคลิกอุปกรณ์เก่าแก่ในกระเป๋า");
        dialog.Heading("วัตถุดิบที่ต้องใช้");
        dialog.Picture("UNIQUEITEMMIX_MATERIALS", dialog.Row(6 * DialogTexts.TextLine + 10), DialogArt.Well);
        dialog.Actions(("UNIQUEITEMMIX_OKBTN", "ตกลง"), ("UNIQUEITEMMIX_CANCELBTN", "ยกเลิก"));
        return dialog;
    }

    private static Dialog UniqueProgress()
    {
        // It covers the list and the buttons of the mix, from below the heading to the lower edge.
        var dialog = Dialog.Plain("UniqueItemProgressBarDlg", Width, height: 172);
        // Write centres the mix at the same x, (1024 - 256) / 2 = 384. Its y follows from its own
        // height, so a change to the rows of the mix needs a new y here.
        dialog.At = (384, 384);
        // Left empty, to push the time down.
        dialog.Row(28);
        dialog.Label("UNIQUEITEMMIX_PROGRESSBAR_TIME", dialog.Row(DialogTexts.TextLine), LegacyAlign.Centre, Palette.Gold);
        dialog.Gauge("UNIQUEITEMMIX_PROGRESS_GAGE", dialog.Row(14).Inset(2), Palette.Jade);
        dialog.Space();
        var row = dialog.Row(DialogButtons.ActionHeight);
        dialog.Button("UNIQUEITEMMIX_PROGRESSBAR_CANCEL", row.Centre(DialogButtons.ActionWidth, row.H), "ยกเลิก");
        return dialog;
    }

    /// <summary>The cell of the item that is worked on, inside a ring.</summary>
    private static void Showpiece(Dialog dialog, string id)
    {
        var row = dialog.Row(80);
        dialog.Paint(row, ItemDialogArt.Ring);
        dialog.Slot(id, row);
    }
}
