/*
 * Builds the main guild window and the small windows opened for its tasks: founding, inviting,
 * ranks, nicknames, the notice, the mark and the next level. The main window has the members at
 * the left and, at the right, two pages on the same pane, filled by `Facts` and `Functions`. The
 * other methods stack rows from the top down. Where the client has two controls for one purpose,
 * both get the same box, or `Y` is set back between them. The prices in `LevelUp` are read from
 * `GuildRules`, so the dialog follows the rules of the game.
 */
using VQ.Net;
using VQ.UiKit;
using static VQ.SampleContent.DialogTexts;
using static VQ.UiKit.MenuSymbol;

namespace VQ.SampleContent;

/// <summary>The guild's main window, and the small ones about its members.</summary>
internal sealed class GuildDialogs : DialogFamily
{
    private const int Small = 280;

    /// <summary>
    /// The main window starts at 130 and is 500 wide, so it ends at 630; these windows open ten
    /// pixels to its right and do not cover it.
    /// </summary>
    private static readonly (int, int) besideMain = (640, 200);

    /// <summary>
    /// `LevelUp` writes prices from `GuildRules`, so that file is named beside the folder of the
    /// interface as something these dialogs are made from.
    /// </summary>
    public override IReadOnlyList<string> Sources => ["Ui/", "Tables/World/GuildRules.cs"];

    protected override IEnumerable<Dialog> Dialogs() =>
        [Overview(), Create(), Invite(), JoinOption(), Rank(), Nickname(), Notice(), Mark(), LevelUp()];

    private static Dialog Overview()
    {
        const int listWidth = 216, head = 20;
        var dialog = Dialog.Titled("Guild", "กิลด์", Shape.Banner, 500);
        dialog.At = (130, 130);
        // The height is given by the roster: a line of headings, two pixels, and a list of 17
        // rows. The side pane is the rest of the same row and has to fit into that height.
        var (roster, side) = dialog.Row(head + 2 + DialogLists.ListHeight(17)).Cut(listWidth);
        // The three headings fill the width of the list: the name to 86, the position from 92 to
        // 158, and the level from 160 to 216, which is `listWidth`.
        dialog.Text(new(roster.X + 6, roster.Y, 80, head), "ชื่อ", color: Quiet);
        dialog.Button("GD_POSITION", new(roster.X + 92, roster.Y, 66, head), "ตำแหน่ง", tip: "เรียงตามตำแหน่ง");
        dialog.Button("GD_RANK", new(roster.X + 160, roster.Y, 56, head), "เลเวล", tip: "เรียงตามเลเวล");
        // Taking off the headings and the gap leaves exactly the height of 17 rows.
        dialog.List("GD_MEMBERLIST", roster with { Y = roster.Y + head + 2, H = roster.H - head - 2 });

        var tabs = (side with { H = head }).Columns(2, gap: 2);
        dialog.PushUp("GD_MEMBERINFOPUSHUPBTN", tabs[0], "ข้อมูลกิลด์");
        dialog.PushUp("GD_GUILFUNCPUSHUPBTN", tabs[1], "จัดการกิลด์");
        // The pane starts below the tabs and ends 30 pixels above the bottom. The button below
        // takes the last 24 of these, which leaves a gap of six.
        var page = dialog.Pane(side with { Y = side.Y + head + 2, H = side.H - head - 2 - 30 });
        dialog.Button("GD_RELATIONBTN", side with { Y = side.Bottom - 24, H = 24 }, "ศัตรูและพันธมิตร");
        // Both pages are laid on the one pane, for the two tabs above it. Their controls overlap,
        // so a new one belongs in the method of its page.
        Facts(dialog, page.Inset(4));
        Functions(dialog, page.Inset(2));
        return dialog;
    }

