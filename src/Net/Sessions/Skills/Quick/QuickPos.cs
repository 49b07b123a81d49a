namespace VQ.Net;

/// <summary>
/// The quick bar has four pages of ten cells. The server keeps no table of it: each skill, item and ability carries a word of
/// four 4-bit fields, one a page, which name its cell there from 1 to 10, or 0 for none.
/// </summary>
public static class QuickPos
{
    public const int Pages = 4, Cells = 10, Slots = Pages * Cells;

    // What a cell holds.
    public const int Mugong = 0, Item = 1, Ability = 2;

    /// <summary>An ability travels under its id plus this.</summary>
    public const int FirstAbility = 60000;

    private const int FirstItem = 8000;

    public static int Cell(ushort packed, int page) => packed >> Shift(page) & 0xF;

    public static ushort Delete(ushort packed, int page) => (ushort)(packed & ~(0xF << Shift(page)));

    public static ushort Update(ushort packed, int page, int cell) =>
        (ushort)(Delete(packed, page) | (cell is >= 1 and <= Cells ? cell << Shift(page) : 0));

    /// <summary>The cells of both; on a page where both have one, that of the first.</summary>
    public static ushort Merge(ushort first, ushort second)
    {
        for (var page = 0; page < Pages; page++)
            if (Cell(first, page) == 0) first = Update(first, page, Cell(second, page));
        return first;
    }

    public static int Slot(int page, int cell) => page * Cells + cell - 1;

    public static int PageOf(int slot) => slot / Cells;

    public static int CellOf(int slot) => slot % Cells + 1;

    /// <summary>By its number alone. A few items have numbers among the abilities'.</summary>
    public static int KindOf(int srcIdx) => srcIdx >= FirstAbility ? Ability : srcIdx >= FirstItem ? Item : Mugong;

    public static bool IsSlot(int slot) => slot is >= 0 and < Slots;

    /// <summary>Whether the word's owner sits in this slot.</summary>
    public static bool Holds(ushort packed, int slot) => Cell(packed, PageOf(slot)) == CellOf(slot);

    public static ushort Put(ushort packed, int slot) => Update(packed, PageOf(slot), CellOf(slot));

    private static int Shift(int page) => 4 * (page & 7);
}
