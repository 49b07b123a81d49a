namespace VQ.Data;

public static class CellText
{
    /// <summary>A text as players read it: the tables write a blank as "^s".</summary>
    public static string DecodeSpaces(this string cell) => cell.Replace("^s", " ", StringComparison.Ordinal);
}
