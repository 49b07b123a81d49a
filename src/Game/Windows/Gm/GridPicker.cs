/*
 * Offers actions or maps as a searchable grid of buttons laid over the form. Actions and Maps turn
 * their source into entries that carry a caption, the text to search and a callback, and Show adds
 * the search field and draws the first page. Each change of search or page goes through Draw,
 * which filters the entries again and replaces the list.
 */
using VQ.Game.Systems;
using static VQ.Game.Windows.GmKit;

namespace VQ.Game.Windows;

/// <summary>Covers the tool's form with a search field and pages of buttons in two columns: actions, or maps.</summary>
internal sealed class GridPicker
{
    /// <summary>
    /// Two columns of 7 rows. The last row ends at 54 + 52 * 6 + 46 = 412, above the page button at
    /// 431.
    /// </summary>
    private const int PerPage = 14;

    private readonly RectNode panel;
    private readonly Entry[] entries;
    private readonly Func<int, int, string?> pager;
    private RectNode? list;
    private string search = "";
    private int page;

    /// <param name="Words">The text that is searched.</param>
    private sealed record Entry(string Caption, string Words, Action Pick);

    /// <param name="pager">The caption of the button that turns the page, by page and pages; null for no button.</param>
    private GridPicker(RectNode form, string name, IEnumerable<Entry> entries, Func<int, int, string?> pager)
    {
        panel = Panel(form, name, new(0, 0, 536, 488));
        // Copied once, so captions and translations are not worked out again at each keystroke.
        this.entries = [.. entries];
        this.pager = pager;
    }

    public static void Actions(RectNode form, ActionSpec[] actions, Action<int> chosen)
    {
        var entries = actions.Select((action, i) =>
            new Entry(action.Title, $"{action.Title}\n{GameLanguage.Translate(action.Title)}", () => chosen(i)));
        new GridPicker(form, "เลือกคำสั่ง", entries, (page, pages) => pages > 1 ? $"หน้าถัดไป  {page}/{pages}" : null).Show("ค้นหาคำสั่ง");
    }

    public static void Maps(RectNode form, Table maps, Action<int> chosen)
    {
        // Sorts the maps and drops repeated numbers: rows with 7, 3, 7 give 3, 7.
        SortedSet<int> numbers = [];
        foreach (var row in maps.Rows)
            if (row.Int(0) is >= 1 and <= ushort.MaxValue) numbers.Add(row.Int(0));
        var entries = numbers.Select(map =>
            new Entry($"{map} · {GameTables.MapName(map)}", $"{map} {GameTables.MapName(map)}", () => chosen(map)));
        // With no match the same button carries the notice, and pressing it only redraws the empty
        // list.
        new GridPicker(form, "เลือกแผนที่", entries, (page, pages) => pages > 0 ? $"{page} / {pages}  ›" : "ไม่พบแผนที่")
            .Show("ค้นหาชื่อหรือเลขแผนที่");
    }

    private void Show(string hint)
    {
        Field(panel, hint, 40, 17, new(8, 6, 442, 43)).Changed += text =>
        {
            search = text;
            Draw(0);
        };
        Close(panel, new(475, 5, 48, 42), panel.Destroy);
        Draw(0);
    }

    private void Draw(int wanted)
    {
        var pages = entries.Where(entry => entry.Words.Contains(search, StringComparison.OrdinalIgnoreCase)).Chunk(PerPage).ToList();
        // Paging goes forward only and starts over after the end: with 3 pages, a wanted page of 3
        // becomes 0.
        page = wanted < pages.Count ? wanted : 0;
        list?.Destroy();
        list = Page(panel, "list", new(0, 0, 536, 488));
        // Without a match there is no chunk at all, hence the empty fallback.
        foreach (var (i, entry) in (pages.ElementAtOrDefault(page) ?? []).Index())
            Button(list, entry.Caption, 16, new(i % 2 == 0 ? 8 : 269, 54 + 52 * (i / 2), 256, 46), () => Pick(entry));
        if (pager(page + 1, pages.Count) is { } caption) Button(list, caption, 17, new(173, 431, 190, 43), () => Draw(page + 1));
    }

    private void Pick(Entry entry)
    {
        // The panel goes first, because the callback of an action destroys the form that it lies
        // on.
        panel.Destroy();
        entry.Pick();
    }
}
