using SkiaSharp;

namespace VQ.SampleContent;

/// <summary>Outlines that much of the art is made of.</summary>
public static class Shapes
{
    /// <summary>A rectangle whose corners are cut by quarter circles that bend inwards.</summary>
    public static SKPath Notched(SKRect r, float cut) => CutCorners(r, cut, 1);

    /// <summary>A rectangle whose corners are cut by two small bows each, like the edge of a cloud.</summary>
    public static SKPath Cloud(SKRect r, float cut) => CutCorners(r, cut, 2);

    private static SKPath CutCorners(SKRect r, float cut, int bows)
    {
        using var path = new SKPathBuilder();
        path.MoveTo(r.Left + cut, r.Top);
        path.LineTo(r.Right - cut, r.Top);
        Corner(r.Right - cut, r.Top, 1, 1);
        path.LineTo(r.Right, r.Bottom - cut);
        Corner(r.Right, r.Bottom - cut, -1, 1);
        path.LineTo(r.Left + cut, r.Bottom);
        Corner(r.Left + cut, r.Bottom, -1, -1);
        path.LineTo(r.Left, r.Top + cut);
        Corner(r.Left, r.Top + cut, 1, -1);
        path.Close();
        return path.Detach();

        void Corner(float x, float y, float right, float down)
        {
            var radius = cut / bows;
            for (var i = 1; i <= bows; i++)
                path.ArcTo(new SKPoint(radius, radius), 0, SKPathArcSize.Small, SKPathDirection.CounterClockwise,
                    new SKPoint(x + i * radius * right, y + i * radius * down));
        }
    }
}
