/*
 * Builds the skill book, a single window with two sheets that both cover it, so all positions
 * count from the window's corner. Skills fills the sheet of learned skills and Training the one of
 * abilities; each puts four tabs over four grids that share a place. The wells behind the grids
 * are painted once on the book itself and serve both sheets. Most positions are fixed numbers,
 * tied together by Left, Inner and Pitch.
 */
using SkiaSharp;
using VQ.UiKit;

namespace VQ.SampleContent;

/// <summary>The skill book: a sheet of learned skills and a sheet of abilities, each with four tabs over a grid.</summary>
internal sealed class SkillBookDialog : DialogFamily
{
    /// <summary>
    /// Inner is 5 * 48 = 240, and with 18 on each side it makes up the width of 276.
    /// </summary>
    private const int Width = 276, Height = 488, Left = 18, Side = 5, Pitch = 48, Inner = Side * Pitch;

    // The client writes its captions where the training sheet has pictures at these heights.
    private const int NeededY = 429, LeftY = 450;

    private static readonly Box whole = new(0, 0, Width, Height);
    private static readonly Box tabs = new(Left + 2, 70, Inner - 4, 21);
    private static readonly Box grid = new(Left, 95, Inner, Inner);

    protected override IEnumerable<Dialog> Dialogs()
    {
        var book = Dialog.Titled("10", "ตำราวิชา", MenuSymbol.Shape.Book, Width, Height);
        book.At = (520, 120);
        var pages = new Box(Left + 2, 39, Inner - 4, 26).Columns(2, gap: 2);
        book.PushUp("MGI_MUGONGBTN", pages[0], Txt.SkillTitle);
        book.PushUp("MGI_SURYUNBTN", pages[1], Txt.SkillTopAbility);
        // Painted under both sheets, so all 25 wells are there even for the grid that has a single
        // row.
        book.Paint(grid, Wells);
        book.Text(new(Left, 340, Inner, 18), "ดับเบิลคลิกเพื่อใช้ ลากไปวางที่ช่องด่วน", LegacyAlign.Centre, DialogTexts.Quiet);
        Skills(book.Sheet("MGI_MUGONGDLG", whole));
        Training(book.Sheet("MGI_SHEET2", whole));
        return [book];
    }

    private static void Skills(DialogPanel sheet)
    {
        (string Button, string Grid, string Text)[] pages =
        [
            ("MGI_MUGONG_PUSHUP1", "MGI_MUGONG1_GRID1", "หน้า 1"), ("MGI_MUGONG_PUSHUP2", "MGI_MUGONG1_GRID2", "หน้า 2"),
            ("MGI_JINBUB_PUSHUP3", "MGI_JINBUB_GRID", Txt.SkillTabJinbub), ("MGI_MUGONG_TITAN_PUSHUP", "MGI_TITAN_GRID", Txt.SkillTabTitan),
        ];
        // The columns are as many as the pages, so each page finds its place and Zip drops none.
        foreach (var (page, place) in pages.Zip(tabs.Columns(pages.Length, gap: 2)))
        {
            sheet.PushUp(page.Button, place, page.Text);
            // This one page has a single row of skills; the others have five.
            Grid(sheet, page.Grid, rows: page.Grid == "MGI_JINBUB_GRID" ? 1 : Side);
        }

        sheet.Pane(new(Left + 2, 366, Inner - 4, 104));
        sheet.Slot("MGI_MUGONGJINBUB_WEAR", new(Left + 12, 376, DialogCells.Pitch, DialogCells.Pitch));
        sheet.Label("MGI_MUGONGJINBUB_NAME_STATIC", new(Left + 64, 378, 170, 18), color: Palette.Gold);
        sheet.Paint(new(Left + 64, 401, 14, 14), (canvas, area) =>
            IconMaker.Draw(canvas, area, pen => Motifs.Star(pen, MaterialColors.Gold)));
        sheet.Label("MGI_MUGONGJINBUB_LEVEL_STATIC", new(Left + 82, 398, 24, 18));
        sheet.Label("MGI_MUGONGJINBUB_EXP_STATIC", new(Left + 14, 426, 130, 18), color: DialogTexts.Quiet);
        sheet.Gauge("MGI_MUGONGJINBUB_EXP_GUAGE", new(Left + 15, 449, Inner - 30, 8), Palette.OldGold);
    }