    private static void Facts(Dialog dialog, Box page)
    {
        (string Id, string Label)[] facts =
        [
            ("GD_NAME", "ชื่อกิลด์"), ("GD_LEVEL", "ระดับกิลด์"), ("GD_MASTER", "เจ้าสำนัก"),
            ("GD_MEMBERNUM", "จำนวนสมาชิก"), ("GD_LOCATION", "ที่ตั้ง"), ("GD_UNIONNAME", "พันธมิตร"),
        ];
        // Pairs each fact with a row of its own. The value has the fact's id and its caption the
        // same id with an S: GD_LEVEL and GD_LEVELS.
        foreach (var (fact, row) in facts.Zip(page.Rows(facts.Length)))
        {
            // The rows share out the whole page and may be higher than a line, so caption and
            // value are centred in them.
            var (label, value) = row.Centre(row.W, DialogPanel.Line).Cut(82);
            dialog.Label(fact.Id + "S", label, color: Quiet).Set("TEXT", dialog.Keep(fact.Label));
            dialog.Value(fact.Id, value, LegacyAlign.Left);
        }
    }

    // The members and the guild's life above; below, the union at the left and war at the right.
    private static void Functions(Dialog dialog, Box page)
    {
        // The first four rows are the upper group, and `parting` is the space between the groups.
        const int upperRows = 4, parting = 10;
        (string Id, string Text)[] buttons =
        [
            ("GD_INVITEMEMBER", "เชิญเข้ากิลด์"), ("GD_BANMEMBER", "เชิญออกจากกิลด์"),
            ("GD_GIVEMEMBERRANK", "เปลี่ยนตำแหน่ง"), ("GD_GIVEMEMBERNICK", "ตั้งฉายา"),
            ("GD_NOTICE", "ประกาศกิลด์"), ("GD_PLUSTIME", "พรกิลด์"),
            ("GD_MUNHA", "รับศิษย์"), ("GD_SECEDE", "ลาออกจากกิลด์"),
            ("GD_INVITEUNION", "เชิญพันธมิตร"), ("GD_DECLARE", "ประกาศสงคราม"),
            ("GD_REMOVEUNION", "ตัดพันธมิตร"), ("GD_SUGGEST", "ขอสงบศึก"),
            ("GD_SECEDEUNION", "ออกจากพันธมิตร"), ("GD_SURRENDER", "ยอมแพ้"),
        ];
        // The space is taken off the height before the rows are made. Otherwise the lower group,
        // moved down by it, would run past the end of the page.
        var rows = (page with { H = page.H - parting }).Rows(buttons.Length / 2, gap: 4);
        foreach (var (index, button) in buttons.Index())
        {
            // Two buttons share a row, so the order of the list is the layout. The button at index
            // 8 is in row 4, the first one that is moved down, at the left; index 9 is at its
            // right.
            var row = rows[index / 2];
            if (index / 2 >= upperRows) row = row with { Y = row.Y + parting };
            dialog.Button(button.Id, row.Columns(2, gap: 4)[index % 2], button.Text);
        }
    }

    private static Dialog Create()
    {
        var dialog = Dialog.Titled("GuildCreate", "", Shape.None, 300);
        // The caption is a control of its own over the header, because the title given above is
        // empty.
        dialog.Add("STATIC", "CR_CAP", new(Dialog.Margin - 1, 0, 220, Dialog.Header));
        // These texts have fixed numbers and no control here names them. A number used twice would
        // throw in `Keep`, and a text kept later without a number gets one above the highest, so
        // 514 after these.
        dialog.Keep("คำแนะนำกิลด์", 270);
        dialog.Keep("บันทึก", 335);
        dialog.Keep("ก่อตั้งกิลด์", 510);
        dialog.Keep("ก่อตั้ง", 513);
        dialog.Edit("GD_CNAME", dialog.Labelled("ชื่อกิลด์"));
        dialog.Value("GD_CLOCATION", dialog.Labelled("ที่ตั้ง"), LegacyAlign.Left);
        dialog.Text(dialog.Row(TextLine), "คำแนะนำกิลด์ (ไม่เกิน 60 ตัวอักษร)", color: Quiet);
        dialog.Edit("GD_CINTROTEXT", dialog.Row(3 * TextLine + 6));
        dialog.Actions(("GD_CCREATEOKBTN", "ก่อตั้ง"));
        return dialog;
    }

