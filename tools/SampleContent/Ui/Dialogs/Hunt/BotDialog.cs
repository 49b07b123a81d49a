/*
 * Lays out the hunt's settings in four columns, each filled by its own method from the top down.
 * Row, Spin and Heading each move the panel's Y on, so the order of the calls is the order on
 * screen, and a call passed as an argument takes its row too. Trash is the exception and places
 * its controls by fixed coordinates. Control ids, potion names and helper indices come from
 * HuntControls, while the helpers' captions are looked up among the martial arts.
 */
using SkiaSharp;
using VQ.UiKit;

namespace VQ.SampleContent;

/// <summary>
/// The hunt's settings. A handheld shows one column at a time, so each stands by itself and none is painted into the ground.
/// The client adds a button at (98, 32), a check box at (12, 440) and a button at (166, 470).
/// </summary>
internal sealed class BotDialog : DialogFamily
{
    /// <summary>
    /// Pitch is the distance between the tops of two rows, so 21 leaves 3 pixels between lines that
    /// are 18 high.
    /// </summary>
    private const int Line = 18, Pitch = 21, Top = 36, Foot = 470, SpinWidth = 48;
    /// <summary>
    /// Helper indices fall into three runs: 0 to 10, then 11 to 16, then 17 to 22. The last two are
    /// equally long and are shown side by side.
    /// </summary>
    private const int FirstGeuk = 11, FirstHwa = 17;

    public override IReadOnlyList<string> Sources => ["Ui/", "Tables/Skills/"];

    protected override IEnumerable<Dialog> Dialogs()
    {
        // The title comes without its own close button, as BOT_CLOSE is added in the corner below.
        var d = Dialog.Titled("Bot", "ตั้งค่าบอท", MenuSymbol.Shape.None, 900, 497, closes: false);
        d.AutoClose = true;
        d.PictureButton("BOT_CLOSE", new(900 - Dialog.Margin - Line, 9, Line, Line), "close", DialogArt.Close);
        // The columns span 12 to 154, 168 to 392, 408 to 642 and 658 to 888. Each starts at Top,
        // which Heading relies on to know the first heading of a column.
        Trash(d.Column(new(12, Top, 142, 0)));
        Hunting(d.Column(new(168, Top, 224, 0)));
        Skills(d.Column(new(408, Top, 234, 0)));
        Protection(d.Column(new(658, Top, 230, 0)));
        d.Button("BOT_BTN_SAVE", new(248, Foot, 56, 20), "บันทึก");
        d.Button("OTI_PB_AUTOHUNT_ON", new(308, Foot, 84, 20), "เริ่มล่าอัตโนมัติ", jade: true);
        return [d];
    }

    private static void Trash(DialogPanel p)
    {
        // These boxes are given in the dialog's coordinates, and no row is taken. The list starts
        // one pitch below Top, at 57.
        Words(p, "BOT_STC_T1", new(12, 33, 82, Line));
        Words(p, "BOT_STC_T2", new(12, 414, 142, Line));
        p.List("BOT_LIST_TRASH", new(12, Top + Pitch, 142, DialogLists.ListHeight(23)));
    }

