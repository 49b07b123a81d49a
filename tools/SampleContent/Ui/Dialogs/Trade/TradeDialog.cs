/*
 * Builds the trade window, with the partner's goods and money above the rule and the player's own
 * below it. Side lays out name, grid and money row for either half and hands back the money row,
 * which Dialogs fills with a plain value above and with a field and a button below.
 */
using VQ.UiKit;

namespace VQ.SampleContent;

/// <summary>The sheet of a trade. The client draws the coin exchange at fixed heights, so every place is given.</summary>
internal sealed class TradeDialog : DialogFamily
{
    private const int Width = 246, Height = 414, Left = 14, Inner = 218;

    /// <summary>
    /// As an iterator it builds the sheet only when enumerated, and anew each time.
    /// </summary>
    protected override IEnumerable<Dialog> Dialogs()
    {
        var sheet = Dialog.Titled("28", "แลกเปลี่ยน", MenuSymbol.Shape.Exchange, Width, Height);
        sheet.At = (230, 170);
        sheet.PictureButton("XCI_BTN_CLOSE", new(Width - Dialog.Margin - 18, 9, 18, 18), "close", DialogArt.Close);

        var (label, money) = Side(sheet, "XCI_INFO1", "XCI_ICD_OPPOSITE", 33).Cut(40);
        sheet.Text(label, "เงิน", color: DialogTexts.Quiet);
        sheet.Value("XCI_EB_OPMONEY", money);
        sheet.Paint(new(Left, 185, Inner, 5), DialogArt.Rule);

        var (field, button) = Side(sheet, "XCI_INFO2", "XCI_ICD_MINE", 191).CutRight(86);
        sheet.Edit("XCI_EB_MYMONEY", field);
        sheet.Button("XCI_BTN_INPUTMONEY", button, "เสนอเงิน");

        var actions = new Box(Left, 358, Inner, DialogButtons.ActionHeight).Columns(3);
        sheet.Button("XCI_BTN_EXIT", actions[0], "ยกเลิก");
        sheet.PushUp("XCI_BTN_LOCK", actions[1], "ล็อก");
        sheet.Button("XCI_BTN_EXCHANGE", actions[2], "แลก", jade: true);
        sheet.Text(new(Left, 385, Inner, DialogPanel.Line), "กดช่องว่างใส่ของ ล็อกทั้งคู่ แล้วแลก", LegacyAlign.Centre, DialogTexts.Quiet);
        yield return sheet;
    }

    /// <returns>The row for its money.</returns>
    private static Box Side(Dialog sheet, string name, string grid, int top)
    {
        sheet.Label(name, new(Left + 2, top, Inner - 46, 20), color: Palette.Gold);
        sheet.Grid(grid, new(Left, top + 20, Inner, 2 * DialogCells.Pitch), 5, 2);
        // For the upper half this row starts at 55 plus two pitches and has to end above the rule
        // at 185, so two pitches and one line have 130 to share.
        return new(Left, top + 22 + 2 * DialogCells.Pitch, Inner, DialogPanel.Line);
    }
}