    private static Dialog Invite()
    {
        var dialog = Dialog.Titled("GuildInvite", "คำเชิญเข้ากิลด์", Shape.Banner, 300);
        // The cut is as wide as the row is high, which makes a square for the flag.
        var (flag, words) = dialog.Row(3 * TextLine).Cut(3 * TextLine);
        dialog.Paint(flag, GuildArt.Flag);
        dialog.Area("GD_IINVITE", words);
        dialog.Actions(("GD_IOKBTN", "เข้าร่วม"), ("GD_ICANCELBTN", "ปฏิเสธ"));
        return dialog;
    }

    private static Dialog JoinOption()
    {
        var dialog = Dialog.Plain("JoinOption", 300);
        dialog.At = besideMain;
        dialog.Heading("เชิญเข้ากิลด์");
        dialog.Area("JO_TEXT", dialog.Row(2 * TextLine), "จะเชิญผู้เล่นคนนี้เป็นสมาชิกหรือเป็นศิษย์?");
        dialog.Actions(("JO_MEMBERBTN", "เป็นสมาชิก"), ("JO_STUDENTBTN", "เป็นศิษย์"), ("JO_CANCELBTN", "ยกเลิก"));
        return dialog;
    }

    // The list and the button of a guild of the highest level lie on those of the others.
    private static Dialog Rank()
    {
        var dialog = Dialog.Titled("GuildRank", "เปลี่ยนตำแหน่ง", Shape.Person, Small);
        dialog.At = besideMain;
        dialog.Area("GDR_MEMBERNAME", dialog.Row(TextLine));
        // One row serves both pairs: each list lies on the other, and so does each button.
        var (list, button) = dialog.Row().CutRight(DialogButtons.ActionWidth);
        dialog.Combo("GDR_RANKCOMBOBOX", list, ["รองประมุข", "ผู้อาวุโส", "สมาชิก"]);
        dialog.Combo("GDR_DRANKCOMBOBOX", list, ["รองเจ้าสำนัก", "สมาชิก"]);
        dialog.Button("GDR_OKBTN", button, "ตกลง", jade: true);
        dialog.Button("GDR_DOKBTN", button, "ตกลง", jade: true);
        dialog.Row(3 * TextLine); // room for the unfolded list
        // Both hints are placed from the bottom of the list, in the space that the row above has
        // reserved; they take no rows themselves.
        dialog.Text(list with { Y = list.Bottom + 10, H = TextLine }, "มีรองได้หนึ่งคน", color: Quiet);
        dialog.Text(list with { Y = list.Bottom + 10 + TextLine, H = TextLine }, "กิลด์ระดับห้ามีผู้อาวุโสได้สองคน", color: Quiet);
        return dialog;
    }

    private static Dialog Nickname()
    {
        var dialog = Dialog.Titled("GuildNickName", "ตั้งฉายา", Shape.Person, Small);
        dialog.At = besideMain;
        dialog.Area("GD_NICKTEXTAREA", dialog.Row(TextLine));
        dialog.Edit("GD_NICKNAMEEDIT", dialog.Row());
        dialog.Actions(("GD_NREGISTOKBTN", "ตกลง"));
        return dialog;
    }

    private static Dialog Notice()
    {
        var dialog = Dialog.Titled("GuildNotice", "ประกาศกิลด์", Shape.Mail, 320);
        dialog.At = besideMain;
        dialog.Text(dialog.Row(TextLine), "สมาชิกจะเห็นทุกครั้งที่เข้าแผนที่", color: Quiet);
        dialog.Edit("GNotice_TEXTREA", dialog.Row(5 * TextLine + 6));
        dialog.Actions(("GNotice_SENDOKBTN", "บันทึก"), ("GNotice_CANCELBTN", "ยกเลิก"));
        return dialog;
    }

