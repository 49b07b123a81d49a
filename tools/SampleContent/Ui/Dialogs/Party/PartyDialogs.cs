/*
 * Lays out four windows around parties, each built by its own method and placed through At. Rows
 * are taken from the top down and cut into boxes for the controls. Where a text is to be referred
 * to by number, Keep stores it and returns the id that goes into the control. Several controls get
 * no content here, only an id and a place.
 */
using VQ.UiKit;
using static VQ.UiKit.MenuSymbol;

namespace VQ.SampleContent;

/// <summary>
/// Founding and finding a party, an invitation into one, and the lobby of a party war. The client counts their places from the
/// left edge, so they are set for the middle of a wide screen.
/// </summary>
internal sealed class PartyDialogs : DialogFamily
{
    private const int FirstLootRule = 483; // a text's id

    protected override IEnumerable<Dialog> Dialogs() => [Create(), Matching(), Invitation(), WarLobby()];

    private static Dialog Create()
    {
        const int label = 92;
        // The width is added up from its parts, which leaves 184 for the controls beside the
        // labels.
        var form = Dialog.Titled("PartyCreate", "สร้างปาร์ตี้", Shape.Group, 2 * Dialog.Margin + label + Box.Gap + 184, closes: false);
        form.AutoClose = true;
        form.At = (530, 250);
        Field("PA_CREATE_THEME", form.Labelled("ชื่อปาร์ตี้", label));

        // One row cut from the left into a field of 36, the dash of 10 and a second field of 36;
        // what remains stays empty.
        var (from, rest) = form.Labelled("ช่วงเลเวล", label).Cut(36);
        var (dash, to) = rest.Cut(10);
        Field("PA_CREATE_MINLEVEL", from);
        form.Text(dash, "~");
        Field("PA_CREATE_MAXLEVEL", to.Cut(36).Left);

        var kinds = form.Labelled("การรับสมาชิก", label).Columns(2);
        form.Check("PA_CREATE_PUBLIC", kinds[0], "สาธารณะ");
        form.Check("PA_CREATE_PRIVATE", kinds[1], "ส่วนตัว");
        form.Combo("PA_CREATE_MEMBERNUM", form.Labelled("จำนวนสมาชิก", label), ["2", "3", "4", "5", "6", "7"], chosen: 5);
        // The box starts empty because its choices are added as ids of kept texts, not as the
        // texts themselves. They are listed in the order in which they are appended.
        form.Combo("PA_CREATE_DIVISION", form.Labelled("การแบ่งของ", label), [])
            .Append("ADDSTRING", form.Keep("ใครหยิบใครได้", FirstLootRule))
            .Append("ADDSTRING", form.Keep("แบ่งตามลำดับ"));
        form.Actions(("PA_CREATE_OK", "สร้าง"), ("PA_CREATE_CANCEL", "ยกเลิก"));
        return form;

        // The client writes from the very edge of a control.
        void Field(string id, Box box)
        {
            form.Paint(box, DialogArt.Well);
            form.Add("EDITBOX", id, box with { X = box.X + 3, Y = box.Y + 1 });
        }
    }

