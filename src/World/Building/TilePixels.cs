namespace VQ.World;

internal static class TilePixels
{
    /// <summary>
    /// A square copy of a picture: where its sides are whole multiples of the new one, each pixel is the mean of a
    /// block, else the nearest pixel.
    /// </summary>
    public static ReadOnlySpan<uint> Resample(ReadOnlySpan<uint> pixels, int width, int height, int size)
    {
        if (width == size && height == size) return pixels;
        var result = new uint[size * size];
        var whole = width % size == 0 && height % size == 0;
        for (var y = 0; y < size; y++)
            for (var x = 0; x < size; x++)
                result[x + y * size] = whole
                    ? Mean(pixels[(y * (height / size) * width + x * (width / size))..], width, width / size, height / size)
                    : pixels[Math.Min(width - 1, x * width / size) + Math.Min(height - 1, y * height / size) * width];
        return result;
    }

    private static uint Mean(ReadOnlySpan<uint> pixels, int rowLength, int width, int height)
    {
        uint r = 0, g = 0, b = 0, a = 0;
        for (var y = 0; y < height; y++)
        {
            foreach (var pixel in pixels.Slice(y * rowLength, width))
            {
                r += pixel & 255;
                g += pixel >> 8 & 255;
                b += pixel >> 16 & 255;
                a += pixel >> 24;
            }
        }
        var count = (uint)(width * height);
        return r / count | g / count << 8 | b / count << 16 | a / count << 24;
    }
}
