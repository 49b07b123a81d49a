using SkiaSharp;
using static VQ.SampleContent.MaterialColors;

namespace VQ.SampleContent;

/// <summary>Colours of materials.</summary>
internal static class MaterialColors
{
    public static readonly SKColor
        Wood = new(0xFF9A6438), DarkWood = new(0xFF5E3A26), Leather = new(0xFFA9703F), Straw = new(0xFFDDBB6A), Paper = new(0xFFF0E2BC),
        Iron = new(0xFF8E9AA8), Steel = new(0xFFD3DEEA), Brass = new(0xFFC8913F), Gold = new(0xFFF2C24E), Bone = new(0xFFF1E9D6),
        Red = new(0xFFD9463A), Orange = new(0xFFF08434), Green = new(0xFF62B254), Jade = new(0xFF4FC596), Blue = new(0xFF4488E0),
        Cyan = new(0xFF52D0E0), Violet = new(0xFFA068E0), Pink = new(0xFFF28AB6), White = new(0xFFEEF2FA), Ink = new(0xFF2A2430),
        Rock = new(0xFF77808F);
}

/// <summary>What tells the ten icons of a family apart: a colour, a metal, and a sign for those who mix colours up.</summary>
internal sealed record IconStep(int Number)
{
    private static readonly SKColor[] hues =
        [Leather, Green, Blue, Red, Violet, Gold, Cyan, Pink, Orange, White];

    private static readonly string[] signs =
    [
        "M14 50a36 36 0 1 0 72 0a36 36 0 1 0-72 0zM34 50a16 16 0 1 1 32 0a16 16 0 1 1-32 0z",
        "M50 8L94 86H6z",
        "M50 2L90 50L50 98L10 50z",
        "M36 8h28v28h28v28H64v28H36V64H8V36h28z",
        "M64 6A45 45 0 1 0 92 70A38 38 0 0 1 64 6z",
        "M50 2l13 32 35 2-27 23 9 35-30-19-30 19 9-35L2 36l35-2z",
        "M6 14h88v18H6zM6 41h88v18H6zM6 68h88v18H6z",
        "M50 92C-20 44 22-8 50 28C78-8 120 44 50 92z",
        "M62 0L16 58h28L36 100L84 40H56z",
        "M12 12h76v76H12zM36 36v28h28V36z",
    ];

    public SKColor Hue => hues[Number];

    public SKColor Metal => Number switch { 0 => Brass, 1 => Iron, 2 or 6 => Steel, _ => Gold };

    /// <summary>The family's own colour for this step; the usual colour if the family has none for it.</summary>
    public SKColor HueFrom(params ReadOnlySpan<SKColor> own) => Number < own.Length ? own[Number] : Hue;

    /// <param name="size">Size on the icon's grid of 100 x 100.</param>
    public void Sign(IconPen pen, float x, float y, float size, SKColor color) =>
        pen.At(x, y, size / IconPen.Side, 0, () => pen.Patch(signs[Number], color));
}
