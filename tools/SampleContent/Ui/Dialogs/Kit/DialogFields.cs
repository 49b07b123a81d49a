using SkiaSharp;

namespace VQ.SampleContent;

/// <summary>Controls that take or show an amount or a choice: edit boxes, spinners, combo boxes, sliders and gauges.</summary>
internal static class DialogFields
{
    private const int SpinWidth = 12, ComboRow = 20, Knob = 14;

    // A gauge's piece is stretched from this height, and from a width of 1.
    private const int PieceHeight = 10;

    /// <summary>The picture of a well in a box's size.</summary>
    public static string Well(this DialogPanel panel, Box box) => panel.Pictures.Add("well", box.W, box.H, DialogArt.Well);

    /// <summary>A field that the player writes in; one that is higher than a line has room for several.</summary>
    public static DialogNode Edit(this DialogPanel panel, string id, Box box) =>
        panel.Add("EDITBOX", id, box).Set("BASICIMAGE", panel.Well(box)).Set("TEXTRECT", 6, 3, box.W - 2, box.H - 3);

    /// <summary>A number with two buttons at its right: id + "UP" and id + "DOWN".</summary>
    public static DialogNode Spinner(this DialogPanel panel, string id, Box box, int min = 0, int max = 99, int unit = 1)
    {
        // Some windows leave out the control's own picture.
        panel.Paint(box, DialogArt.Well);
        var spinner = panel.Add("SPIN", id, box).Set("BASICIMAGE", panel.Well(box)).Set("SPINMINMAX", min, max).Set("SPINUNIT", unit);
        var halves = new Box(box.W - SpinWidth, 0, SpinWidth, box.H).Rows(2, gap: 0);
        panel.Arrow(id + "UP", halves[0], Pointing.Up, parent: spinner);
        panel.Arrow(id + "DOWN", halves[1], Pointing.Down, parent: spinner);
        return spinner;
    }

    /// <summary>A drop-down list with a button at its right.</summary>
    /// <param name="button">The button's id; null is id + "BTN".</param>
    public static DialogNode Combo(this DialogPanel panel, string id, Box box, string[] entries, int chosen = 0, string? button = null)
    {
        var row = panel.Pictures.Add("combo row", box.W, ComboRow, DialogArt.ComboRow);
        var combo = panel.Add("COMBOBOX", id, box)
            .Set("BASICIMAGE", panel.Well(box))
            .Set("COMBOTEXTCOLOR", DialogTexts.Rgb(Palette.Parchment))
            .Set("SELECTCOMBOINDEX", chosen)
            // Read as a picture for each entry by some windows, as first, middle and last row by others.
            .Set("INITCOMBOLIST", [.. Enumerable.Repeat(row, Math.Max(3, entries.Length))]);
        foreach (var entry in entries) combo.Append("ADDSTRING", panel.Keep(entry));
        panel.Arrow(button ?? id + "BTN", new Box(box.W - box.H, 0, box.H, box.H).Inset(2), Pointing.Down, "PUSHUPBTN", combo);
        return combo;
    }

    /// <summary>A knob that the player drags along a groove.</summary>
    public static DialogNode Slider(this DialogPanel panel, string id, Box box, int min = 0, int max = 100)
    {
        box = box.Centre(box.W, Knob);
        panel.Paint(box, (canvas, area) => KitPieces.Groove(canvas, SKRect.Inflate(area, 0, -3), 1));
        var slider = panel.Add("GUAGEBAR", id, box).Set("INITGUAGEBAR", box.W, 0).Set("GUAGEMINVALUE", min).Set("GUAGEMAXVALUE", max);
        panel.Add("BTN", id + "_KNOB", new(0, 0, Knob, Knob), slider)
            .Set("BASICIMAGE", panel.Pictures.Add("knob", Knob, Knob, DialogArt.Knob));
        return slider;
    }

    /// <summary>A bar that the client fills from the left. The box is the filling's; its rim lies two pixels around it.</summary>
    /// <param name="optional">Some of the dialog's windows leave the bar out: its rim belongs to the control, not to the ground.</param>
    public static DialogNode Gauge(
        this DialogPanel panel, string id, Box box, SKColor color, string kind = "GUAGENE", bool optional = false)
    {
        var gauge = panel.Add(kind, id, box);
        if (optional) gauge.Set("BASICIMAGE", panel.Pictures.Add("track", box.W, box.H, DialogArt.Track));
        else panel.Paint(box.Inset(-2), DialogArt.Track);
        return gauge
            .Set("GUAGEPIECEIMAGE", panel.Pictures.Add($"piece {color}", 1, PieceHeight,
                (canvas, area) => DialogArt.Filling(canvas, area, color)))
            .Set("GUAGEWIDTH", box.W)
            .Set("GUAGEPIECEHEIGHTSCALE", box.H / (float)PieceHeight);
    }
}