    private static void Hunting(DialogPanel p)
    {
        Heading(p, "พื้นที่ล่า");
        // Spin runs first: it takes the row, puts the stepper at its right and returns what is
        // left for the words. The lines with a check box and a number work the same way.
        p.Text(Spin(p, "OTI_SP_AUTOHUNT_RANGE", 5, 200, 5), "รัศมีการล่า (เมตร)");
        p.Check("OTI_CB_IGNORE_BOSSES", Row(p), "ข้ามบอส");
        p.Check("OTI_CB_AUTOHUNT_MONSTERWALL", Row(p), "ข้ามมอนสเตอร์หลังกำแพง");
        var (fix, here) = Row(p).CutRight(96);
        p.Check("OTI_CB_AUTOHUNT_LOCA", fix, "กำหนดจุดล่า");
        p.Button("OTI_BTN_AUTOHUNT_GET_CURPOS", here, "บันทึกจุดที่ยืน");
        // The first 18 pixels stay empty, as wide as a check box. The other 206 make two halves of
        // 96 with 14 between them, each with 24 for the letter and 72 for the number.
        foreach (var (axis, half) in ((string[])["X", "Y"]).Zip(Row(p).Cut(Line).Right.Columns(2, gap: 14)))
        {
            var (name, field) = half.CutRight(72);
            p.Text(name, axis, color: DialogTexts.Quiet);
            p.Spinner($"OTI_SP_AUTOHUNT_LOCA_{axis}", field, 0, 650);
        }

        Heading(p, "คืนชีพอัตโนมัติ");
        p.Check("OTI_CB_AUTOHUNT_REVIVE", Spin(p, "OTI_SP_AUTOHUNT_REVIVE_TIME", 1, 60), "คืนชีพหลังจาก (นาที)");
        p.Check("OTI_CB_AUTOHUNT_REVIVE_LIMITCOUNT", Spin(p, "OTI_SP_AUTOHUNT_REVIVE_LIMITCOUNT", 1, 99), "จำกัดจำนวนครั้ง");
        var places = Row(p).Columns(2);
        p.PushUp("OTI_PB_AUTOHUNT_REVIVE_PRESENT", places[0], "เกิดจุดเดิม");
        p.PushUp("OTI_PB_AUTOHUNT_REVIVE_LOGIN", places[1], "เกิดในเมือง");

        Heading(p, "นั่งฟื้นพลัง");
        // Zip pairs by position and stops at the shorter list, so an id without a name would
        // silently get no row.
        foreach (var (ids, vital) in HuntControls.RestIds.Zip(HuntControls.VitalNames))
            p.Check(ids.Check, Spin(p, ids.Spin, 5, 100, 5), $"{vital}ต่ำกว่า (%)");
        p.Check("OTI_CB_AUTOHUNT_UNGI_ATTACKED", Spin(p, "OTI_SP_AUTOHUNT_UNGI_ATTACKED", 1, 20), "ลุกเมื่อถูกโจมตี (ครั้ง)");
        p.Check("OTI_CB_AUTOHUNT_UNGI_AT_NOTARGET", Row(p), "จัดการเป้าหมายก่อนนั่ง");

        Heading(p, "สัตว์เลี้ยง");
        p.Check("OTI_PET_RECALL_CHK", Row(p), "เรียกสัตว์เลี้ยง");
        p.Check("OTI_PET_EAT_CHK", Spin(p, "OTI_SP_PET_EAT", 5, 100, 5), "ให้อาหารเมื่อต่ำกว่า (%)");
    }

    // The client takes the cells in this order: attacks, healing, buffs.
    private static void Skills(DialogPanel p)
    {
        Heading(p, "ตั้งค่าสกิลโจมตี", note: "ใช้ซ้ำทุก (วินาที)");
        // Each box is 38 + 3 * 21 - 3 = 98 high: the cell, then check box, stepper and test
        // button. The 3 comes off because nothing follows the last line. Measured from the bottom,
        // the button starts at 80, which is where a third line under Rule's two belongs.
        foreach (var (i, box) in p.Row(38 + 3 * Pitch - 3).Columns(5, gap: 4).Index())
        {
            Rule(p, box, $"OTI_CB_AUTOHUNT_TIMER_0{i + 1}", $"OTI_SP_AUTOHUNT_TIMER_TIME_0{i + 1}", mostSeconds: 200);
            p.Button($"OTI_BTN_AUTOHUNT_TIMER_TEST_0{i + 1}", box with { Y = box.Bottom - Line, H = Line }, "ทดสอบ");
        }

        Heading(p, "ตั้งค่าสกิลฟื้นฟู");
        var (cell, beside) = p.Row(35).Cut(43);
        Cell(p, cell);
        var (words, percent) = beside.Centre(beside.W, Line).CutRight(43);
        // The last argument is the id of a text control here, not the words themselves.
        Check(p, "BOT_CB_SK1", words, "BOT_STC_L33");
        p.Spinner("BOT_SP_P1_5", percent, 5, 100, 5);

        Heading(p, "", "BOT_STC_BUFFHEAD", "ใช้ซ้ำทุก (วินาที)");
        // Without a test button two lines are enough, so these boxes are 77 high.
        foreach (var (i, box) in p.Row(38 + 2 * Pitch - 3).Columns(5, gap: 4).Index())
            Rule(p, box, $"BOT_CB_BUFF{i + 1}", $"BOT_SP_BUFF{i + 1}", mostSeconds: 255);

        Heading(p, "วิชาช่วย");
        // The healing helper is left out of the pairs because it gets a row of its own with a
        // stepper below. With an odd number of helpers the last pair holds one, and its right half
        // stays empty.
        foreach (var pair in Enumerable.Range(0, FirstGeuk).Where(i => i != HuntControls.HealingHelper).Chunk(2)) Helpers(p, pair);
        var healing = HuntControls.HealingHelper;
        p.Check(HuntControls.HelperIds[healing], Spin(p, "OTI_CB_TNLIFE", 5, 100, 5), $"{NameOf(healing)} (HP < %)");
    }

