using SkiaSharp;

namespace VQ.Engine;

/// <summary>A glyph's place in the page, and in whole pixels from the pen to its corners.</summary>
internal readonly record struct GlyphCell(Rect Uv, int Left, int Bottom, int Width, int Height);

/// <summary>
/// The texture that holds rasterised glyphs, each for one size in pixels and one position between two pixels. When
/// it is full it is emptied, and replaced by a larger one up to <see cref="LargestSide"/>; all texts then draw again.
/// </summary>
internal static class GlyphPage
{
    public const int SmallestSide = 1024;
    public const int LargestSide = 4096;

    /// <summary>Positions between two pixels that are told apart, up to <see cref="CoarseFrom"/>.</summary>
    public const int Phases = 4;

    /// <summary>From this size in pixels on, whole pixels are fine enough, in place and in size.</summary>
    private const float CoarseFrom = 48;

    /// <summary>Glyphs beyond it are drawn larger than they were rasterised.</summary>
    private const float LargestGlyph = 320;

    // The kit raises a tone mark by this much of the height of the vowel's quad beneath it...
    private const float LiftOfHeight = 0.8f;

    // ...so quads above letters are made just so high that the marks stay clear by a good pixel, or this part of the size.
    private const float Clearance = 0.04f;

    private const float Slant = 0.2f;
    private const float Boldness = 0.035f;

    private static readonly Dictionary<ulong, GlyphCell> cells = [];
    private static readonly ShelfPacker packer = new(SmallestSide);
    private static readonly byte[] contrast = MakeContrast();
    private static byte[] pixels = new byte[4096];
    private static Texture2D? texture;

    /// <summary>Grows whenever the page is emptied: what texts drew before points at nothing now.</summary>
    public static int Generation { get; private set; }

    public static Texture2D Texture => texture ??= NewTexture(SmallestSide);

    /// <summary>The size at which glyphs are rasterised for a wanted one, both in pixels.</summary>
    internal static float SizeFor(float wanted) =>
        wanted >= LargestGlyph ? LargestGlyph : wanted >= CoarseFrom ? MathF.Round(wanted) : MathF.Max(1, MathF.Round(wanted * 2) / 2);

    /// <summary>Splits a pen position into a whole pixel and a phase.</summary>
    internal static (float Pixel, int Phase) Split(float pen, float size)
    {
        if (size >= CoarseFrom) return (MathF.Floor(pen + 0.5f), 0);
        var steps = MathF.Floor(pen * Phases + 0.5f);
        var pixel = MathF.Floor(steps / Phases);
        return (pixel, (int)(steps - pixel * Phases));
    }

    /// <param name="size">In pixels, from <see cref="SizeFor"/>.</param>
    internal static GlyphCell Get(Glyph glyph, float size, int phase, bool bold, bool italic)
    {
        if (!glyph.HasInk) return default;
        var key = (ulong)(glyph.Face?.Number ?? 0) << 32 | (ulong)glyph.Id << 16 | (ulong)(size * 2) << 4
            | (ulong)phase << 2 | (bold ? 2ul : 0) | (italic ? 1ul : 0);
        if (!cells.TryGetValue(key, out var cell)) cells[key] = cell = Add(glyph, size, phase, bold, italic);
        return cell;
    }

    private static GlyphCell Add(Glyph glyph, float size, int phase, bool bold, bool italic)
    {
        var slant = italic ? Slant : 0;
        var thick = bold ? Boldness : 0;
        // Flat-topped letters end on a whole pixel; everything else stretches along.
        var flat = (glyph.Face?.LetterHeight ?? 0) * size;
        var rise = flat >= 2 ? size * MathF.Round(flat) / flat : size;
        var shift = (float)phase / Phases;

        var ink = glyph.Ink;
        var left = (int)MathF.Floor((ink.X + MathF.Min(ink.Y * slant, ink.Top * slant) - thick / 2) * size + shift);
        var right = (int)MathF.Ceiling((ink.Right + MathF.Max(ink.Y * slant, ink.Top * slant) + thick / 2) * size + shift);
        var (low, high) = ((ink.Y - thick / 2) * rise, (ink.Top + thick / 2) * rise);
        var bottom = (int)MathF.Floor(low);
        var top = (int)MathF.Ceiling(high);
        if (ink.Y > glyph.Face?.LetterHeight)
        {
            var room = (int)MathF.Round((high - low + MathF.Max(1.2f, Clearance * size)) / LiftOfHeight) - (top - bottom);
            if (room > 0) (bottom, top) = (bottom - room / 2, top + room - room / 2);
        }

        // An empty pixel around it keeps neighbours out when it is drawn turned or stretched.
        int width = right - left + 2, height = top - bottom + 2;
        if (!packer.Find(width, height, out var x, out var y))
        {
            ClearAndGrow();
            if (!packer.Find(width, height, out x, out y)) return default;
        }
        var toPixels = new SKMatrix(size, slant * size, shift - left + 1, 0, rise, 1 - bottom, 0, 0, 1);
        Texture.Update(x, y, width, height, Rasterise(glyph, toPixels, thick, width, height));
        float side = Texture.Width;
        return new GlyphCell(new Rect((x + 1) / side, (y + 1) / side, (width - 2) / side, (height - 2) / side),
            left, bottom, width - 2, height - 2);
    }

    private static unsafe ReadOnlySpan<byte> Rasterise(Glyph glyph, in SKMatrix toPixels, float thick, int width, int height)
    {
        var count = width * height;
        if (pixels.Length < count) pixels = new byte[count];
        var target = pixels.AsSpan(0, count);
        target.Clear();
        fixed (byte* start = target)
        {
            using var surface = SKSurface.Create(new SKImageInfo(width, height, SKColorType.Alpha8, SKAlphaType.Premul),
                (nint)start, width);
            using var paint = new SKPaint { IsAntialias = true, Color = SKColors.White };
            if (thick > 0)
            {
                paint.Style = SKPaintStyle.StrokeAndFill;
                paint.StrokeWidth = thick;
            }
            using var outline = glyph.Outline();
            surface.Canvas.SetMatrix(toPixels);
            surface.Canvas.DrawPath(outline, paint);
        }
        foreach (ref var pixel in target) pixel = contrast[pixel];
        return target;
    }

    private static void ClearAndGrow()
    {
        var side = Math.Min(Texture.Width * 2, Math.Min(LargestSide, Gpu.MaxTextureSize));
        if (side > Texture.Width)
        {
            texture!.Dispose();
            texture = NewTexture(side);
        }
        packer.Clear(side);
        cells.Clear();
        Generation++;
    }

    private static Texture2D NewTexture(int side) =>
        new(side, side, TextureFormat.Alpha8, readable: true) { Name = "glyphs" };

    // Light texts on dark ground look thinner than they are when their edges mix in gamma space.
    private static byte[] MakeContrast()
    {
        var table = new byte[256];
        for (var i = 0; i < table.Length; i++) table[i] = (byte)MathF.Round(255 * MathF.Pow(i / 255f, 0.82f));
        return table;
    }
}
