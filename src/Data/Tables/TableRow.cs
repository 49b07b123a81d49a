namespace VQ.Data;

/// <summary>The rows of a table, in the file's order.</summary>
public readonly struct TableRows(Table table, int count)
{
    public int Count => count;

    public TableRow this[int row] => (uint)row < (uint)count ? new(table, row) : throw new ArgumentOutOfRangeException(nameof(row));

    public Enumerator GetEnumerator() => new(table, count);

    public struct Enumerator(Table table, int count)
    {
        private int row = -1;

        public readonly TableRow Current => new(table, row);

        public bool MoveNext() => ++row < count;
    }
}

/// <summary>One row of a table. A cell after the row's last one is empty, and reads as 0.</summary>
public readonly struct TableRow(Table table, int row)
{
    /// <summary>Its number in the table, from 0.</summary>
    public int Index => row;

    public int Length => table.CellCount(row);

    public string this[int col] => table.Cell(row, col);

    public int Int(int col) => table.Int(row, col);

    public int TruncatedInt(int col) => table.TruncatedInt(row, col);

    public long Long(int col) => table.Long(row, col);

    public float Float(int col) => table.Float(row, col);

    /// <summary>The texts from a column to the row's end.</summary>
    public string[] Texts(int col)
    {
        var texts = new string[Math.Max(0, Length - col)];
        for (var i = 0; i < texts.Length; i++) texts[i] = this[col + i];
        return texts;
    }

    public float[] Floats(int col, int count)
    {
        var values = new float[count];
        for (var i = 0; i < count; i++) values[i] = Float(col + i);
        return values;
    }

    public int[] TruncatedInts(int col, int count)
    {
        var values = new int[count];
        for (var i = 0; i < count; i++) values[i] = TruncatedInt(col + i);
        return values;
    }
}
