using SkiaSharp;

namespace VQ.SampleContent;

/// <summary>The colours of the sample world: dusk in an old walled town, night behind and lamplight in front.</summary>
public static class Palette
{
    // Surfaces, and what matters on them.
    public static readonly SKColor Night = new(0xFF0B1024), NightBlue = new(0xFF283254);
    public static readonly SKColor Gold = new(0xFFF4CE68), OldGold = new(0xFFD6AA46);
    public static readonly SKColor Parchment = new(0xFFF0ECE0);
    /// <summary>What is alive or chosen.</summary>
    public static readonly SKColor Jade = new(0xFF5FA98C);
    /// <summary>Danger.</summary>
    public static readonly SKColor Cinnabar = new(0xFF963838);

    // What the town and the land around it are made of.
    public static readonly SKColor RoofTile = new(0xFF24474D), Ochre = new(0xFFC9A26B), Pillar = new(0xFF8C2F2A), Stone = new(0xFF8A8D8C);
    public static readonly SKColor Pine = new(0xFF33513F), Bamboo = new(0xFF7C9A58), Earth = new(0xFF7A6248), Water = new(0xFF2E5566);
    public static readonly SKColor Mist = new(0xFF8FA0B8), Dusk = new(0xFFB98B7A);

    public static SKColor Mix(this SKColor from, SKColor to, float share)
    {
        byte Channel(byte a, byte b) => (byte)(a + (b - a) * Math.Clamp(share, 0, 1) + 0.5f);
        return new(Channel(from.Red, to.Red), Channel(from.Green, to.Green), Channel(from.Blue, to.Blue), Channel(from.Alpha, to.Alpha));
    }

    public static SKColor Lighter(this SKColor color, float share) => color.Mix(SKColors.White.WithAlpha(color.Alpha), share);

    public static SKColor Darker(this SKColor color, float share) => color.Mix(SKColors.Black.WithAlpha(color.Alpha), share);

    /// <param name="opacity">From 0 to 1.</param>
    public static SKColor Fade(this SKColor color, float opacity) => color.WithAlpha((byte)(opacity * 255 + 0.5f));
}
