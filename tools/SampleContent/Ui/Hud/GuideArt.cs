/*
 * Draws the three pictures of the guide and files them through HudArtMaker.Add, which scales the
 * canvas, so the numbers here are units and not pixels. Broad shapes go down first and finer ones
 * over them. Arrow and Portrait use fixed coordinates and get no area, so a new size in Write
 * would not resize them.
 */
using SkiaSharp;
using static VQ.SampleContent.Drawing;

namespace VQ.SampleContent;

/// <summary>The old master who guides new players, and the frame and arrow that point things out.</summary>
internal static class GuideArt
{
    private static readonly SKColor skin = new(0xFFE9C39C), hair = new(0xFFF4F1E8), ink = new(0xFF3A2A24);

    public static void Write(SampleFiles files)
    {
        HudArtMaker.Add(files, "Guide/guide-frame", 160, 160, Frame);
        HudArtMaker.Add(files, "Guide/guide-arrow", 72, 72, (canvas, _) => Arrow(canvas));
        HudArtMaker.Add(files, "Guide/guide-portrait", 132, 132, (canvas, _) => Portrait(canvas));
    }

    private static void Frame(SKCanvas canvas, SKRect area)
    {
        // Leaves 9 units at the edge for the glow, which is drawn first and widest; the lines of 3
        // and 1 on the same path leave its soft border showing.
        var line = SKRect.Inflate(area, -9, -9);
        using var glow = Pen(Palette.Gold.Fade(0.75f), 6);
        glow.MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 3);
        canvas.DrawRoundRect(line, 6, 6, glow);
        canvas.DrawRoundRect(line, 6, 6, Pen(Palette.Gold, 3));
        canvas.DrawRoundRect(line, 6, 6, Pen(Palette.Parchment, 1));
    }

    // It points down.
    private static void Arrow(SKCanvas canvas)
    {
        const string outline = "M26 6 H46 V32 H62 L36 66 L10 32 H26 Z";
        // Half of this pen falls outside the outline, so 3 units of dark edge remain around the
        // fill.
        canvas.DrawOutline(outline, Pen(Palette.Night, 6));
        canvas.DrawOutline(outline, Gradient(new(20, 6), new(50, 66), Palette.Parchment, Palette.Gold, Palette.OldGold.Darker(0.2f)));
    }

    private static void Portrait(SKCanvas canvas)
    {
        var medallion = SKRect.Create(22, 22, 104, 104);
        using var round = SKPath.ParseSvgPathData("M24 74 A50 50 0 1 0 124 74 A50 50 0 1 0 24 74 Z");
        canvas.Save();
        // The clip, a circle of radius 50 about (74, 74), trims robe and background. It must be
        // lifted before the ring, whose square reaches 52 from the middle.
        canvas.ClipPath(round, antialias: true);
        canvas.DrawRect(medallion, Gradient(new(74, 22), new(74, 126), Palette.NightBlue, Palette.Dusk.Darker(0.3f)));
        canvas.DrawOutline("M30 128 Q36 98 62 92 H86 Q112 98 118 128 Z", Gradient(new(40, 92), new(110, 126), Palette.Jade, Palette.Pine));
        canvas.DrawOutline("M60 92 L74 122 L88 92", Pen(Palette.Parchment, 4));
        canvas.DrawOval(74, 38, 8, 7, Brush(hair.Darker(0.08f)));
        canvas.DrawLine(60, 40, 89, 35, Pen(Palette.Gold, 2));
        // The face drawn next is smaller and lower, so this hair shows 7 units above it and 3 at
        // either side.
        canvas.DrawOval(74, 62, 20, 20, Brush(hair));
        canvas.DrawOval(74, 69, 17, 20, Gradient(new(58, 54), new(90, 86), skin.Lighter(0.15f), skin.Darker(0.1f)));
        canvas.DrawOutline("M59 76 Q60 98 74 116 Q88 98 89 76 Q84 84 74 83 Q64 84 59 76 Z", Brush(hair));
        canvas.DrawOutline("M73 79 Q64 78 60 92 M75 79 Q84 78 88 92", Pen(hair.Darker(0.12f), 2.4f));
        canvas.DrawOutline("M70 62 Q62 58 56 68 M78 62 Q86 58 92 68", Pen(hair, 3));
        canvas.DrawOutline("M63 68 Q66.5 65.5 70 68 M78 68 Q81.5 65.5 85 68", Pen(ink, 1.4f));
        canvas.DrawOutline("M71.5 75 Q74 77 76.5 75", Pen(skin.Darker(0.3f), 1.2f));
        canvas.Restore();
        HudPieces.Ring(canvas, medallion, 4);
    }
}
