namespace VQ.UiKit;

/// <summary>Goods of a shop are item cells like any others: their positions hold the tab and the cell on it.</summary>
public static class ShopPos
{
    public const int Base = 20000;

    /// <summary>The shop as a whole: what is dropped on it is sold.</summary>
    public const int Drop = 23999;
    private const int CellsPerTab = 30;

    public static int Of(int tab, int cell) => Base + tab * CellsPerTab + cell;

    public static bool Is(int pos) => pos is >= Base and <= Drop;

    public static bool IsGood(int pos) => pos is >= Base and < Drop;

    public static int Tab(int pos) => (pos - Base) / CellsPerTab;

    public static int Cell(int pos) => (pos - Base) % CellsPerTab;
}
