using System.Numerics;
using SkiaSharp;

namespace VQ.SampleContent;

/// <summary>A point of a surface that is being painted.</summary>
/// <param name="Place">Position at rest, in the figure's space.</param>
/// <param name="Part">Which part of the figure it belongs to.</param>
/// <param name="Flat">On lofts and bands: the position across and along the surface, in metres.</param>
/// <param name="Size">Size of the whole surface, measured like <paramref name="Flat"/>.</param>
internal readonly record struct SurfacePoint(Vector3 Place, Vector3 Normal, int Part, Vector2 Flat, Vector2 Size, float Shade)
{
    /// <summary>From 0 to 1.</summary>
    public Vector2 Share => Flat / Size;

    /// <summary>Metres around the middle of the body, and up.</summary>
    public Vector2 Around => new(MathF.Atan2(Place.X, -Place.Z) * 0.15f, Place.Y);
}

/// <summary>Gives every point of a surface its colour: red, green, blue from 0 to 1.</summary>
internal delegate Vector3 Paint(in SurfacePoint point);

/// <summary>Colours as numbers, to mix and to shade them.</summary>
internal static class ColorMath
{
    public static Vector3 Of(SKColor color) => new Vector3(color.Red, color.Green, color.Blue) / 255;

    public static Vector3 Mix(Vector3 a, Vector3 b, float share) => Vector3.Lerp(a, b, Math.Clamp(share, 0, 1));

    /// <summary>A colour at this brightness. Shadows turn bluish.</summary>
    public static Vector3 Lit(Vector3 color, float shade) =>
        color * Vector3.Lerp(new(0.3f, 0.31f, 0.44f), Vector3.One, Math.Clamp(shade, 0, 1));
}
