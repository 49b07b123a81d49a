/*
 * Writes packs and textures with the sample tools and reads them back, the packs through the
 * game's ContentPack and VtexInfo's header parser. The compressed pixels are decoded by Unpack,
 * which is independent of the encoder, so an error there can't cancel itself out.
 */
using System.Buffers.Binary;
using System.Text;

namespace VQ.SampleContent.Tests;

public sealed class FormatTests
{
    [Fact]
    public void Packs_are_read_back_member_by_member()
    {
        var pack = ContentPack.Parse(PackFile.Write(("map.json", "{}"u8.ToArray()), ("tex/หลังคา.png", [1, 2, 3]), ("empty", [])));
        Assert.Equal(["map.json", "tex/หลังคา.png", "empty"], pack.Names);
        Assert.True(pack.TryGet("tex/หลังคา.png", out var offset, out var size));
        Assert.Equal<byte>([1, 2, 3], pack.Data[offset..(offset + size)]);
        Assert.True(pack.TryGet("map.json", out offset, out size));
        Assert.Equal("{}", Encoding.UTF8.GetString(pack.Data, offset, size));
    }

    [Theory]
    [InlineData(VtexInfo.FormatDxt1)]
    [InlineData(VtexInfo.FormatDxt5)]
    public void Packed_pictures_look_like_the_drawn_ones(int format)
    {
        var alpha = format == VtexInfo.FormatDxt5;
        // Opacity fades out only for DXT5; the opaque gradient is what makes the writer choose
        // DXT1.
        var drawn = Drawing.Draw(64, 40, canvas =>
        {
            using var sky = Drawing.Gradient(new(0, 0), new(64, 40), Palette.Gold, Palette.NightBlue,
                alpha ? Palette.Jade.Fade(0) : Palette.Jade);
            canvas.DrawRect(0, 0, 64, 40, sky);
        });
        var file = VtexFile.Write(drawn);
        Assert.True(VtexInfo.TryParse(file, 0, file.Length, out var info, out _));
        // 7 levels: the longer side goes 64, 32, 16, 8, 4, 2, 1.
        Assert.Equal((format, 64, 40, 1, 7, null), (info.Format, info.Width, info.Height, info.Layers, info.MipCount, info.SizeError()));

        double error = 0;
        var block = info.DataOffset;
        // Just the largest level is compared, 16 by 10 blocks of 4 by 4 pixels. A block has 8
        // bytes, or 16 with opacity.
        for (var i = 0; i < 16 * 10; i++, block += alpha ? 16 : 8)
            for (var pixel = 0; pixel < 16; pixel++)
            {
                var unpacked = Unpack(file.AsSpan(block), pixel, alpha);
                // Block 17, pixel 6 is row 4 + 1, column 4 + 2, so its bytes start at (5 * 64 + 6)
                // * 4 = 1304.
                var at = ((i / 16 * 4 + pixel / 4) * 64 + i % 16 * 4 + pixel % 4) * 4;
                // Colour errors weigh as much as the pixel is opaque, since colour that can't be
                // seen doesn't matter.
                for (var k = 0; k < 4; k++)
                    error += Math.Pow(unpacked[k] - drawn.Pixels[at + k], 2) * (k == 3 ? 1 : drawn.Pixels[at + 3] / 255.0);
            }
        // This is the root mean square per channel. The lower bound catches a comparison that
        // finds no difference at all, which lossy packing wouldn't give.
        Assert.InRange(Math.Sqrt(error / drawn.Pixels.Length), 0.1, 4);
    }

    // The card's own rules, written down once more.
    private static double[] Unpack(ReadOnlySpan<byte> block, int pixel, bool alpha)
    {
        var opacity = 255.0;
        if (alpha)
        {
            double a0 = block[0], a1 = block[1];
            // Three bits per pixel follow the two end values; addition binds before the shift, and
            // the shift before the mask.
            var code = (int)(BinaryPrimitives.ReadUInt64LittleEndian(block) >> 16 + 3 * pixel & 7);
            // Codes 0 and 1 are the end values themselves. With ends 200 and 60, code 2 gives (6 *
            // 200 + 60) / 7 = 180.
            opacity = code < 2 ? block[code]
                : a0 > a1 ? ((8 - code) * a0 + (code - 1) * a1) / 7
                : code == 7 ? 255
                : code == 6 ? 0
                : ((6 - code) * a0 + (code - 1) * a1) / 5;
            block = block[8..];
        }
        int c0 = BinaryPrimitives.ReadUInt16LittleEndian(block), c1 = BinaryPrimitives.ReadUInt16LittleEndian(block[2..]);
        // In DXT1, c0 not above c1 selects a mode with three colours and black. Such a block is
        // accepted only if all its codes are 0, which mean c0 in either mode.
        Assert.True(c0 > c1 || BinaryPrimitives.ReadUInt32LittleEndian(block[4..]) == 0);
        var share = new[] { 0, 1, 1 / 3.0, 2 / 3.0 }[BinaryPrimitives.ReadUInt32LittleEndian(block[4..]) >> 2 * pixel & 3];
        // Colours are packed as 5, 6 and 5 bits; dividing by max stretches 31 or 63 to 255.
        double Channel(int shift, int max) => 255 * ((c0 >> shift & max) * (1 - share) + (c1 >> shift & max) * share) / max;
        return [Channel(11, 31), Channel(5, 63), Channel(0, 31), opacity];
    }
}
