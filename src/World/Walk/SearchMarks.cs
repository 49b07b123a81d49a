namespace VQ.World;

/// <summary>What a path search knows of one cell.</summary>
internal struct SearchMark
{
    /// <summary>Cost from the start.</summary>
    public int gCost;

    /// <summary>Twice the search's generation: open; one more: closed; anything else: not seen in this search.</summary>
    public int state;

    /// <summary>The direction in which the cell was entered.</summary>
    public byte parentDir;
}

/// <summary>
/// The marks of a grid's cells, kept from search to search. A map has a million cells and a walk round a tree looks at a few
/// hundred, so room is taken page by page, only where a search has been.
/// </summary>
internal sealed class SearchMarks(int cells)
{
    private const int PageBits = 6, PageSize = 1 << PageBits;

    private readonly SearchMark[]?[] pages = new SearchMark[(cells >> PageBits) + 1][];

    public ref SearchMark this[int cell] => ref (pages[cell >> PageBits] ??= new SearchMark[PageSize])[cell & (PageSize - 1)];
}
