namespace VQ.UiKit;

/// <summary>Where the cells of an icon grid lie, in pixels of the grid's parent, y down.</summary>
/// <param name="BorderX">Gap before each column.</param>
/// <param name="BorderY">Gap above each row.</param>
public readonly record struct LegacyGrid(float X, float Y, float CellW, float CellH, float BorderX, float BorderY, int Cols, int Rows)
{
    private const float UsualCell = 40;

    public int Count => Cols * Rows;

    public static LegacyGrid Of(LegacyLayout layout, int node)
    {
        var place = layout.Point(node);
        var grid = layout.Nums(node, "INITGRID");
        return new LegacyGrid(place.X + At(0), place.Y + At(1), At(2, UsualCell), At(3, UsualCell), At(4), At(5), Lines("COLS"),
            Lines("ROWS"));

        float At(int i, float fallback = 0) => i < grid.Length ? grid[i] : fallback;
        int Lines(string key) => Math.Max(1, (int)layout.Num(node, key, 1));
    }

    /// <summary>The upper left corner of a cell, counted in rows from the first.</summary>
    public Vector2 Cell(int index)
    {
        var (row, column) = Math.DivRem(index, Cols);
        return new Vector2(X + BorderX * (column + 1) + CellW * column, Y + BorderY * (row + 1) + CellH * row);
    }
}
