/*
 * Turns the numbers found in the item, pet, skill and buff tables into pages of PNG icons, and a
 * JSON index that says where each icon lies. Pages runs at once, while Jobs builds its list, and
 * fills the index; the drawing itself waits in the jobs that it returns. The last job writes the
 * finished index, so it does not depend on the page jobs having run. Draw maps the pen's grid onto
 * an area of pixels, and both the pages and the lone icons of Single go through it.
 */
using System.Text.Json;
using SkiaSharp;
using VQ.Engine;
using VQ.UiKit;

namespace VQ.SampleContent;

/// <summary>Draws an icon for every number that the tables use, lays them on pages, and writes the index of these.</summary>
public sealed class IconMaker : IMaker
{
    /// <summary>
    /// Whole division gives 512 / 102 = 5 icons in a row and 25 on a page. The pitch leaves 6
    /// pixels between icons of 96, and the last one in a row ends at 4 + 4 * 102 + 96 = 508, still
    /// on the page.
    /// </summary>
    private const int PageSize = 512, IconSize = 96, Pitch = 102, PerRow = PageSize / Pitch, PerPage = PerRow * PerRow;
    private const int IconColumn = 3;

    /// <param name="Shelf">The member of the index that lists it.</param>
    private sealed record Icon(string Shelf, string Key, Action<IconPen> Draw);

    public IReadOnlyList<string> Sources => ["Ui/Icons/", "Tables/Items/", "Tables/Quests/Letters.cs", "Tables/Pets/", "Tables/Skills/"];

    public IEnumerable<Job> Jobs(SampleFiles files)
    {
        var index = new Dictionary<string, object> { ["pageSize"] = PageSize };
        Job[] pages = [.. Pages(files, index, "pages", "items", ItemPages()), .. Pages(files, index, "skillPages", "skills", SkillPages())];
        return [.. pages, new("the icons", () => files.AddContent("ui/icons/items.json", JsonSerializer.SerializeToUtf8Bytes(index)))];
    }

    /// <summary>A single icon for use outside the pages, with this side in pixels.</summary>
    internal static Picture Single(int side, Action<IconPen> draw) =>
        Bleed.Into(Drawing.Draw(side, side, canvas => Draw(canvas, SKRect.Create(side, side), draw)));

    internal static void Draw(SKCanvas canvas, SKRect area, Action<IconPen> draw, SKColor? flat = null)
    {
        var state = canvas.Save();
        canvas.ClipRect(area);
        canvas.Translate(area.Location);
        // Only the width sets the scale, so the area has to be square: 96 pixels give 0.96 for a
        // unit of the grid.
        canvas.Scale(area.Width / IconPen.Side);
        draw(new IconPen(canvas, flat));
        canvas.RestoreToCount(state);
    }

    private static IEnumerable<Icon> ItemPages() =>
    [
        .. Enumerable.Range(0, 5).Select(quality => new Icon("overlays", $"q{quality}", pen => QualityFrame(pen, quality))),
        .. Numbers([.. ItemLists.Items(), .. Beasts.NewbornItems(), .. Beasts.Kinds()], IconColumn)
            .Select(icon => new Icon("icons", $"{icon}", pen => ItemPictures.Draw(pen, icon))),
    ];

    private static IEnumerable<Icon> SkillPages() =>
    [
        .. Numbers(SkillLists.Buffs(), 0).Union(BuffIcons.Numbers).Union(MallGoods.BuffIcons())
            .Select(icon => new Icon("buff", $"{icon}", pen => BuffIcons.Draw(pen, icon))),
        .. SkillLists.All.Select(skill => new Icon("mugong", $"{skill.Index}", pen => SkillIcons.Draw(pen, skill))),
    ];

    private static IEnumerable<int> Numbers(IEnumerable<Row> rows, int column) =>
        rows.Select(row => int.Parse(row.Cells[column])).Distinct().Order();

    /// <summary>Enters the icons and their pages into the index.</summary>
    /// <returns>A job for each page.</returns>
    private static List<Job> Pages(SampleFiles files, Dictionary<string, object> index, string member, string name, IEnumerable<Icon> icons)
    {
        var jobs = new List<Job>();
        var names = new List<string>();
        // Page lists and shelves share this dictionary, so a shelf must not bear the name of a
        // page list, or the cast below fails.
        index[member] = names;
        foreach (var (number, page) in icons.Chunk(PerPage).Index())
        {
            foreach (var (i, icon) in page.Index())
            {
                // A shelf can run over several pages, so TryAdd keeps the dictionary that an
                // earlier page began. A key that comes twice on a shelf ends up with the later
                // place.
                index.TryAdd(icon.Shelf, new Dictionary<string, int[]>());
                ((Dictionary<string, int[]>)index[icon.Shelf])[icon.Key] = [number, Place(i).Left, Place(i).Top, IconSize, IconSize];
            }
            names.Add($"{name}{number}.png");
            // The name is looked up only when the job runs. It fits because each round adds one
            // name, in the order of the pages.
            jobs.Add(new("the icons", () => files.AddContent("ui/icons/" + names[number], Page(page).EncodePng())));
        }
        return jobs;
    }

    private static SKRectI Place(int i) => SKRectI.Create(4 + i % PerRow * Pitch, 4 + i / PerRow * Pitch, IconSize, IconSize);

    private static Picture Page(Icon[] icons) => Bleed.Into(Drawing.Draw(PageSize, PageSize, canvas =>
    {
        foreach (var (i, icon) in icons.Index()) Draw(canvas, Place(i), icon.Draw);
    }));

    // Plain gear is the rule: only the finer sort gets corners that catch the eye.
    private static void QualityFrame(IconPen pen, int quality)
    {
        var frame = TipColor.Frame(quality);
        var color = (SKColor)new SKColorF(frame.R, frame.G, frame.B);
        if (quality == 0) pen.Around(4, () => pen.Line("M5 15V5H15", 2, color.Fade(0.7f)));
        else pen.Around(4, () => pen.Patch("M2 2H26L20 7H7V20L2 26z", color));
    }
}
