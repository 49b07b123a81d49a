using System.Numerics;

namespace VQ.Engine;

/// <summary>Draws a placed text: one quad for every character that isn't blank, in text order, on whole pixels.</summary>
internal static class GlyphQuads
{
    /// <param name="size">Text size in units.</param>
    /// <param name="pixels">For one unit. Where that is taller than wide, the lines move apart and the glyphs keep their shape.</param>
    public static void Add(
        UiMesh mesh, string text, TextLayout layout, float size, Vector2 pixels, Color color, bool bold, bool liftsMarks)
    {
        var scale = MathF.Min(pixels.X, pixels.Y);
        var characters = layout.Characters;
        var glyphs = layout.Glyphs;
        var plain = new Look(size * scale, color.Packed, bold, false);
        foreach (ref readonly var line in layout.Lines)
        {
            var baseline = MathF.Floor(line.Baseline * pixels.Y + 0.5f);
            for (var i = line.First; i < line.End; i++)
            {
                if (char.IsWhiteSpace(text[i])) continue;
                var look = plain;
                if (layout.Rich)
                {
                    if (layout.StyleOf(i) is not { } style) continue;
                    look = Look.Of(style, plain, color, size / layout.Size * scale);
                }
                var pen = characters[i].X * scale;
                var height = baseline;
                if (ThaiMarks.IsMark(text[i]))
                {
                    var offset = ThaiMarks.Offset(text, glyphs, i, liftsMarks) * look.Pixels;
                    pen += offset.X;
                    // When rounding to whole pixels, prefer the direction away from the letter.
                    height += MathF.Round(offset.Y + MathF.CopySign(0.35f, offset.Y));
                }
                var (pixel, phase) = GlyphPage.Split(pen, look.Raster);
                var cell = GlyphPage.Get(glyphs[i], look.Raster, phase, look.Bold, look.Italic);
                var perPixel = Vector2.One / new Vector2(scale, pixels.Y);
                var corner = (new Vector2(pixel, height) + new Vector2(cell.Left, cell.Bottom) * look.Stretch) * perPixel;
                var extent = new Vector2(cell.Width, cell.Height) * look.Stretch * perPixel;
                var place = new Rect(corner.X, corner.Y, extent.X, extent.Y);
                mesh.AddQuad(place, cell.Uv, look.Color);
            }
        }
    }

    /// <summary>What the glyphs of a stretch of text have in common.</summary>
    private readonly struct Look(float pixels, uint color, bool bold, bool italic)
    {
        public readonly float Pixels = pixels;
        public readonly float Raster = GlyphPage.SizeFor(pixels);
        public readonly uint Color = color;
        public readonly bool Bold = bold;
        public readonly bool Italic = italic;

        /// <summary>Only the largest glyphs are drawn larger than they were rasterised.</summary>
        public float Stretch => Pixels > Raster * 1.1f ? Pixels / Raster : 1;

        public static Look Of(in TextStyle style, in Look plain, Color color, float scale) => new(
            style.Size * scale ?? plain.Pixels, style.Color is { } own ? own.WithAlpha(color.A).Packed : plain.Color,
            style.Bold || plain.Bold, style.Italic);
    }
}
