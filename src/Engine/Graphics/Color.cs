using System.Numerics;
using System.Runtime.InteropServices;

namespace VQ.Engine;

/// <summary>A colour with straight alpha, channels from 0 to 1, in gamma space from file to screen.</summary>
[StructLayout(LayoutKind.Sequential)]
public readonly record struct Color(float R, float G, float B, float A = 1)
{
    public static readonly Color White = new(1, 1, 1);
    public static readonly Color Black = new(0, 0, 0);
    public static readonly Color Clear = new(0, 0, 0, 0);

    public static Color Bytes(int r, int g, int b, int a = 255) => new(r / 255f, g / 255f, b / 255f, a / 255f);

    /// <summary>From the usual six digits: 0xF4CE68.</summary>
    public static Color Hex(uint rgb, float alpha = 1) => new((rgb >> 16 & 255) / 255f, (rgb >> 8 & 255) / 255f, (rgb & 255) / 255f, alpha);

    /// <summary>From hue (once round the circle from red), saturation and value, each from 0 to 1.</summary>
    public static Color FromHsv(float hue, float saturation, float value, float alpha = 1)
    {
        var sixths = (hue - MathF.Floor(hue)) * 6;
        return new Color(Channel(5), Channel(3), Channel(1), alpha);

        float Channel(int shift)
        {
            var at = (shift + sixths) % 6;
            return value * (1 - saturation * Math.Clamp(Math.Min(at, 4 - at), 0, 1));
        }
    }

    public Color WithAlpha(float alpha) => this with { A = alpha };

    /// <summary>So many times as bright; the alpha stays.</summary>
    public Color Shaded(float light) => new(R * light, G * light, B * light, A);

    public static Color operator *(Color a, Color b) => new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);

    public static Color Lerp(Color a, Color b, float t) =>
        new(a.R + (b.R - a.R) * t, a.G + (b.G - a.G) * t, a.B + (b.B - a.B) * t, a.A + (b.A - a.A) * t);

    public Vector4 ToVector() => new(R, G, B, A);

    /// <summary>Four bytes, red in the lowest: the order in which vertices carry it.</summary>
    public uint Packed => Byte(R) | Byte(G) << 8 | Byte(B) << 16 | Byte(A) << 24;

    public static Color FromPacked(uint rgba) =>
        Bytes((int)(rgba & 255), (int)(rgba >> 8 & 255), (int)(rgba >> 16 & 255), (int)(rgba >> 24));

    private static uint Byte(float value) => (uint)MathF.Round(Math.Clamp(value, 0, 1) * 255);
}
