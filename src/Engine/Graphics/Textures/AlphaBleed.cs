namespace VQ.Engine;

/// <summary>
/// Transparent pixels are usually stored as black, which would darken outlines when the texture is filtered. This gives them the
/// colour of their neighbours; they stay transparent.
/// </summary>
internal static class AlphaBleed
{
    private const uint WithoutAlpha = 0x00FFFFFF;

    /// <param name="pixels">Four bytes each, alpha in the highest.</param>
    public static void ColorTransparentPixels(Span<uint> pixels, int width, int height) => Fill(pixels, width, height, WithoutAlpha);

    /// <summary>Fills what is 0 from a picture of half the size, which was filled in the same way before.</summary>
    private static void Fill(Span<uint> pixels, int width, int height, uint mask)
    {
        if (!pixels.Contains(0u) || pixels.Length == 1) return;
        var halfWidth = (width + 1) / 2;
        var half = new uint[halfWidth * ((height + 1) / 2)];
        for (var i = 0; i < half.Length; i++) half[i] = Mean(pixels, width, height, i % halfWidth * 2, i / halfWidth * 2);
        Fill(half, halfWidth, (height + 1) / 2, uint.MaxValue);

        for (var y = 0; y < height; y++)
        {
            var row = pixels.Slice(y * width, width);
            var around = half.AsSpan(y / 2 * halfWidth, halfWidth);
            for (var x = 0; x < width; x++)
                if (row[x] == 0) row[x] = around[x / 2] & mask;
        }
    }

    /// <summary>The colour of a square of four, by how much each covers; 0 when all of them are clear.</summary>
    private static uint Mean(ReadOnlySpan<uint> pixels, int width, int height, int left, int low)
    {
        uint red = 0, green = 0, blue = 0, sum = 0;
        for (var y = low; y < low + 2 && y < height; y++)
        {
            for (var x = left; x < left + 2 && x < width; x++)
            {
                var p = pixels[y * width + x];
                if (p == 0) continue;
                var cover = (p >> 24) + 1;
                red += (p & 255) * cover;
                green += (p >> 8 & 255) * cover;
                blue += (p >> 16 & 255) * cover;
                sum += cover;
            }
        }
        return sum == 0 ? 0 : red / sum | green / sum << 8 | blue / sum << 16 | 0xFF000000;
    }
}
