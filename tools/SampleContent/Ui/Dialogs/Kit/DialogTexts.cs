using SkiaSharp;
using VQ.UiKit;

namespace VQ.SampleContent;

/// <summary>Texts of a dialog: those that never change, and places for those that the client fills in.</summary>
internal static class DialogTexts
{
    /// <summary>Height of one line of text.</summary>
    public const int TextLine = 18;

    /// <summary>For labels and hints, which matter less than what stands beside them.</summary>
    public static readonly SKColor Quiet = Palette.Parchment.Mix(Palette.Mist, 0.55f);

    // The client draws a fixed text into a box at least this wide, and every text this much below its place.
    private const int NarrowestText = 200, Drop = 2;
    private const int Padding = 6;

    /// <summary>A line that never changes, in the middle of its box's height.</summary>
    public static DialogNode Text(this DialogPanel panel, Box box, string text, LegacyAlign align = LegacyAlign.Left, SKColor? color = null)
    {
        var wider = Math.Max(0, NarrowestText - box.W);
        if (align == LegacyAlign.Right) box = box with { X = box.X - wider, W = box.W + wider };
        if (align == LegacyAlign.Centre) box = box.Centre(box.W + wider, box.H);
        return Line(panel.Add("STATIC", "", box), box, 0, align, color ?? Palette.Parchment).Set("TEXT", panel.Keep(text));
    }

    /// <summary>The next row, with a label at its left.</summary>
    /// <returns>The rest of the row.</returns>
    public static Box Labelled(this DialogPanel panel, string label, int width = 76)
    {
        var (left, rest) = panel.Row().Cut(width);
        panel.Text(left, label, color: Quiet);
        return rest;
    }

    /// <summary>The next row as a quiet line in the middle.</summary>
    public static void Hint(this DialogPanel panel, string text) => panel.Text(panel.Row(TextLine), text, LegacyAlign.Centre, Quiet);

    /// <summary>The next row as the heading of a group: gold, over a line.</summary>
    public static void Heading(this DialogPanel panel, string text)
    {
        var row = panel.Row(20);
        panel.Paint(row, DialogArt.Underline);
        panel.Text(row with { H = TextLine }, text, color: Palette.Gold);
    }

    /// <summary>A line that the client fills in, right on the ground.</summary>
    public static DialogNode Label(this DialogPanel panel, string id, Box box, LegacyAlign align = LegacyAlign.Left,
        SKColor? color = null) =>
        Line(panel.Add("STATIC", id, box), box, 0, align, color ?? Palette.Parchment);

    /// <summary>A number or a name that the client fills in, in a well.</summary>
    public static DialogNode Value(this DialogPanel panel, string id, Box box, LegacyAlign align = LegacyAlign.Right, SKColor? color = null)
    {
        var indent = align switch { LegacyAlign.Left => Padding, LegacyAlign.Right => -Padding, _ => 0 };
        return Line(panel.Add("STATIC", id, box), box, indent, align, color ?? Palette.Gold).Set("BASICIMAGE", panel.Well(box));
    }

    /// <summary>A page of text that wraps, at <see cref="TextLine"/> a line.</summary>
    /// <param name="text">Its words, when they aren't the client's.</param>
    /// <param name="well">Draws a sunken frame with padding around the text.</param>
    public static DialogNode Area(this DialogPanel panel, string id, Box box, string text = "", bool well = false)
    {
        var pad = well ? Padding : 0;
        var area = panel.Add("TEXTAREA", id, box).Set("TEXTRECT", pad, pad, box.W - pad, box.H - pad);
        area.Set("FGCOLOR", Rgb(Palette.Parchment));
        if (text != "") area.Set("TEXT", panel.Keep(text));
        return well ? area.Set("BASICIMAGE", panel.Well(box)) : area;
    }

    public static string Rgb(SKColor color) => $"{color.Red} {color.Green} {color.Blue}";

    private static DialogNode Line(DialogNode node, Box box, int indent, LegacyAlign align, SKColor color) =>
        node.Set("TEXTALIGN", (int)align).Set("TEXTXY", indent, (box.H - TextLine) / 2 - Drop).Set("FGCOLOR", Rgb(color)).Set("SHADOW", 1);
}
