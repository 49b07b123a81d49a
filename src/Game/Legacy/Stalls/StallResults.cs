using VQ.Net;

namespace VQ.Game.Legacy;

/// <summary>What a search has found, in pages, and the pages in blocks. Both count from 0.</summary>
internal sealed class StallResults
{
    public const int LinesPerPage = 6, Pages = 5;

    private StallPriceRow[] rows = [];

    public int Page { get; private set; }

    /// <summary>A row of the page; -1 for none.</summary>
    public int Selected { get; set; } = -1;

    /// <summary>The first page of the shown block.</summary>
    public int BasePage => Page - Page % Pages;

    public int PageCount => (rows.Length + LinesPerPage - 1) / LinesPerPage;

    public StallPriceRow[] Shown => [.. rows.Skip(Page * LinesPerPage).Take(LinesPerPage)];

    /// <summary>
    /// Stores a new result, the best price first. The shown block of pages stays the same if the new result reaches it.
    /// </summary>
    public void Take(IEnumerable<StallPriceRow> found, bool cheapestFirst)
    {
        rows = [.. cheapestFirst ? found.OrderBy(row => row.Price) : found.OrderByDescending(row => row.Price)];
        Turn(BasePage < PageCount ? BasePage : 0);
    }

    public void Clear() => Take([], cheapestFirst: true);

    public void Turn(int page)
    {
        Page = page;
        Selected = -1;
    }
}
