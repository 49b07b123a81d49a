using SkiaSharp;

namespace VQ.SampleContent;

/// <summary>Which side of its place a text keeps to, with the documents' own numbers.</summary>
internal enum DialogText { Left, Right, Centred }

internal sealed partial class Dialog
{
    /// <summary>Height of most buttons and fields.</summary>
    public const int Line = 22;

    // Pictures hold more pixels than they are given on the PC's screen, and are shown at half their size.
    private const int Sharp = 2;
    private const string Shrunk = "0.5 0.5";
    private const int Bar = 16;

    /// <summary>A dialog with a frame, a title and a close button, that Escape closes.</summary>
    public Dialog(string name, string title, int width, int height) : this(name, width, height)
    {
        Set(0, "AUTOCLOSE", "1");
        Set(0, "CAPTIONRECT", $"0 0 {width} 24");
        Picture(0, "window", width, height, (canvas, area) =>
        {
            Surfaces.Window(canvas, area, Sharp);
            KitPieces.TitleBand(canvas, new SKRect(24 * Sharp, 5 * Sharp, area.Right - 24 * Sharp, 27 * Sharp), 1.4f);
        });
        Text(12, 6, width - 24, title, DialogText.Centred, "244 206 104");
        var close = Add("BTN", "CMI_CLOSEBTN", SKRectI.Create(width - 26, 7, 18, 18));
        States(close, "close", 18, 18, (canvas, area, lacquer, _) => KitPieces.Close(canvas, area, Sharp, lacquer));
    }

    /// <summary>A text that never changes.</summary>
    public int Text(int x, int y, int w, string text, DialogText side = DialogText.Left, string color = "240 236 224") =>
        Add("STATIC", "", SKRectI.Create(x, y, w, 18), 0, ("TEXT", $"{Keep(text)}"), ("TEXTALIGN", $"{(int)side}"), ("FGCOLOR", color), ("SHADOW", "1"));

    /// <summary>A place for a text that the client fills in.</summary>
    public int Value(string id, int x, int y, int w, DialogText side = DialogText.Right, string color = "244 206 104")
    {
        var node = Add("STATIC", id, SKRectI.Create(x, y, w, Line), 0, ("TEXTALIGN", $"{(int)side}"), ("TEXTXY", side == DialogText.Right ? "-6 1" : "6 1"), ("FGCOLOR", color));
        return Picture(node, "field", w, Line, (canvas, area) => Surfaces.Well(canvas, area, Sharp));
    }

    /// <summary>A part of the dialog with a frame of its own.</summary>
    public int Pane(int x, int y, int w, int h) =>
        Picture(Add("STATIC", "", SKRectI.Create(x, y, w, h)), "pane", w, h, (canvas, area) => Surfaces.Pane(canvas, area, Sharp));

    /// <param name="tip">Shown while the pointer rests on it.</param>
    public int Button(string id, int x, int y, int w, string text, string tip = "", bool jade = false)
    {
        var node = Add("BTN", id, SKRectI.Create(x, y, w, Line), 0, ("BTNTEXT", $"{Keep(text)} 240 236 224 255 241 190"), ("TEXTALIGN", "2"), ("TEXTXY", "0 5"));
        if (tip != "") Set(node, "TOOLTIPMSG", $"{Keep(tip)}");
        var rest = jade ? Lacquer.Jade : Lacquer.Night;
        return States(node, jade ? "jade" : "button", w, Line, (canvas, area, lacquer, pressed) => (lacquer == Lacquer.Night ? rest : lacquer).Plate(canvas, area, Sharp, 0.2f, 0.2f, pressed));
    }

    public int Edit(string id, int x, int y, int w, int h = Line) =>
        Picture(Add("EDITBOX", id, SKRectI.Create(x, y, w, h)), "field", w, h, (canvas, area) => Surfaces.Well(canvas, area, Sharp));

    public int Check(string id, int x, int y)
    {
        const int side = 18; // the client shows these two at their full size
        return Add("CHECKBOX", id, SKRectI.Create(x, y, side, side), 0,
            ("CHECKBOXIMAGE", pictures.Add("check box", side, side, (canvas, area) => KitPieces.Check(canvas, area, 0.7f, on: false))),
            ("CHECKIMAGE", pictures.Add("check", side, side, (canvas, area) => KitPieces.Check(canvas, area, 0.7f, on: true))));
    }

