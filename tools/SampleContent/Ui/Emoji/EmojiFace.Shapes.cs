/*
 * Gives the parts of the face their few basic forms: filled ovals, strokes and edged shapes, the
 * latter two from SVG path text. Positions follow the canvas as the caller has moved it, and each
 * paint lives for one call only.
 */
using SkiaSharp;

namespace VQ.SampleContent;

internal sealed partial class EmojiFace
{
    /// <summary>
    /// Width and height are half axes: 3.3 by 4.4 gives an oval 6.6 wide and 8.8 high.
    /// </summary>
    private void Oval(SKColor color, float x, float y, float width, float height)
    {
        using var paint = Drawing.Brush(color);
        canvas.DrawOval(x, y, width, height, paint);
    }

    private void Disc(SKColor color, float x, float y, float radius) => Oval(color, x, y, radius, radius);

    private void Spark(float x, float y, float size = 1.2f) => Disc(white, x, y, size);

    private void Line(string way, float width, SKColor? color = null)
    {
        using var pen = Drawing.Pen(color ?? ink, width);
        canvas.DrawOutline(way, pen);
    }

    private void Shape(string outline, SKColor color, float edge)
    {
        using var path = SKPath.ParseSvgPathData(outline);
        using var fill = Drawing.Brush(color);
        canvas.DrawPath(path, fill);
        // Skia draws a stroke of width 0 as a hairline, so a shape without an edge has to stop
        // here.
        if (edge == 0) return;
        using var pen = Drawing.Pen(ink, edge);
        canvas.DrawPath(path, pen);
    }
}
