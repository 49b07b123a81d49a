/*
 * Holds the layout of the sheet of faces and the order in which their frames are played. Draw
 * paints every face in its three frames, and Rows gives for each face the rectangles to show one
 * after another. Both ask Place for the cell, which keeps picture and rows in step. A face is
 * known by its index in Emoji.All, so a new order there changes both.
 */
using VQ.Engine;

namespace VQ.SampleContent;

/// <summary>Where the faces of the chat lie on their picture, "LegacyUi/Emoji1", and how they are played.</summary>
public static class EmojiSheet
{
    private const int Side = 64, Drawn = 3, FacesInARow = 7;

    // Six a second are shown. A face rests between two moves: nothing in a chat should flicker.
    private static readonly Dictionary<Move, int[]> frames = new()
    {
        [Move.Blink] = [0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 2],
        [Move.Bob] = [0, 0, 1, 1, 2, 2, 1, 1],
        [Move.Shake] = [0, 1, 0, 2, 0, 1, 0, 2, 0, 0, 0, 0, 0, 0],
        [Move.Flow] = [0, 0, 1, 1, 2, 2],
        [Move.Nod] = [0, 0, 0, 0, 0, 0, 1, 2, 2, 2, 1],
    };

    internal static IEnumerable<Row> Rows() => Emoji.All.Select((emoji, face) =>
    {
        // A move needs an entry in the table, or this lookup throws.
        var played = frames[emoji.Move];
        // Three fields lead, then four for each step: Bob with 8 steps takes 35. A frame that is
        // held repeats its rectangle.
        var row = new Row(3 + 4 * played.Length) { [0] = face, [1] = 1, [2] = played.Length };
        for (var i = 0; i < played.Length; i++)
        {
            var (left, top) = Place(face, played[i]);
            row.Put(3 + 4 * i, left, top, left + Side, top + Side);
        }
        return row;
    });

    /// <summary>
    /// The height counts full rows by integer division, so the faces should fill their rows of
    /// seven: 14 faces give 128.
    /// </summary>
    internal static Picture Draw() => Drawing.Draw(FacesInARow * Drawn * Side, Emoji.All.Length / FacesInARow * Side, canvas =>
    {
        for (var face = 0; face < Emoji.All.Length; face++)
            for (var frame = 0; frame < Drawn; frame++)
            {
                var (left, top) = Place(face, frame);
                canvas.Save();
                canvas.Translate(left, top);
                // Keeps a shifted face from spilling into the cells beside it.
                canvas.ClipRect(new(0, 0, Side, Side));
                canvas.Scale(Side / 64f);
                new EmojiFace(canvas, Emoji.All[face], frame).Draw();
                canvas.Restore();
            }
    });

    /// <summary>
    /// Face 8 in frame 2 lies in column 1 * 3 + 2 = 5 and row 1, so at 320, 64.
    /// </summary>
    private static (int Left, int Top) Place(int face, int frame) =>
        ((face % FacesInARow * Drawn + frame) * Side, face / FacesInARow * Side);
}