    private static Dialog Matching()
    {
        // The column widths below add up to listWidth: 45 + 212 + 142 + 63 + 48 = 510. Change them
        // together, or the headings and the table's lines no longer fill the list.
        const int listWidth = 510, listHeight = 230, head = 22, arrow = 16, firstRow = 5;
        (string Title, int Width)[] columns = [("ลำดับ", 45), ("ชื่อปาร์ตี้", 212), ("หัวหน้าปาร์ตี้", 142), ("เลเวล", 63), ("สมาชิก", 48)];
        var page = Dialog.Titled("PartyMatchingDlg", "ค้นหาปาร์ตี้", Shape.Search, 2 * Dialog.Margin + listWidth + arrow + 2);
        page.At = (405, 190);
        var (level, rest) = page.Labelled("เลเวล", 44).Cut(56);
        var (search, hint) = rest.Cut(DialogButtons.ActionWidth);
        page.Edit("PARTYMATCHING_LEVEL_EDIT", level);
        page.Button("PARTYMATCHING_REFLESH_BTN", search, "ค้นหา");
        page.Text(hint, "ใส่ 0 เพื่อค้นหาทุกเลเวล", color: DialogTexts.Quiet);

        var table = page.Row(head + listHeight + 1) with { W = listWidth };
        page.Paint(table, (canvas, area) => DialogArt.Table(canvas, area, head, 16, [.. columns.Select(column => column.Width)]));
        var x = table.X;
        foreach (var (title, width) in columns)
        {
            page.Label("", new(x, table.Y, width, head), LegacyAlign.Centre, Palette.Gold).Set("TEXT", page.Keep(title));
            x += width;
        }
        // The list's box begins 5 units up in the head, at 17 below the table's top, and is 5
        // higher to make up for it, so it ends at 252.
        var list = page.Add("LISTCTRL", "PARTYMATCHING_LIST", new(table.X, table.Y + head - firstRow, listWidth, listHeight + firstRow));
        // Arrows are children of the list and count from its corner. This one, at 5 - 22 = -17, is
        // level with the table's top; the other, at 219, ends with the list at 235.
        page.Arrow("PARTYMATCHING_UP", new(listWidth + 2, firstRow - head, arrow, arrow), Pointing.Up, parent: list);
        page.Arrow("PARTYMATCHING_DOWN", new(listWidth + 2, firstRow + listHeight - arrow, arrow, arrow), Pointing.Down, parent: list);
        page.Actions(("PARTYMATCHING_JOIN_BTN", "ขอเข้าร่วม"), ("PARTYMATCHING_RANDOMIN_BTN", "สุ่มเข้าร่วม"));
        return page;
    }

    private static Dialog Invitation()
    {
        var box = Dialog.Titled("PartyInvite", "คำเชิญเข้าปาร์ตี้", Shape.Group, 290, closes: false);
        box.At = (520, 430);
        box.Area("PA_INVITER", box.Row(2 * DialogTexts.TextLine));
        box.Label("PA_INVITEDISTRIBUTE", box.Row(DialogTexts.TextLine), color: DialogTexts.Quiet);
        box.Actions(("PA_INVITEOK", "เข้าร่วม"), ("PA_INVITECANCEL", "ปฏิเสธ"));
        return box;
    }

    private static Dialog WarLobby()
    {
        const int side = 7, pitch = 22;
        var lobby = Dialog.Titled("PartyWarDlg", "สงครามปาร์ตี้", Shape.Sword, 380, closes: false);
        lobby.At = (490, 190);
        lobby.Label("PW_TITLE", lobby.Row(), LegacyAlign.Centre, Palette.Gold);
        foreach (var (i, column) in lobby.Row((side + 1) * pitch + 12).Columns(2).Index())
        {
            // One line more than there are fighters, since the first holds the side's heading;
            // hence also slot + 1 below.
            var lines = lobby.Pane(column).Rows(side + 1, gap: 0);
            lobby.Text(lines[0], i == 0 ? "ปาร์ตี้ของคุณ" : "ปาร์ตี้ฝ่ายตรงข้าม", color: DialogTexts.Quiet);
            // Slots are numbered through both sides: 0 to 6 on the left, 7 to 13 on the right. The
            // number becomes part of the control ids in Fighter.
            for (var slot = 0; slot < side; slot++) Fighter(lobby, i * side + slot, lines[slot + 1]);
        }
        lobby.Label("PW_TIME", lobby.Row(), LegacyAlign.Centre);

        // The last two buttons share the fourth place and the third stays empty, so they have to
        // be moved together.
        var buttons = lobby.Row(DialogButtons.ActionHeight).Columns(4);
        lobby.Button("PW_BTN_LOCK", buttons[0], "ล็อก");
        lobby.Button("PW_BTN_UNLOCK", buttons[1], "ปลดล็อก");
        lobby.Button("PW_BTN_START", buttons[3], "เริ่ม", jade: true);
        lobby.Button("PW_BTN_CANCEL", buttons[3], "ยกเลิก");
        return lobby;
    }

    private static void Fighter(Dialog lobby, int slot, Box line)
    {
        const int check = 18;
        var (box, name) = line.Cut(check);
        // The client draws it as a button, so that an empty slot shows nothing.
        lobby.Check($"PW_CB_MEMBER{slot}", box)
            .Set("BASICIMAGE", lobby.Pictures.Add("check box", check, check,
                (canvas, area) => KitPieces.Check(canvas, area, 0.7f, on: false)));
        lobby.Label($"PW_MEMBER{slot}", name with { Y = name.Y + 1 });
    }
}
