/*
 * Fills the lower half of the travel map with a legend, a page of up to five monster rows, a pager
 * and a line about the selected monster. Build keeps no state: the page follows from the selected
 * index, and a click on a row or an arrow only passes a new index to the caller's select, which is
 * expected to draw again. AddRow has TravelHero compare the hero with a monster, and Shade turns
 * the result into an index into shades for the row's colour and label. Headings and rows share
 * AddCells, so their columns line up.
 */
using static VQ.Data.TravelAtlas;

namespace VQ.Game.Hud;

/// <summary>The lower half of the travel map: a region's monsters, each in the colour of how hard it is for the hero.</summary>
internal static class TravelTable
{
    private const int RowsPerPage = 5;
    private const float Left = 24;

    /// <summary>
    /// The order is fixed by Shade, which returns an index into this list. The last entry is for
    /// threats that Shade does not name, and the legend leaves it out.
    /// </summary>
    private static readonly (Color Color, string Label)[] shades =
    [
        (Color.Bytes(61, 198, 255), "ง่ายมาก"), (Color.Bytes(45, 218, 151), "ง่าย"), (Color.Bytes(159, 228, 65), "พอไหว"),
        (Color.Bytes(255, 211, 64), "ปานกลาง"), (Color.Bytes(255, 154, 62), "ท้าทาย"), (Color.Bytes(255, 102, 111), "ยาก"),
        (Color.Bytes(199, 144, 255), "กติกาพิเศษ"), (Color.Bytes(179, 189, 202), "รอข้อมูล"),
    ];

    private static readonly string[] headings = ["มอนสเตอร์", "Lv.", "HP / เกราะ", "เราตีจนชนะ", "ถูกตีจนล้ม", "ความยาก"];
    /// <summary>
    /// Seven edges bound six columns, so a new heading needs a new edge. AddCells leaves a gap of
    /// 3: the first column starts at 8 and is 186 - 8 - 3 = 175 wide.
    /// </summary>
    private static readonly float[] edges = [8, 186, 225, 355, 460, 566, 671];
    private static readonly Color rowInk = Color.Bytes(15, 28, 41);

    /// <param name="hits">Number of hits that the hero needs to win.</param>
    public static int Shade(Threat threat, long hits) => threat switch
    {
        Threat.Easy => hits > 1 ? 1 : 0,
        Threat.Even => hits < 5 ? 2 : hits < 7 ? 3 : 4,
        Threat.Hard => 5,
        Threat.Special => 6,
        _ => 7,
    };

    public static LocalizedLabel Line(Node parent, string text, int size, Color color, Rect box) =>
        HudKit.Text(parent, text, size, color, TextAlign.MiddleLeft, box);

    /// <param name="selected">The group whose page is shown.</param>
    public static void Build(RectNode panel, TravelAtlas.Group[] groups, int selected, TravelHero hero, Action<int> select)
    {
        Line(panel, "มอนสเตอร์ในแผนที่", 21, Ui.Gold, new Rect(25, 311, 330, 33));
        Line(panel, "ประมาณจากการโจมตีกายภาพปกติ", 15, Ui.TextDim, new Rect(363, 315, 332, 26));
        foreach (var (i, shade) in shades[..^1].Index())
        {
            Ui.Box(HudKit.Dot(panel, $"difficulty swatch {i}", shade.Color), Left + 96 * i, 351, 9, 9);
            Line(panel, shade.Label, 14, Ui.TextDim, new Rect(38 + 96 * i, 342, 78, 28));
        }
        AddCells(Ui.Box(Ui.Node(panel, "headings"), Left, 373, 672, 24), headings, 14, Ui.TextDim, 24);

        // Integer division rounds down to the start of the page: selected 7 gives first 5, so the
        // rows show groups 5 to 9.
        var first = selected / RowsPerPage * RowsPerPage;
        // The row number comes from the group's place in the page, so a group whose monster is not
        // found leaves a gap and the others keep their index for select.
        foreach (var (row, group) in groups.Skip(first).Take(RowsPerPage).Index())
            if (TravelAtlas.Data.Find(group.Id) is { } monster)
                AddRow(panel, row, monster, hero, first + row == selected, () => select(first + row));
        AddPager(panel, first, groups.Length, select);

        // An empty region has to be handled first, since groups[selected] would fail even for
        // index 0.
        if (groups.Length == 0) Line(panel, "ไม่พบมอนเกิดประจำในสคริปต์ของแผนที่นี้", 18, Ui.TextDim, new Rect(32, 416, 640, 40));
        else if (TravelAtlas.Data.Find(groups[selected].Id) is { } m)
            Line(panel, $"{GameLanguage.Name(m.Name)} · โจมตี {m.Min}–{m.Max} · ป้องกัน {m.Defence}", 15, Ui.TextDim,
                new Rect(Left, 565, 456, 32));
    }

    private static void AddRow(RectNode panel, int index, Monster monster, TravelHero hero, bool selected, Action click)
    {
        // Arguments are evaluated from left to right, so Against has set attack before Shade
        // receives it as the number of hits.
        var shade = shades[Shade(hero.Against(monster, out var attack, out var endure), attack)];
        var row = Ui.Box(Ui.Img(panel, $"monster row {monster.Id}", shade.Color, raycast: true).Rt, Left, 400 + 31 * index, 672, 29);
        row.Add<Button>().Clicked += click;
        if (selected) Ui.Box(Ui.Img(row, "selected", rowInk).Rt, 0, 0, 3, 29);
        var strength = $"{GameText.Num(monster.Hp)} / {GameText.Num(monster.Shield)}";
        AddCells(row, [GameLanguage.Name(monster.Name), $"{monster.Level}", strength, Hits(attack), Hits(endure), shade.Label], 15, rowInk,
            29);
    }

    private static void AddCells(RectNode row, string[] texts, int size, Color color, float height)
    {
        foreach (var (i, text) in texts.Index()) Line(row, text, size, color, new Rect(edges[i], 0, edges[i + 1] - edges[i] - 3, height));
    }

    private static void AddPager(RectNode panel, int first, int groups, Action<int> select)
    {
        // Rounds up: 11 groups give (11 + 4) / 5 = 3 pages. Max makes an empty region read 1 / 1
        // instead of 1 / 0.
        var pages = Math.Max(1, (groups + RowsPerPage - 1) / RowsPerPage);
        // Turning a page selects its first group, because the page shown depends on nothing but
        // the selection.
        if (first > 0) HudKit.Tab(panel, "‹", false, 18, new Rect(492, 566, 42, 33), () => select(first - RowsPerPage));
        var page = first / RowsPerPage + 1;
        var place = GameLanguage.Fill("หน้า {0} / {1}", page, pages);
        HudKit.Text(panel, place, 15, Ui.TextMain, TextAlign.MiddleCenter, new Rect(546, 567, 96, 30));
        if (first + RowsPerPage < groups) HudKit.Tab(panel, "›", false, 18, new Rect(648, 566, 42, 33), () => select(first + RowsPerPage));
    }

    /// <summary>
    /// Two counts are not shown as numbers: 0 becomes a dash and the largest long becomes the
    /// infinity sign.
    /// </summary>
    private static string Hits(long count) => count switch { 0 => "—", long.MaxValue => "∞", _ => GameText.Num(count) };
}
