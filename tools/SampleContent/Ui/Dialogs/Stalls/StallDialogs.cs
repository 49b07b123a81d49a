/*
 * Builds the windows of street stalls, from the choice of a kind to the look into a stall that a
 * search has found. Selling and Buying are one layout in Stall, which differs by the prefix of the
 * ids, the number of rows and the two main buttons. Wanted and Search take their types from
 * StallCatalogue, so the number of lists and combos follows the catalogue. Where only one control
 * of several can be seen at a time, they share a box.
 */
using VQ.UiKit;
using static VQ.UiKit.MenuSymbol;

namespace VQ.SampleContent;

/// <summary>Street stalls: the choice of a kind, both kinds, a wanted item, the search, and the look into a stall that was found.</summary>
internal sealed class StallDialogs : DialogFamily
{
    private const int Columns = 5, StallWidth = Columns * DialogCells.Pitch + 2 * Dialog.Margin;

    /// <summary>
    /// Wanted and Search are built from the stall catalogue, so these windows depend on more than
    /// the code of the interface.
    /// </summary>
    public override IReadOnlyList<string> Sources => ["Ui/", "Tables/Stalls/"];

    protected override IEnumerable<Dialog> Dialogs() => [Kind(), Selling(), Buying(), Wanted(), Search(), View()];

    private static Dialog Kind()
    {
        var dialog = Dialog.Titled("StallOption", "ร้านแผงลอย", Shape.Shop, 320);
        // The text has two lines, parted by ^n, and the row is two lines high to match.
        var words = dialog.Row(2 * DialogTexts.TextLine);
        dialog.Add("TEXTAREA", "SO_TEXT", words).Set("TEXTRECT", words.X, words.Y, words.W, words.H)
            .Set("TEXT", dialog.Keep("แผงขายวางของจากกระเป๋าให้ผู้อื่นซื้อ^nแผงรับซื้อบอกของที่ต้องการและราคาที่ให้"));
        dialog.Actions(("SO_SELLBTN", "แผงขาย"), ("SO_BUYBTN", "แผงรับซื้อ"), ("SO_CANCELBTN", "ยกเลิก"));
        return dialog;
    }

    /// <summary>
    /// The prefix is put before each id, so the buttons here become SSI_EDITBTN for the owner and
    /// SSI_BUYBTN for the guest.
    /// </summary>
    private static Dialog Selling() => Stall("27", "แผงขาย", "SSI_", rows: 5, ("EDITBTN", "แก้ราคา"), ("BUYBTN", "ซื้อ"));

    private static Dialog Buying() => Stall("30", "แผงรับซื้อ", "BS_", rows: 1, ("REGBTN", "ลงรายการ"), ("SELLBTN", "ขาย"));

    private static Dialog Stall(string name, string title, string prefix, int rows, (string Id, string Text) owner,
        (string Id, string Text) guest)
    {
        var dialog = Dialog.Titled(name, title, Shape.Shop, StallWidth);
        dialog.AutoClose = false;
        // The two small buttons share the right end of the row: 46 less a gap of 2 leaves 22 for
        // each.
        var (field, buttons) = dialog.Row(46).CutRight(56);
        dialog.Edit(prefix + "TITLEEDIT", field);
        dialog.Button(prefix + "ENTER", buttons.Rows(2, gap: 2)[0], "ตั้งชื่อ");
        dialog.Button(prefix + "BTN_IMAGE", buttons.Rows(2, gap: 2)[1], "อีโมจิ");
        // Takes no row of its own: it hangs 4 below the buttons and lies over the item grid. Its
        // right edge is 2 inside that of the buttons.
        dialog.Add("ICONGRID", prefix + "ICONGRID_IMAGE", new(buttons.Right - 162, buttons.Bottom + 4, 160, 112));
        dialog.Grid(prefix + "ICONGRID", dialog.Row(rows * DialogCells.Pitch), Columns, rows, painted: false);
        dialog.Edit(prefix + "MONEYEDIT", dialog.Labelled("ราคารวม"));
        dialog.Edit(prefix + "GOLDEDIT", dialog.Labelled("VQ รวม"));

        // Only one of the two is shown.
        dialog.Space();
        var (rest, main) = dialog.Row(DialogButtons.ActionHeight).CutRight(DialogButtons.ActionWidth);
        dialog.Button(prefix + owner.Id, main, owner.Text, jade: true);
        dialog.Button(prefix + guest.Id, main, guest.Text, jade: true);
        // The right end of what the main button leaves, so it stands directly beside it.
        dialog.Button(prefix + "CLOSEBTN", rest.CutRight(DialogButtons.ActionWidth).Right, "ปิด");
        return dialog;
    }