    private static void Protection(DialogPanel p)
    {
        Heading(p, "ยา");
        // The captions use PotionFields on a row of their own, so they stand exactly over the
        // steppers of the rows below.
        foreach (var (title, box) in ((string[])["%", "วิ", "หน้า ", "ปุ่ม"]).Zip(PotionFields(Row(p, 16))))
            p.Text(box, title, LegacyAlign.Centre, DialogTexts.Quiet);
        foreach (var (name, words) in HuntControls.PotionIds.Zip(HuntControls.PotionNames))
        {
            var row = Row(p);
            // From the right edge the fields take 154 pixels: two of 40, two of 31 and three gaps
            // of 4. Of the column's 230 that leaves 76 for the check box and the potion's name.
            var fields = PotionFields(row);
            var id = $"OTI_CHECK_AUTO_{name}";
            p.Check($"{id}_CHECK", row, words);
            p.Spinner($"{id}_VALUE", fields[0], 5, 100, 5);
            p.Spinner($"{id}_TIME", fields[1], 1, 200);
            p.Spinner($"{id}_PAGE", fields[2], 1, 4).Set("SPINROLLOVER", 1);
            p.Spinner($"{id}_KEY", fields[3], 0, 9).Set("SPINROLLOVER", 1);
        }

        Heading(p, "วิชาขั้นสูง", note: "ฝ่ายเทพ · ฝ่ายมาร");
        // Each row pairs one helper from either run: 17 with 11 first, 22 with 16 last. The
        // heading's note names the two sides in the same order, left and right.
        for (var i = 0; i < FirstHwa - FirstGeuk; i++) Helpers(p, [FirstHwa + i, FirstGeuk + i]);

        Heading(p, "ทั่วไป");
        p.Check("OTI_CB_AUTOHUNT_PARTY", Row(p), "รับคำเชิญปาร์ตี้");
        p.Check("OTI_CB_AUTOHUNT_BUFF_ITEM", Row(p), "ใช้ยันต์และสมุนไพรบัฟ");
        var halves = Row(p).Columns(2);
        Check(p, "OTI_CB_AUTOHUNT_PK_COUNTER", halves[0], "BOT_STC_PK1");
        Check(p, "OTI_CB_AUTOHUNT_PK_LOOTING", halves[1], "BOT_STC_PK2");
        var (bounty, price) = Row(p).CutRight(72);
        p.Check("OTI_CB_AUTOHUNT_BOUNTY", bounty, "ตั้งค่าหัวผู้เล่นที่ฆ่าเรา");
        p.Edit("OTI_EDIT_BOUNTY", price);
    }

    // Two wide ones for share and seconds, two narrow ones for page and key.
    private static Box[] PotionFields(Box row) =>
        [.. new Box(row.Right - 154, row.Y, 84, row.H).Columns(2, gap: 4), .. row.CutRight(66).Right.Columns(2, gap: 4)];

