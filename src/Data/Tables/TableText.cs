using System.Globalization;
using System.Text;

namespace VQ.Data;

/// <summary>
/// Reads the text of a table file in one pass: the rows behind "data", each a list of quoted cells. Everything else
/// of the file, and every value without quotes, is passed over.
/// </summary>
internal static class TableText
{
    private static ReadOnlySpan<byte> Head => "\"data\":["u8;

    /// <param name="fault">What the file lacks, for the log: the rows that it has are there all the same.</param>
    public static Table Parse(string name, byte[] text, out string? fault)
    {
        fault = null;
        var head = text.AsSpan().IndexOf(Head);
        if (head < 0)
        {
            fault = "it has no \"data\":[ (written without blanks), so it reads as an empty table";
            return new Table(name, [], [], [0]);
        }

        // A cell costs two quotes and a row a bracket, so nothing has to grow on the way, and a sound file's cells fill their list.
        var rest = text.AsSpan(head + Head.Length);
        var cells = new int[(rest.Count((byte)'"') + 1) / 2];
        var rows = new int[rest.Count((byte)']') + 1];
        int cell = 0, row = 0;
        bool inside = false, ended = false;
        for (var i = head + Head.Length; i < text.Length && !ended; i++)
        {
            switch (text[i])
            {
                case (byte)'"':
                    cells[cell++] = i + 1;
                    i = EndOfCell(text, i + 1, out var escaped);
                    if (escaped) Unescape(text.AsSpan(cells[cell - 1]..i)); // a broken escape shows here, not when a reader asks
                    break;
                case (byte)'[':
                    cell = rows[row];
                    inside = true;
                    break;
                case (byte)']' when inside:
                    rows[++row] = cell;
                    inside = false;
                    break;
                case (byte)']':
                    ended = true;
                    break;
            }
        }
        if (!ended) fault = $"it is cut off behind row {row}";
        Array.Resize(ref cells, rows[row]);
        Array.Resize(ref rows, row + 1);
        return new Table(name, text, cells, rows);
    }

    /// <summary>The place of the quote that ends the cell beginning at <paramref name="i"/>, or the text's end.</summary>
    public static int EndOfCell(byte[] text, int i, out bool escaped)
    {
        escaped = false;
        for (; i < text.Length; i++)
        {
            if (text[i] == '"') return i;
            if (text[i] != '\\') continue;
            escaped = true;
            i++;
        }
        return text.Length;
    }

    /// <summary>The text of a cell that has escapes; a format error when one is broken.</summary>
    public static string Unescape(ReadOnlySpan<byte> cell)
    {
        var raw = Encoding.UTF8.GetString(cell);
        var text = new StringBuilder(raw.Length);
        for (var i = 0; i < raw.Length; i++)
        {
            if (raw[i] != '\\')
            {
                text.Append(raw[i]);
                continue;
            }
            if (++i == raw.Length) throw new FormatException("the text ends inside an escape");
            if (raw[i] == 'u')
            {
                var digits = raw.AsSpan(i + 1, Math.Min(4, raw.Length - i - 1));
                if (digits.Length < 4
                    || !ushort.TryParse(digits, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var unit))
                    throw new FormatException($"\\u{digits} is not a character");
                text.Append((char)unit);
                i += 4;
            }
            else text.Append(raw[i] switch { 'n' => '\n', 'r' => '\r', 't' => '\t', var other => other });
        }
        return text.ToString();
    }
}
