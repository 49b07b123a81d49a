/*
 * Turns level 0 of a single-layer VTEX container into four bytes per pixel, red first and alpha
 * last. VtexInfo reads the header and vouches for the byte counts before the pixel array is made.
 * Plain formats are then copied or widened, while DXT data goes through UnpackBlocks, which builds
 * small colour and alpha tables for each block and looks up its 16 pixels in them. No state is
 * kept between calls.
 */
using System.Buffers.Binary;
using System.Diagnostics.CodeAnalysis;
using System.Runtime.InteropServices;
using VQ.Engine;

namespace VQ.Data;

/// <summary>Unpacks a container's largest level to plain pixels, for those who work on them. Any thread.</summary>
public static class VtexPixels
{
    /// <summary>The picture of a container with one layer; null with the reason.</summary>
    public static Picture? Unpack(ArraySegment<byte> file, [NotNullWhen(false)] out string? error)
    {
        if (!VtexInfo.TryParse(file.Array, file.Offset, file.Count, out var info, out error)) return null;
        // SizeError also rejects unknown format numbers, so only DXT1 and DXT5 are left for the
        // default branch below. It makes the level's length exact as well, and the loops rely on
        // that instead of testing for the end of the data: 5 x 5 pixels of DXT1 take 2 x 2 blocks,
        // 32 bytes.
        error = info.Layers != 1 ? "a VTEX array cannot be loaded as a 2D texture"
            : info.Format is VtexInfo.FormatAstc6x6 ? $"{VtexInfo.FormatName(info.Format)} can't be unpacked"
            : info.SizeError();
        if (error != null) return null;

        var data = file.Array.AsSpan(info.MipOffset(0, 0), info.MipSize[0]);
        var pixels = new byte[info.Width * info.Height * 4];
        switch (info.Format)
        {
            case VtexInfo.FormatRgba32:
                data.CopyTo(pixels);
                break;
            case VtexInfo.FormatRgb24:
                for (int from = 0, to = 0; from < data.Length; from += 3, to += 4)
                    (pixels[to], pixels[to + 1], pixels[to + 2], pixels[to + 3]) = (data[from], data[from + 1], data[from + 2], 255);
                break;
            default:
                UnpackBlocks(data, info.Format == VtexInfo.FormatDxt5, info.Width, info.Height,
                    MemoryMarshal.Cast<byte, uint>(pixels.AsSpan()));
                break;
        }
        return new Picture(info.Width, info.Height, pixels);
    }

    private static void UnpackBlocks(ReadOnlySpan<byte> data, bool withAlpha, int width, int height, Span<uint> pixels)
    {
        Span<uint> colors = stackalloc uint[4];
        Span<byte> alphas = stackalloc byte[8];
        for (var y = 0; y < height; y += 4)
        {
            for (var x = 0; x < width; x += 4)
            {
                ulong alphaSteps = 0;
                if (withAlpha)
                {
                    ReadAlphas(data, alphas);
                    // Shifting out the two end values leaves 48 bits: 16 indexes of three bits,
                    // the first pixel's lowest.
                    alphaSteps = BinaryPrimitives.ReadUInt64LittleEndian(data) >> 16;
                    data = data[8..];
                }
                ReadColors(data, withAlpha, colors);
                var steps = BinaryPrimitives.ReadUInt32LittleEndian(data[4..]);
                data = data[8..];
                for (var i = 0; i < 16; i++)
                {
                    int px = x + i % 4, py = y + i / 4;
                    // Blocks at the right and lower edges may reach beyond the picture. With a
                    // width of 5, the second block covers columns 4 to 7 and only column 4 is
                    // kept.
                    if (px >= width || py >= height) continue;
                    var color = colors[(int)(steps >> 2 * i & 3)];
                    if (withAlpha) color = color & 0xFFFFFF | (uint)alphas[(int)(alphaSteps >> 3 * i & 7)] << 24;
                    pixels[px + py * width] = color;
                }
            }
        }
    }

    /// <summary>Two colours, and two more between them; in a block without alpha values the last may be transparent.</summary>
    private static void ReadColors(ReadOnlySpan<byte> block, bool withAlpha, Span<uint> colors)
    {
        int a = BinaryPrimitives.ReadUInt16LittleEndian(block), b = BinaryPrimitives.ReadUInt16LittleEndian(block[2..]);
        colors[0] = Mix(a, b, 1, 0);
        colors[1] = Mix(a, b, 0, 1);
        // The order of the two packed colours selects the table: a > b gives two blends at thirds,
        // otherwise there is one midpoint and a transparent black. Blocks with alpha values use
        // the thirds in either order.
        var four = withAlpha || a > b;
        colors[2] = four ? Mix(a, b, 2, 1) : Mix(a, b, 1, 1);
        colors[3] = four ? Mix(a, b, 1, 2) : 0;
    }

    /// <summary>
    /// Blends two 5-6-5 colours by their shares and widens each channel to 0..255 in one division,
    /// so rounding down happens once. Red 31 and 0 with shares 2 and 1 give 62 * 255 / 93 = 170.
    /// Red lands in the lowest byte, alpha is full.
    /// </summary>
    private static uint Mix(int a, int b, int shareA, int shareB)
    {
        var all = shareA + shareB;
        var red = ((a >> 11) * shareA + (b >> 11) * shareB) * 255 / (31 * all);
        var green = ((a >> 5 & 63) * shareA + (b >> 5 & 63) * shareB) * 255 / (63 * all);
        var blue = ((a & 31) * shareA + (b & 31) * shareB) * 255 / (31 * all);
        return (uint)(red | green << 8 | blue << 16) | 0xFF000000;
    }

    /// <summary>Two values, and six between them, or four and the two extremes.</summary>
    private static void ReadAlphas(ReadOnlySpan<byte> block, Span<byte> alphas)
    {
        int a = alphas[0] = block[0], b = alphas[1] = block[1];
        var between = a > b ? 6 : 4;
        // With a = 255 and b = 0 there are six steps, the first 255 * 6 / 7 = 218. With a = 0 and
        // b = 255 there are four, from 51 to 204, and entries 6 and 7 take the extremes.
        for (var i = 1; i <= between; i++) alphas[i + 1] = (byte)((a * (between + 1 - i) + b * i) / (between + 1));
        if (between == 4)
        {
            alphas[6] = 0;
            alphas[7] = 255;
        }
    }
}
