namespace VQ.World;

/// <summary>The game's title in a font of 5 x 7 dots.</summary>
internal static class FireworkTitle
{
    private const string Title = "Vorquel Dorez";
    private const int Advance = 6;                      // columns from letter to letter
    private const float Column = 0.28f, Row = 0.34f;    // metres

    // Rows from the top. Small letters stand on the sixth, which leaves the last to the tail of the q.
    private static readonly Dictionary<char, string> glyphs = new()
    {
        ['V'] = "10001/10001/10001/01010/01010/00100/00000",
        ['D'] = "11110/10001/10001/10001/10001/11110/00000",
        ['e'] = "00000/01110/10001/11111/10000/01110/00000",
        ['l'] = "01100/00100/00100/00100/00100/01110/00000",
        ['o'] = "00000/01110/10001/10001/10001/01110/00000",
        ['q'] = "00000/01111/10001/10001/01111/00001/00001",
        ['r'] = "00000/10110/11001/10000/10000/10000/00000",
        ['u'] = "00000/10001/10001/10001/10011/01101/00000",
        ['z'] = "00000/11111/00010/00100/01000/11111/00000",
    };

    /// <summary>Metres to the right of and above the title's middle.</summary>
    public static Vector2[] Dots()
    {
        var middle = (Advance * Title.Length - 2) / 2f;
        var dots = new List<Vector2>();
        foreach (var (place, letter) in Title.Index())
            foreach (var (row, marks) in glyphs.GetValueOrDefault(letter, "").Split('/').Index())
                for (var column = 0; column < marks.Length; column++)
                    if (marks[column] == '1') dots.Add(new Vector2((column + Advance * place - middle) * Column, (3 - row) * Row));
        return [.. dots];
    }
}
