using SkiaSharp;

namespace VQ.SampleContent;

/// <summary>Puts pictures on one sheet, row by row. Places count from the sheet's upper left corner.</summary>
internal sealed class Atlas(int width)
{
    public const int Gap = 4; // pixels, so that neighbours don't shine into each other
    private int x = Gap, y = Gap, row;

    public int Width => width;

    /// <summary>The height in use.</summary>
    public int Height => y + row + Gap;

    public SKRectI Place(int w, int h)
    {
        if (x + w + Gap > width)
        {
            x = Gap;
            y += row + Gap;
            row = 0;
        }
        var place = SKRectI.Create(x, y, w, h);
        x += w + Gap;
        row = Math.Max(row, h);
        return place;
    }
}
