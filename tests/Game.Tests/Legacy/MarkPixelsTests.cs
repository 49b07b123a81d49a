/*
 * Checks how bitmaps and picked pictures become a mark of 384 bytes, two for each pixel. Bitmap
 * builds a valid file with a single red pixel, which the tests read in several formats, damage at
 * one header field or cut short. Unusable input has to give null, not an exception.
 */
using VQ.Game.Legacy;

namespace VQ.Game.Tests;

public class MarkPixelsTests
{
    private const int Rows = MarkPixels.GuildRows;

    [Theory]
    [InlineData(8, Rows)]
    [InlineData(16, Rows)]
    [InlineData(24, Rows)]
    [InlineData(24, -Rows)]
    [InlineData(32, -Rows)]
    public void Every_depth_and_row_order_gives_the_same_upright_mark(int bits, int height) =>
        Assert.Equal([0x00, 0xF8, .. new byte[382]], MarkPixels.FromBitmap(Bitmap(bits, height), Rows));

    [Theory]
    [InlineData(0, 0)] // no "BM"
    [InlineData(10, -1)] // the pixels lie beyond the end
    [InlineData(14, -1)] // and so does the palette
    [InlineData(18, 32)]
    [InlineData(22, 13)]
    [InlineData(22, int.MinValue)]
    [InlineData(28, 4)]
    [InlineData(30, 1)] // compressed
    public void A_damaged_header_is_refused(int offset, int value)
    {
        var file = Bitmap(8, Rows);
        // Overwrites four bytes from the offset, so at 30 it replaces the whole compression field.
        BitConverter.GetBytes(value).CopyTo(file, offset);
        Assert.Null(MarkPixels.FromBitmap(file, Rows));
    }

    [Fact]
    public void A_file_that_is_cut_anywhere_is_refused()
    {
        var file = Bitmap(24, Rows);
        // Runs from an empty file to one that lacks its last byte; the full length is left out
        // because it is valid.
        Assert.All(Enumerable.Range(0, file.Length), length => Assert.Null(MarkPixels.FromBitmap(file[..length], Rows)));
    }

    [Fact]
    public void A_picked_picture_is_averaged_down()
    {
        var pixels = new byte[32 * 24 * 4];
        // Every fourth byte is alpha, so this makes the picture opaque black.
        for (var at = 3; at < pixels.Length; at += 4) pixels[at] = 255;
        // The first pixel of the last row comes out at the upper left, so the rows here run from
        // the bottom up.
        pixels[23 * 32 * 4] = 255; // a quarter of the upper left block is red
        var mark = MarkPixels.MarkFromImage(Convert.ToBase64String(new Picture(32, 24, pixels).EncodePng()), Rows);
        // A quarter of 255 is 63; five bits of it remain, 7, which fill the top of the high byte
        // as 56.
        Assert.Equal([0x00, 63 >> 3 << 3, .. new byte[382]], mark);
        Assert.All((string?[])[null, "", "!cancelled", "AAAA"], value => Assert.Null(MarkPixels.MarkFromImage(value, Rows)));
    }

    /// <summary>Black, with one red pixel at the upper left.</summary>
    private static byte[] Bitmap(int bits, int height)
    {
        // The headers take 54 bytes, followed by two palette entries of four bytes each.
        const int palette = 54, data = palette + 8;
        // Bitmap rows are padded to four bytes; this holds without padding as long as the result
        // is a multiple of four.
        var stride = MarkPixels.Width * bits / 8;
        var file = new byte[data + stride * Rows];
        "BM"u8.CopyTo(file);
        foreach (var (offset, value) in ((int, int)[])[(10, data), (14, 40), (18, MarkPixels.Width), (22, height), (28, bits)])
            BitConverter.GetBytes(value).CopyTo(file, offset);
        // The red byte of palette entry 1, as entries are stored blue, green, red.
        file[palette + 4 + 2] = 255;
        byte[] red = bits switch { 8 => [1], 16 => [0x00, 0x7C], _ => [0, 0, 255] };
        // A negative height stores the top row first; otherwise the top row is the last one in the
        // file.
        red.CopyTo(file, data + (height < 0 ? 0 : stride * (Rows - 1)));
        return file;
    }
}
