/*
 * Turns a titan's values into display text and writes them into a window's controls. One Of takes
 * the live stats of a titan, the other reads the grade table for a paper whose titan is only
 * promised. Both yield the same record, so Draw needn't know the source. Ids lists the controls
 * that Draw fills, for a window to leave out of its static ones.
 */
using System.Globalization;
using VQ.Net;
using static VQ.UiKit.LegacyKit;

namespace VQ.Game.Legacy;

/// <summary>A titan's values, as the inventory and the mix show them. Their controls differ by a prefix.</summary>
internal sealed record TitanFigures(
    int Grade, string Melee, string Ranged, string Magic, string Critical, string Distance, string Defense, string Life, float[] Resist)
{
    private const int GradeTitle = 1500;

    /// <summary>
    /// The order must match the list in Draw, which pairs the two by position.
    /// </summary>
    private static readonly string[] values =
        ["CHARATTACK", "LONGATTACK", "MAGICATTACK", "CRITICAL", "DISTANCE", "CHARDEFENSE", "CHARLIFE"];
    /// <summary>
    /// In the order of the Resist array, whose first entry belongs to the first name here.
    /// </summary>
    private static readonly string[] elements = ["HWA", "SU", "MOK", "KUM", "TO"];

    public static TitanFigures Of(int grade, TitanWorkshop.Stats s) => new(
        grade, $"{s.MeleeMin} ~ {s.MeleeMax}", $"{s.RangeMin} ~ {s.RangeMax}", Fixed(s.Attack[0], "0.00"), $"{s.Critical}",
        $"{(int)s.AttackRange}", $"{s.PhysicalDefense}", $"{s.MaxFuel}", s.Resist);

    /// <summary>What the table promises for a paper's titan.</summary>
    public static TitanFigures Of(ItemInfo paper)
    {
        // Each value is looked up by the paper's PlusMugongIdx and its grade, PlusValue; only the
        // column differs. The resistances lie in consecutive columns from TitanColumn.Resist on,
        // one for each element.
        return new(
            paper.PlusValue,
            $"{Cell(TitanColumn.MeleeMin)} ~ {Cell(TitanColumn.MeleeMax)}",
            $"{Cell(TitanColumn.RangeMin)} ~ {Cell(TitanColumn.RangeMax)}",
            Fixed(Number(TitanColumn.Magic), "0.0"),
            Cell(TitanColumn.Critical),
            Fixed(Number(TitanColumn.Distance), "0.00"),
            $"{Low(Number(TitanColumn.Defense))}",
            Cell(TitanColumn.Fuel),
            [.. Enumerable.Range(TitanColumn.Resist, elements.Length).Select(Number)]);

        string Cell(int column) => TitanGrades.GradeCell(paper.PlusMugongIdx, paper.PlusValue, column);
        float Number(int column) => TitanGrades.GradeF(paper.PlusMugongIdx, paper.PlusValue, column);
    }

    /// <summary>The controls that <see cref="Draw"/> fills.</summary>
    public static string[] Ids(string prefix, string gradeId) =>
        [gradeId, .. values.Select(id => prefix + id), .. elements.Select(element => $"{prefix}CHAR{element}")];

    public void Draw(LegacyLayout layout, Node win, string prefix, string gradeId)
    {
        Value(layout, win, gradeId, ItemDb.Msg(GradeTitle, Grade));
        foreach (var (id, text) in values.Zip([Melee, Ranged, Magic, Critical, Distance, Defense, Life]))
            Value(layout, win, prefix + id, text);
        // Zip stops at the shorter list, so a resistance array with fewer entries leaves the last
        // elements undrawn.
        foreach (var (element, resist) in elements.Zip(Resist))
        {
            var gauge = $"{prefix}DEFENCE_{element}";
            Value(layout, win, $"{prefix}CHAR{element}", $"{Low(resist)}");
            // The bar takes a fraction of 100 and uses the same whole number as the text: 37.8
            // shows as 37 and fills 0.37.
            LegacyGauge.Of(layout, win, gauge, gauge)?.Set(Low(resist) / 100f);
        }
    }

    /// <summary>
    /// The invariant culture keeps the decimal point the same whatever the system's language.
    /// </summary>
    private static string Fixed(float value, string format) => value.ToString(format, CultureInfo.InvariantCulture);

    /// <summary>
    /// Cuts off the fraction and keeps the low 16 bits: 12.9 gives 12, but -1 gives 65535 and 65537
    /// gives 1.
    /// </summary>
    private static ushort Low(float value) => unchecked((ushort)(int)value);
}
