/*
 * Paints the two halves of one picture in a fixed order. Draw lays night over the area, covers the
 * left half with a grid of tiles, then moves the origin to the middle and paints the landscape
 * from sky to foreground. Later shapes cover earlier ones, so the order of the calls is the order
 * of depth.
 */
using SkiaSharp;
using static VQ.SampleContent.Drawing;

namespace VQ.SampleContent;

/// <summary>The online event's picture: on the left its sealed tiles, on the right the moonlit peaks that lie beneath them.</summary>
internal static class JigsawArt
{
    /// <summary>
    /// Five tiles of 45 make a half of 225, and eight of 39 a height of 312. The landscape's paths
    /// contain 225 and 312 as plain numbers and must follow any change here.
    /// </summary>
    public const int Width = 2 * Half, Height = 8 * TileHeight;

    private const int TileWidth = 45, TileHeight = 39, Half = 5 * TileWidth;

    public static void Draw(SKCanvas canvas, SKRect area)
    {
        canvas.DrawRect(area, Brush(Palette.Night));
        for (var x = 0; x < Half; x += TileWidth)
            for (var y = 0; y < Height; y += TileHeight)
            {
                // One unit is left free on each side, so neighbours are parted by two units of
                // night.
                var tile = SKRect.Create(x + 1, y + 1, TileWidth - 2, TileHeight - 2);
                canvas.DrawRoundRect(tile, 3, 3, Gradient(new(x, y), new(x, tile.Bottom), Palette.NightBlue.Lighter(0.1f),
                    Palette.NightBlue));
                canvas.DrawCircle(tile.MidX, tile.MidY, 7, Pen(Palette.OldGold.Fade(0.6f), 1.2f));
                canvas.DrawRect(tile.MidX - 2.5f, tile.MidY - 2.5f, 5, 5, Pen(Palette.OldGold.Fade(0.6f), 1));
            }

        // From here x counts from the middle of the picture, so the tiles must come first.
        canvas.Translate(Half, 0);
        canvas.DrawRect(0, 0, Half, Height, Gradient(new(0, 0), new(0, 230), Palette.NightBlue, Palette.Dusk, Palette.Gold));
        canvas.DrawCircle(150, 92, 40, Brush(Palette.Parchment));
        canvas.DrawOutline("M0 210 L38 140 L66 186 L104 118 L146 196 L184 156 L225 214 V312 H0 Z",
            Gradient(new(0, 120), new(0, 250), Palette.NightBlue, Palette.Dusk));
        canvas.DrawOutline("M0 256 Q50 206 104 246 T225 236 V312 H0 Z", Gradient(new(0, 220), new(0, 312), Palette.Pine, Palette.Night));
        canvas.DrawOutline("M44 236 V214 H66 V236 Z M34 216 Q48 212 55 200 Q62 212 76 216 Z M41 202 Q51 198 55 186 Q59 198 69 202 Z",
            Brush(Palette.Night));
        canvas.DrawRect(52, 220, 6, 9, Brush(Palette.Gold));
    }
}