    private static Dialog Mark()
    {
        var dialog = Dialog.Titled("GuildMark", "ลงทะเบียนตรา", Shape.Banner, 320);
        dialog.Area("GDM_INFOTEXT", dialog.Row(3 * TextLine + 12), well: true);
        dialog.Edit("GDM_NAMEEDIT", dialog.Labelled("ชื่อไฟล์"));
        // Two buttons with different ids share the last row. Without setting `Y` back, the second
        // would stand below the first and the dialog would be one row higher.
        var lastRow = dialog.Y;
        dialog.Actions(("GDM_REGISTOKBTN", "ตกลง"));
        dialog.Y = lastRow;
        dialog.Actions(("GUM_REGISTOKBTN", "ตกลง"));
        return dialog;
    }

    private static Dialog LevelUp()
    {
        const int medal = 30;
        var dialog = Dialog.Titled("GuildLevelUp", "เลื่อนระดับกิลด์", Shape.Banner, 380);
        // Medals and prices are divided into the same number of columns without gaps, so each
        // price is centred under its medal.
        var places = dialog.Row(medal).Columns(GuildSession.MaxLevel, gap: 0);
        var prices = dialog.Row(TextLine).Columns(GuildSession.MaxLevel, gap: 0);
        foreach (var (index, place) in places.Index())
        {
            var level = index + 1;
            var disc = place.Centre(medal, medal);
            dialog.Paint(disc, GuildArt.Medal);
            // The label is wider than the medal but has the same centre, so the number stays in
            // the middle of the disc.
            dialog.Label($"GD_LU{level}", disc.Centre(200, TextLine), LegacyAlign.Centre).Set("TEXT", dialog.Keep($"{level}"));
            // The first price is that of level 2, so level 2, at index 1, reads entry 0. Level 1
            // has none, and its free column gets the name of the currency after the loop.
            if (level > 1) dialog.Text(prices[index], $"{GuildRules.LevelPrices[index - 1]:#,0}", LegacyAlign.Centre, Quiet);
            // The last medal has no way to a next one.
            if (level == GuildSession.MaxLevel) continue;
            // Fills the space between this disc and the next, less two pixels at each end. It is 8
            // high and starts 11 below the top, which centres it on a medal of 30.
            var way = new Box(disc.Right + 2, disc.Y + 11, place.W - medal - 4, 8);
            // Both states of the way lie on the same place under different ids, such as
            // GD_LU1NOTCOMPLETE and GD_LU1COMPLETE.
            dialog.Picture($"GD_LU{level}NOTCOMPLETE", way, DialogArt.Track);
            dialog.Picture($"GD_LU{level}COMPLETE", way, GuildArt.Reached);
        }
        dialog.Text(prices[0], "วอน", LegacyAlign.Centre, Quiet);
        // Six rows for six lines of text; another line needs both numbers raised.
        var gains = dialog.Pane(dialog.Row(6 * TextLine + 12)).Rows(6, gap: 0);
        dialog.Text(gains[0], "ทุกระดับรับสมาชิกเพิ่มได้สิบคน");
        dialog.Text(gains[1], "2 · ฉายาและตรากิลด์");
        dialog.Text(gains[2], "3 · โกดังกิลด์และสงครามกิลด์");
        dialog.Text(gains[3], "5 · พันธมิตรและการรับศิษย์");
        dialog.Text(gains[4], "ความเป็นผู้นำต้องสูงกว่าระดับกิลด์", color: Quiet);
        dialog.Text(gains[5], "ระดับสุดท้าย: เจ้าสำนักต้องเปลี่ยนขั้นก่อน", color: Quiet);
        dialog.Actions(("GD_LUOKBTN", "เลื่อนระดับ"));
        return dialog;
    }
}
