using System.Numerics;
using SkiaSharp;

namespace VQ.SampleContent;

/// <summary>The colour of a corner before any light falls on it.</summary>
/// <param name="Glow">Share of the colour that needs no light, from 0 to 1.</param>
internal readonly record struct Tint(Vector3 Color, float Glow = 0)
{
    public static implicit operator Tint(SKColor color) => new(new Vector3(color.Red, color.Green, color.Blue) / 255);

    public static Tint operator *(Tint tone, float share) => tone with { Color = tone.Color * share };

    public static Tint Mix(Tint a, Tint b, float share) => new(Vector3.Lerp(a.Color, b.Color, share), float.Lerp(a.Glow, b.Glow, share));

    public static Tint Shining(SKColor color) => (Tint)color with { Glow = 1 };
}