    private static void Training(DialogPanel sheet)
    {
        string[] groups = ["ต่อสู้", "วิชาตัวเบา", "สังคม", "อาชีพ"];
        foreach (var (i, place) in tabs.Columns(groups.Length, gap: 2).Index())
        {
            sheet.PushUp($"MGI_SURYUN_PUSHUP{i + 1}", place, groups[i]);
            Grid(sheet, $"MGI_SURYUN{i + 1}_GRID", Side);
        }

        // The ridges in Mountains are outlined for exactly this size, 236 by 52.
        var banner = new Box(Left + 2, 366, Inner - 4, 52);
        sheet.Paint(banner, Mountains);
        sheet.Button("MGI_SKPOINTREDIST_BTN", banner.Centre(140, 24), "จัดสรรแต้มทักษะ");
        Points("MGI_NEEDSURYUN_EXP_STATIC", NeededY, Palette.Parchment);
        Points("MGI_SURYUN_EXP_STATIC", LeftY, Palette.Gold);
        // As high as both lines of points together: the wells run from 427 to 447 and from 448 to
        // 468, and the button from 427 to 468. Its right edge is 194 + 62 = 256, the same as that
        // of the tabs and the banner.
        sheet.Button("MGI_SURYUN_BTN", new(194, NeededY - 2, Left + Inner - 196, 41), "ฝึก", jade: true);

        // One line of points: an underlined place for the caption that the client writes, and a
        // well with the number at its right.
        void Points(string id, int y, SKColor color)
        {
            sheet.Paint(new(8, y, 66, 18), DialogArt.Underline);
            sheet.Paint(new(80, y - 2, 108, 20), DialogArt.Well);
            sheet.Label(id, new(82, y - 2, 100, 18), LegacyAlign.Right, color);
        }
    }

    private static void Grid(DialogPanel sheet, string id, int rows)
    {
        // The gap is what the icon leaves of the pitch, so icon and gap together always make 48
        // and the cells stay on the painted wells. An icon of 40, for example, would give a gap of
        // 8 and a start of -4.
        const int Gap = Pitch - DialogCells.Icon;
        sheet.Add("ICONGRID", id, grid with { H = rows * Pitch })
            .Set("INITGRID", -Gap / 2, -Gap / 2, DialogCells.Icon, DialogCells.Icon, Gap, Gap).Set("COLS", Side).Set("ROWS", rows);
    }

    // Faint, since most of them are locked or empty: a skill that can be used has its own background.
    private static void Wells(SKCanvas canvas, SKRect area)
    {
        using var faint = Drawing.Brush(SKColors.White.Fade(0.4f));
        // The cells are drawn at full strength into a layer, which Restore then lays down at 0.4.
        // Faded as a whole, parts that lie over each other do not add up.
        canvas.SaveLayer(faint);
        for (var i = 0; i < Side * Side; i++)
            DialogArt.Cell(canvas, SKRect.Create(i % Side * Pitch + 2, i / Side * Pitch + 2, DialogCells.Pitch, DialogCells.Pitch));
        canvas.Restore();
    }

    private static void Mountains(SKCanvas canvas, SKRect area)
    {
        DialogArt.Pane(canvas, area);
        // Keeps the ridges off the border of the pane, which has to be drawn before the clip is
        // set.
        canvas.ClipRect(SKRect.Inflate(area, -3, -3));
        // The fainter ridge comes first, so that the stronger one lies in front of it.
        Ridge("M0 34L22 18L36 27L62 9L88 30L112 20L140 33L170 12L196 28L214 20L236 32V52H0z", 0.2f);
        Ridge("M0 42L34 29L58 40L96 27L126 41L158 30L190 42L216 33L236 40V52H0z", 0.3f);

        void Ridge(string outline, float strength)
        {
            // Both ridges fade to nothing at the bottom. Their ink starts at 0.2 * 1.6 = 0.32 and
            // 0.3 * 1.6 = 0.48.
            using var ink = Drawing.Gradient(new(0, 10), new(0, area.Bottom), Palette.Mist.Fade(strength * 1.6f), Palette.Mist.Fade(0));
            canvas.DrawOutline(outline, ink);
        }
    }
}
