using System.Text;

namespace VQ.Data;

/// <summary>
/// One data table: rows of text cells, shared by every reader and never changed once it is stored.
/// The file's own bytes are the only copy of the texts. A cell is the place where its text begins, and becomes a
/// string when someone asks, so that a table of a million cells costs little more than its file.
/// </summary>
public sealed class Table
{
    private const int LongestNumber = 48;

    private readonly int[] cells; // first byte of each cell's text, after the opening quote
    private readonly int[] rows; // index of each row's first cell; one more entry at the end holds the number of cells
    private readonly byte[] text;

    internal Table(string name, byte[] text, int[] cells, int[] rows)
    {
        Name = name;
        this.text = text;
        this.cells = cells;
        this.rows = rows;
    }

    /// <summary>The name as it was asked for, in its own case.</summary>
    public string Name { get; }

    public TableRows Rows => new(this, rows.Length - 1);

    /// <summary>The cell's text; empty when the row has fewer cells.</summary>
    public string Cell(int row, int col)
    {
        if (!Has(row, col)) return "";
        var raw = Raw(row, col, out var escaped);
        return escaped ? TableText.Unescape(raw) : Encoding.UTF8.GetString(raw);
    }

    /// <summary>A decimal whole number; 0 for everything else, fractions included.</summary>
    public int Int(int row, int col) => CellNumber.Int(Chars(row, col, stackalloc char[LongestNumber]));

    /// <summary>A number without its fraction; 0 when it is none.</summary>
    public int TruncatedInt(int row, int col) => CellNumber.TruncatedInt(Chars(row, col, stackalloc char[LongestNumber]));

    /// <summary>A number without its fraction, in 64 bits; 0 when it is none.</summary>
    public long Long(int row, int col) => CellNumber.Long(Chars(row, col, stackalloc char[LongestNumber]));

    public float Float(int row, int col) => CellNumber.Float(Chars(row, col, stackalloc char[LongestNumber]));

    internal int CellCount(int row) => rows[row + 1] - rows[row];

    /// <summary>A copy of this table, followed by those rows of another table that <paramref name="take"/> accepts.</summary>
    internal Table With(Table other, Predicate<TableRow> take)
    {
        var allCells = new List<int>(cells);
        var allRows = new List<int>(rows);
        for (var row = 0; row < other.Rows.Count; row++)
        {
            if (!take(other.Rows[row])) continue;
            for (var cell = other.rows[row]; cell < other.rows[row + 1]; cell++) allCells.Add(text.Length + other.cells[cell]);
            allRows.Add(allCells.Count);
        }
        return new Table(Name, [.. text, .. other.text], [.. allCells], [.. allRows]);
    }

    private bool Has(int row, int col) => (uint)col < (uint)CellCount(row);

    private ReadOnlySpan<byte> Raw(int row, int col, out bool escaped)
    {
        var start = cells[rows[row] + col];
        return text.AsSpan(start, TableText.EndOfCell(text, start, out escaped) - start);
    }

    // Numbers are read without making a string of them.
    private ReadOnlySpan<char> Chars(int row, int col, Span<char> buffer)
    {
        if (!Has(row, col)) return default;
        var raw = Raw(row, col, out var escaped);
        return escaped || raw.Length > buffer.Length ? Cell(row, col) : buffer[..Encoding.UTF8.GetChars(raw, buffer)];
    }
}
