namespace VQ.Game.Effects;

/// <summary>
/// The wings' artwork as a picture that a camera has taken of them: from its pixels back to places in space.
/// The view has x to the right and y downwards, and lies in the middle of the atlas.
/// </summary>
internal sealed class WingView(Picture atlas)
{
    public const int Margin = 240, ViewWidth = 1024, ViewHeight = 880, AtlasWidth = ViewWidth + 2 * Margin;

    private const float FocalLength = 1701.3538f;   // pixels
    private const int Middle = ViewWidth / 2, ClearUpTo = 16;

    private static readonly Vector3 eye = new(-0.7724107f, 3.52f, 5.4959879f);
    private static readonly Vector3 forward = (new Vector3(0, 1.48f, 0) - eye).Unit();
    private static readonly Vector3 right = Vector3.Cross(Vector3.UnitY, forward).Unit();
    private static readonly Vector3 up = Vector3.Cross(forward, right);

    /// <summary>Where the ray through a pixel meets the wings, which curve back towards their tips.</summary>
    /// <param name="relief">Distance in front of that surface, in metres.</param>
    public static Vector3 Point(Vector2 pixel, float relief)
    {
        var inFrame = pixel * 0.875f + new Vector2(64, 96);
        var ray = forward + right * ((inFrame.X - Middle) / FocalLength) + up * ((ViewHeight / 2 - inFrame.Y) / FocalLength);
        var outward = (pixel.X - Middle) / Middle;
        var depth = 0.19f + 0.4f * outward * outward + 0.09f * MathF.Sin(0.0105f * pixel.Y) + relief;
        return eye + ray * ((depth - eye.Z) / ray.Z);
    }

    public static Vector2 Coordinates(Vector2 pixel) => new((pixel.X + Margin) / AtlasWidth, 1 - pixel.Y / ViewHeight);

    /// <summary>Whether the artwork shows a feather at a pixel. Each wing has only its own half.</summary>
    public bool IsSolid(Vector2 pixel, bool left)
    {
        var x = (int)MathF.Round(pixel.X);
        var y = (int)MathF.Round(pixel.Y);
        if (x is < -Margin or >= ViewWidth + Margin || y is < 0 or >= ViewHeight || x < Middle != left) return false;
        return atlas.Pixels[((ViewHeight - 1 - y) * AtlasWidth + x + Margin) * 4 + 3] > ClearUpTo;
    }
}
