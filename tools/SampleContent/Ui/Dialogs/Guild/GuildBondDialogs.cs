/*
 * Builds the dialogs in which a guild deals with others: choosing a guild, the lists of enemies
 * and allies, declaring and receiving a war, founding a union, and writing to its members. Each
 * method takes rows from the top down and returns a finished `Dialog`. `Untitled` serves the two
 * windows whose title is a label with an id. `Declare` differs from the others in that its stake
 * has a fixed place, which the rows around it must respect.
 */
using VQ.UiKit;
using static VQ.SampleContent.DialogTexts;
using static VQ.UiKit.MenuSymbol;

namespace VQ.SampleContent;

/// <summary>A guild and the others: unions and field wars.</summary>
internal sealed class GuildBondDialogs : DialogFamily
{
    private const int Width = 300;

    protected override IEnumerable<Dialog> Dialogs() => [Choice(), Relations(), Declare(), Declaration(), CreateUnion(), UnionNote()];

    private static Dialog Choice()
    {
        var dialog = Untitled("GFWarInfo", "GFW_INFO_TITLE");
        // The main guild window ends at 130 + 500 = 630, so this one opens ten pixels to its
        // right.
        dialog.At = (640, 200);
        dialog.Label("GFW_INFO_MSG", dialog.Row(TextLine));
        dialog.List("GFW_INFO_LIST", dialog.Row(DialogLists.ListHeight(6)));
        dialog.Area("GFW_INFO_TEXT", dialog.Row(2 * TextLine)).Set("FGCOLOR", Rgb(Quiet));
        dialog.Space();
        // The right end of the row is for the confirming button, and the cancel button is cut from
        // the right of what remains.
        var (rest, action) = dialog.Row(DialogButtons.ActionHeight).CutRight(DialogButtons.ActionWidth);
        // Three confirming buttons lie on exactly the same place. They differ in their ids, which
        // tell the client which action is meant.
        foreach (var id in (string[])["GFW_INFO_SUGGEST_OKBTN", "GFW_INFO_SURREND_OKBTN", "GFW_GDU_REMOVE_OKBTN"])
            dialog.Button(id, action, "ตกลง", jade: true);
        dialog.Button("GFW_INFO_CANCELBTN", rest.CutRight(DialogButtons.ActionWidth).Right, "ยกเลิก");
        return dialog;
    }

    private static Dialog Relations()
    {
        var dialog = Dialog.Titled("GuildWarInfo", "ศัตรูและพันธมิตร", Shape.Sword, 360);
        dialog.At = (640, 130);
        // The record, the headings and the lists are each divided into two equal columns, so each
        // heading stands above its own list.
        var record = dialog.Row().Columns(2);
        dialog.Text(record[0], "สถิติชนะ - เสมอกัน - พ่ายแพ้", color: Quiet);
        dialog.Value("GW_INFOSTATIC", record[1], LegacyAlign.Centre);
        var heads = dialog.Row(TextLine).Columns(2);
        dialog.Text(heads[0], "กิลด์ศัตรู", color: Palette.Cinnabar.Lighter(0.45f));
        dialog.Text(heads[1], "กิลด์พันธมิตร", color: Palette.Jade.Lighter(0.3f));
        var lists = dialog.Row(DialogLists.ListHeight(7)).Columns(2);
        dialog.List("GW_BLACKLIST", lists[0]);
        dialog.List("GW_WHITELIST", lists[1]);
        dialog.Actions(("GW_INFOCLOSEBTN", "ปิด"));
        return dialog;
    }

