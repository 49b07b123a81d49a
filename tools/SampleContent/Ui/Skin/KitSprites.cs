using SkiaSharp;

namespace VQ.SampleContent;

/// <summary>One picture of the kit's atlas. Its borders keep their shape when it is stretched.</summary>
/// <param name="Side">Border at the left and right, in pixels.</param>
/// <param name="End">Border at the top and bottom.</param>
internal sealed record KitSprite(string Name, int Width, int Height, int Side, int End, Action<SKCanvas, SKRect> Draw);

/// <summary>
/// The pictures that the kit dresses its widgets in. It draws the borders of buttons, tabs and bars at half the scale
/// of their height, and those of frames at six pixels a unit, so each group has its own unit.
/// </summary>
internal static class KitSprites
{
    private const float FrameUnit = 6, ButtonUnit = 2.25f, PieceUnit = 1.5f;
    private const int Button = 64, ButtonBorder = 24, GlowMargin = 6;

    public static readonly KitSprite[] All =
    [
        new("window", 240, 240, 96, 96, Window),
        new("field", 96, 96, 40, 40, Field),
        new("titlebar", 320, 64, 128, 0, TitleBar),
        PlateOf("btn_gold", Lacquer.Gold),
        PlateOf("btn_gold_down", Lacquer.Gold, pressed: true),
        GlowOf("btn_gold_hi", Palette.Gold.Lighter(0.4f)),
        PlateOf("btn_dark", Lacquer.Night),
        PlateOf("btn_dark_down", Lacquer.Night, pressed: true),
        GlowOf("btn_dark_hi", Palette.Gold),
        PlateOf("tab_on", Lacquer.Jade),
        PlateOf("tab_off", Lacquer.Night),
        new("close", 72, 72, 0, 0, (canvas, area) => KitPieces.Close(canvas, area, PieceUnit)),
        new("round", 96, 96, 0, 0, (canvas, area) => KitPieces.Round(canvas, area, PieceUnit)),
        new("slot", 96, 96, 0, 0, (canvas, area) => KitPieces.Slot(canvas, area, PieceUnit)),
        new("slot_lock", 96, 96, 0, 0, (canvas, area) => KitPieces.SlotLock(canvas, area, PieceUnit)),
        new("slot_sel", 112, 112, 0, 0, (canvas, area) => KitPieces.SlotChoice(canvas, area, PieceUnit)),
        new("bar", 256, 64, 112, 0, Bar),
        FillOf("fill_blue", new(0xFF3A6ED6)),
        FillOf("fill_gold", new(0xFFE0BC84)),
        FillOf("fill_red", new(0xFFCE3A34)),
        FillOf("fill_yellow", new(0xFFE2C04A)),
        new("toggle_on", 68, 68, 0, 0, (canvas, area) => KitPieces.Check(canvas, area, 2, on: true)),
        new("toggle_off", 68, 68, 0, 0, (canvas, area) => KitPieces.Check(canvas, area, 2, on: false)),
        new("knob", 40, 40, 0, 0, (canvas, area) => KitPieces.Knob(canvas, area, 2)),
        new("scroll", 16, 48, 0, 14, (canvas, area) => KitPieces.Groove(canvas, area, PieceUnit)),
    ];

    private static KitSprite PlateOf(string name, Lacquer lacquer, bool pressed = false) =>
        new(name, 96, Button, ButtonBorder, ButtonBorder,
            (canvas, area) => lacquer.Plate(canvas, area, ButtonUnit, (float)ButtonBorder / Button, ButtonBorder / 2f / Button, pressed));

    // Lies over the button's face and stands out around it. There the margin is drawn at twice the scale of the borders.
    private static KitSprite GlowOf(string name, SKColor color) =>
        new(name, 96 + 2 * GlowMargin, Button + 2 * GlowMargin, 36, 36, (canvas, area) =>
        {
            using var shape = Shapes.Notched(SKRect.Inflate(area, -2 * GlowMargin, -2 * GlowMargin), 3.6f * ButtonUnit);
            using var halo = Drawing.Brush(color.Fade(0.75f),
                p => p.MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Outer, GlowMargin * 0.8f));
            using var light = Drawing.Brush(color.Fade(0.08f));
            using var rim = Drawing.Pen(color.Lighter(0.4f), ButtonUnit);
            canvas.DrawPath(shape, halo);
            canvas.DrawPath(shape, light);
            canvas.DrawPath(shape, rim);
        });

    private static KitSprite FillOf(string name, SKColor color) =>
        new(name, 64, 32, 0, 0, (canvas, area) =>
        {
            using var body = Drawing.Gradient(area.Location, new(0, area.Bottom), color.Lighter(0.35f), color,
                color.Darker(0.15f), color.Darker(0.5f));
            using var flow = Drawing.Gradient(area.Location, new(area.Right, 0), SKColors.Black.Fade(0.35f), SKColors.Black.Fade(0));
            canvas.DrawRect(area, body);
            canvas.DrawRect(area, flow);
        });

    private static void Window(SKCanvas canvas, SKRect area)
    {
        Softly(canvas, 1.3f);
        Surfaces.Window(canvas, area, FrameUnit);
        canvas.Restore();
    }

    private static void Field(SKCanvas canvas, SKRect area)
    {
        Softly(canvas, 1.3f);
        Surfaces.Well(canvas, area, FrameUnit);
        canvas.Restore();
    }

    // Frames are shown at a quarter of their size and the atlas has no smaller levels: thin lines would break up.
    private static void Softly(SKCanvas canvas, float blur)
    {
        using var soft = new SKPaint { ImageFilter = SKImageFilter.CreateBlur(blur, blur) };
        canvas.SaveLayer(soft);
    }

    // Both of these are squeezed to half their width, and not in height.
    private static void TitleBar(SKCanvas canvas, SKRect area)
    {
        canvas.Scale(2, 1);
        KitPieces.TitleBand(canvas, SKRect.Create(0, 0, area.Width / 2, area.Height), 1.7f);
    }

    private static void Bar(SKCanvas canvas, SKRect area)
    {
        canvas.Scale(2, 1);
        KitPieces.Rail(canvas, SKRect.Create(0, 0, area.Width / 2, area.Height), 1.7f);
    }
}
