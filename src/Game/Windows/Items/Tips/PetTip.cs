/*
 * Writes the lines of an item that summons a pet. Write takes grade and friendship from the pet's
 * record, or uses defaults when there is none, and then looks for the pet's table row to list bag
 * pages and buffs through Gifts. If no row is found, goods on sale fall back to the fixed lists in
 * CatalogueBuffs, and what remains gets a plain tooltip text.
 */
using VQ.Game.Flow;
using VQ.Net;
using static VQ.Game.Windows.TipLines;

namespace VQ.Game.Windows;

/// <summary>The tooltip lines of an item that summons a pet.</summary>
internal static class PetTip
{
    private const int CatalogueBagPages = 3; // of a pet that the tables don't describe

    /// <summary>
    /// A row needs at least 38 columns because Write reads up to column 37: for grade 3 the three
    /// buffs start at 26 + 9 = 35.
    /// </summary>
    private static readonly RowIndex<int> pets = new("PetList", static row => row.Length > 37 && row.Int(0) != 0 ? row.Int(0) : null);

    /// <param name="catalogue">The item is offered for sale. Its pet is shown as the buyer gets it, in its first grade.</param>
    public static void Write(TipLines lines, TipSubject s, bool catalogue)
    {
        var pet = PetOf(s);
        if (catalogue) lines.Gap();
        lines.Add(M(1244, pet?.PetGrade ?? 1), TipColor.Quest);
        lines.Add(M(1245, PetSession.FriendshipPoints(pet?.PetFriendly ?? ItemDb.PetRule("#DEFAULT_FRIENDSHIP"))), TipColor.Quest);

        // This grade only selects columns, so a value outside 1 to 3 becomes 1. Grade 2 reads the
        // bag pages from column 24 and the buffs from 32 to 34.
        var grade = pet is { PetGrade: >= 1 and <= 3 } ? pet.PetGrade : 1;
        // The kind of the actual pet goes first; the item's PlusMugongIdx is the key when that
        // finds no row.
        if ((pets.Find(pet?.PetKind ?? 0) ?? pets.Find(s.Info.PlusMugongIdx)) is { } row)
            Gifts(lines, row.Int(22 + grade), row.TruncatedInts(26 + 3 * grade, 3));
        else if (catalogue && CatalogueBuffs(s.Info.Idx) is { } buffs) Gifts(lines, CatalogueBagPages, buffs);
        else
        {
            // Here SetItemKind serves as the index of a tooltip text. The return skips the level
            // line below.
            lines.Text(s.Info.SetItemKind, TipColor.Quest);
            lines.Gap();
            return;
        }
        lines.Add(M(1281, s.Info.LimitLevel), TipColor.Quest);
        if (catalogue) lines.Gap();
    }

    /// <summary>
    /// The hero's own pets are searched before those the session has seen. An id of 0 or a missing
    /// item gives null, which makes Write use its defaults.
    /// </summary>
    private static PET_TOTALINFO? PetOf(TipSubject s) => s.Own is { Id: not 0 } own
        ? GameFlow.I?.Net?.Game.Pets.Owned.GetValueOrDefault(own.Id) ?? s.Items?.SeenPet(own.Id)
        : null;

    /// <summary>
    /// The buff numbers are positions in the buff table. A number of 0 or less, one past the end,
    /// or a buff without text adds no line.
    /// </summary>
    private static void Gifts(TipLines lines, int bagPages, int[] buffRows)
    {
        lines.Add(M(1266, bagPages), TipColor.Quest);
        lines.Add(M(1267), TipColor.Quest);
        var table = Db.Get("PetBuffList")?.Rows ?? default;
        foreach (var number in buffRows)
            if (number > 0 && number < table.Count && BuffText(table[number]) is { Length: > 0 } text)
                lines.Add(M(1268, text), TipColor.Quest);
    }

    /// <summary>
    /// Column 4 switches the buff off when it is 0, even for kinds 2 and 4, whose text prints
    /// column 3.
    /// </summary>
    private static string BuffText(TableRow buff) => buff.Int(4) == 0 ? "" : buff.Int(2) switch
    {
        1 => M(1270, buff.Int(4)),
        2 => M(1271, buff.Int(3)),
        3 => M(1286, buff.Int(4)),
        4 => M(1305, buff.Int(3)),
        5 => M(1350),
        6 => M(1388, buff.Int(4)),
        7 => M(1389),
        8 => M(1476),
        9 => M(1477),
        _ => "",
    };

    /// <summary>Rows of the table of pet buffs.</summary>
    private static int[]? CatalogueBuffs(int itemIdx) => itemIdx switch
    {
        55889 or 55896 => [46, 13, 1],
        55890 or 55897 => [46, 13, 10],
        55891 or 55895 or 55898 => [46, 13, 25],
        55892 or 55893 or 55899 or 55900 => [46, 13, 4],
        55894 => [46, 13, 28],
        55901 => [3, 7],
        55902 => [10, 7],
        55903 => [7, 3, 16],
        55904 => [7, 22, 19],
        55905 => [16, 25, 28],
        55906 => [31],
        55907 => [7, 10, 22],
        >= 55919 and <= 55921 => [3, 4, 8],
        _ => null,
    };
}
