using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;

namespace VQ.SampleContent;

/// <summary>Writes tables as the client reads them: a plain scan for quoted cells behind one exact opening.</summary>
internal static class TableFile
{
    private static readonly JavaScriptEncoder readable = JavaScriptEncoder.UnsafeRelaxedJsonEscaping;

    public static byte[] Write(IEnumerable<Row> rows)
    {
        var text = new StringBuilder("{\"data\":[");
        foreach (var row in rows)
        {
            text.Append(text[^1] == '[' ? "\n[" : ",\n[");
            text.AppendJoin(',', row.Cells.Select(cell => $"\"{JsonEncodedText.Encode(cell, readable)}\""));
            text.Append(']');
        }
        return Encoding.UTF8.GetBytes(text.Append("]}\n").ToString());
    }
}
