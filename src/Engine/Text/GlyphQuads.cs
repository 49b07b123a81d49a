namespace VQ.Engine;

/// <summary>Draws a placed text: one quad for every character that isn't blank, in text order, on whole pixels.</summary>
internal static class GlyphQuads
{
    /// <param name="size">Text size in units.</param>
    /// <param name="scale">Pixels for one unit.</param>
    public static void Add(UiMesh mesh, string text, TextLayout layout, float size, float scale, Color color, bool liftsMarks)
    {
        var characters = layout.Characters;
        var glyphs = layout.Glyphs;
        var plain = color.Packed;
        foreach (ref readonly var line in layout.Lines)
        {
            var baseline = MathF.Floor(line.Baseline * scale + 0.5f);
            for (var i = line.First; i < line.End; i++)
            {
                if (char.IsWhiteSpace(text[i]) || layout.StyleOf(i) is not { } style) continue;
                var glyph = glyphs[i];
                var wanted = (style.Size is { } own ? own * size / layout.Size : size) * scale;
                var raster = GlyphPage.SizeFor(wanted);
                var pen = characters[i].X * scale;
                var rise = 0f;
                if (ThaiMarks.IsMark(text[i]))
                {
                    var offset = ThaiMarks.Offset(text, glyphs, i, liftsMarks) * wanted;
                    pen += offset.X;
                    rise = MathF.Round(offset.Y + MathF.CopySign(0.35f, offset.Y));
                }
                var (pixel, phase) = GlyphPage.Split(pen, raster);
                var cell = GlyphPage.Get(glyph, raster, phase, style.Bold, style.Italic);
                // Only the largest glyphs are drawn larger than they were rasterised.
                var unit = (wanted > raster * 1.1f ? wanted / raster : 1) / scale;
                var place = new Rect((pixel / scale) + cell.Left * unit, (baseline + rise) / scale + cell.Bottom * unit, cell.Width * unit, cell.Height * unit);
                mesh.AddQuad(place, cell.Uv, style.Color is { } c ? c.WithAlpha(color.A).Packed : plain);
            }
        }
    }
}
