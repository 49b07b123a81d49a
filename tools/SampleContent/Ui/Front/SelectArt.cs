using SkiaSharp;
using VQ.Engine;

namespace VQ.SampleContent;

/// <summary>
/// The plates of the character screens: a face that the client tints, rails of gold laid over it, and two buttons.
/// They are shown at 24 pixels for 11 units.
/// </summary>
internal static class SelectArt
{
    private const float Unit = 24f / 11;

    // Grey enough to take on another colour, dark enough to read on.
    private static readonly Lacquer stone = new(new(0xFF56766A), new(0xFF22352F), new(0xFF0E1613));

    /// <summary>Nine-sliced with borders of 26 pixels, or stretched as a whole over a slot.</summary>
    public static Picture Jade() => Drawing.Draw(192, 192, canvas => stone.Plate(canvas, SKRect.Create(192, 192), Unit, 26f / 192, 0.2f));

    /// <summary>
    /// The left and the right 72 pixels are the rails of buttons, without the lowest 12. As a whole it is the frame of
    /// the chosen slot, whose point stands out below.
    /// </summary>
    public static Picture Amber() => Drawing.Draw(192, 207, canvas =>
    {
        var area = SKRect.Create(192, 195);
        using var gold = GoldFrame.Gold(area);
        gold.StrokeWidth = 1.3f * Unit;
        using var outer = Shapes.Notched(SKRect.Inflate(area, -0.65f * Unit, -0.65f * Unit), 3.6f * Unit);
        canvas.DrawPath(outer, gold);
        using var point = SKPath.ParseSvgPathData("M96 186 L107 195 L96 206 L85 195 Z");
        using var fill = Drawing.Gradient(new(85, 186), new(107, 206), Palette.Gold.Lighter(0.4f), Palette.OldGold);
        canvas.DrawPath(point, fill);
    });

    /// <summary>A quiet button.</summary>
    public static Picture Plaque() => Button(480, 144, Lacquer.Night);

    /// <summary>The button that leads on.</summary>
    public static Picture Enter() => Button(1080, 184, Lacquer.Jade);

    private static Picture Button(int width, int height, Lacquer lacquer) => Drawing.Draw(width, height, canvas =>
    {
        var area = SKRect.Create(width, height);
        lacquer.Plate(canvas, area, 3, 0.2f, 0.2f);
        using var gold = GoldFrame.Gold(area);
        gold.Color = SKColors.White.Fade(0.5f);
        gold.StrokeWidth = 1.6f;
        using var inner = Shapes.Notched(SKRect.Inflate(area, -11, -11), 11);
        canvas.DrawPath(inner, gold);
    });
}
