/*
 * Checks pictures on their way through files, memory and the screen: encoding and decoding, the
 * count of loaded textures, the lookup of packaged pictures, and drawing. The first two tests
 * share the four pixels in the static array. The packaged test borrows only the PNG bytes of
 * Studio.LetterF. The last test opens a whole Studio, and runs once for each entry of Formats.
 */
namespace VQ.Engine.Tests;

public class TextureTests
{
    // Rows of two pixels, the lower one first.
    private static readonly byte[] pixels = [255, 0, 0, 255, 0, 255, 0, 128, 0, 0, 255, 255, 200, 100, 50, 1];

    [Fact]
    public void A_picture_comes_back_from_its_file_with_the_bottom_row_first_and_straight_alpha()
    {
        var file = new Picture(2, 2, pixels).EncodePng();
        Assert.Equal(pixels, Picture.Decode(file)!.Pixels);

        // A second decoder, which counts rows from the top, guards against a double flip that a
        // round trip would hide. Its pixel (0, 0) is the first pixel of the upper row, the third
        // in the array: blue.
        using var codec = SkiaSharp.SKBitmap.Decode(file);
        Assert.Equal(new SkiaSharp.SKColor(0, 0, 255), codec.GetPixel(0, 0));
        Assert.Null(Texture2D.Decode(file.AsSpan(0, file.Length / 2)));
        Assert.Null(Texture2D.Decode("not a picture"u8));
    }

    [Fact]
    public void A_picture_that_claims_too_many_pixels_is_refused_before_it_takes_their_memory()
    {
        var file = new Picture(2, 2, pixels).EncodeJpeg();
        // FF C0 opens the frame header of a baseline JPEG. Two bytes of length and one of
        // precision follow, so the height lies at +5 and the width at +7, each with its high byte
        // first.
        var frame = file.AsSpan().IndexOf((ReadOnlySpan<byte>)[0xFF, 0xC0]);
        // The untouched file must decode, so that the null further down can only come from the
        // changed size.
        Assert.NotNull(Picture.Decode(file));
        // Both sides become 0x3FFF = 16383, which at four bytes a pixel would ask for about 1 GB.
        // The test allows 1 MB of managed memory on this thread.
        foreach (var side in (int[])[frame + 5, frame + 7]) (file[side], file[side + 1]) = (0x3F, 0xFF);
        var before = GC.GetAllocatedBytesForCurrentThread();
        Assert.Null(Picture.Decode(file));
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 1 << 20);
    }

    [Fact]
    public void A_texture_made_without_a_graphics_card_counts_its_memory_and_frees_it()
    {
        var before = Texture.Loaded.Count;
        var texture = new Texture2D(256, 256, TextureFormat.Rgb24, mips: true);
        // Writes the single pixel in the far corner, the last place that is still within 256 x
        // 256.
        texture.Update(255, 255, 1, 1, [1, 2, 3]);
        // The mip chain from 256 x 256 down to 1 x 1 has 87381 pixels. Times four that is 349524,
        // so Rgb24 is counted with four bytes a pixel although its data has three.
        Assert.Equal(349524, texture.CardBytes);
        Assert.Equal(before + 1, Texture.Loaded.Count);
        texture.Dispose();
        Assert.Equal(before, Texture.Loaded.Count);
        Assert.False(texture.Alive);
    }

    [Fact]
    [LogsErrors("Art/Bad")]
    public void A_packaged_picture_may_be_missing_and_a_damaged_one_is_shown_as_such()
    {
        using var packaged = new PackagedFolder();
        packaged.Write("Art/Good.png", Studio.LetterF());
        packaged.Write("Art/Bad.png", Studio.LetterF().AsSpan(0, 60));
        Assert.Equal(100, Resources.Texture("Art/Good")!.Width);
        Assert.Same(Resources.Texture("Art/Good"), Resources.Texture("Art/Good"));
        Assert.Null(Resources.OptionalTexture("Art/None"));
        Assert.Empty(packaged.Complaints);
        Assert.Same(Texture2D.Broken, Resources.Texture("Art/Bad"));
        Assert.Contains("Art/Bad", Assert.Single(packaged.Complaints));
        // The right side of ?? runs only when the first lookup gives null, so the picture is asked
        // for twice. The next line then expects one complaint for both.
        Assert.Null(Resources.Texture("Art/None") ?? Resources.Texture("Art/None"));
        Assert.Equal(["[VQ] missing picture Art/None"], packaged.Complaints.Skip(1));
    }

    // One colour in each format: three pixels wide, so that no row ends on a multiple of four bytes.
    public static TheoryData<TextureFormat, byte[]> Formats => new()
    {
        { TextureFormat.Alpha8, [.. Enumerable.Repeat((byte)128, 9)] },
        { TextureFormat.Rgb24, [.. Enumerable.Repeat<byte[]>([255, 128, 0], 9).SelectMany(p => p)] },
        { TextureFormat.Rgba32, [.. Enumerable.Repeat<byte[]>([255, 128, 0, 255], 9).SelectMany(p => p)] },
        { TextureFormat.Dxt1, [0x00, 0xFC, 0, 0, 0, 0, 0, 0] },
        { TextureFormat.Dxt5, [255, 0, 0, 0, 0, 0, 0, 0, 0x00, 0xFC, 0, 0, 0, 0, 0, 0] },
    };

    [GpuTheory]
    [MemberData(nameof(Formats))]
    public void Every_format_shows_what_was_put_into_it(TextureFormat format, byte[] data)
    {
        // Once made before there was a card, once after.
        using var early = Texture2D.FromMips(3, 3, format, 1, data);
        // The studio opens the window, so it must come after the early texture. The using
        // declarations end in reverse order, which disposes the early texture when the window is
        // already gone.
        using var studio = new Studio();
        using var late = Texture2D.FromMips(3, 3, format, 1, data);
        foreach (var (texture, x) in new[] { (early, -0.5f), (late, 0.5f) })
        {
            var paint = Studio.Paint(Color.White);
            paint.MainTexture = texture;
            paint.Set("_SrcBlend", 5);
            paint.Set("_DstBlend", 10);
            studio.Add(Studio.Card(), paint, new System.Numerics.Vector3(x, 0, 2));
        }
        var picture = studio.Draw();
        var expected = format == TextureFormat.Alpha8 ? Color.Bytes(128, 128, 128) : Color.Bytes(255, 128, 0);
        // Column 60 lies on the left card with the early texture, column 140 on the right card
        // with the late one.
        foreach (var x in new[] { 60, 140 })
        {
            Assert.Equal(expected.R, picture[x, 100].R, 0.01f);
            // Green gets twice the tolerance because the Dxt formats keep it in six bits: the
            // nearest step to 128/255 = 0.502 is 32/63 = 0.508.
            Assert.Equal(expected.G, picture[x, 100].G, 0.02f);
            Assert.Equal(expected.B, picture[x, 100].B, 0.01f);
        }
        if (format != TextureFormat.Rgb24) return;
        // Three rows of nine bytes without padding overwrite the whole texture, and the next
        // picture must show the change.
        late.Update(0, 0, 3, 3, new byte[27]);
        Assert.Equal(0, studio.Draw()[140, 100].R);
    }
}
