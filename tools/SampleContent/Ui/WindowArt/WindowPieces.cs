/*
 * Paints small pictures from simple shapes, back to front, so that later ones cover earlier ones.
 * WindowArtMaker calls Switch, Satchel, Coins and Landscape, each on a canvas of its own, and
 * Coins lays out three calls of Coin. Switch and the coins take their measures from the area,
 * while the purse has its own grid of 56 by 46 and the mountains a fixed size. Satchel and
 * Landscape change the canvas's state and must restore it before they return.
 */
using SkiaSharp;

namespace VQ.SampleContent;

/// <summary>Small pictures for windows: switches, purses, coins.</summary>
internal static class WindowPieces
{
    public static void Switch(SKCanvas canvas, SKRect area, float unit, bool on)
    {
        // For 240 by 128 pixels at unit 3 the track is 228 by 97.3, with ends of radius 48.6. The
        // bead's centre then lies at x 185.4 when on and at 54.6 when off.
        var track = SKRect.Inflate(area, -2 * unit, -area.Height * 0.12f);
        var round = track.Height / 2;
        var color = on ? Lacquer.Jade : Lacquer.Night;
        using var ground = Drawing.Gradient(track.Location, new(track.Left, track.Bottom), color.Shaded.Darker(0.3f),
            on ? color.Lit : color.Shaded);
        using var rim = GoldFrame.Gold(area);
        rim.StrokeWidth = 1.2f * unit;
        canvas.DrawRoundRect(track, round, round, ground);
        canvas.DrawRoundRect(track, round, round, rim);
        var radius = round * 0.94f;
        var center = new SKPoint(on ? track.Right - round : track.Left + round, track.MidY);
        using var shade = Drawing.Glow(new(center.X, center.Y + unit), radius * 1.25f, SKColors.Black.Fade(0.7f),
            SKColors.Black.Fade(0.5f), SKColors.Black.Fade(0));
        canvas.DrawCircle(center.X, center.Y + unit, radius * 1.25f, shade);
        var metal = on ? Palette.Gold : Palette.Mist.Darker(0.25f);
        // The highlight sits up and to the left of the centre. The bead's far rim is 1.53 radii
        // away from it, so a glow of 1.7 radii covers the whole bead.
        using var bead = Drawing.Glow(new(center.X - radius * 0.35f, center.Y - radius * 0.4f), radius * 1.7f,
            metal.Lighter(0.55f), metal, metal.Darker(0.55f));
        canvas.DrawCircle(center, radius, bead);
    }

    /// <summary>A cloth purse, tied with a cord.</summary>
    public static void Satchel(SKCanvas canvas, SKRect area)
    {
        canvas.Save();
        canvas.Translate(area.Left, area.Top);
        // This is 3 on both axes for 168 by 138 pixels; an area of other proportions would stretch
        // the purse.
        canvas.Scale(area.Width / 56, area.Height / 46);
        using var body = SKPath.ParseSvgPathData("M21 15 C9 20 5 30 8 38 C10 44 18 45 28 45 C38 45 46 44 48 38 C51 30 47 20 35 15 Z");
        using var neck = SKPath.ParseSvgPathData("M21 14 C18 9 14 6 16 3 C20 5 23 1 28 3 C33 1 36 5 40 3 C42 6 38 9 35 14 Z");
        using var cloth = Drawing.Glow(new(21, 22), 34, Palette.Cinnabar.Lighter(0.25f), Palette.Cinnabar, Palette.Cinnabar.Darker(0.6f));
        using var edge = Drawing.Pen(Palette.Night, 1.6f);
        foreach (var part in new[] { body, neck })
        {
            // The outline goes first: the cloth then covers its inner half, and 0.8 units stay
            // visible around it.
            canvas.DrawPath(part, edge);
            canvas.DrawPath(part, cloth);
        }
        using var fold = Drawing.Pen(Palette.Cinnabar.Darker(0.6f).Fade(0.7f), 1);
        canvas.DrawOutline("M25 17 C21 22 19 27 19 32 M31 17 C35 22 37 27 37 33 M26 5 L26 12 M31 5 L30 12", fold);
        using var gold = GoldFrame.Gold(SKRect.Create(56, 46));
        gold.StrokeWidth = 2.6f;
        using var cord = SKPath.ParseSvgPathData("M20 14.5 C25 16.5 31 16.5 36 14.5 M36 15 C41 17 43 21 41 25");
        canvas.DrawPath(cord, gold);
        using var bead = Drawing.Brush(Palette.Gold);
        canvas.DrawCircle(41, 26, 2.2f, bead);
        gold.StrokeWidth = 1.2f;
        canvas.DrawCircle(28, 31, 6, gold);
        canvas.DrawRect(SKRect.Create(26, 29, 4, 4), gold);
        canvas.Restore();
    }

    /// <summary>Three round coins with square holes.</summary>
    public static void Coins(SKCanvas canvas, SKRect area, SKColor metal)
    {
        var radius = area.Height * 0.32f;
        // At 136 by 116 pixels the radius is 37.1 and the lower centres are 54.3 apart, so the
        // coins overlap. The brightest is drawn last and lies on top.
        Coin(canvas, area.Left + radius * 1.1f, area.Bottom - radius * 1.15f, radius, metal.Darker(0.2f));
        Coin(canvas, area.Right - radius * 1.1f, area.Bottom - radius * 1.15f, radius, metal.Darker(0.08f));
        Coin(canvas, area.MidX, area.Top + radius * 1.1f, radius, metal);
    }

    public static void Coin(SKCanvas canvas, float x, float y, float radius, SKColor metal)
    {
        using var edge = Drawing.Brush(Palette.Night);
        canvas.DrawCircle(x, y, radius * 1.07f, edge);
        using var face = Drawing.Gradient(new(x - radius, y - radius), new(x + radius, y + radius),
            metal.Lighter(0.45f), metal, metal.Darker(0.45f));
        canvas.DrawCircle(x, y, radius, face);
        using var ring = Drawing.Pen(metal.Darker(0.5f), radius * 0.09f);
        canvas.DrawCircle(x, y, radius * 0.78f, ring);
        var hole = SKRect.Create(x - radius * 0.27f, y - radius * 0.27f, radius * 0.54f, radius * 0.54f);
        canvas.DrawRect(hole, edge);
        using var rim = Drawing.Pen(metal.Lighter(0.4f), radius * 0.08f);
        canvas.DrawRect(hole, rim);
    }

    /// <summary>Mountains along the foot of a list, fading into its ground.</summary>
    public static void Landscape(SKCanvas canvas, SKRect area)
    {
        // The layer confines DstIn to the mountains: without it the fade would also thin out what
        // the canvas already held there. Only the alpha of the fade counts, not its white.
        canvas.SaveLayer();
        // The size is fixed here and the area steers only the fade, so a picture of another size
        // needs both changed.
        new Mountains(4, 92, 150, Palette.NightBlue, Palette.Night, 7).Paint(canvas, 960, 92);
        using var fade = Drawing.Gradient(area.Location, new(area.Right, area.Top), SKColors.White.Fade(0),
            SKColors.White, SKColors.White, SKColors.White.Fade(0));
        fade.BlendMode = SKBlendMode.DstIn;
        canvas.DrawRect(area, fade);
        canvas.Restore();
    }
}
