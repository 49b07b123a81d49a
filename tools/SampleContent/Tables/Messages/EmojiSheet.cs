namespace VQ.SampleContent;

/// <summary>
/// Where the faces of the chat lie on their picture, "LegacyUi/Emoji1": two frames side by side for each, the next
/// face to the right of them.
/// </summary>
public static class EmojiSheet
{
    /// <summary>As many as players can write.</summary>
    public const int Faces = 70;
    public const int Frames = 2, FacesInARow = 7;
    /// <summary>Pixels of one frame.</summary>
    public const int Side = 48;

    internal static IEnumerable<Row> Rows() => Enumerable.Range(0, Faces).Select(face =>
    {
        var row = new Row(3 + 4 * Frames) { [0] = face, [1] = 1, [2] = Frames };
        for (var frame = 0; frame < Frames; frame++)
        {
            int left = (face % FacesInARow * Frames + frame) * Side, top = face / FacesInARow * Side;
            row.Put(3 + 4 * frame, left, top, left + Side, top + Side);
        }
        return row;
    });
}