    private static Dialog Declare()
    {
        var stake = new Box(65, 269, 134, 20); // where the client lays the lock
        var dialog = Dialog.Titled("GFWarDeclare", "ประกาศสงคราม", Shape.Sword, Width);
        dialog.At = (640, 130);
        // The bag and the trade sheet mark their cells with this picture too.
        dialog.Pictures.Add("( 0 624 426 664 466 )", BagDialog.CellMark);
        // The height is that of two lines of message, a gap and an edit field. The message takes
        // the top of the box and the field is measured from its bottom, which leaves the gap
        // between them.
        var (swords, enemy) = dialog.Row(2 * TextLine + Box.Gap + DialogPanel.Line).Cut(60);
        dialog.Paint(swords.Centre(60, 60), GuildArt.CrossedSwords);
        dialog.Area("GFW_DECLARE_MSG", enemy with { H = 2 * TextLine });
        dialog.Edit("GFW_DECLARE_EDITBOX", enemy with { Y = enemy.Bottom - DialogPanel.Line, H = DialogPanel.Line });
        dialog.Space();
        // Three rules of two lines each. Their areas are GFW_MONEY_MSG1 to GFW_MONEY_MSG3, and the
        // bullet has the same shift of four pixels as the words, to stay level with the first
        // line.
        foreach (var (index, rule) in dialog.Pane(dialog.Row(6 * TextLine + 10)).Rows(3, gap: 0).Index())
        {
            var (bullet, words) = rule.Cut(8);
            dialog.Text(bullet with { Y = rule.Y + 4, H = TextLine }, "•", color: Palette.Gold);
            dialog.Area($"GFW_MONEY_MSG{index + 1}", words with { Y = rule.Y + 4 });
        }
        // This row comes from the flow, while the stake below it stays at y = 269. Whoever changes
        // the height of a row above must check that the two still do not meet.
        var choice = dialog.Row();
        dialog.Check("GFW_MONEY_CHK", choice);
        dialog.Label("GFW_MONEY_STATIC", choice.Cut(18).Right);
        // The coin is a square as high as the field: it covers x from 38 to 58 and ends seven
        // pixels before the field at 65.
        dialog.Paint(new(stake.X - 27, stake.Y, stake.H, stake.H), GuildArt.Coin);
        dialog.Edit("GFW_MONEY_EDITBOX", stake);
        dialog.Text(stake with { X = stake.Right + Box.Gap, W = 60 }, "วอน", color: Quiet);
        // The stake was placed without `Row`, so the flow does not know of it. This moves the next
        // row below the field, which ends at 269 + 20 = 289.
        dialog.Y = stake.Bottom + Box.Gap;
        dialog.Actions(("GFW_DECLARE_OKBTN", "ประกาศศึก"), ("GFW_DECLARE_CANCELBTN", "ยกเลิก"));
        return dialog;
    }

    private static Dialog Declaration()
    {
        const int facts = 5;
        var dialog = Untitled("GFWarResult", "GFW_RESULT_TITILE");
        var (swords, words) = dialog.Row(44).Cut(44);
        dialog.Paint(swords, GuildArt.CrossedSwords);
        // Centres two lines of text in the height of 44 that the swords need.
        dialog.Area("GFW_RESULT_MSG", words.Centre(words.W, 2 * TextLine));
        dialog.Label("GFW_RESULT_0", dialog.Row(TextLine), color: Palette.Gold);
        // The line numbered 0 stands above the pane in gold; the five in the pane are GFW_RESULT_1
        // to GFW_RESULT_5, hence the index plus one.
        foreach (var (index, row) in dialog.Pane(dialog.Row(facts * 20 + 12)).Rows(facts, gap: 0).Index())
            dialog.Label($"GFW_RESULT_{index + 1}", row);
        dialog.Actions(("GFW_RESULT_OKBTN", "รับศึก"), ("GFW_RESULT_CANCELBTN", "ปฏิเสธ"));
        return dialog;
    }

    private static Dialog CreateUnion()
    {
        var dialog = Dialog.Titled("GuildUnionCreate", "ก่อตั้งพันธมิตร", Shape.Banner, Width);
        dialog.Area("GDU_TEXT", dialog.Row(3 * TextLine + 12), well: true);
        dialog.Edit("GDU_NAME", dialog.Labelled("ชื่อพันธมิตร", 90));
        dialog.Actions(("GDU_OKBTN", "ก่อตั้ง"));
        return dialog;
    }

    private static Dialog UnionNote()
    {
        var dialog = Dialog.Titled("AllyNote", "จดหมายพันธมิตร", Shape.Mail, 320);
        dialog.At = (180, 260);
        dialog.Text(dialog.Row(TextLine), "ส่งถึงสมาชิกของทุกกิลด์ในพันธมิตร", color: Quiet);
        // The field holds five lines of text, with six pixels to spare for its edges.
        dialog.Edit("AN_TEXTREA", dialog.Row(5 * TextLine + 6));
        dialog.Actions(("AN_SENDOKBTN", "ส่ง"), ("AN_CANCELBTN", "ยกเลิก"));
        return dialog;
    }

    /// <summary>A window whose title the client writes.</summary>
    private static Dialog Untitled(string name, string titleId)
    {
        // The title is empty and has no symbol, as the label takes its place in the header. Both
        // use `Width`, so a window of another width would need it as a parameter.
        var dialog = Dialog.Titled(name, "", Shape.None, Width);
        dialog.Label(titleId, new(Dialog.Margin + 2, 9, Width - 2 * Dialog.Margin - 24, TextLine), color: Palette.Gold);
        return dialog;
    }
}
