/*
 * Packs a small picture into each tested texture format with VtexFile.Write, unpacks it with
 * VtexPixels.Unpack and compares the two byte by byte, with a tolerance of 12 for the two DXT
 * formats and none for RGBA32.
 */
using VQ.SampleContent;

namespace VQ.Game.Tests.World;

public sealed class VtexPixelsTests
{
    [Theory]
    [InlineData(VtexInfo.FormatDxt1, 12)]
    [InlineData(VtexInfo.FormatDxt5, 12)]
    [InlineData(VtexInfo.FormatRgba32, 0)]
    public void A_packed_picture_comes_back_as_it_was_but_for_rounding(int format, int tolerance)
    {
        // 10 x 6 pixels: the last blocks are only partly filled. Alpha only where the format keeps it.
        var pixels = new byte[10 * 6 * 4];
        for (var i = 0; i < pixels.Length; i += 4)
        {
            pixels[i] = (byte)(i * 0.8f);
            pixels[i + 1] = (byte)(i * 0.8f);
            pixels[i + 2] = 90;
            // Outside DXT1 the alpha falls from 255 to 19 at the last pixel, where i is 236.
            pixels[i + 3] = (byte)(format == VtexInfo.FormatDxt1 ? 255 : 255 - i);
        }
        var unpacked = VtexPixels.Unpack(VtexFile.Write(format, new Picture(10, 6, pixels)), out var error);
        Assert.Null(error);
        for (var i = 0; i < pixels.Length; i++) Assert.InRange(unpacked!.Pixels[i], pixels[i] - tolerance, pixels[i] + tolerance);
    }
}
