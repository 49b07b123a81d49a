using System.Numerics;
using SkiaSharp;
using VQ.Engine;

namespace VQ.SampleContent;

/// <summary>Something drawn flat that is laid onto a surface, as a face onto a head.</summary>
/// <param name="corner">Its lower left corner, in metres.</param>
internal sealed class Decal(Vector2 corner, Vector2 size, Picture picture)
{
    /// <summary>The colour under it, where nothing is drawn.</summary>
    public Vector3 Over(Vector3 color, float x, float y)
    {
        var at = (new Vector2(x, y) - corner) / size * new Vector2(picture.Width, picture.Height) - new Vector2(0.5f);
        int left = (int)MathF.Floor(at.X), low = (int)MathF.Floor(at.Y);
        var (u, v) = (at.X - left, at.Y - low);
        var drawn = Vector4.Lerp(Vector4.Lerp(Pixel(left, low), Pixel(left + 1, low), u),
            Vector4.Lerp(Pixel(left, low + 1), Pixel(left + 1, low + 1), u), v);
        return new Vector3(drawn.X, drawn.Y, drawn.Z) + color * (1 - drawn.W);
    }

    /// <summary>Draws in millimetres, x to the right and y down from the upper left corner.</summary>
    public static Decal Draw(Vector2 corner, Vector2 size, float pixelsPerMm, Action<SKCanvas> paint) =>
        new(corner, size, Drawing.Draw((int)(size.X * 1000 * pixelsPerMm), (int)(size.Y * 1000 * pixelsPerMm), canvas =>
        {
            canvas.Scale(pixelsPerMm);
            paint(canvas);
        }));

    private Vector4 Pixel(int x, int y)
    {
        if ((uint)x >= picture.Width || (uint)y >= picture.Height) return default;
        var color = picture[x, y];
        return new Vector4(color.R * color.A, color.G * color.A, color.B * color.A, color.A);
    }
}
