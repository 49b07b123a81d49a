/*
 * Builds two text panels for the training ground, its panel with time and progress, and the panel
 * of the survival arena. The text panels come from one method, `Texts`, with different ids and
 * colours. `Survival` also puts ten digits on its sheet through `AddDigits`; these belong to no
 * control of the dialog, but are pictures under fixed names. `DrawDigit` paints them from stroke
 * paths written in the SVG path syntax.
 */
using SkiaSharp;
using VQ.UiKit;

namespace VQ.SampleContent;

/// <summary>The panels of the training ground, of event maps and of the survival arena, with the big digits of every countdown.</summary>
internal sealed class GroundDialogs : DialogFamily
{
    private const int TextWidth = 300, PanelWidth = 156, Digit = 32, DigitsInRow = 4;

    // The strokes leave a quarter of their cell free on each side. Without this, two digits would look like two numbers.
    private const float Widening = 1.45f;

    // Strokes of a brush, in a square of 32.
    private static readonly string[] digits =
    [
        "M16 5 C7 5 7 27 16 27 C25 27 25 5 16 5",
        "M11 10 L17 5 L17 27",
        "M9.5 11 C10 3 23 3 22 12 C21 17 12 21 9.5 26.5 L23 26.5",
        "M10 8 C15 2 24 6 20.5 12 C19.5 14 17 15 14.5 15 C26 15 24 28 15 27 C12.5 27 10.5 26 9.5 24",
        "M19.5 27 L19.5 5 L8.5 20.5 L24 20.5",
        "M22 5.5 L12 5.5 L10.5 15 C24 10 27 27 15 27 C12.5 27 10.5 26 9.5 24",
        "M20.5 5 C12 6 9.5 14 9.5 20 C9.5 29 22.5 29 22.5 20.5 C22.5 13 12 13 9.8 19",
        "M9 5.5 L23 5.5 C18 12 15 19 14 27",
        "M16 15 C7 13 9 5 16 5 C23 5 25 13 16 15 C6 17 8 27 16 27 C24 27 26 17 16 15",
        "M11.5 27 C20 26 22.5 18 22.5 12 C22.5 3 9.5 3 9.5 11.5 C9.5 19 20 19 22.2 13",
    ];

    protected override IEnumerable<Dialog> Dialogs() =>
    [
        Texts("MPMission", "บททดสอบ", "MP_MMISSION", "MP_MCAUTION", DialogTexts.Quiet),
        Texts("MPNotice", "ข้อควรระวัง", "MP_NCAUTION", "MP_NREDCAUTION", Palette.Cinnabar.Lighter(0.45f)),
        Gauge(),
        Survival(),
    ];

    /// <summary>
    /// The main text stands in a well, and the caution below it has its own colour, written as the
    /// property FGCOLOR.
    /// </summary>
    private static Dialog Texts(string name, string title, string main, string caution, SKColor cautionColor)
    {
        var dialog = Dialog.Titled(name, title, MenuSymbol.Shape.Sword, TextWidth);
        dialog.Area(main, dialog.Row(2 * DialogTexts.TextLine + 14), well: true);
        dialog.Area(caution, dialog.Row(2 * DialogTexts.TextLine + 2)).Set("FGCOLOR", DialogTexts.Rgb(cautionColor));
        return dialog;
    }

    // The client writes the time in pure blue or red, which only a light ground shows well.
    private static Dialog Gauge()
    {
        var dialog = Dialog.Plain("MPGuage", PanelWidth);
        // 1024 is the width of the screen, so this panel touches its right edge: 1024 - 156 = 868.
        // The survival panel stays twelve pixels away from it.
        dialog.At = (1024 - PanelWidth, 12);
        dialog.Label("MP_TITLE", dialog.Row(DialogTexts.TextLine), color: Palette.Gold).Set("TEXT", dialog.Keep("บททดสอบ"));
        var (time, percent) = dialog.Row().Cut(58);
        dialog.Paint(time, (canvas, area) =>
        {
            using var paper = new SKPaint { Color = Palette.Parchment.Darker(0.08f), IsAntialias = true };
            canvas.DrawRoundRect(area, 3, 3, paper);
        });
        dialog.Label("MP_GTIME", time, LegacyAlign.Centre, Palette.Night);
        dialog.Label("MP_GEXPERCENT", percent, LegacyAlign.Right);
        dialog.Gauge("MP_GEXPGUAGE", dialog.Row(10).Inset(1), Palette.Jade, optional: true);
        return dialog;
    }

    private static Dialog Survival()
    {
        var dialog = Dialog.Plain("SurvivalDlg", PanelWidth);
        dialog.At = (1024 - PanelWidth - 12, 12);
        dialog.Value("SVV_ALIVECOUNTER", dialog.Labelled("ผู้รอดชีวิต", 80), LegacyAlign.Centre);
        dialog.Text(dialog.Row(DialogTexts.TextLine), "ผู้ชนะ", color: DialogTexts.Quiet);
        dialog.Value("SVV_WINNERNAME", dialog.Row(), LegacyAlign.Centre);
        AddDigits(dialog);
        return dialog;
    }

    /// <summary>
    /// Adds the digits 0 to 9 to the dialog's sheet. The index in `digits` is the digit itself, so
    /// the order of the strokes must not change.
    /// </summary>
    public static void AddDigits(Dialog dialog)
    {
        foreach (var (i, stroke) in digits.Index())
        {
            // Four digits stand in a row. The digit 7 has x = 3 * 32 = 96 and y = 1 * 32 = 32, so
            // its name is "( 18 96 32 128 64 )", the form in which properties name a picture.
            int x = i % DigitsInRow * Digit, y = i / DigitsInRow * Digit;
            dialog.Pictures.Add($"( 18 {x} {y} {x + Digit} {y + Digit} )", (canvas, _) => DrawDigit(canvas, stroke));
        }
    }

    private static void DrawDigit(SKCanvas canvas, string stroke)
    {
        using var way = SKPath.ParseSvgPathData(stroke);
        // Widens around the middle of the cell, x = 16, and leaves the height as it is: a point at
        // x = 9 moves to 16 - 7 * 1.45 = 5.85.
        way.Transform(SKMatrix.CreateScale(Widening, 1, Digit / 2f, 0));
        using var gold = SKShader.CreateLinearGradient(new(0, 4), new(0, 28), [Palette.Gold.Lighter(0.5f), Palette.OldGold],
            SKShaderTileMode.Clamp);
        using var pen = new SKPaint { IsAntialias = true, IsStroke = true, StrokeCap = SKStrokeCap.Round, StrokeJoin = SKStrokeJoin.Round };
        // The same path is drawn twice, and the dark one must come first. The gold one is two
        // units narrower, which leaves a dark edge of one unit on each side.
        pen.Color = Palette.Night;
        pen.StrokeWidth = 5.2f;
        canvas.DrawPath(way, pen);
        // From here the gradient colours the stroke in place of the plain colour.
        pen.Shader = gold;
        pen.StrokeWidth = 3.2f;
        canvas.DrawPath(way, pen);
    }
}
