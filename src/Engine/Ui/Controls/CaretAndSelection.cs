/*
 * Turns a text field's caret and selection into plain quads, in the coordinates of its label. Show
 * works out the rectangles from the label's characters and lines, and Build only draws what was
 * stored. After the label's layout changes, Show must therefore run again.
 */
using System.Numerics;

namespace VQ.Engine;

/// <summary>Draws the caret and the selection of a text field over its label.</summary>
internal sealed class CaretAndSelection : Graphic
{
    private readonly List<Rect> selection = [];
    private Rect? caret;

    public Color CaretColor { get; set; } = Color.White;

    public Color SelectionColor { get; set; } = Color.Hex(0xA8CEFF, 0.4f);

    /// <param name="caretWidth">0 hides the caret.</param>
    public void Show(Label label, int caretAt, int from, int to, float caretWidth)
    {
        selection.Clear();
        var characters = label.Characters;
        foreach (var line in label.Lines)
        {
            var (first, last) = (Math.Max(from, line.First), Math.Min(to, line.End));
            if (first < last && last < characters.Length)
                selection.Add(Rect.FromEdges(characters[first].X, line.Top - line.Height,
                    characters[last - 1].X + characters[last - 1].Advance, line.Top));
        }
        caret = null;
        if (caretWidth > 0 && caretAt < characters.Length)
        {
            var place = characters[caretAt];
            // The first line's height serves carets on all lines; without lines, the font size
            // does.
            var height = label.Lines.Length > 0 ? label.Lines[0].Height : label.Size;
            caret = new Rect(place.X - caretWidth / 2, place.Top - height, caretWidth, height);
        }
        MarkDirty();
    }

    public void Hide()
    {
        selection.Clear();
        caret = null;
        MarkDirty();
    }

    protected override void Build(UiMesh mesh)
    {
        // Selection first, so that the caret lies over it.
        foreach (var part in selection) mesh.AddQuad(part, default, SelectionColor.Packed);
        if (caret is { } line) mesh.AddQuad(line, default, CaretColor.Packed);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        TakesHits = false;
        Rt.Set(Vector2.Zero, Vector2.One, new Vector2(0.5f), Vector2.Zero, Vector2.Zero);
    }
}
