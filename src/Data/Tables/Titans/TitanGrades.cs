using VQ.Net;

namespace VQ.Data;

/// <summary>The table of titans: a row for each kind, and in it a block of <see cref="TitanColumn"/>s for each grade.</summary>
public static class TitanGrades
{
    public const string Table = "TitanList";
    public const int Highest = 3;

    private const int FirstBlock = 4, BlockCells = 24;
    private const int UsualRecallMs = 7000;

    public static int CellOf(int grade, int column) => FirstBlock + (grade - 1) * BlockCells + column;

    /// <summary>Null without the table, and for a kind or a grade that doesn't exist.</summary>
    public static TableRow? Row(int kind, int grade)
    {
        if (grade is < 1 or > Highest) return null;
        foreach (var row in Db.Rows(Table))
            if (row.Index > 0 && row.Int(0) == kind) return row; // the first row names the columns
        return null;
    }

    public static string GradeCell(int kind, int grade, int column) => Row(kind, grade)?[CellOf(grade, column)] ?? "";

    public static float GradeF(int kind, int grade, int column) => Row(kind, grade)?.Float(CellOf(grade, column)) ?? 0;

    public static int TitanGradeValue(TITAN_TOTALINFO titan, int column) =>
        Row(titan.TitanKind, titan.TitanGrade)?.Int(CellOf(titan.TitanGrade, column))
        ?? (column == TitanColumn.RecallMs ? UsualRecallMs : 0);
}
