/*
 * Draws the test map's pictures in code, each 64 x 64. Draw gives a canvas to the drawing passed
 * in and turns the result into a Picture. Each drawing starts by clearing the canvas, which sets
 * every pixel before anything is painted over it.
 */
using SkiaSharp;
using VQ.Engine;

namespace VQ.SampleContent;

/// <summary>The test map's textures, by their files.</summary>
internal static class TestPictures
{
    public static Picture White { get; } = Draw(canvas => canvas.Clear(SKColors.White));

    /// <summary>
    /// Paints all of them anew at each call, while White is made once. The keys are the paths by
    /// which TestMap's terrain and materials name their textures.
    /// </summary>
    public static Dictionary<string, Picture> All() => new()
    {
        ["tex/grass.png"] = Draw(canvas =>
        {
            canvas.Clear(new SKColor(92, 128, 74));
            // A mark at the upper edge tells how a tile is turned.
            using var dark = new SKPaint { Color = new SKColor(50, 70, 45) };
            canvas.DrawRect(20, 4, 24, 12, dark);
        }),
        ["tex/stone.png"] = Draw(canvas =>
        {
            canvas.Clear(new SKColor(150, 146, 138));
            // A stroke lies half on either side of its line, so the joints between the four stones
            // are 2 pixels wide and the outer edge shows 1.
            using var dark = new SKPaint { Color = new SKColor(120, 116, 110), IsStroke = true, StrokeWidth = 2 };
            for (var i = 0; i < 4; i++) canvas.DrawRect(i % 2 * 32, i / 2 * 32, 32, 32, dark);
        }),
        ["tex/letter.png"] = Draw(canvas =>
        {
            canvas.Clear(new SKColor(222, 200, 160));
            using var ink = new SKPaint { Color = new SKColor(110, 40, 30) };
            canvas.DrawRect(18, 10, 9, 44, ink);
            canvas.DrawRect(18, 10, 28, 9, ink);
            canvas.DrawRect(18, 28, 20, 9, ink);
        }),
        ["tex/leaves.png"] = Draw(canvas =>
        {
            canvas.Clear(SKColors.Transparent);
            using var green = new SKPaint { Color = new SKColor(60, 120, 70), IsAntialias = true };
            canvas.DrawCircle(32, 22, 20, green);
            canvas.DrawRect(29, 40, 6, 24, new SKPaint { Color = new SKColor(110, 80, 50) });
        }),
        ["terrain_color.jpg"] = Draw(canvas => canvas.Clear(new SKColor(120, 130, 96))),
    };

    /// <summary>
    /// PNG loses nothing and keeps transparency, which the leaves need for their alpha test.
    /// </summary>
    private static Picture Draw(Action<SKCanvas> draw)
    {
        using var bitmap = new SKBitmap(64, 64);
        using var canvas = new SKCanvas(bitmap);
        draw(canvas);
        return Picture.Decode(bitmap.Encode(SKEncodedImageFormat.Png, 100).ToArray())!;
    }
}
