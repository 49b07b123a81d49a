using System.Numerics;
using SkiaSharp;

namespace VQ.SampleContent;

/// <summary>Colours and surfaces of weapons, from hemp and bamboo to jade.</summary>
internal static class Metals
{
    public static readonly SKColor
        Hemp = new(0xFFCDBE9A), Cane = new(0xFFC9AE62), Leather = new(0xFF5A3628), Hardwood = new(0xFF8A5A38),
        Iron = new(0xFF8B95A6), Steel = new(0xFFCBD6E4), Black = new(0xFF2E303E),
        Azure = new(0xFF4FA8E0), Ice = new(0xFFD8F2FF), Jade = new(0xFF3FBF8E), PaleJade = new(0xFFC8F5DC),
        Flame = new(0xFFF07A2C), Glare = new(0xFFFFE0A0), Violet = new(0xFF9A6AE8), Snow = new(0xFFF2F5FC);

    /// <summary>A blade of one colour with bright edges.</summary>
    public static Paint Blade(SKColor color, SKColor edge) => (in SurfacePoint s) =>
    {
        // Its two edges lie at the seam and opposite to it.
        var fromEdge = 0.5f - Math.Abs(s.Share.X * 2 % 1 - 0.5f);
        var tone = ColorMath.Mix(ColorMath.Of(edge), ColorMath.Of(color), fromEdge * 4);
        return tone * (0.92f + 0.16f * Noise.At(s.Flat.X * 60, s.Flat.Y * 16, 6));
    };

    /// <summary>Cane with a knot every hand's breadth.</summary>
    public static Vector3 Bamboo(in SurfacePoint s)
    {
        var knot = Math.Abs(s.Flat.Y * 7 % 1 - 0.5f);
        return Prop.Wood(knot < 0.06f ? Cane.Darker(0.4f) : Cane)(s);
    }
}
