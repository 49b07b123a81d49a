using SkiaSharp;

namespace VQ.SampleContent;

/// <summary>A swordsman seen from behind: straw hat, cloak in the wind, a sword across the back.</summary>
public static class Wanderer
{
    /// <summary>Draws the figure 100 units high, with the feet at 0, 0.</summary>
    public static void Draw(SKCanvas canvas, SKColor dark, SKColor light)
    {
        using var cloth = Drawing.Gradient(new(-14, -80), new(24, 0), dark.Mix(light, 0.34f), dark.Mix(light, 0.08f), dark);
        using var ink = Drawing.Brush(dark);
        using var rim = Drawing.Pen(light.Fade(0.75f), 0.45f);

        canvas.DrawOutline("M-6 -16 L-7 -1 C-9 0 -9 0.6 -5 0.6 L-2 0.4 L-1.6 -14 Z M3 -16 L3.4 -1 C3 0.6 6 0.8 9 0.5 C9.4 -0.4 7 -1 6.6 -1.6 L7 -16 Z", ink);
        // The cloak lifts to the right.
        canvas.DrawOutline("M-3 -84 C-10 -82 -13 -76 -13.5 -66 C-14 -52 -15 -32 -16.5 -12 C-13 -8.5 -9 -10 -6 -8 C-2 -6.5 2 -9 6 -8.5 C10 -8 15 -12 21 -10 C27 -9 33 -14 42 -13 C36 -20 30 -28 26 -38 C22 -48 17 -58 14 -66 C13 -76 9 -82 3 -84 Z", cloth);
        using var fold = Drawing.Pen(dark.Fade(0.8f), 0.7f);
        canvas.DrawOutline("M-6 -72 C-8 -50 -9 -30 -10 -12 M0 -70 C0 -50 0 -30 -1 -10 M6 -70 C10 -50 13 -30 17 -13 M9 -64 C15 -46 22 -28 31 -15", fold);
        canvas.DrawOutline("M-3 -84 C-10 -82 -13 -76 -13.5 -66 C-14 -52 -15 -32 -16.5 -12", rim);
        // Scarf.
        canvas.DrawOutline("M2 -84 C10 -86 14 -80 22 -83 C30 -86 34 -80 44 -84 C40 -78 33 -77 27 -77 C18 -77 12 -74 3 -79 Z", cloth);
        canvas.DrawOutline("M-4 -88 L4 -88 L4.6 -82 L-4.6 -82 Z", ink);
        // Sword, with its hilt over the left shoulder.
        using var steel = Drawing.Pen(dark.Lighter(0.05f), 2.6f);
        canvas.DrawOutline("M-15 -89 L16 -40", steel);
        using var gold = Drawing.Pen(Palette.OldGold, 1.5f);
        canvas.DrawOutline("M-17.4 -85.4 L-10.4 -89.6 M13.8 -43.6 L16 -40", gold);
        // Hat.
        canvas.DrawOutline("M-15 -90 C-9 -94 -4 -98 0 -101 C4 -98 9 -94 15 -90 C9 -87.6 -9 -87.6 -15 -90 Z", cloth);
        canvas.DrawOutline("M-15 -90 C-9 -94 -4 -98 0 -101 C2 -99.4 4 -98 6 -96.6", rim);
    }
}
