using System.Globalization;

namespace VQ.SampleContent;

/// <summary>
/// One row of a table on its way into the file. Tables know their cells by number alone: code that writes a wide one
/// gives each number its meaning once, beside a record that names it.
/// </summary>
/// <param name="width">Number of cells; those that are not set hold "0".</param>
internal sealed class Row(int width)
{
    public string[] Cells { get; } = [.. Enumerable.Repeat("0", width)];

    public object this[int cell]
    {
        set => Cells[cell] = Convert.ToString(value, CultureInfo.InvariantCulture)!;
    }

    /// <summary>A row of a narrow table, cell by cell.</summary>
    public static Row Of(params ReadOnlySpan<object> cells)
    {
        var row = new Row(cells.Length);
        for (var i = 0; i < cells.Length; i++) row[i] = cells[i];
        return row;
    }

    /// <summary>Sets neighbouring cells.</summary>
    public Row Put<T>(int first, params ReadOnlySpan<T> values) where T : notnull
    {
        foreach (var value in values) this[first++] = value;
        return this;
    }
}
