namespace VQ.SampleContent;

/// <summary>
/// What controls stand on: a dialog, or one of its sheets. Its cursor hands out rows from top to bottom. The controls
/// themselves are in <see cref="DialogTexts"/>, <see cref="DialogButtons"/>, <see cref="DialogFields"/>,
/// <see cref="DialogLists"/> and <see cref="DialogCells"/>.
/// </summary>
internal class DialogPanel(DialogDocument document, DialogNode node, Box inside)
{
    /// <summary>Height of most buttons and fields.</summary>
    public const int Line = 22;

    public DialogNode Node => node;

    public DialogPictures Pictures => document.Pictures;

    /// <summary>The top of the next row.</summary>
    public int Y { get; set; } = inside.Y;

    /// <summary>The next row, from margin to margin.</summary>
    public Box Row(int height = Line)
    {
        var row = inside with { Y = Y, H = height };
        Y += height + Box.Gap;
        return row;
    }

    /// <summary>One more gap, between groups of rows.</summary>
    public void Space() => Y += Box.Gap;

    /// <inheritdoc cref="DialogDocument.Keep"/>
    public int Keep(string text, int id = 0) => document.Keep(text, id);

    /// <summary>A control of any kind, without a look.</summary>
    /// <param name="parent">The control that its place counts from; null is this panel.</param>
    public DialogNode Add(string kind, string id, Box box, DialogNode? parent = null) => document.Add(kind, id, box, parent ?? node);

    /// <summary>A control that shows a picture.</summary>
    public DialogNode Picture(string id, Box box, DialogDrawing draw, string kind = "STATIC")
    {
        var control = Add(kind, id, box);
        return control.Set("BASICIMAGE", Pictures.Add($"control {control.Index}", box.W, box.H, draw));
    }

    /// <summary>Decoration behind the controls.</summary>
    public virtual void Paint(Box box, DialogDrawing draw) => Picture("", box, draw);

    /// <summary>A part with a frame.</summary>
    /// <returns>The room inside it.</returns>
    public Box Pane(Box box)
    {
        Paint(box, DialogArt.Pane);
        return box.Inset(Box.Gap);
    }

    /// <summary>A thin line across the panel, in a separate row.</summary>
    public void Rule() => Paint(Row(5), DialogArt.Rule);

    /// <summary>A part of this panel with its own cursor. Its decoration is made of controls.</summary>
    public DialogPanel Column(Box box) => new(document, node, box);

    /// <summary>A page that the client shows instead of others in the same place. Its controls count from its own corner.</summary>
    public DialogPanel Sheet(string id, Box box, string kind = "DLG") => new(document, Add(kind, id, box), box with { X = 0, Y = 0 });
}