    /// <summary>A list of lines, with a scroll bar at its right.</summary>
    public int List(string id, int x, int y, int w, int h)
    {
        Picture(Add("STATIC", "", SKRectI.Create(x, y, w, h)), "well", w, h, (canvas, area) => Surfaces.Well(canvas, area, Sharp));
        var list = Add("LISTBOX", id, SKRectI.Create(x, y, w, h), 0, ("TEXTRECT", $"4 4 {w - Bar} {h - 4}"));
        Set(list, "LISTOVERIMAGE", pictures.Add("row", 64, 16, (canvas, area) =>
        {
            using var light = Drawing.Gradient(area.Location, new(area.Right, 0), Palette.Jade.Fade(0.5f), Palette.Jade.Fade(0.12f));
            canvas.DrawRect(area, light);
        }));
        foreach (var (up, top) in new[] { (true, 0), (false, h - Bar) })
            States(Add("BTN", $"{id}_{(up ? "UP" : "DOWN")}", SKRectI.Create(w - Bar, top, Bar, Bar), list), up ? "up" : "down", Bar, Bar, (canvas, area, lacquer, pressed) => Arrow(canvas, area, lacquer, pressed, up));
        var rail = Add("GUAGEBAR", $"{id}_BAR", SKRectI.Create(w - Bar, Bar, Bar, h - 2 * Bar), list);
        Picture(rail, "rail", Bar, h - 2 * Bar, (canvas, area) => KitPieces.Groove(canvas, SKRect.Inflate(area, -2 * Sharp, 0), Sharp));
        Picture(Add("BTN", $"{id}_THUMB", SKRectI.Create(0, 0, Bar, Bar), rail), "thumb", Bar, Bar, (canvas, area) => KitPieces.Knob(canvas, SKRect.Inflate(area, -Sharp, -Sharp), Sharp));
        return list;
    }

    /// <summary>Rows of cells for items or skills.</summary>
    public int Cells(string id, int x, int y, int columns, int rows, int cell = 40, int gap = 4)
    {
        var (w, h) = (columns * (cell + gap) + gap, rows * (cell + gap) + gap);
        var node = Add("ICONGRID", id, SKRectI.Create(x, y, w, h), 0, ("INITGRID", $"0 0 {cell} {cell} {gap} {gap}"), ("COLS", $"{columns}"), ("ROWS", $"{rows}"));
        return Picture(node, $"cells {columns} {rows}", w, h, (canvas, _) =>
        {
            for (var i = 0; i < columns * rows; i++)
                Surfaces.Cell(canvas, SKRect.Create(Sharp * (gap + i % columns * (cell + gap)), Sharp * (gap + i / columns * (cell + gap)), Sharp * cell, Sharp * cell), Sharp);
        });
    }

    /// <summary>Gives the dialog a ground that the client asks for by its place on the artist's sheet.</summary>
    public void Ground(string picture, SKRectI source, Action<SKCanvas, SKRect> draw) =>
        Set(0, "BASICIMAGE", pictures.Add(picture, source.Width, source.Height, draw, source));

    /// <summary>Gives a control its picture, in the control's own size.</summary>
    public int Picture(int node, string picture, int w, int h, Action<SKCanvas, SKRect> draw)
    {
        Set(node, "BASICIMAGE", pictures.Add(picture, Sharp * w, Sharp * h, draw));
        Set(node, "SCALE", Shrunk);
        return node;
    }

    // At rest, under the pointer, and pressed.
    private int States(int node, string picture, int w, int h, Action<SKCanvas, SKRect, Lacquer, bool> draw)
    {
        foreach (var (key, lacquer, pressed) in new[] { ("BASICIMAGE", Lacquer.Night, false), ("OVERIMAGE", Lacquer.Bronze, false), ("PRESSIMAGE", Lacquer.Night, true) })
            Set(node, key, pictures.Add(picture + key, Sharp * w, Sharp * h, (canvas, area) => draw(canvas, area, lacquer, pressed)));
        return node;
    }

    private static void Arrow(SKCanvas canvas, SKRect area, Lacquer lacquer, bool pressed, bool up)
    {
        lacquer.Plate(canvas, area, 0.8f * Sharp, 0.2f, 0.2f, pressed);
        var (reach, tip) = (area.Width * 0.2f, up ? -1 : 1);
        using var arrow = new SKPathBuilder();
        arrow.MoveTo(area.MidX - reach, area.MidY - tip * reach * 0.6f);
        arrow.LineTo(area.MidX, area.MidY + tip * reach * 0.6f);
        arrow.LineTo(area.MidX + reach, area.MidY - tip * reach * 0.6f);
        using var path = arrow.Detach();
        using var gold = Drawing.Pen(Palette.Gold, area.Width * 0.09f);
        canvas.DrawPath(path, gold);
    }
}