    /// <summary>This dialog's rows stand closer than the usual ones.</summary>
    private static Box Row(DialogPanel p, int height = Line)
    {
        // The panel has moved on by the height and Box.Gap. Taking back all but 3 of that gap
        // gives the pitch of 21. Rows taken straight from the panel, such as those with skill
        // cells, keep the full gap.
        var row = p.Row(height);
        p.Y -= Box.Gap - (Pitch - Line);
        return row;
    }

    /// <summary>The next row, with a stepper at its right.</summary>
    /// <returns>The rest of the row.</returns>
    private static Box Spin(DialogPanel p, string id, int min, int max, int unit = 1)
    {
        var (rest, field) = Row(p).CutRight(SpinWidth);
        p.Spinner(id, field, min, max, unit);
        return rest;
    }

    /// <param name="id">Id of a heading whose text comes from the client.</param>
    private static void Heading(DialogPanel p, string text, string id = "", string note = "")
    {
        // Sets a heading off from the group above it, but not at the head of a column, where all
        // four must line up.
        if (p.Y > Top) p.Y += 2;
        var row = Row(p);
        p.Paint(row, Band);
        // Leaves 8 pixels at the left and 4 at the right. The note is laid over the same box from
        // the right, so heading and note together must fit into one line.
        var inside = row with { X = row.X + 8, W = row.W - 12 };
        if (id != "") Words(p, id, inside);
        else p.Text(inside, text, color: SKColors.White);
        if (note != "") p.Text(inside, note, LegacyAlign.Right, DialogTexts.Quiet);
    }

    private static void Band(SKCanvas canvas, SKRect area)
    {
        using var wash = Drawing.Gradient(area.Location, new(area.Right, area.Top), Palette.OldGold.Fade(0.34f),
            Palette.OldGold.Fade(0.05f));
        canvas.DrawRect(area, wash);
        using var gold = Drawing.Gradient(area.Location, new(area.Left, area.Bottom), Palette.Gold, Palette.OldGold);
        // Right is a coordinate, not a width: the strip is two pixels wide for an area that starts
        // at x 0.
        canvas.DrawRect(area with { Right = 2 }, gold);
    }

    /// <summary>A line whose words are the client's, which it draws two pixels lower.</summary>
    private static void Words(DialogPanel p, string id, Box box) => p.Add("STATIC", id, box with { Y = box.Y - 2 });

    private static void Check(DialogPanel p, string id, Box box, string words)
    {
        // The check box covers the whole line but has no caption. The words are a control of their
        // own and start after the box's 18 pixels.
        p.Check(id, box);
        Words(p, words, box.Cut(Line).Right);
    }

    private static void Cell(DialogPanel p, Box box) => p.Picture("", (box with { H = 35 }).Centre(36, 35), Well);

    private static void Well(SKCanvas canvas, SKRect area) => Surfaces.Cell(canvas, area, 1);

    /// <summary>A skill's cell, and below it whether and how often it is used.</summary>
    private static void Rule(DialogPanel p, Box box, string check, string seconds, int mostSeconds)
    {
        // Measured from the box's top, the cell takes 35 pixels, the check box starts at 38 and
        // the stepper at 59. Callers have to give a box high enough for that.
        Cell(p, box);
        var below = box with { Y = box.Y + 38, H = Line };
        p.Check(check, below.Centre(Line, Line));
        p.Spinner(seconds, below with { Y = below.Y + Pitch }, 1, mostSeconds);
    }

    private static void Helpers(DialogPanel p, int[] pair)
    {
        foreach (var (helper, box) in pair.Zip(Row(p).Columns(2, gap: 2))) p.Check(HuntControls.HelperIds[helper], box, NameOf(helper));
    }

    /// <summary>
    /// A helper is named after the last of its skills. Single throws unless exactly one art has
    /// that index, so a wrong skill table stops the build of the dialog here.
    /// </summary>
    private static string NameOf(int helper) => MartialArts.All.Single(art => art.Index == HuntHelper.All[helper].Skills[^1]).Name;
}
