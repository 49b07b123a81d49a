using SkiaSharp;

namespace VQ.SampleContent;

/// <summary>A place in a dialog: pixels from the upper left corner of the dialog or sheet, y down. Its parts keep the usual gap.</summary>
internal readonly record struct Box(int X, int Y, int W, int H)
{
    public const int Gap = 6;

    public int Right => X + W;

    public int Bottom => Y + H;

    public SKRect Rect => SKRect.Create(X, Y, W, H);

    /// <summary>A left part of some width, and the rest.</summary>
    public (Box Left, Box Right) Cut(int width) => (this with { W = width }, this with { X = X + width + Gap, W = W - width - Gap });

    /// <summary>The rest, and a right part of some width.</summary>
    public (Box Left, Box Right) CutRight(int width) => Cut(W - width - Gap);

    public Box[] Columns(int count, int gap = Gap)
    {
        var columns = new Box[count];
        for (var i = 0; i < count; i++)
        {
            var left = i * (W + gap) / count;
            columns[i] = this with { X = X + left, W = (i + 1) * (W + gap) / count - gap - left };
        }
        return columns;
    }

    public Box[] Rows(int count, int gap = Gap) => Array.ConvertAll(Turned.Columns(count, gap), row => row.Turned);

    public Box Centre(int width, int height) => new(X + (W - width) / 2, Y + (H - height) / 2, width, height);

    public Box Inset(int by) => new(X + by, Y + by, W - 2 * by, H - 2 * by);

    private Box Turned => new(Y, X, H, W);
}