    private static Dialog Wanted()
    {
        const int typeWidth = 112, classWidth = 52;
        var dialog = Dialog.Titled("32", "ลงรายการรับซื้อ", Shape.Shop, 420);
        dialog.AutoClose = false;
        var (typeHead, itemHead) = dialog.Row(DialogTexts.TextLine).Cut(typeWidth);
        dialog.Text(typeHead, "ประเภท", color: DialogTexts.Quiet);
        dialog.Text(itemHead, "ไอเทม", color: DialogTexts.Quiet);
        // Lies over the end of the item heading, above the column of classes. It has an ID because
        // not every type has that column.
        dialog.Text(itemHead.CutRight(classWidth).Right, "ขั้น", color: DialogTexts.Quiet).Set("ID", "BRS_CLASSTEXT");

        // The same space is divided in two ways: wide is the whole right side, while narrow and
        // classes are its two parts.
        var (types, wide) = dialog.Row(DialogLists.ListHeight(10)).Cut(typeWidth);
        var (narrow, classes) = wide.CutRight(classWidth);
        dialog.List("BRS_TYPELIST", types);
        // The wells are pictures of their own, with ids, so the client can show the wide one or
        // the two narrow ones. The lists over them are therefore not painted.
        dialog.Picture("BRS_ITEMBIGRECT", wide, DialogArt.Well);
        dialog.Picture("BRS_ITEMSMALLRECT1", narrow, DialogArt.Well);
        dialog.Picture("BRS_CLASSRECT1", classes, DialogArt.Well);
        dialog.List("BRS_CLASSLIST", classes, painted: false);
        // One list for each type in the catalogue, all in the same space. The first two types
        // leave room for the classes; from the third on a list takes the full width.
        for (var type = 1; type <= StallCatalogue.Wanted.Length; type++)
            dialog.List($"BRS_ITEMLIST{type}", type <= 2 ? narrow : wide, painted: false);

        // The caption is as wide as the list of types, so the fields begin below the lists of
        // items.
        dialog.Edit("BRS_VOLUMEEDIT", dialog.Labelled("จำนวนที่รับซื้อ", typeWidth));
        dialog.Edit("BRS_MONEYEDIT", dialog.Labelled("ราคาต่อชิ้น", typeWidth));
        dialog.Actions(("BRS_REGBTN", "ลงรายการ"), ("BRS_DELETEBTN", "ลบ"), ("BRS_CLOSEBTN", "ปิด"));
        return dialog;
    }

    private static Dialog Search()
    {
        const int choiceWidth = 270;
        var dialog = Dialog.Titled("ItemSearch", "ค้นหาแผงลอย", Shape.Shop, 530);
        dialog.Tabs(("SFR_PB_SELLMODE", "แผงขาย"), ("SFR_PB_BUYMODE", "แผงรับซื้อ"));

        var (choice, heads) = dialog.Row().Cut(choiceWidth);
        var combos = choice.Columns(2);
        dialog.Combo("SFR_TYPECOMBO", combos[0], [.. StallCatalogue.Searched.Select(type => type.Name)]);
        // Each type has its own combo of details, named by its Id, and all of them lie in the
        // second place and name the same button.
        foreach (var type in StallCatalogue.Searched)
            dialog.Combo($"SFR_{type.Id}_DETAILTYPECOMBO", combos[1], [.. type.Details.Select(detail => detail.Name)],
                button: "SFR_DETAILTYPECOMBOBTN");
        // Both headings keep 6 from the outer edges: this one starts at X + 6, and the next ends
        // at 2 + W - 8 = W - 6.
        dialog.Label("SFR_NAMESTATIC", heads.Inset(2) with { X = heads.X + 6 }, color: DialogTexts.Quiet);
        dialog.Label("SFR_PRICESTATIC", heads.Inset(2) with { W = heads.W - 8 }, LegacyAlign.Right, DialogTexts.Quiet);
        // Captions for the two headings, as seller and buyer and as the two prices. No control
        // here refers to them, so they are kept under fixed numbers, which must not be changed or
        // given to other texts.
        dialog.Keep("ผู้ขาย", 1023);
        dialog.Keep("ผู้รับซื้อ", 1024);
        dialog.Keep("ราคาขาย", 1026);
        dialog.Keep("ราคารับซื้อ", 1027);

        var (lists, found) = dialog.Row(DialogLists.ListHeight(8)).Cut(choiceWidth);
        dialog.List("SFR_ITEMLIST", lists.CutRight(52).Left);
        dialog.List("SFR_CLASSLIST", lists.CutRight(52).Right);
        // Six lines instead of eight, which leaves the bottom of the box for the pager.
        dialog.List("SFR_RESULTLIST", found with { H = DialogLists.ListHeight(6) }, scrolls: false);
        // Measured from the bottom, so the pager ends level with the lists on the left. Its seven
        // places are five pages between two arrows.
        var pages = (found with { Y = found.Bottom - DialogPanel.Line, H = DialogPanel.Line }).Columns(7, gap: 3);
        dialog.Arrow("SFR_RESULTPAGEBTNUP", pages[0], Pointing.Left);
        for (var page = 1; page <= 5; page++)
            dialog.PictureButton($"SFR_RESULTPAGEBTN{page}", pages[page], "tab", DialogArt.Tab, "PUSHUPBTN");
        dialog.Arrow("SFR_RESULTPAGEBTNDOWN", pages[6], Pointing.Right);
        dialog.Actions(("SFR_SEARCHBTN", "ค้นหา"), ("SFR_SEARCHALLBTN", "ดูทุกแผง"));
        return dialog;
    }

    private static Dialog View()
    {
        var dialog = Dialog.Titled("SearchChr", "ของในแผง", Shape.Shop, StallWidth);
        dialog.At = (-7, 220);
        // Five rows of five, the same as the grid of a selling stall, so each item can keep its
        // place.
        dialog.Grid("SVD_ITEMGRID", dialog.Row(5 * DialogCells.Pitch), Columns, 5, painted: false);
        dialog.Actions(("SVD_CLOSEBTN", "ปิด"));
        return dialog;
    }
}
